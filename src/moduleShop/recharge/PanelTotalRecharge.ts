/*
 * Hosts a single tab about the total of purchases, and on release tells the main UI to refresh if
 * that activity is no longer open.
 */
import { FW } from '../../framework/FW';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { PanelFullTab3 } from '../../script/controller/common/PanelFullTab3';
import { Game } from '../../script/Game';
import { TabTotalRecharge } from './TabTotalRecharge';

/** Thanks for all that was ever bought. */
export class PanelTotalRecharge extends PanelFullTab3 {
  static override readonly __cname: string = 'PanelTotalRecharge';

  override defaultTitle = FW.G_W('累计充值');
  override _tlBtnList = [{ _class: TabTotalRecharge, btnPage: FW.G_W('累计充值') }];

  /** The HUD's button goes with the last reward. */
  override release(): void {
    // While the activity is still open its button stays, so no event is needed.
    if (Game.ModelMgr.ModelActivity.isOpenTotalRecharge()) return;
    Game.dispatchEvent(EventCenterEventType.updateMainUIRight);
    Game.dispatchEvent(EventCenterEventType.updateMainUIUp);
  }
}
