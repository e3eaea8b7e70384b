import { CmdTaskStatusEnum } from '../../../src/netProto/CmdInterface';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { now } from '../../protocol';
import { dayOf, mondayOf } from '../calendar';
import { keyed, Refusal } from '../requests';
import { settingOf } from '../settings';
import type { Store } from '../Store';

/** Something to reach, and what it brings. */
export interface Goal {
  readonly id: number;
  readonly target: number;
  readonly rewards: GoodsList;
}

/** How far a player is, and the goals whose rewards he has taken. */
export interface Tally {
  count: number;
  readonly taken: number[];
}

/** On which days of the week diamonds count that players spend, or buy. */
const DAYS = {
  spent: settingOf('consumeAccumLititOpenDay'),
  bought: settingOf('rechargeAccumLititOpenDay'),
};

/** That of the days that run now; it begins anew with each run of them. */
export function tallyOf(store: Store, kind: keyof typeof DAYS): Tally | undefined {
  const today = dayOf(now());
  const place = DAYS[kind].indexOf(today - mondayOf(today) + 1);
  if (place < 0) return undefined;
  const tally = store.note(`tally ${kind}`, () => ({ begun: 0, count: 0, taken: [] as number[] }));
  if (tally.begun !== today - place) Object.assign(tally, { begun: today - place, count: 0, taken: [] });
  return tally;
}

export function count(store: Store, kind: keyof typeof DAYS, number: number): void {
  const tally = tallyOf(store, kind);
  if (tally) tally.count += number;
}

export function statusOf({ count: reached, taken }: Tally, { id, target }: Goal): CmdTaskStatusEnum {
  if (taken.includes(id)) return CmdTaskStatusEnum.TaskStatus_reward;
  return reached >= target ? CmdTaskStatusEnum.TaskStatus_complete : CmdTaskStatusEnum.TaskStatus_uncomplete;
}

const waits = (tally: Tally, goal: Goal): boolean => statusOf(tally, goal) === CmdTaskStatusEnum.TaskStatus_complete;

/** Notes that a player takes a reward, which he must have reached. */
export function take(tally: Tally | undefined, goals: readonly Goal[], id: number): GoodsList {
  const goal = goals.find((each) => each.id === id);
  if (!goal || !tally || !waits(tally, goal)) throw new Refusal(keyed('no_such'));
  tally.taken.push(id);
  return goal.rewards;
}

export const countWaiting = (tally: Tally | undefined, goals: readonly Goal[]): number =>
  tally ? goals.filter((goal) => waits(tally, goal)).length : 0;
