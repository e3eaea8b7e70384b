import {
  any,
  button,
  column,
  fullScreen,
  goods,
  help,
  icon,
  list,
  loader,
  openPage,
  pages,
  popup,
  popupPage,
  progress,
  rewards,
  row,
  skin,
  text,
  use,
  view,
} from './blocks';
import type { Page, Piece, Pieces } from './blocks';

/**
 * Two views read this group from opposite sides: the head shows 按钮_启动令牌 on '是', and 组件_挑战通信证_分页_奖励
 * shows 按钮_充值 on '否'.
 */
const 是否购买 = pages('是否购买', '是', '否');
const 位置 = pages('位置', '前', '中间', '后');
/**
 * Picks what stands below the level shield in ladder. Each page has one entry there: a claim
 * button, a button to raise the level, or one of two notes.
 */
const 状态 = pages('状态', '可领取', '已领取', '提升', '未达到');
/**
 * '未解锁' puts a lock on the left card and '已领取' a check; '已解锁' leaves the corner empty.
 */
const 左状态 = pages('左状态', '未解锁', '已解锁', '已领取');
/**
 * The right track has no lock, so this needs just the two pages, and '已领取' brings the check.
 */
const 右领取状态 = pages('右领取状态', '未领取', '已领取');
/**
 * '单' and '双' both show the marigold fill in full; '无' leaves the bare bar.
 */
const 灌满状态 = pages('灌满状态', '无', '单', '双');
/**
 * '1' to '4' are the number of goods on the left card. '0' and '5' replace the goods by one large
 * cell with a caption, and '无' matches neither.
 */
const 左布局 = pages('左布局', '0', '1', '2', '3', '4', '5', '无');
/**
 * Counts from zero, unlike the left side: '0' shows one good, '1' two and '2' three.
 */
const 右布局 = pages('右布局', '0', '1', '2', '无');
/**
 * Decides on the second row of 组件_王者令牌_购买等级; the first row isn't tied to a page.
 */
const 可购买 = pages('可购买', '否', '是');

/**
 * Side of a good while there is room. The left share of 272 less padding of 8 on both sides leaves
 * 256: three goods need 3 x 78 + 2 x 8 = 250, but four would need 336, while four of 58 take 232 +
 * 24 = 256 exactly. On the right 200 is left, so there three goods already need the small size.
 */
const CELL = 78;
/** Where a track has as many goods as it can. */
const SMALL = { width: 58, height: 58 };

/** Marks on the corner of a track's card. */
const taken = (shown: Page): Piece => icon('check', 44, { pin: { right: -10, top: -12 }, shown });

/**
 * The share is a weight, yet close to pixels: a row of 624 less the ladder's 124 and two gaps of 4
 * leaves 492, and the shares 272 and 216 add up to 488.
 */
const track = (share: number, content: Pieces): Piece =>
  row({ skin: 'card.normal', grow: share, height: 142, gap: 8, along: 'center', pad: 8 }, content);

/**
 * The middle of a row. Its height of 158 equals that of step, not the 142 of the cards, so the bar
 * pinned to top and bottom runs through the whole row. The fill of 16 leaves 3 of the 22 wide
 * track free on either side.
 */
const ladder: Piece = column({ width: 124, height: 158, across: 'center' }, [
  skin('', 'bar.track', { pin: { top: 0, bottom: 0 }, width: 22 }),
  skin('', 'bar.fill.marigold', { pin: { top: 0, bottom: 0 }, width: 16, shown: any(灌满状态('单'), 灌满状态('双')) }),
  row({ skin: 'levelShield', width: 56, along: 'center' }, [text('文本_等级', 'number')]),
  row({ pad: [0, 16, 0, 0] }, [
    button('按钮_领取奖励', 'smallClaim', '领取奖励', { width: 112, shown: 状态('可领取') }),
    button('按钮_提升等级', 'small', '提升等级', { width: 112, shown: 状态('提升') }),
    row({ skin: 'row.odd', pad: [8, 4], shown: 状态('未达到') }, [text('', 'note', '未达到', { ink: 'inkSoft' })]),
    row({ skin: 'row.odd', pad: [8, 4], shown: 状态('已领取') }, [text('', 'note', '已领取', { ink: 'good' })]),
  ]),
]);

