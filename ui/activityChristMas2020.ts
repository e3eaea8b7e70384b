import {
  backdrop,
  boxContents,
  boxOffers,
  button,
  chestSteps,
  column,
  countdown,
  discountPage,
  eventPage,
  exchangePage,
  footer,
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
  priceButton,
  progress,
  row,
  sign,
  skin,
  skinOnSale,
  snowfall,
  text,
  use,
  view,
} from './blocks';
import type { Move, Piece, Shown, View } from './blocks';

/** The window of the festival shows its night. */
const scene = [] as const;

// ---- The tree ----

const TREE = { width: 400, height: 520 };

/** Where something hangs on it, in the order in which it fills. */
const PLACES: readonly (readonly [x: number, y: number])[] = [
  [150, 408],
  [250, 356],
  [205, 226],
  [118, 292],
  [312, 400],
  [200, 116],
  [258, 412],
  [150, 236],
  [240, 300],
  [92, 402],
  [168, 164],
  [190, 346],
  [286, 290],
  [205, 402],
  [256, 244],
  [132, 352],
  [234, 172],
  [180, 286],
];
const HUNG: readonly Shown[] = ['goods/glassBall', 'goods/treeCandle', 'goods/gingerStar'];
const SIZE = 54;

/** Swings when it has just been hung up. */
const ornament = (shows: Shown): View =>
  view(
    {
      moves: {
        t0: [
          { of: '物', ms: 360, scale: [0.2, 1], ease: 'backOut' },
          { of: '光', ms: 600, scale: [0.4, 1.6], alpha: [1, 0], ease: 'quadOut' },
        ],
      },
    },
    row({ width: SIZE, height: SIZE }, [
      skin('光', 'light.glow', { pin: -26, pivot: [0.5, 0.5], alpha: 0 }),
      loader('物', SIZE, { shows, pivot: [0.5, 0.1] }),
    ]),
  );

/** Shines on a full tree. */
const topStar = (): View =>
  view(
    {
      moves: { t0: [{ of: '星光', ms: 1300, alpha: [0.55, 1], scale: [0.9, 1.15], times: -1, yoyo: true, ease: 'sineInOut' }] },
      always: 't0',
      calm: true,
    },
    row({ width: 170, height: 170 }, [
      skin('星光', 'light.glow', { pin: 0, pivot: [0.5, 0.5] }),
      icon('favourite', 86, { pin: {} }),
    ]),
  );

const 装扮完成 = pages('max', 'no', 'yes');

const tree = (): View =>
  view(
    {
      moves: {
        // Something arrives
        t0: [
          { of: '树', ms: 90, rotation: [0, -1.6], times: 4, yoyo: true, ease: 'sineInOut' },
          { of: '亮', ms: 900, alpha: [0, 1], times: 2, yoyo: true, ease: 'sineInOut' },
        ],
      },
    },
    column(TREE, [
      skin('亮', 'light.glow', { pin: { left: -70, top: -20, right: -70, bottom: -10 }, alpha: 0 }),
      part(
        '树',
        column(TREE, [
          picture('activityChristMas2020/tree', undefined, { pin: 0 }),
          ...PLACES.map(([x, y], i) =>
            part(`饰${i + 1}`, ornament(HUNG[i % HUNG.length]!), {
              pin: { left: x - SIZE / 2, top: y - SIZE / 2 },
              hidden: true,
            }),
          ),
          part('', topStar(), { pin: { left: 115, top: -42 }, shown: 装扮完成('yes') }),
        ]),
        { pivot: [0.5, 0.95] },
      ),
    ]),
  );

const 红点 = pages('红点', 'no', 'yes');

// ---- Wishes ----

const GLOBE = { width: 300, height: 340 };
const 已选 = pages('已选', 'no', 'yes');
const 免费 = pages('free', 'no', 'yes');

const FLURRY = Array.from({ length: 14 }, (_, i) => ({ name: `屑${i + 1}`, angle: (i * 360) / 14, far: 44 + ((i * 37) % 60) }));

