import {
  button,
  checkbox,
  column,
  countdown,
  eventPage,
  goods,
  icon,
  list,
  pages,
  part,
  period,
  picture,
  popup,
  popupPage,
  priceButton,
  round,
  row,
  scenery,
  skin,
  text,
  turning,
  use,
  view,
} from './blocks';
import type { Icon, Move, Piece, View } from './blocks';

const 状态 = pages('状态', '开始', '进行中', '空');
const 表现中 = pages('表现中', '否', '是');
const 颜色 = pages('颜色', '无', '1', '2', '3', '4', '5');
const 奖励 = pages('奖励', 'no', 'yes');
const 第二奖励 = pages('状态', '1', '2');
const 选择框 = pages('选择框', '无', '有');
const 选中 = pages('状态', '未选中', '选中');
const 标题 = pages('title', '0', '1', '2');

const BALL = 190;
const STAR = 58;

// ---- The sky ----

/** Of the rings on the backdrop, where a page as wide as the board shows it; their middle lies so far above its own. */
const RING = { outer: 218, inner: 143, above: 66 };
const RINGS = 2 * RING.outer;

/** By degrees, clockwise from the top. */
const onRing = (radius: number, degrees: number, size: number): { left: number; top: number } => {
  const angle = (degrees * Math.PI) / 180;
  const at = (offset: number): number => Math.round(RING.outer + radius * offset - size / 2);
  return { left: at(Math.sin(angle)), top: at(-Math.cos(angle)) };
};

const WISP = 40;
const WISPS = [1, 2, 3, 4, 5] as const;

/** One of each colour, on its way around the sky. */
const wisps = view(
  { moves: { t1: [turning('轨道', 60_000)] }, always: 't1' },
  row({ width: RINGS, height: RINGS }, [
    part(
      '轨道',
      row(
        { width: RINGS, height: RINGS },
        WISPS.flatMap((n) => {
          const glow = 2.2 * WISP;
          return [
            skin('', 'light.glow', { width: glow, height: glow, alpha: 0.7, pin: onRing(RING.outer, n * 72 - 36, glow) }),
            picture(`activityStarPray/ball${n}`, WISP, { pin: onRing(RING.outer, n * 72 - 36, WISP) }),
          ];
        }),
      ),
      { pin: 0, pivot: [0.5, 0.5] },
    ),
  ]),
);

/** Where a star of the ball lights up. */
const star = (): View => {
  const 亮 = pages('亮', '否', '是');
  return view(
    {
      moves: {
        t0: [
          { page: 亮('是') },
          { of: '星', ms: 380, scale: [2.8, 1], rotation: [-150, 0], ease: 'backOut' },
          { of: '光', at: 160, ms: 480, scale: [0.4, 1.7], alpha: [1, 0], ease: 'quadOut' },
        ],
      },
    },
    row({ width: STAR, height: STAR }, [
      icon('favourite', STAR, { pin: 0, greyed: true, alpha: 0.35 }),
      skin('光', 'light.glow', { pin: -40, pivot: [0.5, 0.5], alpha: 0.5, shown: 亮('是') }),
      icon('favourite', STAR, { name: '星', pin: 0, pivot: [0.5, 0.5], shown: 亮('是') }),
    ]),
  );
};

const SPARKS = Array.from({ length: 10 }, (_, i) => ({ name: `火花${i + 1}`, angle: (i * Math.PI) / 5, far: i % 2 ? 210 : 150 }));

/** Milliseconds. The lights come together, then the ball is there. */
const GATHERS = 1200;
const APPEARS = 750;

const trembling = (ms: number, by: number): Move<'球'> => ({
  of: '球',
  ms: 50,
  x: [-by, by],
  times: Math.round(ms / 50 / 2) * 2,
  yoyo: true,
});

