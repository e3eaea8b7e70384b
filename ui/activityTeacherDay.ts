/*
 * Builds the screens of a teachers' festival set in a magic study: login gifts, shops, rune spells
 * and a jigsaw of nine pieces with seven chests. Each jigsaw piece covers its part of one picture;
 * its t0 enlarges, turns and fades it within 520 ms, and its t1 brings it back to full alpha, size
 * and angle. Neither runs by itself, so both must be played from outside. The board's positions
 * all follow from the side of a piece and the size of a chest, so those numbers have to be changed
 * together with the drawings.
 */
import {
  any,
  backdrop,
  boxContents,
  boxOffers,
  button,
  column,
  countdown,
  discountPage,
  eventPage,
  exchangePage,
  goods,
  icon,
  list,
  loginPage,
  pages,
  part,
  period,
  picture,
  row,
  skin,
  swaying,
  skinOnSale,
  text,
  view,
} from './blocks';
import type { Condition, Icon, Piece, View } from './blocks';

/** The window of the festival shows the study. */
const scene = [] as const;

// ---- The study ----

/** Candles in the air. */
const CANDLES = [
  { name: '蜡烛1', left: 36, top: 250, ms: 2300 },
  { name: '蜡烛2', left: 130, top: 176, ms: 2900 },
  { name: '蜡烛3', left: 470, top: 190, ms: 2600 },
  { name: '蜡烛4', left: 566, top: 268, ms: 3200 },
] as const;

/**
 * Each candle bobs 9 up and 9 down around its pinned place, and the four different times keep them
 * out of step. The column serves only as a holder, since every picture in it is pinned.
 */
const candles = (): View =>
  view(
    {
      moves: {
        t0: swaying(CANDLES, { y: [-9, 9] }),
      },
      always: 't0',
      calm: true,
    },
    column(CANDLES.map(({ left, name, top }) => picture('activityTeacherDay/candle', undefined, { name, pin: { left, top } }))),
  );

// ---- Spells ----

const 状态 = pages('状态', '兑换', '不可兑换');
/**
 * How many runes a spell costs. The first rune has no condition and the others join in turn: on
 * page 3 the first three are shown and the fourth is hidden.
 */
const 消耗数量 = pages('消耗数量', '1', '2', '3', '4');

/**
 * The type parameter keeps the exact name, so the finished screen still knows its four runes
 * apart. Without `shown` the rune has no condition.
 */
const rune = <N extends string>(name: N, shown?: Condition): Piece<N> => {
  // Made anew in each call, so one rune can be short while its neighbour has enough. It colours
  // the number owned and leaves the number needed as it is.
  const 足够 = pages('足够', '否', '是');
  return part(
    name,
    column({ width: 84, gap: 2, across: 'center' }, [
      goods('组件_物品_消耗', 78),
      row([
        text('文本_拥有数量', 'label', '', {
          when: [
            [足够('是'), { ink: 'good' }],
            [足够('否'), { ink: 'bad' }],
          ],
        }),
        text('文本_兑换数量', 'label'),
      ]),
    ]),
    { shown },
  );
};

// ---- The jigsaw ----

const LINES = [1, 2, 3] as const;
/**
 * Serves for rows and columns alike, and limits the picture names built from two of them to the
 * nine from 11 to 33.
 */
type Line = (typeof LINES)[number];
/** Side of a piece, how far its knobs reach over it, room for its words, and for a chest. */
const [SIDE, KNOB, WORDS, CHEST] = [168, 34, 112, 84];

/** It flies off when its task is done. */
const piece = (line: Line, place: Line): View =>
  view(
    {
      as: { kind: 'button' },
      moves: {
        t0: [
          { of: '片', ms: 520, scale: [1, 1.35], rotation: [0, place === 1 ? -24 : 24], ease: 'quadOut' },
          { of: '片', at: 160, ms: 360, alpha: [1, 0] },
        ],
        t1: [{ of: '片', ms: 200, alpha: [0, 1], scale: [1, 1], rotation: [0, 0] }],
      },
    },
    row({ width: SIDE, height: SIDE }, [
      part(
        '片',
        row({ width: SIDE, height: SIDE, on: 'panel.dark' }, [
          picture(`activityTeacherDay/piece${line}${place}` as const, undefined, { pin: { left: -KNOB, top: -KNOB } }),
        ]),
        { pivot: [0.5, 0.5] },
      ),
    ]),
  );

/**
 * A button 8 smaller than CHEST, 76 a side, which the positions below take into account. The glow
 * marks a chest that can be opened; a taken one is faded and ticked.
 */
const chest = <N extends string>(name: N, sign: Icon, left: number, top: number): Piece<N> => {
  // Each of the seven chests needs its own, because rows, columns and the whole board are finished
  // at different times.
  const 可领取 = pages('可领取', '否', '是', '已领取');
  return part(
    name,
    view(
      { as: { kind: 'button', shrinks: true } },
      row({ width: CHEST - 8, height: CHEST - 8, along: 'center' }, [
        skin('', 'light.glow', { pin: -14, shown: 可领取('是') }),
        icon(sign, 66, { when: [[可领取('已领取'), { alpha: 0.45 }]] }),
        icon('check', 40, { pin: { right: 0, bottom: 0 }, shown: 可领取('已领取') }),
      ]),
    ),
    { pin: { left, top } },
  );
};