/** What is wished for stands in the snow, which a wish stirs up. */
const inGlobe = (): View =>
  view(
    {
      moves: {
        t0: FLURRY.flatMap(({ angle, far, name: of }): Move[] => {
          const turn = (angle * Math.PI) / 180;
          return [
            { of, ms: 1500, x: [0, Math.cos(turn) * far], y: [60, Math.sin(turn) * far - 20], ease: 'cubicOut' },
            { of, ms: 1500, alpha: [1, 0], rotation: [0, 200], ease: 'quadIn' },
          ];
        }),
        t1: [{ of: '目标', ms: 1700, y: [-3, 3], times: -1, yoyo: true, ease: 'sineInOut' }],
      },
      always: 't1',
      calm: true,
    },
    row(GLOBE, [
      picture('activityChristMas2020/globeBack', undefined, { pin: 0 }),
      loader('目标', [150, 150], { pin: { left: 75, top: 76 } }),
      icon('help', 110, { pin: { left: 95, top: 90 }, alpha: 0.7, shown: 已选('no') }),
      ...FLURRY.map(({ name }) => skin(name, 'light.star', { pin: { left: 138, top: 130 }, pivot: [0.5, 0.5], alpha: 0 })),
      picture('activityChristMas2020/globeGlass', undefined, { pin: 0 }),
    ]),
  );

const globe = (): View =>
  view(
    {
      moves: {
        t0: [
          { of: '球', ms: 70, rotation: [-5, 5], times: 12, yoyo: true, ease: 'sineInOut' },
          { of: '球', at: 840, ms: 160, rotation: [-5, 0], ease: 'sineOut' },
          { of: '辉', ms: 750, alpha: [0, 1], scale: [0.7, 1.25], times: 2, yoyo: true, ease: 'sineInOut' },
        ],
      },
    },
    row(GLOBE, [
      skin('辉', 'light.glow', { pin: -60, pivot: [0.5, 0.4], alpha: 0 }),
      part('球', inGlobe(), { pin: 0, pivot: [0.5, 0.95] }),
    ]),
  );

const pray = <N extends string>(name: N, look: 'primary' | 'secondary'): Piece<N> => priceButton(name, look, '祈福', { grow: 1 });

const 选中 = pages('选中', 'no', 'yes');

