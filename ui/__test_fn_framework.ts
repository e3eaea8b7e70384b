/*
 * Holds small components to try the framework on: a menu, two places on the map, a message popup
 * and a bare position.
 */
import { button, column, footer, icon, input, mapCard, part, popup, portrait, position, round, row, text } from './blocks';
import type { Icon, Piece } from './blocks';

/**
 * N keeps the name as a literal type, so the menu's type knows its three steps by name.
 */
const step = <N extends string>(name: N, sign: Icon, words: string): Piece<N> =>
  part(name, column({ press: 'button.menu', width: 130, across: 'center' }, [icon(sign, 64), text('', 'small', words)]));

/**
 * The menu fills 640 by 1136 and puts its footer at the end, the lower edge.
 */
export default {
  菜单: column({ width: 640, height: 1136, along: 'end' }, [
    footer([step('任务', 'tasks', '任务'), step('背包', 'bag', '背包'), step('聊天', 'chat', '聊天')]),
  ]),
  com_center_config: position(330, 540, { scale: 0.8 }),
  地点: mapCard([text('文本_名字', 'heading'), button('按钮_前往', 'primary', '前往')]),
  地点_世界: mapCard([
    portrait('组件_头像', 96),
    text('文本_坐标', 'number'),
    row({ gap: 8 }, [round('按钮_分享', 'share'), round('按钮_收藏', 'favourite')]),
    button('按钮_侦查', 'secondary', '侦查'),
  ]),
  留言: popup('提示', {}, [
    part('文本_输入', row({ skin: 'field.normal', height: 160 }, [input('title', 'body', '', { grow: 1, multiline: true })])),
    text('文本_输入数量', 'note'),
    button('按钮_确定', 'primary', '确定'),
  ]),
};
