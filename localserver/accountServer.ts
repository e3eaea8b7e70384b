import type { Schema } from '../src/framework/net/Schema';
import type { CmdUser, CmdUserBanInfo, CmdUserPlayer, Requests } from '../src/netProto/accounts';
import type { Sent } from '../src/script/net/messages';
import type { Language } from '../tools/tables/pack';
import type { OrnamentType } from '../src/script/ref/rows/ornaments';
import { UTC } from './game/calendar';
import { isBanned } from './accounts';
import type { Account, Accounts, Role } from './accounts';
import { cardOf, notePresence, paidThisMonth, playedToday, showPapers } from './minors';
import { languageOf, tellIn } from './interpreter';
import { idsOf, now, readSent } from './protocol';
import { legible } from './web';
import type { Question } from './web';
import { rowsOf } from './tables';
import { accountOf, userIdOf } from './userIds';

type Name = keyof Requests;
export type Handlers = { [N in Name]?: (request: Requests[N]['req']) => Sent<Requests[N]['rsp']> };
interface Envelope {
  readonly index: number;
  readonly messageId: number;
  readonly data: Uint8Array;
}

class Refusal extends Error {}

/** What spans all servers, such as rankings: a file for each theme. */
const themes = import.meta.glob<(accounts: Accounts) => Handlers>(
  ['./center/*.ts', '!./center/servers.ts', '!./center/*.test.ts'],
  {
    eager: true,
    import: 'answersFor',
  },
);

/** Seconds for which a ban lasts, from any login on. */
const DAY = 86_400;

/** Type of the ornaments that are frames of faces. */
const FRAMES = rowsOf<OrnamentType>('ornamentType').find(({ key }) => key === 'headFrame')!.type;

const userOf = (account: Account): Sent<CmdUser> => ({
  id: userIdOf(account),
  userType: 0,
  lastDeleteTime: account.lastDeletion,
  lastSelectServerId: account.nextServerId,
  cmdIdentityCard: cardOf(account),
});

const banOf = (account: Account): Sent<CmdUserBanInfo> | undefined =>
  isBanned(account) ? { type: 1, banTime: now() + DAY, banReason: '' } : undefined;

function describe({ id, serverId, store, client, lastLogin }: Role): Sent<CmdUserPlayer> {
  const { name, level, img } = store.get('CmdPlayer')!;
  const frame = store.rows('CmdOrnament').find(({ type, isUsed }) => isUsed && type === FRAMES);
  return {
    serverId,
    playerId: id,
    name,
    level,
    img,
    lastLoginTime: lastLogin,
    cmdUserChannel: client,
    appType: client.appType,
    frameRefId: frame?.refId,
  };
}

function handlersFor(accounts: Accounts): Handlers {
  const known = (account: Account | undefined): Account => {
    if (!account) throw new Refusal('There is no such account');
    return account;
  };
  const find = (id: bigint): Account => known(accountOf(accounts, id));
  return {
    ...Object.assign({}, ...Object.values(themes).map((answersFor) => answersFor(accounts))),

    CmdUserLoginReqMsg({ cmdUser }) {
      const account = known(accounts.byKey(cmdUser.linkKey));
      const { roles } = account;
      return {
        cmdUser: userOf(account),
        tlCmdUserPlayer: roles.map(describe),
        cmdUserBanInfo: banOf(account),
        fristPlayerId: roles[0]?.id,
        isNewUser: !roles.length,
        utc: UTC,
      };
    },

    CmdUserPlayerInfoReqMsg({ userId }) {
      const account = find(userId);
      return { cmdUser: userOf(account), tlCmdUserPlayer: account.roles.map(describe) };
    },

    CmdUserIdentityCardUpadateReqMsg({ userId, identity, name }) {
      const account = find(userId);
      const success = showPapers(account, identity, name ?? '');
      return { success, cmdIdentityCard: success ? cardOf(account) : undefined };
    },

    CmdUserOnlineUpadateReqMsg({ userId }) {
      const account = find(userId);
      notePresence(account);
      return { onlineTime: playedToday(account) };
    },

    CmdUserRechargeInfoReqMsg: ({ userId }) => ({ cmdUserRecharge: { rechargeTotal: paidThisMonth(find(userId)) } }),

    CmdUserSelectServerReqMsg({ userId, lastSelectServerId }) {
      find(userId).nextServerId = lastSelectServerId;
      return { userId, lastSelectServerId };
    },
  };
}

/** The account server: which accounts there are, and their roles on all game servers. */
export function accountServer(schema: Schema, accounts: Accounts): (question: Question) => Uint8Array {
  const requests = new Map([...idsOf(schema)].map(([name, id]) => [id, name.replace('RspMsg', 'ReqMsg') as Name]));
  const handlers = handlersFor(accounts) as Partial<Record<Name, (request: object) => object>>;

  const answer = (name: Name | undefined, data: Uint8Array, language: Language): Uint8Array => {
    const handler = name && handlers[name];
    if (!handler) throw new Refusal('Not on this machine');
    const reply = handler(legible(() => readSent(schema, name, data)));
    return schema.encode(name.replace('ReqMsg', 'RspMsg'), tellIn(language, reply, schema));
  };

  // The last part of its address is the language of the client
  return ({ body, path }) => {
    const { index, messageId, data } = legible(() => schema.decode<Envelope>('CmdMessage', body));
    const language = languageOf(path.split('/').at(-1));
    const reply = (result: boolean, content: Uint8Array): Uint8Array =>
      schema.encode('CmdMessage', { index, messageId, data: content, result, serverTime: now() });
    try {
      return reply(true, answer(requests.get(messageId), data, language));
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      return reply(false, new TextEncoder().encode(tellIn(language, error.message)));
    }
  };
}
