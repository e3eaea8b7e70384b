import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { CmdActivityTime } from '../../../src/netProto/messages';
import type { Activity } from '../activities';
import { BASTION } from '../goods';
import { keyed, Refusal } from '../requests';
import { exchangesDuring } from './counters';
import type { Exchange } from './counters';
import { packOffer } from './offered';

export const [COMPASS, TRUNK] = [504_050, 504_051];

const packs = [
  { id: 1, type: 4, name: '一只行囊', rewards: [{ refId: TRUNK, number: 1 }], payChannelKey: 11 },
  { id: 2, type: 4, name: '六只行囊', rewards: [{ refId: TRUNK, number: 6 }], payChannelKey: 12 },
  { id: 3, type: 4, name: '十五只行囊', rewards: [{ refId: TRUNK, number: 15 }], payChannelKey: 13 },
];

type Counter = ReturnType<typeof exchangesDuring>;

const counters = new Map<number, Counter>();

/** Where the players of an activity exchange their compasses. */
export function compassesOf(activityId: number): Counter {
  const counter = counters.get(activityId);
  if (!counter) throw new Refusal(keyed('no_such'));
  return counter;
}

/** Sells trunks with compasses, and takes compasses for other goods. */
export function exploring(id: number, offers: readonly Exchange[], time?: (monday: number) => CmdActivityTime): Activity {
  const counter = exchangesDuring(id, offers);
  counters.set(id, counter);
  return {
    id,
    type: CmdActivityTypeEnum.explore_gift,
    name: '星际探索',
    time,
    tables: {
      exploreGiftRecharge: packs,
      exploreGiftConfig: [{ key: 'skinId', value: BASTION }],
      exploreGiftExchangeLimit: offers,
    },
    remind: (store) => counter.countWaiting(store, COMPASS),
    sell: packOffer(packs),
  };
}
