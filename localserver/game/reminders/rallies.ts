import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import type { CmdLeagueMassChat } from '../../../src/netProto/messages';
import { leagueOf } from '../people/leagues';
import type { Reminders } from '../reminders';
import type { Store } from '../Store';
import { armiesOf } from '../world/strength';
import { BEHEMOTH } from '../world/things';

/** Rallies of his league that a player can still join. */
function openRallies(store: Store): CmdLeagueMassChat[] {
  const joined = new Set(armiesOf(store).map(({ leaguemassId }) => leaguemassId));
  const isOpen = ({ canJoin, leagueMassId }: CmdLeagueMassChat): boolean => canJoin && !joined.has(leagueMassId);
  return leagueOf(store) ? store.rows('CmdLeagueMassChat').filter(isOpen) : [];
}

export const reminders: Reminders = {
  [CmdRemindType.league_mass]: (store) => openRallies(store).length,
  [CmdRemindType.league_mass_primitive_monster]: (store) =>
    openRallies(store).filter(({ worldType }) => worldType === BEHEMOTH).length,
};
