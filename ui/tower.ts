import {
  all,
  any,
  button,
  column,
  countdown,
  footer,
  fullScreen,
  help,
  icon,
  list,
  loader,
  medalCard,
  medalPurchase,
  medalShop,
  notch,
  overCard,
  pages,
  part,
  picture,
  rewards,
  row,
  skin,
  text,
  use,
  view,
} from './blocks';
import type { ChildOptions, Condition, Picture, Piece } from './blocks';

const 层 = pages('层', '1', '2', '3', '4');
const 表现中 = pages('表现中', '否', '是');
const 下一层 = pages('下一层', '否', '是');

/** Rows of blocks lie so high; the longest ones hold three. */
const HEIGHT = 190;
const WIDTH = 200;
/** Rows of a floor, with the start and the room above the last one. */
const ROWS = 12;

// ---- Platforms ----

const 状态 = pages('状态', '没到', '可以打', '停这里', '打赢', '消失');
const bg = pages('bg', '1', '2', '4', '5', '6');
const 灯 = pages('灯', '无', '左', '右');
const 箭头 = pages('箭头', '无', '左', '右');

/** A way to another row, of ropes or of stones. */
const way = (name: '左梯' | '右梯' | '左梯上' | '右梯上', options: ChildOptions): Piece => {
  const page = pages(name, '无', '绳子', '石头');
  return picture('tower/rope', undefined, {
    ...options,
    pivot: [0.5, 0.5],
    shown: page('绳子', '石头'),
    when: [[page('石头'), { picture: 'tower/stone' }]],
  });
};

const platform = part(
  '组件_小关_平台',
  view(
    { start: [状态('没到')] },
    column({ width: WIDTH, height: HEIGHT }, [
      way('左梯', { pin: { right: 96, top: 176 } }),
      way('右梯', { pin: { left: 96, top: 176 }, scale: [-1, 1] }),
      way('左梯上', { pin: { right: 104, top: -12 }, scale: [-1, 1] }),
      way('右梯上', { pin: { left: 104, top: -12 } }),
      picture('tower/platform4', undefined, {
        pin: { bottom: 0 },
        when: [
          [bg('1'), { picture: 'tower/platform1' }],
          [bg('2'), { picture: 'tower/platform2' }],
          [bg('5'), { picture: 'tower/platform5' }],
          [bg('6'), { picture: 'tower/platform6' }],
        ],
      }),
      picture('tower/lamp', undefined, {
        pin: { left: 14, bottom: 40 },
        shown: 灯('左', '右'),
        when: [[灯('右'), { pin: { right: 14, bottom: 40 } }]],
      }),
      picture('tower/sign', undefined, {
        pin: { left: 8, bottom: 42 },
        shown: 箭头('左', '右'),
        pivot: [0.5, 0.5],
        when: [[箭头('右'), { pin: { right: 8, bottom: 42 }, scale: [-1, 1] }]],
      }),
    ]),
  ),
  { pin: 0 },
);

// ---- What stands there ----

const 平台 = pages('平台', '是', '否');
const 类型 = pages('类型', '怪', 'box', 'buff');
const 大怪 = pages('大怪', '否', '是');
const 复活 = pages('复活', '否', '是');
const 特效 = pages('特效', '否', '是');

const isThere = 状态('没到', '可以打');

/** `t0` opens what was there, `t1` calls the player, `t2` beats a monster. */
const effect = part(
  '组件_通天塔_特效',
  view(
    {
      moves: {
        t0: [
          { of: '光', ms: 420, scale: [0.2, 1.5], ease: 'quadOut' },
          { of: '光', ms: 420, alpha: [1, 0], ease: 'quadIn' },
          { of: '星', ms: 500, scale: [0.3, 1.4], ease: 'quadOut' },
          { of: '星', ms: 500, alpha: [1, 0], ease: 'quadIn' },
        ],
        t1: [
          { of: '圈', ms: 1200, scale: [0.75, 1.1], ease: 'sineOut', times: -1 },
          { of: '圈', ms: 1200, alpha: [0.95, 0], ease: 'sineIn', times: -1 },
        ],
        t2: [
          { of: '光', ms: 300, scale: [0.2, 1.8], ease: 'quadOut' },
          { of: '光', ms: 300, alpha: [1, 0], ease: 'quadIn' },
          { of: '击', ms: 260, scale: [2, 1], ease: 'backOut' },
          { of: '击', at: 380, ms: 200, alpha: [1, 0] },
        ],
      },
    },
    column({ width: WIDTH, height: HEIGHT }, [
      skin('圈', 'light.ring', { width: 190, height: 64, pin: { bottom: 16 }, pivot: [0.5, 0.5], alpha: 0 }),
      skin('光', 'light.glow', { width: 170, height: 170, pin: { bottom: 20 }, pivot: [0.5, 0.5], alpha: 0 }),
      skin('星', 'light.star', { width: 130, height: 130, pin: { bottom: 40 }, pivot: [0.5, 0.5], alpha: 0 }),
      icon('attack', 90, { name: '击', pin: { bottom: 60 }, pivot: [0.5, 0.5], alpha: 0 }),
    ]),
  ),
  { pin: 0, touchable: false },
);

