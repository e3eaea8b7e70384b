/*
 * One of the two counters: it adds its numbers, its view and the way to the shop, which is the
 * gift tab.
 */
import { Game } from '../script/Game';
import { SchoolCounter } from './SchoolCounter';

/** Takes the owl's feathers. */
export class TabTeachersDayExchange extends SchoolCounter {
  static override readonly __cname: string = 'TabTeachersDayExchange';

  /**
   * Picks the rows of type 1, while requests carry `subType` 2; the rune counter has these two
   * numbers the other way round.
   */
  protected readonly type = 1;
  protected readonly subType = 2;

  getPoolUrl() {
    return 'ui://activityTeacherDay/组件_教师节_限时兑换' as const;
  }

  protected override async doToShop(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivityTeacherDay())?.showActivityPanel('TabTeacherGif');
  }
}
