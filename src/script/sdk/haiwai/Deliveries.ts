import { clock } from '../../../engine';
import { NetSocket } from '../../../framework/net/NetSocket';
import { Task } from '../../../framework/task/Task';
import type { CmdPayResultBroMsg } from '../../../netProto/messages';

/** What the game server has still to deliver for one order. */
class Delivery {
  hasArrived = false;
  /** The store has taken the money. */
  isPaid = false;
  arrive = (): void => {};
  private readonly arrival = new Promise<void>((resolve) => {
    this.arrive = () => {
      this.hasArrived = true;
      resolve();
    };
  });

  /** `names`: texts by which the server may call the order. */
  constructor(readonly names: readonly string[]) {}

  /** Waits so many milliseconds at most. */
  async wait(limit: number): Promise<void> {
    await Promise.race([this.arrival, Task.instance.unscaledDelay(limit, this)]);
    clock.clearAll(this);
  }
}

/** Tells orders apart whose goods come from the game server, some even before the store has answered the app. */
export class Deliveries {
  private readonly expected = new Set<Delivery>();

  expect(...names: string[]): Delivery {
    const delivery = new Delivery(names);
    if (!this.expected.size) NetSocket.msgEventProxy.addListener('CmdPayResultBroMsg', this, this.take);
    this.expected.add(delivery);
    return delivery;
  }

  /** Nobody waits for it any more. */
  forget(delivery: Delivery): void {
    this.expected.delete(delivery);
    if (!this.expected.size) NetSocket.msgEventProxy.removeListener('CmdPayResultBroMsg', this, this.take);
  }

  private take({ tlCmdPayResult }: CmdPayResultBroMsg): void {
    for (const { payExtra } of tlCmdPayResult) {
      const waiting = [...this.expected].filter(({ hasArrived }) => !hasArrived);
      // What nobody knows goes to whoever has paid first
      const own = waiting.find(({ names }) => names.includes(payExtra ?? '')) ?? waiting.find(({ isPaid }) => isPaid);
      own?.arrive();
    }
  }
}
