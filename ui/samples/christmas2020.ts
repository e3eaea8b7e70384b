/*
 * Supplies samples for the larger Christmas event, whose seven tabs each have a page function
 * here. A page fills its own fields and then calls inWindow with the index of its tab. Cells,
 * prices, wishes and the tree's ornaments are built once at the top and reused by the pages and by
 * the entries for single parts, while the exchange list comes from another module.
 */
import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';
import { exchanges } from './exchanges';

const window = (chosen: number): Window => ({
  title: ['圣诞快乐', 'Merry Christmas'],
  tabs: [
    [['圣诞好礼', 'Gifts'], 2, 'gift'],
    [['惊喜特权', 'Surprise'], true, 'magicBox'],
    [['装扮圣诞树', 'The Tree'], true, 'wood'],
    [['圣诞祈福', 'Wishes'], 1, 'wishStar'],
    [['祈福礼包', 'Wish Packs'], false, 'resourceBox'],
    [['圣诞礼包', 'Packs'], false, 'chestGold'],
    [['限时兑换', 'Exchange'], 1, 'swap'],
  ],
  chosen,
  scene: 'ui://activityChristMas2020/组件_圣诞夜',
});

/**
 * Gives both languages from one number, so dayOf(3) yields '第3天福利' and 'Gifts of day 3'.
 */
const dayOf = (day: number) => [`第${day}天福利`, `Gifts of day ${day}`] as const;
const [ball, star, stone, diamonds] = [
  cell('goods/glassBall', 3, 5),
  cell('goods/snowStar', 4, 10),
  cell('goods/wishStone', 4, 10),
  cell('diamond', 5, 30),
];
/**
 * Day 1 stands last because it is 已领取, behind the days still to come. Days 2 and 3 are 未领取, which
 * agrees with the 2 on the gifts tab, though that number is typed separately.
 */
const days: SampleAt<'ui://common/组件_通用_登录奖励'>[] = [
  { 组件_任务描述: dayOf(2), list: [stone, ball], 状态: '未领取' },
  { 组件_任务描述: dayOf(3), list: [star, diamonds], 状态: '未领取' },
  { 组件_任务描述: dayOf(4), list: [ball] },
  { 组件_任务描述: dayOf(5), list: [stone, star] },
  { 组件_任务描述: dayOf(6), list: [ball, star] },
  { 组件_任务描述: dayOf(1), list: [ball, star], 状态: '已领取' },
];
const time = { 文本_开始时间: '2026-12-21 00:00:00', 文本_结束时间: '2026-12-27 23:59:59' };
/**
 * Zero-based positions in the tabs of window: the tree is the third tab and so has 2. The first
 * two pages pass 0 and 1 directly. Inserting or moving a tab requires new numbers here, or a page
 * opens with the wrong tab chosen.
 */
const PLACES = { tree: 2, wishes: 3, wishPacks: 4, packs: 5, exchange: 6 };

/**
 * Makes the keys 饰1 to 饰18 from the indexes 0 to 17. The test looks at the index, not at the
 * number in the key, so 饰1 to 饰11 are true and 饰12 to 饰18 false. The result is typed by string
 * keys, so the compiler does not check the names.
 */
const hung = Object.fromEntries(Array.from({ length: 18 }, (_, i) => [`饰${i + 1}`, i < 11]));
const price = { 组件_通用_资源: { icon: 'goods/wishStone' } } as const;
const snowman = { 组件_通用_物品: cell('goods/giftBox3', 4), 文本_名字: ['雪人', 'Snowman'] } as const;
/**
 * The second wish is the selected one and also the single-wish sample. Its picture and name are
 * repeated by hand on the wishes page, as 目标 and 文本_名字, so they have to change together.
 */
const wishes: SampleAt<'ui://activityChristMas2020/组件_祈福_心愿'>[] = [
  { ...snowman, 文本_描述: ['全军生命提高3%。', 'All your soldiers have 3% more life.'] },
  {
    组件_通用_物品: cell('goods/giftBox4', 5),
    文本_名字: ['冬日圣树', 'Winter Tree'],
    文本_描述: ['民居金币产量提高3%。', 'Dwellings yield 3% more gold.'],
    选中: 'yes',
  },
];

