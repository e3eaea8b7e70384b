import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import type { Screens } from '../../screens';

export const screens: Screens = {
  async title() {
    await Game.CtrlMgr.CtrlLogin.loadSceneLogin();
    // The form opens by itself; behind it lies the page from which players enter
    await FW.Task.waitUntil(() => !!FW.GamePanelMgr.getGamePanelByClassName('PanelLogin'));
    await FW.GamePanelMgr.removeGamePanelByName('PanelLogin');
  },
  account: () => Game.CtrlMgr.CtrlLogin.showPanalLogin({}),
  'who are you': () => Game.CtrlMgr.CtrlLogin.showPanelAntiAddiction(),
  'time for a break': () =>
    Game.CtrlMgr.CtrlLogin.showPanelAntiAddictionTip({
      tip: FW.G_W('防沉迷规则,周末每日累计游戏时长不可超过3小时'),
      closeBtnVisible: true,
    }),
};
