import { LoginUtil } from '../../controller/login/LoginUtil';
import { Game } from '../../Game';
import type { ModelCrossService } from '../ModelCrossService';
import { LoginMode } from './LoginMode';

/** Milliseconds without a request after which the connection of somebody who only looks on ends. */
const IDLE = 5000;

// The connection to the enemy's server.

const war = (): ModelCrossService => Game.ModelMgr.ModelCrossService;

// ---- Login ----

export function isNeedLogin(): boolean {
  return war().loginMode === LoginMode.player;
}

export function isConnectCrossServerAndLoginOk(): boolean {
  return Game.AppNetwork1.isConnectedState() && war().loggedIn !== undefined;
}

/** False when the world on the map can't be reached. With `force` also the other one must be. */
export async function checkConnectCrossServerAndLogin(force = false): Promise<boolean> {
  if (!war().checkIsOpen() || !(force || war().isNowInOtherServer || war().isloginModeSee)) return true;
  return (await checkConnectCrossServer()) && (war().loggedIn === war().loginMode || logIn());
}

export async function checkConnectCrossServer(): Promise<boolean> {
  if (Game.AppNetwork1.isConnectedState()) return true;
  war().loginModeLst = undefined;
  const failure = await Game.AppNetwork1.connectServer(war().battleCrossServerId);
  if (failure) war().log(`connectCrossServer : ${failure}`);
  return !failure;
}

async function logIn(): Promise<boolean> {
  const { loginMode } = war();
  const isIn = await LoginUtil.instance.loginCrossServer();
  war().battleFort = 0;
  if (isIn) war().loginModeLst = loginMode;
  else closeSocketCrossServer();
  return isIn;
}

// ---- How long it lasts ----

/** Also gives up one that is on its way. */
export function closeSocketCrossServer(): void {
  void Game.AppNetwork1.closeSocketManual();
  war().loggedIn = undefined;
}

export function checkAutoCloseDelayTime(): void {
  Game.AppNetwork1.setAutoCloseDelayTime(war().loggedIn === LoginMode.player ? 0 : IDLE);
}

/** Whether a lost one is worth another try. */
export function checkNeedReconnect(): boolean {
  const isNeeded = war().isCrossServer || (Game.onWorld && war().isNowInOtherServer);
  if (!war().checkIsOpen() || isNeeded || !(Game.onMainCity || Game.onWorld)) return true;
  war().log(Game.onMainCity ? '在主城，现在不用重连' : '在世界，现在不用重连');
  return false;
}

/** Keeps the player's connection in use. */
export function syncTimeByServer(): void {
  if (war().checkIsOpen() && war().loggedIn === LoginMode.player && isConnectCrossServerAndLoginOk())
    void Game.AppNetwork1.sendNow('CmdSystemSyncTimeReqMsg');
}
