import { badge, column, icon, list, loader, pages, row, text } from '../blocks';
import type { ListOptions, Piece, Pieces } from '../blocks';

const 状态 = pages('状态', '未选中', '选中');
const 锁 = pages('锁', '否', '是');
const 未开启 = pages('未开启', '否', '是');

/** Stands on the edge of a board; the chosen one is of the board's own paper and reaches into it. */
const tab = (height: number, content: Pieces): Piece =>
  column({ height, minWidth: 110 }, [
    row({ press: 'tab', height: height - 3, when: [[状态('选中'), { skin: 'tab.selected', height }]] }, [
      column({ grow: 1, across: 'center', gap: 4 }, content),
    ]),
    badge(),
  ]);

/** One of the choices within a page. */
const choice = (content: Pieces): Piece =>
  row(
    {
      press: 'toggle',
      height: 54,
      minWidth: 96,
      gap: 6,
      along: 'center',
      when: [
        [状态('选中'), { skin: 'toggle.on' }],
        [未开启('是'), { skin: 'toggle.disabled' }],
      ],
    },
    [...content, icon('lock', 30, { pin: { right: -4, bottom: -4 }, shown: 未开启('是') }), badge()],
  );

/** Badges reach over the upper edge. */
const inRow: ListOptions = { flow: 'row', along: 'stretch', gap: 6, pad: [0, 12, 0, 0] };

export default {
  // The pages of a screen; a tab with a picture may take the place of the plain one
  组件_分页列表1: list('分页列表', 'ui://common/按钮_通用_分页按钮', inRow),
  组件_分页列表2: list('分页列表', 'ui://common/按钮_通用_分页按钮_icon', inRow),
  按钮_通用_分页按钮: tab(56, [text('title', 'label')]),
  按钮_通用_分页按钮_icon: tab(112, [loader('icon', 58), text('title', 'small')]),
  按钮_通用_活动分页: tab(112, [
    loader('icon', 58),
    text('title', 'small', '', { shown: 锁('否') }),
    text('文本_时间', 'note', '', { shown: 锁('是') }),
    icon('lock', 34, { pin: { right: -4, top: 0 }, shown: 锁('是') }),
  ]),

  // What a page divides into: in a row, with pictures, and one below the other
  组件_分页列表3: list('分页列表', 'ui://common/按钮_分页1', { ...inRow, gap: 3 }),
  组件_分页列表4: list('分页列表', 'ui://common/按钮_分页1_icon', inRow),
  组件_分页列表5: list('分页列表', 'ui://common/按钮_分页1', { gap: 8, pad: [0, 12, 10, 0] }),
  按钮_分页1: choice([text('title', 'label')]),
  按钮_分页1_icon: choice([loader('icon', 34, { shown: 未开启('否') }), text('title', 'label', '', { maxWidth: 78 })]),
};
