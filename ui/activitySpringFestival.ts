import {
  backdrop,
  boxContents,
  boxOffers,
  button,
  column,
  countdown,
  eventPage,
  footer,
  goods,
  icon,
  list,
  loginPage,
  packPage,
  pages,
  part,
  period,
  picture,
  popup,
  rewards,
  rich,
  row,
  skin,
  swaying,
  skinOnSale,
  taskRow,
  text,
  toggle,
  use,
  view,
} from './blocks';
import type { Move, Piece, View } from './blocks';

// ---- The eve of the new year ----

/** Fireworks: where they burst, and when, in milliseconds of a round. */
const BURSTS = [
  { name: '烟花1', shows: 'burstGold', left: 30, top: 250, at: 0 },
  { name: '烟花2', shows: 'burstRed', left: 370, top: 330, at: 1100 },
  { name: '烟花3', shows: 'burstGold', left: 330, top: 120, at: 2200 },
  { name: '烟花4', shows: 'burstRed', left: 110, top: 420, at: 3300 },
] as const;
const [GROWS, FADES] = [650, 900];

const bursting = <N extends string>(of: N, at: number): Move<N>[] => [
  { of, at, ms: GROWS, scale: [0.1, 1], ease: 'cubicOut' },
  { of, at, ms: GROWS / 4, alpha: [0, 1] },
  { of, at: at + GROWS, ms: FADES, alpha: [1, 0], y: [0, 24], ease: 'quadIn' },
];

const LANTERNS = [
  { name: '灯笼1', left: 408, top: 196, ms: 2300 },
  { name: '灯笼2', left: 498, top: 176, ms: 2700 },
] as const;

/** They sway for ever. */
const lanterns = (): View =>
  view(
    {
      moves: {
        t0: swaying(LANTERNS, { rotation: [-6, 6] }),
      },
      always: 't0',
      calm: true,
    },
    column(
      LANTERNS.map(({ left, name, top }) =>
        picture('activitySpringFestival/redLantern', undefined, { name, pin: { left, top }, pivot: [0.5, 0] }),
      ),
    ),
  );

const eve = view(
  { cut: true, moves: { t0: BURSTS.flatMap(({ at, name }) => bursting(name, at)) }, always: 't0' },
  column({ width: 640, height: 1136 }, [
    backdrop('backdrops/springNight'),
    ...BURSTS.map(({ left, name, shows, top }) =>
      picture(`activitySpringFestival/${shows}`, undefined, { name, pin: { left, top }, pivot: [0.5, 0.5], alpha: 0 }),
    ),
    part('', lanterns(), { pin: 0 }),
  ]),
);

/** The window of the festival shows it. */
const look = { scene: [] };

// ---- The beast ----

const FLASHES = [
  { name: '响1', left: 10, top: 190, at: 300 },
  { name: '响2', left: 440, top: 170, at: 700 },
  { name: '响3', left: 40, top: 90, at: 1100 },
  { name: '响4', left: 420, top: 70, at: 1500 },
] as const;
const ROUND = 3600;

/** Crackers burst at both sides, and the beast doesn't know where to jump. */
const hunted = (): View =>
  view(
    {
      moves: {
        t0: [
          ...FLASHES.flatMap(({ at, name: of }): Move<(typeof FLASHES)[number]['name'] | '年兽'>[] => [
            { of, at, ms: 240, scale: [0.1, 0.6], alpha: [1, 1], ease: 'cubicOut' },
            { of, at: at + 240, ms: 300, alpha: [1, 0] },
          ]),
          ...[300, 1100].map((at): Move<'年兽'> => ({
            of: '年兽',
            at,
            ms: 200,
            x: [0, 34],
            times: 2,
            yoyo: true,
            ease: 'quadOut',
          })),
          ...[700, 1500].map((at): Move<'年兽'> => ({
            of: '年兽',
            at,
            ms: 200,
            x: [0, -34],
            times: 2,
            yoyo: true,
            ease: 'quadOut',
          })),
          ...FLASHES.map(({ at }): Move<'年兽'> => ({
            of: '年兽',
            at,
            ms: 200,
            y: [0, -40],
            times: 2,
            yoyo: true,
            ease: 'quadOut',
          })),
          { of: '年兽', at: 2000, ms: (ROUND - 2000) / 2, scaleY: [1, 0.96], times: 2, yoyo: true, ease: 'sineInOut' },
        ],
      },
      always: 't0',
    },
    row({ width: 600, height: 440 }, [
      picture('activitySpringFestival/nian', undefined, { name: '年兽', pin: { left: 100, bottom: 0 }, pivot: [0.5, 1] }),
      picture('activitySpringFestival/crackers', undefined, { pin: { left: 16, top: 0 } }),
      picture('activitySpringFestival/crackers', undefined, { pin: { right: 16, top: 0 } }),
      ...FLASHES.map(({ left, name, top }) =>
        picture('activitySpringFestival/burstGold', undefined, {
          name,
          pin: { left: left - 60, top: top - 60 },
          pivot: [0.5, 0.5],
          alpha: 0,
        }),
      ),
    ]),
  );

