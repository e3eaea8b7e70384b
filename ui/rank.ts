/*
 * Builds the ranking screens: tab pages for players, alliances and heroes, a popup for a single
 * ranking, and the rows they repeat. The lists find their rows by URL. Where the viewer's own
 * place is shown below a list, it uses the same row component as the list, so a change to the row
 * reaches both. Alliance and hero rows share one block for the medal or place number.
 */
import { column, footer, icon, list, loader, pages, part, popup, rankRow, row, skin, tabPage, text, use } from './blocks';

/**
 * The page '无' matches neither condition in the place block, so a row without a place shows no
 * medal and no number.
 */
const 排名 = pages('排名', '其他', '1', '2', '3', '无');
/**
 * Same controller name as above but without '无', because it is used inside the part 组件_排名. The
 * row's page decides whether the part is shown, and this one picks the medal: rank.1 by default,
 * replaced on '2' and '3'.
 */
const 奖牌 = pages('排名', '其他', '1', '2', '3');
/**
 * Marks the viewer's own row. Such a row in places 1 to 3 meets both skin conditions at once.
 */
const 自己 = pages('自己', '否', '是');

/** Medal or place, as other rankings have it. */
const place = row({ width: 64, along: 'center' }, [
  part(
    '组件_排名',
    row([
      skin('', 'rank.1', {
        shown: 奖牌('1', '2', '3'),
        when: [
          [奖牌('2'), { skin: 'rank.2' }],
          [奖牌('3'), { skin: 'rank.3' }],
        ],
      }),
    ]),
    { shown: 排名('1', '2', '3') },
  ),
  text('文本_排名', 'heading', '', { ink: 'inkSoft', shown: 排名('其他') }),
]);

/**
 * The hero page has no footer, unlike the player and alliance pages.
 */
export default {
  组件_排行榜_战力排行分页: tabPage([list('list', 'ui://rank/组件_排行榜_玩家', { grow: 1, gap: 8, scroll: 'vertical' })], {
    below: [footer([use('组件_排行榜_当前玩家', 'ui://rank/组件_排行榜_玩家', { grow: 1 })])],
  }),
  组件_排行榜_联盟排行分页: tabPage([list('list', 'ui://rank/组件_排行榜_联盟', { grow: 1, gap: 8, scroll: 'vertical' })], {
    below: [footer([use('组件_排行榜_联盟列表单项', 'ui://rank/组件_排行榜_联盟', { grow: 1 })])],
  }),
  组件_排行榜_英雄排行分页: tabPage([list('list', 'ui://rank/组件_排行榜_英雄', { grow: 1, gap: 8, scroll: 'vertical' })]),

  组件_排行榜_单个榜: popup('排行榜', { width: 600, height: 900, tall: true }, [
    column({ skin: 'panel.board', grow: 1, gap: 10 }, [
      list('list', 'ui://rank/组件_排行榜_单个榜_行', { grow: 1, gap: 8, scroll: 'vertical' }),
      use('组件_排行榜_当前玩家', 'ui://rank/组件_排行榜_单个榜_行', { width: 500 }),
    ]),
  ]),

  组件_排行榜_玩家: rankRow(),
  组件_排行榜_单个榜_行: rankRow('medal'),
  组件_排行榜_联盟: row(
    {
      skin: 'row.odd',
      width: 604,
      height: 92,
      gap: 12,
      when: [
        [排名('1', '2', '3'), { skin: 'card.normal' }],
        [自己('是'), { skin: 'row.own' }],
      ],
    },
    [
      place,
      loader('icon', 72),
      column({ grow: 1, gap: 2 }, [text('文本_名字', 'label'), text('文本_描述', 'note', '', { ink: 'inkSoft' })]),
      icon('power', 34),
      text('文本_数值', 'label', '', { align: 'end' }),
    ],
  ),
  组件_排行榜_英雄: row(
    {
      skin: 'row.odd',
      width: 604,
      height: 112,
      gap: 12,
      when: [
        [排名('1', '2', '3'), { skin: 'card.normal' }],
        [自己('是'), { skin: 'row.own' }],
      ],
    },
    [
      place,
      use('组件_英雄', 'ui://common/组件_排行榜_英雄_头像'),
      column({ grow: 1, gap: 2 }, [text('文本_英雄', 'label'), text('文本_所属', 'note', '', { ink: 'inkSoft' })]),
      icon('power', 34),
      text('文本_数值', 'label', '', { align: 'end' }),
    ],
  ),
};
