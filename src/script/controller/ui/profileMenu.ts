import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import { later } from '../../later';

/** The ways out of the game, which the player's profile will have. */
later.player.showPanelPlayer = () =>
  void Game.CtrlMgr.CtrlTip.showPanelTip({
    title: Game.ModelMgr.ModelServer.getSelectServerInfo()?.name,
    tip: Game.ModelMgr.ModelPlayer.getCmdPlayer()?.name ?? '',
    isDouble: true,
    btn1Text: FW.G_W('离开'),
    leftCallbackCaller: Game,
    leftCallback: () => Game.GameUtil.exitGameToLogin(),
    btn2Text: FW.G_W('角色管理'),
    rightCallback: () => Game.CtrlMgr.CtrlServer.showPanelPlayerServerList(),
  });
