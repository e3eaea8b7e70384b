import { FSMState } from '../../fsm/FSMState';
import type { MsgResult } from '../MsgResult';
import type { NetSocket } from '../NetSocket';

/** What becomes of requests and of the socket's events, as the connection stands. */
export abstract class NetStateBase extends FSMState {
  static override readonly __cname: string = 'NetStateBase';

  /** False from entering the state until its work is done. */
  isSwitchFinish = true;

  constructor(
    protected readonly socket: NetSocket,
    name: string,
  ) {
    super(name);
  }

  override onEnter(): void {
    this.isSwitchFinish = false;
  }

  /** What is to do on entering. */
  async work(): Promise<void> {
    this.isSwitchFinish = true;
  }

  /** Without a connection a request fails at once. */
  addNetRequest(record: MsgResult): void {
    this.socket.fail(record, `fail, net ${this.getName()}`);
  }

  async onConnect(_success: boolean): Promise<void> {
    this.log(`socket state onConnect: ${this.getName()}`);
  }

  async onError(): Promise<void> {
    this.log(`socket state onError: ${this.getName()}`);
  }

  async onClose(): Promise<void> {
    this.log(`socket state onClose: ${this.getName()}`);
  }

  async onConnectTimeOut(): Promise<void> {
    this.error(`socket state onConnectTimeOut: ${this.getName()}`);
  }

  protected async toIdle(reason: string): Promise<void> {
    this.log(`switchTo_idle ${reason}: ${this.socket.socketName}`);
    await this.socket.switchTo_idle();
  }
}