export default {
  组件_圣诞夜: view({ cut: true }, column({ width: 640, height: 1136 }, [backdrop('backdrops/winterNight'), snowfall()])),

  组件_圣诞节2020_福利: loginPage('圣诞好礼', '天天来，天天有礼物', { scene }),
  组件_圣诞节2020_惊喜: discountPage('圣诞惊喜', '打开箱子，看看圣诞老人给你打几折', { scene }),
  组件_圣诞节2020_祈福礼包: packPage('祈福礼包', '心愿多的人，口袋里要多装几块祈福石', { scene }),
  组件_圣诞节2020_兑换: exchangePage('圣诞集市', '雪花星不会融化，但集市会散场', { scene }),

  组件_圣诞节2020_礼包: eventPage(
    '星光礼盒',
    [text('', 'body', '盒子里有星树小镇碎片，还有一点星光', { wrap: true }), countdown()],
    [
      skinOnSale([column({ pin: 0, skin: 'panel.dark' }, [])], [button('按钮_切换', 'small', '切换', { sign: 'refresh' })]),
      ...boxContents(1),
      boxOffers(),
    ],
    { scene, height: 170 },
  ),

  组件_圣诞节2020_装扮: eventPage(
    '装扮圣诞树',
    [text('', 'body', '挂上的东西越多，树下的礼物越好', { wrap: true }), period()],
    [
      column({ grow: 1, across: 'center', along: 'end' }, [
        use('组件_圣诞树', 'ui://activityChristMas2020/组件_圣诞树', { width: 338, height: 440 }),
        row({ skin: 'pill', gap: 6, pad: [16, 4], pin: { right: 4, top: 4 } }, [
          icon('favourite', 30),
          text('文本_积分', 'number', '0'),
        ]),
      ]),
      row({ skin: 'panel.well', pad: [10, 6] }, [chestSteps()]),
      column({ pin: 0 }, [part('组件_特效面板', column([]), { pin: { left: 0, top: 0 } })]),
    ],
    {
      scene,
      height: 180,
      help: true,
      below: [
        footer([
          list('list_物品', 'ui://activityChristMas2020/组件_装饰', {
            flow: 'row',
            gap: 10,
            width: 300,
            height: 92,
            scroll: 'horizontal',
          }),
          row({ grow: 1 }, [
            button('按钮_一键装扮', 'primary', '全部挂上', { greys: true, grow: 1 }),
            skin('', 'badge.count', { width: 22, height: 22, pin: { right: -4, top: -6 }, shown: 红点('yes') }),
          ]),
        ]),
      ],
    },
  ),
  组件_圣诞树: tree(),
  组件_装饰: row({ width: 92, height: 92 }, [goods('组件_通用_物品', 92)]),
  组件_装扮_飞特效: view(
    { pivot: [0.5, 0.5], anchor: true },
    row({ width: 72, height: 72 }, [skin('', 'light.glow', { pin: -22 }), loader('icon', 72)]),
  ),

  组件_圣诞节2020_祈福: eventPage(
    '圣诞祈福',
    [text('', 'body', '摇一摇雪球，好运满了，心愿就会成真', { wrap: true }), period()],
    [
      column({ grow: 1, across: 'center', along: 'center', gap: 10 }, [
        row([
          use('组件_雪球', 'ui://activityChristMas2020/组件_雪球'),
          part('暴击位置', column([]), { pin: { left: 150, top: 60 } }),
        ]),
        row({ skin: 'panel.dark', gap: 14, pad: [20, 8], minWidth: 330, along: 'center' }, [
          text('文本_名字', 'label', '许个什么愿呢？'),
          button('按钮_选择', 'small', '选择', { sign: 'edit' }),
        ]),
      ]),
      column({ skin: 'panel.dark', gap: 6, pad: [20, 12] }, [
        row({ gap: 8 }, [
          text('', 'label', '幸运值'),
          sign('按钮_概率', 'info'),
          column({ grow: 1 }, []),
          text('文本_进度', 'number', '{num=64}/{max=100}'),
        ]),
        progress('进度条', 'marigold'),
      ]),
    ],
    {
      scene,
      height: 180,
      help: true,
      below: [
        footer([
          column({ width: 96, gap: 2, across: 'center' }, [goods('组件_通用_物品', 60), text('文本_数量', 'number')]),
          button('按钮_祈福0', 'claim', '免费祈福', { grow: 1, shown: 免费('yes') }),
          row({ grow: 1, shown: 免费('no') }, [pray('按钮_祈福1', 'secondary')]),
          pray('按钮_祈福2', 'primary'),
        ]),
      ],
    },
  ),
  组件_雪球: globe(),
  /** Luck that a wish has brought beyond the usual. */
  组件_暴击表现: view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      moves: {
        t0: [
          { of: '值', ms: 260, scale: [0.3, 1.15], ease: 'backOut' },
          { of: '值', at: 260, ms: 700, y: [0, -90], alpha: [1, 0], ease: 'quadIn' },
        ],
      },
    },
    row({ width: 160, height: 80 }, [
      part(
        '值',
        row({ width: 160, height: 80, along: 'center', gap: 4, on: 'panel.banner' }, [
          icon('favourite', 52),
          text('组件_文本', 'title', '+5'),
        ]),
        {
          pin: 0,
          pivot: [0.5, 0.5],
        },
      ),
    ]),
  ),

  组件_祈福_选择: popup('许个愿吧', { width: 580 }, [
    list('list', 'ui://activityChristMas2020/组件_祈福_心愿', { gap: 10, maxHeight: 560, scroll: 'vertical', pad: [2, 4] }),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { width: 240 })]),
  ]),
  组件_祈福_心愿: row({ press: 'card', gap: 14, when: [[选中('yes'), { skin: 'card.selected' }]] }, [
    goods('组件_通用_物品', 92),
    column({ grow: 1, gap: 4 }, [text('文本_名字', 'label'), text('文本_描述', 'note', '', { ink: 'inkSoft', wrap: true })]),
    icon('check', 44, { shown: 选中('yes') }),
  ]),
};
