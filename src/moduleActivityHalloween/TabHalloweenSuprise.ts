import { TabActivityTypeSuprise } from '../script/controller/ActivityCommon/TabActivityTypeSuprise';
import { Game } from '../script/Game';

export class TabHalloweenSuprise extends TabActivityTypeSuprise {
  static override readonly __cname: string = 'TabHalloweenSuprise';

  override _explainKey = 'jingxitequan';
  protected readonly packTable = 'halloweenRecharge';
  protected readonly settingsTable = 'halloweenConfig';

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityHalloweenRechargeInfoReqMsg', { activityId: this.activityId }, this);
  }
}