const middleOf = (line: Line): number => (line - 1) * SIDE + (SIDE - CHEST) / 2 + 4;
/**
 * Where the chests begin, past the board: 504 + 8 = 512. The holder is END + CHEST - 8 = 588 wide
 * and high, so a chest of 76 ends exactly at its edge.
 */
const END = 3 * SIDE + 8;

/**
 * Shows the row with the share button under the jigsaw.
 */
const 分享 = pages('分享', '否', '是');

/**
 * In the jigsaw the first number is the row and the second the column: 拼图_2_3 lies at left 336,
 * top 168, and its words start 28 further in, at 364. The words are siblings of the pieces, so a
 * piece that flies off does not take its words along. Chests come last and lie over the rest.
 */
export default {
  组件_魔法书房: view(
    { cut: true },
    column({ width: 640, height: 1136 }, [backdrop('backdrops/magicStudy'), part('', candles(), { pin: 0 })]),
  ),

  组件_教师节_福利: loginPage('师恩福利', '按时上课，天天有羽毛和符文', { scene }),
  组件_教师节_惊喜: discountPage('猫头鹰来信', '打开箱子，看看今天能便宜多少', { scene }),
  组件_教师节_限时兑换: exchangePage('羽毛兑换', '猫头鹰掉的羽毛，都能换好东西', {
    scene,
    item: 'ui://common/组件_通用_兑换卡',
    columns: 3,
  }),
  组件_教师节_礼包: eventPage(
    '魔法书',
    [text('', 'body', '每本书里都夹着书塔碎片', { wrap: true }), countdown()],
    [skinOnSale([]), ...boxContents(1), boxOffers()],
    { height: 170, scene },
  ),

  组件_教师节_兑换: eventPage(
    '符文咒语',
    [
      text('', 'body', '野怪偷走了符文，拿回来拼成咒语', { wrap: true }),
      row({ gap: 16 }, [countdown(), button('按钮_前往收集', 'small', '去收集')]),
    ],
    [list('list', 'ui://activityTeacherDay/组件_教师节_咒语', { grow: 1, gap: 10, pad: [2, 6] })],
    { scene },
  ),
  组件_教师节_咒语: column({ skin: 'card.normal', width: 604, gap: 8, when: [[状态('不可兑换'), { skin: 'row.even' }]] }, [
    row({ gap: 8 }, [
      rune('组件_物品_消耗1'),
      rune('组件_物品_消耗2', any(消耗数量('2'), 消耗数量('3'), 消耗数量('4'))),
      rune('组件_物品_消耗3', any(消耗数量('3'), 消耗数量('4'))),
      rune('组件_物品_消耗4', 消耗数量('4')),
      row({ grow: 1, along: 'end', gap: 12 }, [icon('right', 36), goods('组件_物品_奖励', 100)]),
    ]),
    row({ gap: 12 }, [
      column({ grow: 1, gap: 2 }, [
        text('文本_名字', 'label', '', { wrap: true }),
        text('文本_条件', 'note', '剩余：{number=3}/{count=5}', { ink: 'inkSoft' }),
      ]),
      button('按钮_兑换', 'smallPrimary', '兑换', { greys: true }),
    ]),
  ]),

  组件_教师节_拼图: eventPage(
    '拼图大作战',
    [text('', 'body', '每完成一个任务，就揭开一块', { wrap: true }), period()],
    [
      column({ grow: 1, along: 'center', across: 'center' }, [
        row({ width: END + CHEST - 8, height: END + CHEST - 8 }, [
          picture('activityTeacherDay/owl', undefined, { pin: { left: 0, top: 0 } }),
          ...LINES.flatMap((line) =>
            LINES.map((place) =>
              part(`拼图_${line}_${place}`, piece(line, place), { pin: { left: (place - 1) * SIDE, top: (line - 1) * SIDE } }),
            ),
          ),
          // Knobs of neighbours lie over a piece, but not over its words
          ...LINES.flatMap((line) =>
            LINES.map((place) =>
              row(
                {
                  width: WORDS,
                  height: SIDE,
                  along: 'center',
                  on: 'panel.dark',
                  pin: { left: (place - 1) * SIDE + (SIDE - WORDS) / 2, top: (line - 1) * SIDE },
                },
                [text(`文本_描述${line}_${place}`, 'note', '', { grow: 1, align: 'center', wrap: true })],
              ),
            ),
          ),
          ...LINES.map((line) => chest(`box_row${line}`, 'chestIron', END, middleOf(line))),
          ...LINES.map((line) => chest(`box_col${line}`, 'chestIron', middleOf(line), END)),
          chest('box_all', 'chestGold', END, END),
        ]),
        row({ height: 70, shown: 分享('是') }, [button('按钮_分享', 'claim', '分享拼图')]),
      ]),
    ],
    { scene, height: 180, help: true },
  ),
};
