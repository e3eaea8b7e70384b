/*
 * Lays out two levels of map: a world that scrolls through up to ten lands, and a single map with
 * its stages, along with the items and the popup they need. The world is computed: `LANDS` derives
 * ground, place and pages from an index, and lands, paths, mist and signs are all built from that
 * list. The page of 地图数 says how many lands are seen and how high the world is. 状态 decides how a
 * land or stage looks.
 */
import {
  all,
  button,
  column,
  footer,
  fullScreen,
  icon,
  pages,
  part,
  picture,
  popup,
  rectangle,
  row,
  skin,
  text,
  use,
  view,
} from '../blocks';
import type { Move, Page, Picture, Piece } from '../blocks';

/**
 * Used by the signs on the world, the stages and the popup alike, so a new state has to be handled
 * in all three.
 */
const 状态 = pages('状态', '进行中', '已通过', '未开启');

/** Something that opens jumps, and what calls the player hops. */
const OPENING: Move<'牌' | '光'>[] = [
  { of: '牌', ms: 420, scale: [0.6, 1], ease: 'backOut' },
  { of: '光', ms: 420, scale: [0.2, 1.6], ease: 'quadOut' },
  { of: '光', ms: 420, alpha: [1, 0], ease: 'quadIn' },
];
/**
 * Up by 12 and back, without end. It can keep running in every state, since the arrow is shown
 * just on 进行中.
 */
const HOPPING: Move<'箭头'>[] = [{ of: '箭头', ms: 480, y: [0, -12], ease: 'sineInOut', times: -1, yoyo: true }];

// ---- The world ----

const LAND = { width: 470, height: 330 };

/** What grows on the lands, from the middle of each: its size and its place, whoever is in front last. */
type Growth = readonly (readonly [what: Picture, scale: number, x: number, y: number])[];
/**
 * Offsets count from the middle of `LAND`, which is 235, 165. The forest therefore has its middle
 * at 115, 91.
 */
const MEADOW: Growth = [
  ['expedition/scenery_forest', 0.55, -120, -74],
  ['expedition/scenery_meadow', 0.7, 96, -86],
  ['expedition/scenery_meadow', 0.6, -10, -104],
  ['expedition/scenery_meadow', 0.75, 140, 10],
];
/**
 * The last entry stands lowest and is drawn over the others.
 */
const SAND: Growth = [
  ['expedition/scenery_desert', 0.75, -110, -80],
  ['expedition/scenery_desert', 0.65, 20, -100],
  ['expedition/scenery_mountain', 0.5, 130, -66],
  ['expedition/scenery_desert', 0.8, -146, 12],
];
/**
 * The mountains come first, so that the snowy scenery lies in front of them.
 */
const SNOW: Growth = [
  ['expedition/scenery_mountain', 0.72, -90, -92],
  ['expedition/scenery_mountain', 0.85, 60, -98],
  ['expedition/scenery_snow', 0.75, 150, -22],
  ['expedition/scenery_snow', 0.6, -160, -8],
];

/** How many maps the world may have. It is higher than any screen, so that there is always something to scroll. */
const 地图数 = pages('地图数', '1', '2', '3', '4', '5', '6', '7', '8', '9', '10');
/**
 * Has to be the number of pages in 地图数: each land takes its pages from there, and one beyond the
 * last would get an empty list.
 */
const MOST = 10;
/**
 * High enough for the first three lands: the third ends at 90 + 2 × 410 + 330 = 1240, which leaves
 * 160 above it.
 */
const WORLD = 1400;
/** From one land up to the next. */
const STEP = 410;

/**
 * The picture, what grows on it, and how far from the left it lies in the first round. The length
 * matters elsewhere: the world begins to grow after this many maps, so a fourth ground would also
 * need a `WORLD` that is higher by one `STEP`.
 */
const GROUNDS = [
  ['expedition/landMeadow', MEADOW, 20],
  ['expedition/landSand', SAND, 150],
  ['expedition/landSnow', SNOW, 30],
] as const;

/** Their places on the world, from its lower end up. */
const LANDS = Array.from({ length: MOST }, (_, i) => {
  // The grounds repeat: the fourth land, with index 3, is a meadow again.
  const [ground, growth, left] = GROUNDS[i % GROUNDS.length]!;
  // After the first round the lands alternate between 150 and 25 from the left. A land is shown on
  // its own page and all later ones: index 3 gives pages 4 to 10, at 90 + 3 × 410 = 1320 from the
  // lower end.
  return {
    ground,
    growth,
    left: i < GROUNDS.length ? left : i % 2 ? 150 : 25,
    bottom: 90 + i * STEP,
    shown: 地图数(...地图数.each.slice(i).map(({ page }) => page as '1')),
  };
});

/**
 * Pages 1 to 3 keep the default. Page 4 gives 1400 + 410 = 1810 and page 10 gives 4270, so the
 * space above the last land stays at 160. It is spread into both the row and the column of the
 * world, which have to grow together.
 */
