/*
 * Sorts packages by folder and builds, in memory, the lists of their atlas images, their names by
 * id, and one block of all `res/ui` descriptions with an index into it. Packages with `__test_fn`
 * in their names are missing from the block and its index only; the other lists still have them.
 */
import type { PackageData } from '../../src/uikit/format';

export interface Described {
  folder: string;
  data: PackageData;
  /** The package as the client loads it. */
  text: string;
}

/** The small files by which the client knows all packages, by their paths in the site. */
export function indexFiles(packages: readonly Described[]): Map<string, string | Buffer> {
  const loading = packages.filter(({ folder }) => folder === 'loading/ui');
  const main = packages.filter(({ folder }) => folder === 'res/ui');
  const atlases = (of: readonly Described[]): Record<string, string[]> =>
    Object.fromEntries(of.map(({ data }) => [data.name, (data.sheets ?? []).map(({ file }) => file)]));

  // Both ends are included: texts of 10 and 5 bytes get [0, 9] and [10, 14].
  const ranges: Record<string, [first: number, last: number]> = {};
  // Players never see the others
  const known = main.filter(({ data }) => !data.name.includes('__test_fn'));
  // Lengths come from the buffers, as strings count characters and not bytes. The ranges hold only
  // while the block joins these buffers in the same order.
  const descriptions = known.map(({ text }) => Buffer.from(text));
  let first = 0;
  for (const [i, { data }] of known.entries()) {
    const end = first + descriptions[i]!.length;
    ranges[data.name] = [first, end - 1];
    first = end;
  }
  return new Map<string, string | Buffer>([
    ['loading/ui/uifileinfoloading.json', JSON.stringify(atlases(loading))],
    ['res/ui/uifileinfo.json', JSON.stringify(atlases(main))],
    [
      'res/ui/manifest',
      Object.entries(atlases(main))
        .map(([name, files]) => [name, `${name}.txt`, ...files].join(' '))
        .join('\n'),
    ],
    ['res/ui/uipkginfo.json', JSON.stringify(Object.fromEntries(packages.map(({ data }) => [data.id, { n: data.name }])))],
    ['res/ui/uidescone_idx.json', JSON.stringify(ranges)],
    ['res/ui/uidescone.json', Buffer.concat(descriptions)],
  ]);
}
