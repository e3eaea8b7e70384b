import { cell, inWindow } from '.';
import type { Samples } from '.';

const [diamond, whistle, chest, energy, ticket, blueprint] = [
  cell('diamond', 5, 100),
  cell('speedUpTrain', 3, 5),
  cell('chestGold', 4, 1),
  cell('energy', 3, 2),
  cell('ticketGold', 5, 2),
  cell('research', 3, 10),
];

const window = (chosen: number) =>
  ({
    title: ['新人狂欢', 'Welcome Feast'],
    chosen,
    tabs: [
      [['七日任务', 'Seven Days'], 4, 'tasks'],
      [['登录奖励', 'Sign In'], 1, 'calendar'],
      [['英雄福利', 'Heroes'], 1, 'heroes'],
      [['等级冲冲冲', 'Level Race'], 0, 'events'],
    ],
  }) as const;

const day = (number: number) => [`第${number}天`, `Day ${number}`] as const;

const tasks = [
  { 文本_任务描述: ['达到12级', 'Reach level 12'], 文本_任务进度: '12/12', 状态: '未领取', list: [diamond, whistle] },
  { 文本_任务描述: ['合成建筑60次', 'Merge buildings 60 times'], 文本_任务进度: '60/60', 状态: '未领取', list: [ticket, chest] },
  { 文本_任务描述: ['击败20只野怪', 'Beat 20 monsters'], 文本_任务进度: '9/20', list: [energy, diamond] },
  { 文本_任务描述: ['加入一个联盟', 'Join a league'], 状态: '已领取', list: [diamond] },
] as const;

const today = {
  文本_标题: ['第4天登录游戏', 'Log in on day 4'],
  loaderBox: 'calendar',
  文本_任务进度: '0/1',
  文本_时间: '07:20:08',
  list: [diamond, chest],
} as const;

const gifts = [
  { 文本_登入: ['累计登录3天', 'Days with us: 3'], 领取状态: '领取', list: [ticket, energy] },
  { 文本_登入: ['累计登录5天', 'Days with us: 5'], 文本_进阶: '3/5', list: [ticket, blueprint] },
  { 文本_登入: ['累计登录1天', 'Days with us: 1'], 领取状态: '已领取', list: [diamond] },
] as const;

const raise = {
  组件_任务描述: ['将薇拉贝升到10级', 'Raise Verabeth to level 10'],
  文本_任务进度: '4/10',
  list: [ticket, diamond],
} as const;

const boxes = [
  { 文本_等级: 'Lv. 5', 状态: '已领取' },
  { 文本_等级: 'Lv. 10', 状态: '可领取' },
  { 文本_等级: 'Lv. 15' },
  { 文本_等级: 'Lv. 20' },
  { 文本_等级: 'Lv. 25' },
] as const;

const racer = (rank: '1' | '2' | '3', name: string, value: number) =>
  ({
    排名: rank,
    限制显示: '否',
    详细信息: '是',
    组件_通用_头像: { 组件_头像: 'heads/avatar05' },
    文本_名称: name,
    文本_战力: value,
    文本_区域: ['河谷', 'River March'],
    rewardList: [ticket, diamond, chest],
  }) as const;

const racers = [
  racer('1', 'Queen Isolde', 18),
  racer('2', 'Old Harrow', 16),
  { 文本_排名: 4, 限制显示: '是', 详细信息: '是', 文本_限制: { num: '14' }, rewardList: [ticket, diamond] },
  { 文本_排名: '6-10', 限制显示: '是', 文本_限制: { num: '12' }, rewardList: [diamond] },
] as const;

const tier = {
  文本_登入: ['累计充值300钻石', 'Purchases worth 300 diamonds'],
  文本_条件: '60/300',
  list: [ticket, diamond],
} as const;
const span = { 文本_时间1: '2030-5-13', 文本_时间2: '2030-5-20', 文本_时间3: '00:00:00', 文本_时间4: '00:00:00' } as const;
const tiers = { ...span, list: [{ ...tier, 领取状态: '领取' }, tier, { ...tier, 领取状态: '已领取' }] } as const;

