import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import {
  BLUEPRINT,
  DRILL_WHISTLE,
  EPIC_WILD_FRAGMENT,
  FOOD_SACK,
  GOLD_CHEST,
  GOLDEN_TICKET,
  LIBRARY_TICKET,
  RATIONS,
  REPAIR_KIT,
  TAVERN_TICKET,
  TORN_PAGES,
} from '../goods';
import { exchangesDuring } from '../trade/counters';
import type { Exchange } from '../trade/counters';

const ID = 112;
const ALWAYS = -1;

/** Five minutes less of training, and of repairs. */
const [SHORT_WHISTLE, SHORT_KIT] = [500_201, 500_301];
const [RARE_WILD_FRAGMENT, OIL_BARREL] = [500_411, 504_041];

const ware = (id: number, times: number, given: readonly [number, number], got: readonly [number, number]): Exchange => ({
  id,
  times,
  consume: [{ refId: given[0], number: given[1] }],
  reward: [{ refId: got[0], number: got[1] }],
});

/** Small things for larger ones, and for what is short just now. */
const wares = [
  ware(1, 5, [TAVERN_TICKET, 5], [GOLDEN_TICKET, 1]),
  ware(2, 3, [TORN_PAGES, 20], [LIBRARY_TICKET, 1]),
  ware(3, 10, [RARE_WILD_FRAGMENT, 10], [EPIC_WILD_FRAGMENT, 4]),
  ware(4, ALWAYS, [SHORT_WHISTLE, 12], [DRILL_WHISTLE, 1]),
  ware(5, ALWAYS, [SHORT_KIT, 12], [REPAIR_KIT, 1]),
  ware(6, 10, [FOOD_SACK, 3], [OIL_BARREL, 2]),
  ware(7, 10, [OIL_BARREL, 3], [FOOD_SACK, 4]),
  ware(8, 5, [RATIONS, 3], [BLUEPRINT, 10]),
  ware(9, 5, [GOLD_CHEST, 2], [RATIONS, 5]),
];

export const barter = exchangesDuring(ID, wares);

export const activity: Activity = {
  id: ID,
  type: CmdActivityTypeEnum.common_exchange,
  name: '通用兑换',
  tables: { commonExchange: wares },
};
