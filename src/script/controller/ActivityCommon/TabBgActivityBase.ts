import type { TDic } from '../../../framework/collection/TDic';
import { Game } from '../../Game';
import type { ActivityInfo } from '../../model/activity/list';
import type { RefActivityData } from '../../model/activity/RefActivityData';
import { TabActivityBase } from './TabActivityBase';

/** Tables of settings have it in their names. */
const SETTINGS = 'config';

/** Base of pages that show the tables of one activity, and how far the player has come with them. */
export abstract class TabBgActivityBase<Row extends object = object, Own extends object = object> extends TabActivityBase {
  static override readonly __cname: string = 'TabBgActivityBase';

  private readonly told: ActivityInfo<Own> = {};

  /** Whichever tables the activity has are sorted by `id`. The player's own record is missing where there is none. */
  protected abstract updateActivity(main: TDic<Row> | undefined, config: TDic<Row> | undefined, own: Own | undefined): unknown;

  override async updateView(): Promise<void> {
    const { told } = this;
    // After a failure it is told what it knew
    await Game.ModelMgr.ModelActivity.getActivityInfo<Own>(this.activityId, told);
    if (this.isDestroyed() || !told.refActivityData) return;
    this.updateActivity(this.getDefaultRefData(), this.getConfigData(), told.cmdActivityData);
  }

  override release(): void {
    this.refActivityData?.destroy();
  }

  protected get refActivityData(): RefActivityData | undefined {
    return this.told.refActivityData;
  }

  /** The first table that has no settings. */
  protected getDefaultRefData(): TDic<Row> | undefined {
    return this.tableOf((name) => !name.includes(SETTINGS));
  }

  protected getConfigData(): TDic<Row> | undefined {
    return this.tableOf((name) => name.includes(SETTINGS));
  }

  private tableOf(test: (name: string) => boolean): TDic<Row> | undefined {
    const name = this.refActivityData?.getKeyList()?.find(test);
    return name === undefined ? undefined : this.refActivityData!.getData<Row>(name, 'id');
  }
}
