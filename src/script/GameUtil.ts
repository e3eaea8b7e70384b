import type { StepResult } from '../framework/base/result';
import { FW } from '../framework/FW';
import { AsyncUtil } from '../framework/utils/AsyncUtil';
import { RETRY_PAUSE } from '../framework/utils/retryPause';
import { CmdTaskStatusEnum } from '../netProto/CmdInterface';
import type { CmdLeagueHelpBroMsg } from '../netProto/messages';
import { EventCenterEventType } from './controller/EventCenter';
import { veiled } from './controller/loading/veiled';
import { Game } from './Game';
import { DelayProbe } from './net/DelayProbe';
import { Entry } from './stay/Entry';
import { askInitialState } from './stay/initialState';
import type { InitialState } from './stay/initialState';
import { enterNewRole, exitToLogin } from './stay/leaving';
import { afterEnterScene, enterMainCity } from './stay/mainCity';
import { reconnectCrossServer, reconnectServer } from './stay/reconnecting';
import { StayHooks } from './stay/StayHooks';
import { timed } from '../framework/utils/timed';
import { only } from '../framework/base/only';

/** Until a new role's task for its second day is done, and which one that is. */
const SECOND_DAY = 2;
const SECOND_DAY_TASK = 1_402_002;
/** Milliseconds that the veil before the tutorial stays without a spinner. */
const QUIET_TIME = 5000;

/** Brings a role into the game, keeps it there when its connection is renewed, and brings it out again. */
export class GameUtil extends StayHooks {
  static override readonly __cname: string = 'GameUtil';

  static get instance(): GameUtil {
    return only(GameUtil);
  }

  /** The next entry shows the operator's notice. */
  isNeedShowNotice = true;
  /** The player has been in the city since the client was started. */
  isAfterEnterScene = false;
  isLoadResAfterEnterScene = false;
  readonly delayProbe = new DelayProbe();

  private libraries: Promise<void> | undefined;
  /** Completes with the last entry that was begun. */
  private entry: Promise<unknown> = Promise.resolve();
  private _guildStartIndex = 0;
  private awaitsGuide = false;
  private _hangeAccountIng = false;

  // ---- Entering ----

  /** Loads what only a game server needs, once for all who ask. */
  loadSubLibBeforeEnter(): Promise<void> {
    return (this.libraries ??= timed('lib_loadSubLibBeforeEnter', loadLibraries).catch((error: unknown) => {
      this.libraries = undefined;
      throw error;
    }));
  }

  /**
   * From the logged-in account to the role's state in the caches. Completes with nothing, or with the failure. After a lost
   * connection the player may be brought in anew before the former entry has given up: it is waited for, since both would
   * log in over the same connection.
   */
  enterGameAfterLogin(): Promise<string | undefined> {
    const entry = this.entry.then(() => timed('game_enterGameAfterLogin', () => new Entry(this).run()));
    this.entry = entry.catch(() => {});
    return entry;
  }

  /** Asks for the role's whole state. */
  playerEnter(): Promise<InitialState> {
    return askInitialState(this);
  }

  enterMainCity(): Promise<void> {
    return enterMainCity(this);
  }

  afterEnterScene(): Promise<void> {
    return afterEnterScene(this);
  }

  loadResAfterEnterScene(): void {
    this.isLoadResAfterEnterScene = true;
  }

  /** Begins to load what the operator sells; without a number of tries it doesn't give up. */
  loadRecharge(tries = -1): void {
    void AsyncUtil.runUntil(() => Game.ModelMgr.ModelRecharge.loadRecharge(), tries, RETRY_PAUSE);
  }

  // ---- The tutorial ----

  get guildStartIndex(): number {
    return this._guildStartIndex;
  }

  /** For a popup that must be seen before the tutorial, until it releases it. */
  guildeStartRetain(): void {
    this._guildStartIndex++;
  }

  guildeStartRelease(): void {
    this._guildStartIndex = Math.max(0, this._guildStartIndex - 1);
  }

