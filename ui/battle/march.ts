import {
  any,
  button,
  column,
  fullScreen,
  goods,
  heroSlot,
  icon,
  list,
  pages,
  part,
  popup,
  portrait,
  rectangle,
  round,
  row,
  skin,
  text,
  use,
} from '../blocks';
import type { Condition, Icon, Piece } from '../blocks';

const 出征类型 = pages('出征类型', '野怪弱', '野怪强', '空', '玩家', '采集', '援助', 'Boss', '要塞');
const 倒计时 = pages('倒计时', '否', '是');
/** How strong those are who aren't monsters, where that is known. */
const 敌情 = pages('敌情', '无', '弱', '强');
const 难料 = pages('难料', '否', '是');
const 行军时间 = pages('行军时间', '0', '集结');
/** Somewhere on the map, nobody, or right here. */
const 目标 = pages('目标', '有', '无', '在场');
const 资源 = pages('资源', '否', '是');

const 时间 = pages('时间', '无', '左右', '左', '右');
const 选择框 = pages('选择框', '无', '有');
const 类型 = pages('类型', '选择英雄', '英雄');

const fact = <N extends string>(name: N, sign: Icon, shown?: Condition): Piece<N> =>
  row({ gap: 6, shown }, [icon(sign, 26), text(name, 'note', '', { maxWidth: 170 })]);

const power = 出征类型('野怪弱', '野怪强', '空', '玩家', 'Boss', '要塞');

/** On red where the enemy is stronger. */
const rival = (self: 'start' | 'center') =>
  row({ self, pad: [10, 0], shown: any(出征类型('野怪弱', '野怪强'), 敌情('弱', '强')) }, [
    skin('', 'badge.count', { pin: { left: 0, top: -4, right: 0, bottom: -4 }, shown: any(出征类型('野怪强'), 敌情('强')) }),
    text('文本_敌方战斗力', 'note', '对手 {power=0}', { maxWidth: 160 }),
  ]);

/** Either side may win. */
const even = row({ skin: 'pill', gap: 6, pin: { left: 14, bottom: -36 }, shown: 难料('是') }, [
  icon('attack', 24),
  text('', 'note', '势均力敌'),
]);

/** Who or what waits at the end of the way, and what the army is worth there. */
const target = column({ pad: [8, 6] }, [
  row({ skin: 'panel.dark', minHeight: 84, gap: 12 }, [
    portrait('组件_玩家头像', 72, { shown: 目标('有', '在场') }),
    column({ grow: 1, gap: 4 }, [
      text('文本_名字', 'label', '', { shown: 目标('有', '在场') }),
      row({ gap: 14 }, [fact('文本_行军时间', 'time', 目标('有')), fact('文本_目的地', 'location', 目标('有'))]),
    ]),
    column({ width: 176, gap: 4 }, [
      row({ gap: 8, shown: power }, [icon('power', 34), text('文本_战斗力1', 'heading', '0', { ink: 'gold', maxWidth: 130 })]),
      rival('start'),
      fact('文本_资源数量', 'gold', 资源('是')),
      fact('文本_负重', 'bag', 出征类型('采集')),
      fact('文本_采集时间', 'gather', 出征类型('采集')),
      fact('文本_规模', 'infantry', 出征类型('援助')),
    ]),
  ]),
  row({ skin: 'pill', gap: 6, pin: { right: 14, bottom: -36 }, shown: 倒计时('是') }, [
    icon('time', 24),
    text('文本_倒计时', 'number', '00:00:00'),
  ]),
  even,
]);

const rally = row({ pad: [8, 0], shown: 行军时间('集结') }, [
  use('组件_集结', 'ui://battle/组件_战场_出征_世界_集结', { grow: 1 }),
]);
const deployment = (goal: '出征' | '留守' = '出征'): Piece<'组件_布阵'> =>
  column({ grow: 1 }, [use('组件_布阵', 'ui://battle/组件_出征_布阵', { pin: 0, pages: { 去向: goal } })]);

