import type { CmdBasePlayer } from '../../../src/netProto/messages';
import { pick, randomFrom } from '../world/random';
import { heroes } from '../heroes';
import type { Person } from '../people/persons';
import type { Band } from './bands';
import { captain, strangerAt } from './captains';
import type { Captain } from './captains';
import { powerWith } from './fighters';
import { kindAt, lineUp } from './forces';
import type { Force, Recruit } from './forces';

/** Nobody who plays has such an id. */
const NOBODY = 1n;

/** From this level on heroes lead the enemies, and from the other on two of them. */
const LED = 5;
const LED_WELL = 15;

// Types of soldiers. Machines come with one level, flyers with the other
const [LAND, MACHINES, AIR] = [1, 2, 3];
const MECHANIC = 15;
const FLYING = 20;

/** Of the strongest kind there are so many, if the others can't do it alone. */
const CORE = 4;
/** Share of an army's power that is worth another soldier. */
const LEAST = 0.02;

/** Whoever isn't played: a monster, the defenders of a plot. */
export const foe = (name: string, level: number, img: string): CmdBasePlayer => ({
  id: NOBODY,
  name,
  level,
  img,
  gender: 1,
  headFrameRefId: 0,
});

/** The same ones each time. */
function strangersFor({ level }: CmdBasePlayer, seed = 0): Captain[] {
  const random = randomFrom(level + seed);
  const count = (level >= LED ? 1 : 0) + (level >= LED_WELL ? 1 : 0);
  const known = [...heroes.keys()];
  const leaders = new Set(Array.from({ length: count }, () => pick(known, random)));
  return [...leaders].map((id) => strangerAt(id, level));
}

/** Those who live where nobody who plays does. */
export const forceOfFoe = (player: CmdBasePlayer, recruits: readonly Recruit[], sites?: number): Force => ({
  player,
  waves: [{ sites: lineUp(recruits, sites), captains: strangersFor(player, recruits.length) }],
});

const typesAt = (level: number): readonly number[] =>
  level >= FLYING ? [LAND, LAND, MACHINES, AIR] : level >= MECHANIC ? [LAND, LAND, MACHINES] : [LAND];

/** Who fights: soldiers and strangers who lead them, unless others are named. */
interface Fighters {
  readonly band?: Band | undefined;
  readonly captains?: readonly Captain[];
}

/** The same with a certain power, their heroes included: some strong ones, and weaker ones for the rest. */
export function forceWorth(
  player: CmdBasePlayer,
  power: number,
  { band, captains = strangersFor(player) }: Fighters = {},
): Force {
  const types = typesAt(player.level);
  const recruits: Recruit[] = [];
  let left = power;
  for (const [i, kind] of [...kindAt(LAND).entries()].reverse()) {
    const worth = powerWith(kind, captains);
    const isWeakest = !i;
    if (!recruits.length && worth * CORE > left && !isWeakest) continue;
    const count = isWeakest ? Math.max(Math.round(left / worth), recruits.length ? 0 : 1) : Math.floor(left / worth);
    for (let n = 0; n < count; n++) {
      const type = types[recruits.length % types.length]!;
      const figure = (!recruits.length && band?.chief) || band?.men[type - 1];
      recruits.push({ id: 0, refId: figure ? figure + i : kindAt(type)[i]! });
    }
    left -= count * worth;
    if (left < power * LEAST) break;
  }
  return { player, waves: [{ sites: lineUp(recruits), captains }] };
}

/** Of somebody's best heroes so many lead his soldiers. */
const LEADERS = 2;
/** Share of his power that he sends away. */
const ARMY = 0.5;

/** Those whom somebody has at home whom nobody plays. */
export const forceOfPerson = ({ heroes: own, player, power }: Person, share = 1): Force =>
  forceWorth(player, power * share, { captains: own.slice(0, LEADERS).map((hero) => captain(hero)) });

export const armyOfPerson = (person: Person): Force => forceOfPerson(person, ARMY);
