import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import type { Role } from '../../../accounts';
import { daily } from '../../daily';
import { grant, told } from '../../goods';
import { isRunning } from '../../running';
import type { Store } from '../../Store';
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

/** When those leave who have come last. */
const leaving = new WeakMap<World, number>();

/** They come at their hours, if anybody who is there has the festival. */
export function sendEnvoys(world: World): void {
  const { game } = world;
  const until = leavingTime();
  const isOn = ({ role }: { readonly role: Role | undefined }): boolean => !!role && isRunning(role.store, LANTERN_FESTIVAL);
  if (!until || leaving.get(world) === until || ![...game.sessions].some(isOn)) return;
  leaving.set(world, until);
  for (let i = 0; i < COUNT; i++) world.bring({ worldType: GUESTS.envoy, level: 1, until }, capital);
  game.pushAll('CmdLanterEnvoyRefreshBroMsg', {});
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
