import { expect, it } from 'vitest';
import { enterGame } from '../../../tests/kit/game';
import { Game } from '../../script/Game';
import { DAY, HOUR, serverNow, weekday } from '../../script/utils/serverCalendar';
import { daysFrom, nextDays, placeOf } from './placing';

/** Columns that the run touches which goes on or comes next, found hour by hour. */
function touched(columns: readonly number[], isOpen: (time: number) => boolean): number[] {
  const found = new Set<number>();
  for (let time = columns[0]!; time < columns[7]!; time += HOUR)
    if (isOpen(time)) found.add(columns.findLastIndex((column) => column <= time));
    else if (found.size) break;
  return [...found];
}

it.each([
  { zone: 'behind the server', ahead: 13 },
  { zone: "in the server's zone", ahead: 0 },
  { zone: 'ahead of the server', ahead: -1 },
])('places what happens every week for players $zone', async ({ ahead }) => {
  await enterGame();
  const { ModelTime } = Game.ModelMgr;
  ModelTime.serverTimeZone = ahead - new Date().getTimezoneOffset() / 60;
  const now = serverNow();
  for (let today = 0; today < 7; today++)
    for (let first = 1; first <= 7; first++)
      for (let count = 1; count <= 7; count++) {
        const columns = daysFrom(now + today * DAY);
        const open = Array.from({ length: count }, (_, i) => ((first + i - 1) % 7) + 1);
        const days = touched(columns, (time) => open.includes(weekday(time)));
        const place = placeOf(nextDays(first, count, columns[0]!), columns);
        expect({ today, first, count, place }).toEqual({
          today,
          first,
          count,
          place: { column: days[0], days: days.length },
        });
      }
});
