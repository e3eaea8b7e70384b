import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdTask, CmdTaskTimeChange } from '../../netProto/messages';
import { Game } from '../Game';
import type { Task } from '../ref/rows/tasks';
import { sortBy } from '../utils/sortBy';
import { ModelImpl } from './ModelImpl';

const { TaskStatus_complete: REWARD_WAITS, TaskStatus_reward: REWARD_TAKEN } = CmdTaskStatusEnum;

type AnyTask = Pick<CmdTask, 'refId' | 'cmdTaskStatusEnum'>;

/** Tasks of the player, and those that lead to the next era. */
export class ModelTask extends ModelImpl {
  static override readonly __cname: string = 'ModelTask';

  static get instance(): ModelTask {
    return only(ModelTask);
  }

  /** Tab on which the screen of tasks was closed. */
  lastTabName = '';

  getCmdTask(id: number): CmdTask | undefined {
    return GameCacheMgr.instance.get('CmdTask', id) ?? undefined;
  }

  getTlCmdTask(): CmdTask[] {
    return GameCacheMgr.instance.getValues('CmdTask') ?? [];
  }

  private eraTasks(): CmdTaskTimeChange[] {
    return GameCacheMgr.instance.getValues('CmdTaskTimeChange') ?? [];
  }

  getSortMainTask(): CmdTask[] {
    return inOrder(this.getTlCmdTask(), (id) => Game.RefMgr.RefMainTask.getData(id)?.sort);
  }

  getSortTimeTask(): CmdTaskTimeChange[] {
    return inOrder(this.eraTasks(), (id) => Game.RefMgr.RefTimeTaskChange.getData(id)?.sort || undefined);
  }

  /** The chapter for which the player has to rise or to enter an era, while he has none. */
  getNextChapter() {
    const { ModelPlayer } = Game.ModelMgr;
    const { level = 0 } = ModelPlayer.getCmdPlayer() ?? {};
    if (this.eraTasks().length) return undefined;
    const waits = ({ needLevel, timeChangeRefId }: { needLevel: number; timeChangeRefId: number }): boolean =>
      needLevel > level || timeChangeRefId > ModelPlayer.era;
    const next = Game.RefMgr.RefTimeChapter.getTlRef().find(({ data }) => waits(data))?.data;
    // Without the levels nobody can tell which one it is
    return next?.needLevel ? next : undefined;
  }

  /** Tells what opens it, and where there is room for that what to do until then. */
  getWayToChapter(hasRoom = false): string | undefined {
    const next = this.getNextChapter();
    if (!next) return undefined;
    const { name, needLevel, timeChangeRefId } = next;
    const era = timeChangeRefId > Game.ModelMgr.ModelPlayer.era && Game.RefMgr.RefTimeChange.getData(timeChangeRefId, false);
    return era
      ? FW.G_W('进入{0}后开启篇章“{1}”', era.name, name)
      : FW.G_W(hasRoom ? '{0}级开启下一篇章“{1}”，先去完成支线任务吧' : '{0}级开启篇章“{1}”', needLevel, name);
  }

  /** What a task still asks for, first of all; once it is done, its first condition. */
  getMissing(
    { tlCmdTaskCondition }: Pick<CmdTask, 'tlCmdTaskCondition'>,
    { completeCondition }: Pick<Task, 'completeCondition'>,
  ) {
    const doneOf = (index: number): number => Number(tlCmdTaskCondition[index]?.number ?? 0);
    const index = Math.max(
      0,
      completeCondition.findIndex(({ number }, i) => doneOf(i) < number),
    );
    return { done: doneOf(index), goals: completeCondition.slice(index) };
  }

  getCompleteMainTask(): number {
    return this.getTlCmdTask().filter(isComplete).length;
  }

  /** Whether the city shows a task of the era: they go first, unless only another one has a reward waiting. */
  getIsTaskMainCompleted(): boolean {
    const tasks = this.eraTasks();
    return tasks.length > 0 && (tasks.some(isComplete) || !this.getCompleteMainTask());
  }

  /** The one task that the city shows. */
  getCurrentMainTask(): CmdTask | CmdTaskTimeChange | undefined {
    return (this.getIsTaskMainCompleted() ? this.getSortTimeTask() : this.getSortMainTask())[0];
  }
}

const isComplete = ({ cmdTaskStatusEnum }: AnyTask): boolean => cmdTaskStatusEnum === REWARD_WAITS;

/** Rewards that wait come first, those that were taken last. Tasks without a place of their own follow those that have one. */
function inOrder<T extends AnyTask>(tasks: T[], placeOf: (id: number) => number | undefined): T[] {
  const rank = (status: number): number => [REWARD_WAITS, CmdTaskStatusEnum.TaskStatus_uncomplete, REWARD_TAKEN].indexOf(status);
  return sortBy(tasks, ({ refId, cmdTaskStatusEnum }) => [rank(cmdTaskStatusEnum), placeOf(refId) ?? Infinity, refId]);
}

export const model = ModelTask;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelTask: ModelTask;
  }
}
