import {
  all,
  any,
  button,
  column,
  countdown,
  eventPage,
  icon,
  list,
  loader,
  openPage,
  pages,
  part,
  period,
  picture,
  popup,
  rectangle,
  rewards,
  row,
  skin,
  tapArea,
  text,
  view,
} from './blocks';
import type { Move, Piece, View } from './blocks';

// ---- The garden ----

type Point = readonly [x: number, y: number];

const GARDEN = { width: 640, height: 740 };

/** Stations of the way, each with the bend that leads to it: `way.svg` draws the same curves. */
const START: Point = [-40, 712];
const WAY: readonly { readonly at: Point; readonly bend: Point }[] = [
  { at: [165, 668], bend: [70, 712] },
  { at: [345, 684], bend: [255, 706] },
  { at: [532, 606], bend: [500, 690] },
  { at: [424, 470], bend: [510, 505] },
  { at: [205, 466], bend: [315, 492] },
  { at: [112, 318], bend: [108, 420] },
  { at: [312, 262], bend: [205, 322] },
  { at: [520, 180], bend: [430, 252] },
];

/** A share of the way to a station. */
function between(station: number, share: number): Point {
  const [x, y] = WAY[station - 2]?.at ?? START;
  const { at, bend } = WAY[station - 1]!;
  const on = (from: number, by: number, to: number): number =>
    Math.round((1 - share) ** 2 * from + 2 * share * (1 - share) * by + share ** 2 * to);
  return [on(x, bend[0], at[0]), on(y, bend[1], at[1])];
}

/** Where the figure waits: on its way to the next station, or beside the last one. */
const AHEAD = 0.42;
const waitingAt = (station: number): Point => (station < WAY.length ? between(station + 1, AHEAD) : [594, 236]);

const spot = <N extends string>(name: N, [left, top]: Point, group?: string): Piece<N> =>
  tapArea(name, { width: 0, height: 0, group, touchable: false, pin: { left, top } });

const STATION = 116;
const SPARKS = Array.from({ length: 7 }, (_, i) => ({ name: `星${i + 1}`, x: (i - 3) * 26, y: -70 - (i % 3) * 22 }));

/** A chest below a lantern, which is lit once the figure has been there. */
function station(scale: number): View {
  const 通过 = pages('通过', '否', '是');
  const 通过表现 = pages('通过表现', '否', '是');
  // Its ground lies in the middle of the picture
  const chest = { pin: {}, pivot: [0.5, 0.5] as [number, number], scale };
  return view(
    {
      opaque: true,
      moves: {
        t0: [
          { of: '关', ms: 70, rotation: [-5, 5], times: 6, yoyo: true },
          { of: '关', at: 420, ms: 60, alpha: [1, 0] },
          { of: '开', at: 420, ms: 60, alpha: [0, 1] },
          { of: '开', at: 420, ms: 380, scale: [0.7, 1], ease: 'backOut' },
          { of: '光芒', at: 420, ms: 700, scale: [0.3, 1.2], rotation: [0, 50], alpha: [1, 0], ease: 'quadOut' },
          ...SPARKS.flatMap(({ name: of, x, y }): Move[] => [
            { of, at: 420, ms: 600, x: [0, x], y: [0, y], ease: 'cubicOut' },
            { of, at: 420, ms: 600, alpha: [1, 0], rotation: [0, 160], ease: 'quadIn' },
          ]),
          { of: '灯光', at: 500, ms: 400, alpha: [0, 1], scale: [0.4, 1], ease: 'backOut' },
        ],
      },
    },
    column({ width: STATION, height: STATION }, [
      rectangle('', { fill: 'ink', corner: 48, width: 108, height: 78, pin: { top: 24 } }),
      rectangle('', { fill: 'paper', corner: 44, width: 100, height: 70, pin: { top: 26 } }),
      picture('activityLantern/treasure', undefined, { ...chest, shown: all(通过('否'), 通过表现('否')) }),
      picture('activityLantern/treasure_open', undefined, { ...chest, shown: all(通过('是'), 通过表现('否')) }),
      column({ pin: 0, shown: 通过表现('是') }, [
        skin('光芒', 'rays', { width: 240, height: 240, pin: {}, pivot: [0.5, 0.5], alpha: 0 }),
        picture('activityLantern/treasure', undefined, { ...chest, name: '关' }),
        picture('activityLantern/treasure_open', undefined, { ...chest, name: '开', alpha: 0 }),
        ...SPARKS.map(({ name }) => skin(name, 'light.star', { width: 30, height: 30, pin: {}, pivot: [0.5, 0.5], alpha: 0 })),
      ]),
      skin('灯光', 'light.glow', {
        width: 120,
        height: 120,
        pin: { right: -48, top: -46 },
        pivot: [0.5, 0.5],
        shown: any(通过('是'), 通过表现('是')),
      }),
      icon('lantern', 46, { pin: { right: -12, top: -10 } }),
      icon('check', 36, { pin: { left: 2, bottom: 12 }, shown: 通过('是') }),
    ]),
  );
}

