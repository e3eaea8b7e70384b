/*
 * Builds the screens of a treasure hunt played like a slot machine: a gate with three reels, a
 * ranking, a record of winners, the rules, and previews of the prizes. A reel's t1 rushes a totem
 * through its niche in 80 ms and leaves it 40 below the middle, while t0 drops one in and brings
 * it to rest at 0, so a spin has to end with t0. Both wait to be played; the torches and the glow
 * of a win run by themselves. Lists name their rows by address within the same package, so keys
 * and addresses have to agree. The tabs form a component of their own, and the pages above leave
 * room for them.
 */
import {
  button,
  column,
  eventPage,
  footer,
  goods,
  heap,
  icon,
  list,
  loader,
  pages,
  part,
  period,
  picture,
  popup,
  popupPage,
  priceButton,
  progress,
  rankRow,
  rich,
  round,
  row,
  skin,
  text,
  use,
  view,
} from './blocks';
import type { Piece, View } from './blocks';

/**
 * On 是 both opening buttons fade to 0.6; nothing else here depends on it.
 */
const 表现中 = pages('表现中', '否', '是');
/**
 * Used by two components: at the gate it lights the glow behind all three niches, and in a row of
 * results it changes the skin.
 */
const 中奖 = pages('中奖', '否', '是');
/**
 * Shows the words in place of winners. It does not follow from the list, so it has to be set along
 * with it.
 */
const 空 = pages('空', '否', '是');
/**
 * Gives the rows of the odds table their two shades: 0 keeps row.odd and 1 takes row.even.
 */
const background = pages('background', '0', '1');

/** Of the tabs below the pages. */
const FOOTER = 88;
/**
 * An empty strip as high as the tabs, put below a page so that its content ends above them. Both
 * take FOOTER, so they change together. It holds nothing with a name, hence `never`.
 */
const room = (): Piece<never> => row({ height: FOOTER }, []);

/**
 * The measure for all that is pinned inside the gate; the niches and the torches below are placed
 * by hand to suit these numbers.
 */
const GATE = { width: 604, height: 420 };
/** The dark of its niches. */
const NICHE = 128;
/**
 * The lefts are 164 apart, which leaves 36 between niches of 128. The last ends at 402 + 128 =
 * 530, so 74 remain on the right as on the left. The names become those of the reels.
 */
const NICHES = [
  { name: '轮1', left: 74 },
  { name: '轮2', left: 238 },
  { name: '轮3', left: 402 },
] as const;
/**
 * The niches end at 164 + 128 = 292, which leaves 20 above the strip of totems at 312.
 */
const NICHES_TOP = 164;
/**
 * Middles of the two torches, each 32 from its side of the gate, since 604 - 32 = 572. A torch is
 * 60 wide, so `gate` takes off 30 and pins them at 2 and 542.
 */
const TORCHES = [32, 572];

/** Totems come from above, one after the other, until one stays. */
const reel = (): View =>
  view(
    {
      cut: true,
      moves: {
        t0: [{ of: '组件_图腾', ms: 320, y: [-70, 0], ease: 'backOut' }],
        t1: [{ of: '组件_图腾', ms: 80, y: [-64, 40], ease: 'linear' }],
      },
    },
    row({ width: NICHE, height: NICHE }, [
      use('组件_图腾', 'ui://activityTreasureFever/组件_图腾', { width: 112, height: 112, pin: {} }),
    ]),
  );

/**
 * The flame is stretched from its foot, so it grows upward and does not leave the torch. Flame and
 * light have different times, 240 and 700 ms, so the flicker does not look like one beat.
 */
const flame = (): View =>
  view(
    {
      moves: {
        t0: [
          { of: '火', ms: 240, scaleY: [0.92, 1.12], times: -1, yoyo: true, ease: 'sineInOut' },
          { of: '光', ms: 700, alpha: [0.6, 1], times: -1, yoyo: true, ease: 'sineInOut' },
        ],
      },
      always: 't0',
    },
    row({ width: 60, height: 60 }, [
      skin('光', 'light.glow', { pin: -30 }),
      icon('burning', 54, { name: '火', pin: {}, pivot: [0.5, 1] }),
    ]),
  );

/** Around the totems that have won. */
const joy = (): View =>
  view(
    { moves: { t0: [{ of: '光', ms: 260, alpha: [0.25, 1], times: -1, yoyo: true, ease: 'sineInOut' }] }, always: 't0' },
    row({ width: NICHE, height: NICHE }, [skin('光', 'light.glow', { pin: -46 })]),
  );

