import { CmdTaskStatusEnum } from '../../../src/netProto/CmdInterface';
import type { CmdTaskCaptain, CmdTaskPlayerCaptain } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { PlayerCaptain } from '../../../src/script/ref/rows/player';
import type { Task } from '../../../src/script/ref/rows/tasks';
import { sumOf } from '../../../src/script/ref/sumOf';
import { rowsOf, settingsIn } from '../../tables';
import { daily, lasting } from '../daily';
import { payDiamonds, take } from '../goods';
import { levelFor } from '../player/functions';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { earnPoints } from './passes';
import { drawFrom } from './chances';
import { isOpen } from './opening';
import { isCounted, progressToday } from './progress';

const { TaskStatus_complete: COMPLETE, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: RUNNING } = CmdTaskStatusEnum;

const tasks = rowsOf<Omit<Task, 'icon' | 'rewards'>>('taskCaptain').filter(isCounted);
const ranks = new Map(rowsOf<PlayerCaptain>('playerCaptain').map((rank) => [rank.id, rank]));
const rates = new Map(
  rowsOf<{ id: number; rate: number; extraReward: GoodsList }>('taskCaptainRate').map((rate) => [rate.id, rate]),
);
const levels = new Map(
  rowsOf<{ level: number; rewards: GoodsList }>('taskCaptainLevelRewards').map((row) => [row.level, row.rewards]),
);
const chests = new Map(
  rowsOf<{ id: number; needPoint: number; rewards: GoodsList }>('taskPlayerCaptain').map((chest) => [chest.id, chest]),
);
const { refreshConsume: PRICE } = settingsIn<{ refreshConsume: number }>('taskConfig');

/** Tasks of a day, how often one of them can be dealt anew for free, and what each adds to the day's points. */
export const TASKS = 6;
const REFRESHES = 2;
const POINTS = 20;

interface Dealt {
  readonly task: (typeof tasks)[number];
  rateId: number;
  isTaken: boolean;
}

const days = daily(() => ({ dealt: [] as Dealt[], refreshes: REFRESHES, point: 0, opened: [] as number[] }));
/** Rates of the tasks done since the last promotion. */
const service = lasting((): { rates: number[] } => ({ rates: [] }));

const rankOf = (store: Store, steps = 0): PlayerCaptain | undefined => ranks.get(store.get('CmdPlayer')!.captainLevel + steps);

/** Better ranks have better tasks. */
const drawRate = (store: Store): number => drawFrom(rankOf(store)!.randomRate);

/** The tasks of the day are dealt when the player first looks at them. */
function dayOf(store: Store) {
  if (store.get('CmdPlayer')!.level < levelFor('taskCaptain')) throw new Refusal(keyed('need_level', levelFor('taskCaptain')));
  const day = days(store);
  if (day.dealt.length) return day;
  const possible = tasks.filter((task) => isOpen(store, task));
  while (day.dealt.length < TASKS && possible.length) {
    const [task] = possible.splice(Math.floor(Math.random() * possible.length), 1);
    day.dealt.push({ task: task!, rateId: drawRate(store), isTaken: false });
  }
  return day;
}

const rowOf = (store: Store, { isTaken, rateId, task }: Dealt): CmdTaskCaptain => {
  const row = progressToday(store, task);
  return { ...row, rateId, cmdTaskStatusEnum: isTaken ? REWARDED : row.cmdTaskStatusEnum };
};

/** One of the day's tasks, in the state that a request asks for. */
function taskIn(store: Store, refId: number, status: CmdTaskStatusEnum): Dealt {
  const dealt = dayOf(store).dealt.find(({ task }) => task.id === refId);
  if (!dealt || rowOf(store, dealt).cmdTaskStatusEnum !== status) throw new Refusal(keyed('no_such'));
  return dealt;
}

/** How many tasks count towards the next rank. */
export function serviceOf(store: Store): number {
  const least = rankOf(store, 1)?.condition.rateId ?? 0;
  return service(store).rates.filter((rate) => rate >= least).length;
}

const playerOf = (store: Store): CmdTaskPlayerCaptain => {
  const { opened, point } = dayOf(store);
  return {
    completeNumberByDay: doneToday(store),
    tlRewardList: opened,
    completeNumberByCaptain: serviceOf(store),
    point,
  };
};

export const todayOf = (store: Store) => ({
  cmdTaskPlayerCaptain: playerOf(store),
  tlCmdTaskCaptain: dayOf(store).dealt.map((dealt) => rowOf(store, dealt)),
  refreshTimes: dayOf(store).refreshes,
});

export function claimCaptainTask(store: Store, refId: number) {
  const dealt = taskIn(store, refId, COMPLETE);
  const day = dayOf(store);
  const { extraReward, rate } = rates.get(dealt.rateId)!;
  dealt.isTaken = true;
  day.point += POINTS;
  earnPoints(store, POINTS);
  service(store).rates.push(dealt.rateId);
  const usual = levels.get(store.get('CmdPlayer')!.level)!.map(({ number, refId }) => ({ refId, number: number * rate }));
  return { goods: [...usual, ...extraReward], cmdTaskCaptain: rowOf(store, dealt), cmdTaskPlayerCaptain: playerOf(store) };
}

export function openChest(store: Store, id: number): GoodsList {
  const day = dayOf(store);
  const chest = chests.get(id);
  if (!chest || day.point < chest.needPoint || day.opened.includes(id)) throw new Refusal(keyed('no_such'));
  day.opened.push(id);
  return chest.rewards;
}

/** The same task for another reward. */
export function dealAnew(store: Store, refId: number) {
  const dealt = taskIn(store, refId, RUNNING);
  const day = dayOf(store);
  if (day.refreshes) day.refreshes--;
  else payDiamonds(store, PRICE);
  dealt.rateId = drawRate(store);
  return { cmdTaskCaptain: rowOf(store, dealt), cmdTaskPlayerCaptain: playerOf(store), refreshTimes: day.refreshes };
}

export function promote(store: Store): void {
  const next = rankOf(store, 1);
  if (!next) throw new Refusal(keyed('max_level'));
  if (serviceOf(store) < next.condition.completeNum) throw new Refusal(keyed('too_early'));
  for (const { number, refId } of sumOf(next.consume)) take(store, 'CmdSundries', refId, number);
  store.put('CmdPlayer', { captainLevel: next.id });
  service(store).rates = [];
}

export const doneToday = (store: Store): number => days(store).dealt.filter(({ isTaken }) => isTaken).length;

/** For a role that doesn't begin with nothing: points of the day, and what it has done since the last promotion. */
export function haveServed(store: Store, point: number, rates: readonly number[]): void {
  days(store).point = point;
  service(store).rates = [...rates];
}

/** How much waits for a player who has looked at his tasks today. */
export function waitingForCaptain(store: Store): number {
  const { dealt, opened, point } = days(store);
  const done = dealt.filter((each) => rowOf(store, each).cmdTaskStatusEnum === COMPLETE);
  return done.length + [...chests.values()].filter(({ id, needPoint }) => point >= needPoint && !opened.includes(id)).length;
}
