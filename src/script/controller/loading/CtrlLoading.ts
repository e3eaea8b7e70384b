import { clock } from '../../../engine';
import { FW } from '../../../framework/FW';
import { GamePanelMgrEventType } from '../../../framework/gsm/GamePanelMgr';
import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import { CtrlImpl } from '../CtrlImpl';
import { forget, only } from '../../../framework/base/only';

const VEIL = 'ui://commonAhead/组件_通用_加载中';

// All in milliseconds
const SPINNER_DELAY = 2000;
const LOGIN_TIP_DELAY = 10_000;
/** A tap gives up on requests that have held the veil for longer, and later on the connection. */
const LATE_REQUEST = 5000;
const LATE_CONNECTION = 8000;

/**
 * Keeps touches from the game while something is under way that must end first. Each reason is a text key; the veil stays
 * until the last one is gone. What takes longer also shows that it does.
 */
export class CtrlLoading extends CtrlImpl {
  static override readonly __cname: string = 'CtrlLoading';

  static get instance(): CtrlLoading {
    return only(CtrlLoading);
  }

  /** Requests that nobody needs to wait for. */
  static readonly excludeNetMsg: ReadonlySet<string> = new Set([
    'CmdSystemSyncTimeReqMsg',
    'CmdBaseHarvesterHarvestReqMsg',
    'CmdBaseBuildingProductGetReqMsg',
    'CmdBaseBuildingBuildReqMsg',
    'CmdBaseBuildingComposeReqMsg',
    'CmdWorldBossOpenReqMsg',
    'CmdUserLoginReqMsg',
    'CmdPlayerRegistReqMsg',
    'CmdPlayerLoginReqMsg',
    'CmdPlayerEnterReqMsg',
    'CmdUserPlayerInfoReqMsg',
  ]);

  /** What holds the veil. */
  private readonly tmLoadingKey = new Set<string>();
  private _loadingCom: ViewAt<typeof VEIL> | undefined;
  /** Since when the player waits, by the wall clock. */
  private _loadingTime = 0;

  onInitGame(): void {
    const { eventProxy } = FW.GamePanelMgr;
    eventProxy.addListener(GamePanelMgrEventType.startOpenPanel, this, this.showPanelLoading);
    eventProxy.addListener(GamePanelMgrEventType.finishOpenPanel, this, this.closePanelLoading);
    eventProxy.addListener(GamePanelMgrEventType.startSwitchTab, this, this.showTabLoading);
    eventProxy.addListener(GamePanelMgrEventType.finishSwitchTab, this, this.closeTabLoading);
  }

  override destroy(): void {
    forget(this);
    FW.GamePanelMgr.eventProxy.removeCallerListener(this);
    this.tmLoadingKey.clear();
    if (this._loadingCom) {
      this._loadingCom.parent?.offAll(this._loadingCom);
      this._loadingCom.dispose();
      this._loadingCom = undefined;
    }
    clock.clearAll(this);
    super.destroy();
  }

  // ---- Keys ----

  /** Given a delay in milliseconds, the spinner waits for that from now on, also if it was to be seen already. */
  showLoading(key: string, spinnerDelay?: number): void {
    if (!key) {
      this.error('showLoading key null');
      return;
    }
    const veil = (this._loadingCom ??= this.createVeil());
    if (!veil) return;
    this.tmLoadingKey.add(key);
    const appears = !veil.visible;
    if (appears) {
      veil.visible = true;
      veil.getTransition('t0').play();
      this._loadingTime = Date.now();
    }
    if (appears || spinnerDelay !== undefined) this.restartSpinner(veil, spinnerDelay ?? SPINNER_DELAY);
  }

  removeLoadingByKey(key: string, warns = true): void {
    if (!key) this.error('removeLoadingByKey key null');
    else if (this.tmLoadingKey.delete(key)) this.checkAndRemoveLoading();
    else if (warns) this.warn(`removeLoadingByKey: ${key}`);
  }

  removeLoadingAll(): void {
    this.showLoadingKeyLog();
    this.tmLoadingKey.clear();
    this.removeLoading();
  }

  /** Lets go of what waits for a server. */
  removeNetWorkLoading(): void {
    this.warn('removeNetWorkLoading');
    this.showLoadingKeyLog();
    for (const key of this.tmLoadingKey) if (/^(Cmd|net_)/.test(key)) this.tmLoadingKey.delete(key);
    this.checkAndRemoveLoading();
    this.showLoadingKeyLog();
  }

