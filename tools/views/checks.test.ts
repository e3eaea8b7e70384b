/*
 * Runs small made-up views through the same steps as the build, which are translation and then
 * `checkPackages`, and compares the first fault told. `problemsOf` builds a package "shop" from
 * the views and checks it beside the fixed package "bag", so that faults between packages can be
 * provoked. The last two tests look at the packages known to be present and at the file and line
 * that a fault names.
 */
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { ResMgr } from '../../src/script/utils/ResMgr';
import type { PackageData } from '../../src/uikit/format';
import { column, list, part, picture, row, skin, text, use } from '../../ui/language';
import type { Picture, Piece, Skin, ViewAddress } from '../../ui/language';
import { checkPackages } from './checks';
import { translate } from './component';
import { PRESENT } from './known';
import { Problems } from './problems';

/**
 * The cast lets a test write addresses that the type of real view addresses would refuse.
 */
const address = (text: string): ViewAddress => text as ViewAddress;

/** Another package, which nobody loads for the shop. */
const bag: PackageData = {
  id: 'bag00000',
  name: 'bag',
  sheets: [{ file: 'bag.webp', frames: { 'bag/leather': { frame: { x: 0, y: 0, w: 8, h: 8 } } }, meta: { scale: 1 } }],
  items: { 格: { id: 'cell', kind: 'component', ...translate(row([]), () => {}) } },
};

/**
 * Serves as the file of the made-up views and is also read from disk below, so the path has to
 * hold from the folder in which the tests run.
 */
const HERE = 'tools/views/checks.test.ts';

/** What is found in a package of these views. */
function problemsOf(views: Record<string, Piece>): string[] {
  const items = new Map(Object.entries(views).map(([name, item]) => [name, { file: HERE, item }]));
  const problems = new Problems();
  problems.know([{ name: 'shop', items }]);
  // Faults of the translation go to the same `Problems` as those of the check, so either can be
  // the first in the list.
  const made = Object.entries(views).map(([name, view]) => [
    name,
    { id: name, kind: 'component', ...translate(view, problems.of('shop', name)) },
  ]);
  const data: PackageData = { id: 'shop0000', name: 'shop', items: Object.fromEntries(made) };
  checkPackages([data, bag], { 购买: 'Buy' }, problems);
  return problems.list();
}

/**
 * It takes its height from the box around it, so whether it has room depends on the views in which
 * a case puts it.
 */
const grows = list('list', address('ui://shop/行'), { grow: 1 });

// Each case gives a title, the views, and the first fault expected, where `undefined` means that
// none may be told.
it.each<[string, Record<string, Piece>, string | undefined]>([
  ['an address that leads nowhere', { 行: use('格', address('ui://shop/格')) }, '格: Nothing has the address ui://shop/格'],
  [
    'a view of a package that may not be loaded',
    { 行: use('格', address('ui://bag/格')) },
    '格: ui://bag/格 may be missing: nobody loads the package "bag" for this view',
  ],
  [
    'a picture of another package',
    { 行: picture('bag/leather' as Picture) },
    'The picture "bag/leather" belongs to the package "bag" alone',
  ],
  ['a skin that the theme lacks', { 行: skin('', 'panel.bord' as Skin) }, 'There is no skin "panel.bord"'],
  [
    'two children of one name',
    { 行: row([text('名字', 'note'), column([text('名字', 'note')])]) },
    '名字: Two children have this name',
  ],
  ['words without English', { 行: text('', 'note', '出售') }, '"出售" has no English in data/texts'],
  ['words with English, and words that need none', { 行: row([text('', 'note', '购买'), text('', 'note', 'VIP')]) }, undefined],
  [
    'a page that another view lacks',
    { 行: row([]), 页: row([use('行', address('ui://shop/行'), { pages: { 状态: '是' } })]) },
    '行: It has no controller "状态"',
  ],
  [
    'a view inside itself',
    { 行: row([part('格', row([use('', address('ui://shop/格'))]))]), 格: use('', address('ui://shop/行')) },
    'It stands inside itself, by way of ui://shop/格',
  ],
  [
    'a list without room',
    { 行: row([]), 页: column({ width: 640 }, [grows]) },
    'list: No room is left for this list: a box around it needs a height',
  ],
  [
    'a list in a box that gives its room away',
    { 行: row([]), 页: column({ height: 900 }, [column([grows])]) },
    'list: No room is left for this list: a box around it needs a height',
  ],
  [
    'a list with room by way of boxes and parts',
    { 行: row([]), 页: row({ height: 900 }, [part('', column([grows]), { self: 'stretch' })]) },
    undefined,
  ],
])('finds %s', (_, views, fault) => {
  // Cuts off file, line and view: from "file:12 行 › 格: Nothing…" stays "格: Nothing…", and from
  // "file:12 行: It stands…" stays "It stands…".
  const texts = problemsOf(views).map((line) => line.replace(/^\S+ \S+ (› )?/, ''));
  expect(texts[0]).toBe(fault);
});

// A package that the game loads early but `PRESENT` lacks would make good views fail the check.
it('lets views place what is loaded before the game is entered', () => {
  expect([...PRESENT]).toEqual(expect.arrayContaining(ResMgr.tlUIPkg));
});

it('names file and line of a view and its child', () => {
  const [problem] = problemsOf({
    组件_商品: row([text('文本_名字', 'label'), text('文本_价格', 'number', '价格')]),
  });
  const [, line] = /^tools\/views\/checks\.test\.ts:(\d+) 组件_商品 › 文本_价格: /.exec(problem!)!;
  // Lines in the message count from 1, the array from 0.
  expect(readFileSync(HERE, 'utf8').split('\n')[Number(line) - 1]).toContain("text('文本_价格'");
});
