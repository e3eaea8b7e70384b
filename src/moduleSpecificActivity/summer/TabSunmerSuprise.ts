import { TabActivityTypeSuprise } from '../../script/controller/ActivityCommon/TabActivityTypeSuprise';
import { Game } from '../../script/Game';

export class TabSunmerSuprise extends TabActivityTypeSuprise {
  static override readonly __cname: string = 'TabSunmerSuprise';

  override _explainKey = 'jingxitequan';
  protected readonly packTable = 'coolSummerRecharge';
  protected readonly settingsTable = 'coolSummerConfig';
  /** Only the server knows. */
  protected override readonly isDaily = false;

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivityCoolSummerRechargeInfoReqMsg', { activityId: this.activityId }, this);
  }
}
