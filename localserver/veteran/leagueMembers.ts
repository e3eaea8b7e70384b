import { inviteToMove } from '../game/people/flowMessages';
import { wishAsResident } from '../game/people/leagueHelp';
import { leaguesOf } from '../game/people/LeagueBook';
import { OAK } from '../game/people/leagues';
import { registerOf } from '../game/people/register';
import { worldOf } from '../game/world/World';
import type { Equip } from '../veteran';

const [WAITING, APPLYING] = [4, 2];

/** Some of his league wait for help, one would like him as a neighbour, and others want to join it. */
export const equip: Equip = ({ store }, game) => {
  const { residents } = registerOf(game);
  const members = residents.filter(({ league }) => league?.leagueId === OAK.id);
  for (const member of members.slice(-WAITING)) wishAsResident(game, member);
  const [fort] = worldOf(game).forts.infosOf(OAK.id);
  if (fort) inviteToMove(store, members[0]!, { ...fort, index: fort.refId, isFree: true });
  const strangers = residents.filter(({ league, player }) => !league && player.level >= OAK.levelLimit);
  for (const { player } of strangers.slice(0, APPLYING)) leaguesOf(game).apply(player.id, OAK);
};
