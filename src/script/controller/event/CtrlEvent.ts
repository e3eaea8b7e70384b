/*
 * Splits each `CmdEventBroMsg` of the socket into its events and passes them on one by one, in the
 * order of the list, through a proxy of its own.
 */
import { only } from '../../../framework/base/only';
import { EventProxy } from '../../../framework/event/EventProxy';
import { NetSocket } from '../../../framework/net/NetSocket';
import type { CmdEvent, CmdEventBroMsg } from '../../../netProto/messages';
import { CtrlImpl } from '../CtrlImpl';

export enum SystemMsgEventEnum {
  systemMsgEvent,
}

interface SystemEvents {
  [SystemMsgEventEnum.systemMsgEvent]: [event: CmdEvent];
}

/** The server tells of several events at once, such as battles and rallies; whoever listens here hears of each. */
export class CtrlEvent extends CtrlImpl {
  static override readonly __cname: string = 'CtrlEvent';

  static get instance(): CtrlEvent {
    return only(CtrlEvent);
  }

  readonly msgEventProxy = new EventProxy<SystemEvents>();

  constructor() {
    super();
    // Added with `this` as the caller, by which `destroy` finds and removes it.
    NetSocket.msgEventProxy.addListener('CmdEventBroMsg', this, this.onCmdEventBroMsg);
  }

  override destroy(): void {
    // Comes first, so that no message can reach `msgEventProxy` after its end.
    NetSocket.msgEventProxy.removeCallerListener(this);
    this.msgEventProxy.destroy();
    super.destroy();
  }

  private onCmdEventBroMsg({ tlCmdEvent }: CmdEventBroMsg): void {
    // An empty list dispatches nothing.
    for (const event of tlCmdEvent) this.msgEventProxy.dispatchEvent(SystemMsgEventEnum.systemMsgEvent, event);
  }
}
