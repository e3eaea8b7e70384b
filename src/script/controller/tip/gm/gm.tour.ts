/*
 * Opens the GM screens under short names. Where a screen lies behind a button, its panel is
 * awaited before the press.
 */
import { FW } from '../../../../framework/FW';
import { press } from '../../../press.tour';
import { Game } from '../../../Game';
import type { Screens } from '../../../screens';

/**
 * Looked up on each call, so loading this module does not need the controllers yet.
 */
const tip = (): typeof Game.CtrlMgr.CtrlTip => Game.CtrlMgr.CtrlTip;

export const screens: Screens = {
  console: () => tip().showPanelGM(),
  buttons: async () => {
    await tip().showPanelGM();
    await press('按钮_gm');
  },
  device: () => tip().showPanelBrowser(),
  loading: () => tip().showPanelBrowser('costTimeByTime'),
  updates: () => tip().showPanelTest(),
  timing: async () => {
    await tip().showPanelTest();
    await press('ok2');
    await press('ok3');
    // `ok2` has started the timing of systems, which would otherwise run on in the screens that
    // follow.
    FW.isOpenSystemTime = false;
  },
  systems: () => tip().showPanelTestVisible(),
  editions: () => Game.CtrlMgr.CtrlAppSwitch.showPanelAppSwitch(),
};
