import { createHash } from 'node:crypto';

/** A short name that stays the same at every build, for addresses in id form. */
export const idOf = (text: string, length: number): string =>
  BigInt(`0x${createHash('sha256').update(text).digest('hex')}`)
    .toString(36)
    .slice(-length);

/** Length of a package's id, which addresses in id form begin with. */
export const PACKAGE_ID = 8;
const ITEM_ID = 6;

/** Ids for the items of a package. The ids that items bring themselves are kept. */
export function itemIds(names: readonly string[], own: ReadonlyMap<string, string>): Map<string, string> {
  const ids = new Map(own);
  const taken = new Set(own.values());
  for (const name of names) {
    if (ids.has(name)) continue;
    let id = idOf(name, ITEM_ID);
    while (taken.has(id)) id = idOf(id, ITEM_ID);
    taken.add(id);
    ids.set(name, id);
  }
  return ids;
}
