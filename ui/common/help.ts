import { button, column, icon, list, popup, rich, row, text } from '../blocks';
import type { Piece, ViewAddress } from '../blocks';

/** As high as its words, up to a screen that still shows what lies around it. */
const explained = (words: ViewAddress, { width = 540, gap = 0, closes = '按钮_确定' } = {}): Piece =>
  popup('提示', { width, gap: 20 }, [
    list('list', words, { gap, minHeight: 80, maxHeight: 700, tall: true, scroll: 'vertical' }),
    row({ height: 74, along: 'center' }, [button(closes, 'secondary', '确定', { width: 240 })]),
  ]);

export default {
  组件_帮助弹窗: explained('ui://common/组件_帮助文本'),
  组件_帮助弹窗1: explained('ui://common/组件_帮助文本', { width: 600 }),
  组件_帮助文本: column([rich('文本', 'body', '', { wrap: true })]),

  // In sections, which code leaves as soon as the player goes back
  组件_帮助弹窗2: explained('ui://common/组件_帮助章节', { width: 570, gap: 24, closes: '按钮_返回' }),
  组件_帮助章节: column({ gap: 8 }, [
    text('文本_标题', 'heading', '', { wrap: true }),
    list('列表_文本', 'ui://common/组件_帮助条目', { gap: 8, scroll: false }),
  ]),
  组件_帮助条目: row({ gap: 10 }, [
    column({ self: 'start', pad: [0, 2, 0, 0] }, [icon('favourite', 22)]),
    rich('文本', 'body', '', { wrap: true, grow: 1 }),
  ]),
};
