import { Game } from '../../Game';
import type { Screens } from '../../screens';

const taxes = (): typeof Game.CtrlMgr.CtrlTaxCenter => Game.CtrlMgr.CtrlTaxCenter;

export const screens: Screens = {
  harvester: () => taxes().showPanelTaxCenter(),
  dwellings: () => taxes().showPanelTaxCenterHouseInfo(),
  quick: () => taxes().showPanelTaxCenterQuickCollection(),
  advice: () => taxes().showPanelTaxCenterTip({ Callback: () => {} }),
};
