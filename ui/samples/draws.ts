import { cell, inWindow } from '.';
import type { Samples, Window } from '.';

const window: Window = {
  title: ['活动', 'Events'],
  tabs: [
    [['神兽拼图', 'Beast Board'], 2, 'menu'],
    [['幸运夺宝', 'Lucky Hoard'], 1, 'dice'],
    [['开工福利', 'Start Gifts'], false, 'gift'],
  ],
};

const price = (amount: number) => ({ 文本_需要数量: amount, 组件_通用_资源: { icon: 'diamond' } }) as const;
const times = { 文本_开始时间: '2026-12-25 00:00:00', 文本_结束时间: '2026-12-27 23:59:59' } as const;

const prize = (name: readonly [string, string], ...look: Parameters<typeof cell>) =>
  ({ 内容: { 组件_通用_物品: cell(...look), 文本_名字: name } }) as const;
const alone = ({ 内容: { 组件_通用_物品 } }: ReturnType<typeof prize>) => ({ 内容: { 组件_通用_物品 } });

const blueprint = prize(['蓝图', 'Blueprint'], 'research', 4, 4);
const chest = prize(['金币宝箱', 'Gold Chest'], 'chestGold', 4, 1);
const whistle = prize(['训练哨', 'Drill Whistle'], 'speedUpTrain', 3, 1);
const diamonds = prize(['钻石', 'Diamonds'], 'diamond', 5, 100);
const ticket = prize(['高级招募令', 'Golden Ticket'], 'ticketGold', 5, 1);

const drawn = { 内容: { 组件_通用_物品: cell('diamond', 5, 30), 已抽: '是' } } as const;

const pack = {
  背景: { icon: 'backdrops/festival' },
  文本_名字: ['晨间咖啡', 'Morning Coffee'],
  文本_描述: ['新的一周，从容开始', 'A good start for a new week'],
  文本_倒计时: '09:12:40',
  list: [cell('diamond', 5, 60), cell('energy', 3, 2), cell('speedUpTrain', 3, 6)],
  组件_通用_物品: cell('diamond', 5, 15),
  按钮_购买: { title: '￥6', 文本_需要数量: '￥18' },
} as const;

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
} satisfies Samples;
