import type { PackageData } from '../../src/uikit/format';

export interface Described {
  folder: string;
  data: PackageData;
  /** The package as the client loads it. */
  text: string;
}

/** The small files by which the client knows all packages, by their paths in the site. */
export function indexFiles(packages: readonly Described[]): Map<string, string | Buffer> {
  const loading = packages.filter(({ folder }) => folder === 'loading/fgui');
  const main = packages.filter(({ folder }) => folder === 'res/fgui');
  const atlases = (of: readonly Described[]): Record<string, string[]> =>
    Object.fromEntries(of.map(({ data }) => [data.name, (data.sheets ?? []).map(({ file }) => file)]));

  const ranges: Record<string, [first: number, last: number]> = {};
  // Players never see the others
  const known = main.filter(({ data }) => !data.name.includes('__test_fn'));
  const descriptions = known.map(({ text }) => Buffer.from(text));
  let first = 0;
  for (const [i, { data }] of known.entries()) {
    const end = first + descriptions[i]!.length;
    ranges[data.name] = [first, end - 1];
    first = end;
  }
  return new Map<string, string | Buffer>([
    ['loading/fgui/fguifileinfoloading.json', JSON.stringify(atlases(loading))],
    ['res/fgui/fguifileinfo.json', JSON.stringify(atlases(main))],
    [
      'res/fgui/manifest',
      Object.entries(atlases(main))
        .map(([name, files]) => [name, `${name}.txt`, ...files].join(' '))
        .join('\n'),
    ],
    ['res/fgui/fguipkginfo.json', JSON.stringify(Object.fromEntries(packages.map(({ data }) => [data.id, { n: data.name }])))],
    ['res/fgui/fguidescone_idx.json', JSON.stringify(ranges)],
    ['res/fgui/fguidescone.json', Buffer.concat(descriptions)],
  ]);
}