const prayer = view(
  {
    moves: {
      // Before each prayer
      t0: [
        { of: '运行', ms: GATHERS, scale: [1, 0.42], rotation: [0, 540], ease: 'cubicIn' },
        { of: '光', ms: GATHERS, scale: [0.5, 1.3], alpha: [0, 1], ease: 'quadIn' },
        trembling(GATHERS, 4),
      ],
      // Another ball
      t1: [
        { of: '运行', ms: 500, scale: [0.42, 1], rotation: [180, 360], ease: 'cubicOut' },
        { of: '光', ms: APPEARS, scale: [1.3, 2], alpha: [1, 0], ease: 'quadOut' },
        { of: '环', ms: APPEARS, scale: [0.2, 1.5], alpha: [1, 0], ease: 'cubicOut' },
        { of: '光芒', ms: APPEARS, scale: [0.4, 1.2], rotation: [0, 40], alpha: [1, 0], ease: 'quadOut' },
        { of: '球', ms: 450, scale: [0.25, 1], ease: 'backOut' },
        ...SPARKS.flatMap(({ angle, far, name: of }): Move[] => [
          { of, ms: 600, x: [0, Math.cos(angle) * far], y: [0, Math.sin(angle) * far], ease: 'cubicOut' },
          { of, ms: 600, scale: [1.8, 0.3], alpha: [1, 0], rotation: [0, 180], ease: 'quadIn' },
        ]),
      ],
      // The same ball as before
      t2: [
        { of: '运行', ms: 500, scale: [0.42, 1], rotation: [180, 360], ease: 'cubicOut' },
        { of: '光', ms: 300, scale: [1.3, 0.5], alpha: [1, 0], ease: 'quadOut' },
        { of: '球', ms: 350, alpha: [0.35, 1], ease: 'quadIn' },
        trembling(300, 9),
      ],
    },
  },
  row({ width: RINGS, height: RINGS }, [
    part('运行', wisps, { pin: 0, pivot: [0.5, 0.5] }),
    skin('光芒', 'rays', { width: 460, height: 460, pin: {}, pivot: [0.5, 0.5], alpha: 0 }),
    skin('光', 'light.glow', { width: 320, height: 320, pin: {}, pivot: [0.5, 0.5], alpha: 0 }),
    skin('环', 'light.ring', { width: 380, height: 380, pin: {}, pivot: [0.5, 0.5], alpha: 0 }),
    ...SPARKS.map(({ name }) => skin(name, 'light.star', { pin: {}, pivot: [0.5, 0.5], alpha: 0 })),
    use('球', 'ui://activityStarPray/组件_星辉球', { width: BALL, height: BALL, pin: {}, pivot: [0.5, 0.5] }),
    part('星1', star(), { pin: onRing(RING.inner, -36, STAR) }),
    part('星2', star(), { pin: onRing(RING.inner, 0, STAR) }),
    part('星3', star(), { pin: onRing(RING.inner, 36, STAR) }),
  ]),
);

const corner = <N extends string>(name: N, sign: Icon, words: string): Piece<N> =>
  column({ width: 92, gap: 2, across: 'center' }, [round(name, sign, { size: 64 }), text('', 'note', words)]);

// ---- Windows ----

/** A reward, and how often it can still be had. */
const reward = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    column({ width: 136, gap: 4, across: 'center' }, [
      goods('组件_通用_物品', 84),
      text('组件_名字', 'note', '', { ink: 'inkSoft', align: 'center' }),
    ]),
  );

