/*
 * Lays out the popups in which a tester reads explanations, types a command or picks one from a
 * grid, plus the rows of their lists. The input is built by one function, so both command popups
 * hold a field of the same name, 文本_输入.
 */
import { button, column, input, list, part, popup, rich, row, text, view } from './blocks';
import type { Piece } from './blocks';

/** What the tester types. */
const line = (): Piece<'文本_输入'> =>
  row({ skin: 'field.normal', height: 62, grow: 1 }, [input('文本_输入', 'body', '', { grow: 1 })]);

/**
 * In 组件_GM命令 the field sits in a row of its own, so its grow: 1 works across that row; in 组件_GM命令2
 * it takes what the button's 150 pixels leave.
 */
export default {
  组件_GM命令: popup('GM', { width: 600, height: 800, tall: true }, [
    column({ skin: 'panel.board', grow: 1, pad: [4, 10] }, [
      part('说明', view({ scroll: 'vertical' }, column([rich('desc', 'note', '', { wrap: true })])), {
        self: 'stretch',
        grow: 1,
      }),
    ]),
    row([line()]),
    row({ gap: 16, along: 'center' }, [
      button('按钮_gm', 'secondary', 'GM', { width: 226 }),
      button('按钮_确定', 'primary', '确定', { width: 226 }),
    ]),
  ]),

  组件_GM命令2: popup('GM', { width: 600, height: 900, tall: true }, [
    list('list', 'ui://gm/组件_GM按钮', { grow: 1, columns: 2, gap: 10, lineGap: 10, pad: 4 }),
    row({ gap: 12 }, [line(), button('按钮_确定', 'primary', '确定', { width: 150 })]),
  ]),
  组件_GM按钮: row({ press: 'button.small', height: 64, along: 'center' }, [text('title', 'small')]),

  组件_Browser参数: popup('GM', { width: 612, height: 1000, tall: true }, [
    column({ skin: 'panel.dark', grow: 1, pad: [8, 12] }, [list('list', 'ui://gm/组件_参数', { grow: 1, gap: 6 })]),
  ]),
  组件_参数: column({ on: 'panel.dark' }, [text('title', 'note', '', { wrap: true }), text('desc', 'note', '', { wrap: true })]),
};
