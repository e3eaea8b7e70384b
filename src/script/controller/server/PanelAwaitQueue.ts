import { FW } from '../../../framework/FW';
import { AppGamePanel } from '../../base/AppGamePanel';
import { Game } from '../../Game';
import { countdown } from '../../utils/countdown';
import type { ServerChoice } from './PanelServerList';

export interface Waiting extends Pick<ServerChoice, 'callback' | 'callbackCaller'> {
  /** Runs when it is the player's turn, on the caller, too. */
  readonly callbackEnterGame: () => unknown;
}

/** Until the next question, and until the next one after a failure. */
const WAIT_SECONDS = 60;
const RETRY_SECONDS = 45;
/** When a question comes so late, the app was asleep, and the place in the queue is lost. */
const LOST_SECONDS = 5;

/** By the device, whose clock goes on while the app is hidden. The server's isn't known yet. */
const nowSeconds = (): number => Date.now() / 1000;

/** Waits with the player before a full server. Between two questions there is no connection. */
export class PanelAwaitQueue extends AppGamePanel {
  static override readonly __cname: string = 'PanelAwaitQueue';

  private waiting!: Waiting;
  private isConnected = false;

  getComUrl() {
    return 'ui://serverList/组件_服务器排队' as const;
  }

  init(waiting: Waiting): void {
    const { com } = this;
    this.waiting = waiting;
    com.tm('按钮_选服').setClick(this, this.onClickEnter);
    this.updateView();
    this.askAfter(WAIT_SECONDS);
  }

  /** The player has closed it in the middle of a question. */
  override release(): void {
    if (this.isConnected) void Game.AppNetwork.closeSocketManual();
  }

  private updateView(): void {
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

  // ---- Asking again ----

  private askAfter(seconds: number): void {
    const until = nowSeconds() + seconds;
    countdown(this, { clock: Date.now, until: () => until, end: () => this.askOrLeave(nowSeconds() - until) });
  }

  private askOrLeave(lateSeconds: number): void {
    if (lateSeconds < LOST_SECONDS) void this.updateQueue();
    else {
      Game.ModelMgr.ModelServer.cmdPlayerWait = undefined;
      void this.closePanel();
    }
  }

  private async updateQueue(): Promise<void> {
    const { ModelServer } = Game.ModelMgr;
    if (await Game.AppNetwork.connectServer(ModelServer.selectServerId ?? 0)) {
      this.askAfter(RETRY_SECONDS);
      return;
    }
    this.isConnected = true;
    if (this.isDestroyed()) return this.disconnect();
    const answer = await Game.AppNetwork.sendQuiet('CmdPlayerWaitReqMsg', { userId: ModelServer.cmdUser?.id }, this);
    if (this.isDestroyed()) return;
    const place = answer?.cmdPlayerWait;
    if (!answer) this.askAfter(RETRY_SECONDS);
    else if (place && place.waitIndex > 0) {
      ModelServer.cmdPlayerWait = place;
      this.updateView();
      this.askAfter(WAIT_SECONDS);
    } else return this.enter();
    await this.disconnect();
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