export default {
  'ui://activityChristMas2020/组件_圣诞夜': {},
  'ui://activityChristMas2020/组件_圣诞节2020_福利'(page, fill) {
    fill(page, { ...time, list: days });
    inWindow(page, fill, window(0));
  },
  'ui://activityChristMas2020/组件_圣诞节2020_惊喜'(page, fill) {
    fill(page, { 文本_倒计时: '71:47:20' });
    inWindow(page, fill, window(1));
  },
  'ui://activityChristMas2020/组件_圣诞节2020_装扮'(page, fill) {
    // A score of 35 is past the marks 10 and 30, so those bars are at 100, and short of 60, where
    // the bar is at 20 and no 状态 is given. The map over the cells names its parameter after the
    // field, which lets the shorthand wrap each cell.
    fill(page, {
      ...time,
      组件_圣诞树: { 树: hung },
      文本_积分: 35,
      list: [
        { 进度条: 100, 组件_宝箱: { label: 10, 状态: '已领取' } },
        { 进度条: 100, 组件_宝箱: { label: 30, 状态: '可领取' } },
        { 进度条: 20, 组件_宝箱: { label: 60 } },
      ],
      list_物品: [ball, cell('goods/treeCandle', 3, 2), cell('goods/gingerStar', 3, 7)].map((组件_通用_物品) => ({
        组件_通用_物品,
      })),
      红点: 'yes',
    });
    inWindow(page, fill, window(PLACES.tree));
  },
  'ui://activityChristMas2020/组件_圣诞树': { 树: hung },
  'ui://activityChristMas2020/组件_装饰': { 组件_通用_物品: ball },
  'ui://activityChristMas2020/组件_装扮_飞特效': { icon: 'goods/glassBall' },
  'ui://activityChristMas2020/组件_圣诞节2020_祈福'(page, fill) {
    // Ten wishes cost 90, less than ten times the single price of 10. With 35 in hand, one wish is
    // affordable and ten are not.
    fill(page, {
      ...time,
      组件_雪球: { 球: { 已选: 'yes', 目标: 'goods/giftBox4' } },
      文本_名字: ['冬日圣树', 'Winter Tree'],
      进度条: 64,
      组件_通用_物品: cell('goods/wishStone', 4),
      文本_数量: 35,
      按钮_祈福1: { ...price, title: ['祈福1次', 'Wish x1'], 文本_需要数量: 10 },
      按钮_祈福2: { ...price, title: ['祈福10次', 'Wish x10'], 文本_需要数量: 90 },
    });
    inWindow(page, fill, window(PLACES.wishes));
  },
  'ui://activityChristMas2020/组件_雪球': { 球: { 已选: 'yes', 目标: 'goods/giftBox4' } },
  'ui://activityChristMas2020/组件_暴击表现': {},
  'ui://activityChristMas2020/组件_祈福_选择': { list: wishes },
  'ui://activityChristMas2020/组件_祈福_心愿': wishes[1]!,
  'ui://activityChristMas2020/组件_圣诞节2020_祈福礼包'(page, fill) {
    fill(page, {
      文本_倒计时: '71:47:20',
      list: [{ 文本_标题: ['一个小心愿', 'A Small Wish'], list: [stone], 按钮_确定: ['￥6', '$0.99'] }],
    });
    inWindow(page, fill, window(PLACES.wishPacks));
  },
  'ui://activityChristMas2020/组件_圣诞节2020_礼包'(page, fill) {
    fill(page, {
      文本_倒计时: '71:47:20',
      icon: 'castle',
      文本_皮肤: ['星树小镇', 'Star Lodge'],
      按钮_购买1: { title: ['购买1个', 'Buy 1'], 文本_需要数量: ['￥6', '$0.99'] },
      文本_必得: ['必然获得：3-10个星树小镇碎片', 'Always: 3-10 fragments'],
      列表_必得: [star],
      list: [stone, ball, diamonds],
    });
    inWindow(page, fill, window(PLACES.packs));
  },
  'ui://activityChristMas2020/组件_圣诞节2020_兑换'(page, fill) {
    fill(page, { 文本_倒计时: '71:47:20', list: exchanges });
    inWindow(page, fill, window(PLACES.exchange));
  },
} satisfies Samples;
