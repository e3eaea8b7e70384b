import { worldOf } from '../game/world/World';
import type { Equip } from '../veteran';

/** Seconds until they set out: long enough to look at everything else first, also on a slow machine, and to join. */
const GATHERING = 1800;

/** Friends gather for one: one is there, another is on his way. */
export const equip: Equip = (role, game) => {
  const { rallies } = worldOf(game);
  rallies.callFriend(role, GATHERING);
  const [leader] = rallies.in(role.store.get('CmdPlayerLeagueInfo')!.leagueId);
  for (const isThere of [true, false]) rallies.inviteFriend(leader!, isThere);
};
