import { only } from '../../../framework/base/only';
import { FW } from '../../../framework/FW';
import { opens } from '../../../framework/gsm/opens';
import { Game } from '../../Game';
import { CtrlImpl } from '../CtrlImpl';
import { PanelBuildingBuild } from './PanelBuildingBuild';

/** The list from which the player builds and recruits. It stays open while he places things in his city. */
export class CtrlBuildingBuild extends CtrlImpl {
  static override readonly __cname: string = 'CtrlBuildingBuild';

  static get instance(): CtrlBuildingBuild {
    return only(CtrlBuildingBuild);
  }

  /** The tutorial has the player build one thing, and nothing else comes between. */
  guideCreateBuild = false;

  /** With the key of a kind, shows that one. */
  showPanelBuildingBuild = opens(PanelBuildingBuild, (buildKey?: string) => ({ buildKey }));

  /** Where soldiers are trained in all barracks at once. */
  async showTraining(): Promise<void> {
    await this.showPanelBuildingBuild();
    this.panel?.pointAtTraining();
  }

  get panel(): PanelBuildingBuild | undefined {
    return FW.GamePanelMgr.getGamePanelByClass(PanelBuildingBuild);
  }

  async removePanelBuildingBuild(): Promise<void> {
    await FW.GamePanelMgr.removeGamePanelByClass(PanelBuildingBuild);
  }

  /** It stays when the placing under way ends. */
  keepPanelBuildingBuild(): void {
    const { panel } = this;
    if (panel && Game.CtrlMgr.CtrlMainCity.mainCity?.scroll?.isCreateState()) panel.isCanRemovePanelBuildingBuild = false;
  }
}
