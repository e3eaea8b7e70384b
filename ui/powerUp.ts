/*
 * Lays out the screen for growing stronger: a frame with tabs, a tab page with a scrolling list,
 * and the card that this list repeats by its URL.
 */
import { button, column, fullScreen, help, list, loader, pages, row, tabPage, text, use } from './blocks';

/**
 * Decides whether the page shows a second row of tabs above its list.
 */
const 分页 = pages('分页', 'yes', 'no');
/**
 * On 'red' the description takes the 'bad' ink; on 'null' it keeps its soft one.
 */
const 颜色 = pages('颜色', 'null', 'red');

/**
 * The list names its card by URL, so renaming 组件_实力提升_项 means changing that string too.
 */
export default {
  组件_实力提升: fullScreen(
    '实力提升',
    [row({ pad: [18, 0] }, [use('分页列表', 'ui://common/组件_分页列表2', { grow: 1, order: 1 })])],
    { titled: help({ pin: { right: 12, top: 8 }, order: 1 }) },
  ),

  组件_实力提升_分页: tabPage(
    [
      use('分页列表', 'ui://common/组件_分页列表4', { shown: 分页('yes') }),
      list('list', 'ui://powerUp/组件_实力提升_项', { grow: 1, gap: 8, scroll: 'vertical' }),
    ],
    { under: '图标分页' },
  ),

  组件_实力提升_项: row({ skin: 'card.normal', minHeight: 124, gap: 14 }, [
    row({ skin: 'cell.3' }, [loader('icon', 64), loader('图片_类型', 44, { pin: { right: -10, bottom: -10 } })]),
    column({ grow: 1, gap: 4 }, [
      text('title', 'label'),
      text('desc', 'note', '', { ink: 'inkSoft', wrap: true, when: [[颜色('red'), { ink: 'bad' }]] }),
    ]),
    loader('图片_评级', 64),
    button('按钮_前往', 'smallPrimary', '前往'),
  ]),
};
