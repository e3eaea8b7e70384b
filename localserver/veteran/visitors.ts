import { GUESTS, newGuest } from '../game/world/guests';
import { worldOf } from '../game/world/World';
import type { Equip } from '../veteran';

/** For him every festival has sent somebody near his city, which must be there first: files are read in their order. */
export const equip: Equip = (role, game) => {
  const world = worldOf(game);
  const home = world.homeOf(role);
  if (home) for (const kind of Object.values(GUESTS)) world.bring(newGuest(kind, { owner: role }), home);
};
