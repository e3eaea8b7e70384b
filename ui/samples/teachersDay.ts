import { cell, inWindow } from '.';
import type { SampleAt, Samples, Window } from '.';
import { exchanges } from './exchanges';

const window = (chosen: number): Window => ({
  title: ['奇幻魔法节', 'Festival of Magic'],
  tabs: [
    [['师恩福利', 'Gifts'], 2, 'gift'],
    [['惊喜特权', 'Surprise'], 1, 'magicBox'],
    [['限时兑换', 'Exchange'], 1, 'swap'],
    [['符文咒语', 'Runes'], 1, 'book'],
    [['拼图大作战', 'Jigsaw'], 1, 'tileBoard'],
    [['魔法学院', 'Packs'], false, 'chestGold'],
  ],
  chosen,
  scene: 'ui://activityTeacherDay/组件_魔法书房',
});

const time = { 文本_开始时间: '2027-09-07 00:00:00', 文本_结束时间: '2027-09-13 23:59:59' };
const [feathers, diamonds] = [cell('goods/owlFeather', 4, 5), cell('diamond', 5, 20)];
const dayOf = (day: number) => [`第${day}天福利`, `Gifts of day ${day}`] as const;
const days: SampleAt<'ui://common/组件_通用_登录奖励'>[] = [
  { 组件_任务描述: dayOf(2), list: [feathers, cell('goods/runeMoon', 3, 1)], 状态: '未领取' },
  { 组件_任务描述: dayOf(3), list: [feathers, cell('goods/runeStar', 3, 1)] },
  { 组件_任务描述: dayOf(1), list: [feathers, cell('goods/runeSun', 3, 1)], 状态: '已领取' },
];

const rune = (icon: Parameters<typeof cell>[0], owned: number) =>
  ({ 组件_物品_消耗: cell(icon, 3), 文本_拥有数量: owned, 文本_兑换数量: '/1', 足够: owned ? '是' : '否' }) as const;

const spells: SampleAt<'ui://activityTeacherDay/组件_教师节_咒语'>[] = [
  {
    消耗数量: '4',
    组件_物品_消耗1: rune('goods/runeSun', 2),
    组件_物品_消耗2: rune('goods/runeMoon', 1),
    组件_物品_消耗3: rune('goods/runeStar', 3),
    组件_物品_消耗4: rune('goods/runeLeaf', 0),
    组件_物品_奖励: cell('goods/spellBook', 5, 1),
    文本_名字: ['魔法书', 'Spell Book'],
    文本_条件: { number: 3, count: 3 },
    按钮_兑换: { 变灰: '是' },
  },
  {
    组件_物品_消耗1: rune('goods/runeStar', 3),
    组件_物品_奖励: feathers,
    文本_名字: ['猫头鹰羽毛', 'Owl Feather'],
    文本_条件: { number: 29, count: 30 },
  },
];

export default {
  'ui://activityTeacherDay/组件_魔法书房': {},
  'ui://activityTeacherDay/组件_教师节_福利'(page, fill) {
    fill(page, { ...time, list: days });
    inWindow(page, fill, window(0));
  },
  'ui://activityTeacherDay/组件_教师节_惊喜'(page, fill) {
    fill(page, { 文本_倒计时: '71:47:20' });
    inWindow(page, fill, window(1));
  },
  'ui://activityTeacherDay/组件_教师节_限时兑换'(page, fill) {
    fill(page, { 文本_倒计时: '71:47:20', list: exchanges });
    inWindow(page, fill, window(2));
  },
  'ui://activityTeacherDay/组件_教师节_兑换'(page, fill) {
    fill(page, { 文本_倒计时: '71:47:20', list: spells });
    inWindow(page, fill, window(3));
  },
  'ui://activityTeacherDay/组件_教师节_咒语': spells[0]!,
  'ui://activityTeacherDay/组件_教师节_拼图'(page, fill) {
    fill(page, {
      ...time,
      拼图_1_1: false,
      拼图_1_2: false,
      拼图_1_3: false,
      文本_描述2_1: ['收取金币10次\n(3/10)', 'Collect gold 10 times\n(3/10)'],
      文本_描述2_2: ['合成建筑20次\n(0/20)', 'Merge 20 buildings\n(0/20)'],
      文本_描述2_3: ['训练士兵50次\n(8/50)', 'Train 50 soldiers\n(8/50)'],
      文本_描述3_1: ['击败野怪10次\n(0/10)', 'Beat 10 monsters\n(0/10)'],
      文本_描述3_2: ['招募英雄5次\n(0/5)', 'Recruit 5 heroes\n(0/5)'],
      文本_描述3_3: ['采集资源3次\n(1/3)', 'Gather 3 times\n(1/3)'],
      box_row1: { 可领取: '是' },
    });
    inWindow(page, fill, window(4));
  },
  'ui://activityTeacherDay/组件_教师节_礼包'(page, fill) {
    fill(page, {
      文本_倒计时: '71:47:20',
      icon: 'castle',
      文本_皮肤: ['书塔', 'Book Tower'],
      按钮_购买1: { title: ['购买1个', 'Buy 1'], 文本_需要数量: ['￥6', '$0.99'] },
      文本_必得: ['必然获得：3-10个书塔碎片', 'Always: 3-10 Book Tower fragments'],
      列表_必得: [diamonds],
      list: [feathers, diamonds],
    });
    inWindow(page, fill, window(5));
  },
} satisfies Samples;
