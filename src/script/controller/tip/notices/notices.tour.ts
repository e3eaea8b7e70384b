import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import type { Screens } from '../../../screens';

/** Milliseconds until the words have come in from the side. */
const UNTIL_SEEN = 4500;

export const screens: Screens = {
  notice: () => Game.CtrlMgr.CtrlTip.showPanelNotice(true),
  network: () => Game.CtrlMgr.CtrlTip.showPanelNetTip(),
  async marquee() {
    Game.ModelMgr.ModelScrollNotice.addNoticeByKey('capital_start', 1);
    await FW.Task.delay(UNTIL_SEEN);
  },
  async league() {
    await Game.CtrlMgr.CtrlUI.setMainCityUI();
    // Whoever is led to his first league has few buttons there yet
    FW.GameUIMgr.getGameUIByClassName('UIMainRight')?.setVisible(false);
    await Game.CtrlMgr.CtrlTip.showPanelLeagueGuide();
  },
};
