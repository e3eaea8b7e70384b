/*
 * Draws the league's two technology trees, the card they share and the popup with the details of
 * one technology. Places and lines of a grid turn into pixels through leftOf and topOf, which
 * serve the cards and the branches alike, so both move together when a size changes. One tree
 * places named cards by hand, the other lets a list fill the same grid. Page sets light the
 * branches and choose the look of a card.
 */
import {
  button,
  column,
  countdown,
  icon,
  list,
  loader,
  pages,
  paidWith,
  popup,
  progress,
  rectangle,
  row,
  text,
  use,
  view,
} from '../blocks';
import type { Page, Piece, Pieces } from '../blocks';

/**
 * '已解锁' is the plain look, without a condition of its own. The other two pages override the skins,
 * and add the lock or the ribbon.
 */
const 科技状态 = pages('科技状态', '未解锁', '已解锁', '推荐');

// ---- The trees ----

const [WIDTH, HEIGHT] = [160, 174];
/** Room between two cards. */
const [ACROSS, DOWN] = [18, 46];
const ROWS = 4;
/**
 * Gaps lie between cards only, hence one fewer than cards: 3 * 160 + 2 * 18 = 516 wide and 4 * 174
 * + 3 * 46 = 834 high.
 */
const SIZE = { width: 3 * WIDTH + 2 * ACROSS, height: ROWS * HEIGHT + (ROWS - 1) * DOWN };

/**
 * Places count from 0, so the three columns start at 0, 178 and 356.
 */
const leftOf = (place: number): number => place * (WIDTH + ACROSS);
/**
 * Lines count from 0 as well and start at 0, 220, 440 and 660.
 */
const topOf = (line: number): number => line * (HEIGHT + DOWN);

const LINE = 14;
/** Of the ink along both sides of a branch. */
const EDGE = 3;

/** Leads down to a card from the one above, or from the middle of the line above; bright once the league has got there. */
function branch(isThere: Page, place: number, line: number, from = place): Pieces {
  // Left edge of an upright stroke centred on a column: 73, 251 and 429 for the three places.
  const at = (column: number): number => leftOf(column) + WIDTH / 2 - LINE / 2;
  const bend = topOf(line) - DOWN / 2 - LINE / 2;
  const ways =
    from === place
      ? [{ left: at(place), top: topOf(line) - DOWN - 6, width: LINE, height: DOWN + 12 }]
      : [
          { left: at(from), top: topOf(line) - DOWN - 6, width: LINE, height: DOWN / 2 + LINE / 2 + 6 },
          { left: Math.min(at(place), at(from)), top: bend, width: Math.abs(at(place) - at(from)) + LINE, height: LINE },
          { left: at(place), top: bend, width: LINE, height: DOWN / 2 + LINE / 2 + 6 },
        ];
  // Draws all strokes in one fill, shrunk by inset on each side, so 14 pixels of ink leave 8 of
  // colour. With isOn the strokes show on the given page only, otherwise they have no condition.
  const draw = (fill: 'ink' | 'dust' | 'brass', inset: number, isOn = false): Pieces =>
    ways.map(({ height, left, top, width }) =>
      rectangle('', {
        fill,
        width: width - 2 * inset,
        height: height - 2 * inset,
        pin: { left: left + inset, top: top + inset },
        shown: isOn ? isThere : undefined,
      }),
    );
  // The order matters: all the ink goes first, so that the colours laid over it join at the
  // corners. Drawn stroke by stroke, the ink of one would cut across another. Brass covers the
  // dust exactly once the page is on.
  return [...draw('ink', 0), ...draw('dust', EDGE), ...draw('brass', EDGE, true)];
}

/**
 * The ribbon reaches 20 pixels above the card, into the room that DOWN leaves between lines. The
 * title's width, WIDTH - 16, allows for the padding of 8 on both sides.
 */
