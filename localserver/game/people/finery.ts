import type { Ornament, OrnamentType } from '../../../src/script/ref/rows/ornaments';
import { rowsOf } from '../../tables';
import { pick } from '../world/random';

const types = new Map(rowsOf<OrnamentType>('ornamentType').map(({ key, type }) => [key, type]));
const ornaments = rowsOf<Ornament>('ornament');

/** Share of people whom nobody plays that have something of a kind, beside what their faces and cities look like. */
const SHARES: Readonly<Record<string, number>> = { nameplate: 0.3, castleDecoration: 0.2, marchSkin: 0.3 };

/** What one of them uses, or 0. */
export function fineryOf(kind: string, random: () => number): number {
  if (random() >= (SHARES[kind] ?? 0)) return 0;
  return pick(
    ornaments.filter(({ defaultType, type }) => type === types.get(kind) && !defaultType),
    random,
  ).id;
}
