import { footprint } from '../../../src/script/controller/worldCommon/footprint';
import { settingsIn } from '../../tables';
import { LEAGUES } from '../people/leagues';
import type { League } from '../people/leagues';
import { BIRTH_ZONE, originOf, zones } from './land';
import type { Cell } from './land';
import { LEAGUE_FORT, sizeOf } from './things';

/** Cells along each side of a fort's land. */
const RANGE = settingsIn<{ leagueZoneCoverRange: number }>('leagueConfig').leagueZoneCoverRange;
const MARGIN = Math.floor((RANGE - sizeOf({ worldType: LEAGUE_FORT })) / 2);

/** Beside the village of the neighbours, whose league holds the first three. Steps of one land towards both lower sides. */
const VILLAGE: readonly (readonly [league: number, right: number, left: number])[] = [
  [0, 0, 0],
  [0, -1, 0],
  [0, -1, 1],
  [1, 0, 1],
  [2, 1, 1],
];

/** Neighbouring zones have other ones; where players begin, it is the one that takes them in. `majorCityColor` is theirs. */
export function leagueOf(zone: number): League {
  const steps = (zone % 1000) + 3 * Math.floor(zone / 1000) - (BIRTH_ZONE % 1000) - 3 * Math.floor(BIRTH_ZONE / 1000);
  return LEAGUES.at(steps % LEAGUES.length)!;
}

/** The cell that lies so many steps towards the lower right and lower left. */
function step({ x, y }: Cell, right: number, left: number): Cell {
  return { x: x + Math.floor((right - left + (y & 1)) / 2), y: y + right + left };
}

/** `refId` counts those of a league. */
export interface Fort extends Cell {
  readonly league: League;
  readonly refId: number;
}

/** On ground that is free in all files of the map. */
function* placesIn(zone: number): Generator<Omit<Fort, 'refId'>> {
  const { x, y } = originOf(zone);
  yield { league: leagueOf(zone), x: x + 10, y: y + 32 };
  if (zone !== BIRTH_ZONE) return;
  const first = { x: x + 17, y: y + 58 };
  for (const [league, right, left] of VILLAGE) yield { league: LEAGUES[league]!, ...step(first, RANGE * right, RANGE * left) };
}

/** Those near newcomers are the first of their leagues. */
const places = [BIRTH_ZONE, ...[...zones.keys()].filter((zone) => zone !== BIRTH_ZONE)].flatMap((zone) => [...placesIn(zone)]);

/** Those that stand when a world begins. */
export const firstForts: readonly Fort[] = places.map((place) => ({
  ...place,
  refId: places.filter(({ league }) => league === place.league).indexOf(place) + 1,
}));

/** The land around a fort. */
export function landOf(fort: Cell): Cell[] {
  const { x, y } = step(fort, -MARGIN, -MARGIN);
  return footprint(x, y, RANGE).map(({ gx, gy }) => ({ x: gx, y: gy }));
}
