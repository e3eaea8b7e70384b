import { CmdTaskStatusEnum } from '../../../src/netProto/CmdInterface';
import type { CmdTaskDaily, CmdTaskPlayerDaily } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Task } from '../../../src/script/ref/rows/tasks';
import { rowsOf, settingsIn } from '../../tables';
import { daily } from '../daily';
import { payDiamonds } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { drawFrom } from './chances';
import { progressToday } from './progress';

const { TaskStatus_complete: COMPLETE, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: RUNNING } = CmdTaskStatusEnum;

const tasks = rowsOf<Task>('dailTask');
const levels = new Map(rowsOf<{ level: number; rewards: GoodsList }>('dailTaskRewrads').map((row) => [row.level, row.rewards]));
const chests = rowsOf<{ id: number; needNumber: number; rewards: GoodsList }>('taskPlayerDaily');
const { refreshConsume: PRICE } = settingsIn<{ refreshConsume: number }>('taskConfig');

const REFRESHES = 2;
/** How many times the reward of a task is given, and how likely that is. */
const RATIOS = { 1: 50, 2: 25, 3: 15, 4: 7, 5: 3 };

const days = daily(() => ({
  ratios: new Map(tasks.map(({ id }) => [id, drawFrom(RATIOS)])),
  bought: new Set<number>(),
  taken: new Set<number>(),
  opened: new Set<number>(),
  refreshes: REFRESHES,
}));

/** Rewards that wait for whoever has paid for them, by task. */
const paid = (store: Store) => store.note('paid tasks', () => new Map<number, GoodsList>());

/** The same ones every day, for other rewards. */
function rowOf(store: Store, task: Task): CmdTaskDaily {
  const { bought, ratios, taken } = days(store);
  const row = progressToday(store, task);
  const status = bought.has(task.id) ? COMPLETE : row.cmdTaskStatusEnum;
  return {
    ...row,
    cmdTaskStatusEnum: taken.has(task.id) ? REWARDED : status,
    rewardRatio: ratios.get(task.id)!,
    order: tasks.indexOf(task) + 1,
  };
}

function dayOf(store: Store): CmdTaskPlayerDaily {
  const completeNumber = tasks.filter((task) => rowOf(store, task).cmdTaskStatusEnum !== RUNNING).length;
  const reached = chests.filter(({ needNumber }) => completeNumber >= needNumber);
  return {
    completeNumber,
    tlCmdTaskDailyCompleteNumber: reached.map(({ id }) => ({
      refId: id,
      cmdTaskStatusEnum: days(store).opened.has(id) ? REWARDED : COMPLETE,
    })),
  };
}

function taskIn(store: Store, refId: number, status: CmdTaskStatusEnum): Task {
  const task = tasks.find(({ id }) => id === refId);
  if (!task || rowOf(store, task).cmdTaskStatusEnum !== status) throw new Refusal(keyed('no_such'));
  return task;
}

const changed = (store: Store, task: Task) => ({ cmdTaskDaily: rowOf(store, task), cmdTaskPlayerDaily: dayOf(store) });

export const dailyTasks = (store: Store) => ({
  cmdTaskPlayerDaily: dayOf(store),
  tlCmdTaskDaily: tasks.map((task) => rowOf(store, task)),
  refreshTimes: days(store).refreshes,
});

function rewardOf(store: Store, refId: number): GoodsList {
  const usual = levels.get(store.get('CmdPlayer')!.level)!;
  return usual.map((each) => ({ ...each, number: each.number * days(store).ratios.get(refId)! }));
}

export function claimDaily(store: Store, refId: number) {
  const task = taskIn(store, refId, COMPLETE);
  days(store).taken.add(refId);
  paid(store).delete(refId);
  return { goods: rewardOf(store, refId), ...changed(store, task) };
}

/** Rewards of tasks that the player has paid for and hasn't fetched on their day. He has them now. */
export function paidTasks(store: Store): GoodsList {
  const left = [...paid(store).values()].flat();
  paid(store).clear();
  return left;
}

export function refreshDaily(store: Store, refId: number) {
  const task = taskIn(store, refId, RUNNING);
  const day = days(store);
  if (day.refreshes) day.refreshes--;
  else payDiamonds(store, PRICE);
  day.ratios.set(refId, drawFrom(RATIOS));
  return { ...changed(store, task), refreshTimes: day.refreshes };
}

export function finishDaily(store: Store, refId: number) {
  const task = taskIn(store, refId, RUNNING);
  payDiamonds(store, PRICE);
  days(store).bought.add(refId);
  paid(store).set(refId, rewardOf(store, refId));
  return { cmdTaskDaily: rowOf(store, task) };
}

export function openDailyChest(store: Store, refId: number) {
  const chest = dayOf(store).tlCmdTaskDailyCompleteNumber.find((each) => each.refId === refId);
  if (chest?.cmdTaskStatusEnum !== COMPLETE) throw new Refusal(keyed('no_such'));
  days(store).opened.add(refId);
  return { goods: chests.find(({ id }) => id === refId)!.rewards, cmdTaskPlayerDaily: dayOf(store) };
}