export default {
  'ui://activityRank/组件_活动_冲级大赛': {
    文本_名字: ['等级排行榜', 'Level Ranking'],
    文本_排名: { rank: 12 },
    文本_奖励标题: ['等级奖励', 'Level rewards'],
    文本_倒计时: '81:20:08',
    组件_里程碑: { 进度条: 35, list: boxes },
    list: racers,
  },
  'ui://activityRank/组件_冲级大赛_宝箱': boxes[1],
  'ui://activityRank/组件_冲级大赛_项': racers[0],
  'ui://activityCornucopia/组件_活动_聚宝盆': {
    文本_倒计时: '81:20:08',
    物品_获得_01: cell('diamond', 5),
    物品_获得_02: cell('diamond', 5),
    文本_获得: ['钻石 60', 'Diamonds 60'],
    文本_获得_随机: ['钻石 66~110', 'Diamonds 66–110'],
    文本_拥有: 340,
  },
  'ui://activity/组件_新人狂欢_七日充值': {
    文本_开始时间: '2030/05-13 00:00:00',
    文本_结束时间: '2030/05-20 00:00:00',
    item1: { title: day(1), 道具图片: 'goods/diamonds3', 状态: '已领取' },
    item2: { title: day(2), 道具图片: 'ticketGold', 状态: '可领取' },
    item3: { title: day(3), 道具图片: 'energy', 选中: '是' },
    item4: { title: day(4), 道具图片: 'fragmentHero' },
    item5: { title: day(5), 道具图片: 'chestGold' },
    item6: { title: day(6), 道具图片: 'goods/blueprint' },
    item7: { title: day(7), 道具图片: 'goods/diamonds5' },
    文本_奖励日: day(3),
    文本_提示: ['已充20钻石，再充40钻石即可领奖', '20 diamonds bought. Another 40, and this is yours'],
    list: [energy, whistle],
  },
  'ui://activity/组件_活动_开服累充': tiers,
  'ui://activity/组件_活动_7日累充': tiers,
  'ui://activityASevenDaysTask/组件_新人狂欢_七日任务': (view, fill) => {
    fill(view, {
      组件_七日任务界面: {
        文本_领取时间: { count: '81:20:08' },
        文本_进度: '24/40',
        进度条_任务进度: 60,
        签到: '否',
        dayList: [1, 2, 3, 4, 5, 6, 7].map(
          (each) =>
            ({
              title: day(each),
              选中: each === 4 ? '是' : '否',
              状态: each > 4 ? '未开放' : '开放',
              红点: each === 4 ? '是' : '否',
              组件_红点: { title: 3 },
            }) as const,
        ),
        按钮_分页0: { title: ['今日', 'Today'] },
        按钮_分页1: { title: ['成长', 'Grow'], 选中: '是', 红点: '是', 组件_红点: { title: 2 } },
        按钮_分页2: { title: ['战斗', 'Fight'] },
        itemList: tasks,
      },
    });
    inWindow(view, fill, window(0));
  },
  'ui://activityASevenDaysTask/组件_七日任务_日': { title: day(3) },
  'ui://activityASevenDaysTask/组件_七日任务_今日项': today,
  'ui://activityASevenDaysTask/组件_七日任务_项': tasks[0],
  'ui://activity/组件_活动_新手七日签到': (view, fill) => {
    const thing = (shown: ReturnType<typeof cell>, count: string) => ({
      道具1: { 组件_通用_物品: shown, 文本_数量: count },
    });
    fill(view, {
      可领取: '是',
      人物: { 图片: 'halves/adviser' },
      组件_新手七日签到项1: { 文本_天数: day(1), 状态: '已领取', ...thing(cell('diamond', 5), 'X100') },
      组件_新手七日签到项2: { 文本_天数: day(2), 状态: '已领取', ...thing(cell('heads/verabeth', 5), 'X1') },
      组件_新手七日签到项3: { 文本_天数: day(3), 状态: '可领取', 选中: '是', ...thing(cell('ticketGold', 5), 'X2') },
      组件_新手七日签到项4: { 文本_天数: day(4), ...thing(cell('speedUpTrain', 3), 'X3') },
      组件_新手七日签到项5: { 文本_天数: day(5), ...thing(cell('heroes', 5), 'X1') },
      组件_新手七日签到项6: { 文本_天数: day(6), ...thing(cell('chestGold', 4), 'X5') },
      组件_新手七日签到项7: {
        文本_天数: day(7),
        道具1: { 组件_通用_物品: cell('ticketGold', 5), 文本_数量: 'X5' },
        道具2: { 组件_通用_物品: cell('fragmentHero', 5), 文本_数量: 'X20' },
        道具3: { 组件_通用_物品: cell('diamond', 5), 文本_数量: 'X300' },
      },
    });
    inWindow(view, fill, window(1));
  },
  'ui://activityAHeroWelfare/组件_新人狂欢_英雄福利': {
    文本_开始时间: '2030/05-13 00:00:00',
    文本_结束时间: '2030/06-10 23:59:59',
    list: gifts,
  },
  'ui://activityAHeroWelfare/组件_英雄福利_项': gifts[0],
  'ui://activityHeroUpLevel/组件_活动_英雄升级': {
    文本_名字: { name: ['薇拉贝', 'Verabeth'] },
    文本_开始时间: '2030/05-13 00:00:00',
    文本_结束时间: '2030/05-20 00:00:00',
    list: [raise, { ...raise, 文本_任务进度: '10/10', 状态: '未领取' }, { ...raise, 状态: '已领取' }],
  },
  'ui://activityHeroUpLevel/组件_英雄升级_项': raise,
} satisfies Samples;
