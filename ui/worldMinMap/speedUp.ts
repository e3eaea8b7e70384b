import { button, column, goods, icon, pages, popup, progress, row, text } from '../blocks';
import type { PagesOf, Piece } from '../blocks';

type Held = PagesOf<['否', '是']>;

/** An item that makes a march faster, or the diamonds that do so too. */
const offer = <N extends '1' | '2'>(
  number: N,
  held: Held,
): Piece<`name${N}` | `desc${N}` | `组件_通用_物品${N}` | `按钮_加速${N}` | `文本_消耗${N}`> =>
  row({ skin: 'card.normal', gap: 14 }, [
    goods(`组件_通用_物品${number}`, 84),
    column({ grow: 1, gap: 2 }, [
      text(`name${number}`, 'label'),
      text(`desc${number}`, 'note', '', { ink: 'inkSoft', wrap: true }),
    ]),
    column({ gap: 4, across: 'center' }, [
      row({ gap: 6, shown: held('否') }, [icon('diamond', 28), text(`文本_消耗${number}`, 'label')]),
      button(`按钮_加速${number}`, 'smallPrimary', '', { width: 150 }),
    ]),
  ]);

export default {
  组件_左UI_行军加速: popup('行军加速', { width: 590 }, [
    row([progress('组件_进度条', 'marigold', { grow: 1 }), text('title', 'number', '', { pin: {}, on: 'bar.track' })]),
    offer('1', pages('有加速道具', '否', '是')),
    offer('2', pages('有高级加速道具', '否', '是')),
  ]),
};
