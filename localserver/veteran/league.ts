/*
 * Makes room in the league first, then has the veteran join it as LEADER.
 */
import { joinLeague, LEADER, OAK } from '../game/people/leagues';
import { registerOf } from '../game/people/register';
import type { Equip } from '../veteran';

export const equip: Equip = ({ store }, game) => {
  registerOf(game).makeRoom(OAK.id);
  joinLeague(store, LEADER);
};
