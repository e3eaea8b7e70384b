/*
 * Checks the fallback of strongholdLook with tables that lack most looks.
 */
import { expect, it } from 'vitest';
import { useTables } from '../../../../tests/kit/tables';
import { strongholdLook } from './strongholdLook';

it('draws all strongholds alike where tables have no rows for their kinds', () => {
  useTables({
    RefWorldType: [
      { id: 601, key: 'major_city' },
      { id: 602, key: 'major_city_building' },
      { id: 605, key: 'major_city_hold' },
    ],
    RefWorldZone: [0, 1, 2, 3, 4].map((majorCityType) => ({ id: majorCityType + 1, majorCityType })),
  });
  // Zone 3 has kind 2 and finds 605, but no ruin of its own, so it falls back to 602. Zone 6 has
  // no row at all.
  const looks = (isRuin: boolean) => [1, 2, 3, 4, 5, 6].map((zone) => strongholdLook(zone, isRuin)?.id);
  expect([looks(false), looks(true)]).toEqual([
    [601, 601, 605, 601, 601, 601],
    [602, 602, 602, 602, 602, 602],
  ]);
});