  /** Starts it as soon as nothing holds it back, once however often it is asked for. */
  async autoStartGuide(): Promise<void> {
    if (this.awaitsGuide) return;
    this.awaitsGuide = true;
    const start = async (): Promise<void> => {
      await FW.Task.waitUntil(() => !this.awaitsGuide || this.isGuideFree());
      if (this.awaitsGuide) Game.CtrlMgr.CtrlGuide.start();
    };
    try {
      await veiled('autoStartGuide', start, QUIET_TIME);
    } finally {
      this.awaitsGuide = false;
    }
  }

  private isGuideFree(): boolean {
    return !this.guildStartIndex && Game.CtrlMgr.CtrlMainCity.isStartCameraToScaleFinish() && !Game.onLogin;
  }

  /** For whoever leaves: what holds it back, and what waits for it, is none of the next stay's business. */
  callOffGuide(): void {
    this._guildStartIndex = 0;
    this.awaitsGuide = false;
  }

  // ---- Leaving ----

  /** Told to, it tries to bring the player back into the game, and shows the login scene only when that fails. */
  exitGameToLogin(entersAgain = false): Promise<void> {
    return exitToLogin(this, entersAgain);
  }

  /** Goes over to the selected role and server. */
  exitGameAndEnterNewRole(): Promise<void> {
    return enterNewRole(this);
  }

  /** The platform has another account now; or it has none, and the one that it had is to be forgotten. */
  async changeAccount(dropsAccount: boolean): Promise<void> {
    if (dropsAccount) Game.AppSdk.sdk.accountInfo = undefined;
    const { ModelServer } = Game.ModelMgr;
    ModelServer.clearEnterServerId();
    Object.assign(ModelServer, { cmdUser: undefined, userOpenId: '-1', cmdUserBan: undefined, cmdPlayerWait: undefined });
    if (Game.onLogin) return;
    if (this._hangeAccountIng) {
      this.error('_hangeAccountIng');
      return;
    }
    this._hangeAccountIng = true;
    const leave = (): Promise<void> => (dropsAccount ? this.exitGameToLogin() : this.exitGameAndEnterNewRole());
    await veiled('login_changeAccount', leave).finally(() => (this._hangeAccountIng = false));
  }

  // ---- Reconnecting ----

  /** Renews the role's state over a new connection to its server. */
  reconnectServerEasy(): Promise<StepResult> {
    return reconnectServer(this);
  }

  reconnectCrossServer(): Promise<StepResult> {
    return reconnectCrossServer(this);
  }

  // ---- What others are told ----

  /** The server to be entered next has been entered. */
  async clearSelectServerId(): Promise<void> {
    const { cmdUser } = Game.ModelMgr.ModelServer;
    if (cmdUser) await Game.AppNetwork.sendHttp('CmdUserSelectServerReqMsg', { userId: cmdUser.id, lastSelectServerId: 0 });
  }

  async sdkAdjust_2ndDayLogin(): Promise<void> {
    if (!Game.ModelMgr.ModelActivity.cmdGameActivity?.taskSevenDay) return;
    const answer = await Game.AppNetwork.sendQuiet('CmdTaskSevenDayInfoByDayReqMsg', { day: SECOND_DAY }, this);
    const task = answer?.tlCmdTaskSevenDay.find(({ refId }) => refId === SECOND_DAY_TASK);
    if (task?.cmdTaskStatusEnum === CmdTaskStatusEnum.TaskStatus_complete) Game.AppSdk.sendAdjustEvent('2ndDayLogin');
  }

  showLeagueHelpTips({ helpPlayer }: CmdLeagueHelpBroMsg): void {
    Game.showTip(FW.G_W('盟友{0}帮助了你', helpPlayer.name));
    Game.dispatchEvent(EventCenterEventType.leagueHelpTips);
  }

  dispatchSubmit(): void {
    Game.dispatchEvent(EventCenterEventType.subPlayerData);
  }
}

async function loadLibraries(): Promise<void> {
  // The views of the game share its pictures
  const pictures = FW.PackageMgr.addUIPackage('async');
  await Game.ModuleMgr.needLibrary('before_enter');
  FW.showStageLogText('enterGameAfterLogin 1-1');
  await Game.AppNetwork.initNetworkBaseInfo2();
  await pictures;
}