/** The middle of a platform, above the lower edge of its row. */
const GROUND = 50;
/** Of what can't be reached yet. */
const FAINT = 0.7;

const monster = use('组件_通用_建筑_世界', 'ui://common/组件_通用_建筑_世界', {
  pin: { bottom: GROUND - 54 },
  pivot: [0.5, 0.5],
  scale: 0.6,
  shown: all(isThere, 类型('怪')),
  when: [
    [大怪('是'), { scale: 0.78, pin: { bottom: GROUND - 44 } }],
    [状态('没到'), { alpha: FAINT }],
  ],
});

const floating = (name: 'icon', shown: Condition): Piece<'icon'> =>
  loader(name, 72, { pin: { bottom: GROUND - 8 }, shown: all(isThere, shown), when: [[状态('没到'), { alpha: FAINT }]] });

const block = view(
  {
    opaque: true,
    moves: {
      t0: [
        { of: '内容', ms: 450, alpha: [1, 0], ease: 'quadIn' },
        { of: '内容', ms: 450, y: [0, 46], ease: 'quadIn' },
      ],
      t1: [
        { of: '内容', alpha: [1, 1] },
        { of: '内容', y: [0, 0] },
      ],
    },
  },
  column({ width: WIDTH, height: HEIGHT }, [
    part('内容', column({ width: WIDTH, height: HEIGHT }, [platform]), { pin: 0, shown: 平台('是') }),
    monster,
    floating('icon', any(类型('box'), 类型('buff'))),
    icon('check', 46, { pin: { bottom: GROUND - 4 }, shown: 状态('打赢') }),
    column({ pin: 0, shown: 特效('是') }, [effect]),
    icon('defeated', 54, { pin: { top: 4 }, shown: 复活('是') }),
    button('按钮_复活', 'smallClaim', '复活', { sign: 'healed', pin: { bottom: 2 }, shown: 复活('是') }),
  ]),
);

// ---- The tower ----

type Wall = Picture extends infer P ? (P extends `tower/${string}` ? P : never) : never;

/** From the top down. */
const WALLS: readonly Wall[] = [
  'tower/ledge',
  'tower/wallPlain',
  'tower/wallBanner',
  'tower/wallPlain',
  'tower/wallWindow',
  'tower/wallIvy',
  'tower/wallPlain',
  'tower/wallBanner',
  'tower/wallWindow',
  'tower/wallPlain',
  'tower/wallIvy',
];

const floor = part(
  '组件_层',
  view(
    { scroll: 'vertical' },
    column({ height: 900 }, [
      row({ height: ROWS * HEIGHT, along: 'center' }, [
        column({ width: 640, pin: { top: 0 } }, [
          ...WALLS.map((wall) => picture(wall)),
          picture('tower/gate', undefined, { when: [[层('2', '3', '4'), { picture: 'tower/ledge' }]] }),
        ]),
        list('list', 'ui://tower/组件_通天塔_行', {
          width: 3 * WIDTH,
          height: ROWS * HEIGHT,
          scroll: false,
          pin: { top: 0 },
        }),
        use('组件_通用_行军', 'ui://common/组件_通用_行军', { pin: { left: 0, top: 0 }, touchable: false }),
      ]),
    ]),
  ),
  { grow: 1 },
);

const fact = <N extends string>(sign: Parameters<typeof icon>[0], name: N): Piece<N> =>
  row({ gap: 6 }, [icon(sign, 30), text(name, 'label')]);

const shopButton = (options?: ChildOptions) => button('按钮_商店', 'secondary', '商店', { sign: 'shop', ...options });

// ---- The card of a block ----

const 怪 = pages('怪', '否', '是');
const 物品 = pages('物品', '无', '有');
const 按钮 = pages('按钮', '无', '有');

