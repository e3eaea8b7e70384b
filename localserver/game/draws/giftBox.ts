import type { Goods, GoodsList } from '../../../src/script/ref/rows/goods';
import { DAY } from '../calendar';
import { now } from '../../protocol';
import { duringActivity } from '../daily';
import { grant, pay, several } from '../goods';
import { noteTokens, noteUnclaimed } from '../leftovers';
import { keyed, Refusal } from '../requests';
import { activityOf, whileRunning } from '../running';
import type { Store } from '../Store';
import { tasksDuring } from '../tasks/challenges';

export const GIFT_BOX = 130;
const WISH = 504_060;

/** Days after the start on which boxes can be taken. */
const READY = 5;

/** To reach a level takes `consumeTimes` steps, each at this price. */
const levelOf = (level: number, wishes: number, consumeTimes: number) => ({
  level,
  img: `goods/giftBox${level}.webp`,
  perTimeConsume: [{ refId: WISH, number: wishes }],
  consumeTimes,
  boxId: WISH + level,
});
const levels = [levelOf(1, 2, 1), levelOf(2, 2, 3), levelOf(3, 3, 4), levelOf(4, 4, 5), levelOf(5, 5, 6)];

const task = (id: number, name: string, type: number, number: number, wishes: number) => ({
  id,
  name,
  completeCondition: [{ type, number }],
  rewards: [{ refId: WISH, number: wishes }],
});
const tasks = [
  task(1, '收取10次金币', 7, 10, 3),
  task(2, '合成20次建筑', 3, 20, 4),
  task(3, '合成30次士兵', 6, 30, 4),
  task(4, '训练100名士兵', 5, 100, 5),
  task(5, '击败10只野怪', 13, 10, 6),
  task(6, '招募5次英雄', 11, 5, 5),
  task(7, '帮助盟友10次', 16, 10, 4),
  task(8, '收取100次金币', 7, 100, 8),
];

export const tables = {
  welfareBox: levels,
  welfareConfig: [{ key: 'rewardDay', value: READY }],
  welfareTask: tasks,
};

export const texts = {
  收取10次金币: 'Collect gold 10 times',
  合成20次建筑: 'Merge buildings 20 times',
  合成30次士兵: 'Merge soldiers 30 times',
  训练100名士兵: 'Train 100 soldiers',
  击败10只野怪: 'Beat 10 monsters',
  招募5次英雄: 'Recruit 5 times',
  帮助盟友10次: 'Help your allies 10 times',
  收取100次金币: 'Collect gold 100 times',
};

export const boxTasks = tasksDuring(GIFT_BOX, tasks);

/** Each player has one box a run. */
const boxes = duringActivity(GIFT_BOX, () => ({ boxNum: 1, level: 1, curProgress: 0 }));

export const boxOf = (store: Store) => ({ ...boxes(store) });

const startOf = (store: Store): number => whileRunning(store, GIFT_BOX).cmdActivityTime.startTime;

/** What the box takes next. Refuses a player whose box takes nothing any more. */
function nextLevel(store: Store) {
  startOf(store);
  const box = boxes(store);
  const next = levels.find(({ level }) => level === box.level + 1);
  if (!box.boxNum) throw new Refusal(keyed('no_such'));
  if (!next) throw new Refusal(keyed('max_level'));
  return next;
}

/** Wishes are good for nothing else. */
export function checkWishes(store: Store, goods: GoodsList): void {
  if (goods.some(({ refId }) => refId === WISH)) nextLevel(store);
}

export function improveBox(store: Store): void {
  const next = nextLevel(store);
  const box = boxes(store);
  pay(store, next.perTimeConsume);
  box.curProgress++;
  if (box.curProgress >= next.consumeTimes) Object.assign(box, { level: next.level, curProgress: 0 });
}

const contentOf = (store: Store): Goods => {
  const { boxNum, level } = boxes(store);
  return { refId: levels.find((each) => each.level === level)!.boxId, number: boxNum };
};

noteTokens(GIFT_BOX, [WISH]);

// With the wishes for a level that it hasn't reached. Nobody is sent a box that he has put nothing into
noteUnclaimed(GIFT_BOX, (store) => {
  const { boxNum, curProgress, level } = boxes(store);
  if (!boxNum || (level === 1 && !curProgress)) return [];
  const next = levels.find((each) => each.level === level + 1);
  return [contentOf(store), ...(next && curProgress ? several(next.perTimeConsume, curProgress) : [])];
});

const isReady = (startTime: number): boolean => startTime + READY * DAY <= now();

/** Tasks with rewards, and the box once it can be taken. */
export function waitingInBox(store: Store): number {
  const { startTime = Infinity } = activityOf(store, GIFT_BOX)?.cmdActivityTime ?? {};
  return boxTasks.waiting(store) + Number(isReady(startTime) && boxes(store).boxNum > 0);
}

export function takeBox(store: Store): GoodsList {
  const box = boxes(store);
  if (!isReady(startOf(store))) throw new Refusal(keyed('too_early'));
  if (!box.boxNum) throw new Refusal(keyed('no_such'));
  const goods = [contentOf(store)];
  box.boxNum = 0;
  grant(store, goods);
  return goods;
}
