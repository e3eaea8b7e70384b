import type { GameServer } from '../GameServer';
import { leagueOf } from '../people/leagues';
import { remind } from '../reminders';
import type { Store } from '../Store';
import { give } from './presents';

/** Members who look at what their league has see it change; whoever has done that knows. */
export function showToOthers(game: GameServer, league: bigint, doer?: Store): void {
  for (const role of game.roles)
    if (role.store !== doer && leagueOf(role.store) === league)
      game.change(role, () => void role.store.put('CmdPlayerLeagueInfo', {}));
}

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
