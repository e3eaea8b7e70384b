import { BLUEPRINT, DIAMOND, DRILL_WHISTLE, GOLD_CHEST, GOLDEN_TICKET, goods, RATIONS, TAVERN_TICKET } from '../../goods';
import { tasksDuring } from '../../tasks/challenges';
import { signInsDuring } from '../../trade/signIns';

export const CHILDRENS_DAY = 251;

const TOY_CHEST = 504_195;

const days = [
  goods([DIAMOND, 40]),
  goods([RATIONS, 2]),
  goods([BLUEPRINT, 8]),
  goods([DRILL_WHISTLE, 2]),
  goods([GOLD_CHEST, 1], [RATIONS, 1]),
  goods([TAVERN_TICKET, 1]),
  goods([TOY_CHEST, 1], [GOLDEN_TICKET, 1], [DIAMOND, 60]),
].map((rewardDaily, i) => ({ day: i + 1, rewardDaily }));

export const signIns = signInsDuring(CHILDRENS_DAY, days);

/** In the order in which players see them. */
const tasks = [
  { name: '吹泡泡：收取金币10次', type: 7, number: 10, rewards: goods([DIAMOND, 10]) },
  { name: '搭积木：合成建筑20次', type: 3, number: 20, rewards: goods([BLUEPRINT, 3]) },
  { name: '排排坐：训练士兵100名', type: 5, number: 100, rewards: goods([DRILL_WHISTLE, 1]) },
  { name: '捉迷藏：找到并击败野怪10只', type: 13, number: 10, rewards: goods([RATIONS, 1]) },
  { name: '交朋友：帮助盟友10次', type: 16, number: 10, rewards: goods([DIAMOND, 15]) },
  { name: '找玩伴：招募英雄5次', type: 11, number: 5, rewards: goods([TAVERN_TICKET, 1]) },
].map(({ name, number, rewards, type }, i) => ({
  id: i + 1,
  sort: i + 1,
  name,
  completeCondition: [{ type, number }],
  rewards,
}));

export const taskBook = tasksDuring(CHILDRENS_DAY, tasks);
export const packs = [
  { id: 1, payChannelKey: 11, rewards: goods([TOY_CHEST, 1]) },
  { id: 2, payChannelKey: 12, rewards: goods([TOY_CHEST, 6]) },
];

export const tables = { childrenDaySign: days, childrenDayTask: tasks, childrenDayRecharge: packs };

export const texts: Readonly<Record<string, string>> = {
  '吹泡泡：收取金币10次': 'Blow bubbles: collect gold 10 times',
  '搭积木：合成建筑20次': 'Building blocks: merge buildings 20 times',
  '排排坐：训练士兵100名': 'All in a row: train 100 soldiers',
  '捉迷藏：找到并击败野怪10只': 'Hide-and-seek: find and beat 10 monsters',
  '交朋友：帮助盟友10次': 'Make friends: help your league 10 times',
  '找玩伴：招募英雄5次': 'Playmates: recruit 5 times',
};