const height = {
  height: WORLD,
  when: 地图数.each
    .slice(GROUNDS.length)
    .map((page, i): [Page, { height: number }] => [page, { height: WORLD + (i + 1) * STEP }]),
};

/**
 * Each growth sits in a column without size, so its offset marks the middle of the picture
 * whatever its scale is.
 */
const land = ({ bottom, ground, growth, left, shown }: (typeof LANDS)[number]): Piece =>
  column({ ...LAND, pin: { left, bottom }, shown }, [
    picture(ground, undefined, { pin: {} }),
    ...growth.map(([what, scale, x, y]) =>
      column(
        { width: 0, height: 0, pin: { left: LAND.width / 2 + x, top: LAND.height / 2 + y }, along: 'center', across: 'center' },
        [picture(what, undefined, { scale, pivot: [0.5, 0.5], pin: {} })],
      ),
    ),
  ]);

/** Dots from one place to the next, with heights from the lower end up. */
const way = (from: readonly [x: number, y: number], to: readonly [x: number, y: number], bend: number): Piece[] => {
  // About 26 from dot to dot. From 390, 400 to 270, 530 it is roughly 177, which makes 7 steps and
  // 6 dots, as the ends get none.
  const count = Math.round(Math.hypot(to[0] - from[0], to[1] - from[1]) / 26);
  return Array.from({ length: count - 1 }, (_, i) => {
    // Runs from one step after the start to one step before the end, so no dot falls on either
    // place.
    const at = (i + 1) / count;
    // The sine is 0 at both ends and 1 halfway, so the path leaves the straight line by `bend` at
    // most: to the right when positive, to the left when negative.
    const x = from[0] + (to[0] - from[0]) * at + Math.sin(at * Math.PI) * bend;
    // Counts from below, and therefore goes into `bottom`, not `top`.
    const y = from[1] + (to[1] - from[1]) * at;
    // Half the size, 7 and 5, is taken off so that the dot's middle lies on the computed point.
    return rectangle('', {
      fill: 'light',
      fillAlpha: 0.9,
      line: 2,
      lineColor: 'inkSoft',
      corner: 5,
      width: 14,
      height: 10,
      pin: { left: x - 7, bottom: y - 5 },
    });
  });
};

/**
 * The glow starts at alpha 0 and is seen just while `t1` plays. The plate has its pivot in the
 * middle, so it jumps out from there and not from a corner.
 */
const mapItem = view(
  { as: { kind: 'button', shrinks: true }, start: [状态('进行中')], moves: { t0: HOPPING, t1: OPENING } },
  column({ width: 270, height: 120, along: 'end', across: 'center' }, [
    skin('光', 'light.glow', { width: 260, height: 130, pin: {}, pivot: [0.5, 0.5], alpha: 0 }),
    icon('down', 48, { name: '箭头', shown: 状态('进行中') }),
    part(
      '牌',
      row({ skin: 'ribbon.sky', gap: 8, minWidth: 180, along: 'center', when: [[状态('进行中'), { skin: 'ribbon.gold' }]] }, [
        icon('check', 30, { shown: 状态('已通过') }),
        icon('lock', 28, { shown: 状态('未开启') }),
        text('文本_名字', 'label'),
      ]),
      { pivot: [0.5, 0.5] },
    ),
  ]),
);

/** Mist lies over what isn't open yet, and lifts. */
const lock = view(
  {
    moves: {
      t0: [{ of: '雾', ms: 3600, x: [-8, 8], ease: 'sineInOut', times: -1, yoyo: true }],
      t1: [
        { of: '雾', ms: 700, x: [0, -90], ease: 'quadIn' },
        { of: '雾', ms: 700, alpha: [1, 0], ease: 'quadIn' },
      ],
    },
  },
  column({ width: 550, height: 250 }, [picture('expedition/mist', undefined, { name: '雾', alpha: 0.94 })]),
);

// ---- A map ----

const 额外 = pages('额外', 'no', 'yes');
/**
 * In the order of wolf, brute and golem in `place`, which finds the page by index.
 */
const 敌人 = pages('敌人', '狼', '蛮兽', '石魔');

/**
 * Has the same `t0` and `t1` as the sign on the world, so its pieces must keep the names 牌, 光 and
 * 箭头. The enemy needs two conditions at once: its own page and a stage that isn't won. It is paler
 * before the stage opens, and a check takes its place afterwards.
 */
