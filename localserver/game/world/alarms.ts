import { CmdMarchStatus } from '../../../src/netProto/CmdInterface';
import type { CmdMarch } from '../../../src/netProto/messages';
import type { Role } from '../../accounts';
import { now } from '../../protocol';
import { keyed } from '../requests';
import type { Session } from '../Session';
import { isFriendly } from './homes';
import { playerOf } from './things';
import type { World } from './World';

/** What an enemy does from his start until he has fought. */
const ATTACKING: readonly number[] = [CmdMarchStatus.march_to, CmdMarchStatus.march_mass, CmdMarchStatus.battle];

/** The armies of which players have heard since they came into the game. */
const told = new WeakMap<Session, ReadonlySet<number>>();

/** Whether an army has set out against the city of a player. */
function threatens(world: World, role: Role, { cmdMarchStatus, playerId, targetMarchId, toX, toY }: CmdMarch): boolean {
  if (!ATTACKING.includes(cmdMarchStatus) || targetMarchId || playerId === role.id) return false;
  const [home, theirs] = [world.homeOf(role), world.homeOf({ id: playerId })];
  return home?.x === toX && home.y === toY && !(theirs && isFriendly(theirs, role));
}

/** Whoever is attacked sees so, and hears who comes and when. */
export function warn(world: World): void {
  const marches = [...world.marches.all().values()];
  for (const role of world.roles) {
    const { store } = role;
    const threats = marches.filter((march) => threatens(world, role, march));
    const isDefence = threats.length > 0;
    if (isDefence !== !!store.get('CmdPlayerDefence')?.isDefence)
      world.game.change(role, () => store.put('CmdPlayerDefence', { isDefence }));
    const session = world.sessionOf(role);
    if (!session) continue;
    const known = told.get(session);
    told.set(session, new Set(threats.map(({ id }) => id)));
    // Those who march together come with their leader
    const news = threats.filter(({ id, massMarchId }) => !known?.has(id) && (!massMarchId || massMarchId === id));
    for (const { endTime, playerId } of news) {
      const name = playerOf(world.homeOf({ id: playerId }))?.cmdBasePlayer?.name ?? '';
      session.announce(keyed('event_player_raid', name, Math.max(1, Math.ceil((endTime - now()) / 60))));
    }
  }
}
