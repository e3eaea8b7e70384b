import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import { exchangesDuring } from '../trade/counters';
import type { Exchange } from '../trade/counters';

const ID = 112;
const ALWAYS = -1;

const ware = (id: number, times: number, given: readonly [number, number], got: readonly [number, number]): Exchange => ({
  id,
  times,
  consume: [{ refId: given[0], number: given[1] }],
  reward: [{ refId: got[0], number: got[1] }],
});

/** Small things for larger ones, and for what is short just now. */
const wares = [
  ware(1, 5, [500_406, 5], [500_407, 1]),
  ware(2, 3, [500_500, 20], [500_416, 1]),
  ware(3, 10, [500_411, 10], [500_412, 4]),
  ware(4, ALWAYS, [500_201, 12], [500_203, 1]),
  ware(5, ALWAYS, [500_301, 12], [500_303, 1]),
  ware(6, 10, [504_040, 3], [504_041, 2]),
  ware(7, 10, [504_041, 3], [504_040, 4]),
  ware(8, 5, [500_108, 3], [504_003, 10]),
  ware(9, 5, [500_106, 2], [500_108, 5]),
];

export const barter = exchangesDuring(ID, wares);

export const activity: Activity = {
  id: ID,
  type: CmdActivityTypeEnum.common_exchange,
  name: '通用兑换',
  tables: { commonExchange: wares },
};
