import { courtOf } from '../game/capital/Court';
import { OAK } from '../game/people/leagues';
import { registerOf } from '../game/people/register';
import { worldOf } from '../game/world/World';
import { now } from '../protocol';
import type { Equip } from '../veteran';

const DAY = 86_400;
/** Seconds since the boost for all was proclaimed, and since the last office was given. */
const BOOSTED = 1620;
const APPOINTED = 3300;

/** He rules: some of his league hold offices, one of them since a moment ago, and a boost for all is about to end. */
export const equip: Equip = (role, game) => {
  const court = courtOf(worldOf(game));
  worldOf(game).sieges.enthrone(role, now() - 2 * DAY);
  court.step();
  const { residents } = registerOf(game);
  const friends = residents.filter(({ league }) => league?.leagueId === OAK.id);
  const others = residents.filter(({ league }) => league && league.leagueId !== OAK.id);
  for (const [i, type] of [2, 3, 5].entries()) court.appoint(type, friends[i]!.player.id, now() - (i + 1) * DAY);
  court.appoint(1001, others[0]!.player.id, now() - APPOINTED);
  court.give(2, friends[0]!.player.id);
  court.give(2, friends[1]!.player.id);
  court.proclaim(1, now() - BOOSTED);
};
