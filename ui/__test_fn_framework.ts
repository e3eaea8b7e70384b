import { column, footer, icon, part, text } from './blocks';
import type { Icon, Piece } from './blocks';

const step = <N extends string>(name: N, sign: Icon, words: string): Piece<N> =>
  part(name, column({ press: 'button.menu', width: 130, across: 'center' }, [icon(sign, 64), text('', 'small', words)]));

export default {
  菜单: column({ width: 640, height: 1136, along: 'end' }, [
    footer([step('任务', 'tasks', '任务'), step('背包', 'bag', '背包'), step('聊天', 'chat', '聊天')]),
  ]),
};
