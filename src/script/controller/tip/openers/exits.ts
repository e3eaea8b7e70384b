import { boot } from '../../../../framework/boot';
import { FW } from '../../../../framework/FW';
import { NetSocket } from '../../../../framework/net/NetSocket';
import type { CmdPlayerOfflineBroMsg, CmdServerStatusBroMsg } from '../../../../netProto/messages';
import { Game } from '../../../Game';
import { closeSockets } from '../../../stay/ending';

/** The account has logged in elsewhere. */
const ELSEWHERE = 1;
const MAINTENANCE = 3;

/** What ends the game, or has it start again. */
export const openers = {
  /** Brings the player back to the login; without a text he is told that his account is in use elsewhere. */
  exitGame(text: string = FW.G_W('该账号在其它地方登录')): void {
    Game.showTip(text);
    Game.ModelMgr.ModelServer.clearEnterServerId();
    void Game.GameUtil.exitGameToLogin();
  },

  /** The player mustn't miss why he has to leave. */
  async leaveOnceRead(tip: string, leave: () => unknown): Promise<void> {
    // Closed by hand they don't reconnect while he reads
    await closeSockets();
    await Game.CtrlMgr.CtrlTip.showPanelTip4({ tip, btn1Text: FW.G_W('确定'), isNotCanClose: true, callback: leave });
  },

  /** Something has changed that counts from the next start on. */
  offerRestart(): void {
    const { AppSdk } = Game;
    const restarts = AppSdk.isCanRestartApp();
    void Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: restarts
        ? FW.G_W('修改成功，重启才能生效。\n是否马上重启？')
        : FW.G_W('修改成功，重启才能生效。\n需要手动重新打开游戏，是否关闭游戏？'),
      isDouble: true,
      btn1Text: FW.G_W('否'),
      btn2Text: FW.G_W('是'),
      rightCallback: () => (restarts ? AppSdk.restartApp() : AppSdk.exitApp()),
    });
  },

  /** Asks whether to go on with the app of a server's package. */
  showSwitchPackageTips(serverId: number): void {
    const words = Game.AppSdk.isCanRestartApp()
      ? FW.G_W('进入该服务器需要重启才能生效。\n是否继续？')
      : FW.G_W('进入该服务器需要重启才能生效。\n需要手动重新打开游戏，是否继续？');
    void Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: words,
      isDouble: true,
      isReverseBtn: true,
      btn1Text: FW.G_W('否'),
      btn2Text: FW.G_W('是'),
      rightCallback: () => switchPackage(serverId),
    });
  },

  /** The same for a player who can't enter before. */
  showSwitchPackageTips2(serverId: number): void {
    const words = Game.AppSdk.isCanRestartApp()
      ? FW.G_W('进入该服务器需要重启才能生效。')
      : FW.G_W('进入该服务器需要重启才能生效。\n需要手动重新打开游戏。');
    void Game.CtrlMgr.CtrlTip.showPanelBeforeLoginTip({
      backTouch: false,
      tip: words,
      showStatusLabel: '切换包',
      callback: () => switchPackage(serverId),
    });
  },
};

export const hooks = {
  onInitGame(): void {
    const { CtrlTip } = Game.CtrlMgr;
    NetSocket.msgEventProxy.addListener('CmdPlayerOfflineBroMsg', CtrlTip, recvPlayerOffline);
    NetSocket.msgEventProxy.addListener('CmdServerStatusBroMsg', CtrlTip, changeServerStatus);
  },
};

function changeServerStatus({ serverStatus }: CmdServerStatusBroMsg): void {
  if (serverStatus === MAINTENANCE) openers.exitGame(FW.G_W('服务器维护中'));
}

async function recvPlayerOffline(push: CmdPlayerOfflineBroMsg | undefined): Promise<void> {
  if (push?.type !== ELSEWHERE) return openers.exitGame();
  await openers.leaveOnceRead(FW.G_W('该账号已在其它地方登录'), () => {
    openers.exitGame('');
    Game.AppSdk.playerOffline();
  });
}

/** The account server remembers the choice, and the shell the address that it starts next. */
async function switchPackage(serverId: number): Promise<void> {
  const { ModelServer } = Game.ModelMgr;
  const { cmdUser } = ModelServer;
  const addresses = ModelServer.isNewPackageServer(serverId) ? boot._new_custom_language_info : boot._former_custom_language_info;
  const address = addresses?.[FW.SdkConfig.getLanguage()]?.url;
  if (!address || !cmdUser) {
    Game.CtrlMgr.CtrlTip.error(`No package for the server ${serverId}`);
    return;
  }
  const answer = await Game.AppNetwork.sendHttp('CmdUserSelectServerReqMsg', {
    userId: cmdUser.id,
    lastSelectServerId: serverId,
  });
  if (!answer) return;
  await Game.AppSdk.setItemLocal('gameUrl', address);
  if (Game.AppSdk.isCanRestartApp()) Game.AppSdk.restartApp();
  else Game.AppSdk.exitApp();
}

type Exits = typeof openers;

declare module '../CtrlTip' {
  interface CtrlTip extends Exits {}
}
