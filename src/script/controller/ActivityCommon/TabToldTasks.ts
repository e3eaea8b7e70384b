import type { CmdActivityTask } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { NamedTask } from '../../ref/rows/tasks';
import { TabFestivalTasks } from './TabFestivalTasks';

/** Base of pages with those tasks of an activity of which the server tells: not all are for everybody. */
export abstract class TabToldTasks extends TabFestivalTasks {
  static override readonly __cname: string = 'TabToldTasks';

  /** Of the activity, with the tasks. */
  protected abstract readonly table: string;
  protected abstract ask(): Promise<{ readonly tlCmdActivityTask: readonly CmdActivityTask[] } | undefined>;

  /** Up to the server, too. */
  protected override get isOver(): boolean {
    return false;
  }

  /** That of the whole activity. */
  protected override get endTime(): number | undefined {
    return this.getActivityCmd()?.cmdActivityTime.endTime;
  }

  protected async load() {
    const { activityId, table } = this;
    const [tables, answer] = await Promise.all([Game.ModelMgr.ModelActivity.getActivityTables(activityId, [table]), this.ask()]);
    if (!tables || !answer) return undefined;
    const { tlCmdActivityTask: states } = answer;
    const rows = (tables.getData<NamedTask>(table) ?? []).filter(({ id }) => states.some(({ refId }) => refId === id));
    return { rows, states };
  }
}
