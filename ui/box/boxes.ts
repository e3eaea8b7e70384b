import {
  all,
  board,
  button,
  column,
  countdown,
  fullScreen,
  footer,
  goods,
  icon,
  list,
  loader,
  notch,
  offerButton,
  pages,
  part,
  present,
  rectangle,
  round,
  row,
  skin,
  sticker,
  text,
  turning,
  view,
} from '../blocks';
import type { Move, Piece } from '../blocks';
import { chest, 宝箱_类型 } from './chest';

const 类型 = pages('类型', '开宝箱', '买宝箱');
const 显示全开按钮 = pages('显示全开按钮', '否', '是');
const 显示倒计时 = pages('显示倒计时', 'no', 'yes');
const 宝箱_tip = pages('宝箱_tip', '否', '是');
const 开宝箱 = pages('开宝箱', '否', '是');
const 显示开宝箱数量 = pages('显示开宝箱数量', '否', '是');
const 稀有 = pages('稀有', '否', '是');

const 宝箱等级 = pages('宝箱等级', '初级', '中级', '高级');
const 是否选中 = pages('是否选中', '否', '是');
const 显示数量 = pages('显示数量', 'no', 'yes');

/** How far the stars fly that jump out of the box, in pixels. */
const STARS = [
  [-250, -210],
  [-190, -330],
  [-90, -420],
  [30, -450],
  [140, -390],
  [220, -290],
  [260, -170],
] as const;

/** Milliseconds until the lid is up. */
const OPEN = 150;

/** Size of what was in it. */
const CARD = 230;

/** The box opens, and what was in it jumps out under rays. */
const jump = [
  { of: '箱子', play: 'open' },
  { of: '光', at: OPEN, ms: 420, scale: [0.3, 1.5], alpha: [1, 0], ease: 'quadOut' },
  { of: '光芒', at: OPEN, ms: 300, scale: [0.2, 1], alpha: [0, 1], ease: 'quadOut' },
  { of: '组件_通用_物品', at: OPEN, ms: 60, alpha: [0, 1] },
  { of: '组件_通用_物品', at: OPEN, ms: 340, y: [330, 0], scale: [0.15, 1], ease: 'backOut' },
  { of: '组件_通用_物品', at: OPEN, ms: 340, rotation: [-14, 0], ease: 'backOut' },
  // Only rare ones have this ring
  { of: '环', at: OPEN + 180, ms: 480, scale: [0.25, 1.3], ease: 'quadOut' },
  { of: '环', at: OPEN + 180, ms: 480, alpha: [1, 0], ease: 'quadIn' },
  { of: '文本_名称', at: 330, ms: 180, alpha: [0, 1], y: [20, 0] },
  { of: '文本_描述', at: 390, ms: 180, alpha: [0, 1], y: [20, 0] },
  ...STARS.flatMap(([x, y], i): Move[] => [
    { of: `星${i}`, at: OPEN, ms: 520, x: [0, x], y: [0, y], scale: [1.6, 0.5], rotation: [0, i % 2 ? 200 : -200] },
    { of: `星${i}`, at: OPEN, ms: 60, alpha: [0, 1] },
    { of: `星${i}`, at: OPEN + 320, ms: 200, alpha: [1, 0] },
  ]),
] as Move<never>[];

/** What was in the box, box by box: each tap opens the next one. */
const reveal = (): Piece<'按钮_宝箱_图标'> =>
  part(
    '按钮_宝箱_图标',
    view(
      { opaque: true, moves: { 开箱_动效: jump, turn: [turning('光芒')] } },
      column({ on: 'panel.dark', across: 'center' }, [
        loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/festival' }),
        rectangle('', { fill: 'night', fillAlpha: 0.55, pin: 0 }),
        notch(),
        row({ height: 84, along: 'center', self: 'stretch' }, [
          part('按钮_关闭开箱', row({ press: 'button.close' }, []), { pin: { right: 16, top: 14 }, order: 1 }),
          part('组件_宝箱个数2', row({ skin: 'pill', gap: 8 }, [icon('gift', 30), text('title', 'label')]), {
            shown: 显示开宝箱数量('是'),
            order: 1,
          }),
        ]),
        column({ grow: 1, along: 'center', across: 'center', gap: 12 }, [
          row({ width: CARD, height: CARD }, [
            skin('光芒', 'rays', { width: 1060, height: 1060, pin: {}, pivot: [0.5, 0.5] }),
            skin('环', 'light.ring', { width: 760, height: 760, pin: {}, pivot: [0.5, 0.5], shown: 稀有('是') }),
            goods('组件_通用_物品', CARD, { touchable: false, pin: {}, pivot: [0.5, 0.5], order: 1 }),
          ]),
          row({ skin: 'ribbon.gold', minWidth: 140, along: 'center' }, [text('文本_等级', 'label')]),
          text('文本_名称', 'huge', '', { on: 'pill', width: 560, align: 'center' }),
          text('文本_描述', 'label', '', { on: 'pill', width: 520, height: 60, wrap: true, align: 'center' }),
        ]),
        row({ width: 300, height: 270 }, [
          chest('箱子'),
          skin('光', 'light.glow', { width: 420, height: 420, pin: { top: -130 }, pivot: [0.5, 0.5] }),
          ...STARS.map((_, i) => skin(`星${i}`, 'light.star', { width: 44, height: 44, pin: { top: 60 }, pivot: [0.5, 0.5] })),
        ]),
        row({ height: 110, along: 'center' }, [text('', 'label', '点击继续')]),
      ]),
    ),
    { pin: 0, order: 2, shown: 开宝箱('是') },
  );

