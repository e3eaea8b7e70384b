/*
 * Supplies samples for three games of luck that sit as tabs in one window. Small builders make
 * prices, prizes, beasts and tasks, and the pages place the results in numbered slots. Each page
 * function fills its slots first and then calls inWindow. Prizes are shared between two of the
 * games: one shows them with their names, the other passes them through alone to drop the name.
 */
import { cell, inWindow } from '.';
import type { Samples, Window } from '.';

/**
 * Holds no chosen, so the beast page passes it as it is and the other two spread it and add 1 or
 * 2, the positions of their tabs.
 */
const window: Window = {
  title: ['活动', 'Events'],
  tabs: [
    [['神兽拼图', 'Beast Board'], 2, 'menu'],
    [['幸运夺宝', 'Lucky Hoard'], 1, 'dice'],
    [['开工福利', 'Back to Work'], false, 'gift'],
  ],
};

/**
 * The amount is given for the whole button, not per draw: ten draws are price(360) beside
 * price(40) for one, which is less than ten times 40.
 */
const price = (amount: number) => ({ 文本_需要数量: amount, 组件_通用_资源: { icon: 'diamond' } }) as const;
const times = { 文本_开始时间: '2026-12-25 00:00:00', 文本_结束时间: '2026-12-27 23:59:59' } as const;

/**
 * The rest parameter takes its types from cell, so the arguments after the name follow the
 * signature of cell and a change there is checked at each prize.
 */
const prize = (name: readonly [string, string], ...look: Parameters<typeof cell>) =>
  ({ 内容: { 组件_通用_物品: cell(...look), 文本_名字: name } }) as const;
/**
 * Picks the cell out of a named prize and wraps it again without 文本_名字. It builds a new object, so
 * chest or ticket can still be used with their names elsewhere.
 */
const alone = ({ 内容: { 组件_通用_物品 } }: ReturnType<typeof prize>) => ({ 内容: { 组件_通用_物品 } });

const blueprint = prize(['蓝图', 'Blueprint'], 'research', 4, 4);
const chest = prize(['金币宝箱', 'Gold Chest'], 'chestGold', 4, 1);
const whistle = prize(['训练哨', 'Drill Whistle'], 'speedUpTrain', 3, 1);
const diamonds = prize(['钻石', 'Diamonds'], 'diamond', 5, 100);
const ticket = prize(['高级招募令', 'Golden Ticket'], 'ticketGold', 5, 1);

const drawn = { 内容: { 组件_通用_物品: cell('diamond', 5, 30), 已抽: '是' } } as const;

/**
 * Appears twice on its page: once as it is and once spread with a colour and 已购买, so both packs
 * keep the same contents.
 */
const pack = {
  背景: { icon: 'backdrops/festival' },
  文本_名字: ['晨间咖啡', 'Morning Coffee'],
  文本_描述: ['新的一周，从容开始', 'A good start for a new week'],
  文本_倒计时: '09:12:40',
  list: [cell('diamond', 5, 60), cell('energy', 3, 2), cell('speedUpTrain', 3, 6)],
  组件_通用_物品: cell('diamond', 5, 15),
  按钮_购买: { title: '￥6', 文本_需要数量: '￥18' },
} as const;

/**
 * The const assertion keeps the icon as a literal type such as 'goods/beastKylin', so the name can
 * be checked against the known pictures.
 */
const beast = (kind: 'Dragon' | 'Kylin' | 'Phoenix') => ({ icon: `goods/beast${kind}` }) as const;
const [dragon, kylin, phoenix] = [beast('Dragon'), beast('Kylin'), beast('Phoenix')] as const;
/**
 * Puts a beast on the front of a turned slot. Slots that stay closed do not use it and are simply
 * left out of the page.
 */
const open = (animal: ReturnType<typeof beast>) => ({ 翻开: '是', 正面: animal }) as const;
/**
 * Without an argument the count passed on is undefined, as for the badge shown beside a separate
 * 文本_拥有; the task rewards pass 1.
 */
const badgeOf = (count?: number) => cell('goods/pawBadge', 4, count);
/**
 * The same line object stands twice in group, and group twice in the preview, so a change here
 * shows in each of those places.
 */
const line = { list: [dragon, kylin, phoenix], list1: [cell('energy', 3, 1)] } as const;
const group = { 文本_标题: ['三兽聚首', 'All Three'], list: [line, line] } as const;
/**
 * The progress text and the state are independent arguments, so they have to be chosen to fit:
 * '10/10' goes with 未领取, '1/3' with 不可领取.
 */
const task = (words: readonly [string, string], progress: string, state: '不可领取' | '未领取' | '已领取') =>
  ({ 组件_任务描述: words, 文本_任务进度: progress, 状态: state, list: [badgeOf(1)] }) as const;
