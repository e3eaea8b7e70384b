import type { Role } from '../../accounts';
import { keyed, Refusal } from '../requests';
import { newGuest } from './guests';
import { newAt } from './population';
import { isRank, levelFor, levelsOf, stepOf } from './strength';
import { wayBetween } from './land';
import { BEASTS, BEHEMOTH, isField, isMonster, onlyFor } from './things';
import type { Homeless, Thing } from './things';
import { holdersOf } from './works';
import type { World } from './World';
import { now } from '../../protocol';

/** Players without a city look around the capital. */
const MIDDLE = { x: 160, y: 320 };
/** Seconds for which what is found stays at least. */
const STAY = 600;
/** Widths of a cell beyond which another one is brought near: an army goes so far in a minute. */
const FAR = 8;
/** Level of a monster or field that is brought near a city, and step of a beast, unless others are asked for. */
const USUAL = 5;
const USUAL_STEP = 1;

/** Ids of what players have found last, by its type. */
const found = new WeakMap<Role, Map<number, bigint>>();
/** The highest level of a monster that each has beaten. */
const wins = new WeakMap<Role, number>();

export const highestWin = (role: Role): number => wins.get(role) ?? 0;

/** Answers whether the player had never beaten such a strong monster. */
export function noteWin(role: Role, thing: Thing, level: number): boolean {
  const isRecord = isMonster(thing) && level > highestWin(role);
  if (isRecord) wins.set(role, level);
  return isRecord;
}

/** Beasts are asked for by their steps. */
const rankFor = (role: Role, thing: Thing): number =>
  BEASTS.includes(thing.worldType) ? stepOf(thing.level) : levelFor(role.store, thing);

/** Whether more of these can come. */
const isMany = (worldType: number): boolean => isMonster({ worldType }) || BEASTS.includes(worldType) || isField({ worldType });

function checkRank(worldType: number, rank = 0): number | undefined {
  if (!rank) return undefined;
  if (!isRank(worldType, rank)) throw new Refusal(keyed('no_such'));
  return rank;
}

function newFor(worldType: number, rank?: number): Homeless {
  if (!BEASTS.includes(worldType)) return newAt(worldType, rank ?? USUAL);
  const [level] = levelsOf(rank ?? USUAL_STEP);
  return worldType === BEHEMOTH ? newAt(worldType, level) : newGuest(worldType, { level });
}

/** Something near the player's city that he can march to: never the same twice running, unless there is only one. */
export function find(world: World, role: Role, worldType: number, wanted?: number): Thing {
  const rank = checkRank(worldType, wanted);
  const home = world.homeOf(role) ?? MIDDLE;
  const last = found.get(role) ?? new Map<number, bigint>();
  found.set(role, last);
  const targets = world.marches.ownOf(role);
  const isWanted = (thing: Thing): boolean =>
    thing.worldType === worldType && onlyFor(thing) === undefined && (!rank || rankFor(role, thing) === rank);
  const isFree = (thing: Thing): boolean =>
    !holdersOf(thing) &&
    thing.id !== last.get(worldType) &&
    (thing.until ?? Infinity) > now() + STAY &&
    !targets.some(({ toX, toY }) => toX === thing.x && toY === thing.y);
  const nearest = world.nearest(home, (thing) => isWanted(thing) && isFree(thing));
  const isNear = !!nearest && wayBetween(home, nearest) <= FAR;
  const brought = isNear || !isMany(worldType) ? undefined : world.bring(newFor(worldType, rank), home);
  const next = brought ?? nearest ?? world.nearest(home, isWanted);
  if (!next) throw new Refusal(keyed('none_near'));
  last.set(worldType, next.id);
  return next;
}

/** A monster that nobody else sees. */
export function findPrivate(world: World, role: Role, worldType: number, level: number): Thing {
  const home = world.homeOf(role);
  if (!home || !isMonster({ worldType }) || !isRank(worldType, level)) throw new Refusal(keyed('no_such'));
  const { extension, ...monster } = newFor(worldType, level);
  const refreshTime = extension?.[0] === 'CmdWorldJungleNpcExtend' ? extension[1].refreshTime : now();
  const brought = world.bring({ ...monster, extension: ['CmdWorldJungleNpcExtend', { refreshTime, playerId: role.id }] }, home);
  if (!brought) throw new Refusal(keyed('no_room'));
  return brought;
}
