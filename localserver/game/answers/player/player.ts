import { readJson } from '../../../../src/framework/utils/json';
import { CacheSubEnum } from '../../../../src/netProto/CmdInterface';
import { now } from '../../../protocol';
import { changesOf } from '../../player/changes';
import type { GameServer } from '../../GameServer';
import { welcomeFor } from '../../newcomers/flags';
import { isInvited } from '../../people/leagues';
import { deliver, productOf } from '../../trade/purchases';
import { Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { CacheName, Store } from '../../Store';
import { serverOf } from '../../war/crossing';
import { enemyOf, isAtWar } from '../../war/serverWar';
import { worldOf } from '../../world/World';

/** Ending of the messages that bring rows of a cache. */
const ROWS = 'CacheAppMsg';

/** What roles have had saved, by the clients' own keys. */
const settings = new WeakMap<Store, Map<string, string>>();

/** A message that a tester has written. One that can't be sent would end the server. */
function checkPush({ schema }: GameServer, name: string, message: string): object {
  try {
    const fields = readJson<object>(message);
    schema.encode(name, fields);
    return fields;
  } catch (error) {
    throw new Refusal(String(error));
  }
}

/** The state of the role that is logged in, and what keeps it going. */
export const answers: Handlers = {
  CmdPlayerEnterReqMsg: (_, { game: { id, opened, schema }, role, store }) => ({
    ...Object.fromEntries(
      schema
        .fields('CmdPlayerEnterRspMsg')
        .filter(([, , type]) => type.endsWith(ROWS))
        .map(([, name, type, rule]) => [name, type.replace(ROWS, '') as CacheName, rule] as const)
        .filter(([, cache, rule]) => rule === 'required' || store.rows(cache).length)
        .map(([name, cache]) => [name, { cmdCacheOperaterList: store.snapshot(cache) }]),
    ),
    serverTime: now(),
    startDate: opened,
    battleCrossServerId: isAtWar(id) ? enemyOf(id) : 0,
    worldServerId: serverOf(role!),
    taskPrepareOpen: true,
    cmdGameActivity: welcomeFor(store),
    tlCmdPlayerClientFunction: [...(settings.get(store) ?? [])].map(([key, value]) => ({ key, value })),
    getLeagueFirstTips: isInvited(store) ? 1 : 2,
    changeFlagTimes: changesOf(store).flag,
  }),

  CmdPlayerClientFunctionSaveReqMsg({ tlCmdPlayerClientFunction }, { store }) {
    const saved = tlCmdPlayerClientFunction.map(({ key, value }) => [key, value] as const);
    settings.set(store, new Map([...(settings.get(store) ?? []), ...saved]));
    return {};
  },

  CmdSystemSyncTimeReqMsg: () => ({ serverTime: now() }),

  CmdCacheSubReqMsg: ({ tlCacheSubEnum }, session) => {
    const { game, store } = session;
    const { schema } = game;
    if (tlCacheSubEnum.includes(CacheSubEnum.Sub_CmdMarchEnum)) {
      const world = worldOf(game);
      world.sightings.begin(session);
      void world.run();
    }
    const names = new Map(schema.members('CacheSubEnum').map(([name, value]) => [value, name.replace(/^Sub_|Enum$/g, '')]));
    const known = tlCacheSubEnum.map((kind) => names.get(kind)).filter((name) => name !== undefined);
    return { cmdCacheOperaterList: known.map((name) => store.snapshot(name as CacheName)) };
  },

  /**
   * "recharge 2 text" buys a product without money; the text comes back with the purchase. "push CmdServerStatusBroMsg {...}"
   * sends a message to all players.
   */
  CmdSystemGmReqMsg({ cmd }, session) {
    const [, name, message = '{}'] = /^push (Cmd\w+BroMsg)(?: (.*))?$/s.exec(cmd) ?? [];
    if (name) {
      const fields = checkPush(session.game, name, message);
      setImmediate(() => session.game.pushAll(name as 'CmdServerStatusBroMsg', fields));
      return {};
    }
    const [, id, payExtra = ''] = /^recharge (\d+)(?: (.*))?$/s.exec(cmd) ?? [];
    const product = productOf(id);
    if (!product) throw new Refusal(`Nobody knows the command "${cmd}"`);
    // The answer goes first
    setImmediate(deliver, session, product, payExtra);
    return {};
  },
};