const card = column(
  {
    press: 'card',
    width: WIDTH,
    height: HEIGHT,
    pad: [8, 10, 8, 8],
    gap: 2,
    across: 'center',
    when: [
      [科技状态('未解锁'), { skin: 'card.disabled' }],
      [科技状态('推荐'), { skin: 'card.selected' }],
    ],
  },
  [
    row(
      {
        skin: 'cell.3',
        along: 'center',
        when: [
          [科技状态('未解锁'), { skin: 'cell.1' }],
          [科技状态('推荐'), { skin: 'cell.5' }],
        ],
      },
      [loader('icon', 64)],
    ),
    text('title', 'note', '', { width: WIDTH - 16, align: 'center' }),
    text('文本_等级', 'label', '', { ink: 'inkSoft' }),
    icon('lock', 44, { pin: { right: -4, top: -8 }, shown: 科技状态('未解锁') }),
    row({ skin: 'ribbon.gold', width: 116, height: 42, along: 'center', pin: { top: -20 }, shown: 科技状态('推荐') }, [
      text('', 'note', '优先'),
    ]),
  ],
);

/**
 * Puts a shared card on the grid under a name of its own, by which it can be found in the tree.
 */
const step = <N extends string>(name: N, place: number, line: number): Piece<N> =>
  use(name, 'ui://league/组件_联盟_科技', { pin: { left: leftOf(place), top: topOf(line) } });

/** The pages lie over their window as a whole. */
const WINDOW = { width: 600, height: 1060 };
/**
 * The top padding of 115 leaves room for the window's title and tabs. Across, the grid fits
 * exactly: 600 - 2 * 30 - 2 * 12 = 516, so wider cards or gaps need other padding here.
 */
const page = <N extends string>(content: Pieces<N>): Piece<N> =>
  column({ ...WINDOW, pad: [30, 115, 30, 30] }, [
    column({ skin: 'panel.board', grow: 1, along: 'center', across: 'center', pad: [12, 22, 12, 10] }, [column(SIZE, content)]),
  ]);

/**
 * The condition for the second page of a numbered set. Numbers follow the order of the steps
 * below: 2 belongs to the second step and 8 to the last. The first card has nothing above it,
 * hence no number 1.
 */
const growth = (number: number): Page => pages(`科技树${number}`, '无', '有').each[1];
const war = (number: number): Page => pages(`科技树${number}`, 'no', 'yes').each[1];

// ---- One of them ----

const 是否解锁 = pages('是否解锁', '否', '是');
/**
 * '是' puts the hint about the hours between donations in place of the contribution each one earns.
 */
const 快速作战 = pages('快速作战', '否', '是');
/**
 * Chooses which of two bars shows. Both share a row, with the number pinned over them.
 */
const 升级中 = pages('升级中', 'no', 'yes');
const 是否显示倒计时 = pages('是否显示倒计时', '否', '是');

/**
 * The two values grow alike, so they share the width beside the arrow between them.
 */
const value = <N extends string>(words: string, name: N): Piece<N> =>
  column({ skin: 'row.odd', grow: 1, gap: 2, across: 'center' }, [
    text('', 'note', words, { ink: 'inkSoft' }),
    text(name, 'heading', '', { ink: 'good' }),
  ]);

/**
 * Branches come before cards in both trees, so that the cards cover their ends. The list must keep
 * the gaps ACROSS and DOWN and three columns, or its cards would slip off the branches. The
 * details start unlocked; on '否' the donation parts give way to the condition for unlocking and a
 * single button.
 */
