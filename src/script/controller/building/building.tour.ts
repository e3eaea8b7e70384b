import { Game } from '../../Game';
import type { Screens } from '../../screens';

const showPanel = (): Promise<unknown> => Game.CtrlMgr.CtrlBuildingBuild.showPanelBuildingBuild();

export const screens: Screens = {
  build: showPanel,
  decorations: () => Game.CtrlMgr.CtrlBuildingBuild.showPanelBuildingBuild('decorate_pond'),
  async recruit() {
    await showPanel();
    Game.CtrlMgr.CtrlBuildingBuild.panel!.swithType('招募');
  },
  async place() {
    await showPanel();
    const dwelling = Game.ModelMgr.ModelBaseBuilding.getBaseBuildingRefIdByKey('minju')!;
    await Game.CtrlMgr.CtrlMainCity.mainCity!.creation.showCreateBuildingMenu(dwelling, 1);
  },
};