export default {
  组件_活动_星辰祈福: eventPage(
    '星辰祈福',
    [period()],
    [
      column({ grow: 1, pad: 14, gap: 10, on: 'panel.dark' }, [
        scenery('backdrops/starMap'),
        column({ pin: { left: 0, top: 0, right: 0, bottom: 2 * RING.above }, along: 'center', across: 'center' }, [
          use('组件_星辰祈福_表现', 'ui://activityStarPray/组件_星辰祈福_表现'),
        ]),
        row({ along: 'between' }, [corner('按钮_预览', 'gift', '奖励'), corner('按钮_商店', 'shop', '兑换商店')]),
        row({ grow: 1 }, []),
        row({ along: 'between', across: 'end' }, [
          corner('按钮_通用_问号2', 'info', '概率'),
          column({ width: 92, gap: 6, across: 'center' }, [
            checkbox('按钮_通用_勾选', '', { self: 'center' }),
            text('', 'note', '快速祈福'),
          ]),
        ]),
        row({ skin: 'panel.dark', minHeight: 100, gap: 12, pad: [16, 8], along: 'center' }, [
          column({ grow: 1, gap: 4, shown: 奖励('yes') }, [
            text('', 'label', '本轮奖励', { ink: 'gold' }),
            text('文本_成功次数', 'note', '{num}次之内必定升星', { shown: 状态('进行中'), wrap: true }),
            text('', 'note', '本轮已结束，选一份奖励吧', { shown: 状态('空'), wrap: true }),
          ]),
          list('list', 'ui://common/组件_通用_物品', {
            flow: 'row',
            cell: 80,
            gap: 8,
            width: 180,
            height: 80,
            along: 'end',
            scroll: false,
            shown: 奖励('yes'),
          }),
          text('', 'label', '祈福会得到一颗星辉球，颜色和星级越高，奖励越好', {
            grow: 1,
            wrap: true,
            align: 'center',
            shown: 奖励('no'),
          }),
        ]),
        row({ height: 74, gap: 10, along: 'center' }, [
          priceButton('按钮_开始', 'primary', '祈福', {
            width: 300,
            shown: 状态('开始'),
            when: [[表现中('是'), { alpha: 0.6 }]],
          }),
          button('按钮_领取', 'secondary', '领取', {
            width: 176,
            shown: 状态('进行中', '空'),
            when: [
              [状态('空'), { width: 300 }],
              [表现中('是'), { alpha: 0.6 }],
            ],
          }),
          button('按钮_免费', 'claim', '免费一试', {
            width: 176,
            shown: 状态('进行中'),
            when: [[表现中('是'), { alpha: 0.6 }]],
          }),
          priceButton('按钮_高级', 'primary', '提升星级', {
            width: 200,
            shown: 状态('进行中'),
            when: [[表现中('是'), { alpha: 0.6 }]],
          }),
        ]),
      ]),
    ],
    { height: 150, help: true },
  ),
  组件_星辰祈福_表现: prayer,

  /** Floats, and is there once it has a colour. */
  组件_星辉球: view(
    { moves: { t1: [{ of: '画', ms: 1600, y: [-5, 5], times: -1, yoyo: true, ease: 'sineInOut' }] }, always: 't1', calm: true },
    row({ width: BALL, height: BALL }, [
      icon('wishStar', 104, { pin: {}, shown: 颜色('无'), alpha: 0.85 }),
      picture('activityStarPray/ball1', BALL, {
        name: '画',
        pin: 0,
        shown: 颜色('1', '2', '3', '4', '5'),
        when: ([2, 3, 4, 5] as const).map((n) => [颜色(`${n}`), { picture: `activityStarPray/ball${n}` }]),
      }),
    ]),
  ),

  组件_星辰祈福_预览: column({ width: 600, height: 900, tall: true }, [
    use('组件_通用_弹窗', 'ui://common/模板_通用_弹框_分页', { pin: 0 }),
    popupPage([list('list', 'ui://activityStarPray/组件_星辰祈福_预览行', { grow: 1, gap: 12 })]),
  ]),
  组件_星辰祈福_预览行: row({ skin: 'card.normal', minHeight: 150, gap: 12 }, [
    column({ width: 150, gap: 6, across: 'center' }, [
      use('组件_球', 'ui://activityStarPray/组件_星辉球', { width: 84, height: 84 }),
      list('列表_星', 'ui://activityStarPray/组件_星', { flow: 'row', gap: 2, height: 30, scroll: false }),
    ]),
    row({ grow: 1, along: 'center', gap: 8 }, [
      reward('组件_物品1'),
      row({ gap: 8, shown: 第二奖励('2') }, [text('', 'heading', '或'), reward('组件_物品2')]),
    ]),
  ]),
  组件_星: icon('favourite', 30),
  /** Of a colour, without words. */
  组件_星辰祈福_页签: column({ width: 96, height: 56 }, [
    row({ press: 'tab', height: 53, along: 'center', when: [[选中('选中'), { skin: 'tab.selected', height: 56 }]] }, [
      use('组件_球', 'ui://activityStarPray/组件_星辉球', { width: 38, height: 38 }),
    ]),
  ]),

  组件_星辰祈福_奖励: popup('选择奖励', { width: 520, gap: 20 }, [
    text('文本_提示', 'body', '领取后本轮祈福结束', { align: 'center', wrap: true }),
    list('list', 'ui://activityStarPray/组件_星辰祈福_奖励项', { flow: 'row', gap: 16, along: 'center', scroll: false, pad: 6 }),
    row({ along: 'center' }, [button('按钮_领取', 'claim', '领取', { greys: true, width: 240 })]),
  ]),
  组件_星辰祈福_奖励项: column(
    {
      skin: 'card.normal',
      width: 168,
      height: 190,
      gap: 8,
      along: 'center',
      across: 'center',
      when: [[选择框('有'), { skin: 'card.selected' }]],
    },
    [goods('组件_通用_物品', 96), text('组件_名字', 'note', '', { ink: 'inkSoft', align: 'center', wrap: true, width: 150 })],
  ),

  组件_星辰祈福_概率: popup('祈福概率', { width: 480, height: 780 }, [
    column({ skin: 'panel.board', grow: 1 }, [list('列表', 'ui://activityStarPray/组件_星辰祈福_概率行', { grow: 1, gap: 4 })]),
  ]),
  组件_星辰祈福_概率行: row({ minHeight: 46, pad: [14, 4], along: 'between', on: 'panel.board' }, [
    text('title', 'heading', '', { shown: 标题('1', '2') }),
    row({ grow: 1, along: 'between', shown: 标题('0') }, [
      text('文本_描述', 'label'),
      text('文本_数值', 'label', '{num}%', { ink: 'link' }),
    ]),
  ]),

  组件_星辰祈福_商店: popupPage([
    row({ gap: 12, along: 'between' }, [text('', 'note', '用祈福得来的星石兑换', { ink: 'inkSoft' }), countdown()]),
    list('list', 'ui://common/组件_通用_兑换卡', { grow: 1, columns: 3, gap: 8, lineGap: 10, pad: [2, 6], along: 'stretch' }),
  ]),
};
