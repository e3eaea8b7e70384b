import { cell, inWindow } from '.';
import type { Samples, Window } from '.';
import { exchanges } from './exchanges';

const window: Window = {
  title: ['限时活动', 'Limited Events'],
  tabs: [
    [['星辰祈福', 'Star Wishes'], 1, 'wishStar'],
    [['神秘宝藏', 'Old Treasure'], false, 'treasureMap'],
    [['装备重铸', 'Recasting'], false, 'forge'],
  ],
};

const price = (amount: number) => ({ 文本_需要数量: amount, 组件_通用_资源: { icon: 'diamond' } }) as const;
const gems = (amount: number) => cell('goods/starGem', 5, amount);

const sky = { 球: { 颜色: '4' }, 星1: { 亮: '是' }, 星2: { 亮: '是' } } as const;

const worth = (amount: number, tickets: number, star: number) =>
  ({
    组件_球: { 颜色: '4' },
    列表_星: star,
    状态: '2',
    组件_物品1: { 组件_通用_物品: gems(amount), 组件_名字: ['无限制', 'No limit'] },
    组件_物品2: { 组件_通用_物品: cell('ticketGold', 5, tickets), 组件_名字: ['剩余次数2/3', 'Left: 2/3'] },
  }) as const;

const choice = { 组件_通用_物品: gems(4), 选择框: '有' } as const;
const chance = (words: readonly [string, string], num: string) => ({ 文本_描述: words, 文本_数值: { num } }) as const;

export default {
  'ui://activityStarPray/组件_活动_星辰祈福': (page, fill) => {
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/starMap' },
      文本_开始时间: '2026-12-21 00:00:00',
      文本_结束时间: '2026-12-27 23:59:59',
      状态: '进行中',
      奖励: 'yes',
      组件_星辰祈福_表现: sky,
      文本_成功次数: { num: 3 },
      list: [gems(4), cell('ticketGold', 5, 2)],
      按钮_开始: price(80),
      按钮_高级: price(50),
    });
    inWindow(page, fill, window);
  },
  'ui://activityStarPray/组件_星辰祈福_表现': sky,
  'ui://activityStarPray/组件_星辉球': { 颜色: '5' },
  'ui://activityStarPray/组件_星辰祈福_预览': {
    组件_通用_弹窗: { 组件_通用_弹窗: { title: ['奖励预览', 'What You Can Get'] } },
    list: [worth(8, 4, 3), worth(4, 2, 2), worth(2, 1, 1)],
  },
  'ui://activityStarPray/组件_星辰祈福_页签': { 组件_球: { 颜色: '3' }, 状态: '选中' },
  'ui://activityStarPray/组件_星辰祈福_预览行': worth(8, 4, 3),
  'ui://activityStarPray/组件_星辰祈福_奖励': {
    list: [choice, { 组件_通用_物品: cell('ticketGold', 5, 2), 组件_名字: ['剩余次数\n2/3', 'Left:\n2/3'] }],
  },
  'ui://activityStarPray/组件_星辰祈福_奖励项': choice,
  'ui://activityStarPray/组件_星辰祈福_概率': {
    列表: [{ title: ['星辉星级概率', 'Stars'] }, chance(['1星', 'Stars: 1'], '80.00'), chance(['2星', 'Stars: 2'], '17.00')],
  },
  'ui://activityStarPray/组件_星辰祈福_概率行': chance(['绿色', 'Green'], '40.00'),
  'ui://activityStarPray/组件_星辰祈福_商店': { 文本_倒计时: '71:47:20', list: exchanges },
} satisfies Samples;