/** Opens some boxes, or as many as can be opened at once. */
const openers = [
  button('按钮_确定', 'secondary', '打开{0}个', { width: 270, shown: 类型('开宝箱') }),
  button('按钮_全部打开', 'primary', '全部打开', { width: 270, shown: all(类型('开宝箱'), 显示全开按钮('是')) }),
] as const;

export default {
  组件_宝箱_主界面: fullScreen(
    '装饰宝箱',
    [
      column({ grow: 1, shown: 开宝箱('否') }, [
        board([
          column({ grow: 1, on: 'panel.dark', along: 'end', across: 'center', gap: 16, pad: [12, 18] }, [
            loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/festival' }),
            skin('', 'rays', { width: 560, height: 560, pin: { bottom: -20 } }),
            column({ gap: 14, pin: { right: 12, top: 12 } }, [
              round('按钮_概率', 'info'),
              round('按钮_图鉴', 'book'),
              round('按钮_buff', 'attackUp'),
              round('按钮_背包', 'bag'),
            ]),
            chest('箱子', { rests: true }),
            part('组件_宝箱个数1', row({ skin: 'pill', minWidth: 90, along: 'center' }, [text('title', 'heading')])),
            row({ height: 32, gap: 10, along: 'center' }, [
              row({ gap: 10, shown: 显示倒计时('yes') }, [text('', 'label', '下一个免费宝箱'), countdown('文本_时间')]),
              text('文本_tip_初级', 'label', '免费宝箱最多攒{count=10}个', { shown: all(宝箱_类型('0'), 显示倒计时('no')) }),
              text('文本_tip', 'label', '', { shown: 宝箱_tip('是') }),
            ]),
          ]),
          list('list', 'ui://box/组件_宝箱_种类', { columns: 3, gap: 10, along: 'stretch', pad: [4, 8, 4, 2], scroll: false }),
        ]),
        footer(
          [
            ...openers,
            offerButton('按钮_购买一个', 'secondary', '', { shown: 类型('买宝箱') }),
            offerButton('按钮_购买十个', 'primary', '', { shown: 类型('买宝箱') }),
          ],
          {
            minHeight: 124,
          },
        ),
      ]),
      reveal(),
    ],
    { shown: 开宝箱('否') },
  ),

  组件_宝箱_种类: column(
    { skin: 'card.normal', width: 190, gap: 6, across: 'center', when: [[是否选中('是'), { skin: 'card.selected' }]] },
    [
      icon('chestWood', 84, {
        when: [
          [宝箱等级('中级'), { icon: 'chestIron' }],
          [宝箱等级('高级'), { icon: 'chestGold' }],
        ],
      }),
      text('title', 'label'),
      sticker('文本_数量', '', { shown: 显示数量('yes') }),
    ],
  ),

  组件_宝箱_获得物品: present(
    text('', 'title', '获得奖励'),
    {
      gift: [
        [宝箱_类型('0'), { icon: 'chestWood' }],
        [宝箱_类型('1'), { icon: 'chestIron' }],
        [宝箱_类型('2'), { icon: 'chestGold' }],
      ],
    },
    [
      ...openers,
      offerButton('按钮_透明1', 'secondary', '', { shown: 类型('买宝箱') }),
      offerButton('按钮_透明2', 'primary', '', { shown: 类型('买宝箱') }),
    ],
  ),
};
