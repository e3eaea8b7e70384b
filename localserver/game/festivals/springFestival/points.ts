/*
 * Keeps the points of the Spring Festival and the levels they open. Points are never stored as a
 * total: those of tasks are added up afresh from their states, and bought ones come on top.
 * Reminders, claims and leftovers share one list of waiting levels, so they agree on what can be
 * taken. What was bought and claimed is kept for each player for the festival.
 */
import { BLUEPRINT, DIAMOND, GOLD_CHEST, GOLDEN_TICKET, goods, RATIONS, TAVERN_TICKET } from '../../goods';
import { CmdTaskStatusEnum } from '../../../../src/netProto/CmdInterface';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { duringActivity } from '../../daily';
import { noteUnclaimed } from '../../leftovers';
import { keyed, Refusal } from '../../requests';
import { isRunning } from '../../running';
import type { Store } from '../../Store';
import { tasksDuring } from '../../tasks/challenges';
import { CRACKERS, DRUM, SPRING, TOKEN } from './goods';

/** Types of conditions. */
const [GOLD, SOLDIERS, MERGED, JUNGLE, FIELDS, RESEARCH, RECRUITS, HELPS, SPENT] = [7, 5, 3, 13, 14, 10, 11, 16, 28];

/**
 * Tasks give points instead of goods, which is why `rewards` is empty.
 */
const task = (id: number, name: string, type: number, number: number, countRewardNumber: number) => ({
  id,
  name,
  completeCondition: [{ type, subType: 0, number }],
  rewards: [],
  countRewardNumber,
});

/**
 * All nine bring 180 points, and the last level needs 170, so a player may miss one task of 10 and
 * still get there.
 */
export const tasks = [
  task(1, '收压岁钱：领取金币20次', GOLD, 20, 10),
  task(2, '舞龙队：训练士兵30次', SOLDIERS, 30, 20),
  task(3, '除旧迎新：合成建筑20次', MERGED, 20, 20),
  task(4, '赶走邪气：击败野怪10次', JUNGLE, 10, 30),
  task(5, '办年货：采集资源5次', FIELDS, 5, 20),
  task(6, '新年新知：研究科技3次', RESEARCH, 3, 20),
  task(7, '招贤纳士：招募英雄5次', RECRUITS, 5, 20),
  task(8, '邻里拜年：帮助盟友10次', HELPS, 10, 10),
  task(9, '红包不断：消耗300钻石', SPENT, 300, 30),
];

const book = tasksDuring(SPRING, tasks);

/**
 * Must stay in rising order: the last row is taken for the highest, and `raiseLevel` uses the
 * number of reached rows as an index. Ids come from the position, from 1, and claims are
 * remembered by them.
 */
export const levels = [
  { needCount: 10, rewards: goods([CRACKERS, 3]) },
  { needCount: 30, rewards: goods([TOKEN, 5]) },
  { needCount: 50, rewards: goods([CRACKERS, 5], [RATIONS, 1]) },
  { needCount: 70, rewards: goods([TAVERN_TICKET, 1], [TOKEN, 5]) },
  { needCount: 90, rewards: goods([CRACKERS, 8], [GOLD_CHEST, 1]) },
  { needCount: 110, rewards: goods([BLUEPRINT, 15], [TOKEN, 8]) },
  { needCount: 130, rewards: goods([DRUM, 1]) },
  { needCount: 150, rewards: goods([GOLDEN_TICKET, 1], [TOKEN, 10]) },
  { needCount: 170, rewards: goods([DRUM, 2], [DIAMOND, 100]) },
].map((level, i) => ({ id: i + 1, ...level }));

interface Own {
  /** Points that were bought, on top of those of tasks. */
  bought: number;
  tlCountId: number[];
}

const own = duringActivity(SPRING, (): Own => ({ bought: 0, tlCountId: [] }));

export const taskRows = (store: Store) => book.rows(store);

export function pointsOf(store: Store) {
  const { bought, tlCountId } = own(store);
  // Any state but uncomplete counts, so points don't wait for a task to be claimed.
  const done = new Set(
    taskRows(store)
      .filter(({ cmdTaskStatusEnum }) => cmdTaskStatusEnum !== CmdTaskStatusEnum.TaskStatus_uncomplete)
      .map(({ refId }) => refId),
  );
  const earned = tasks.reduce((sum, { countRewardNumber, id }) => sum + (done.has(id) ? countRewardNumber : 0), 0);
  return { countNum: earned + bought, tlCountId };
}

const waitingLevels = (store: Store) => {
  // Outside the festival nothing waits, so a claim is refused then, too.
  if (!isRunning(store, SPRING)) return [];
  const { countNum, tlCountId } = pointsOf(store);
  return levels.filter(({ id, needCount }) => needCount <= countNum && !tlCountId.includes(id));
};

// Registered on loading. Goods of all waiting levels go into one flat list.
noteUnclaimed(SPRING, (store) => waitingLevels(store).flatMap(({ rewards }) => rewards));

export const countLevels = (store: Store): number => waitingLevels(store).length;

export function takeLevel(store: Store, id: number): GoodsList {
  const level = waitingLevels(store).find((each) => each.id === id);
  // Unknown, unreached and already taken levels all end here, since none of them is waiting.
  if (!level) throw new Refusal(keyed('no_such'));
  // Noted before the goods are returned, so a second claim finds nothing. Granting them is up to
  // the caller.
  own(store).tlCountId.push(id);
  return level.rewards;
}

export const canRise = (store: Store): boolean => pointsOf(store).countNum < levels.at(-1)!.needCount;

/** To the points of a higher level. Answers `false` to whoever has reached the last one. */
export function raiseLevel(store: Store, by: number): boolean {
  if (!canRise(store)) return false;
  const { countNum } = pointsOf(store);
  // With 55 points three levels are reached (10, 30, 50). One more aims at 70 and adds 15 bought
  // points; five more from 130 points stop at the last level, 170, and add 40.
  const reached = levels.filter(({ needCount }) => needCount <= countNum).length;
  const target = levels[Math.min(levels.length, reached + by) - 1]!;
  // Adds just the gap to the target, so points from tasks done later still count on top.
  own(store).bought += Math.max(0, target.needCount - countNum);
  return true;
}

/** For whoever was there before the server began. */
export const recallPoints = (store: Store, bought: number, tlCountId: number[]): unknown =>
  Object.assign(own(store), { bought, tlCountId });
