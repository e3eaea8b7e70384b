import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Role } from '../../accounts';
import { lasting } from '../daily';
import { ALLOWED, giftsToday, GUESTS, newGuest, whyNothing } from './guests';
import type { Thing } from './things';
import type { World } from './World';

/** Who comes near players' cities during an activity. */
const VISITORS = new Map<CmdActivityTypeEnum, number>([
  [CmdActivityTypeEnum.chrismas_2020, GUESTS.winterGuest],
  [CmdActivityTypeEnum.spring_festival, GUESTS.lion],
  [CmdActivityTypeEnum.olbitherium, GUESTS.armouredBeast],
  [CmdActivityTypeEnum.children_day, GUESTS.lostLand],
  [CmdActivityTypeEnum.halloween, GUESTS.ghost],
]);

/** Who has come last to each player, by type. */
const last = lasting(() => new Map<number, Thing>());

/** One of a kind is near each player, and another one comes once that is gone or has nothing more for him. */
export function bringVisitors(world: World, role: Role): void {
  const home = world.homeOf(role);
  if (!home || !world.sessionOf(role)) return;
  for (const { cmdActivityTypeEnum } of role.store.rows('CmdActivitySimple')) {
    const kind = VISITORS.get(cmdActivityTypeEnum);
    if (!kind || (kind === GUESTS.winterGuest && giftsToday(role) >= ALLOWED)) continue;
    const seen = last(role.store).get(kind);
    const there = seen && world.known(seen);
    if (there && there.id === seen.id && !whyNothing(role, there)) continue;
    const come = world.bring(newGuest(kind), home);
    if (come) last(role.store).set(kind, come);
  }
}
