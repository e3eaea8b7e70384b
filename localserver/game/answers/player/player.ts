import { CacheSubEnum } from '../../../../src/netProto/CmdInterface';
import { now } from '../../../protocol';
import { changesOf } from '../../player/changes';
import { welcomeFor } from '../../newcomers/flags';
import { stateOfDragon } from '../../people/dragonHelp';
import { isInvited } from '../../people/leagues';
import { remind } from '../../reminders';
import type { Handlers } from '../../requests';
import type { CacheName, Store } from '../../Store';
import { serverOf } from '../../war/crossing';
import { enemyOf, isAtWar } from '../../war/serverWar';
import { worldOf } from '../../world/World';

/** Ending of the messages that bring rows of a cache. */
const ROWS = 'CacheAppMsg';

/** What roles have had saved, by the clients' own keys. */
const settings = new WeakMap<Store, Map<string, string>>();

/** The state of the role that is logged in, and what keeps it going. */
export const answers: Handlers = {
  CmdPlayerEnterReqMsg(_, { game, role, store }) {
    const { id, opened, schema } = game;
    // What has happened while he was away comes first, with its badges
    void worldOf(game).run();
    remind(store);
    return {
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
      // A city at home isn't told
      worldServerId: serverOf(role!) === role!.serverId ? 0 : serverOf(role!),
      taskPrepareOpen: true,
      cmdGameActivity: welcomeFor(store),
      tlCmdPlayerClientFunction: [...(settings.get(store) ?? [])].map(([key, value]) => ({ key, value })),
      getLeagueFirstTips: isInvited(store) ? 1 : 2,
      changeFlagTimes: changesOf(store).flag,
      saveDragon: stateOfDragon(store).status > 0,
    };
  },

  CmdPlayerClientFunctionSaveReqMsg({ tlCmdPlayerClientFunction }, { store }) {
    const saved = tlCmdPlayerClientFunction.map(({ key, value }) => [key, value] as const);
    settings.set(store, new Map([...(settings.get(store) ?? []), ...saved]));
    return {};
  },

  CmdSystemSyncTimeReqMsg: () => ({ serverTime: now() }),

  CmdCacheSubReqMsg: ({ tlCacheSubEnum }, session) => {
    const { game, role, store } = session;
    const { schema } = game;
    // While his city is on the enemy's server, he sees the armies there
    if (tlCacheSubEnum.includes(CacheSubEnum.Sub_CmdMarchEnum) && serverOf(role!) === game.id) {
      const world = worldOf(game);
      world.sightings.begin(session);
      void world.run();
    }
    const names = new Map(schema.members('CacheSubEnum').map(([name, value]) => [value, name.replace(/^Sub_|Enum$/g, '')]));
    const known = tlCacheSubEnum.map((kind) => names.get(kind)).filter((name) => name !== undefined);
    return { cmdCacheOperaterList: known.map((name) => store.snapshot(name as CacheName)) };
  },
};