const FIGURE = 130;

/** Stands with its feet in the middle. */
function figure(): View {
  const 特效 = pages('特效', '否', '是');
  return view(
    { moves: { t0: [{ of: 'icon', ms: 220, y: [0, -24], times: 4, yoyo: true, ease: 'quadOut' }] } },
    column({ width: FIGURE, height: FIGURE }, [
      skin('', 'light.glow', { width: 170, height: 170, pin: {}, shown: 特效('是') }),
      loader('icon', FIGURE, { fit: 'none', pin: 0, scale: 0.74 }),
    ]),
  );
}

const numbers = WAY.map((_, i) => i + 1);

type Numbered<N extends string> = `${N}${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8}`;

const 显示 = pages('显示', '否', '是');
const 通关 = pages('通关', '否', '是');
const 表现中 = pages('表现中', '否', '是');

const garden = (): Piece<Numbered<'组件_元宵游园_项'> | Numbered<'组件_元宵游园_项_站'> | '默认位置' | '当前'> =>
  column({ ...GARDEN, shown: 显示('是') }, [
    // It begins at the edge of the widest screen
    picture('activityLantern/way', undefined, { pin: {} }),
    ...numbers.map((n) => {
      const [x, y] = WAY[n - 1]!.at;
      return part(`组件_元宵游园_项${n}` as Numbered<'组件_元宵游园_项'>, station(n < WAY.length ? 0.72 : 0.9), {
        pivot: [0.5, 0.5],
        anchor: true,
        pin: { left: x - STATION / 2, top: y - STATION / 2 },
      });
    }),
    ...numbers.map((n) => spot(`组件_元宵游园_项_站${n}` as Numbered<'组件_元宵游园_项_站'>, waitingAt(n))),
    // From where the figure waits on to the station
    ...numbers.flatMap((n) => [0.58, 0.72, 0.86].map((share) => spot('', between(n, share), `移动${n}`))),
    spot('默认位置', between(1, AHEAD)),
    part('当前', figure(), {
      pivot: [0.5, 0.5],
      anchor: true,
      order: 1,
      touchable: false,
      pin: { left: 0, top: 0 },
    }),
  ]);

const BURSTS = [
  { name: '烟花1', left: 60, top: 20, color: 'gold', at: 0 },
  { name: '烟花2', left: 250, top: 110, color: 'light', at: 350 },
  { name: '烟花3', left: 410, top: 330, color: 'gold', at: 700 },
] as const;