  isShowLoading(): boolean {
    return this._loadingCom?.visible ?? false;
  }

  /** The player can do nothing else: he is on his way into the game, or the veil is up. */
  get isHolding(): boolean {
    return this.isShowLoading() || Game.onLogin;
  }

  showLoadingKeyLog(): void {
    const keys = [...this.tmLoadingKey].map((key) => ` ${key}`).join('');
    if (keys) this.warn(keys);
    else this.log('showLoadingKeyLog not loading');
    Game.AppNetwork.showLogInfo();
  }

  // ---- The veil ----

  /** Nothing before its package is loaded. */
  private createVeil(): ViewAt<typeof VEIL> | undefined {
    const veil = FW.PackageMgr.createCom2(VEIL, false);
    if (!veil) return undefined;
    const { loadingRoot } = FW.GameSceneMgr;
    veil.visible = false;
    veil.tm('按钮_点击').setClick(this, this.clickLoading);
    veil.toFullCenterParent(loadingRoot);
    loadingRoot.on('resize', veil, veil.toFull);
    return veil;
  }

  private restartSpinner(veil: ViewAt<typeof VEIL>, delay: number): void {
    clock.clear(this, this.delayShowLoading);
    veil.tm('com_loading_ani').visible = delay <= 0;
    if (delay > 0) clock.once(delay, this, this.delayShowLoading);
  }

  private delayShowLoading(): void {
    this._loadingCom!.tm('com_loading_ani').visible = true;
  }

  private checkAndRemoveLoading(): void {
    if (!this.tmLoadingKey.size) this.removeLoading();
  }

  private removeLoading(): void {
    clock.clear(this, this.delayShowLoading);
    if (!this._loadingCom) return;
    this._loadingCom.visible = false;
    this._loadingCom.getTransition('t0').stop();
  }

  /** A player who has waited long gets out of what a lost answer would hold for ever. */
  private clickLoading(): void {
    const waited = Date.now() - this._loadingTime;
    if (this.isNetworkHealthy()) {
      if (waited > LATE_REQUEST) {
        this.warn('网络正常,loading超时');
        this.removeNetWorkLoading();
      }
      // On weak lines a reconnect takes longer, and would begin anew with each tap
      if (waited > LATE_CONNECTION && !Game.AppNetwork.reconnects) {
        this.warn('loading超时,showNetTip');
        Game.AppNetwork.showNetTip();
        this._loadingTime = Date.now();
      }
    }
    this.showLoadingKeyLog();
  }

  private isNetworkHealthy(): boolean {
    const { AppNetwork, AppNetwork1, ModelMgr } = Game;
    return AppNetwork.isCanRemoveLoading() && (!ModelMgr.ModelCrossService.checkIsOpen() || AppNetwork1.isCanRemoveLoading());
  }

  // ---- Requests ----

  /** From queueing a request to the end of its handling. */
  showNetLoading(messageName: string): void {
    if (!CtrlLoading.excludeNetMsg.has(messageName)) this.showLoading(messageName);
    else if (isEntering()) clock.once(LOGIN_TIP_DELAY, this, this.showLoginDelayTips);
  }

  closeNetLoading(messageName: string): void {
    const isExcluded = CtrlLoading.excludeNetMsg.has(messageName);
    if (isExcluded) clock.clear(this, this.showLoginDelayTips);
    this.removeLoadingByKey(messageName, !isExcluded);
  }

  showNetLoadingHttp(messageName: string): void {
    this.showNetLoading(messageName);
  }

  closeNetLoadingHttp(messageName: string): void {
    this.closeNetLoading(messageName);
  }

  /** Whoever is told to log in again must be able to: what he has waited for has failed. */
  private showLoginDelayTips(): void {
    Game.showTip(FW.G_W('网络异常，请检查网络，重新登录游戏哦!'));
    for (const { netSocket } of [Game.AppNetwork, Game.AppNetwork1]) netSocket.clearSendInfo();
    Game.AppNetwork.clearHttp();
  }

  // ---- Panels and tabs ----

  showPanelLoading(key: string): void {
    this.showLoading(key);
  }

  closePanelLoading(key: string): void {
    this.removeLoadingByKey(key);
  }

  showTabLoading(key: string): void {
    this.showLoading(key);
  }

  closeTabLoading(key: string): void {
    this.removeLoadingByKey(key);
  }
}

/** From the login scene, or from one role to another. */
const isEntering = (): boolean => Game.onLogin || !Game.ModelMgr.ModelPlayer.getCmdPlayer();
