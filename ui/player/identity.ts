/*
 * Three popups for changing name, gender and portrait, all closed by the same confirm row. The
 * first two can show a price; the portrait popup has a grid to choose from and none.
 */
import { button, checkbox, column, icon, input, list, pages, part, popup, portrait, row, text } from '../blocks';
import type { Piece } from '../blocks';

/**
 * Outranks 是否首次 in the name popup: on '是' the rename card is named and the row around price is
 * hidden. That extra row is needed because the pieces in price test only 是否首次.
 */
const 使用道具 = pages('使用道具', '否', '是');
const 是否首次 = pages('是否首次', '否', '是');
/**
 * Changes the skin of a portrait's cell and shows the check in its corner.
 */
const 选中 = pages('选中', '否', '是');

/**
 * One piece for three popups, so a change to its width or words reaches all of them.
 */
const confirm = row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { width: 226 })]);

/** The first change is free, later ones aren't. */
const price: Piece<'文本_消耗'> = row({ gap: 8, along: 'center' }, [
  text('', 'body', '首次修改免费', { ink: 'good', shown: 是否首次('是') }),
  text('', 'body', '消耗', { ink: 'inkSoft', shown: 是否首次('否') }),
  text('文本_消耗', 'label', '', { shown: 是否首次('否') }),
]);

export default {
  组件_角色_修改名字: popup('修改名字', { gap: 24 }, [
    part('文本_名字', row({ skin: 'field.normal', height: 68 }, [input('title', 'label', '', { grow: 1 })])),
    row({ along: 'center' }, [
      text('', 'body', '消耗1张改名卡', { shown: 使用道具('是') }),
      row({ shown: 使用道具('否') }, [price]),
    ]),
    confirm,
  ]),

  组件_角色_修改性别: popup('修改性别', { gap: 24 }, [
    row({ gap: 40, along: 'center' }, [
      row({ gap: 6 }, [icon('man', 44), checkbox('按钮_男', '男')]),
      row({ gap: 6 }, [icon('woman', 44), checkbox('按钮_女', '女')]),
    ]),
    price,
    confirm,
  ]),

  组件_角色_修改头像: popup('修改头像', { width: 600, height: 760 }, [
    column({ skin: 'panel.board', grow: 1 }, [
      list('list', 'ui://player/组件_角色_头像', {
        columns: 4,
        cell: 116,
        gap: 10,
        lineGap: 10,
        along: 'center',
        grow: 1,
        scroll: 'vertical',
      }),
    ]),
    confirm,
  ]),
  组件_角色_头像: row(
    { skin: 'cell.empty', width: 116, height: 116, along: 'center', when: [[选中('是'), { skin: 'card.selected' }]] },
    [portrait('组件_通用_头像', 92), icon('check', 40, { pin: { right: -4, bottom: -4 }, shown: 选中('是') })],
  ),
};
