import { randomBytes } from 'node:crypto';
import type { CmdPlayerClientInfo } from '../src/netProto/messages';
import type { LeagueRecords } from './game/people/leagueRecords';
import type { Store } from './game/Store';

export interface Role {
  readonly id: bigint;
  readonly serverId: number;
  readonly store: Store;
  /** With which app it was made. */
  readonly client: CmdPlayerClientInfo;
  /** In seconds, like the other times. */
  lastLogin: number;
  /** When his last connection has ended. */
  lastSeen: number;
}

export interface Account {
  readonly id: string;
  /** Known to whoever has logged in with the password, and to nobody else: game servers believe it alone. */
  readonly key: string;
  readonly name: string;
  /** Whoever has registered himself has one. */
  readonly password?: { readonly salt: Buffer; readonly hash: Buffer };
  /** Given at the last login, and the proof of it. */
  token?: string;
  /** On all servers. */
  readonly roles: Role[];
  /** Where the player wants to go with his next login, 0 for nowhere. */
  nextServerId: number;
  lastDeletion: number;
  /** Days ago on which he came, as his new roles see it. */
  daysHere?: number;
  /** New roles begin with the tutorial. */
  playsTutorial?: boolean;
}

const FIRST_ID = 1001;

/** Ids of all who live on a server begin at so many times its number. */
export const IDS = 900_000;

/** Everybody who plays on this machine. All is forgotten when the local server ends. */
export class People {
  readonly accounts: Account[] = [];
  /** By the numbers of servers. */
  readonly leagues = new Map<number, LeagueRecords>();

  add(name: string, password?: Account['password']): Account {
    const id = String(FIRST_ID + this.accounts.length);
    const key = randomBytes(16).toString('hex');
    const account = { id, key, name, ...(password && { password }), roles: [], nextServerId: 0, lastDeletion: 0 };
    this.accounts.push(account);
    return account;
  }

  byName(name: string): Account | undefined {
    return this.accounts.find((account) => account.name === name);
  }

  byKey(key: string): Account | undefined {
    return this.accounts.find((account) => account.key === key);
  }

  byId(id: string | bigint): Account | undefined {
    return this.accounts.find((account) => account.id === String(id));
  }
}
