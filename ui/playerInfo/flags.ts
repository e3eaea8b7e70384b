/*
 * A popup for choosing a flag: a recommended one on top, a row of continents, and the grid of
 * flags. Continents and flags are views of their own, named by the two lists.
 */
import { button, column, list, loader, pages, part, popup, row, skin, text } from '../blocks';

/**
 * Serves two views in different ways: a continent changes its own skin, while a flag shows a frame
 * pinned behind its picture.
 */
const 选中 = pages('选中', '否', '是');

/** Two buttons fill the box. */
const WIDTH = 240;

/**
 * The two buttons and their gap take 2 x 240 + 16 = 496.
 */
export default {
  组件_角色_国旗选择: popup('选择旗帜', { width: 600, height: 790, gap: 14 }, [
    part(
      '组件_推荐国旗',
      row({ skin: 'row.own', gap: 14, height: 84 }, [
        loader('flagIcon', [72, 57]),
        text('', 'body', '为你推荐的旗帜。它会飘扬在你的城市上空。', { wrap: true, grow: 1 }),
      ]),
    ),
    list('listBtn', 'ui://playerInfo/组件_大洲', { columns: 5, gap: 6, scroll: false }),
    column({ skin: 'panel.well', grow: 1, pad: 8 }, [
      list('list', 'ui://playerInfo/组件_国旗', { grow: 1, columns: 4, gap: 8, lineGap: 8 }),
    ]),
    row({ gap: 16, along: 'center' }, [
      button('按钮_取消', 'secondary', '取消', { width: WIDTH }),
      button('按钮_修改', 'primary', '确定', { width: WIDTH }),
    ]),
  ]),
  组件_大洲: row({ press: 'toggle', height: 56, pad: [0, 6], along: 'center', when: [[选中('是'), { skin: 'toggle.on' }]] }, [
    text('title', 'note'),
  ]),
  组件_国旗: row({ height: 92, along: 'center' }, [
    skin('', 'card.selected', { pin: 0, shown: 选中('是') }),
    loader('flagIcon', [92, 73]),
  ]),
};
