import type { Role } from '../../accounts';
import { comeHome, worldFor } from '../war/crossing';
import { BIRTH_ZONE, isDangerous, zoneAt } from './land';
import type { Cell } from './land';
import { CITY, playerOf } from './things';
import type { Thing } from './things';
import { beaten, setWalls, wallsOf, whole } from './walls';
import type { Walls } from './walls';
import type { World } from './World';

/** `status` of a player who has to find his city elsewhere. */
const DRIVEN_OUT = 1;

/** Somebody has won at a city. When its walls give way it stands elsewhere, and they are whole again. */
export function defeat(world: World, city: Thing): void {
  const role = world.roleOf(city.id);
  const walls = beaten(role ? wallsOf(role) : playerOf(city));
  const isLost = !walls.outLineDieTimes || isDangerous(city);
  if (!isLost || !driveOut(world, city, role)) setWallsOf(world, city, role, walls);
}

/** The city of somebody who isn't played may move with that. */
function setWallsOf(world: World, city: Thing, role: Role | undefined, walls: Walls, { x, y }: Cell = city): void {
  if (role) setWalls(role, walls);
  else world.change(city, { x, y, extension: ['CmdWorldPlayerExtend', { ...playerOf(city), ...walls }] });
}

/** Answers whether there was room for it somewhere. */
function driveOut(world: World, city: Thing, role: Role | undefined): boolean {
  const { game, marches } = world;
  const isAbroad = !!role && role.serverId !== game.id;
  const place = isAbroad ? city : refugeFor(world, city, role);
  if (!place) return false;
  const own = [...marches.all().values()].filter(({ playerId }) => playerId === city.id);
  // Friends who guard it, and those who gather there, go home
  for (const march of [...marches.at(city), ...own.filter(({ id, leaguemassId }) => id === leaguemassId)])
    marches.sendHome(march);
  setWallsOf(world, city, role, whole, place);
  if (isAbroad) comeHome(role, game.accounts);
  else {
    if (role) game.change(role, () => world.move(role, place));
    const isHere = (x: number, y: number): boolean => x === city.x && y === city.y;
    for (const march of own) {
      if (isHere(march.fromX, march.fromY)) marches.alter(march, { fromX: place.x, fromY: place.y });
      // Treasures begin where they lay, and may be on their way to the city
      if (isHere(march.toX, march.toY)) marches.alter(march, { toX: place.x, toY: place.y });
    }
  }
  if (role) worldFor(game.accounts, role.serverId)?.sessionOf(role)?.push('CmdWorldSelfPointBroMsg', { status: DRIVEN_OUT });
  return true;
}

/** Those whom nobody plays stay in their zones. Players leave the land around the capital. */
function refugeFor(world: World, city: Thing, role: Role | undefined): Cell | undefined {
  const zone = zoneAt(city.x, city.y);
  const zones = role ? [zone, role.store.get('CmdPlayer')!.zoneId, BIRTH_ZONE] : [zone];
  for (const each of zones) {
    const place = each ? world.somewhereIn(each, { worldType: CITY }) : undefined;
    if (place && !(role && isDangerous(place))) return place;
  }
  return undefined;
}