export default {
  组件_战场_出征_世界: fullScreen('出征', [target, rally, deployment()], { backdrop: 'ui://battleMapBg/草地' }),
  组件_战场_出征: fullScreen(
    '出征',
    [
      column({ pad: [8, 6] }, [
        row({ skin: 'panel.dark', minHeight: 64, gap: 12, along: 'between' }, [
          text('文本_名字', 'label', '', { grow: 1 }),
          icon('power', 34),
          text('文本_战斗力1', 'heading', '0', { ink: 'gold', maxWidth: 130 }),
          rival('center'),
        ]),
        even,
      ]),
      deployment(),
    ],
    { backdrop: 'ui://battleMapBg/草地' },
  ),

  /** An army that stays. */
  组件_战场_战争大厅: fullScreen(
    '布阵',
    [
      column({ pad: [8, 6] }, [
        row({ skin: 'panel.dark', minHeight: 64, gap: 12 }, [
          icon('defend', 40),
          text('文本_描述', 'note', '', { grow: 1, wrap: true }),
        ]),
      ]),
      deployment('留守'),
    ],
    { backdrop: 'ui://battleMapBg/草地' },
  ),

  /** When a rally leaves, and how many march with it. */
  组件_战场_出征_世界_集结: row({ skin: 'panel.parchment', minHeight: 64, gap: 10, along: 'center' }, [
    icon('rally', 40),
    text('', 'label', '集结时间'),
    row({ width: 230, height: 60, along: 'center', gap: 6 }, [
      row({ width: 60 }, [round('按钮_左', 'left', { size: 56, shown: 时间('左右', '左') })]),
      text('文本_时间', 'heading', '', { width: 98, align: 'center' }),
      row({ width: 60 }, [round('按钮_右', 'right', { size: 56, shown: 时间('左右', '右') })]),
    ]),
    icon('infantry', 28),
    text('文本_规模', 'label', '', { whole: true }),
  ]),

  组件_出征_英雄列表: popup('选择英雄', { width: 590 }, [
    row({ gap: 24 }, [
      row({ gap: 14 }, [heroSlot('组件_英雄1'), heroSlot('组件_英雄2')]),
      list('list_attr', 'ui://battle/组件_出征_英雄属性', { grow: 1, height: 148, gap: 4, scroll: 'vertical' }),
    ]),
    column({ skin: 'panel.board' }, [
      list('list', 'ui://battle/组件_出征_英雄', { columns: 4, gap: 10, lineGap: 10, pad: 6, height: 390, scroll: 'vertical' }),
    ]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { width: 260 })]),
  ]),
  组件_出征_英雄: row({ width: 112, height: 112 }, [
    part(
      '组件',
      row({ width: 112, height: 112 }, [
        part('按钮_透明', row({ press: 'card', width: 112, height: 112 }, [])),
        use('组件_英雄', 'ui://common/组件_通用_英雄', {
          width: 112,
          height: 112,
          pin: {},
          touchable: false,
          shown: 类型('英雄'),
        }),
      ]),
    ),
  ]),
  组件_出征_英雄属性: row({ height: 26, along: 'between', gap: 8 }, [
    text('文本_名字', 'note', '', { ink: 'inkSoft' }),
    text('文本_值', 'note', '', { ink: 'good' }),
  ]),

  组件_出征_陷阱列表: popup('选择陷阱', { width: 560 }, [
    column({ skin: 'panel.board', gap: 10 }, [
      list('list', 'ui://battle/组件_出征_陷阱', { columns: 4, gap: 10, lineGap: 10, pad: 6, height: 130, scroll: 'vertical' }),
      text('文本_描述', 'note', '', { wrap: true, height: 56, ink: 'inkSoft' }),
    ]),
    row({ gap: 16, along: 'center' }, [
      button('按钮_2', 'secondary', '清空', { grow: 1 }),
      button('按钮_1', 'primary', '选择', { grow: 1 }),
    ]),
  ]),
  组件_出征_陷阱: row({ width: 112, height: 112, along: 'center' }, [
    goods('组件_通用_物品', 104),
    rectangle('', { line: 5, lineColor: 'brass', corner: 20, pin: 0, shown: 选择框('有') }),
  ]),
};
