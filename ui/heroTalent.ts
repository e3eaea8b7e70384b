import { heroTab, text } from './blocks';
import cells from './common/cells';

export default {
  // Shows a fragment as every goods cell does, but no count
  组件_通用_碎片: cells.组件_通用_物品,
  组件_英雄_天赋分页: heroTab([text('', 'heading', '天赋')]),
};
