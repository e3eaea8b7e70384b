import {
  backdrop,
  boxContents,
  boxOffers,
  button,
  column,
  countdown,
  eventPage,
  exchangePage,
  goods,
  icon,
  list,
  loader,
  loginPage,
  packPage,
  pages,
  part,
  period,
  picture,
  popup,
  rewards,
  row,
  skin,
  skinOnSale,
  text,
  view,
} from './blocks';
import type { Move, Piece, View } from './blocks';

const REEDS = [
  { name: '芦苇1', left: -40, ms: 3100 },
  { name: '芦苇2', left: 500, ms: 3700 },
] as const;

/** A boat crosses the river again and again, to strokes of its paddles. */
const CROSSING = 15_000;
const PADDLES = [
  { name: '桨1', left: 78 },
  { name: '桨2', left: 122 },
  { name: '桨3', left: 166 },
] as const;

const boat = (): View =>
  view(
    {
      moves: {
        t0: PADDLES.map(({ name: of }): Move<(typeof PADDLES)[number]['name']> => ({
          of,
          ms: 700,
          rotation: [-28, 34],
          times: -1,
          yoyo: true,
          ease: 'sineInOut',
        })),
      },
      always: 't0',
      calm: true,
    },
    row({ width: 300, height: 190 }, [
      picture('activityDuanwu/boat', undefined, { pin: { left: 0, top: 0 } }),
      ...PADDLES.map(({ left, name }) =>
        picture('activityDuanwu/paddle', undefined, { name, pin: { left, top: 84 }, pivot: [0.5, 0.1] }),
      ),
    ]),
  );

const river = view(
  {
    cut: true,
    moves: {
      t0: [
        { of: '龙舟', ms: CROSSING, x: [0, 1000], ease: 'linear', times: -1 },
        ...REEDS.map(({ ms, name: of }): Move<(typeof REEDS)[number]['name']> => ({
          of,
          ms,
          rotation: [-3, 4],
          times: -1,
          yoyo: true,
          ease: 'sineInOut',
        })),
      ],
    },
    always: 't0',
  },
  column({ width: 640, height: 1136 }, [
    backdrop('backdrops/summerRiver'),
    part('龙舟', boat(), { pin: { left: -330, top: 700 } }),
    ...REEDS.map(({ left, name }) =>
      picture('activityDuanwu/reeds', undefined, { name, pin: { left, bottom: 20 }, pivot: [0.5, 1] }),
    ),
  ]),
);

/** The window of the festival shows it. */
const look = { scene: [] };

// ---- The kitchen ----

const PUFFS = [
  { name: '汽1', left: 90, at: 0 },
  { name: '汽2', left: 250, at: 900 },
  { name: '汽3', left: 160, at: 1800 },
] as const;
const PUFF = 2700;

/** Steam rises from it for ever. */
const stove = (): View =>
  view(
    {
      moves: {
        t0: PUFFS.flatMap(({ at, name: of }): Move<(typeof PUFFS)[number]['name']>[] => [
          { of, at, ms: PUFF, y: [0, -130], scale: [0.7, 1.6] },
          { of, at, ms: 500, alpha: [0, 0.9] },
          { of, at: at + 900, ms: PUFF - 900, alpha: [0.9, 0] },
        ]),
      },
      always: 't0',
    },
    row({ width: 420, height: 430 }, [
      picture('activityDuanwu/stove', undefined, { pin: { left: 0, bottom: 0 } }),
      ...PUFFS.map(({ left, name }) =>
        picture('activityDuanwu/steam', undefined, { name, pin: { left, top: 70 }, pivot: [0.5, 0.5], alpha: 0 }),
      ),
    ]),
  );

/** Half a second in which a dumpling is steamed. */
const steaming = (): View =>
  view(
    {
      moves: {
        t0: [
          { of: '蒸笼', ms: 140, scale: [0.4, 1.1], alpha: [0, 1], ease: 'backOut' },
          { of: '蒸笼', at: 140, ms: 70, rotation: [-5, 5], times: 4, yoyo: true },
          { of: '汽', at: 120, ms: 380, y: [20, -40], scale: [0.6, 1.5] },
          { of: '汽', at: 120, ms: 120, alpha: [0, 1] },
          { of: '蒸笼', at: 430, ms: 70, alpha: [1, 0] },
          { of: '汽', at: 380, ms: 120, alpha: [1, 0] },
        ],
      },
    },
    row({ width: 116, height: 116 }, [
      loader('蒸笼', [104, 104], { shows: 'goods/bambooSteamer', pin: {}, alpha: 0 }),
      picture('activityDuanwu/steam', undefined, { name: '汽', pin: { left: 13, top: 4 }, pivot: [0.5, 0.5], alpha: 0 }),
    ]),
  );

