import { COMPASS, exploring } from '../trade/explorers';

const compasses = (number: number) => [{ refId: COMPASS, number }];

/** Compasses can be had without money, too. */
export const activity = exploring(110, [
  { id: 1, times: 5, consume: compasses(3), reward: [{ refId: 11, number: 50 }] },
  { id: 2, times: 1, consume: compasses(100), reward: [{ refId: 1_030_006, number: 1 }] },
  { id: 3, times: 5, consume: compasses(3), reward: [{ refId: 500_407, number: 1 }] },
  { id: 4, times: 10, consume: compasses(2), reward: [{ refId: 504_003, number: 15 }] },
  { id: 5, times: 10, consume: compasses(1), reward: [{ refId: 500_203, number: 1 }] },
  { id: 6, times: 7, consume: [{ refId: 500_108, number: 2 }], reward: compasses(1) },
]);
