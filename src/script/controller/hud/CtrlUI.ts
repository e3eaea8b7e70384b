import { FW } from '../../../framework/FW';
import { only } from '../../../framework/base/only';
import type { Amount } from '../../../framework/utils/BigNumberUtil';
import { opens } from '../../../framework/gsm/opens';
import type { CmdLeagueMassPlayer } from '../../../netProto/messages';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';
import type { Goods } from '../../ref/rows/goods';
import { DesktopHint } from './DesktopHint';
import { PanelNewQuickCompose, PanelNewQuickGather, PanelNewRemove } from './gains/functions';
import { PanelExChangeTips } from './gains/PanelExChangeTips';
import { PanelGetDiamond } from './gains/PanelGetDiamond';
import { PanelGetNewBuilding, PanelOpenNewBuilding } from './gains/PanelGetNewBuilding';
import { PanelGetNewOrmamet } from './gains/PanelGetNewOrmamet';
import { PanelGetNewSoldier } from './gains/PanelGetNewSoldier';
import { PanelMainInvestigation } from './gains/PanelMainInvestigation';
import { PanelNewBuilding } from './gains/PanelNewBuilding';
import { PanelMarchSpeedUp } from './march/PanelMarchSpeedUp';
import { PanelOpenMarchQueue } from './march/PanelOpenMarchQueue';
import { PanelFreediamond } from './PanelFreediamond';
import { PanelGetGolds } from './PanelGetGolds';
import { SceneSwitch } from './SceneSwitch';
import { PanelProSpeedUpNew } from './speedUp/PanelProSpeedUpNew';
import { PanelSpeedUpByDiamondBase } from './speedUp/PanelSpeedUpByDiamondBase';
import { PanelSpeedUpByItemBase } from './speedUp/PanelSpeedUpByItemBase';
import { synAvatar } from './synAvatar';
import { UIMainBottomMainCity } from './UIMainBottomMainCity';
import { UIMainRight } from './UIMainRight';

/** What lies over city and world. */
export class CtrlUI extends SceneSwitch {
  static override readonly __cname: string = 'CtrlUI';

  static get instance(): CtrlUI {
    return only(CtrlUI);
  }

  /** From when on a video earns diamonds again, in seconds of the device's clock. */
  nextFreeDiamonds = 0;

  private readonly desktopHint = new DesktopHint();

  showPanelFreediamond = opens(PanelFreediamond);

  /** Tells what came instead of something that the player has already. */
  showPanelExChangeTips = opens(PanelExChangeTips, (consume: Goods, reward: Goods) => ({ consume, reward }));

  showPanelNewBuilding = opens(PanelNewBuilding);

  /** Scouts are on their way, until it is closed. */
  showPanelMainInvestigation = opens(PanelMainInvestigation);

  /** Shows who is in training, with a soldier chosen or the first one of a building. */
  showPanelProSpeedUp = opens(PanelProSpeedUpNew);

  showPanelSpeedUpByItemBase = opens(PanelSpeedUpByItemBase);

  showPanelSpeedUpByDiamondBase = opens(PanelSpeedUpByDiamondBase);

  showPanelMarchSpeedUp = opens(PanelMarchSpeedUp, (marchId: number) => ({ marchId }));

  /** The same for a member of a rally. */
  showPanelMarchSpeedUp1 = opens(PanelMarchSpeedUp, (member: CmdLeagueMassPlayer) => ({
    marchId: member.marchId,
    cmdMarch: member,
  }));

  showPanelOpenMarchQueue = opens(PanelOpenMarchQueue);

  /** Middle of a button of the HUD on the stage, for what flies there. */
  getPos(button: 'jianzao' | 'beibao'): { readonly x: number; readonly y: number } | undefined {
    const { GameUIMgr } = FW;
    const found =
      button === 'jianzao'
        ? GameUIMgr.getGameUI(UIMainBottomMainCity)?.com?.tm('按钮_建造')
        : GameUIMgr.getGameUI(UIMainRight)?.getBtnByComFlag('btn_beibao');
    return found?.localToGlobal(found.width / 2, found.height / 2);
  }

  onReconnectEnd(success: boolean): void {
    if (success) FW.GameUIMgr.getGameUI(UIMainRight)?.onReconnectEnd();
  }

  readonly synAvatar = synAvatar;

  showAddDeskTipsInAndroidWxGame(): void {
    this.desktopHint.show();
  }

  hideAddDeskTipsInAndroidWxGame(): void {
    this.desktopHint.hide();
  }

  /** Offers ways to more gold, and closes once a purchase has brought as much as the player needs. */
  async showPanelGetGolds(needOpenSound = true, needCount?: Amount): Promise<void> {
    const { id } = Game.RefMgr.RefPlayerPropertyKey.getData(RefGame.keyGold)!;
    void Game.ModelMgr.ModelShop.sendRechargeBargainGiftUnenough(id);
    await FW.GamePanelMgr.addGamePanel(PanelGetGolds, { needOpenSound, needCount });
  }

  async showPanelGetDiamond(): Promise<void> {
    const { id } = Game.RefMgr.RefPlayerPropertyKey.getData(RefGame.keyDiamond)!;
    void Game.ModelMgr.ModelShop.sendRechargeBargainGiftUnenough(id);
    await FW.GamePanelMgr.addGamePanel(PanelGetDiamond);
  }

  // What the player has won or unlocked is presented as soon as the screen is free, one after the other

  showPanelGetNewSoldier(refId: number, callback?: () => unknown, isShowReward = true): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelGetNewSoldier, { refId, callback, isShowReward });
  }

  showPanelGetNewBuilding(refId: number, level: number): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelGetNewBuilding, { refId, level });
  }

  showPanelOpenNewBuilding(refId: number): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelOpenNewBuilding, { refId });
  }

  showPanelNewQuickCompose(): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelNewQuickCompose);
  }

  showPanelNewQuickGather(): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelNewQuickGather);
  }

  showPanelNewRemove(): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelNewRemove);
  }

  showPanelGetNewOrnamet(refId: number): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelGetNewOrmamet, refId);
  }

  async offerFirstPurchase(): Promise<void> {
    if (Game.AppSdk.isShowPayBtn()) await (await Game.CtrlMgr.getCtrlShopl())?.showPanelPayFrist(false, false, true);
  }

  // What is told at once

  async closePanelMainInvestigation(): Promise<void> {
    await FW.GamePanelMgr.removeGamePanelByClass(PanelMainInvestigation);
  }

  // What takes time can end sooner

  hidePanelSpeedUpByItemBase(): void {
    void FW.GamePanelMgr.removeGamePanelByClass(PanelSpeedUpByItemBase);
  }

  hidePanelSpeedUpByDiamondBase(): void {
    void FW.GamePanelMgr.removeGamePanelByClass(PanelSpeedUpByDiamondBase);
  }

  // Marches
}
