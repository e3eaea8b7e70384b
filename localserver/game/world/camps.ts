import type { Role } from '../../accounts';
import { newAt } from './population';
import { CAMP } from './things';
import type { Thing } from './things';
import type { World } from './World';

const finderOf = ({ extension }: Thing): bigint | undefined =>
  extension?.[0] === 'CmdWorldRefugeeExtend' ? extension[1].playerId : undefined;

/** Cells from his city in which a player looks for them. */
const SIGHT = 15;

/** Each player finds a camp near his city, and another one once that is gone. */
export function findCamp(world: World, role: Role): void {
  const home = world.homeOf(role);
  if (!home) return;
  const { x, y } = home;
  const around = { minX: x - SIGHT, minY: y - 4 * SIGHT, maxX: x + SIGHT, maxY: y + 4 * SIGHT };
  const camps = world.within(around).filter(({ worldType }) => worldType === CAMP);
  const free = camps.find((camp) => !finderOf(camp));
  if (!free || camps.some((camp) => finderOf(camp) === role.id)) return;
  show(world, free, role);
}

function show(world: World, camp: Thing, { id: playerId }: Role): Thing {
  const [name, fields] = camp.extension as ['CmdWorldRefugeeExtend', object];
  return world.change(camp, { extension: [name, { ...fields, playerId }] as Thing['extension'] });
}

/** Another one comes for whoever answers a letter, if there is room near his city. */
export function inviteCamp(world: World, role: Role): Thing | undefined {
  const home = world.homeOf(role);
  const camp = home && world.bring(newAt(CAMP, role.store.get('CmdPlayer')!.level), home);
  return camp && show(world, camp, role);
}

/** All that a player has found. */
export function campsOf(world: World, role: Role): Thing[] {
  const home = world.homeOf(role);
  if (!home) return [];
  const area = { minX: home.x - 2 * SIGHT, minY: home.y - 8 * SIGHT, maxX: home.x + 2 * SIGHT, maxY: home.y + 8 * SIGHT };
  return world.within(area).filter((camp) => finderOf(camp) === role.id);
}
