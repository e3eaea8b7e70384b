import { heroTab, text } from '../blocks';

export default { 组件_英雄_来源分页: heroTab([text('', 'heading', '来源')]) };