const place = part(
  '组件_地图项',
  view(
    { start: [状态('进行中')], moves: { t0: HOPPING, t1: OPENING } },
    column({ width: 170, height: 190, along: 'end', across: 'center' }, [
      skin('光', 'light.glow', { width: 230, height: 190, pin: {}, pivot: [0.5, 0.5], alpha: 0 }),
      picture('expedition/place', undefined, {
        pin: { bottom: 26 },
        when: [
          [状态('进行中'), { picture: 'expedition/placeNow' }],
          [状态('已通过'), { picture: 'expedition/placeWon' }],
        ],
      }),
      icon('check', 60, { pin: { bottom: 56 }, shown: 状态('已通过') }),
      ...(['wolf', 'brute', 'golem'] as const).map((kind, i) =>
        picture(`expedition/${kind}_1_0`, undefined, {
          scale: 0.55,
          pivot: [0.5, 1],
          pin: { bottom: 24 },
          shown: all(敌人.each[i]!, 状态('进行中', '未开启')),
          when: [[状态('未开启'), { alpha: 0.6 }]],
        }),
      ),
      icon('lock', 36, { pin: { right: 20, bottom: 40 }, shown: 状态('未开启') }),
      icon('down', 44, { name: '箭头', pin: { top: -14 }, shown: 状态('进行中') }),
      part(
        '牌',
        row({ skin: 'pill', minWidth: 84, along: 'center', when: [[状态('进行中'), { skin: 'ribbon.gold' }]] }, [
          text('文本_名字', 'label'),
        ]),
        { pivot: [0.5, 0.5] },
      ),
    ]),
  ),
);

/**
 * In the world, what comes later lies on top: paths, lands, mist, then signs, which stay readable
 * through it. The mist is 550 wide over a land of 470, so it begins 40 further left and still
 * covers both edges while it drifts by 8. It isn't touchable, and the first land has none, hence
 * the numbers from 2. A sign is 270 wide and begins 100 further in, which puts it in the middle of
 * its land. Each path appears with the land it leads up to.
 */
export default {
  组件_远征行动_地图项: mapItem,
  组件_远征行动_地图锁: lock,

  组件_远征行动_地图_界面: fullScreen(
    '地图',
    [
      part(
        '组件_地图',
        view(
          { scroll: 'vertical', start: [地图数('3')] },
          column({ height: 900 }, [
            row({ ...height, along: 'center' }, [
              column({ width: 640, ...height }, [
                ...LANDS.slice(1).map(({ shown }, i) =>
                  column({ pin: 0, shown }, [
                    ...(i % 2
                      ? way([390, 400 + i * STEP], [270, 530 + i * STEP], 60)
                      : way([250, 400 + i * STEP], [390, 530 + i * STEP], -60)),
                  ]),
                ),
                ...LANDS.map(land),
                ...LANDS.slice(1).map(({ bottom, left, shown }, i) =>
                  use(`组件_地图锁${i + 2}` as '组件_地图锁2', 'ui://expedition/组件_远征行动_地图锁', {
                    pin: { left: left - 40, bottom: bottom + 60 },
                    touchable: false,
                    shown,
                  }),
                ),
                ...LANDS.map(({ bottom, left, shown }, i) =>
                  use(`组件_地图项${i + 1}` as '组件_地图项1', 'ui://expedition/组件_远征行动_地图项', {
                    pin: { left: left + 100, bottom: bottom + 80 },
                    shown,
                  }),
                ),
              ]),
            ]),
          ]),
        ),
        { grow: 1, self: 'stretch' },
      ),
    ],
    { backdrop: 'backdrops/parchment' },
  ),

  组件_远征行动_地图信息: popup('地图', { width: 560 }, [
    column({ skin: 'panel.parchment', gap: 12 }, [
      text('文本_标题', 'heading'),
      text('组件_文本', 'body', '', { wrap: true }),
      row({ gap: 8, minHeight: 34 }, [
        icon('march', 32, { shown: 状态('进行中') }),
        text('', 'label', '远征军正在这里', { shown: 状态('进行中') }),
        icon('check', 32, { shown: 状态('已通过') }),
        text('', 'label', '已通过', { ink: 'good', shown: 状态('已通过') }),
        icon('lock', 32, { shown: 状态('未开启') }),
        text('', 'label', '未开启', { ink: 'inkSoft', shown: 状态('未开启') }),
      ]),
    ]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '前往', { sign: 'march', width: 240 })]),
  ]),

  组件_远征行动_关卡项: view(
    { as: { kind: 'button', shrinks: true }, start: [敌人('狼')] },
    column({ width: 170, height: 190 }, [place, icon('chestGold', 50, { pin: { right: -4, top: 40 }, shown: 额外('yes') })]),
  ),

  组件_远征行动_关卡_界面: fullScreen(
    '地图',
    [
      column({ grow: 1 }, [
        part('组件_地图', column([]), { grow: 1 }),
        row({ skin: 'ribbon.gold', pin: { top: 12 }, minWidth: 240, along: 'center' }, [text('文本_名字', 'label')]),
      ]),
      footer([button('按钮_世界', 'secondary', '世界地图', { sign: 'world', width: 300 })]),
    ],
    { backdrop: 'backdrops/parchment' },
  ),
};
