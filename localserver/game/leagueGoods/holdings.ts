import type { GameServer } from '../GameServer';
import { leagueRecords } from '../people/leagueRecords';
import { leagueOn, LEAGUES } from '../people/leagues';

/** How far a league is with one of its technologies. Times are in seconds, and 0 unless its level rises. */
export interface Study {
  readonly level: number;
  readonly exp: number;
  readonly start: number;
  readonly end: number;
  readonly isRecommended: boolean;
}

export interface Beast {
  readonly level: number;
  readonly exp: number;
  /** When it goes again, or has gone last. */
  readonly until: number;
  /** Share of its life that members have taken since it was called. */
  readonly hurt: number;
}

/** What a league has in common. */
export interface Holdings {
  readonly studies: Map<number, Study>;
  /** Progress of its forts, which stays when one is taken down. */
  readonly forts: Map<number, number>;
  beast: Beast;
}

export const NO_STUDY: Study = { level: 0, exp: 0, start: 0, end: 0, isRecommended: false };

/** Leagues that have been there before have done something by then: levels of technologies, and progress of forts. */
const LEVELS = [
  [1, 4],
  [2, 6],
  [3, 3],
  [4, 2],
  [14, 1],
  [5, 4],
  [8, 3],
  [11, 1],
] as const;
const RECOMMENDED = [3, 5];
const FORTS = [6400, 2200, 1300, 1300, 1300, 1300, 1300, 1300, 1300, 1300, 1300, 1300, 1300, 1300];

const begin = (isOld: boolean): Holdings => ({
  studies: new Map(
    isOld
      ? LEVELS.map(([id, level]) => [id, { ...NO_STUDY, level, exp: level * 10, isRecommended: RECOMMENDED.includes(id) }])
      : [],
  ),
  forts: new Map(isOld ? FORTS.map((progress, i) => [i + 1, progress]) : []),
  beast: isOld ? { level: 9, exp: 900, until: 0, hurt: 0 } : { level: 1, exp: 0, until: 0, hurt: 0 },
});

export function holdingsOf(game: GameServer, league: bigint): Holdings {
  const { goods } = leagueRecords(game);
  const known = goods.get(league) ?? begin(LEAGUES.some((first) => leagueOn(game.id, first).id === league));
  goods.set(league, known);
  return known;
}
