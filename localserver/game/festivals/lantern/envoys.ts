import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import type { Role } from '../../../accounts';
import { daily } from '../../daily';
import { grant, told } from '../../goods';
import { isRunning } from '../../running';
import type { Store } from '../../Store';
import type { Cell } from '../../world/land';
import { landmarks } from '../../world/population';
import { kindOf } from '../../world/things';
import type { Thing } from '../../world/things';
import { GUESTS } from '../../world/visits';
import type { World } from '../../world/World';
import { LANTERN_FESTIVAL } from './goods';
import { leavingTime } from './timetable';

/** So many stand around the capital at once. */
const COUNT = 8;
const capital = landmarks.find(({ worldType }) => kindOf(worldType)?.key === 'capital')!;

/** Near whose cities one of them stands, too, in any month. */
const hosts = new WeakMap<World, Role[]>();

/** From now on one comes near a player's city, too, whenever it is their hour. */
export const inviteEnvoy = (world: World, role: Role): unknown => hosts.set(world, [...(hosts.get(world) ?? []), role]);

/** When those leave who have come last: to the capital, or to a player. */
const leaving = new WeakMap<World | Role, number>();

function send(world: World, to: World | Role, place: Cell, count: number, until: number): boolean {
  if (leaving.get(to) === until) return false;
  leaving.set(to, until);
  for (let i = 0; i < count; i++) world.bring({ worldType: GUESTS.envoy, level: 1, until }, place);
  return true;
}

/** They come at their hours, if anybody who is there has the festival. */
export function sendEnvoys(world: World): void {
  const { game } = world;
  const until = leavingTime();
  if (!until) return;
  for (const role of hosts.get(world) ?? []) {
    const home = world.homeOf(role);
    if (home) send(world, role, home, 1, until);
  }
  const isOn = ({ role }: { readonly role: Role | undefined }): boolean => !!role && isRunning(role.store, LANTERN_FESTIVAL);
  if ([...game.sessions].some(isOn) && send(world, world, capital, COUNT, until)) game.pushAll('CmdLanterEnvoyRefreshBroMsg', {});
}

/** Ids of those whom a player has met today. */
const met = daily(() => new Set<bigint>());

export const hasMet = (store: Store, { id }: Thing): boolean => met(store).has(id);

/** Each envoy gives something to each player, who has it at once, and stays for others. */
export function meet(world: World, role: Role, envoy: Thing, gift: GoodsList): void {
  if (hasMet(role.store, envoy)) return;
  met(role.store).add(envoy.id);
  world.game.change(role, () => grant(role.store, gift));
  const cmdLanternEnvoyReward = { lanternEnvey: world.pointOf(envoy), ...told(gift) };
  world.sessionOf(role)?.push('CmdLanterEnvoyRewardBroMsg', { cmdLanternEnvoyReward });
}
