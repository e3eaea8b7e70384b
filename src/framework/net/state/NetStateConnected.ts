/*
 * Hands requests straight to the socket while the connection stands, and goes idle when the socket
 * reports an error or closes.
 */
import type { MsgResult } from '../MsgResult';
import { NetStateBase } from './NetStateBase';

export class NetStateConnected extends NetStateBase {
  static override readonly __cname: string = 'NetStateConnected';

  override addNetRequest(record: MsgResult): void {
    this.socket.sendData(record);
  }

  override onError(): Promise<void> {
    return this.toIdle('onError');
  }

  override onClose(): Promise<void> {
    return this.toIdle('onClose');
  }
}
