/*
 * Checks `warTargets` on small made-up wars, with plain numbers and functions in place of the
 * game's tables. The expected lists also fix the order: neighbours held by others first, then
 * zones already fought for.
 */
import { expect, it } from 'vitest';
import { warTargets } from './attackable';

const HOME = 1;
const ENEMY = 2;
const OWN = 5;
const THEIRS = 8;

/**
 * Zone 3003 touches 3002, 3004, 2003 and 4003, but not 4004 across the corner.
 */
const neighboursOf = (zone: number): number[] => [zone - 1, zone + 1, zone - 1000, zone + 1000];
const zone = (worldZoneId: number, color: number, battle = false) => ({ worldZoneId, color, battle });
const fort = (type: number, serverId: number) => ({ type, serverId });

it.each([
  { what: 'neighbours', zones: [zone(3003, OWN), zone(3004, THEIRS), zone(4003, 0)], forts: [], found: [3004, 4003] },
  {
    what: 'no zone across a corner or further away',
    zones: [zone(3003, OWN), zone(4004, THEIRS), zone(3005, 0)],
    forts: [],
    found: [],
  },
  { what: 'all that are fought for', zones: [zone(3003, OWN, true), zone(8008, THEIRS, true)], forts: [], found: [3003, 8008] },
  { what: 'a fort beside a zone', zones: [zone(3003, OWN)], forts: [fort(3004, ENEMY)], found: [3004] },
  { what: 'a zone beside a fort', zones: [zone(3004, THEIRS)], forts: [fort(3003, HOME)], found: [3004] },
  { what: 'no fort that nobody holds', zones: [zone(3003, OWN)], forts: [fort(3004, 0)], found: [] },
])('lets a server attack $what', ({ forts, found, zones }) => {
  // A fort's type serves as its zone here, so fort 3004 lies beside zone 3003.
  const sides = { ownServer: HOME, ownColor: OWN, zoneOfFort: (type: number) => type, neighboursOf };
  expect(warTargets({ ...sides, zones, forts })).toEqual(found);
});
