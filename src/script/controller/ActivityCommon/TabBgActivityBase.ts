import { Game } from '../../Game';
import type { ActivityInfo } from '../../model/activity/list';
import type { RefActivityData } from '../../model/activity/RefActivityData';
import { TabActivityBase } from './TabActivityBase';

/** Base of pages that show a table of one activity, and how far the player has come with it. */
export abstract class TabBgActivityBase<Row extends object = object, Own extends object = object> extends TabActivityBase {
  static override readonly __cname: string = 'TabBgActivityBase';

  private readonly told: ActivityInfo<Own> = {};

  protected abstract readonly table: string;
  /** The player's own record is missing where there is none. */
  protected abstract updateActivity(rows: readonly Row[], own: Own | undefined): unknown;

  override async updateView(): Promise<void> {
    const { told } = this;
    // After a failure it is told what it knew
    await Game.ModelMgr.ModelActivity.getActivityInfo<Own>(this.activityId, told);
    if (this.isDestroyed() || !told.refActivityData) return;
    this.updateActivity(told.refActivityData.getData<Row>(this.table) ?? [], told.cmdActivityData);
  }

  override release(): void {
    this.refActivityData?.destroy();
  }

  protected get refActivityData(): RefActivityData | undefined {
    return this.told.refActivityData;
  }
}
