import { CmdTaskStatusEnum } from '../../../src/netProto/CmdInterface';
import type { CmdTask, CmdTaskSevenDayRemind } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { NamedTask } from '../../../src/script/ref/rows/tasks';
import { rowsOf, settingsIn } from '../../tables';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { doneOn } from '../tasks/deeds';
import { progressOf } from '../tasks/progress';
import { calendarDay, dayHere, visitsOf, WEEK } from './week';

const { TaskStatus_complete: WAITS, TaskStatus_reward: TAKEN } = CmdTaskStatusEnum;
/** Is counted here alone. */
const LOGIN = 'player_login_accum';

/** `type` of tasks that ask for what is done on their day alone. */
const OF_DAY = 1;

interface DayTask extends NamedTask {
  readonly day: number;
  readonly type: number;
}

const taken = (store: Store): { ids: number[]; hasBox: boolean } =>
  store.note('newcomer tasks', () => ({ ids: [], hasBox: false }));

const withTaken = (store: Store, task: CmdTask): CmdTask =>
  taken(store).ids.includes(task.refId) ? { ...task, cmdTaskStatusEnum: TAKEN } : task;

/** Claims a task that a player has done, and answers how it stands then. */
function claim<T extends NamedTask>(
  store: Store,
  task: T | undefined,
  stateOf: (store: Store, task: T) => CmdTask,
): { readonly goods: GoodsList; readonly task: CmdTask } {
  if (!task || stateOf(store, task).cmdTaskStatusEnum !== WAITS) throw new Refusal(keyed('no_such'));
  taken(store).ids.push(task.id);
  return { goods: task.rewards, task: stateOf(store, task) };
}

const waitingAmong = (tasks: readonly CmdTask[]): number =>
  tasks.filter(({ cmdTaskStatusEnum }) => cmdTaskStatusEnum === WAITS).length;

// ---- The book of the first week ----

const book = rowsOf<DayTask>('taskSevenDay');
const { taskSevenDayBoxNeedPoint: needed } = settingsIn<{ taskSevenDayBoxNeedPoint: number }>('taskConfig');
const { id: ornament } = rowsOf<{ key: string; id: number }>('ornament').find(({ key }) => key === 'ornament_1030006')!;

/** Tasks can be claimed for one more day. */
export const hasBook = (store: Store): boolean => dayHere(store) <= WEEK + 1;

function doneBy(store: Store, { day, type }: DayTask): ReadonlyMap<string, number> | undefined {
  if (type !== OF_DAY) return undefined;
  const date = calendarDay(store, day);
  return new Map([...doneOn(store, date), [LOGIN, Number(visitsOf(store).includes(date))]]);
}

const stateOf = (store: Store, task: DayTask): CmdTask =>
  withTaken(store, progressOf(store, task, doneBy(store, task) as Map<string, number> | undefined));

const ofDay = (store: Store, day: number): CmdTask[] =>
  day > dayHere(store) ? [] : book.filter((task) => task.day === day).map((task) => stateOf(store, task));

const days = Array.from({ length: WEEK }, (_, i) => i + 1);
const reminders = (store: Store): CmdTaskSevenDayRemind[] => days.map((day) => ({ day, num: waitingAmong(ofDay(store, day)) }));
const points = (store: Store): number => book.filter(({ id }) => taken(store).ids.includes(id)).length;
const boxWaits = (store: Store): boolean => !taken(store).hasBox && points(store) >= needed;

export const weekBook = {
  ofDay,
  reminders,
  points,
  hasBox: (store: Store): boolean => taken(store).hasBox,
  waiting: (store: Store): number => reminders(store).reduce((sum, { num }) => sum + num, Number(boxWaits(store))),

  claim: (store: Store, id: number) =>
    claim(
      store,
      book.find((task) => task.id === id && task.day <= dayHere(store)),
      stateOf,
    ),

  claimBox(store: Store): GoodsList {
    if (!boxWaits(store)) throw new Refusal(keyed('no_such'));
    taken(store).hasBox = true;
    return [{ refId: ornament, number: 1 }];
  },
};

// ---- The way of one hero ----

const heroTasks = rowsOf<NamedTask>('heroTask');
const heroState = (store: Store, task: NamedTask): CmdTask => withTaken(store, progressOf(store, task));

export const heroBook = {
  rows: (store: Store): CmdTask[] => heroTasks.map((task) => heroState(store, task)),
  waiting: (store: Store): number => waitingAmong(heroBook.rows(store)),
  claim: (store: Store, id: number) =>
    claim(
      store,
      heroTasks.find((task) => task.id === id),
      heroState,
    ),
};