/**
 * Shares its cell between 建筑 on '0' and 行军 on '5'. The goods at alpha 0 cover the cell on both
 * pages without hiding what is below, so they have to keep the cell's size of 104. Cell, gap and
 * caption take 104 + 8 + 136 = 248 of the 256 inside the left card.
 */
const special: Piece = row({ gap: 8, shown: any(左布局('0'), 左布局('5')) }, [
  row({ skin: 'cell.5', width: 104, height: 104, along: 'center', pad: 0 }, [
    use('组件_通用_建筑', 'ui://common/组件_通用_建筑', { width: 92, height: 92, shown: 左布局('0') }),
    row({ width: 92, height: 92, shown: 左布局('5') }, [use('组件_通用_行军', 'ui://common/组件_通用_行军', { pin: {} })]),
    goods('组件_通用_物品_tip', 104, { pin: 0, alpha: 0 }),
  ]),
  text('文本_道具', 'note', '', { wrap: true, width: 136 }),
]);

/**
 * Goods are shown cumulatively: each slot lists its own page and all fuller ones, so 左布局 '3' shows
 * the slots 1 to 3 and hides 4. The earlier slots shrink through when on the fullest page; the
 * last slot appears on that page alone and therefore takes SMALL directly. A new page has to be
 * added to every slot it should fill.
 */
const step = view(
  { start: [位置('中间')] },
  row({ width: 624, height: 158, gap: 4, along: 'center' }, [
    track(272, [
      goods('组件_通用_物品_左_1', CELL, {
        shown: any(左布局('1'), 左布局('2'), 左布局('3'), 左布局('4')),
        when: [[左布局('4'), SMALL]],
      }),
      goods('组件_通用_物品_左_2', CELL, { shown: any(左布局('2'), 左布局('3'), 左布局('4')), when: [[左布局('4'), SMALL]] }),
      goods('组件_通用_物品_左_3', CELL, { shown: any(左布局('3'), 左布局('4')), when: [[左布局('4'), SMALL]] }),
      goods('组件_通用_物品_左_4', CELL, { shown: 左布局('4'), ...SMALL }),
      special,
      icon('lock', 40, { pin: { right: -6, top: -12 }, shown: 左状态('未解锁') }),
      taken(左状态('已领取')),
    ]),
    ladder,
    track(216, [
      goods('组件_通用_物品_右_1', CELL, {
        shown: any(右布局('0'), 右布局('1'), 右布局('2')),
        when: [[右布局('2'), SMALL]],
      }),
      goods('组件_通用_物品_右_2', CELL, { shown: any(右布局('1'), 右布局('2')), when: [[右布局('2'), SMALL]] }),
      goods('组件_通用_物品_右_3', CELL, { shown: 右布局('2'), ...SMALL }),
      taken(右领取状态('已领取')),
    ]),
  ]),
);

/** A ladder's head: how far the player is, and until when he can go on. */
const head: Piece = row({ height: 200, pad: [12, 10] }, [
  loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/hall' }),
  loader('', [146, 198], { shows: 'halves/aldemar', pin: { left: 36, bottom: 0 } }),
  row({ grow: 1 }, []),
  column({ skin: 'panel.dark', width: 400, gap: 10, pad: [16, 12] }, [
    row({ gap: 12 }, [
      row({ skin: 'levelShield', width: 56, along: 'center' }, [text('文本_等级', 'number')]),
      column({ grow: 1, gap: 6 }, [
        row({ gap: 8 }, [
          text('文本_赛季', 'note', '第{period}赛季'),
          text('文本_积分说明', 'note', '每{num}分升1级', { grow: 1, align: 'end' }),
        ]),
        progress('进度条', 'marigold', { title: 'valueAndMax' }),
      ]),
    ]),
    row({ gap: 6 }, [icon('time', 26), text('文本_倒计时', 'note')]),
    row({ gap: 10 }, [
      button('按钮_前往', 'secondary', '前往', { grow: 1 }),
      button('按钮_启动令牌', 'primary', '启用令牌', { grow: 1, shown: 是否购买('是') }),
    ]),
  ]),
]);

