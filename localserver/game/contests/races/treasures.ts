import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { DIAMOND, ELITE_TICKET, GOLDEN_TICKET } from '../../goods';
import { deedsIn, weekAt } from '../contest';
import type { Contest } from '../contest';

/** By which the points for opened treasures are counted. */
export const SCORE = 'treasure_score';

const worth = (startRank: number, endRank: number, diamonds: number, tickets: number, ticket = GOLDEN_TICKET) => {
  const reward: GoodsList = [
    { refId: DIAMOND, number: diamonds },
    { refId: ticket, number: tickets },
  ];
  return { startRank, endRank, reward };
};

export const places = [
  worth(1, 1, 1500, 10, ELITE_TICKET),
  worth(2, 2, 1000, 7, ELITE_TICKET),
  worth(3, 3, 800, 5, ELITE_TICKET),
  worth(4, 10, 500, 5),
  worth(11, 50, 200, 2),
  worth(51, 100, 100, 1),
];

/** Who has opened most, over all servers. */
export const treasures: Contest = {
  news: 'mail_treasures',
  runAt: weekAt,
  points: (store, run) => deedsIn(store, run, () => ({ [SCORE]: 1 })),
  best: 4200,
  step: 10,
  prizes: () => places.map(({ endRank, reward, startRank }) => ({ rank: [startRank, endRank], rewards: reward })),
  isOverAll: true,
};

export const contests = [treasures];