const 足够 = pages('足够', '是', '否');
const 红点 = pages('红点', '否', '是');
const 屏蔽充值 = pages('屏蔽充值', '否', '是');

const material = column({ gap: 2, across: 'center' }, [
  goods('组件_通用_物品', 72),
  row([text('文本_数量1', 'label', '', { ink: 'good', when: [[足够('否'), { ink: 'bad' }]] }), text('文本_数量2', 'label')]),
]);

const recipe = row({ skin: 'card.normal', width: 540, gap: 10 }, [
  row({ width: 116, height: 116, along: 'center' }, [
    goods('组件_通用_物品', 104),
    part('特效点', steaming(), { pin: {}, touchable: false }),
  ]),
  column({ grow: 1, gap: 6 }, [
    text('文本_登入', 'label', '', { wrap: true }),
    list('list', 'ui://activityDuanwu/组件_端午节_材料', { flow: 'row', gap: 8, height: 112 }),
  ]),
  button('按钮_确定', 'smallPrimary', '蒸一个', { greys: true }),
]);

// ---- Deals of the day ----

const 选中 = pages('选中', '否', '是');
const 售罄 = pages('售罄', '否', '是');
const 刷新 = pages('刷新', '有', '无');

const deal = column(
  { press: 'card', width: 142, height: 168, gap: 8, across: 'center', when: [[选中('是'), { skin: 'card.selected' }]] },
  [
    loader('icon', [84, 84]),
    text('文本_名字', 'note', '', { wrap: true, align: 'center' }),
    icon('check', 44, { pin: { right: 4, top: 4 }, shown: 售罄('是') }),
  ],
);

export default {
  组件_江边: river,

  组件_端午节_福利: loginPage('端午节福利', '粽叶先挂上，米每天来领', look),
  组件_端午节_体力礼包: packPage('划桨补给', '吃饱了，桨才划得动', look),

  组件_端午节_兑换: exchangePage('粽子摊', '拿自己蒸的粽子，换河对岸的好东西', {
    ...look,
    item: 'ui://common/组件_通用_兑换卡',
    columns: 3,
  }),

  组件_端午节_礼包: eventPage(
    '蒸笼礼包',
    [text('', 'body', '掀开蒸笼，粽子底下有龙舟水宫碎片', { wrap: true }), countdown()],
    [skinOnSale([]), ...boxContents(1), boxOffers()],
    { ...look, height: 170 },
  ),

  组件_端午节_粽情一夏: eventPage(
    '粽情一夏',
    [text('', 'body', '糯米、粽叶、红枣，包好了上锅蒸', { wrap: true }), period()],
    [
      column({ grow: 1, along: 'center', across: 'center' }, [part('', stove())]),
      row({ gap: 12 }, [
        button('按钮_搜集材料', 'secondary', '搜集材料', { grow: 1 }),
        row({ grow: 1, shown: 屏蔽充值('否') }, [button('按钮_超值体力', 'secondary', '超值体力', { grow: 1 })]),
      ]),
      row([
        button('按钮_制作粽子', 'primary', '制作粽子', { grow: 1 }),
        skin('', 'badge.dot', { width: 22, height: 22, pin: { right: -4, top: -6 }, shown: 红点('是') }),
      ]),
    ],
    { ...look, height: 190, help: true },
  ),
  组件_端午节_材料: material,
  组件_端午节_粽子: recipe,
  组件_端午节_制作粽子: popup('制作粽子', { width: 612 }, [
    list('list', 'ui://activityDuanwu/组件_端午节_粽子', { gap: 10, maxHeight: 620, tall: true, scroll: 'vertical' }),
  ]),

  组件_端午节_夏日特惠: eventPage(
    '夏日特惠',
    [text('', 'body', '船上的冰镇货，天天换新', { wrap: true }), countdown('文本_倒计时', { shown: 刷新('有') })],
    [
      list('list2', 'ui://activityDuanwu/组件_端午节_特惠', {
        flow: 'row',
        gap: 10,
        height: 180,
        pad: [4, 6],
        scroll: 'horizontal',
      }),
      column({ skin: 'card.normal', gap: 16, across: 'center', pad: [20, 22] }, [
        text('文本_名字', 'heading'),
        rewards('list', 104),
        text('文本_限购', 'label', '', { ink: 'inkSoft' }),
        button('按钮_购买', 'primary', '', { width: 260, greys: true }),
      ]),
    ] satisfies readonly Piece<'list2' | '文本_名字' | 'list' | '文本_限购' | '按钮_购买'>[],
    { ...look, height: 190 },
  ),
  组件_端午节_特惠: deal,
};
