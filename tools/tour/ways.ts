import type { Screens } from '../../src/script/screens';
import { exportsOf, modules, myrequire } from './client';

/** How to open each screen of the tour. Its bundle must be there. */
export function findWays(): ReadonlyMap<string, () => unknown> {
  const ways = Object.keys(modules).flatMap((id) => {
    const feature = /([^/]+)\.tour$/.exec(id)?.[1];
    if (!feature) return [];
    // Another one may have needed it
    if (!modules[id]!.isready) myrequire([id]);
    // Some only help others
    const { screens = {} } = exportsOf<{ screens?: Screens }>(id);
    return Object.entries(screens).map(([name, open]) => [`${feature}/${name}`, open] as const);
  });
  const found = new Map(ways);
  if (found.size < ways.length) {
    const names = ways.map(([name]) => name);
    throw new Error(`Several screens are called ${names.find((name, i) => names.indexOf(name) < i)}`);
  }
  return found;
}
