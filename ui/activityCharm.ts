import {
  button,
  column,
  eventPage,
  footer,
  goods,
  icon,
  list,
  pages,
  part,
  period,
  playerCard,
  popup,
  portrait,
  rankRow,
  row,
  skin,
  tabPage,
  tapArea,
  text,
  toggle,
  use,
  view,
} from './blocks';
import type { Icon, Piece, Pieces } from './blocks';

const 空 = pages('空', '否', '是');
const 无人上榜 = pages('无人上榜', '否', '是');
const 送 = pages('送', '否', '是');
const 数量 = pages('数量', '否', '是');

/** A kind of gift, how many the player has, and the way to more. */
const stock = <N extends string>(name: N) =>
  part(
    name,
    row({ press: 'card', height: 92, gap: 8 }, [
      goods('组件_通用_物品', 68),
      text('文本_数量', 'label', '', { grow: 1 }),
      icon('plus', 30),
    ]),
    { grow: 1 },
  );

const ranking = (sign: Icon): Piece => rankRow(sign);

/** Who gets most, or gives most, on the player's server or on all. */
const ranks = (row_: 'ui://activityCharm/组件_人气之星_收礼_行' | 'ui://activityCharm/组件_人气之星_送礼_行') => {
  const 本服 = pages('本服', '是', '否');
  return tabPage(
    [
      row({ gap: 10 }, [
        toggle('按钮_本服', '本服排行', { grow: 1 }),
        toggle('按钮_全服', '全服排行', { grow: 1 }),
        button('按钮_奖励', 'small', '奖励', { sign: 'gift' }),
      ]),
      list('list', row_, { grow: 1, gap: 8, scroll: 'vertical' }),
      text('', 'body', '无人上榜', { ink: 'inkSoft', pin: {}, shown: 空('是') }),
    ],
    { below: [footer([use('组件_排行榜项', row_, { grow: 1 })], { shown: 本服('是') })] },
  );
};

/** Somebody who gives or gets something. */
const party = <N extends string>(name: N, size: number, place?: { grow?: number }) =>
  part(
    name,
    column({ gap: 6, across: 'center' }, [
      portrait('组件_通用_头像', size),
      text('文本_名字', 'label', '', { align: 'center', width: size + 60 }),
    ]),
    place,
  );

const 勾选 = pages('勾选', '否', '是');

const gift = (size: number): Pieces<'组件_通用_物品' | '文本_数量'> => [
  goods('组件_通用_物品', size),
  text('文本_数量', 'label', 'x{num=9}'),
];

export default {
  组件_活动_人气之星: eventPage(
    '人气之星',
    [text('', 'body', '送花给朋友，人人都能上榜', { wrap: true }), period()],
    [
      row({ skin: 'panel.well', gap: 10 }, [
        stock('组件_道具1'),
        stock('组件_道具2'),
        button('按钮_送好友', 'primary', '送礼', { minWidth: 170 }),
      ]),
      row({ gap: 10, pad: [4, 0] }, [
        text('', 'heading', '本服人气', { grow: 1 }),
        button('按钮_记录', 'small', '记录'),
        button('按钮_奖励', 'small', '奖励'),
        button('按钮_排行榜', 'small', '排行榜'),
      ]),
      list('list', 'ui://activityCharm/组件_人气之星_收礼_行', { grow: 1, gap: 8, scroll: 'vertical' }),
      text('', 'body', '无人上榜', {
        ink: 'inkSoft',
        pin: { bottom: 160, left: 0, right: 0 },
        align: 'center',
        shown: 无人上榜('是'),
      }),
    ],
  ),
  组件_人气之星_收礼_行: ranking('favourite'),
  组件_人气之星_送礼_行: ranking('gift'),
  组件_人气之星_排行榜_收礼: ranks('ui://activityCharm/组件_人气之星_收礼_行'),
  组件_人气之星_排行榜_送礼: ranks('ui://activityCharm/组件_人气之星_送礼_行'),

  组件_人气之星_礼物记录: popup('礼物记录', { width: 600, height: 860, tall: true }, [
    list('list', 'ui://activityCharm/组件_人气之星_礼物记录_行', { grow: 1, gap: 8, scroll: 'vertical' }),
    text('', 'body', '还没有礼物', { ink: 'inkSoft', pin: {}, shown: 空('是') }),
  ]),
  组件_人气之星_礼物记录_行: row({ skin: 'card.normal', width: 528, gap: 12 }, [
    party('组件_玩家1', 64),
    column({ grow: 1, gap: 4, across: 'center' }, [
      row({ gap: 6 }, [icon('left', 26, { shown: 送('是') }), ...gift(60), icon('right', 26, { shown: 送('否') })]),
      text('文本_时间', 'note', '', { ink: 'inkSoft' }),
    ]),
    party('组件_玩家2', 64),
  ]),

  // Somebody has given somebody else a lot
  组件_人气之星_赠送表现: view(
    {
      moves: {
        t0: [
          { of: '光芒', ms: 250, scale: [0.3, 1], alpha: [0, 1], ease: 'quadOut' },
          { of: '礼物', ms: 350, scale: [0.2, 1], ease: 'backOut' },
        ],
      },
    },
    popup('浓情厚意', { width: 580 }, [
      row({ height: 230, gap: 8, along: 'between' }, [
        skin('光芒', 'rays', { width: 300, height: 300, pin: {}, pivot: [0.5, 0.5] }),
        party('组件_玩家1', 110),
        part('礼物', column({ gap: 6, across: 'center' }, gift(96)), { pivot: [0.5, 0.5] }),
        party('组件_玩家2', 110),
      ]),
      part(
        '按钮_透明',
        view(
          { as: { kind: 'button' } },
          row({ gap: 12 }, [
            skin('', 'checkbox.off', { when: [[勾选('是'), { skin: 'checkbox.on' }]] }),
            text('', 'note', '本次不再显示', { ink: 'inkSoft' }),
          ]),
        ),
        { self: 'center' },
      ),
      row({ along: 'center' }, [button('按钮_关闭', 'primary', '确定')]),
    ]),
  ),

  组件_赠送礼物_固定数量: popup('送礼物', { width: 580 }, [
    playerCard(),
    list('list', 'ui://activityCharm/组件_赠送礼物_物品', { columns: 2, gap: 12, scroll: false }),
    row({ along: 'center', gap: 8, shown: 数量('是') }, [
      text('', 'body', '今日还可赠送', { ink: 'inkSoft' }),
      text('文本_数量', 'label'),
    ]),
    list('listBtn', 'ui://activityCharm/组件_赠送礼物_按钮', { columns: 3, gap: 10, lineGap: 10, scroll: false }),
  ]),
  组件_赠送礼物_物品: (() => {
    const 选择框 = pages('选择框', '无', '有');
    return row({ skin: 'card.normal', width: 246, gap: 10, when: [[选择框('有'), { skin: 'card.selected' }]] }, [
      goods('组件_通用_物品', 84),
      text('文本_信息', 'label', '', { grow: 1, wrap: true }),
      tapArea('按钮_点击', { pin: 0 }),
    ]);
  })(),
  组件_赠送礼物_按钮: row({ press: 'button.secondary', width: 160, height: 66, along: 'center' }, [text('title', 'small')]),
};
