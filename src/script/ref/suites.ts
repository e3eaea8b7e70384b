import type { HeroEquip } from './rows/equipment';

/** Pieces of one suite that a hero must wear for it to count. */
export const SUITE = 4;
/** Of pieces that belong to none. */
const NO_SUITE = 5;

/** A suite whose skill helps, and how many of its pieces have learned that. */
export interface SuiteSkill {
  readonly suite: number;
  readonly actCount: number;
}

/** Of all that a hero wears. The first piece decides which suite counts. */
export function suiteOf(worn: readonly (HeroEquip | undefined)[]): SuiteSkill | undefined {
  const rows = worn.filter((row) => row && row.suite !== NO_SUITE) as HeroEquip[];
  const suite = rows[0]?.suite;
  const end = rows.findIndex((row) => row.suite !== suite);
  const counted = end < 0 ? rows : rows.slice(0, end);
  if (suite === undefined || counted.length < SUITE) return undefined;
  return { suite, actCount: counted.filter(({ sameType }) => sameType > 0).length };
}
