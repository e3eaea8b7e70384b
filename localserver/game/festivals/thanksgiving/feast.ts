/*
 * Runs the turkey feast: tasks give tickets, exchanged turkeys give points, and points open
 * chests. Points and opened chests are kept in feasts; exchange adds points, waitingChests
 * compares them with what each chest needs, and openChest, the reminder and the leftovers rely on
 * that comparison. Opening a chest spends no points, so one total serves all of them.
 */
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { duringActivity } from '../../daily';
import { DIAMOND, GOLD_CHEST, GOLDEN_TICKET, goods, held, RATIONS, TAVERN_TICKET } from '../../goods';
import { noteUnclaimed } from '../../leftovers';
import { keyed, Refusal } from '../../requests';
import { countWhile } from '../../running';
import type { Store } from '../../Store';
import { tasksDuring } from '../../tasks/challenges';
import { counter, TURKEY } from './trade';
import { SHOVEL, THANKSGIVING, TURKEY_TICKET } from './goods';

/** Points for each turkey. */
const POINTS = 10;

/**
 * At 10 points a turkey, the first chest takes 3 turkeys and the last one 60.
 */
export const chests = [
  { id: 1, needPoint: 30, reward: goods([SHOVEL, 5], [DIAMOND, 20]) },
  { id: 2, needPoint: 80, reward: goods([RATIONS, 1], [SHOVEL, 5]) },
  { id: 3, needPoint: 150, reward: goods([TAVERN_TICKET, 1], [SHOVEL, 8]) },
  { id: 4, needPoint: 250, reward: goods([GOLD_CHEST, 2], [SHOVEL, 10]) },
  { id: 5, needPoint: 400, reward: goods([GOLDEN_TICKET, 1], [DIAMOND, 60]) },
  { id: 6, needPoint: 600, reward: goods([GOLDEN_TICKET, 3], [DIAMOND, 100]) },
];

const task = (id: number, name: string, type: number, number: number, tickets: number) => ({
  id,
  name,
  completeCondition: [{ type, number }],
  rewards: [{ refId: TURKEY_TICKET, number: tickets }],
});
/**
 * Claimed once each, these give 2 + 2 + 3 + 3 + 2 + 4 = 16 tickets. The names must match the keys
 * of taskTexts.
 */
export const tasks = [
  task(1, '收取20次金币', 7, 20, 2),
  task(2, '合成30次建筑', 3, 30, 2),
  task(3, '训练80名士兵', 5, 80, 3),
  task(4, '击败15只野怪', 13, 15, 3),
  task(5, '帮助盟友15次', 16, 15, 2),
  task(6, '招募10次英雄', 11, 10, 4),
];
export const taskTexts = {
  收取20次金币: 'Collect gold 20 times',
  合成30次建筑: 'Merge buildings 30 times',
  训练80名士兵: 'Train 80 soldiers',
  击败15只野怪: 'Beat 15 monsters',
  帮助盟友15次: 'Help your allies 15 times',
  招募10次英雄: 'Recruit 10 times',
};

export const feastTasks = tasksDuring(THANKSGIVING, tasks);

const feasts = duringActivity(THANKSGIVING, () => ({ turkeyPoint: 0, tlTurkeyPointReward: [] as number[] }));

export const feastOf = (store: Store) => ({ ...feasts(store), tlCmdActivityTask: feastTasks.rows(store) });

/** Whatever is exchanged: only turkeys count. */
export function exchange(store: Store, refId: number, number: number) {
  // The exchange comes first, so one that throws adds no points. The row is renamed on the way,
  // because this answer carries it as CmdActivityGoods.
  const { tlCmdActivityGoods: CmdActivityGoods, ...gained } = counter.exchange(store, refId, number);
  const feast = feasts(store);
  if (refId === TURKEY) feast.turkeyPoint += POINTS * number;
  return { ...gained, CmdActivityGoods, turkeyPoint: feast.turkeyPoint };
}

const waitingChests = (store: Store): typeof chests => {
  const { tlTurkeyPointReward, turkeyPoint } = feasts(store);
  // Reaching the exact number is enough: with 150 points and chest 1 opened, chests 2 and 3 wait.
  return chests.filter(({ id, needPoint }) => needPoint <= turkeyPoint && !tlTurkeyPointReward.includes(id));
};

noteUnclaimed(THANKSGIVING, (store) => waitingChests(store).flatMap(({ reward }) => reward));

export function openChest(store: Store, refId: number): GoodsList {
  const chest = waitingChests(store).find(({ id }) => id === refId);
  // An unknown id, too few points and a chest already opened all end here, since none of them is
  // in the waiting list.
  if (!chest) throw new Refusal(keyed('no_such'));
  // Recorded before the goods are returned, so a second request for this chest is refused. The
  // caller grants them.
  feasts(store).tlTurkeyPointReward.push(refId);
  return chest.reward;
}

/** Chests, tasks, and tickets for the oven. */
export const waitingAtFeast = countWhile(
  THANKSGIVING,
  (store) => waitingChests(store).length + feastTasks.waiting(store) + Number(held(store, TURKEY_TICKET) > 0),
);

/** Whoever was there before the server began has roasted some already. */
export const recallFeast = (store: Store, turkeyPoint: number, tlTurkeyPointReward: number[]): unknown =>
  Object.assign(feasts(store), { turkeyPoint, tlTurkeyPointReward });
