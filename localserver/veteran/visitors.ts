import { inviteEnvoy } from '../game/festivals/lantern/envoys';
import { GUESTS, newGuest } from '../game/world/guests';
import { worldOf } from '../game/world/World';
import type { Equip } from '../veteran';

const HOUR = 3600;

/** For him every festival has sent somebody near his city, which must be there first: files are read in their order. */
export const equip: Equip = (role, game) => {
  const world = worldOf(game);
  const home = world.homeOf(role);
  if (!home) return;
  const { envoy: _envoy, lair: _lair, ...guests } = GUESTS;
  for (const kind of Object.values(guests)) world.bring(newGuest(kind), home);
  inviteEnvoy(world, role);

  // A stranger has found a treasure, which is heavy
  world.treasures.carryPast(role, home, 2 * HOUR);
};