/**
 * The order of the children is the order of the layers: the glow of a win comes before the reels
 * and so lies behind the totems. Torches and glow are decoration and are not touchable. The return
 * type is left to be inferred, which keeps the names of the reels, texts and buttons known to the
 * page that holds the gate.
 */
const gate = () =>
  row({ ...GATE, self: 'center', on: 'panel.dark' }, [
    picture('activityTreasureFever/gate', undefined, { pin: 0 }),
    ...TORCHES.map((x) => part('', flame(), { pin: { left: x - 30, top: 186 }, touchable: false })),
    ...NICHES.map(({ left }) => part('', joy(), { pin: { left, top: NICHES_TOP }, touchable: false, shown: 中奖('是') })),
    ...NICHES.map(({ left, name }) => part(name, reel(), { pin: { left, top: NICHES_TOP } })),
    column({ width: 250, gap: 0, across: 'center', pin: { top: 42 }, skin: 'panel.dark', pad: [16, 6] }, [
      text('', 'note', '奖池', { ink: 'gold' }),
      row({ gap: 8 }, [icon('diamond', 36), text('文本_总数', 'title', '0')]),
    ]),
    row({ width: 400, height: 52, gap: 8, along: 'center', pin: { top: 312 }, skin: 'panel.dark', pad: [14, 4] }, [
      list('list', 'ui://activityTreasureFever/组件_图腾', { flow: 'row', cell: 40, gap: 4, height: 40, scroll: false }),
      text('文本_大奖', 'label', '赢得奖池的{value=50}%', { ink: 'gold', grow: 1 }),
    ]),
    round('按钮_奖励', 'gift', { size: 60, pin: { left: 8, top: 8 } }),
    round('按钮_记录', 'report', { size: 60, pin: { right: 8, top: 8 } }),
  ]);

/** A pair of words and a number. */
const own = <N extends string>(words: string, name: N): Piece<N> =>
  row({ gap: 10 }, [text('', 'note', words), text(name, 'label', '', { ink: 'gold' })]);

/**
 * 组件_图腾 is drawn at 100 and used again in several sizes: 112 in a reel, and cells of 40, 66 and 88
 * in the lists. In a row of results three cells of 66 with two gaps of 6 take 210, which fits the
 * 224 that a width of 236 leaves inside its padding. Lists that sit in a row of another list have
 * scrolling turned off, so that the outer one moves. The popup of gains holds two kinds of results
 * and therefore needs both `list` and `list1`.
 */
