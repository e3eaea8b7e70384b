/*
 * Reads the data file of each package and gathers the names of its components and clips.
 */
import { loader } from '../../src/engine';
import type { PackageData } from '../../src/uikit';
import { listPackages } from '../packages';

/** Names of everything that can be shown, by package. */
export async function listViews(): Promise<Map<string, string[]>> {
  const packages = await listPackages();
  const views = await Promise.all(
    packages.map(async ({ name, key }): Promise<[string, string[]]> => {
      await loader.load(`${key}.txt`);
      // Without a text the package counts as empty.
      const { items } = JSON.parse(loader.get<string>(`${key}.txt`) ?? '{}') as Partial<PackageData>;
      const shown = Object.entries(items ?? {}).filter(([, { kind }]) => kind === 'component' || kind === 'clip');
      return [name, shown.map(([item]) => item)];
    }),
  );
  // Packages with nothing to show are dropped, so each entry has at least one name.
  return new Map(views.filter(([, items]) => items.length));
}
