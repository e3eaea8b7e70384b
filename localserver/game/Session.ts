import type { WebSocket } from 'ws';
import type { Caches, Pushes } from '../../src/netProto/messages';
import type { Sent } from '../../src/script/net/messages';
import type { Language } from '../../tools/tables/pack';
import type { Account, Role } from '../accounts';
import type { GameServer } from './GameServer';
import { Refusal } from './requests';
import type { CacheName, Store } from './Store';

/** `type` of the event that runs over the screen. */
const MARQUEE = 12;

/** Whoever does something, connected or not. */
export type Player = Pick<Session, 'game' | 'role' | 'store'>;

/** One connection, and who plays on it. */
export class Session {
  account: Account | undefined;
  role: Role | undefined;
  /** In which the client shows the game. Whoever looks at the enemy's server without a role there doesn't tell it. */
  language: Language;

  constructor(
    readonly socket: WebSocket,
    readonly game: GameServer,
  ) {
    this.language = game.accounts.language;
  }

  /** The role's records. Without a role there is nothing to ask for. */
  get store(): Store {
    if (!this.role) throw new Refusal('No role is logged in');
    return this.role.store;
  }

  /** Changes a row of the role and tells its client; a cache of one row needs no key. */
  put<N extends CacheName>(name: N, row: Partial<Caches[N]['row']>, key?: string | number | bigint): void {
    this.tell(name, () => this.store.put(name, row, key));
  }

  remove<N extends CacheName>(name: N, key: Caches[N]['key'], text: string | number | bigint): void {
    this.tell(name, () => this.store.remove(name, key, text));
  }

  /** Runs something that changes rows of the role, and tells its client of all of them. */
  change<R>(work: () => R): R {
    let result: R;
    this.push('CmdGameChangeBroMsg', () => {
      result = work();
      return {};
    });
    return result!;
  }

  /** Each cache has a message for its changes. */
  private tell(name: CacheName, change: () => unknown): void {
    this.push(`${name}BroMsg` as 'CmdPlayerBroMsg', () => {
      change();
      return {};
    });
  }

  /** A text runs over the player's screen. */
  announce(msg: string): void {
    this.push('CmdEventBroMsg', { tlCmdEvent: [{ type: MARQUEE, msg }] });
  }

  /** Sends a message that nobody has asked for. What a function changes of the role's records goes with the message it makes. */
  push<N extends keyof Pushes>(name: N, message: Sent<Pushes[N]> | (() => Sent<Pushes[N]>)): void {
    this.game.push(this, name, typeof message === 'function' ? message : () => message);
  }
}
