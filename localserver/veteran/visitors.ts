import { GUESTS, newGuest } from '../game/world/guests';
import { isFriendly } from '../game/world/homes';
import { CITY } from '../game/world/things';
import { worldOf } from '../game/world/World';
import { now } from '../protocol';
import type { Equip } from '../veteran';

const HOUR = 3600;

/** For him every festival has sent somebody near his city, which must be there first: files are read in their order. */
export const equip: Equip = (role, game) => {
  const world = worldOf(game);
  const home = world.homeOf(role);
  if (!home) return;
  for (const kind of Object.values(GUESTS)) if (kind !== GUESTS.lair) world.bring(newGuest(kind), home);

  // A stranger has found a treasure, which is heavy
  const { marches, treasures } = world;
  const chest = world.bring(newGuest(GUESTS.treasure), home);
  const stranger = world.nearest(home, (thing) => thing.worldType === CITY && thing.id !== role.id && !isFriendly(thing, role));
  if (!chest || !stranger) return;
  const { id } = marches.send(marches.wanderers, stranger, chest);
  treasures.take(marches.all().get(id)!, chest);
  marches.wanderers.store.put('CmdMarch', { endTime: now() + 2 * HOUR }, id);
};
