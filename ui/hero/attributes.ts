import { heroTab, text } from '../blocks';

export default { 组件_英雄_属性分页: heroTab([text('', 'heading', '属性')]) };