/**
 * The type parameters carry the three names into the piece's type, so both rows can share one
 * shape under different names. The description comes first in the arguments although the title is
 * drawn above it. The button gets no words here.
 */
const buyRow = <D extends string, T extends string, B extends string>(
  desc: D,
  title: T,
  buy: B,
  shown?: Page,
): Piece<D | T | B> =>
  row({ skin: 'card.normal', gap: 12, shown }, [
    icon('up', 64),
    column({ grow: 1, gap: 4 }, [
      text(title, 'label', '提升{level}级'),
      text(desc, 'note', '立刻获得{level}级的奖励', { ink: 'inkSoft', wrap: true }),
    ]),
    button(buy, 'smallPrimary', '', { width: 130 }),
  ]);

const 选中 = pages('选中', '否', '是');
/**
 * Also lends its type to the state parameter of tier.
 */
const 初阶状态 = pages('初阶状态', '不可领取', '可领取', '已领取');
/**
 * A group of its own, so that the two tiers of one row can be at different stages. Its pages have
 * to keep the order of 初阶状态, because tier reads them by position.
 */
const 高阶状态 = pages('高阶状态', '不可领取', '可领取', '已领取');

/** One of the two rewards for so many points. */
const tier = <L extends string, B extends string>(words: string, name: L, take: B, state: typeof 初阶状态): Piece<L | B> => {
  // Unpacked by position: '不可领取' shows the note, '可领取' the claim button and '已领取' the closing
  // note. Reordering the pages of a group would move the button to another stage without any name
  // here telling so.
  const [ahead, waiting, done] = state.each;
  return row({ gap: 10 }, [
    text('', 'note', words, { ink: 'inkSoft', width: 56 }),
    rewards(name, 68, { width: 296 }),
    text('', 'note', '未达到', { ink: 'inkSoft', shown: ahead }),
    button(take, 'smallClaim', '领取', { width: 110, shown: waiting }),
    text('', 'note', '已领取', { ink: 'good', shown: done }),
  ]);
};

/**
 * Has the group name '状态' like the one for the ladder, but other pages, hence the separate
 * constant. It belongs to 组件_挑战_行, where each page shows one of two buttons or the closing note.
 */
const 任务状态 = pages('状态', '前往', '领取', '已领取');

/**
 * Both the full screen and 组件_王者令牌_分页_奖励 list the same row, so a change to step reaches both. In
 * the purchase popup the invisible goods again span the whole box of 110 over 行军 and 建筑.
 */
