/*
 * Binds the shared surprise page to the New Year tables and supplies the quiet request for its
 * state. Its packs come from the same table as those of the gift page.
 */
import { TabActivityTypeSuprise } from '../script/controller/ActivityCommon/TabActivityTypeSuprise';
import { Game } from '../script/Game';

export class TabActivityNewYearSuprise extends TabActivityTypeSuprise {
  static override readonly __cname: string = 'TabActivityNewYearSuprise';

  override _explainKey = 'jingxitequan';
  protected readonly packTable = 'newYear2021Recharge';
  protected readonly settingsTable = 'newYear2021Config';

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityNewYear2021RechargeInfoReqMsg', { activityId: this.activityId }, this);
  }
}