const tasks = [
  task(['合成10次士兵', 'Merge soldiers 10 times'], '10/10', '未领取'),
  task(['击败3只野怪', 'Beat 3 monsters'], '1/3', '不可领取'),
  task(['使用一次加速', 'Speed something up'], '1/1', '已领取'),
] as const;

/** Draws for which luck decides. */
export default {
  'ui://activityLuckyTreasure/组件_活动_幸运夺宝': (page, fill) => {
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/festival' },
      ...times,
      文本_活动倒计时: '31:42:10',
      文本_可夺宝次数: { count: 42 },
      文本_额外奖励: ['高级招募令*1', 'Golden Ticket*1'],
      文本_免费倒计时: '02:14:09',
      按钮_1: price(40),
      按钮_10: price(360),
      组件_进度: 60,
      组件_幸运夺宝_项1: blueprint,
      组件_幸运夺宝_项2: chest,
      组件_幸运夺宝_项3: whistle,
      组件_幸运夺宝_项4: diamonds,
      组件_幸运夺宝_项5: whistle,
      组件_幸运夺宝_项6: { ...ticket, 亮: '是' },
      组件_幸运夺宝_项7: blueprint,
      组件_幸运夺宝_项8: diamonds,
      组件_幸运夺宝_项9: ticket,
      组件_幸运夺宝_项10: chest,
    });
    inWindow(page, fill, { ...window, chosen: 1 });
  },
  'ui://activityLuckyTreasure/组件_幸运夺宝_项': { ...ticket, 亮: '是' },

  'ui://activity/组件_活动_开工福利': (page, fill) => {
    // Slots 1 and 6 hold the prize already drawn, and slot 4 adds 亮 to a spread copy, which leaves
    // the same ticket in slot 8 unlit.
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/festival' },
      ...times,
      文本_次数: 2,
      组件_奖项1: drawn,
      组件_奖项2: alone(chest),
      组件_奖项3: alone(whistle),
      组件_奖项4: { ...alone(ticket), 亮: '是' },
      组件_奖项5: alone(diamonds),
      组件_奖项6: drawn,
      组件_奖项7: alone(whistle),
      组件_奖项8: alone(ticket),
      list: [pack, { ...pack, 颜色: '蓝', 状态: '已购买' }],
    });
    inWindow(page, fill, { ...window, chosen: 2 });
  },
  'ui://activity/组件_开工福利_奖项': drawn,
  'ui://activity/组件_开工福利_礼包': pack,

  'ui://activitySacredAnimalDraw/组件_活动_神兽拼图': (page, fill) => {
    // Slots 1, 2, 3, 5 and 9 are open; 4, 6, 7 and 8 are not given any content. 亮 is set on line0
    // by hand and is not worked out from the open slots.
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/festival' },
      ...times,
      list: [dragon, dragon, dragon],
      组件_通用_物品: badgeOf(),
      文本_拥有: { count: 12 },
      文本_重置次数: { count: 4 },
      按钮_重置: price(50),
      组件_神兽拼图_项1: open(kylin),
      组件_神兽拼图_项2: open(dragon),
      组件_神兽拼图_项3: open(phoenix),
      组件_神兽拼图_项5: open(phoenix),
      组件_神兽拼图_项9: open(kylin),
      line0: { 亮: '是' },
    });
    inWindow(page, fill, window);
  },
  'ui://activitySacredAnimalDraw/组件_神兽拼图_项': open(dragon),
  'ui://activitySacredAnimalDraw/组件_神兽': phoenix,
  'ui://activitySacredAnimalDraw/组件_活动_神兽拼图_获得奖励': {
    文本_标题: ['神龙齐聚', 'Three Dragons'],
    list: [dragon, dragon, dragon],
    list1: [cell('diamond', 5, 150), cell('ticketGold', 5, 1)],
  },
  'ui://activitySacredAnimalDraw/组件_活动_神兽拼图_奖励预览': { list: [group, group] },
  'ui://activitySacredAnimalDraw/组件_神兽拼图_奖励组': group,
  'ui://activitySacredAnimalDraw/组件_神兽拼图_奖励': line,
  'ui://activitySacredAnimalDraw/组件_活动_神兽拼图_获取弹药': { list: tasks },
  'ui://activitySacredAnimalDraw/组件_神兽拼图_任务': tasks[0],
  'ui://activitySacredAnimalDraw/组件_神兽拼图_购买': {
    组件_通用_物品: badgeOf(),
    文本_描述: { count: 3, max: 30 },
    按钮_买一箱: price(20),
    按钮_买十箱: price(180),
  },
} satisfies Samples;
