import { cell } from '.';
import type { Samples } from '.';

const taken = { 状态: '已领取', 左状态: '已领取', 右领取状态: '已领取', 灌满状态: '双' } as const;
const waiting = { 状态: '可领取', 左状态: '已解锁', 右领取状态: '未领取', 灌满状态: '双' } as const;
const ahead = { 状态: '未达到', 左状态: '未解锁', 右领取状态: '未领取', 灌满状态: '无' } as const;

const step = <S extends object>(level: number, state: S) =>
  ({
    ...state,
    文本_等级: level,
    左布局: '2',
    右布局: '1',
    组件_通用_物品_左_1: cell('diamond', 4, 50),
    组件_通用_物品_左_2: cell('speedUpTrain', 3, 2),
    组件_通用_物品_右_1: cell('chestGold', 4, 1),
    组件_通用_物品_右_2: cell('gold', 2, '20K'),
  }) as const;

/** As much as there is room for. */
const full = {
  ...step(14, { ...waiting, 状态: '提升' } as const),
  左布局: '4',
  右布局: '2',
  组件_通用_物品_左_3: cell('chestGold', 4, 1),
  组件_通用_物品_左_4: cell('gold', 2, '20K'),
  组件_通用_物品_右_3: cell('diamond', 4, 50),
} as const;

const steps = [step(12, taken), step(13, waiting), full, step(15, ahead)];

const challenges = [
  {
    文本_名字: ['合成10次建筑', 'Merge buildings 10 times'],
    文本_进度: '4/10',
    rewardList: [cell('medal', 4, 10)],
    状态: '前往',
  },
  { 文本_名字: ['训练25名士兵', 'Train 25 soldiers'], 文本_进度: '25/25', rewardList: [cell('medal', 4, 10)], 状态: '领取' },
] as const;

const tiers = [50, 100].map(
  (points, i) =>
    ({
      文本_标题: [`${points}挑战积分`, `${points} challenge points`],
      选中: i ? '否' : '是',
      初阶状态: i ? '不可领取' : '可领取',
      高阶状态: '不可领取',
      list_初阶: [cell('chestGold', 4, 1)],
      list_高阶: [cell('diamond', 4, 50), cell('speedUpTrain', 3, 2)],
    }) as const,
);

export default {
  'ui://permit/组件_王者令牌_主页': {
    文本_等级: 14,
    文本_赛季: { period: 3 },
    文本_积分说明: { num: 100 },
    文本_倒计时: ['12天04小时10分', '12d 04h 10m'],
    list: steps,
  },
  'ui://permit/组件_王者令牌_行': steps[1]!,
  'ui://permit/组件_王者令牌_购买弹窗': {
    文本_描述1: ['行军外观：发条游行', 'Tin Parade, for your armies on the map'],
    文本_描述2: ['珍稀城市装饰', 'A rare decoration for your city'],
    list: [cell('chestGold', 4, 29), cell('ticketGold', 5, 8), cell('diamond', 5, 1340), cell('energy', 3, 13)],
    按钮_购买: ['￥68', '$9.99'],
  },
  'ui://permit/组件_王者令牌_购买等级': {
    title1: { level: 1 },
    文本_描述1: { level: 1 },
    按钮_购买1: ['￥6', '$0.99'],
    title2: { level: 5 },
    文本_描述2: { level: 5 },
    按钮_购买2: ['￥25', '$3.99'],
    可购买: '是',
  },
  'ui://permit/组件_王者令牌_分页_奖励': { 文本_当前积分: { num: 240 }, list: steps },
  'ui://permit/组件_挑战通信证_主页': {
    组件_通用_弹窗: {
      组件_通用_弹窗: { title: ['挑战通行证', 'Challenge Pass'] },
      分页列表: { 分页列表: [{ title: ['领取奖励', 'Claim'], 状态: '选中' }, { title: ['每日挑战', 'Challenges'] }] },
    },
  },
  'ui://permit/组件_挑战通信证_分页_奖励': {
    文本_当前积分: { num: 60 },
    文本_进度: '1/10',
    文本_时间: ['9天', '9 days'],
    是否购买: '否',
    按钮_充值: ['￥30', '$4.99'],
    list: tiers,
  },
  'ui://permit/组件_挑战通信证_行': tiers[0]!,
  'ui://permit/组件_挑战通信证_分页_挑战': { list: challenges },
  'ui://permit/组件_挑战_行': challenges[0],
} satisfies Samples;
