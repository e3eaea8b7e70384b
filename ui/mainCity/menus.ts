import { pages } from '../blocks';
import { handle, step } from './handles';

const 删除 = pages('删除', '是', '否');
const 合成 = pages('合成', 'no', 'yes');

const info = () => step('按钮_详情', 'info');
const remove = () => step('按钮_删除', 'remove', 删除('是'));

/** What can be done with something that only stands there. */
export default {
  组件_装饰操作菜单: handle([info(), step('按钮_合成', 'merge', 合成('yes')), step('按钮_回收', 'bag'), remove()]),
  // It stands for a while only
  组件_装饰操作菜单2: handle([info(), remove()]),
  组件_宝藏操作菜单: handle([info(), step('按钮_回收', 'bag')]),
};
