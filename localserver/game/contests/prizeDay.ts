import { now } from '../../protocol';
import { dayOf, midnight } from '../calendar';
import type { GameServer } from '../GameServer';
import { sendPresent } from '../people/presents';
import { keyed } from '../requests';
import { placeIn, prizeFor, ranking } from './contest';
import type { Contest, Run } from './contest';

/** A file for each theme. */
const races = import.meta.glob<readonly Contest[]>(['./races/*.ts', '../festivals/*/contests.ts', '!./races/*.test.ts'], {
  eager: true,
  import: 'contests',
});

/** Days after which nobody is looked for any more who has missed the end. */
const LATE = 8;

/** The runs that have ended lately, the first one first. */
function endedRuns(game: GameServer, contest: Contest): Run[] {
  const today = dayOf(now());
  const runs = Array.from({ length: LATE }, (_, i) => contest.runAt(midnight(today - LATE + i), game));
  return runs.filter((run, i): run is Run => !!run && run.endTime <= now() && run.endTime !== runs[i + 1]?.endTime);
}

/** Sends each player what his place was worth in the runs that are over. */
function payFor(game: GameServer, contest: Contest): void {
  for (const run of endedRuns(game, contest)) {
    const due = game.roles.filter(({ store }) => {
      const paid = store.note(`paid ${contest.news}`, () => ({ until: 0 }));
      const isDue = paid.until < run.endTime && contest.points(store, run) > 0;
      paid.until = Math.max(paid.until, run.endTime);
      return isDue;
    });
    const ranks = due.length && !contest.placeOf ? ranking(game, contest, run) : [];
    for (const role of due) {
      const place = contest.placeOf?.(game, role, run) ?? placeIn(ranks, role);
      const goods = prizeFor(contest.prizes(run, game), place, contest.points(role.store, run));
      if (goods) sendPresent(game, role, goods, keyed(contest.news, place));
    }
  }
}

/** Pays for all contests that have ended since it was called last. */
export function payForContests(game: GameServer): void {
  for (const contest of Object.values(races).flat()) payFor(game, contest);
}
