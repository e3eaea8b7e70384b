import { TabActivityTypeReward } from '../../script/controller/ActivityCommon/TabActivityTypeReward';
import type { DayRow } from '../../script/controller/ActivityCommon/TabActivityTypeReward';
import { Game } from '../../script/Game';
import { DAY, midnight } from '../../script/utils/serverCalendar';

/** Gifts for each day on which the player comes, in the order of the days. */
export class TabSpringFestivalWelfare extends TabActivityTypeReward {
  static override readonly __cname: string = 'TabSpringFestivalWelfare';

  protected readonly table = 'springFestivalSign';

  getPoolUrl() {
    return 'ui://activitySpringFestival/组件_春节_新春好礼' as const;
  }

  override checkIsOpen(): boolean {
    return super.checkIsOpen() || this.leaveAsOver();
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivitySpringFestivalSignInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected take(day: number) {
    return Game.AppNetwork.send('CmdActivitySpringFestivalRewardDailyReqMsg', { activityId: this.activityId, day });
  }

  protected override arrange(rows: DayRow[]): DayRow[] {
    return rows;
  }

  /** The first day that waits is in sight, or else today. */
  protected override showDays(taken: readonly number[]): void {
    super.showDays(taken);
    const list = this.com.tm('list');
    const today = Math.min(list.numItems, this.today);
    const first = Array.from({ length: today }, (_, i) => i + 1).find((day) => !taken.includes(day)) ?? today;
    if (first) list.scrollToView(first - 1);
  }

  /** Days of the festival so far, with this one. */
  private get today(): number {
    const begin = this.getActivityCmd()?.cmdActivityTime.startTime;
    return begin === undefined ? 0 : (midnight() - midnight(begin)) / DAY + 1;
  }
}
