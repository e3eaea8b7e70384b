/*
 * Supplies contents for the gift box event: its page, reward preview and tasks. The page is a
 * function that fills itself and then calls inWindow; the others are plain data.
 */
import { cell, inWindow } from '.';
import type { Samples } from '.';

/**
 * Without a count, undefined is passed on to cell; the page uses this form, the tasks pass 4.
 */
const wish = (count?: number) => cell('goods/wishTicket', 4, count);
const task = (title: readonly [string, string], 文本_进度: string, 状态: '前往' | '领取' | '已领取') =>
  ({ title, 文本_进度, 状态, list: [wish(4)] }) as const;
/**
 * State and progress are separate texts to keep in step: 20/20 can be claimed, 3/10 still leads to
 * the task, and 10/10 is already claimed.
 */
const tasks = [
  task(['合成20次建筑', 'Merge buildings 20 times'], '20/20', '领取'),
  task(['击败10只野怪', 'Beat 10 monsters'], '3/10', '前往'),
  task(['收取10次金币', 'Collect gold 10 times'], '10/10', '已领取'),
] as const;

export default {
  'ui://activityGiftBox/组件_活动_福利礼盒': (page, fill) => {
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/festival' },
      文本_开始时间: '2026-12-21 00:00:00',
      文本_结束时间: '2026-12-27 23:59:59',
      宝箱等级: '3级',
      组件_礼盒: { icon: 'goods/giftBox3' },
      组件_通用_物品: wish(),
      文本_祝福券: { count: 14 },
      文本_升级: { count: 2, level: 4 },
      按钮_升级礼盒: { 组件_通用_资源: { icon: 'goods/wishTicket' }, 文本_需要数量: 4 },
      礼盒任务红点: '显示',
    });
    inWindow(page, fill, {
      title: ['限时活动', 'Limited Events'],
      tabs: [
        [['福利礼盒', 'Gift Box'], 1, 'chestIron'],
        [['活动招募', 'Recruit'], false, 'scrollRecruit'],
      ],
    });
  },
  'ui://activityGiftBox/组件_活动_福利礼盒_奖励预览': {
    icon: 'goods/giftBox3',
    list1: [cell('diamond', 5, 100), cell('research', 4, 10)],
    list2: [cell('ticketGold', 5, 1), cell('energy', 3), cell('chestGold', 4, 2)],
  },
  'ui://activityGiftBox/组件_活动_福利礼盒_任务': { list: tasks },
  'ui://activityGiftBox/组件_福利礼盒_任务': tasks[0],
} satisfies Samples;