export default {
  /** Lies below the pages, which leave this room to it. */
  组件_标签_列表: column({ width: 640, height: 1136, along: 'end' }, [
    footer([use('分页列表', 'ui://common/组件_分页列表3', { grow: 1 })], { height: FOOTER, minHeight: FOOTER, pad: [24, 8] }),
  ]),

  组件_活动_神秘宝藏: eventPage(
    '神秘宝藏',
    [period()],
    [
      column({ grow: 1, along: 'between', gap: 10 }, [
        gate(),
        row({ skin: 'panel.well', gap: 14 }, [
          column({ grow: 1, gap: 6 }, [
            row({ gap: 8 }, [text('', 'note', '积分满额再得'), text('文本_额外奖励', 'note', '', { ink: 'link', grow: 1 })]),
            progress('组件_进度', 'marigold', { title: 'valueAndMax' }),
          ]),
          goods('组件_通用_物品', 70),
        ]),
        column({ gap: 6, across: 'center' }, [
          text('文本_次数', 'note', '今日还可开启{num}次', { ink: 'inkSoft' }),
          row({ gap: 16, along: 'center' }, [
            priceButton('按钮_开启1次', 'secondary', '开启1次', { width: 270, when: [[表现中('是'), { alpha: 0.6 }]] }),
            priceButton('按钮_开启10次', 'primary', '开启10次', { width: 270, when: [[表现中('是'), { alpha: 0.6 }]] }),
          ]),
        ]),
      ]),
    ],
    { height: 152, help: true, below: [room()] },
  ),
  组件_图腾: row({ width: 100, height: 100 }, [loader('bg', 100, { pin: 0 }), loader('icon', 62, { pin: {} })]),

  组件_活动_神秘宝藏_排行榜: eventPage(
    '宝藏排行',
    [own('我的名次', '文本_排名'), own('我的积分', '文本_积分')],
    [
      row({ gap: 10, along: 'between' }, [
        button('按钮_跳转查看', 'small', '我的位置', { sign: 'location' }),
        button('按钮_排名奖励', 'small', '排名奖励', { sign: 'gift' }),
      ]),
      list('list', 'ui://activityTreasureFever/组件_神秘宝藏_排行榜_行', { grow: 1, gap: 8, scroll: 'vertical' }),
    ],
    { height: 172, below: [room()] },
  ),
  组件_神秘宝藏_排行榜_行: rankRow('treasureMap'),

  组件_神秘宝藏_宝藏记录: popup('宝藏记录', { width: 600, height: 820, tall: true }, [
    list('list', 'ui://activityTreasureFever/组件_神秘宝藏_宝藏记录_行', { grow: 1, gap: 8, scroll: 'vertical' }),
    text('', 'body', '还没有人赢得大奖', { ink: 'inkSoft', pin: {}, shown: 空('是') }),
  ]),
  组件_神秘宝藏_宝藏记录_行: column({ skin: 'card.normal', gap: 4 }, [
    row({ gap: 10 }, [
      rich('文本_名字', 'label', '{server} {league}{name}', { grow: 1 }),
      text('文本_时间', 'note', '', { ink: 'inkSoft' }),
    ]),
    rich('文本_描述', 'body', '{level}，赢得{num}钻石', { wrap: true }),
  ]),

  组件_神秘宝藏_规则: popup('规则介绍', { width: 560, height: 860 }, [
    rich('组件_富文本', 'body', '', { wrap: true }),
    column({ skin: 'panel.board', grow: 1 }, [
      list('list', 'ui://activityTreasureFever/组件_神秘宝藏_概率行', { grow: 1, gap: 2, scroll: 'vertical' }),
    ]),
  ]),
  组件_神秘宝藏_概率行: row({ skin: 'row.odd', height: 46, when: [[background('1'), { skin: 'row.even' }]] }, [
    text('title', 'body', '', { grow: 1 }),
    text('gailv', 'label', '', { ink: 'link' }),
  ]),

  组件_神秘宝藏_获得奖励: popup('寻宝所得', { width: 580, gap: 14 }, [
    text('文本_标题1', 'heading', '', { align: 'center' }),
    heap('list', { maxHeight: 330 }),
    text('文本_标题2', 'heading', '', { align: 'center' }),
    column({ across: 'center' }, [
      list('list1', 'ui://activityTreasureFever/组件_神秘宝藏_图腾行', {
        columns: 2,
        gap: 10,
        lineGap: 8,
        maxHeight: 320,
        scroll: 'vertical',
        along: 'center',
      }),
    ]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { width: 220 })]),
  ]),
  组件_神秘宝藏_图腾行: row(
    { skin: 'row.odd', width: 236, height: 84, along: 'center', pad: 6, when: [[中奖('是'), { skin: 'row.own' }]] },
    [list('list', 'ui://activityTreasureFever/组件_图腾', { flow: 'row', cell: 66, gap: 6, height: 66, scroll: false })],
  ),

  组件_神秘宝藏_奖励预览分页_道具奖励: popupPage([
    list('list', 'ui://activityTreasureFever/组件_神秘宝藏_道具奖励_项', { grow: 1, gap: 16, scroll: 'vertical' }),
  ]),
  组件_神秘宝藏_道具奖励_项: column({ gap: 10, on: 'panel.popup' }, [
    row({ skin: 'ribbon.sky', self: 'center', minWidth: 220, along: 'center' }, [text('文本_标题', 'label')]),
    list('list', 'ui://common/组件_通用_物品', { columns: 4, cell: 104, gap: 14, lineGap: 14, along: 'center', scroll: false }),
  ]),
  组件_神秘宝藏_奖励预览分页_图腾大奖: popupPage([
    list('list', 'ui://activityTreasureFever/组件_神秘宝藏_图腾大奖_项', { grow: 1, gap: 12, scroll: 'vertical' }),
  ]),
  组件_神秘宝藏_图腾大奖_项: column({ skin: 'card.normal', gap: 8, across: 'center' }, [
    text('文本_标题', 'heading'),
    list('list', 'ui://activityTreasureFever/组件_图腾', {
      columns: 3,
      cell: 88,
      gap: 12,
      lineGap: 10,
      along: 'center',
      scroll: false,
    }),
    text('文本_描述', 'label', '赢得奖池的{value=50}%', { ink: 'link' }),
  ]),
};
