import { wishAsResident } from '../game/people/leagueHelp';
import { leaguesOf } from '../game/people/LeagueBook';
import { OAK } from '../game/people/leagues';
import { registerOf } from '../game/people/register';
import type { Equip } from '../veteran';

const [WAITING, APPLYING] = [4, 2];

/** Some of his league wait for help, and others want to join it. */
export const equip: Equip = (_, game) => {
  const { residents } = registerOf(game);
  const members = residents.filter(({ league }) => league?.leagueId === OAK.id);
  for (const member of members.slice(-WAITING)) wishAsResident(game, member);
  const strangers = residents.filter(({ league, player }) => !league && player.level >= OAK.levelLimit);
  for (const { player } of strangers.slice(0, APPLYING)) leaguesOf(game).apply(player.id, OAK);
};
