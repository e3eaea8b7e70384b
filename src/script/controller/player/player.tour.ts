/*
 * Opens a few screens about the player's level, birth zone and flag, with data for those that need
 * it.
 */
import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import type { Screens } from '../../screens';
import { PanelPlayerlLevelUpAndFunction } from './PanelPlayerlLevelUpAndFunction';

export const screens: Screens = {
  levelUp: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerLevelUp(),
  newFunctions: () => {
    // Gathers the functions of all levels, of which two are shown. They need not belong to level
    // 12.
    const tlData = Game.RefMgr.RefLevelUpFunction.getAll().keys.flatMap(
      (level) => Game.RefMgr.RefLevelUpFunction.get(level)?.map(({ data }) => data) ?? [],
    );
    return FW.GamePanelMgr.addGamePanel(PanelPlayerlLevelUpAndFunction, {
      level: 12,
      tlData: tlData.slice(0, 2),
      nextTips: false,
    });
  },
  birthZone: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerRegisterZone(),
  flag: () => Game.CtrlMgr.CtrlPlayerInfo.showPanelFlagSelect(),
};
