import { SocketClient } from '../../engine';
import { FSM } from '../fsm/FSM';
import type { NetStateBase } from './state/NetStateBase';

export type NetStates = Record<'idle' | 'connecting' | 'connected' | 'reconnect', NetStateBase>;

/** Owns the connection of a socket and hears what becomes of it. */
export abstract class NetSocketBase extends FSM<NetStates> {
  static override readonly __cname: string = 'NetSocketBase';

  /** Both since the last attempt to connect. */
  protected isOnError = false;
  protected isOnClose = false;
  private readonly socket = new SocketClient();
  private url = '';

  constructor(readonly socketName: string) {
    super();
  }

  /** To be called once, before anything else. */
  init(): void {
    this.socket.on('open', this, this.onConnect);
    this.socket.on('error', this, this.onError);
    this.socket.on('close', this, this.onClose);
    this.socket.on('message', this, (frame) => {
      if (typeof frame === 'string') this.log('socket onSocketMessage error');
      this.onMessage(typeof frame === 'string' ? undefined : frame);
    });
  }

  protected abstract onConnect(): void;
  protected abstract onError(): void;
  protected abstract onClose(): void;
  protected abstract onMessage(bytes: Uint8Array | undefined): void;

  override destroy(): void {
    this.socket.offAll();
    this.socket.clean();
    super.destroy();
  }

  get connectUrl(): string {
    return this.url;
  }

  setConnectInfo(host: string, port: number, isSSL = false): void {
    this.url = `${isSSL ? 'wss' : 'ws'}://${host}:${port}/server`;
    this.log(`ws_url: ${this.url}`);
  }

  connectByUrl(url: string): void {
    this.isOnError = this.isOnClose = false;
    this.socket.open(url);
  }

  /** The connection has failed or ended. */
  get isDisconnect(): boolean {
    return this.isOnError || this.isOnClose;
  }

  isSocketConnected(): boolean {
    return this.socket.connected;
  }

  closeSocket(): void {
    if (this.socket.connected) this.socket.close();
  }

  cleanSocket(): void {
    this.socket.clean();
  }

  /** Writes one frame; false when there is no connection for it. */
  sendMessage(bytes: Uint8Array<ArrayBuffer>): boolean {
    const isSent = !this.destroyed && this.socket.send(bytes);
    if (!isSent) this.warn(`socket sendMessage fail${this.destroyed ? ' destroyed' : ''}`);
    return isSent;
  }
}