export default {
  组件_王者令牌_主页: fullScreen(
    '赛季令牌',
    [
      head,
      row({ skin: 'panel.footer', height: 56, along: 'between', pad: [24, 0] }, [
        row({ gap: 8 }, [icon('vip', 36), text('', 'label', '令牌奖励')]),
        text('', 'label', '免费奖励'),
      ]),
      list('list', 'ui://permit/组件_王者令牌_行', { grow: 1, pad: [8, 14], scroll: 'vertical' }),
    ],
    { titled: help({ pin: { right: 12, top: 8 } }) },
  ),
  组件_王者令牌_行: step,

  组件_王者令牌_购买弹窗: popup('赛季令牌', { width: 600, height: 940 }, [
    row({ gap: 12 }, [
      column({ skin: 'card.normal', grow: 1, height: 190, across: 'center', gap: 6 }, [
        row({ width: 110, height: 110, along: 'center' }, [
          use('组件_通用_行军', 'ui://common/组件_通用_行军', { pin: { top: 80 } }),
          goods('组件_通用_物品_tip1', 110, { pin: 0, alpha: 0 }),
        ]),
        text('文本_描述1', 'note', '', { wrap: true, align: 'center' }),
      ]),
      column({ skin: 'card.normal', grow: 1, height: 190, across: 'center', gap: 6 }, [
        row({ width: 110, height: 110, along: 'center' }, [
          use('组件_通用_建筑', 'ui://common/组件_通用_建筑', { width: 110, height: 110, pin: { top: 25 } }),
          goods('组件_通用_物品_tip2', 110, { pin: 0, alpha: 0 }),
        ]),
        text('文本_描述2', 'note', '', { wrap: true, align: 'center' }),
      ]),
    ]),
    text('', 'label', '全部等级的奖励'),
    column({ skin: 'panel.board', grow: 1 }, [
      list('list', 'ui://common/组件_通用_物品', {
        columns: 4,
        cell: 104,
        gap: 12,
        lineGap: 12,
        along: 'center',
        grow: 1,
        scroll: 'vertical',
      }),
    ]),
    row({ along: 'center' }, [button('按钮_购买', 'primary', '', { width: 260, greys: true })]),
  ]),

  组件_王者令牌_购买等级: popup('购买等级', { gap: 14 }, [
    buyRow('文本_描述1', 'title1', '按钮_购买1'),
    buyRow('文本_描述2', 'title2', '按钮_购买2', 可购买('是')),
  ]),

  // The same ladder by points, for full screens with tabs: a window is too narrow for its two tracks
  组件_王者令牌_分页_奖励: openPage([
    column({ skin: 'panel.board', grow: 1, pad: [0, 12], gap: 10 }, [
      row({ pad: [16, 0] }, [text('文本_当前积分', 'label', '当前积分：{num}')]),
      list('list', 'ui://permit/组件_王者令牌_行', { grow: 1, pad: [8, 14], scroll: 'vertical' }),
    ]),
  ]),
  // And the tasks of a day, for windows with tabs
  组件_挑战通信证_主页: column({ width: 600, height: 900, tall: true }, [
    use('组件_通用_弹窗', 'ui://common/模板_通用_弹框_分页', { pin: 0 }),
  ]),
  组件_挑战通信证_分页_奖励: popupPage([
    row({ gap: 16, along: 'between' }, [
      text('文本_当前积分', 'label', '当前积分：{num}'),
      text('文本_进度', 'label', ''),
      row({ gap: 6 }, [icon('time', 26), text('文本_时间', 'note')]),
    ]),
    list('list', 'ui://permit/组件_挑战通信证_行', { grow: 1, gap: 10, scroll: 'vertical' }),
    row({ gap: 12, along: 'center' }, [
      button('按钮_充值', 'primary', '', { width: 220, shown: 是否购买('否') }),
      button('按钮_一键领取', 'claim', '一键领取', { width: 220 }),
    ]),
  ]),
  组件_挑战通信证_行: column({ skin: 'card.normal', gap: 8, when: [[选中('是'), { skin: 'card.selected' }]] }, [
    text('文本_标题', 'label'),
    tier('初级', 'list_初阶', '按钮_初阶奖励', 初阶状态),
    tier('高级', 'list_高阶', '按钮_高阶奖励', 高阶状态),
  ]),
  组件_挑战通信证_分页_挑战: popupPage([list('list', 'ui://permit/组件_挑战_行', { grow: 1, gap: 10, scroll: 'vertical' })]),
  组件_挑战_行: row({ skin: 'card.normal', gap: 12 }, [
    column({ grow: 1, gap: 8 }, [
      row({ gap: 10 }, [text('文本_名字', 'label'), text('文本_进度', 'note', '', { ink: 'inkSoft' })]),
      rewards('rewardList', 72),
    ]),
    button('按钮_前往', 'small', '前往', { width: 120, shown: 任务状态('前往') }),
    button('按钮_领取', 'smallClaim', '领取', { width: 120, shown: 任务状态('领取') }),
    text('', 'note', '已领取', { ink: 'good', shown: 任务状态('已领取') }),
  ]),
};
