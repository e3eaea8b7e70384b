import { prizeOfPlace } from '../../activities/leagueHunt';
import { weekAt } from '../contest';
import type { Contest } from '../contest';
import { huntsIn, placeOfLeague } from '../leagueHunt';

/** Whoever has fought behemoths for his league shares in its place. */
const hunters: Contest = {
  news: 'mail_league_hunt',
  runAt: weekAt,
  points: huntsIn,
  placeOf: (game, role, run) => placeOfLeague(game, role, run)?.ranking ?? 0,
  best: 0,
  step: 1,
  prizes: () => Array.from({ length: 10 }, (_, i) => ({ rank: [i + 1, i + 1], rewards: prizeOfPlace(i + 1) })),
};

export const contests = [hunters];
