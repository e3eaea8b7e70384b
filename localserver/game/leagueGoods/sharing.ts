import type { GameServer } from '../GameServer';
import { leagueOf } from '../people/leagues';
import { remind } from '../reminders';
import { give } from './presents';

/** All who play in a league get a present. `about` is a name, or the row of a table as JSON. */
export function giveToAll(game: GameServer, league: bigint, resourceId: number, about: string): void {
  for (const role of game.roles) {
    if (!league || leagueOf(role.store) !== league) continue;
    game.change(role, () => {
      give(role.store, resourceId, about);
      remind(role.store);
    });
  }
}
