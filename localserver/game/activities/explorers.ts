import { BASTION, BLUEPRINT, DIAMOND, DRILL_WHISTLE, GOLDEN_TICKET, RATIONS } from '../goods';
import { COMPASS, exploring } from '../trade/explorers';

const compasses = (number: number) => [{ refId: COMPASS, number }];

/** Compasses can be had without money, too. */
export const activity = exploring(110, [
  { id: 1, times: 5, consume: compasses(3), reward: [{ refId: DIAMOND, number: 50 }] },
  { id: 2, times: 1, consume: compasses(100), reward: [{ refId: BASTION, number: 1 }] },
  { id: 3, times: 5, consume: compasses(3), reward: [{ refId: GOLDEN_TICKET, number: 1 }] },
  { id: 4, times: 10, consume: compasses(2), reward: [{ refId: BLUEPRINT, number: 15 }] },
  { id: 5, times: 10, consume: compasses(1), reward: [{ refId: DRILL_WHISTLE, number: 1 }] },
  { id: 6, times: 7, consume: [{ refId: RATIONS, number: 2 }], reward: compasses(1) },
]);
