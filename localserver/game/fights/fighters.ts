import { soldiers } from '../city/buildings';
import { BASE_ATTACK, BASE_LIFE } from '../../../src/script/ref/heroHelp';
import { ARMOUR, ATTACK, CRIT, DODGE, LIFE } from './captains';
import type { Helper } from './captains';

/** What shares are counted in. */
export const WHOLE = 1000;

/** A critical hit does so much more. */
export const CRITICAL = 0.5;

/** Nobody dodges more often, or is better armoured. In thousandths. */
const MOST = 400;

/** What a soldier is worth in a fight. `crit`, `dodge` and `armour` are in thousandths. */
export interface Fighter {
  readonly attack: number;
  readonly life: number;
  readonly crit: number;
  readonly dodge: number;
  readonly armour: number;
  /** How much harder he hits soldiers of a type. */
  readonly against: (type: number) => number;
}

/** What helpers add to an attribute of soldiers of a type, or to what concerns the whole army. */
export const addedTo = (helpers: readonly Helper[], attribute: number, type = 0): number =>
  helpers.reduce(
    (sum, { helps, helpsType }) => sum + (helps.get(attribute) ?? 0) + (helpsType?.get(type)?.get(attribute) ?? 0),
    0,
  );

/** The same for shares: by what they multiply it. */
export const helpOf = (helpers: readonly Helper[], attribute: number, type?: number): number =>
  1 + addedTo(helpers, attribute, type) / WHOLE;

export function fighterOf(refId: number, helpers: readonly Helper[] = []): Fighter {
  const { attack, crit, dodge, life, type } = soldiers.get(refId)!;
  const added = (attribute: number): number => addedTo(helpers, attribute, type);
  return {
    attack: (attack + added(BASE_ATTACK)) * helpOf(helpers, ATTACK, type),
    life: (life + added(BASE_LIFE)) * helpOf(helpers, LIFE, type),
    crit: Math.min(WHOLE, crit + added(CRIT)),
    dodge: Math.min(MOST, dodge + added(DODGE)),
    armour: Math.min(MOST, added(ARMOUR)),
    against: (other) => helpers.reduce((sum, each) => sum + (each.against?.get(type)?.get(other) ?? 0), WHOLE) / WHOLE,
  };
}

/** Twice as many soldiers are twice as strong, and so is one who hits twice as hard and lives twice as long. */
const strengthOf = ({ armour, attack, crit, dodge, life }: Fighter): number =>
  Math.sqrt((attack * (1 + (CRITICAL * crit) / WHOLE) * life) / ((1 - dodge / WHOLE) * (1 - armour / WHOLE)));

/** On the scale on which all fights can be compared: of two armies with equal power, each wins half of them. */
export const powerWith = (refId: number, helpers: readonly Helper[]): number =>
  (soldiers.get(refId)!.fightPower * strengthOf(fighterOf(refId, helpers))) / strengthOf(fighterOf(refId));
