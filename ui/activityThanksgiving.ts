/*
 * Builds the screens of a harvest festival: a village with falling leaves, a turkey roast with
 * tasks and stage chests, a field of sixteen plots to dig, and a few ready-made pages. Tables of
 * names and numbers are turned into both pictures and moves, so the two stay in agreement. Moves
 * named by `always` are the idle ones; the turkey's t1 and the spade's t0 have to be played from
 * outside. Each spade stroke comes down first and the earth flies 20 ms later, at 200 and again at
 * 700, and the last clod has faded at 1000. Pages hold the state of buttons, plots and tasks, and
 * nothing here sets them.
 */
import {
  backdrop,
  button,
  checkbox,
  column,
  countdown,
  fullScreen,
  goods,
  icon,
  list,
  loader,
  loginPage,
  openPage,
  packPage,
  pages,
  part,
  picture,
  rewards,
  row,
  skin,
  taskRow,
  text,
  view,
} from './blocks';
import type { Move, Piece, View } from './blocks';

// ---- The village ----

/** Leaves come down over the fields: where, when in milliseconds, and how long each falls. */
const LEAVES = Array.from({ length: 12 }, (_, i) => ({
  name: `叶${i + 1}`,
  kind: ((i % 3) + 1) as 1 | 2 | 3,
  left: (i * 173) % 600,
  at: (i * 1130) % 6000,
  ms: 6200 + ((i * 431) % 2600),
}));

/**
 * Each leaf has three moves that start and end together: the fall, the sway and the turn. The sway
 * takes a quarter of the fall and runs four times, so it fills the fall exactly. 叶6, with index 5,
 * starts at 5650 ms from left 265, falls for 8355 ms, and as an odd one drifts to the right and
 * turns by 540. Pinned at -60 and moved by 1480, a leaf ends at 1420, well below the screen's
 * 1136.
 */
const village = view(
  {
    moves: {
      t0: LEAVES.flatMap(({ at, ms, name: of }, i): Move[] => [
        { of, at, ms, y: [0, 1480], ease: 'linear' },
        { of, at, ms: ms / 4, x: [0, i % 2 ? 90 : -90], times: 4, yoyo: true, ease: 'sineInOut' },
        { of, at, ms, rotation: [0, i % 2 ? 540 : -540], ease: 'linear' },
      ]),
    },
    always: 't0',
  },
  column({ width: 640, height: 1136 }, [
    backdrop('backdrops/harvestField'),
    ...LEAVES.map(({ kind, left, name }) =>
      picture(`activityThanksgiving/leaf${kind}`, undefined, {
        name,
        pin: { left, top: -60 },
        pivot: [0.5, 0.5],
        touchable: false,
      }),
    ),
  ]),
);

/** The window of the festival shows it. */
const look = { scene: [] };

// ---- The turkey ----

const FLAMES = [
  { name: '火1', left: 190, ms: 240 },
  { name: '火2', left: 240, ms: 310 },
  { name: '火3', left: 290, ms: 270 },
] as const;
/**
 * They start 120 ms apart and rise for 900 ms each, so the last is gone at 1140. Alpha is 0 in the
 * layout and at the end of the move, which keeps them unseen unless t1 is playing.
 */
const STEAM = [
  { name: '香1', left: 220 },
  { name: '香2', left: 280 },
  { name: '香3', left: 340 },
] as const;

/** Turns over the fire for ever. `t1` is for one that is done. */
const spit = (): View =>
  view(
    {
      moves: {
        t0: [
          { of: '火鸡', ms: 1500, scale: [1, 0.9], times: -1, yoyo: true, ease: 'sineInOut' },
          { of: '火鸡', ms: 1500, rotation: [-3, 3], times: -1, yoyo: true, ease: 'sineInOut' },
          ...FLAMES.map(({ ms, name: of }): Move<(typeof FLAMES)[number]['name']> => ({
            of,
            ms,
            scale: [0.85, 1.1],
            times: -1,
            yoyo: true,
            ease: 'sineInOut',
          })),
        ],
        t1: [
          { of: '光芒', ms: 1000, scale: [0.3, 1.3], rotation: [0, 60], alpha: [1, 0], ease: 'quadOut' },
          ...STEAM.flatMap(({ name: of }, i): Move<(typeof STEAM)[number]['name']>[] => [
            { of, at: i * 120, ms: 900, y: [0, -90], ease: 'cubicOut' },
            { of, at: i * 120, ms: 900, alpha: [0.9, 0], ease: 'quadIn' },
          ]),
        ],
      },
      always: 't0',
    },
    column({ width: 560, height: 268 }, [
      skin('光芒', 'rays', { width: 420, height: 420, pin: {}, pivot: [0.5, 0.5], alpha: 0 }),
      picture('activityThanksgiving/logs', undefined, { pin: { bottom: 0 } }),
      ...FLAMES.map(({ left, name }) =>
        picture('activityThanksgiving/flame', undefined, { name, pin: { left, bottom: 24 }, pivot: [0.5, 1] }),
      ),
      picture('activityThanksgiving/spit', undefined, { pin: { bottom: 4 } }),
      picture('activityThanksgiving/turkey', undefined, { name: '火鸡', pin: { top: 0 }, pivot: [0.5, 0.5], scale: 0.86 }),
      ...STEAM.map(({ left, name }) => icon('hot', 44, { name, pin: { left, top: 30 }, alpha: 0 })),
    ]),
  );