// ---- Couplets ----

const 红点 = pages('红点', '无', '有');

type Material<N extends 0 | 1 | 2> = `组件_通用_物品${N}` | `文本_名字${N}` | `文本_数量${N}`;
const material = <N extends 0 | 1 | 2>(n: N): Piece<Material<N>> =>
  row({ skin: 'card.normal', gap: 12, pad: [12, 10] }, [
    goods(`组件_通用_物品${n}`, 84),
    column({ grow: 1, gap: 4 }, [
      text(`文本_名字${n}`, 'label'),
      row({ skin: 'pill', pad: [14, 3], self: 'start' }, [
        rich(`文本_数量${n}`, 'number', '[color={color=#46fd3c}]{count=5}[/color]/{needCount=2}'),
      ]),
    ]),
  ]) as Piece<Material<N>>;

/** A new pair unrolls before the light of fireworks. */
const unrolling = (): View =>
  view(
    {
      moves: {
        t0: [
          { of: '芒', ms: 1500, scale: [0.4, 1.3], rotation: [0, 40], ease: 'quadOut' },
          { of: '芒', at: 900, ms: 600, alpha: [1, 0] },
          { of: '上联', ms: 600, scaleY: [0.05, 1], ease: 'backOut' },
          { of: '下联', at: 250, ms: 600, scaleY: [0.05, 1], ease: 'backOut' },
          ...bursting('花1', 300),
          ...bursting('花2', 600),
        ],
      },
    },
    row({ width: 600, height: 520 }, [
      skin('芒', 'rays', { width: 520, height: 520, pin: {}, pivot: [0.5, 0.5] }),
      picture('activitySpringFestival/burstGold', undefined, {
        name: '花1',
        pin: { left: 0, top: 40 },
        pivot: [0.5, 0.5],
        alpha: 0,
      }),
      picture('activitySpringFestival/burstRed', undefined, {
        name: '花2',
        pin: { right: 0, top: 160 },
        pivot: [0.5, 0.5],
        alpha: 0,
      }),
      picture('activitySpringFestival/scrollRight', undefined, { name: '上联', pin: { right: 150, top: 60 }, pivot: [0.5, 0] }),
      picture('activitySpringFestival/scrollLeft', undefined, { name: '下联', pin: { left: 150, top: 60 }, pivot: [0.5, 0] }),
    ]),
  );

// ---- Points ----

const 分页 = pages('分页', '任务', '奖励');
const 红点任务 = pages('红点_任务', '隐藏', '显示');
const 红点奖励 = pages('红点_奖励', '隐藏', '显示');
const dot = { pin: { right: -4, top: -6 } } as const;

const points = (): Piece<'文本_数量'> => row({ gap: 6 }, [icon('events', 34), text('文本_数量', 'number', '20')]);

const reward = (): Piece => {
  const 领取状态 = pages('领取状态', '不可领', '领取', '已领取');
  const 满级 = pages('满级', '是', '否');
  const pay = pages('pay', 'no', 'yes');
  return row({ skin: 'card.normal', width: 604, gap: 12, when: [[领取状态('已领取'), { skin: 'row.even' }]] }, [
    column({ width: 130, gap: 4 }, [text('文本_描述', 'label', '', { wrap: true }), points()]),
    rewards('list', 84, { grow: 1 }),
    column({ width: 140, across: 'center', gap: 6 }, [
      icon('lock', 34, { shown: 领取状态('不可领') }),
      button('按钮_领取', 'smallClaim', '领取', { shown: 领取状态('领取') }),
      row({ gap: 6, shown: 领取状态('已领取') }, [icon('check', 34), text('', 'label', '已领取', { ink: 'good' })]),
      row({ shown: pay('yes') }, [button('按钮_购买等级', 'smallPrimary', '购买等级', { shown: 满级('否') })]),
    ]),
  ]);
};

const 领取状态 = pages('领取状态', '未完成', '领取', '已领取');

const levelPack = <N extends 1 | 2>(n: N): Piece<`文本_描述${N}` | `按钮_购买${N}`> =>
  column({ skin: 'card.normal', grow: 1, gap: 14, across: 'center', pad: [14, 18] }, [
    icon(n === 1 ? 'up' : 'faster', 76),
    text(`文本_描述${n}`, 'heading', '提升{level=1}级'),
    button(`按钮_购买${n}`, 'primary', '￥6', { greys: true }),
  ]) as Piece<`文本_描述${N}` | `按钮_购买${N}`>;

