import { CmdTaskStatusEnum } from '../../../src/netProto/CmdInterface';
import type { CmdTaskPlayerTimeChange, Requests } from '../../../src/netProto/messages';
import type { RequestName } from '../../../src/script/net/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Task, TimeTaskChange } from '../../../src/script/ref/rows/tasks';
import { rowsOf } from '../../tables';
import { grant } from '../goods';
import { nextEra } from '../player/levels';
import { Refusal } from '../requests';
import type { Store } from '../Store';
import { countDeeds, countOutcome, isCounted, progressOf } from './progress';
import type { Outcome } from './progress';
import { isOpen } from './opening';

const { TaskStatus_complete: COMPLETE, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: RUNNING } = CmdTaskStatusEnum;

export type TaskCache = 'CmdTask' | 'CmdTaskTimeChange';

interface Chapter {
  readonly id: number;
  readonly timeChangeRefId: number;
  readonly needLevel: number;
  readonly reward: GoodsList;
}

const mainTasks = rowsOf<Task>('mainTask').filter(isCounted);
const chapterTasks = rowsOf<TimeTaskChange>('timeTaskChange');
const chapters = rowsOf<Chapter>('timeChapter');
const tasks = new Map([...mainTasks, ...chapterTasks].map((task) => [task.id, task]));

export const giveTask = (store: Store, cache: TaskCache, task: Task): void =>
  void store.put(cache, progressOf(store, task), task.id);

/** Counts what a granted request has done, and tells how far the player is now. */
export function follow<N extends RequestName>(store: Store, name: N, request: Requests[N]['req']): void {
  countDeeds(store, name, request);
  tellProgress(store);
}

/** The same for what has come of an army, or of what others do. */
export function followOutcome(store: Store, outcome: Outcome, times = 1): void {
  countOutcome(store, outcome, times);
  tellProgress(store);
}

function tellProgress(store: Store): void {
  giveNext(store);
  for (const cache of ['CmdTask', 'CmdTaskTimeChange'] as const)
    for (const { cmdTaskStatusEnum, refId, tlCmdTaskCondition } of store.rows(cache)) {
      const task = tasks.get(refId);
      if (!task || cmdTaskStatusEnum !== RUNNING) continue;
      const now = progressOf(store, task);
      const isFurther = now.tlCmdTaskCondition.some(({ number }, i) => number !== tlCmdTaskCondition[i]?.number);
      // Changed tables may ask for less than before
      if (isFurther || now.cmdTaskStatusEnum === COMPLETE) giveTask(store, cache, task);
    }
  if (!store.rows('CmdTaskTimeChange').length) openChapter(store, lastDone(store) + 1);
}

/** Gives what a completed task is worth. */
function reward(store: Store, cache: TaskCache, refId: number): GoodsList {
  if (store.get(cache, String(refId))?.cmdTaskStatusEnum !== COMPLETE) throw new Refusal('');
  const { rewards } = tasks.get(refId)!;
  grant(store, rewards);
  return rewards;
}

// ---- Main tasks ----

const AT_ONCE = 3;
/** Those that a role hasn't got yet. */
const waiting = new WeakMap<Store, readonly Task[]>();
/** Where a server goes on with the roles of a former one, only their rows tell how far they are. */
const thoseAfter = (store: Store): readonly Task[] =>
  mainTasks.slice(mainTasks.findLastIndex(({ id }) => store.get('CmdTask', String(id))) + 1);

/** Those that the player can't do yet wait until he can; others go first. */
function giveNext(store: Store): void {
  const count = AT_ONCE - store.rows('CmdTask').length;
  if (count <= 0) return;
  const left = waiting.get(store) ?? thoseAfter(store);
  const next = new Set(left.filter((task) => isOpen(store, task)).slice(0, count));
  for (const task of next) giveTask(store, 'CmdTask', task);
  if (next.size)
    waiting.set(
      store,
      left.filter((task) => !next.has(task)),
    );
}

/** Gives a role its first ones, or the last ones if it has done all others. */
export function beginTasks(store: Store, areLast = false): readonly Task[] {
  for (const { refId } of store.rows('CmdTask')) store.remove('CmdTask', { refId }, refId);
  const tasks = areLast ? mainTasks.slice(-AT_ONCE) : mainTasks;
  waiting.set(store, tasks);
  giveNext(store);
  return tasks.slice(0, AT_ONCE);
}

