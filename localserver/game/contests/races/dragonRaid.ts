import { raidPlaces } from '../../activities/dragonRaid';
import { weekAt } from '../contest';
import type { Contest } from '../contest';
import { pointsIn } from '../dragonRaid';

export const raiders: Contest = {
  news: 'mail_dragon_raid',
  runAt: weekAt,
  points: pointsIn,
  best: 5500,
  step: 100,
  prizes: () => raidPlaces.map(({ endRank, reward: rewards, startRank }) => ({ rank: [startRank, endRank], rewards })),
};

export const contests = [raiders];
