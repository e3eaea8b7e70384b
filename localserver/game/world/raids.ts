import type { Role } from '../../accounts';
import { now } from '../../protocol';
import { armyOfPerson } from '../fights/foes';
import { powerOf } from '../fights/troops';
import { registerOf } from '../people/register';
import { keyed } from '../requests';
import type { Session } from '../Session';
import { isFriendly } from './homes';
import { CITY, isShielded, playerOf } from './things';
import type { Thing } from './things';
import type { World } from './World';

/** Seconds before somebody tries the walls of a player who has come into the game, and between two who do. */
const PEACE = 1200;
/** Nobody bothers players below this level: they haven't got a war hall yet. */
const GROWN = 15;
/** Share of all that a player has which his enemies dare to attack: he holds out if his army is at home. */
const BOLD = 0.5;

/** When the next one may set out. */
const next = new WeakMap<Session, number>();

/** Now and then a made-up neighbour attacks whoever plays and has no shield. */
export function raid(world: World, role: Role): void {
  const home = world.homeOf(role);
  const session = world.sessionOf(role);
  const { fightPower, level } = role.store.get('CmdPlayer') ?? { fightPower: '0', level: 0 };
  if (!home || !session || level < GROWN) return;
  const due = next.get(session) ?? now() + PEACE;
  next.set(session, due);
  if (due > now() || isShielded(home)) return;
  next.set(session, now() + PEACE);
  const { wanderers } = world.marches;
  const abroad = new Set(wanderers.store.rows('CmdMarch').map(({ playerId }) => playerId));
  const dares = (thing: Thing): boolean => {
    const person = thing.worldType === CITY && !abroad.has(thing.id) && registerOf(world.game).find(thing.id);
    return !!person && !isFriendly(thing, role) && powerOf(armyOfPerson(person)) < Number(fightPower) * BOLD;
  };
  const enemy = world.nearest(home, dares);
  if (!enemy) return;
  const { endTime } = world.marches.send(wanderers, enemy, home);
  session.announce(keyed('event_player_raid', playerOf(enemy)?.cmdBasePlayer?.name ?? '', Math.ceil((endTime - now()) / 60)));
}