export function claimTask(store: Store, refId: number): GoodsList {
  const goods = reward(store, 'CmdTask', refId);
  store.remove('CmdTask', { refId }, refId);
  giveNext(store);
  return goods;
}

// ---- The chapters of the era ----

/** The last chapter that a role has completed. */
const finished = (store: Store): { chapter: number } => store.note('finished', () => ({ chapter: 0 }));

/** Whoever has come into an era has completed all before it. */
function lastDone(store: Store): number {
  const { socialTimes } = store.get('CmdPlayer')!;
  const before = chapters.findLast(({ timeChangeRefId }) => timeChangeRefId < socialTimes);
  return Math.max(finished(store).chapter, before?.id ?? 0);
}

/** Its tasks come when the player has its level and is in its era. */
function openChapter(store: Store, id: number): void {
  const chapter = chapters.find((each) => each.id === id);
  const { level, socialTimes } = store.get('CmdPlayer')!;
  if (!chapter || level < chapter.needLevel || socialTimes < chapter.timeChangeRefId) return;
  const tasks = chapterTasks.filter((task) => task.timeChapterRefId === id && isCounted(task));
  for (const task of tasks) giveTask(store, 'CmdTaskTimeChange', task);
}

export function chapterOf(store: Store): CmdTaskPlayerTimeChange {
  const rows = store.rows('CmdTaskTimeChange');
  const task = chapterTasks.find(({ id }) => id === rows[0]?.refId);
  if (!task) return { chapterRefId: lastDone(store), cmdTaskStatusEnum: REWARDED };
  const isComplete = rows.every(({ cmdTaskStatusEnum }) => cmdTaskStatusEnum === REWARDED);
  return { chapterRefId: task.timeChapterRefId, cmdTaskStatusEnum: isComplete ? COMPLETE : RUNNING };
}

/** Nothing follows the last chapter of all, which closes by itself. */
export function claimChapterTask(store: Store, refId: number): GoodsList {
  const goods = reward(store, 'CmdTaskTimeChange', refId);
  store.put('CmdTaskTimeChange', { cmdTaskStatusEnum: REWARDED }, refId);
  const { chapterRefId, cmdTaskStatusEnum } = chapterOf(store);
  const isLast = chapterRefId === chapters.at(-1)!.id && cmdTaskStatusEnum === COMPLETE;
  return isLast ? [...goods, ...closeChapter(store)] : goods;
}

/** Whether the player has done all chapters of his era. The reward of the last one may still wait for him. */
export function isEraDone(store: Store): boolean {
  const { chapterRefId, cmdTaskStatusEnum } = chapterOf(store);
  const { socialTimes } = store.get('CmdPlayer')!;
  const last = chapters.findLast(({ timeChangeRefId }) => timeChangeRefId <= socialTimes)!;
  return chapterRefId >= last.id && cmdTaskStatusEnum !== RUNNING;
}

export function canEnterEra(store: Store): boolean {
  const next = nextEra(store);
  return !!next && store.get('CmdPlayer')!.level >= next.needLevel && isEraDone(store);
}

/** Gives what the chapter itself is worth. The next one follows. */
export function closeChapter(store: Store): GoodsList {
  const { chapterRefId, cmdTaskStatusEnum } = chapterOf(store);
  if (cmdTaskStatusEnum !== COMPLETE) return [];
  const { reward: goods } = chapters.find(({ id }) => id === chapterRefId)!;
  grant(store, goods);
  for (const { refId } of store.rows('CmdTaskTimeChange')) store.remove('CmdTaskTimeChange', { refId }, refId);
  finished(store).chapter = chapterRefId;
  openChapter(store, chapterRefId + 1);
  return goods;
}

/** All that waits; once no task is left, what the chapter itself is worth. */
export function claimChapter(store: Store): GoodsList {
  if (chapterOf(store).cmdTaskStatusEnum === COMPLETE) return closeChapter(store);
  const waiting = store.rows('CmdTaskTimeChange').filter((row) => row.cmdTaskStatusEnum === COMPLETE);
  if (!waiting.length) throw new Refusal('');
  return waiting.flatMap(({ refId }) => claimChapterTask(store, refId));
}
