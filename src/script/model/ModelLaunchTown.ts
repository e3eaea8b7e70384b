import { only } from '../../framework/base/only';
import { Game } from '../Game';
import { serverNow, wallClock } from '../utils/serverCalendar';
import { ModelImpl } from './ModelImpl';

/** Settings have a single value as such. */
const listOf = (value: number | readonly number[] | undefined): readonly number[] | undefined =>
  typeof value === 'number' ? [value] : value;

/** The war for the towns that launch missiles: on some days, at some hours. */
export class ModelLaunchTown extends ModelImpl {
  static override readonly __cname: string = 'ModelLaunchTown';

  static get instance(): ModelLaunchTown {
    return only(ModelLaunchTown);
  }

  /** When the one that runs ends, as the server has told. */
  private endTime = 0;
  private goods: readonly number[] | undefined;

  onExitGame(): void {
    this.endTime = 0;
  }

  setEndTime(seconds: number): void {
    this.endTime = seconds;
  }

  checkIsOpen(): boolean {
    return this.endTime > serverNow() || !!this.getTimeList()?.includes(wallClock().getUTCHours());
  }

  /** Days of the week, from 1 to 7. */
  getDayList(): readonly number[] | undefined {
    return listOf(Game.RefMgr.RefLaunchTownConfig.setting('week'));
  }

  /** Today's hours. */
  getTimeList(): readonly number[] | undefined {
    const { ModelActivity, ModelFunctionLimit } = Game.ModelMgr;
    if (!ModelFunctionLimit.isFunctionLimitByKey('launchTown') || !ModelActivity.checkIsOpen(this.getDayList())) return undefined;
    return listOf(Game.RefMgr.RefLaunchTownConfig.setting('hour'));
  }

  /** Items that armies may take along. */
  getTlSelGoods(): readonly number[] {
    return (this.goods ??= Game.RefMgr.RefItem3.getTlRef().map(({ data }) => data.id));
  }
}

export const model = ModelLaunchTown;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelLaunchTown: ModelLaunchTown;
  }
}
