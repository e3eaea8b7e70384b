import { heroTab, text } from '../blocks';

export default { 组件_英雄_技能分页: heroTab([text('', 'heading', '技能')]) };
