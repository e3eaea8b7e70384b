import type { CmdEquip } from '../../src/netProto/messages';
import { suiteOf } from '../../src/script/ref/suites';
import type { HeroEquip, HeroEquipLevel } from '../../src/script/ref/rows/equipment';
import type { AttributeValue } from '../../src/script/ref/rows/heroes';
import { rowsOf } from '../tables';

export const pieces = new Map(rowsOf<HeroEquip>('heroEquip').map((row) => [row.id, row]));
/** Lines that refining can give a piece, by their ids. */
export const lines = new Map(
  rowsOf<{ id: number; quality: number; attribute: readonly AttributeValue[] }>('heroEquipRefine').map((row) => [row.id, row]),
);
/** What breakthroughs and suites bring. */
const skills = new Map(rowsOf<AttributeValue & { readonly id: number }>('heroEquipSkill').map((row) => [row.id, row]));
const suites = rowsOf<{ id: number; number: number; skill: readonly number[] }>('heroEquipSameType');
const levels = rowsOf<HeroEquipLevel>('heroEquipLevel');

/** What a piece of quality 1 is worth, what each of its levels adds to that, and a line of quality 1. */
const PIECE = 100;
const LEVEL = 10;
const LINE = 20;

export function powerOf({ refId, level, cmdEquipRefine }: Pick<CmdEquip, 'refId' | 'level' | 'cmdEquipRefine'>): number {
  const refined = cmdEquipRefine.cur.reduce((sum, id) => sum + lines.get(id)!.quality, 0);
  return pieces.get(refId)!.quality * (PIECE + level * LEVEL) + refined * LINE;
}

/** All that pieces do for the soldiers of whoever wears them together. */
export function bonusesOf(worn: readonly Pick<CmdEquip, 'refId' | 'level' | 'cmdEquipRefine'>[]): AttributeValue[] {
  const rows = worn.map(({ refId }) => pieces.get(refId)!);
  const { actCount = 0, suite } = suiteOf(rows) ?? {};
  const ofSuite = suites.find(({ id, number }) => id === suite && number === actCount)?.skill ?? [];
  const learnt = [...rows.flatMap(({ skillBase = [] }) => skillBase), ...ofSuite].map((id) => skills.get(id)!);
  const own = worn.flatMap(({ cmdEquipRefine, level, refId }) => {
    const steps = levels.filter((step) => step.type === pieces.get(refId)!.type && step.level <= level);
    const refined = cmdEquipRefine.cur.flatMap((id) => lines.get(id)!.attribute);
    // The last step tells what all of them bring; what some of them add stays
    return [...(steps.at(-1)?.attributeBase ?? []), ...steps.flatMap(({ attributeHigh }) => attributeHigh), ...refined];
  });
  return [...learnt, ...own];
}
