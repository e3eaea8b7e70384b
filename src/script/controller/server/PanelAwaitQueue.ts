import { FW } from '../../../framework/FW';
import { AppGamePanel } from '../../base/AppGamePanel';
import { Game } from '../../Game';
import type { ServerChoice } from './PanelServerList';

export interface Waiting extends Pick<ServerChoice, 'callback' | 'callbackCaller'> {
  /** Runs when it is the player's turn, on the caller, too. */
  readonly callbackEnterGame: () => unknown;
}

/** Milliseconds between two looks at the time. */
const TICK = 1000;

// All in seconds
const WAIT = 60;
const WAIT_AFTER_FAILURE = 45;
/** After that long without a look at the time the app was asleep, and the place in the queue is lost. */
const LOST = 65;

/** By the device, and also while the app is hidden. */
const now = (): number => Math.floor(Date.now() / 1000);

/** Waits with the player before a full server. Between two questions there is no connection. */
export class PanelAwaitQueue extends AppGamePanel {
  static override readonly __cname: string = 'PanelAwaitQueue';

  private waiting!: Waiting;
  /** Since when the player waits for the next question; nothing while one is under way. */
  private _time: number | undefined;
  private isConnected = false;

  getComUrl() {
    return 'ui://serverList/组件_服务器排队' as const;
  }

  init(waiting: Waiting): void {
    const { com } = this;
    this.waiting = waiting;
    com.tm('按钮_选服').setClick(this, this.onClickEnter);
    this.updateView();
    this.startLoop(TICK);
  }

  /** The player has closed it in the middle of a question. */
  override release(): void {
    if (this.isConnected) void Game.AppNetwork.closeSocketManual();
  }

  private updateView(): void {
    this._time = now();
    const place = Game.ModelMgr.ModelServer.cmdPlayerWait;
    if (!place) return;
    const { waitIndex, loginNumber } = place;
    const time = loginNumber > 0 ? `${Math.ceil(waitIndex / loginNumber)} ${FW.G_W('分钟')}` : `1 ${FW.G_W('小时')}`;
    this.com.tm('文本_序号').text = String(waitIndex);
    this.com.tm('文本_时间').text = time;
  }

  private onClickEnter(): void {
    const { callback, callbackCaller } = this.waiting;
    void this.closePanel();
    void Game.CtrlMgr.CtrlServer.showPanelServerList({ callback, callbackCaller });
  }

  override updateLoop(): void {
    if (this._time === undefined) return;
    const passed = now() - this._time;
    if (passed > LOST) {
      Game.ModelMgr.ModelServer.cmdPlayerWait = undefined;
      void this.closePanel();
    } else if (passed >= WAIT) void this.updateQueue();
  }

  // ---- Asking again ----

  private async updateQueue(): Promise<void> {
    const { ModelServer } = Game.ModelMgr;
    this._time = undefined;
    if (await Game.AppNetwork.connectServer(ModelServer.selectServerId ?? 0)) {
      this.askLater();
      return;
    }
    this.isConnected = true;
    if (this.isDestroyed()) return this.disconnect();
    const answer = await Game.AppNetwork.send('CmdPlayerWaitReqMsg', { userId: ModelServer.cmdUser?.id }, this);
    if (this.isDestroyed()) return;
    const place = answer?.cmdPlayerWait;
    if (!answer) this.askLater();
    else if (place && place.waitIndex > 0) {
      ModelServer.cmdPlayerWait = place;
      this.updateView();
    } else return this.enter();
    await this.disconnect();
  }

  private askLater(): void {
    this._time = now() - WAIT + WAIT_AFTER_FAILURE;
  }

  private async disconnect(): Promise<void> {
    this.isConnected = false;
    await Game.AppNetwork.closeSocketManual();
  }

  /** The entry takes the connection over. */
  private enter(): void {
    const { callbackEnterGame, callbackCaller } = this.waiting;
    this.isConnected = false;
    Game.ModelMgr.ModelServer.cmdPlayerWait = undefined;
    callbackEnterGame.call(callbackCaller);
    void this.closePanel();
  }
}
