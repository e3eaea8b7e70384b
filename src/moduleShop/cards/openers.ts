/*
 * Opens the month card panel if the SDK allows payment buttons, and adds the opener's type to
 * CtrlShop by declaration merging.
 */
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { PanelMonthCard } from './PanelMonthCard';

/** What brings something each day. */
export const openers = {
  async showPanelMonthCard(): Promise<void> {
    if (Game.AppSdk.isShowPayBtn(true)) await FW.GamePanelMgr.addGamePanel(PanelMonthCard);
  },
};

type Cards = typeof openers;

declare module '../CtrlShop' {
  interface CtrlShop extends Cards {}
}
