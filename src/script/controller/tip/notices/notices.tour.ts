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
    await Game.CtrlMgr.CtrlTip.showPanelLeagueGuide();
  },
};
