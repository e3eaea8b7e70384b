import {
  backdrop,
  boxContents,
  boxOffers,
  button,
  column,
  countdown,
  eventPage,
  exchangePage,
  fullScreen,
  goods,
  icon,
  list,
  loader,
  loginPage,
  openPage,
  pages,
  part,
  period,
  picture,
  row,
  skin,
  skinOnSale,
  text,
  view,
} from './blocks';
import type { Move, Piece, Shown, View } from './blocks';

// ---- The night ----

/** Bats cross the moon: how high, when in milliseconds of a round, and how large. */
const BATS = [
  { name: '蝙蝠1', top: 250, at: 0, scale: 0.9 },
  { name: '蝙蝠2', top: 330, at: 700, scale: 0.6 },
  { name: '蝙蝠3', top: 210, at: 3900, scale: 0.7 },
  { name: '蝙蝠4', top: 400, at: 4600, scale: 1.1 },
] as const;
type Bat = (typeof BATS)[number]['name'];
const FLIGHT = 5200;
const BEAT = 260;

const night = view(
  {
    moves: {
      t0: BATS.flatMap(({ at, name: of }, i): Move<Bat>[] => [
        { of, at, ms: FLIGHT, x: i % 2 ? [760, -160] : [-160, 760], ease: 'linear' },
        { of, at, ms: FLIGHT, y: [0, i % 2 ? -90 : 110], ease: 'sineInOut' },
        { of, at, ms: BEAT, scale: [1, 0.7], times: FLIGHT / BEAT, yoyo: true, ease: 'sineInOut' },
      ]),
    },
    always: 't0',
  },
  column({ width: 640, height: 1136 }, [
    backdrop('backdrops/pumpkinNight'),
    ...BATS.map(({ name, top }) =>
      picture('activityHalloween/bat', undefined, { name, pin: { left: -140, top }, pivot: [0.5, 0.5], touchable: false }),
    ),
  ]),
);

/** The window of the festival shows its night. */
const look = { scene: [] };

// ---- Ghosts and lanterns ----

const 红点 = pages('红点', '否', '是');

/** Floats up and down, and looks where it goes. */
const ghost = (): View =>
  view(
    {
      as: { kind: 'button', shrinks: true },
      moves: {
        t0: [
          { of: '幽灵', ms: 1700, y: [0, -22], times: -1, yoyo: true, ease: 'sineInOut' },
          { of: '幽灵', ms: 2300, rotation: [-5, 5], times: -1, yoyo: true, ease: 'sineInOut' },
        ],
      },
      always: 't0',
    },
    column({ width: 230, height: 240 }, [
      skin('', 'light.glow', { width: 300, height: 300, pin: {}, alpha: 0.6 }),
      picture('activityHalloween/halloween_ghost', undefined, { name: '幽灵', pin: { top: 62 }, pivot: [0.5, 0.5], scale: 1.1 }),
    ]),
  );

/** Its windows flicker. */
const fort = (): View =>
  view(
    {
      as: { kind: 'button', shrinks: true },
      moves: { t0: [{ of: '灯光', ms: 900, alpha: [0.55, 1], scale: [0.95, 1.06], times: -1, yoyo: true, ease: 'sineInOut' }] },
      always: 't0',
    },
    column({ width: 290, height: 250 }, [
      skin('灯光', 'light.glow', { width: 420, height: 420, pin: {}, pivot: [0.5, 0.5] }),
      picture('activityHalloween/league_zone_halloweenLight', undefined, { pin: {}, pivot: [0.5, 0.5], scale: 0.9 }),
    ]),
  );

const step = <N extends string>(number: string, words: string, way: Piece<N>) =>
  column({ skin: 'panel.dark', grow: 1, gap: 10, pad: [16, 14] }, [
    row({ gap: 10 }, [
      row({ skin: 'pill', width: 44, height: 44, along: 'center', pad: 0 }, [text('', 'label', number)]),
      text('', 'body', words, { wrap: true, grow: 1 }),
    ]),
    way,
  ]);