export default {
  组件_联盟_科技界面: column(WINDOW, [
    use('组件_通用_弹窗', 'ui://common/组件_通用_弹窗', { pin: 0 }),
    row({ pad: [38, 50, 38, 0] }, [use('分页列表', 'ui://common/组件_分页列表1', { grow: 1, order: 1 })]),
  ]),
  组件_联盟_科技发展: page([
    ...branch(growth(2), 0, 1, 1),
    ...branch(growth(3), 2, 1, 1),
    ...branch(growth(4), 1, 1),
    ...branch(growth(5), 0, 2),
    ...branch(growth(6), 1, 2),
    ...branch(growth(7), 2, 2),
    ...branch(growth(8), 1, 3),
    step('组件_联盟规模', 1, 0),
    step('组件_勤俭节约', 0, 1),
    step('组件_藏富于民', 2, 1),
    step('组件_开疆拓土', 1, 1),
    step('组件_战争火力', 0, 2),
    step('组件_家园防御', 1, 2),
    step('组件_负重激活', 2, 2),
    step('组件_快速作战', 1, 3),
  ]),
  组件_联盟_科技战争: page([
    ...branch(war(1), 0, 1),
    ...branch(war(2), 1, 1),
    ...branch(war(3), 2, 1),
    ...branch(war(4), 0, 2),
    ...branch(war(5), 1, 2),
    ...branch(war(6), 2, 2),
    ...branch(war(7), 0, 3),
    list('列表_科技', 'ui://league/组件_联盟_科技', {
      ...SIZE,
      columns: 3,
      gap: ACROSS,
      lineGap: DOWN,
      scroll: false,
      pin: { left: 0, top: 0 },
    }),
  ]),
  组件_联盟_科技: card,

  组件_联盟_科技详细信息: view(
    { start: [是否解锁('是')] },
    popup('科技', { width: 600, gap: 14 }, [
      row({ gap: 16 }, [
        use('组件_科技', 'ui://league/组件_联盟_科技', { touchable: false }),
        column({ grow: 1, gap: 12 }, [
          text('文本_描述', 'body', '', { wrap: true }),
          button('按钮_推荐', 'small', '设为优先', { sign: 'favourite', self: 'start' }),
        ]),
      ]),
      row({ gap: 10 }, [value('当前效果', '文本_当前效果'), icon('right', 30), value('下级效果', '文本_下级效果')]),
      column({ gap: 6 }, [
        row({ along: 'between' }, [
          text('文本_经验等级', 'label'),
          text('', 'label', '升级中', { ink: 'good', shown: 升级中('yes') }),
        ]),
        row([
          progress('进度条_经验', 'marigold', { grow: 1, shown: 升级中('no') }),
          progress('进度条_升级', 'leaf', { grow: 1, shown: 升级中('yes') }),
          text('文本_经验', 'number', '', { pin: {}, on: 'bar.track' }),
        ]),
      ]),
      row({ skin: 'panel.parchment', gap: 12, shown: 是否解锁('否') }, [
        icon('lock', 40),
        text('文本_解锁条件', 'body', '', { wrap: true, grow: 1 }),
      ]),
      column({ skin: 'panel.parchment', gap: 8, shown: 是否解锁('是') }, [
        row({ along: 'between' }, [
          row({ gap: 6 }, [text('', 'note', '今日贡献', { ink: 'inkSoft' }), text('文本_今日贡献', 'label')]),
          row({ gap: 6 }, [icon('medal', 28), text('文本_总贡献', 'label')]),
        ]),
        progress('进度条_贡献', 'sky'),
        row({ along: 'between' }, [
          row({ gap: 6 }, [icon('experience', 26), text('文本_每次经验', 'note', '经验+{num}')]),
          row({ gap: 6, shown: 快速作战('否') }, [icon('medal', 26), text('文本_每次贡献', 'note', '贡献+{num}')]),
        ]),
      ]),
      row({ minHeight: 30, along: 'center', gap: 10, shown: 是否解锁('是') }, [
        text('文本_剩余次数', 'label', '', { shown: 是否显示倒计时('否') }),
        text('', 'note', '距离补满', { ink: 'inkSoft', shown: 是否显示倒计时('是') }),
        countdown('文本_倒计时', { shown: 是否显示倒计时('是') }),
        text('文本_快速作战提示', 'note', '每{time}小时可捐献一次', { ink: 'inkSoft', shown: 快速作战('是') }),
      ]),
      row({ gap: 14, along: 'center', shown: 是否解锁('是') }, [
        paidWith('按钮_钻石捐献', 'diamond', '捐献'),
        paidWith('按钮_金币捐献', 'gold', '捐献'),
      ]),
      row({ along: 'center', shown: 是否解锁('否') }, [button('按钮_前往', 'primary', '知道了', { minWidth: 240 })]),
    ]),
  ),
};
