import { now } from '../../protocol';
import type { GameServer } from '../GameServer';
import type { League } from '../people/leagues';
import type { Person } from '../people/persons';
import { worldOf } from '../world/World';
import { holdingsOf } from './holdings';
import { BUILT, CARE } from './presents';
import { advance, feed, wanted } from './research';
import { giveToAll, showToOthers } from './sharing';

/** What a made-up member adds to a fort. */
const STONES = 100;

/** A made-up member gives to the research of his league and to a fort, and all others get a present of him. */
export function donate(game: GameServer, league: League, { player }: Person): void {
  const holdings = holdingsOf(game, league.id);
  const id = wanted(holdings);
  if (id !== undefined) {
    feed(holdings, id);
    advance(holdings, id);
  }
  const { forts } = worldOf(game);
  const fort = forts.growing(league.id);
  if (fort && fort.buildProgress < fort.maxProgress && forts.grow(league.id, fort.refId, STONES))
    giveToAll(game, league.id, BUILT, player.name);
  showToOthers(game, league.id);
  giveToAll(game, league.id, CARE[(player.level + now()) % CARE.length]!, player.name);
}
