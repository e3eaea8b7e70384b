import type { CmdMarch } from '../../../src/netProto/messages';
import { dwellersOf, garrisonOf } from '../fights/defence';
import { armyOfPerson } from '../fights/foes';
import type { Force } from '../fights/forces';
import { registerOf } from '../people/register';
import type { Store } from '../Store';
import { forceIn } from './marches/traps';
import type { Thing } from './things';
import type { World } from './World';

/** Nobody knows the soldiers of made-up players. */
export function armyIn(world: World, march: CmdMarch): Force {
  const { role } = world.marches.ownerOf(march);
  return role ? forceIn(role, march) : armyOfPerson(registerOf(world.game).find(march.playerId)!);
}

/**
 * All whom an attacker meets at a place: first the army that holds it, or else whoever is at home there, then the friends who
 * have come to help. Monsters are as strong as he finds them.
 */
export function defendersAt(world: World, attacker: Store, place: Thing): [Force, ...Force[]] {
  const owner = world.guards.ownerAt(place);
  const friends = world.marches.at(place).filter((each) => each !== owner);
  const defender = world.roleOf(owner?.playerId ?? place.id);
  const atHome = (): Force => (defender ? garrisonOf(defender) : dwellersOf(world.game, attacker, place));
  return [defender && owner ? forceIn(defender, owner) : atHome(), ...friends.map((march) => armyIn(world, march))];
}
