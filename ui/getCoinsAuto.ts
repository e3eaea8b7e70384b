/*
 * Lays out two popups for the harvester: one compares its present level with the next and offers
 * charging, the other explains an upgrade. Buttons and texts come and go through conditions on
 * named pages, some of them joined with all. The flying coins are generated from one table: its
 * positions feed the moves and its length decides how many coin pieces exist. The two halves meet
 * through the names n1, n2 and so on.
 */
import { all, button, column, countdown, icon, pages, part, popup, row, skin, text, use, view } from './blocks';
import type { Condition, Move, Piece } from './blocks';

/**
 * 文本_观看次数 needs 是 here and 继续 in 类型 at once; either one alone leaves it hidden.
 */
const 广告 = pages('广告', '是', '否');
/**
 * In the first popup 是 removes the arrow, the second card and 按钮_升级, and the remaining card grows
 * across the row. In the second it swaps the sentence and greys 按钮_充能, which stays visible.
 */
const 满级 = pages('满级', '否', '是');
/**
 * With 是 the button 按钮_继续充能 gives way, so that 按钮_升级 stands alone in the middle of its centred
 * row.
 */
const 升级居中 = pages('升级居中', '否', '是');
const 显示倒计时 = pages('显示倒计时', 'no', 'yes');
const 显示吸金币特效 = pages('显示吸金币特效', 'no', 'yes');
/**
 * Its pages separate 按钮_确定 from 按钮_继续充能, so at most two of the three buttons share the row: 2 *
 * 226 + 16 = 468 pixels, within the popup's 580.
 */
const 类型 = pages('类型', '充能', '继续');

const WIDTH = 226;

/** From where coins fly into the harvester, in pixels from its middle. */
const COINS = [
  [-220, 70],
  [200, 90],
  [-190, -60],
  [230, -30],
  [-90, 100],
] as const;
/** Milliseconds. */
const FLIGHT = 700;
/**
 * From the start of one coin to that of the next. As this is shorter than FLIGHT, flights overlap:
 * the third coin starts at 480 while the first is under way until 700. The fifth starts at 960 and
 * lands at 1660.
 */
const NEXT = 240;

/**
 * The name has to match the of in the moves, which count from 1 as well. Alpha 0 keeps a coin
 * unseen until its own move fades it in, otherwise those still waiting would lie in the middle.
 */
const coin = (_: unknown, i: number): Piece =>
  use(`n${i + 1}`, 'ui://common/组件_通用_资源', { width: 40, height: 40, data: 'gold', pin: {}, pivot: [0.5, 0.5], alpha: 0 });

/** What a level of the harvester brings. */
const level = <N extends string>(names: readonly [level: N, hours: N, chance: N], shown?: Condition): Piece<N> =>
  column({ skin: 'card.normal', grow: 1, width: 0, gap: 6, across: 'center', shown }, [
    text(names[0], 'label', '{level}级'),
    row({ gap: 6 }, [icon('time', 30), text(names[1], 'heading'), text('', 'body', '小时')]),
    text(names[2], 'note', '', { ink: 'inkSoft', wrap: true, align: 'center' }),
  ]);

export default {
  组件_自动收割_自动收割机: popup('收割机充能', { width: 580 }, [
    row({ skin: 'panel.well', height: 250, along: 'center' }, [
      skin('', 'rays', { width: 340, height: 340, pin: {}, pivot: [0.5, 0.5], alpha: 0.6 }),
      use('组件_通用_建筑', 'ui://common/组件_通用_建筑', { width: 90, height: 90, pin: { top: 104 } }),
      part(
        '组件_吸金币特效',
        view(
          {
            moves: {
              t0: COINS.flatMap(([x, y], i): Move[] => [
                { of: `n${i + 1}`, at: i * NEXT, ms: FLIGHT, x: [x, 0], y: [y, 0], scale: [1, 0.4], ease: 'quadIn' },
                { of: `n${i + 1}`, at: i * NEXT, ms: 150, alpha: [0, 1] },
                { of: `n${i + 1}`, at: i * NEXT + FLIGHT - 50, ms: 50, alpha: [1, 0] },
              ]),
            },
          },
          column({ width: 200, height: 200 }, COINS.map(coin)),
        ),
        { pin: {}, shown: 显示吸金币特效('yes') },
      ),
      row({ skin: 'pill', pin: { right: 12, top: 12 }, shown: 显示倒计时('yes') }, [countdown('文本_剩余收获时间')]),
    ]),
    row({ gap: 10, across: 'stretch' }, [
      level(['文本_级别', '文本_当前收割时间加成', '文本_级别描述']),
      row({ along: 'center', shown: 满级('否') }, [icon('right', 40)]),
      level(['文本_级别2', '文本_下级收割时间加成', '文本_级别描述2'], 满级('否')),
    ]),
    row({ gap: 16, along: 'center' }, [
      button('按钮_升级', 'secondary', '升级', { sign: 'up', width: WIDTH, shown: 满级('否') }),
      button('按钮_确定', 'claim', '充能', { sign: 'energy', width: WIDTH, shown: 类型('充能') }),
      button('按钮_继续充能', 'primary', '继续充能', {
        sign: 'adVideo',
        width: WIDTH,
        shown: all(类型('继续'), 升级居中('否')),
      }),
    ]),
    text('文本_观看次数', 'note', '今日已观看 {count}', {
      ink: 'inkSoft',
      align: 'center',
      shown: all(类型('继续'), 广告('是')),
    }),
  ]),

  组件_自动收割_充能: popup('升级', {}, [
    row({ gap: 20 }, [
      icon('energy', 100),
      text('文本_描述', 'label', '只需{num}，收割机再升一级：每次充能更久，金币翻倍的机会也更大。', {
        grow: 1,
        wrap: true,
        shown: 满级('否'),
      }),
      text('', 'label', '收割机已经是最高等级了。', { grow: 1, wrap: true, shown: 满级('是') }),
    ]),
    row({ along: 'center' }, [button('按钮_充能', 'primary', '', { width: WIDTH, when: [[满级('是'), { greyed: true }]] })]),
  ]),
};