/**
 * For the dot on the button that roasts.
 */
const 红点 = pages('红点', '隐藏', '显示');
/**
 * The constant has another name than the pages it declares, which are called 状态 like those in
 * `plot` but list different states. The order of the three is part of what `taskRow` receives.
 */
const 任务 = pages('状态', '未完成', '完成', '已领取');

/**
 * The task list grows into the height left over by the fixed parts: the fire at 268, the chests at
 * 136 and the footer at 112. The row of the fire has the height of `spit`, so a change to one
 * needs a change to the other. The two lists need separate names, `list` for tasks and `list2` for
 * chests, because they belong to the same component. The number of tickets has a least width, so
 * the checkbox beside it does not shift with the first digits.
 */
const roast = openPage(
  [
    column({ grow: 1, pad: [12, 8], gap: 8, on: 'panel.dark' }, [
      row({ along: 'between' }, [
        row({ skin: 'panel.dark', gap: 10, pad: [16, 8] }, [
          icon('burning', 34),
          text('文本_火鸡数', 'heading', '火鸡积分：{count=160}'),
        ]),
        row({ skin: 'panel.dark', gap: 8, pad: [14, 8] }, [
          icon('time', 26),
          text('文本_时间', 'note'),
          text('文本_时间4', 'note'),
        ]),
      ]),
      row({ along: 'center', height: 268 }, [part('组件_烤架', spit())]),
      row({ skin: 'panel.board', pad: [12, 8] }, [
        list('list2', 'ui://async/组件_宝箱_阶段', { flow: 'row', along: 'center', grow: 1, height: 136, scroll: 'horizontal' }),
      ]),
      list('list', 'ui://activityThanksgiving/组件_感恩节_任务', { grow: 1, gap: 8, pad: [4, 4], scroll: 'vertical' }),
    ]),
    row({ skin: 'panel.footer', gap: 14, pad: [16, 14, 16, 20], height: 112 }, [
      goods('组件_通用_物品', 76),
      text('文本_券数量', 'heading', 'x0', { minWidth: 60 }),
      row({ grow: 1 }, [checkbox('按钮_通用_勾选', '全部烤完', { ink: 'light' })]),
      row([
        button('按钮_烤火鸡', 'primary', '烤火鸡', { width: 230 }),
        skin('', 'badge.dot', { pin: { right: -6, top: -8 }, shown: 红点('显示') }),
      ]),
    ]),
  ],
  { help: true, under: '图标分页' },
);

// ---- The field ----

const CLODS = [
  { name: '土1', x: -46, y: -40 },
  { name: '土2', x: 40, y: -52 },
  { name: '土3', x: 10, y: -64 },
] as const;

/** A spade goes in, and earth flies. */
const digging = (): View =>
  view(
    {
      moves: {
        t0: [
          { of: '铲子', ms: 180, y: [-30, 6], ease: 'quadIn' },
          { of: '铲子', at: 180, ms: 160, rotation: [0, -28], ease: 'quadOut' },
          { of: '铲子', at: 340, ms: 180, y: [6, -30], rotation: [-28, 0], ease: 'quadOut' },
          { of: '铲子', at: 520, ms: 160, y: [-30, 8], ease: 'quadIn' },
          { of: '铲子', at: 680, ms: 160, rotation: [0, -32], ease: 'quadOut' },
          ...CLODS.flatMap(({ name: of, x, y }): Move<(typeof CLODS)[number]['name'] | '铲子'>[] =>
            [200, 700].flatMap((at) => [
              { of, at, ms: 300, x: [0, x], y: [0, y], ease: 'quadOut' },
              { of, at, ms: 300, alpha: [1, 0], ease: 'quadIn' },
            ]),
          ),
        ],
      },
    },
    column({ width: 140, height: 122 }, [
      ...CLODS.map(({ name }) => picture('activityThanksgiving/clod', undefined, { name, pin: {}, alpha: 0 })),
      loader('铲子', 84, { pin: {}, pivot: [0.2, 0.8], shows: 'goods/shovel' }),
    ]),
  );

/**
 * One plot, with its layers from the ground up. The button is an empty row that covers the whole
 * plot and only takes the tap; the digging and the finger lie above it and are not touchable, so
 * they let the tap through. The finger's bobbing runs all the time, even while the finger is
 * hidden, so it needs no start when it appears.
 */