const lanterns = openPage(
  [
    column({ grow: 1, pad: [16, 22], gap: 10, along: 'between', on: 'panel.dark' }, [
      row({ gap: 8 }, [
        part('按钮_驱散幽灵2', ghost()),
        step('1', '幽灵爱吃南瓜派，集结击败它们，就会留下南瓜灯', button('按钮_驱散幽灵', 'secondary', '驱散幽灵')),
      ]),
      row({ gap: 8 }, [
        step(
          '2',
          '把南瓜灯挂上联盟堡垒，挂满了整座堡垒都会亮起来',
          row([
            button('按钮_点亮南瓜灯', 'primary', '点亮南瓜灯', { grow: 1 }),
            skin('', 'badge.dot', { pin: { right: -6, top: -8 }, shown: 红点('是') }),
          ]),
        ),
        part('按钮_点亮南瓜灯2', fort()),
      ]),
    ]),
    row({ skin: 'panel.footer', gap: 14, pad: [16, 14, 16, 20], height: 112 }, [
      goods('组件_通用_物品', 76),
      column({ grow: 1 }, [text('', 'note', '南瓜派'), text('文本_数量', 'heading', '0')]),
      button('按钮_南瓜派礼包', 'primary', '南瓜派礼包', { width: 300 }),
    ]),
  ],
  { help: true, under: '图标分页' },
);

// ---- Sweets ----

const stop = (shows: Shown, words: string): Piece<never> =>
  row({ skin: 'card.normal', gap: 18, minHeight: 116 }, [
    row({ skin: 'panel.well', width: 92, height: 92, along: 'center' }, [loader('', 72, { shows })]),
    text('', 'label', words, { wrap: true, grow: 1 }),
  ]);

const sweets = eventPage(
  '不给糖就捣蛋',
  [text('', 'body', '挨家挨户敲门去，空着手可不回家', { wrap: true }), period()],
  [
    column({ grow: 1, gap: 10, along: 'center' }, [
      stop('world', '在世界地图上找一座别人的城市'),
      stop('gift', '派部队去搜索糖果，不会打起来'),
      stop('goods/spookySweet', '带回捣蛋糖和南瓜派，糖果可以兑换奖励'),
    ]),
    row({ gap: 14, pad: [0, 4] }, [
      button('按钮_规则介绍', 'secondary', '规则介绍', { grow: 1 }),
      button('按钮_收集糖果', 'primary', '收集糖果', { grow: 1 }),
    ]),
  ],
  { help: true, ...look },
);

export default {
  组件_万圣夜: night,
  组件_万圣活动_福利: loginPage('万圣福利', '敢来的人，天天有礼物', look),
  组件_万圣活动_不给糖就捣蛋: sweets,
  组件_万圣活动_疯狂南瓜灯: lanterns,
  组件_万圣活动_幽灵古堡礼包: eventPage(
    '幽灵箱',
    [text('', 'body', '每只箱子里都有幽灵古堡碎片', { wrap: true }), countdown()],
    [skinOnSale([]), ...boxContents(1), boxOffers()],
    { height: 170, ...look },
  ),
  组件_万圣活动_兑换: exchangePage('万圣兑换', '捣蛋糖别都吃了，这里收', look),
  组件_万圣活动_南瓜派礼包: fullScreen(
    '南瓜派礼包',
    [
      column({ grow: 1, pad: [18, 16], gap: 14 }, [
        row({ height: 190, gap: 12 }, [
          loader('', 170, { shows: 'goods/pumpkinPie' }),
          column({ skin: 'panel.dark', grow: 1, gap: 8 }, [
            text('', 'body', '刚出炉的南瓜派，幽灵闻着味儿就来了', { wrap: true }),
            row({ gap: 8 }, [icon('time', 28), text('文本_倒计时', 'label')]),
          ]),
        ]),
        list('list', 'ui://common/组件_通用_礼包', { grow: 1, gap: 12, pad: [2, 6] }),
      ]),
    ],
    { backdrop: 'backdrops/pumpkinNight' },
  ),
};
