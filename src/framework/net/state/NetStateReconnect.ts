/*
 * Opens a new connection, waits for its outcome and then either logs in again or goes idle. The
 * socket's event handlers merely note the outcome through settle; work waits for that note and
 * alone decides on the next state. If the socket is moved to another state meanwhile, work leaves
 * it there.
 */
import { isFailure } from '../../base/result';
import { Task } from '../../task/Task';
import { NetStateBase } from './NetStateBase';

/** Connects anew and has the player logged in again. */
export class NetStateReconnect extends NetStateBase {
  static override readonly __cname: string = 'NetStateReconnect';

  private isRun = false;
  /** Unknown until the socket has opened or failed. */
  private isReconnectOK: boolean | undefined;

  override onEnter(): void {
    super.onEnter();
    // Until work sets this, settle ignores events, so one from the former connection can't decide
    // the new attempt.
    this.isRun = false;
    this.isReconnectOK = undefined;
  }

  override async work(): Promise<void> {
    const { socket } = this;
    this.isRun = true;
    // Cleared before connect, so that an event arriving during the call is kept.
    this.isReconnectOK = undefined;
    await socket.connect();
    // Whoever moves the socket on meanwhile wants another connection, which is none of this state's business
    const isOvertaken = (): boolean => socket.getState() !== this;
    await Task.instance.waitUntil(() => this.isReconnectOK !== undefined || isOvertaken());
    // Asked before the outcome, since both may hold by now and the newer state has precedence.
    if (isOvertaken()) this.log('socket reconnect overtaken');
    else if (this.isReconnectOK) await this.login();
    else {
      this.log('socket连接失败');
      await this.toIdle('work 2');
    }
    this.isSwitchFinish = true;
  }

  private async login(): Promise<void> {
    const { socket } = this;
    // Taken before the first wait, to recognise later whether the socket still has this
    // connection.
    const { connection } = socket;
    const isCurrent = (): boolean => socket.isConnectedState() && socket.connection === connection;
    this.log('socket连接成功');
    await socket.switchTo_connected();
    // isCurrent is asked again after the login, because a failure that belongs to a replaced
    // connection must not send the new one to idle.
    if (isCurrent() && isFailure(await socket.reconnect()) && isCurrent()) await this.toIdle('work 1');
  }

  override async onConnect(success: boolean): Promise<void> {
    this.settle(success);
  }

  override async onError(): Promise<void> {
    this.settle(false);
  }

  override async onClose(): Promise<void> {
    this.settle(false);
  }

  override async onConnectTimeOut(): Promise<void> {
    this.settle(false);
  }

  private settle(success: boolean): void {
    if (this.isRun) this.isReconnectOK = success;
  }
}
