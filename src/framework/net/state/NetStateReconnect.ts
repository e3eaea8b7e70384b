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
    this.isRun = false;
    this.isReconnectOK = undefined;
  }

  override async work(): Promise<void> {
    const { socket } = this;
    this.isRun = true;
    this.isReconnectOK = undefined;
    await socket.connect();
    await Task.instance.waitUntil(() => this.isReconnectOK !== undefined || socket.destroyed);
    if (this.isReconnectOK) {
      this.log('socket连接成功');
      await socket.switchTo_connected();
      if (await socket.reconnect()) await this.toIdle('work 1');
    } else {
      this.log('socket连接失败');
      await this.toIdle('work 2');
    }
    this.isSwitchFinish = true;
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
