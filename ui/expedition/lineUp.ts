/*
 * Lays out the popup that lists what makes one side of a fight strong, and the rows for three of
 * its lists. The sections stand in one scrolling column; the heroes are always there, while parts,
 * counters and bonuses each have a page that takes heading and list away together.
 */
import { column, icon, list, pages, part, popup, rewards, row, text, use, view } from '../blocks';
import type { Pieces } from '../blocks';

const 部件 = pages('部件', 'no', 'yes');
const 克制 = pages('克制', 'no', 'yes');
const 增益 = pages('增益', 'no', 'yes');
/**
 * Page 1 needs no rule of its own: the infantry sign is the default, and pages 2 and 3 replace it.
 */
const 类型 = pages('类型', '1', '2', '3');

/**
 * Shared by the lists of a hero and the rewards of a part, so that items have one size in the
 * whole popup.
 */
const CELL = 74;
/**
 * The list is exactly one cell high, which leaves room for a single row.
 */
const cells = <N extends string>(name: N) =>
  list(name, 'ui://common/组件_通用_物品', { flow: 'row', cell: CELL, gap: 6, height: CELL, scroll: false });

/**
 * Gives an array, not a piece: the heroes' section is spread into the outer column, the others
 * fill a column of their own that can be hidden. Those columns repeat the gap of 14, so the
 * spacing is the same either way.
 */
const section = <N extends string>(title: string, content: Pieces<N>) => [text('', 'heading', title), ...content];

/**
 * The height limit of 780 is set on the part around the scrolling view. The inner lists have
 * `scroll: false`, so a drag moves the popup's content as a whole.
 */
export default {
  // One side of a fight in all that makes it strong
  组件_战斗信息_主界面: popup('阵容详情', { width: 600 }, [
    part(
      '组件_内容',
      view(
        { scroll: 'vertical' },
        column({ gap: 14 }, [
          ...section('英雄', [list('list_英雄', 'ui://expedition/组件_战斗信息_英雄', { gap: 10, scroll: false })]),
          column(
            { gap: 14, shown: 部件('yes') },
            section('兵种部件', [list('list_部件', 'ui://expedition/组件_战斗信息_部件', { gap: 8, scroll: false })]),
          ),
          column(
            { gap: 14, shown: 克制('yes') },
            section('兵种克制', [
              list('list_克制', 'ui://expedition/组件_远征行动_部件_项', { columns: 5, gap: 8, lineGap: 8, scroll: false }),
            ]),
          ),
          column(
            { gap: 14, shown: 增益('yes') },
            section('战斗增益', [list('list_增益', 'ui://expedition/组件_战斗信息_增益', { scroll: false })]),
          ),
        ]),
      ),
      { self: 'stretch', maxHeight: 780, tall: true },
    ),
  ]),

  组件_战斗信息_英雄: row({ skin: 'row.odd', width: 528, gap: 14 }, [
    use('组件_通用_英雄', 'ui://common/组件_通用_英雄', { width: 104, height: 104 }),
    column({ grow: 1, gap: 6 }, [cells('list_技能'), cells('list_天赋')]),
  ]),
  组件_战斗信息_部件: row({ skin: 'row.odd', width: 528, gap: 12 }, [
    icon('infantry', 44, {
      when: [
        [类型('2'), { icon: 'siege' }],
        [类型('3'), { icon: 'airForce' }],
      ],
    }),
    rewards('list', CELL, { grow: 1 }),
  ]),
  组件_战斗信息_增益: row({ skin: 'row.odd', width: 528, gap: 12 }, [
    text('文本_描述', 'body', '', { grow: 1 }),
    text('文本_数值', 'label'),
  ]),
};
