/*
 * Opens the socket on entering and lets its events choose the next state: connected on success,
 * idle on a failure, error, close or timeout.
 */
import { NetStateBase } from './NetStateBase';

export class NetStateConnecting extends NetStateBase {
  static override readonly __cname: string = 'NetStateConnecting';

  override async work(): Promise<void> {
    await this.socket.connect();
    this.isSwitchFinish = true;
  }

  override async onConnect(success: boolean): Promise<void> {
    if (success) await this.socket.switchTo_connected();
    else await this.toIdle('onConnect');
  }

  override onError(): Promise<void> {
    return this.toIdle('onError');
  }

  override onClose(): Promise<void> {
    return this.toIdle('onClose');
  }

  override async onConnectTimeOut(): Promise<void> {
    await this.toIdle('onConnectTimeOut');
    // Set here too, so the flag doesn't depend on connect returning in work.
    this.isSwitchFinish = true;
  }
}
