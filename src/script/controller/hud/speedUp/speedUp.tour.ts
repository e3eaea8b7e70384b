/*
 * Opens the list of trainees and both popups with fixed values, for a look at each screen.
 */
import { Game } from '../../../Game';
import type { Screens } from '../../../screens';

export const screens: Screens = {
  training: () => Game.CtrlMgr.CtrlUI.showPanelProSpeedUp(0),
  items: () =>
    Game.CtrlMgr.CtrlUI.showPanelSpeedUpByItemBase({
      allTime: 7200,
      passTime: 1800,
      tlItemId: [500_201, 500_202, 500_203, 500_204, 500_205],
      // Any price above 0 will do: at 0 the popup would close itself at once.
      getConsumeCallback: () => 75,
    }),
  diamonds: () =>
    Game.CtrlMgr.CtrlUI.showPanelSpeedUpByDiamondBase({ allTime: 7200, passTime: 1800, getConsumeCallback: () => 75 }),
};
