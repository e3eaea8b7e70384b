import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import { GEM, prayersDuring, SHARD, tables } from '../draws/starPrayers';
import { BLUEPRINT, DRILL_WHISTLE, ELITE_TICKET, GOLDEN_TICKET, RATIONS } from '../goods';
import { exchangesDuring } from '../trade/counters';

const id = 140;

/** Gems and shards have a counter each. */
const [GEMS, SHARDS] = [1, 2];
const gems = (number: number) => ({ type: GEMS, consume: [{ refId: GEM, number }] });
const shards = (number: number) => ({ type: SHARDS, consume: [{ refId: SHARD, number }] });

const exchanges = [
  { id: 1, times: 5, ...gems(4), reward: [{ refId: ELITE_TICKET, number: 1 }] },
  { id: 2, times: 30, ...gems(1), reward: [{ refId: 1_300_003, number: 3 }] },
  { id: 3, times: 10, ...gems(3), reward: [{ refId: GOLDEN_TICKET, number: 1 }] },
  { id: 4, times: -1, ...gems(1), reward: [{ refId: SHARD, number: 12 }] },
  { id: 11, times: 10, ...shards(14), reward: [{ refId: GEM, number: 1 }] },
  { id: 12, times: 10, ...shards(8), reward: [{ refId: BLUEPRINT, number: 5 }] },
  { id: 13, times: 20, ...shards(6), reward: [{ refId: RATIONS, number: 1 }] },
  { id: 14, times: -1, ...shards(18), reward: [{ refId: DRILL_WHISTLE, number: 1 }] },
];

export const prayers = prayersDuring(id);
export const counter = exchangesDuring(id, exchanges);

/** Where a player exchanges what he has prayed for: everything of one counter. */
export const offersOf = (type: number): ReadonlySet<number> =>
  new Set(exchanges.filter((exchange) => exchange.type === type).map((exchange) => exchange.id));

export const activity: Activity = {
  id,
  type: CmdActivityTypeEnum.star_pray,
  name: '星辰祈福',
  tables: { ...tables, starPrayExchange: exchanges },
  remind: (store) => Number(prayers.stateOf(store).mustReward),
};
