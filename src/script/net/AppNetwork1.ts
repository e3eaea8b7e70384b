import { clock } from '../../engine';
import type { StepResult } from '../../framework/base/result';
import { Task } from '../../framework/task/Task';
import { veiled } from '../controller/loading/veiled';
import { Game } from '../Game';
import { ConnectingFront } from './ConnectingFront';
import { forget, only } from '../../framework/base/only';

/**
 * The second connection, to the server on which a cross-server war is fought. It has no tip: it reconnects when a request
 * needs it or the war wants it, and closes by itself after a quiet time.
 */
export class AppNetwork1 extends ConnectingFront {
  static override readonly __cname: string = 'AppNetwork1';

  static get instance(): AppNetwork1 {
    return only(AppNetwork1);
  }

  /** Names of the requests that were accepted and aren't completed. */
  private readonly sending: string[] = [];
  private autoCloseDelayTime = 0;
  private isClose = false;

  constructor() {
    super(1, 'socket1');
    this.netSocket.setReconnectFunc(this.reconnectSocket, this);
  }

  override destroy(): void {
    forget(this);
    super.destroy();
  }

  // ---- Sending ----

  /** All that comes here stays here. Who only watches the war says who he is. */
  override getNetSocketIndex(_name: string, data?: object): number {
    const { ModelCrossService, ModelPlayer } = Game.ModelMgr;
    const player = ModelCrossService.loginModeLst === 1 && data ? ModelPlayer.getCmdPlayer() : undefined;
    if (player) (data as { observerPlayerId?: bigint }).observerPlayerId = player.id;
    return this.index;
  }

  override isCanSendMessag(name: string): boolean {
    const { ModelCrossService: crossServer } = Game.ModelMgr;
    return super.isCanSendMessag(name) || !crossServer.isNeedLogin() || crossServer.loginModeLst !== undefined;
  }

  protected get elsewhere(): never {
    throw new Error('The cross-server front sends by itself');
  }

  protected override setSendingMsg(name: string): void {
    this.sending.push(name);
    this.checkAutoCloseDelayTime();
  }

  protected override delSendingMsg(name: string): void {
    const index = this.sending.indexOf(name);
    if (index >= 0) this.sending.splice(index, 1);
  }

  protected override clearSendingMsg(): void {
    for (const name of this.sending.splice(0)) Game.CtrlMgr.CtrlLoading.removeLoadingByKey(name, false);
    this.setAutoCloseDelayTime();
  }

  // ---- Closing after a quiet time ----

  /** Milliseconds; none or 0 keeps the connection. */
  setAutoCloseDelayTime(milliseconds = 0): void {
    this.autoCloseDelayTime = milliseconds;
    if (milliseconds) this.checkAutoCloseDelayTime();
    else clock.clear(this, this.doAutoClose);
  }

  private checkAutoCloseDelayTime(): void {
    if (this.autoCloseDelayTime) clock.unscaledLoop(this.autoCloseDelayTime, this, this.doAutoClose);
  }

  /** Whoever looks at the enemy's world hears what goes on there. */
  private doAutoClose(): void {
    if (Game.onWorld && Game.ModelMgr.ModelCrossService.isNowInOtherServer) return;
    if (this.isConnectedState() && !this.netSocket.isReconnecting) void this.closeSocket();
  }

  // ---- Connection ----

  override async closeSocket(): Promise<void> {
    this.isClose = true;
    await super.closeSocket();
  }

  override async connectServer(serverId: number): Promise<string | undefined> {
    const failure = await super.connectServer(serverId);
    if (!failure) this.isClose = false;
    return failure;
  }

  /** Closed counts until it is connected anew. */
  override isConnectedState(): boolean {
    return !this.isClose && super.isConnectedState();
  }

  isShowingReconnect(): boolean {
    return false;
  }

  closeNetTip(): void {}

  showNetTip(force = false): boolean {
    if (Game.mustExit) this.warn('必须退出游戏,不用连接提示');
    else if (Game.onLogin) this.warn('登录界面,不用连接提示');
    else if (this.isManualClose) this.warn('主动断网,不用连接提示');
    else {
      this.warn('自动重连中...');
      void this.netTipConnection1(force);
      return false;
    }
    return true;
  }

  checkReconnect(force: boolean): void {
    if (!this.netSocket.isDisconnect) return;
    if (this.netSocket.isReconnecting) this.log('isReconnecting');
    else if (this.isNetConnecting) this.log('isNetConnecting');
    else this.showNetTip(force);
  }

  private async netTipConnection1(force: boolean): Promise<void> {
    if (this.isManualClose || Game.onLogin || this.isNetConnecting) return;
    const { netSocket } = this;
    const isOvertaken = this.watchOvertaking();
    const isTried = await this.reconnectBy(() => this.renewConnection(force, isOvertaken));
    if (!isTried || isOvertaken()) return;
    const success = netSocket.isConnectedState();
    if (success) {
      await Task.instance.delay(10);
      netSocket.afterReconnect();
      // Hooks wait for answers, which may be lost with the new connection
      if (!isOvertaken()) this.startUpdate();
    }
    this.log('=== onReconnectEnd start');
    await Game.GameUtil.onReconnectEnd1(success);
    this.log('=== onReconnectEnd end');
    if (isOvertaken() || this.isNetConnecting) return;
    if (success) this.isManualClose = false;
    else {
      this.error('重连失败...');
      this.clearSendingMsg();
    }
  }

  /** False when nobody needs the connection. */
  private async renewConnection(force: boolean, isOvertaken: () => boolean): Promise<boolean> {
    const { netSocket } = this;
    await this.closeSocket();
    await Task.instance.waitUntil(() => netSocket.isCanReconnectSocket());
    if (isOvertaken()) return false;
    if (!force && !Game.ModelMgr.ModelCrossService.checkNeedReconnect()) {
      this.log('现在不用重连');
      this.isManualClose = false;
      return false;
    }
    await this.switchToReconnect();
    return true;
  }

  private reconnectSocket(): Promise<StepResult> {
    this.isClose = false;
    return veiled('net_reconnectSocket1', () => Game.GameUtil.reconnectCrossServer());
  }
}
