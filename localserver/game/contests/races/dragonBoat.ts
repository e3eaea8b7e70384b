import { placeInRace, places, recordIn } from '../boatRecords';
import { weekAt } from '../contest';
import type { Contest } from '../contest';

/** Compared by their times, of which less is better. */
const rowers: Contest = {
  news: 'mail_dragon_boat',
  runAt: weekAt,
  points: (store, { startTime }) => Number(recordIn(store, startTime).best > 0),
  placeOf: (game, role, { startTime }) => placeInRace(game, role, startTime),
  best: 0,
  step: 1,
  prizes: () => places.map(({ rank, reward: rewards }) => ({ rank, rewards })),
};

export const contests = [rowers];
