/*
 * Sets up the firecracker exchange at New Year. Firecrackers drop during the activity's one part,
 * which ends a day before the activity does, while the counter belongs to the whole activity. One
 * list of wares serves both the client's table and the server's counter, which names the same
 * fields differently.
 */
import { CmdActivityTypeEnum } from '../../../../../src/netProto/CmdInterface';
import { now } from '../../../../protocol';
import type { Activity } from '../../../activities';
import { DAY } from '../../../calendar';
import { activityOf } from '../../../running';
import {
  BLUEPRINT,
  DRILL_WHISTLE,
  ELITE_TICKET,
  GOLD_CHEST,
  GOLDEN_TICKET,
  RATIONS,
  TAVERN_TICKET,
  WAR_DIARY,
} from '../../../goods';
import { exchangesDuring } from '../../../trade/counters';

const ID = 153;
const CRACKER = 504_081;
/** On the last day players can only exchange what they have. */
const LAST = DAY;

const ware = (id: number, limit: number, price: number, refId: number, number: number) => ({
  id,
  limit,
  exchangeGoods: [{ refId: CRACKER, number: price }],
  beExchangeGoods: [{ refId, number }],
});

const wares = [
  ware(1, 5, 5, TAVERN_TICKET, 1),
  ware(2, 3, 12, GOLDEN_TICKET, 1),
  ware(3, 1, 60, ELITE_TICKET, 1),
  ware(4, 10, 3, RATIONS, 1),
  ware(5, 5, 4, DRILL_WHISTLE, 1),
  ware(6, 5, 6, BLUEPRINT, 5),
  ware(7, 3, 8, WAR_DIARY, 2),
  ware(8, 10, 2, 504_009, 1),
  ware(9, 5, 10, GOLD_CHEST, 2),
];

/**
 * The client's `exchangeGoods` is what the player gives, and `beExchangeGoods` what he gets. Ware
 * 2 thus becomes 3 times, 12 firecrackers consumed, one golden ticket as reward.
 */
export const crackers = exchangesDuring(
  ID,
  wares.map(({ beExchangeGoods: reward, exchangeGoods: consume, id, limit: times }) => ({ id, times, consume, reward })),
);

export const activity: Activity = {
  id: ID,
  type: CmdActivityTypeEnum.new_year,
  name: '元旦活动',
  // From 25 December to 7 January
  isOn: (date) => (date.getUTCMonth() === 11 ? date.getUTCDate() >= 25 : !date.getUTCMonth() && date.getUTCDate() <= 7),
  // `drop` reads this part back from the announced activity, so a change here moves the end of the
  // drops, too.
  parts: ({ endTime, startTime }) => [{ startTime, endTime: endTime - LAST }],
  tables: { newYearExchange: wares },
  remind: (store) => crackers.countWaiting(store, CRACKER),
  // While they are afraid
  drop(store) {
    // The activity must be announced to this store before this is called, since its absence isn't
    // handled here.
    const [part] = activityOf(store, ID)!.tlCmdActivityTime;
    // The end itself is excluded: at exactly `endTime` the list is already empty.
    return part && now() < part.endTime ? [{ refId: CRACKER, number: 1 }] : [];
  },
};
