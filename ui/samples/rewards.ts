/*
 * Sample data for popups about goods: what was received, what a chest may hold, where to get more
 * of something, and using or giving an item. One set of six cells feeds most reward lists, either
 * bare or wrapped as 组件_通用_物品, depending on the shape the view takes. The views on getting more
 * list their sources as rows, and a row with a button is also sampled by itself.
 */
import { cell } from '.';
import type { Samples } from '.';

const price = { 文本_需要数量: 60, 组件_通用_资源: { icon: 'diamond' } } as const;

/**
 * Amounts may be text such as '20K' or plain numbers. The order counts, because the single item
 * sample takes the last one, at index 5.
 */
const six = [
  cell('wood', 2, '20K'),
  cell('food', 2, '20K'),
  cell('speedUpResearch', 3, 2),
  cell('diamond', 4, 350),
  cell('scrollRecruit', 5, 3),
  cell('chestGold', 5, 1),
] as const;

/**
 * Wraps the cells for views whose rows hold an item component; views that take cells directly use
 * six.
 */
const received = six.map((each) => ({ 组件_通用_物品: each }) as const);

/** What the player gets, or may get. */
export default {
  'ui://common/组件_获得物品': received[5]!,
  'ui://reward/组件_获得奖励': (view, fill) => {
    // tip1 and tip2 both need two values, '是' here and their words in the next call. One object
    // can hold a key just once, so merging the two calls would lose one value of each.
    fill(view, { 每行: '三个', list: received, 宝箱: '是', tip1: '是', tip2: '是' });
    // Carries the words alone; the list and the other settings were given above.
    fill(view, {
      tip1: ['第三章完成！', 'Chapter three is done!'],
      tip2: ['物品都已放入背包。', 'All goods are in your bag.'],
    });
  },
  'ui://reward/组件_获得奖励_仅查看': { list: [...received, ...received, ...received] },
  'ui://bagCompose/组件_万能碎片_合成_提示': {
    文本_提示: ['暴击获得', 'Lucky Find!'],
    每行: '三个',
    list: [1, 2, 3].map(() => ({ 组件_通用_物品: cell('fragmentHero', 4, 1) })),
  },
  'ui://common/组件_通用展示弹窗': {
    组件_通用_弹窗: { title: ['邮件奖励', 'From the Mail'] },
    文本_提示内容: ['这些奖励已放入你的背包。', 'All of this is in your bag now.'],
    列表_奖励列表: six,
  },
  'ui://common/组件_查看奖励': {
    描述: '有',
    文本_描述: ['打开宝箱会得到其中一件。', 'The chest holds one of these.'],
    list: six,
  },
  'ui://activity/组件_活动_获取物品': { list: six },

  'ui://common/组件_获取途径': {
    组件_通用_弹窗: { title: ['更多石料', 'More Stone'] },
    物品: '是',
    组件_通用_物品: cell('stone', 2),
    文本_名字: ['石料', 'Stone'],
    文本_描述: ['建造城墙和塔楼，十级以上的建筑都需要。', 'For walls, towers and every building from level 10 on.'],
    list: [
      { icon: 'shop', title: ['五万石料', '50K of stone'], btnType: 'cost', btn_cost: price },
      { icon: 'tasks', title: ['每日任务', 'Daily tasks'] },
      { icon: 'gather', title: ['采集', 'Gather'], desc: ['世界地图上的采石场', 'Quarries on the world map'] },
      { icon: 'league', title: ['联盟礼物', 'League gifts'] },
      { icon: 'quarry', title: ['采石场', 'Quarry'] },
    ],
  },
  'ui://common/组件_获取途径_行': { icon: 'shop', title: ['五万石料', '50K of stone'], btnType: 'cost', btn_cost: price },
  'ui://common/组件_获得途径_属性材料': {
    组件_通用_弹窗: { title: ['金币不足', 'More Gold'] },
    物品: '是',
    组件_通用_物品: cell('gold', 3),
    文本_名字: ['金币', 'Gold'],
    文本_描述: ['奥德温掌柜、地图和好邻居都能帮忙。', 'Odwin, the map and good neighbours can help.'],
    list: [
      { 状态: 'buy', title: ['购买资源包', 'Buy a pack'], btn: ['购买', 'Buy'] },
      { 状态: 'world', title: ['去世界地图采集', 'Gather on the map'], 组件_通用_建筑_世界: { icon: 'mine' } },
      { icon: 'league', title: ['联盟商店', 'League shop'] },
    ],
  },
  'ui://common/组件_获得途径_属性材料_行': { 状态: 'buy', title: ['购买资源包', 'Buy a pack'], btn: ['购买', 'Buy'] },
  'ui://main/组件_主UI_立刻使用': {
    组件_通用_弹窗: { title: ['开启行军队列', 'One More March'] },
    组件_通用_物品: cell('march', 4, 1),
    文本_描述: ['两小时内可多派出一支部队。', 'Lets you send out one more army for two hours.'],
  },
  'ui://activityCrossService/组件_送物品': {
    组件_通用_弹窗: { title: ['捐献物资', 'Give Supplies'] },
    组件_通用_物品: { 组件_通用_物品: cell('resourceBox', 4), 组件_名字: ['战备物资', 'War Supplies'] },
    组件_数量选择: { 滑动条: 60, 文本_数量: 60 },
  },
} satisfies Samples;
