import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { PanelShop } from './PanelShop';
import { needsPayment } from './shopTabs';

/** The shop itself. */
export const openers = {
  /** On a tab by the name of its class, and of the activity that it is for. */
  async showPanelShop(tabName?: string, needOpenSound = true, activityId?: number): Promise<void> {
    if (tabName && needsPayment(tabName) && !Game.AppSdk.isShowPayBtn(true)) return;
    const { GamePanelMgr } = FW;
    const selectClassName = tabName && activityId ? `${tabName}_${activityId}` : tabName;
    await GamePanelMgr.getGamePanelByClass(PanelShop)?.closePanel();
    await GamePanelMgr.addGamePanel(PanelShop, { selectClassName, needOpenSound });
  },

  showPanelFund: (): Promise<void> => openers.showPanelShop('TabFund'),

  /** Supplies have no tab of their own: the shop opens on its first one. */
  showPanelFinancial: (): Promise<void> => openers.showPanelShop('TabFinancial'),
};

type Shop = typeof openers;

declare module '../CtrlShop' {
  interface CtrlShop extends Shop {}
}