const walk = view(
  {
    moves: {
      t0: [{ of: '说明', ms: 160, alpha: [0, 1], scale: [0.8, 1], ease: 'backOut' }],
      t1: [{ of: '说明', ms: 120, alpha: [1, 0] }],
      t2: BURSTS.flatMap(({ at, name: of }): Move<(typeof BURSTS)[number]['name']>[] => [
        { of, at, ms: 900, scale: [0.1, 1.3], rotation: [0, 30], ease: 'cubicOut' },
        { of, at, ms: 900, alpha: [1, 0], ease: 'quadIn' },
      ]),
    },
  },
  openPage(
    [
      column({ grow: 1, along: 'between' }, [
        row({ skin: 'panel.board', pad: [16, 10], gap: 10, along: 'center' }, [
          icon('time', 26),
          text('文本_开始时间', 'note'),
          text('', 'note', '–'),
          text('文本_结束时间', 'note'),
        ]),
        row({ grow: 1, along: 'center' }, [garden()]),
        ...BURSTS.map(({ color, left, name, top }) =>
          skin(name, 'rays', {
            width: 200,
            height: 200,
            color,
            pin: { left, top },
            pivot: [0.5, 0.5],
            alpha: 0,
            touchable: false,
          }),
        ),
        part(
          '说明',
          row({ skin: 'tooltip', width: 420 }, [
            text('', 'body', '答对灯谜就有活力值，限时购买的礼包里也有。每走一站都要用掉一些', { wrap: true, grow: 1 }),
          ]),
          { pin: { left: 24, bottom: 10 }, pivot: [0.3, 1], alpha: 0, order: 2, touchable: false },
        ),
      ]),
      row({ skin: 'panel.footer', gap: 12, pad: [16, 16, 16, 20], height: 112 }, [
        icon('potionGreen', 64),
        column({ minWidth: 76 }, [text('', 'note', '活力值'), text('文本_数量', 'heading', '0')]),
        part('按钮_活力', row({ press: 'button.help' }, [])),
        part(
          '按钮_游园',
          row({ press: 'button.primary', height: 76, gap: 10, along: 'center' }, [
            text('title', 'button', '继续游园'),
            icon('potionGreen', 38),
            text('文本_消耗', 'button', '{num=3}'),
          ]),
          { grow: 1, shown: 通关('否'), when: [[表现中('是'), { alpha: 0.6, touchable: false }]] },
        ),
        row({ grow: 1, along: 'center', shown: 通关('是') }, [text('', 'label', '花灯全都点亮了！')]),
      ]),
    ],
    { under: '图标分页' },
  ),
);

// ---- Riddles ----

const 使节 = pages('状态', '出现', '消失', '结束了');

const envoy = () =>
  view(
    {
      moves: { t0: [{ of: '使节', ms: 1500, y: [0, -10], times: -1, yoyo: true, ease: 'sineInOut' }] },
      always: 't0',
    },
    column({ width: 260, height: 260 }, [
      skin('', 'light.glow', { width: 380, height: 380, pin: {} }),
      picture('activityLantern/lantern_envoy', undefined, { name: '使节', pin: {}, scale: 1.3, pivot: [0.5, 0.5] }),
    ]),
  );

const riddles = eventPage(
  '元宵答题',
  [text('', 'body', '使节带着灯谜来到皇城附近，拜访他就能得到答题卷', { wrap: true }), period()],
  [
    column({ grow: 1, pad: 20, gap: 18, across: 'center' }, [
      // He is larger than his room
      column({ grow: 1, gap: 70, along: 'center', across: 'center' }, [
        row({ skin: 'bubble', shown: 使节('消失'), keep: true }, [text('', 'label', '我的灯笼里藏着谜语，来猜猜吧！')]),
        part('', envoy(), { when: [[any(使节('出现'), 使节('结束了')), { alpha: 0.25 }]] }),
      ]),
      column({ skin: 'panel.dark', gap: 8, minWidth: 420, across: 'center' }, [
        text('', 'label', '使节出现倒计时', { shown: 使节('出现') }),
        text('', 'label', '使节离开倒计时', { shown: 使节('消失') }),
        text('', 'label', '今天的使节都回去了，明天再来吧', { shown: 使节('结束了'), wrap: true }),
        row({ shown: any(使节('出现'), 使节('消失')) }, [countdown()]),
      ]),
    ]),
    row({ along: 'center' }, [button('按钮_前往', 'primary', '前往', { width: 320, greys: true })]),
  ],
  { help: true, scene: [] },
);

const 状态 = pages('状态', '空', '选题', '结果');
const 结果 = pages('结果', '对', '错', '超时');
const 答题中 = pages('表现中', '否', '是');

