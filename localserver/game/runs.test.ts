import { expect, it } from 'vitest';
import { DAY, dayOf, midnight } from './calendar';
import { runAround } from './runs';
import type { Days } from './runs';

const dayAt = (date: string): number => Date.parse(`${date}T00:00:00Z`) / 1000 / DAY;

const turnOfTheYear: Days = (date) =>
  date.getUTCMonth() ? date.getUTCMonth() === 11 && date.getUTCDate() >= 25 : date.getUTCDate() <= 7;
const february: Days = (date) => date.getUTCMonth() === 1;
const eightDays: Days = (date) => date.getUTCMonth() === 8 && date.getUTCDate() >= 7 && date.getUTCDate() <= 14;

it.each([
  ['2026-12-24', turnOfTheYear, undefined],
  ['2026-12-25', turnOfTheYear, ['2026-12-25', '2027-01-01']],
  ['2026-12-31', turnOfTheYear, ['2026-12-25', '2027-01-01']],
  ['2027-01-01', turnOfTheYear, ['2027-01-01', '2027-01-08']],
  ['2027-01-08', turnOfTheYear, undefined],
  ['2028-02-29', february, ['2028-02-22', '2028-03-01']],
  ['2027-02-22', february, ['2027-02-22', '2027-03-01']],
  ['2027-09-14', eightDays, ['2027-09-07', '2027-09-15']],
] as const)('on %s knows when a festival has begun and ends', (date, isOn, span) => {
  const run = runAround(dayAt(date), isOn);
  expect(run && [run.startTime, run.endTime]).toEqual(span?.map((each) => midnight(dayAt(each))));
  if (run) expect(dayOf(run.endTime - 1)).toBeGreaterThanOrEqual(dayAt(date));
});
