/*
 * Lets players into a server, makes their roles and deletes them. A login or registration ends in
 * enter, which keeps account and role on the session, where a deletion later reads them. On a full
 * server a first login is told to wait; the wait request then puts the account into game.admitted,
 * and the next login takes it out again and passes.
 */
import type { CmdPlayerClientInfo } from '../../../src/netProto/messages';
import { ServerState } from '../../../src/script/model/serverList';
import type { Account, Role } from '../../people';
import { now } from '../../protocol';
import type { GameServer } from '../GameServer';
import { Refusal } from '../requests';
import type { Handlers } from '../requests';
import type { Session } from '../Session';
import { Store } from '../Store';

/** Answers to a login. */
const LOGGED_IN = 0;
const NO_ROLE = 1;
const CLOSED = 2;
/** Answers to a registration. */
const MADE = 0;
const ROLE_EXISTS = 1;
/** `connectType` of who was in the game already. */
const RECONNECT = 2;
/** Ids of a server's roles begin there. */
const IDS = 900_000;
const DAY = 86_400;
/** Seconds by which the server's day begins earlier. */
const ZONE = 8 * 3600;

function accountOf({ people }: GameServer, id: string | bigint): Account {
  const account = people.byId(id);
  if (!account) throw new Refusal('There is no such account');
  return account;
}

const roleOn = ({ id }: GameServer, { roles }: Account): Role | undefined => roles.find(({ serverId }) => serverId === id);

function enter(session: Session, account: Account, role: Role | undefined): void {
  Object.assign(session, { account, role });
  if (role) role.lastLogin = now();
}

/**
 * Numbers the server's days. With 57,599 seconds the sum is 86,399 and the day 0; one second later
 * it is 86,400 and the day 1.
 */
const dayOf = (seconds: number): number => Math.floor((seconds + ZONE) / DAY);

/** The way of a player into a server: an account has one role on each. */
export const answers: Handlers = {
  CmdPlayerLoginReqMsg({ linkKey, connectType }, session) {
    const { game } = session;
    const account = accountOf(game, linkKey);
    if (game.state === ServerState.closed) return { status: CLOSED };
    // Deleting tells whether the account had been admitted and uses that up, so one wait is good
    // for one login. A reconnect passes without touching the set.
    const isInside = connectType === RECONNECT || game.admitted.delete(account);
    if (game.state === ServerState.full && !isInside) return { cmdPlayerWait: { waitIndex: 3, loginNumber: 50 } };
    enter(session, account, roleOn(game, account));
    return { status: session.role ? LOGGED_IN : NO_ROLE };
  },

  /** Whoever has waited until he asks again is let in. */
  CmdPlayerWaitReqMsg({ userId }, { game }) {
    game.admitted.add(accountOf(game, userId));
    return {};
  },

  CmdPlayerRegistReqMsg({ linkKey, name, img, gender, cmdPlayerClientInfo }, session) {
    const { game } = session;
    const account = accountOf(game, linkKey);
    if (roleOn(game, account)) return { status: ROLE_EXISTS };
    const role = newRole(game, cmdPlayerClientInfo);
    // The same row already holds registerTime from newRole. BEGINNER is spread last, so its values
    // win over any of the same name before it.
    role.store.put('CmdPlayer', { id: role.id, name: name || account.name, img, gender: gender || 1, ...BEGINNER });
    account.roles.push(role);
    enter(session, account, role);
    return { status: MADE };
  },

  /** Of another role, once a day. */
  CmdPlayerDeleteReqMsg({ playerId }, { account, role }) {
    const index = account?.roles.findIndex(({ id }) => id === playerId) ?? -1;
    // A session without an account ends up with index -1 and gets false, as do the role in play
    // and a second deletion on the same server day.
    if (!account || index < 0 || playerId === role?.id || dayOf(account.lastDeletion) === dayOf(now())) return { result: false };
    account.roles.splice(index, 1);
    account.lastDeletion = now();
    return { result: true };
  },
};

const BEGINNER = {
  level: 1,
  exp: '0',
  gold: '1000',
  supplies: '1000',
  oil: '0',
  stamina: 100,
  staminaLimit: 100,
  fightPower: '0',
  zoneId: 1,
  socialTimes: 1,
  captainLevel: 1,
};

function newRole(game: GameServer, client: CmdPlayerClientInfo): Role {
  const store = new Store(game.schema);
  store.put('CmdPlayer', { registerTime: now() });
  store.put('CmdBase', { needReCal: false });
  // Skips the opening of the tutorial
  for (const sectionRefId of [100, 150]) store.put('CmdGuide', { sectionRefId, stepRefId: -1 }, sectionRefId);
  // The counter is raised before use, so the first role of server 2 gets 2 * 900,000 + 1 =
  // 1,800,001. Ids of neighbouring servers stay apart up to 900,000 roles each.
  return { id: BigInt(game.id * IDS + ++game.rolesMade), serverId: game.id, store, client, lastLogin: 0 };
}