export default {
  组件_除夕夜: eve,

  组件_春节_驱逐年兽: eventPage(
    '驱逐年兽',
    [text('', 'body', '年兽怕响、怕红、怕热闹', { wrap: true }), period()],
    [column({ grow: 1, along: 'center', across: 'center' }, [part('', hunted())])],
    {
      ...look,
      height: 190,
      help: true,
      below: [
        footer([
          row({ gap: 8, width: 130 }, [
            use('组件_通用_资源', 'ui://common/组件_通用_资源', { width: 60, height: 60 }),
            text('文本_数量', 'heading', 'X0'),
          ]),
          button('按钮_购买爆竹', 'secondary', '购买爆竹', { grow: 1 }),
          button('按钮_驱逐年兽', 'primary', '驱逐年兽', { grow: 1 }),
        ]),
      ],
    },
  ),

  组件_春节_春联大作战: eventPage(
    '春联大作战',
    [text('', 'body', '红纸好墨，写一副贴上城门', { wrap: true }), period()],
    [
      row({ grow: 1, gap: 10, along: 'center' }, [
        picture('activitySpringFestival/scrollLeft'),
        column({ grow: 1, gap: 10 }, [
          material(0),
          material(1),
          material(2),
          text('文本_合成数量', 'label', '可写{count=2}副', { align: 'center' }),
        ]),
        picture('activitySpringFestival/scrollRight'),
      ]),
      row({ gap: 12 }, [
        button('按钮_超值体力', 'secondary', '超值体力', { grow: 1 }),
        button('按钮_收集材料', 'secondary', '收集材料', { grow: 1 }),
      ]),
      part('合成特效', unrolling(), { pin: {}, touchable: false, hidden: true }),
    ],
    {
      ...look,
      height: 190,
      help: true,
      below: [
        footer([
          row({ grow: 1 }, [
            button('按钮_一键合成', 'primary', '全部写完', { greys: true, grow: 1 }),
            skin('', 'badge.dot', { ...dot, shown: 红点('有') }),
          ]),
        ]),
      ],
    },
  ),

  组件_春节_新春好礼: loginPage('新春好礼', '从初一到初七，天天有红包', look),
  组件_春节_爆竹礼包: packPage('爆竹礼包', '响声越大，年兽跑得越远', look),
  组件_春节_体力礼包: packPage('新春补给', '吃饱了，才有力气找红纸', look),

  组件_春节_烟花礼包: eventPage(
    '烟花鼓',
    [text('', 'body', '点一支给全城看，令牌留给自己', { wrap: true }), countdown()],
    [skinOnSale([]), ...boxContents(1), boxOffers()],
    { ...look, height: 170, help: true },
  ),

  组件_春节_限时兑换: eventPage(
    '年货市集',
    [
      text('', 'body', '烟花令牌当钱使，过了节就收摊', { wrap: true }),
      row({ gap: 16 }, [countdown(), button('按钮_获取兑换券', 'small', '获取更多', { sign: 'plus' })]),
    ],
    [row({ height: 250 }, [skinOnSale([])]), list('list', 'ui://common/组件_通用_兑换', { grow: 1, gap: 10, pad: [2, 6] })],
    { ...look, height: 190 },
  ),

  组件_春节_春节任务: eventPage(
    '春节任务',
    [text('', 'body', '过年的事一件件办，积分一点点涨', { wrap: true }), period()],
    [
      row({ gap: 12 }, [
        row({ grow: 1 }, [toggle('按钮_任务', '任务', { grow: 1 }), skin('', 'badge.dot', { ...dot, shown: 红点任务('显示') })]),
        row({ grow: 1 }, [
          toggle('按钮_领取奖励', '积分奖励', { grow: 1 }),
          skin('', 'badge.dot', { ...dot, shown: 红点奖励('显示') }),
        ]),
      ]),
      row({ skin: 'panel.dark', gap: 10, along: 'between', pad: [18, 8] }, [
        row({ gap: 8 }, [icon('events', 36), text('', 'label', '春节积分'), text('文本_春节积分', 'heading', '0')]),
        text('文本_领取奖励', 'label', '已领取{number=1}/{count=9}'),
      ]),
      list('list', 'ui://activitySpringFestival/组件_春节_任务', { grow: 1, gap: 8, pad: [2, 4], shown: 分页('任务') }),
      list('list2', 'ui://activitySpringFestival/组件_春节_积分奖励', { grow: 1, gap: 8, pad: [2, 4], shown: 分页('奖励') }),
    ],
    { ...look, height: 190 },
  ),
  组件_春节_任务: taskRow(领取状态, {
    words: '文本_登入',
    progress: '文本_条件',
    figure: column({ skin: 'panel.well', width: 102, height: 96, along: 'center', across: 'center', gap: 2 }, [
      icon('events', 46),
      text('文本_数量', 'number', '20'),
    ]),
    gain: [],
  }),
  组件_春节_积分奖励: reward(),

  组件_春节_购买等级: popup('购买等级', { width: 560 }, [row({ gap: 14 }, [levelPack(1), levelPack(2)])]),
};
