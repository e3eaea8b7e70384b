import { callDragon, GUESTS, newGuest } from '../game/world/guests';
import { worldOf } from '../game/world/World';
import type { Equip } from '../veteran';

/** For him every festival has sent somebody near his city, which must be there first: files are read in their order. */
export const equip: Equip = (role, game) => {
  const world = worldOf(game);
  const home = world.homeOf(role);
  if (!home) return;
  // Its nest is the largest of all
  callDragon(world, role, 50 * 60);
  for (const kind of Object.values(GUESTS)) if (kind !== GUESTS.lair) world.bring(newGuest(kind), home);
};