const plot = (): View => {
  // Stalks stand only on the first page. The second turns the ground into a hole, and the third
  // keeps the ground whole and shows the spade at work. It is made inside the function so that
  // each plot has its own.
  const 状态 = pages('状态', '可挖', '挖完', '特效');
  // Kept apart from the state of the plot, so the finger can be put on or taken off without
  // touching that state.
  const 浮标 = pages('浮标', '隐藏', '显示');
  return view(
    {
      moves: { t1: [{ of: '手', ms: 480, y: [0, -14], times: -1, yoyo: true, ease: 'sineInOut' }] },
      always: 't1',
    },
    column({ width: 140, height: 122 }, [
      picture('activityThanksgiving/plot', undefined, {
        pin: 0,
        when: [[状态('挖完'), { picture: 'activityThanksgiving/hole' }]],
      }),
      picture('activityThanksgiving/stalk', undefined, { pin: { left: 12, top: -14 }, shown: 状态('可挖') }),
      picture('activityThanksgiving/stalk', undefined, { pin: { right: 8, top: 4 }, scale: 0.86, shown: 状态('可挖') }),
      part('按钮_挖掘', view({ as: { kind: 'button' } }, row({ width: 140, height: 122 }, [])), { pin: 0 }),
      part('组件_特效', digging(), { pin: 0, touchable: false, shown: 状态('特效') }),
      icon('finger', 62, { name: '手', pin: { right: 4, bottom: -6 }, touchable: false, shown: 浮标('显示') }),
    ]),
  );
};

/**
 * The names by which the sixteen plots are found. A sum of two numbers is just a number to the
 * compiler, so the name built from it needs the cast in `field`, and this list has to match the
 * rows and columns there by hand.
 */
type Plot = `地块${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10 | 11 | 12 | 13 | 14 | 15 | 16}`;
/**
 * Decides whether the refresh button shows a price; on 无 the diamond and its number go and the
 * title stays.
 */
const 刷新消耗 = pages('刷新消耗', '有', '无');

/**
 * The plots are numbered along the rows: a row starts after 0, 4, 8 or 12, so the third plot of
 * the third row is 8 + 3 = 11. `plot` is called once for each, which gives every one its own
 * pages. Four plots of 140 with three gaps of 8 make a grid 584 wide and, with 122 and gaps of 6,
 * 506 high. Heading, grid and buttons are spread over the height that the footer leaves.
 */
const field = openPage(
  [
    column({ grow: 1, pad: [14, 12], gap: 10, along: 'between', on: 'panel.dark' }, [
      row({ skin: 'panel.dark', gap: 12, pad: [16, 10], along: 'between' }, [
        column({ grow: 1, gap: 2 }, [text('文本_开始时间', 'note'), text('文本_结束时间', 'note')]),
        row({ gap: 6 }, [text('', 'note', '这块地里'), loader('', 38, { shows: 'goods/corn' }), text('文本_本轮玉米', 'label')]),
      ]),
      column(
        { gap: 6, self: 'center' },
        [0, 4, 8, 12].map((first) =>
          row(
            { gap: 8 },
            [1, 2, 3, 4].map((n): Piece<Plot> => part(`地块${first + n}` as Plot, plot())),
          ),
        ),
      ),
      row({ gap: 14, along: 'center' }, [
        part(
          '按钮_刷新土地',
          row({ press: 'button.secondary', height: 76, gap: 8, along: 'center' }, [
            text('title', 'button', '刷新土地'),
            row({ gap: 4, shown: 刷新消耗('有') }, [icon('diamond', 34), text('文本_钻石', 'button', '50')]),
          ]),
          { width: 290 },
        ),
        button('按钮_一键挖掘', 'primary', '一键挖掘', { width: 290 }),
      ]),
    ]),
    row({ skin: 'panel.footer', gap: 12, pad: [16, 14, 16, 20], height: 112 }, [
      goods('组件_铲子', 70),
      text('文本_铲子', 'heading', '0', { minWidth: 50 }),
      goods('组件_玉米', 70),
      text('文本_玉米', 'heading', '0', { grow: 1 }),
      button('按钮_兑换奖励', 'claim', '兑换奖励', { width: 240 }),
    ]),
  ],
  { help: true, under: '图标分页' },
);

/**
 * 组件_感恩节_任务 is the row that the list in `roast` asks for by address, and it takes its three states
 * from 任务. The corn shop uses the still backdrop of the village, without the leaves.
 */
export default {
  组件_丰收节: village,
  组件_感恩节_福利: loginPage('感恩福利', '长桌边有你的位子，天天都有', look),
  组件_感恩节_烤火鸡: roast,
  组件_感恩节_任务: taskRow(任务, {
    words: '文本_名称',
    progress: '文本_条件',
    figure: row({ width: 74, along: 'center' }, [icon('tasks', 56)]),
    gain: [rewards('list', 58)],
  }),
  组件_感恩节_礼包: packPage('火鸡券礼包', '人多火旺，多备几张火鸡券', look),
  组件_感恩节_挖玉米: field,
  组件_感恩节_兑换奖励: fullScreen(
    '玉米兑换',
    [
      column({ grow: 1, pad: [16, 14], gap: 12 }, [
        row({ skin: 'panel.dark', gap: 12, pad: [18, 12] }, [
          text('', 'body', '地里挖出来的玉米，都能换成好东西', { wrap: true, grow: 1 }),
          countdown(),
        ]),
        list('list', 'ui://common/组件_通用_兑换', { grow: 1, gap: 10, pad: [2, 6] }),
      ]),
    ],
    { backdrop: 'backdrops/harvestField' },
  ),
};
