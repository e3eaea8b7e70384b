import type { Item, Piece, View } from '../../ui/language';
import type { ViewFile } from './load';

export interface PackageSource {
  name: string;
  id?: string;
  items: Map<string, ItemSource>;
}

export interface ItemSource {
  /** File that it is written in, from the root of the repository. */
  file: string;
  item: Piece | View | Item;
}

/**
 * The packages that the files in `ui/` hold: one in a file, or one in the files of a folder. What exports no items only
 * helps the others.
 */
export function readPackages(files: Record<string, ViewFile>, complain: (file: string, text: string) => void): PackageSource[] {
  const packages = new Map<string, PackageSource>();
  for (const [file, { default: items, id }] of Object.entries(files)) {
    if (!items) continue;
    const name = file.split('/')[1]!.replace(/\.ts$/, '');
    let source = packages.get(name);
    if (!source) packages.set(name, (source = { name, items: new Map() }));
    if (id) source.id = id;
    for (const [key, item] of Object.entries(items)) {
      const other = source.items.get(key);
      if (other) complain(file, `"${key}" stands in ${other.file} as well`);
      source.items.set(key, { file, item });
    }
  }
  return [...packages.values()].sort((a, b) => (a.name < b.name ? -1 : 1));
}
