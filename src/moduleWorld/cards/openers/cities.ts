import { opens } from '../../../framework/gsm/opens';
import { PanelDefendInfo } from '../../../script/controller/worldCommon/garrison/PanelDefendInfo';
import type { GarrisonParams } from '../../../script/controller/worldCommon/garrison/PanelDefendInfo';
import { PanelDefendInfoResfield } from '../../../script/controller/worldCommon/garrison/PanelDefendInfoResfield';
import type { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { PanelWorldLeagueFortInfo } from '../cities/PanelWorldLeagueFortInfo';
import { PanelWorldPlayerInfo } from '../cities/PanelWorldPlayerInfo';

export const openers = {
  /** The city of a player. */
  showPanelWorldPlayerInfo: opens(PanelWorldPlayerInfo),

  showPanelWorldLeagueFortInfo: opens(PanelWorldLeagueFortInfo),

  /** Who is stationed at a place. Help that the player sends there carries what `params` say. */
  showPanelDefendInfo: opens(PanelDefendInfo, (worldItem: WorldItem, params?: GarrisonParams) => ({ worldItem, params })),

  /** The same for works on a field. */
  showPanelDefendInfoResfield: opens(PanelDefendInfoResfield, (worldItem: WorldItem, params?: GarrisonParams) => ({
    worldItem,
    params,
  })),
};

type Cities = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Cities {}
}
