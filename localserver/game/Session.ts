import type { WebSocket } from 'ws';
import type { Pushes } from '../../src/netProto/messages';
import type { Sent } from '../../src/script/net/messages';
import type { Account, Role } from '../people';
import type { GameServer } from './GameServer';
import { Refusal } from './requests';
import type { Store } from './Store';

/** One connection, and who plays on it. */
export class Session {
  account: Account | undefined;
  role: Role | undefined;

  constructor(
    readonly socket: WebSocket,
    readonly game: GameServer,
  ) {}

  /** The role's records. Without a role there is nothing to ask for. */
  get store(): Store {
    if (!this.role) throw new Refusal('No role is logged in');
    return this.role.store;
  }

  /** Sends a message that nobody has asked for. What a function changes of the role's records goes with the message it makes. */
  push<N extends keyof Pushes>(name: N, message: Sent<Pushes[N]> | (() => Sent<Pushes[N]>)): void {
    this.game.push(this, name, typeof message === 'function' ? message : () => message);
  }
}
