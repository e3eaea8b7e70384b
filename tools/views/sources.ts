import type { Item, Package, Piece, View } from '../../ui/language';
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
 * The packages that the files in `ui/` hold: one in a file, one in the files of a folder, or many that a file makes alike.
 * What exports no items only helps the others.
 */
export function readPackages(files: Record<string, ViewFile>, complain: (file: string, text: string) => void): PackageSource[] {
  const packages = new Map<string, PackageSource>();
  const add = (file: string, name: string, items: Package, id?: string): void => {
    let source = packages.get(name);
    if (!source) packages.set(name, (source = { name, items: new Map() }));
    if (id) source.id = id;
    for (const [key, item] of Object.entries(items)) {
      const other = source.items.get(key);
      if (other) complain(file, `"${key}" stands in ${other.file} as well`);
      source.items.set(key, { file, item });
    }
  };
  for (const [file, { default: items, packages: more = {}, id }] of Object.entries(files)) {
    if (items) add(file, file.split('/')[1]!.replace(/\.ts$/, ''), items, id);
    for (const [name, items] of Object.entries(more)) add(file, name, items);
  }
  return [...packages.values()].sort((a, b) => (a.name < b.name ? -1 : 1));
}
