import {
  badge,
  button,
  column,
  countdown,
  eventPage,
  footer,
  heroSign,
  list,
  pages,
  period,
  portrait,
  rewards,
  row,
  skin,
  tabPage,
  taskRow,
  text,
  use,
} from './blocks';
import type { Pieces } from './blocks';

const 状态 = pages('状态', '不可领取', '未领取', '已领取');
const 可购买 = pages('可购买', '是', '否');
const pay = pages('pay', 'yes', 'no');
const 自己 = pages('自己', '否', '是');
const 排名 = pages('排名', '其他', '1', '2', '3', '无');

/** Somebody with the hero, or what his place takes. */
const place = (): Pieces => [
  row({ width: 64, along: 'center' }, [
    skin('', 'rank.1', {
      shown: 排名('1', '2', '3'),
      when: [
        [排名('2'), { skin: 'rank.2' }],
        [排名('3'), { skin: 'rank.3' }],
      ],
    }),
    text('文本_排名', 'heading', '', { ink: 'inkSoft', shown: 排名('其他') }),
  ]),
  portrait('组件_通用_头像', 64),
  column({ grow: 1, gap: 2 }, [text('文本_名字', 'label'), text('文本_描述', 'note', '', { ink: 'inkSoft' })]),
  rewards('list', 60, { width: 132 }),
];

export default {
  组件_活动_活动招募: tabPage(
    [
      column({ grow: 1, on: 'panel.dark' }, [
        use('组件_英雄_形象', 'ui://common/组件_通用_英雄_形象', { pin: { left: 0, right: 0, top: 0, bottom: 180 } }),
        row({ pad: [12, 12], along: 'between' }, [
          row({ skin: 'ribbon.gold', minWidth: 170, along: 'center' }, [text('文本_品质', 'label')]),
          row({ skin: 'pill', height: 44, pad: [14, 0] }, [countdown()]),
        ]),
        column({ grow: 1 }, []),
        column({ skin: 'panel.board', gap: 14, across: 'center' }, [
          heroSign(),
          text('', 'body', '这位英雄只在这几天现身', { ink: 'inkSoft', wrap: true, align: 'center' }),
          row({}, [button('按钮_前往获取', 'primary', '前往招募', { sign: 'scrollRecruit' }), badge()]),
        ]),
      ]),
    ],
    { under: '图标分页' },
  ),

  组件_活动_英雄升级: eventPage(
    '英雄任务',
    [text('文本_名字', 'body', '{type=英雄升级}：{name=昂杜尔}'), period()],
    [list('list', 'ui://activityZhaomu/组件_活动_英雄升级_行', { grow: 1, gap: 10, pad: [2, 6] })],
  ),
  组件_活动_英雄升级_行: taskRow(状态, {
    words: '组件_任务描述',
    progress: '文本_任务进度',
    figure: row({}, []),
    gain: [rewards('list', 80)],
  }),

  组件_限时招募活动_限时购买: eventPage(
    '英雄礼包',
    [text('', 'body', '精英招募券，比平时更划算', { wrap: true }), countdown()],
    [list('list', 'ui://activityZhaomu/组件_限时招募活动_礼包', { grow: 1, gap: 10, pad: [2, 6] })],
  ),
  组件_限时招募活动_礼包: row({ skin: 'card.normal', width: 604, gap: 14, when: [[可购买('否'), { skin: 'row.even' }]] }, [
    column({ grow: 1, gap: 6 }, [text('文本_名字', 'label'), rewards('list', 92)]),
    column({ gap: 6, across: 'center' }, [
      text('文本_条件', 'note', '已购{number=0}/{count=3}', { ink: 'inkSoft' }),
      button('按钮_购买', 'smallPrimary', '', { height: 66, shown: 可购买('是') }),
      text('', 'label', '已售罄', { ink: 'inkSoft', shown: 可购买('否') }),
    ]),
  ]),

  组件_限时招募活动_排行榜: eventPage(
    '招募排行',
    [
      text('文本_规则', 'body', '', { wrap: true }),
      row({ gap: 10 }, [
        button('按钮_奖励', 'small', '奖励', { sign: 'gift' }),
        button('按钮_购买', 'smallPrimary', '礼包', { shown: pay('yes') }),
      ]),
    ],
    [list('list', 'ui://activityZhaomu/组件_限时招募活动_排行榜_行', { grow: 1, gap: 8, scroll: 'vertical' })],
    {
      help: true,
      below: [footer([use('组件_自己', 'ui://activityZhaomu/组件_限时招募活动_排行榜_行', { grow: 1 })])],
    },
  ),
  组件_限时招募活动_排行榜_行: row(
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
    place(),
  ),
};
