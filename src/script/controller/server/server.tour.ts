import { Game } from '../../Game';
import type { Screens } from '../../screens';

const choice = { callback() {}, callbackCaller: {} };

export const screens: Screens = {
  servers: () => Game.CtrlMgr.CtrlServer.showPanelServerList({ ...choice, serverTypeIndex: 2 }),
  'own roles of the server list': () => Game.CtrlMgr.CtrlServer.showPanelServerList(choice),
  queue() {
    Game.ModelMgr.ModelServer.cmdPlayerWait = { waitIndex: 120, loginNumber: 50 };
    return Game.CtrlMgr.CtrlServer.showPanelAwaitQueue({ ...choice, callbackEnterGame() {} });
  },
  roles: () => Game.CtrlMgr.CtrlServer.showPanelPlayerServerList(),
  'role to delete': () =>
    Game.CtrlMgr.CtrlServer.showPanelPlayerDeletTips({
      cmdUserPlayer: Game.ModelMgr.ModelServer.tlCmdUserPlayer[1]!,
      callback() {},
      caller: {},
    }),
};
