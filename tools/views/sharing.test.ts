/*
 * Translates a handful of tiny packages, lets `sharePictures` divide the pictures among them and
 * compares what each one brings. The views are chosen so that different rules decide: being
 * reached from an early view, being a skin, having several users, or having just one.
 */
import { expect, it } from 'vitest';
import { column, icon, list, loader, pages, row, use } from '../../ui/language';
import type { Piece, ViewAddress } from '../../ui/language';
import { translatePackage } from './packages';
import { Problems } from './problems';
import { sharePictures } from './sharing';

/**
 * The cast lets made-up addresses pass as those of real views.
 */
const address = (text: string): ViewAddress => text as ViewAddress;
const 状态 = pages('状态', '关', '开');

/**
 * `login` is early and reaches `窗口`, its scroll bar and then `行`, so their pictures go to
 * `commonAhead`. Nothing early reaches `格`, but `common` is loaded before the game, so `vip` is
 * shared.
 */
const VIEWS: Record<string, Record<string, Piece>> = {
  login: { 表单: row([icon('castle', 40), use('', address('ui://common/窗口'))]) },
  common: {
    窗口: list('', address('ui://common/行'), { scroll: { way: 'vertical', bar: true } }),
    行: icon('time', 40, { when: [[状态('开'), { icon: 'horn' }]] }),
    格: icon('vip', 40),
  },
  bag: { 页: column({ skin: 'card.normal' }, [icon('belt', 40), loader('', 40, { shows: 'boots' }), icon('gold', 40)]) },
  shop: { 页: row([icon('gold', 40), icon('castle', 40)]) },
  __test_fn_all: { 页: row([icon('belt', 40), icon('gold', 40)]) },
};

/**
 * No view shows `lantern`, so no package may bring it.
 */
const ICONS = ['castle', 'time', 'horn', 'vip', 'belt', 'boots', 'gold', 'lantern'].map((name) => `icons/${name}`);
const SKINS = ['card.normal', 'scroll.track', 'scroll.thumb', 'cell.1'].map((name) => `skins/${name}`);

it('brings each picture with the first package that needs it, and none for code alone', () => {
  const named = [...ICONS, ...SKINS].map((name) => ({ name, file: `${name}.svg`, scale: 2 }));
  // Code knows a skin by another name
  const pictures = [...named, { name: 'img_djk_01', file: 'skins/cell.1.svg', scale: 2 }];
  // The last two have no views; they are here so that the pictures they bring for others get
  // listed.
  const translated = [...Object.entries(VIEWS), ['async', {}] as const, ['commonAhead', {}] as const].map(([name, views]) => {
    const items = new Map(Object.entries(views).map(([key, item]) => [key, { file: '', item }]));
    return translatePackage({ name, items }, new Problems());
  });
  const sharedWith = sharePictures(translated, pictures);
  const brought = translated.map(({ name }) => [name, sharedWith(name).map((each) => each.name.replace(/^\w+\//, ''))]);
  // Two packages show `gold`, so it is shared. `belt` has two users as well, but `__test_fn_all`
  // doesn't count, so both bring it themselves. Names stand in the order of `pictures`.
  expect(Object.fromEntries(brought)).toEqual({
    commonAhead: ['castle', 'time', 'horn', 'scroll.track', 'scroll.thumb'],
    async: ['vip', 'gold', 'card.normal', 'cell.1', 'img_djk_01'],
    bag: ['belt', 'boots'],
    __test_fn_all: ['belt'],
    login: [],
    common: [],
    shop: [],
  });
});
