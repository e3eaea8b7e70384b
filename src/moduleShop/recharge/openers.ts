/*
 * Opens the two panels about purchases, and does so just where the platform shows a pay button.
 * The type at the end merges these methods into CtrlShop for the compiler; it adds nothing at run
 * time.
 */
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { PanelPayFrist } from './PanelPayFrist';
import { PanelTotalRecharge } from './PanelTotalRecharge';

/** Rewards for purchases. */
export const openers = {
  /** At once, or when the screen is free. `isAutoPopup`: the player hasn't asked for it. */
  async showPanelPayFrist(needOpenSound = true, immediate = false, isAutoPopup = false): Promise<void> {
    // Stays silent, while showPanelTotalRecharge() tells the player with a tip.
    if (!Game.AppSdk.isShowPayBtn()) return;
    const { GamePanelMgr } = FW;
    const opening = { needOpenSound, isAutoPopup };
    Game.AppSdk.sendAdjustEvent('Click_Event');
    // The immediate way is awaited. The other puts the panel on the waiting list, at most once,
    // and returns before it is shown.
    if (immediate) await GamePanelMgr.addGamePanel(PanelPayFrist, opening);
    else if (!GamePanelMgr.isAwaited(PanelPayFrist)) GamePanelMgr.addGamePanelAwaitList(PanelPayFrist, opening);
  },

  async showPanelTotalRecharge(): Promise<void> {
    if (Game.AppSdk.isShowPayBtn()) await FW.GamePanelMgr.addGamePanel(PanelTotalRecharge);
    else Game.showTipNotOpenNow();
  },
};

type Recharge = typeof openers;

declare module '../CtrlShop' {
  interface CtrlShop extends Recharge {}
}
