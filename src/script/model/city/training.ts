import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import type { Amount } from '../../../framework/utils/BigNumberUtil';
import type { CmdBuffSystem } from '../../../netProto/messages';
import type { Soldier } from '../../ref/rows/army';

// Types of soldiers
const LAND = 1;
const MACHINES = 2;
const AIR = 3;

/** Buffs that make training faster, with the types of soldiers that they are for; those without one are for all. */
const BUFFS = {
  /** Seconds off. */
  soldier_time_inc: undefined,
  /** A factor. Without this buff, training takes no time. */
  soldier_time_add: undefined,
  // By how many thousandths it is faster
  soldier_time_add_extra: undefined,
  soldier_army_time_add_extra: LAND,
  soldier_air_time_add_extra: AIR,
  // Seconds off
  soldier_land_produce_inc: LAND,
  soldier_air_produce_inc: AIR,
  soldier_memchine_produce_inc: MACHINES,
} as const;

type BuffKey = keyof typeof BUFFS;
const KEYS = Object.keys(BUFFS) as BuffKey[];

/** The number that stands for a key in rows of buffs. */
export type BuffTypes = (key: string) => number | undefined;

/** Decimal texts by key. Of several buffs the last one counts. Without a type of soldiers, all of them do. */
export function trainingBuffs(buffs: readonly CmdBuffSystem[], typeOf: BuffTypes, soldierType?: number): Record<BuffKey, string> {
  const values = Object.fromEntries(KEYS.map((key) => [key, '0'])) as Record<BuffKey, string>;
  const counting = KEYS.filter((key) => !soldierType || !BUFFS[key] || BUFFS[key] === soldierType);
  for (const { buffType, value } of buffs) {
    const found = counting.find((key) => typeOf(key) === buffType);
    if (found) values[found] = value;
  }
  return values;
}

/** Seconds, not rounded yet. `faster` is in thousandths. */
export function trainingTime(productTime: number, off: Amount, factor: Amount, faster: Amount): string {
  const speed = BigNumberUtil.add(1, BigNumberUtil.dividedBy(faster, 1000, 20));
  const time = BigNumberUtil.multipliedBy(BigNumberUtil.minus(productTime, off), factor);
  return BigNumberUtil.multipliedBy(time, BigNumberUtil.dividedBy(1, speed, 20));
}

/** Seconds that a soldier trains. Below 0 counts as none. */
export function trainingSeconds(
  { type, productTime }: Pick<Soldier, 'type' | 'productTime'>,
  buffs: readonly CmdBuffSystem[],
  typeOf: BuffTypes,
): number {
  const values = trainingBuffs(buffs, typeOf, type);
  const off = BigNumberUtil.sum(
    values.soldier_time_inc,
    values.soldier_land_produce_inc,
    values.soldier_air_produce_inc,
    values.soldier_memchine_produce_inc,
  );
  const faster = BigNumberUtil.sum(
    values.soldier_time_add_extra,
    values.soldier_army_time_add_extra,
    values.soldier_air_time_add_extra,
  );
  return Math.ceil(Number(trainingTime(productTime, off, values.soldier_time_add, faster)));
}
