import { CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type { Role } from '../../people';
import { named } from '../requests';
import { basePlayerOf } from '../speakers';
import type { Store } from '../Store';
import { enemyPower, idleOf, levelFor } from '../world/strength';
import { pictureOf, playerOf } from '../world/things';
import type { Thing } from '../world/things';
import { foe, forceWorth } from './foes';
import { lineUp, recruitsOf } from './forces';
import type { Force } from './forces';

/** All who are well in a player's city. */
export const garrisonOf = (role: Role): Force => ({
  player: basePlayerOf(role),
  waves: [{ sites: lineUp(recruitsOf(role.store, idleOf(role.store))), captains: [] }],
});

/** Whoever is at home where nobody lives who plays here, as strong as the attacker finds him. */
export function dwellersOf(store: Store, thing: Thing): Force {
  const owner = playerOf(thing)?.cmdBasePlayer;
  const level = levelFor(store, thing);
  const name = owner?.name ?? named('worldType', thing.worldType);
  return forceWorth(foe(name, level, owner?.img ?? pictureOf(thing)), enemyPower(store, thing));
}

/** These soldiers have no life left: they wait for repair. */
export function wound(store: Store, soldiers: readonly number[] = []): void {
  for (const id of soldiers) store.put('CmdSoldier', { status: CmdSoldierStatus.damaging }, id);
}
