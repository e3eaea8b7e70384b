import { FW } from '../../../../framework/FW';
import { GameUI } from '../../../../framework/gsm/GameUI';
import { Component } from '../../../../uikit';
import { Game } from '../../../Game';
import type { Screens } from '../../../screens';

/** Milliseconds until the words have come in from the side. */
const UNTIL_SEEN = 4500;

/** Stands for the part of the HUD over which the guide lies. */
class UIMainBottomMainCity extends GameUI {
  static override readonly __cname: string = 'UIMainBottomMainCity';

  getComUrl(): undefined {}

  init(): void {
    const view = new Component();
    view.toFullCenterParent(this.container);
    this.com = view;
  }
}

export const screens: Screens = {
  notice: () => Game.CtrlMgr.CtrlTip.showPanelNotice(true),
  network: () => Game.CtrlMgr.CtrlTip.showPanelNetTip(),
  async marquee() {
    Game.ModelMgr.ModelScrollNotice.addNoticeByKey('capital_start', 1);
    await FW.Task.delay(UNTIL_SEEN);
  },
  async league() {
    await FW.GameUIMgr.getOrAddGameUI(UIMainBottomMainCity);
    await Game.CtrlMgr.CtrlTip.showPanelLeagueGuide();
  },
};
