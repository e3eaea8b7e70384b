/*
 * Binds the shared surprise page to the Thanksgiving pack and settings tables and supplies the
 * quiet request for its state, bound to the activity of this tab.
 */
import { TabActivityTypeSuprise } from '../script/controller/ActivityCommon/TabActivityTypeSuprise';
import { Game } from '../script/Game';

export class TabThanksgivingSuprise extends TabActivityTypeSuprise {
  static override readonly __cname: string = 'TabThanksgivingSuprise';

  override _explainKey = 'jingxitequan';
  protected readonly packTable = 'thanksgivingRecharge';
  protected readonly settingsTable = 'thanksgivingConfig';

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityThanksgivingRechargeInfoReqMsg', { activityId: this.activityId }, this);
  }
}
