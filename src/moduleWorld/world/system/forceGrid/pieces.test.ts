import { describe, expect, it } from 'vitest';
import { footprint, rangeId } from '../../../../script/controller/worldCommon/footprint';
import { pieceAt, SIDES } from './pieces';

const [OAK, SALT] = [1n, 2n];

/** Leagues of a cell and of those to its lower right, to its lower left and below it, with the pieces on their sides. */
const LANDS: Record<string, readonly [held: readonly (bigint | undefined)[], pieces: readonly string[]]> = {
  'one cell': [[OAK], ['1111']],
  'two cells': [
    [OAK, OAK],
    ['1201', '0112'],
  ],
  'an L': [
    [OAK, OAK, OAK],
    ['2001', '0112', '1130'],
  ],
  'a square': [
    [OAK, OAK, OAK, OAK],
    ['2001', '0012', '1200', '0120'],
  ],
  'two leagues side by side': [
    [OAK, SALT],
    ['1111', '1111'],
  ],
  'a league in the corner of another': [
    [OAK, OAK, OAK, SALT],
    ['2001', '0112', '1130', '1111'],
  ],
};

describe.each(Object.entries(LANDS))('around %s', (_name, [held, pieces]) => {
  it.each([4, 5])('closes in row %i', (row) => {
    const cells = footprint(7, row, 2).slice(0, held.length);
    const leagues = new Map(cells.map(({ gx, gy }, i) => [rangeId(gx, gy), held[i]]));
    const leagueAt = (gx: number, gy: number): bigint | undefined => leagues.get(rangeId(gx, gy));
    expect(cells.map(({ gx, gy }) => SIDES.map((side) => pieceAt(leagueAt, gx, gy, side)).join(''))).toEqual(pieces);
  });
});
