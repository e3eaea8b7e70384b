/*
 * Shows the New Year counter for rows of type 1, with loading and ordering inherited from
 * NewYearCounter.
 */
import type { HubButton } from '../script/controller/ActivityCommon/hubButtons';
import { RedDotType } from '../script/controller/redDot/RedDotType';
import { Game } from '../script/Game';
import { NewYearCounter } from './NewYearCounter';

/** Takes sparklers. Its badge shows until the player has been here. */
export class TabActivityNewYearExchange extends NewYearCounter {
  static override readonly __cname: string = 'TabActivityNewYearExchange';

  protected readonly type = 1;

  getPoolUrl() {
    return 'ui://activityNewYear2021/组件_元旦活动_兑换' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    // Setting up the page is enough to clear the badge; no exchange has to be made first.
    Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDActivityNewYearExchange).setNumber(0);
  }

  /**
   * The way to the shop stays inside the festival and opens the hub at its crates.
   */
  protected override async doToShop(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivityNewYear())?.showActivityPanel('TabActivityNewYearGift');
  }
}
