import { now } from '../protocol';
import type { Handlers } from './requests';
import type { CacheName } from './Store';

const NEW_ROLE = 1;
const KNOWN_ROLE = 0;

/** Logging in, entering the game and what keeps it going. */
export const player: Handlers = {
  CmdPlayerLoginReqMsg: (_, { store }) => ({ status: store.get('CmdPlayer') ? KNOWN_ROLE : NEW_ROLE }),

  CmdPlayerRegistReqMsg({ name, img, gender }, { store }) {
    store.put('CmdPlayer', {
      id: 900001n,
      name,
      img,
      gender: gender || 1,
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
      registerTime: now(),
    });
    store.put('CmdBase', { needReCal: false });
    // Skips the opening of the tutorial
    for (const sectionRefId of [100, 150]) store.put('CmdGuide', { sectionRefId, stepRefId: -1 }, sectionRefId);
    return { status: 0 };
  },

  CmdPlayerEnterReqMsg: (_, { schema, store }) => ({
    ...Object.fromEntries(
      schema
        .fields('CmdPlayerEnterRspMsg')
        .filter(([, , type, rule]) => type.endsWith('CacheAppMsg') && (rule === 'required' || type === 'CmdGuideCacheAppMsg'))
        .map(([, name, type]) => [name, { cmdCacheOperaterList: store.snapshot(type.replace('CacheAppMsg', '') as CacheName) }]),
    ),
    serverTime: now(),
    startDate: now(),
    cmdGameActivity: {},
    getLeagueFirstTips: 2,
    changeFlagTimes: 1,
  }),

  CmdSystemSyncTimeReqMsg: () => ({ serverTime: now() }),

  CmdCacheSubReqMsg: ({ tlCacheSubEnum }, { schema, store }) => {
    const names = new Map(schema.members('CacheSubEnum').map(([name, value]) => [value, name.replace(/^Sub_|Enum$/g, '')]));
    const known = tlCacheSubEnum.map((kind) => names.get(kind)).filter((name) => name !== undefined);
    return { cmdCacheOperaterList: known.map((name) => store.snapshot(name as CacheName)) };
  },
};
