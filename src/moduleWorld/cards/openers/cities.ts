import { FW } from '../../../framework/FW';
import { PanelDefendInfo } from '../../../script/controller/worldCommon/garrison/PanelDefendInfo';
import type { GarrisonParams } from '../../../script/controller/worldCommon/garrison/PanelDefendInfo';
import { PanelDefendInfoResfield } from '../../../script/controller/worldCommon/garrison/PanelDefendInfoResfield';
import type { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { PanelWorldLeagueFortInfo } from '../cities/PanelWorldLeagueFortInfo';
import { PanelWorldPlayerInfo } from '../cities/PanelWorldPlayerInfo';
import type { Tapped } from '../tapped';

export const openers = {
  /** The city of a player. */
  async showPanelWorldPlayerInfo(tapped: Tapped): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelWorldPlayerInfo, tapped);
  },

  async showPanelWorldLeagueFortInfo(tapped: Tapped): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelWorldLeagueFortInfo, tapped);
  },

  /** Who is stationed at a place. Help that the player sends there carries what `params` say. */
  async showPanelDefendInfo(worldItem: WorldItem, params?: GarrisonParams): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelDefendInfo, { worldItem, params });
  },

  /** The same for works on a field. */
  async showPanelDefendInfoResfield(worldItem: WorldItem, params?: GarrisonParams): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelDefendInfoResfield, { worldItem, params });
  },
};

type Cities = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Cities {}
}
