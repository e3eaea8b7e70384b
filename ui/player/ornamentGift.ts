/*
 * Offers a look for sale: a half figure, a title, the picture on a stage, the contents and a
 * purchase button without words of its own.
 */
import { button, contents, halfFigure, loader, offered, row, stage, text } from '../blocks';

export default {
  组件_角色_皮肤礼包: offered(halfFigure('icon2', 320), '外观礼包', [
    row({ along: 'center' }, [text('文本_标题', 'heading')]),
    stage('backdrops/meadow', 230, [loader('icon', [200, 200])], { along: 'center' }),
    contents('list'),
    row({ along: 'center' }, [button('按钮_购买', 'primary', '', { width: 280 })]),
  ]),
};
