import type { Role } from '../../people';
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
  const [name, fields] = free.extension as ['CmdWorldRefugeeExtend', object];
  world.change(free, { extension: [name, { ...fields, playerId: role.id }] as Thing['extension'] });
}