const card = overCard([
  row({ gap: 12 }, [
    loader('icon', 92),
    column({ grow: 1, gap: 4 }, [
      text('文本_名字', 'heading'),
      row({ gap: 10, shown: 怪('是') }, [
        text('文本_等级', 'label', '', { ink: 'inkSoft' }),
        text('', 'label', '首领', { ink: 'bad', shown: 大怪('是') }),
      ]),
      row({ gap: 6, shown: 怪('是') }, [icon('power', 30), text('文本_战力', 'label')]),
      row({ gap: 6, shown: 怪('否') }, [text('文本_描述', 'body'), text('文本_描述值', 'label', '', { ink: 'good' })]),
    ]),
  ]),
  text('文本_物品描述', 'note', '', { ink: 'inkSoft', wrap: true }),
  rewards('list', 76, { shown: 物品('有') }),
  button('按钮_攻击', 'primary', '攻击', { sign: 'attack', shown: all(按钮('有'), 怪('是')) }),
  button('按钮_前往', 'claim', '前往', { shown: all(按钮('有'), 怪('否')) }),
]);

const 难度 = pages('难度', '1', '2', '3', '4');

export default {
  组件_通天塔: view(
    { start: [表现中('否'), 下一层('否')] },
    column({ width: 640, height: 1136, on: 'panel.dark' }, [
      loader('', undefined, {
        pin: 0,
        fit: 'cover',
        shows: 'backdrops/towerDay',
        when: [
          [层('2'), { shows: 'backdrops/towerDusk' }],
          [层('3'), { shows: 'backdrops/towerClouds' }],
          [层('4'), { shows: 'backdrops/towerStars' }],
        ],
      }),
      use('组件_通用_弹窗', 'ui://common/模板_通用_全屏弹窗', { words: '通天塔', pin: 0, pages: { 纸: 'no' } }),
      notch(),
      row({ height: 86 }, [help({ pin: { right: 12, top: 8 } })]),
      row({ skin: 'panel.dark', pad: [18, 8], along: 'between' }, [
        fact('watchTower', '文本_难度'),
        row({ gap: 6 }, [icon('healed', 30), text('', 'label', '复活次数'), text('文本_次数', 'label')]),
        countdown(),
      ]),
      floor,
      footer([button('按钮_增益', 'secondary', '增益', { sign: 'attackUp', grow: 1 }), shopButton({ grow: 1 })]),
    ]),
  ),
  组件_通天塔_行: column({ width: 3 * WIDTH, height: HEIGHT }, [
    list('list', 'ui://tower/组件_通天塔_格', { flow: 'row', along: 'center', scroll: false, height: HEIGHT, pin: 0 }),
  ]),
  组件_通天塔_格: block,
  组件_通天塔_关卡信息: card,

  组件_通天塔_选择难度: fullScreen(
    '通天塔',
    [
      column({ pad: [24, 14], gap: 6, across: 'center' }, [
        text('', 'heading', '选择难度'),
        row({ gap: 8 }, [text('', 'note', '距离重置'), countdown()]),
      ]),
      list('list', 'ui://tower/组件_通天塔_难度', { grow: 1, gap: 14, pad: [16, 8] }),
      footer([shopButton({ width: 260 })]),
    ],
    { backdrop: 'backdrops/towerDay' },
  ),
  组件_通天塔_难度: row({ press: 'card', width: 584, height: 200, pad: 10 }, [
    loader('icon', undefined, { pin: 10, fit: 'cover' }),
    column({ pin: { left: 34, bottom: 30 }, gap: 6 }, [
      row({ skin: 'ribbon.gold', minWidth: 190, along: 'center' }, [
        text('', 'heading', '简单', {
          when: [
            [难度('2'), { words: '普通' }],
            [难度('3'), { words: '困难' }],
            [难度('4'), { words: '噩梦' }],
          ],
        }),
      ]),
      row({ gap: 2 }, [
        icon('favourite', 30),
        icon('favourite', 30, { shown: 难度('2', '3', '4') }),
        icon('favourite', 30, { shown: 难度('3', '4') }),
        icon('favourite', 30, { shown: 难度('4') }),
      ]),
    ]),
  ]),

  组件_通天塔_商店: medalShop('通天塔商店', 'ui://tower/组件_通天塔_商品'),
  组件_通天塔_商品: medalCard(),
  组件_通天塔_商店购买: medalPurchase(),
};
