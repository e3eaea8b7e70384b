/*
 * Puts three made-up packages, two for `res/ui` and one for `loading/ui`, through `indexFiles`
 * once and reads the returned files back. All cases share that one result, so a further package
 * here also changes the exact lists they expect.
 */
import { expect, it } from 'vitest';
import type { PackageData } from '../../src/uikit/format';
import { idOf } from './ids';
import { indexFiles } from './indexFiles';

const described = (name: string, folder: string, files: string[] = []) => {
  const sheets = files.map((file) => ({ file, frames: {}, meta: { scale: 2 } }));
  // The Chinese item key makes the text longer in bytes (6) than in characters (2), so ranges
  // counted in characters would fail below.
  const data: PackageData = {
    id: idOf(name, 8),
    name,
    sheets,
    items: { 组件: { id: 'a', kind: 'component', children: [], box: { flow: 'row', items: [] } } },
  };
  return { folder, data, text: JSON.stringify(data) };
};

const main = [described('bag', 'res/ui', ['bag_atlas0.webp']), described('common', 'res/ui')];
const files = indexFiles([...main, described('guideAni', 'loading/ui', ['guideAni_atlas0.webp'])]);
const json = (file: string): unknown => JSON.parse(String(files.get(file)));

it('lists atlas images apart for the loading screens and the rest', () => {
  expect(json('loading/ui/uifileinfoloading.json')).toEqual({ guideAni: ['guideAni_atlas0.webp'] });
  expect(json('res/ui/uifileinfo.json')).toEqual({ bag: ['bag_atlas0.webp'], common: [] });
  expect(files.get('res/ui/manifest')).toBe('bag bag.txt bag_atlas0.webp\ncommon common.txt');
});

it('joins the descriptions into one block that its ranges cut again', () => {
  const block = files.get('res/ui/uidescone.json') as Buffer;
  const ranges = json('res/ui/uidescone_idx.json') as Record<string, [number, number]>;
  expect(Object.keys(ranges)).toEqual(['bag', 'common']);
  for (const { data, text } of main) {
    const [first, last] = ranges[data.name]!;
    // The range includes its last byte, while `subarray` stops before its end, hence the `+ 1`.
    expect(block.subarray(first, last + 1).toString()).toBe(text);
  }
});

it('gives packages the same ids at every build', () => {
  // The id is written out and not taken from `idOf`, so a change to the hashing shows up here.
  expect(json('res/ui/uipkginfo.json')).toMatchObject({ vi8h0cyw: { n: 'common' } });
});
