import { only } from '../../../framework/base/only';
import { FW } from '../../../framework/FW';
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

  get panel(): PanelBuildingBuild | undefined {
    return FW.GamePanelMgr.getGamePanelByClass(PanelBuildingBuild);
  }

  /** With the key of a kind, shows that one. */
  async showPanelBuildingBuild(buildKey?: string): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelBuildingBuild, { buildKey });
  }

  async removePanelBuildingBuild(): Promise<void> {
    await FW.GamePanelMgr.removeGamePanelByClass(PanelBuildingBuild);
  }

  /** The next end of placing something doesn't close it. */
  keepPanelBuildingBuild(): void {
    const { panel } = this;
    if (panel) panel.isCanRemovePanelBuildingBuild = false;
  }
}
