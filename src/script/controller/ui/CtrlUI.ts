import { FW } from '../../../framework/FW';
import { only } from '../../../framework/base/only';
import type { Amount } from '../../../framework/utils/BigNumberUtil';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';
import { HudSets } from './HudSets';
import { PanelFreediamond } from './PanelFreediamond';
import { PanelGetGolds } from './PanelGetGolds';
import { PanelGetNewBuilding } from './PanelGetNewBuilding';
import { PanelGetNewSoldier } from './PanelGetNewSoldier';
import { PanelProSpeedUpNew } from './speedUp/PanelProSpeedUpNew';
import { PanelSpeedUpByDiamondBase } from './speedUp/PanelSpeedUpByDiamondBase';
import { PanelSpeedUpByItemBase } from './speedUp/PanelSpeedUpByItemBase';
import type { SpeedUp } from './speedUp/SpeedUpPopup';

/** What lies over city and world. */
export class CtrlUI extends HudSets {
  static override readonly __cname: string = 'CtrlUI';

  static get instance(): CtrlUI {
    return only(CtrlUI);
  }

  /** From when on a video earns diamonds again, in seconds of the device's clock. */
  nextFreeDiamonds = 0;

  async showPanelFreediamond(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelFreediamond);
  }

  /** Offers ways to more gold, and closes once a purchase has brought as much as the player needs. */
  async showPanelGetGolds(needOpenSound = true, needCount?: Amount): Promise<void> {
    const { id } = Game.RefMgr.RefPlayerPropertyKey.getData(RefGame.keyGold)!;
    void Game.ModelMgr.ModelShop.sendRechargeBargainGiftUnenough(id);
    await FW.GamePanelMgr.addGamePanel(PanelGetGolds, { needOpenSound, needCount });
  }

  // Present a level that is reached for the first time, as soon as the screen is free

  showPanelGetNewSoldier(refId: number): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelGetNewSoldier, refId);
  }

  showPanelGetNewBuilding(refId: number, level: number): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelGetNewBuilding, { refId, level });
  }

  // What takes time can end sooner

  /** Shows who is in training, with a soldier chosen or the first one of a building. */
  showPanelProSpeedUp(id: number): void {
    void FW.GamePanelMgr.addGamePanel(PanelProSpeedUpNew, id);
  }

  showPanelSpeedUpByItemBase(what: SpeedUp): void {
    void FW.GamePanelMgr.addGamePanel(PanelSpeedUpByItemBase, what);
  }

  hidePanelSpeedUpByItemBase(): void {
    void FW.GamePanelMgr.removeGamePanelByClass(PanelSpeedUpByItemBase);
  }

  showPanelSpeedUpByDiamondBase(what: SpeedUp): void {
    void FW.GamePanelMgr.addGamePanel(PanelSpeedUpByDiamondBase, what);
  }

  hidePanelSpeedUpByDiamondBase(): void {
    void FW.GamePanelMgr.removeGamePanelByClass(PanelSpeedUpByDiamondBase);
  }
}