const riddle = view(
  {
    moves: {
      t0: [
        { of: '光芒', ms: 900, scale: [0.3, 1.3], rotation: [0, 60], alpha: [1, 0], ease: 'quadOut' },
        { of: '灯笼', ms: 450, scale: [0.6, 1], ease: 'backOut' },
      ],
    },
  },
  popup('元宵灯谜', { width: 590, height: 850 }, [
    row({ skin: 'panel.dark', gap: 14, height: 150 }, [
      skin('光芒', 'rays', { width: 260, height: 260, pin: { left: -70 }, pivot: [0.5, 0.5], alpha: 0 }),
      icon('lantern', 96, { name: '灯笼', pivot: [0.5, 0.5] }),
      text('文本_题目', 'heading', '', { grow: 1, wrap: true, shown: any(状态('选题'), 状态('结果')) }),
      text('', 'label', '使节正在想题目…', { grow: 1, shown: 状态('空') }),
    ]),
    list('list', 'ui://activityLantern/组件_元宵答题_选项', {
      gap: 10,
      grow: 1,
      scroll: 'vertical',
      shown: any(状态('选题'), 状态('结果')),
      when: [[答题中('是'), { touchable: false }]],
    }),
    row({ height: 110, gap: 12, along: 'center' }, [
      row({ gap: 8, shown: 状态('选题') }, [icon('time', 38), text('文本_倒计时', 'title', '{num=20}秒')]),
      column({ grow: 1, gap: 2, shown: 状态('结果') }, [
        text('', 'heading', '猜对了！', { ink: 'good', shown: 结果('对') }),
        text('', 'heading', '猜错了', { ink: 'bad', shown: 结果('错') }),
        text('', 'heading', '时间到了', { ink: 'bad', shown: 结果('超时') }),
        row({ gap: 6 }, [icon('lantern', 28), text('', 'note', '剩余答题卷'), text('文本_数量', 'label')]),
      ]),
      rewards('list1', 84, { width: 270, shown: 状态('结果') }),
    ]),
    row({ gap: 16, height: 74 }, [
      button('按钮_关闭', 'secondary', '离开', { grow: 1 }),
      button('按钮_下一题', 'primary', '下一题', { grow: 1, shown: 状态('结果') }),
    ]),
  ]),
);

function option(): View {
  const 选中 = pages('选中', '否', '是');
  const 答案 = pages('答案', '无', '对', '错');
  return view(
    {
      moves: {
        t0: [{ page: 答案('对') }, { of: '对', ms: 360, scale: [0.2, 1], ease: 'backOut' }],
        t1: [
          { page: 答案('错') },
          { of: '错', ms: 260, scale: [1.8, 1], ease: 'quadOut' },
          { ms: 60, x: [-7, 7], times: 6, yoyo: true },
        ],
      },
    },
    row({ press: 'card', minHeight: 76, gap: 10, when: [[选中('是'), { skin: 'card.selected' }]] }, [
      text('文本_内容', 'label', '', { grow: 1, wrap: true }),
      icon('check', 40, { name: '对', pivot: [0.5, 0.5], shown: 答案('对') }),
      icon('cross', 40, { name: '错', pivot: [0.5, 0.5], shown: 答案('错') }),
    ]),
  );
}

// ---- Offers ----

const 可购买 = pages('可购买', '是', '否');

export default {
  组件_元宵活动_元宵答题: riddles,
  组件_元宵活动_答题: riddle,
  组件_元宵答题_选项: option(),
  组件_元宵活动_元宵游园: walk,
  组件_元宵活动_限时购买: eventPage(
    '限时购买',
    [text('', 'body', '带上活力值，一路走到最后一盏灯', { wrap: true }), period()],
    [list('list', 'ui://activityLantern/组件_元宵购买_礼包', { grow: 1, gap: 12, pad: [2, 6] })],
    { scene: [] },
  ),
  组件_元宵购买_礼包: column({ skin: 'card.normal', width: 604, gap: 10, when: [[可购买('否'), { skin: 'row.even' }]] }, [
    row({ gap: 12 }, [
      rewards('list', 88, { grow: 1 }),
      column({ gap: 6, across: 'center' }, [
        button('按钮_购买', 'smallPrimary', '', { height: 66, greys: true }),
        text('文本_条件', 'note', '已购{number=0}/{count=3}', { ink: 'inkSoft' }),
      ]),
    ]),
  ]),
};
