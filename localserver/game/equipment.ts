import type { CmdEquip } from '../../src/netProto/messages';
import type { HeroEquip } from '../../src/script/ref/rows/equipment';
import type { AttributeValue } from '../../src/script/ref/rows/heroes';
import { rowsOf } from '../tables';

export const pieces = new Map(rowsOf<HeroEquip>('heroEquip').map((row) => [row.id, row]));
/** Lines that refining can give a piece, by their ids. */
export const lines = new Map(
  rowsOf<{ id: number; quality: number; attribute: readonly AttributeValue[] }>('heroEquipRefine').map((row) => [row.id, row]),
);

/** What a piece of quality 1 is worth, what each of its levels adds to that, and a line of quality 1. */
const PIECE = 100;
const LEVEL = 10;
const LINE = 20;

export function powerOf({ refId, level, cmdEquipRefine }: Pick<CmdEquip, 'refId' | 'level' | 'cmdEquipRefine'>): number {
  const refined = cmdEquipRefine.cur.reduce((sum, id) => sum + lines.get(id)!.quality, 0);
  return pieces.get(refId)!.quality * (PIECE + level * LEVEL) + refined * LINE;
}
