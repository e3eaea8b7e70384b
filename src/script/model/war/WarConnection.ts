import { LoginUtil } from '../../controller/login/LoginUtil';
import { Game } from '../../Game';
import { WarWorlds } from './WarWorlds';

/** Milliseconds without a request after which the connection of somebody who only looks on ends. */
const IDLE = 5000;

/** As the player himself, whose city stands there, or as an observer, who needs no login. */
const PLAYER = 0;
const OBSERVER = 1;

/** The connection to the enemy's server. */
export abstract class WarConnection extends WarWorlds {
  static override readonly __cname: string = 'WarConnection';

  /** Type of the fort through which the player goes over with the next login. */
  battleFort = 0;
  private loggedIn: number | undefined;

  // ---- Login ----

  /** How he has to be logged in there. */
  get loginMode(): number {
    return this.isCrossServer ? PLAYER : OBSERVER;
  }

  /** How he is. */
  get loginModeLst(): number | undefined {
    return this.loggedIn;
  }
  set loginModeLst(mode: number | undefined) {
    this.loggedIn = mode;
    this.checkAutoCloseDelayTime();
  }

  isNeedLogin(): boolean {
    return this.loginMode === PLAYER;
  }

  isConnectCrossServerAndLoginOk(): boolean {
    return Game.AppNetwork1.isConnectedState() && this.loggedIn !== undefined;
  }

  /** False when the world on the map can't be reached. With `force` also the other one must be. */
  async checkConnectCrossServerAndLogin(force = false): Promise<boolean> {
    if (!this.checkIsOpen() || !(force || this.isNowInOtherServer || this.isloginModeSee)) return true;
    return (await this.checkConnectCrossServer()) && (this.loggedIn === this.loginMode || this.logIn());
  }

  async checkConnectCrossServer(): Promise<boolean> {
    if (Game.AppNetwork1.isConnectedState()) return true;
    this.loginModeLst = undefined;
    const failure = await Game.AppNetwork1.connectServer(this.battleCrossServerId);
    if (failure) this.log(`connectCrossServer : ${failure}`);
    return !failure;
  }

  private async logIn(): Promise<boolean> {
    const { loginMode } = this;
    const isIn = await LoginUtil.instance.loginCrossServer();
    this.battleFort = 0;
    if (isIn) this.loginModeLst = loginMode;
    else this.closeSocketCrossServer();
    return isIn;
  }

  // ---- How long it lasts ----

  /** Also gives up one that is on its way. */
  closeSocketCrossServer(): void {
    void Game.AppNetwork1.closeSocketManual();
    this.loggedIn = undefined;
  }

  checkAutoCloseDelayTime(): void {
    Game.AppNetwork1.setAutoCloseDelayTime(this.loggedIn === PLAYER ? 0 : IDLE);
  }

  /** Whether a lost one is worth another try. */
  checkNeedReconnect(): boolean {
    const isNeeded = this.isCrossServer || (Game.onWorld && this.isNowInOtherServer);
    if (!this.checkIsOpen() || isNeeded || !(Game.onMainCity || Game.onWorld)) return true;
    this.log(Game.onMainCity ? '在主城，现在不用重连' : '在世界，现在不用重连');
    return false;
  }

  /** Keeps the player's connection in use. */
  syncTimeByServer(): void {
    if (this.checkIsOpen() && this.loggedIn === PLAYER && this.isConnectCrossServerAndLoginOk())
      void Game.AppNetwork1.sendNow('CmdSystemSyncTimeReqMsg');
  }
}
