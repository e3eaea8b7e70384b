import { heroTab, text } from '../blocks';

export default { 组件_英雄_升级分页: heroTab([text('', 'heading', '升级')]) };
