import { wayBetween } from '../land';
import { pick } from '../random';
import { CITY, kindOf } from '../things';
import type { Thing } from '../things';
import type { World } from '../World';

/** Armies of made-up players around each player who looks at the map, and the chance of another one in a second. */
const WANDERERS = 4;
const CHANCE = 0.2;
/** Widths of a cell that they go at most. */
const FAR = 12;
/** The chance that one of them would rather have a treasure, if there is one. */
const GREED = 0.1;

/** Now and then a made-up player sends an army where somebody looks. */
export function wander(world: World): void {
  const { marches, random, watching } = world;
  const areas = [...watching.values()];
  const { store } = marches.wanderers;
  const abroad = store.rows('CmdMarch').filter(({ leaguemassId, toType }) => toType !== CITY && !leaguemassId);
  if (!areas.length || abroad.length >= WANDERERS * areas.length || random() > CHANCE) return;
  const things = world.within(pick(areas, random));
  const cities = things.filter((thing) => thing.worldType === CITY && !world.roleOf(thing.id));
  if (!cities.length) return;
  const from = pick(cities, random);
  const kinds = random() < GREED ? ['treasure'] : ['jungle', 'resfield'];
  const isTarget = (thing: Thing): boolean => kinds.includes(kindOf(thing.worldType)!.key) && wayBetween(from, thing) < FAR;
  const targets = things.filter(isTarget);
  if (targets.length) marches.send(marches.wanderers, from, pick(targets, random));
}
