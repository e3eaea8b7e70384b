import { dayOf } from '../../calendar';
import { runAround } from '../../runs';
import { isOnRiver, placeInRace, places, recordIn } from './boatRecords';
import type { Contest } from '../../contests/contest';

/** Compared by their times, of which less is better. */
const rowers: Contest = {
  news: 'mail_dragon_boat',
  runAt: (seconds) => runAround(dayOf(seconds), isOnRiver),
  points: (store, { startTime }) => Number(recordIn(store, startTime).best > 0),
  placeOf: (game, role, { startTime }) => placeInRace(game, role, startTime),
  best: 0,
  step: 1,
  prizes: () => places.map(({ rank, reward: rewards }) => ({ rank, rewards })),
};

export const contests = [rowers];
