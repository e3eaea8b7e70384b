import { DAY } from '../calendar';
import { now } from '../../protocol';
import { ELITE_TICKET, GOLD_CHEST, LIBRARY_TICKET, REPAIR_KIT } from '../goods';
import { COMPASS, exploring } from '../trade/explorers';

const compasses = (number: number) => [{ refId: COMPASS, number }];

/** Until Thursday, and then anew until Monday. Beside the long one it looks the same, so it comes only when it is switched on. */
export const activity = {
  ...exploring(
    111,
    [
      { id: 1, times: 3, consume: compasses(5), reward: [{ refId: ELITE_TICKET, number: 1 }] },
      { id: 2, times: 5, consume: compasses(4), reward: [{ refId: LIBRARY_TICKET, number: 1 }] },
      { id: 3, times: 10, consume: compasses(1), reward: [{ refId: REPAIR_KIT, number: 1 }] },
      { id: 4, times: 5, consume: [{ refId: GOLD_CHEST, number: 1 }], reward: compasses(1) },
    ],
    (monday) => {
      const thursday = monday + 3 * DAY;
      return now() < thursday ? { startTime: monday, endTime: thursday } : { startTime: thursday, endTime: monday + 7 * DAY };
    },
  ),
  isOn: () => false,
};
