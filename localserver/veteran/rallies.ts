import { worldOf } from '../game/world/World';
import type { Equip } from '../veteran';

const HOUR = 3600;

/** Friends gather for one: some are there, another is on his way. */
export const equip: Equip = (role, game) => {
  const { rallies } = worldOf(game);
  rallies.callFriend(role, HOUR);
  const [leader] = rallies.in(role.store.get('CmdPlayerLeagueInfo')!.leagueId);
  for (const isThere of [true, true, false]) rallies.inviteFriend(leader!, isThere);
};
