/*
 * Puts JSON descriptions into the loader's cache, adds them as packages, and checks what lookup,
 * building and renewal make of them. The tests share one package key and clear no packages, so
 * each add after the first renews the package left by the test before it, replacing its items
 * entirely. Complaints are collected in a list instead of being reported, which lets tests compare
 * their exact order and number.
 */
import { Texture, TextureSource } from 'pixi.js';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { faults, forgetComplaints, loader } from '../engine';
import { block, child, column, design, row } from '../../tests/kit/design';
import { Component } from './Component';
import { createObject, registerClass } from './create';
import type { ComponentItem, ItemData, PackageData } from './format';
import './kinds';
import { look } from './look';
import { addPackage, itemAt } from './Package';

const complaints: string[] = [];
/**
 * Kept so that the real reporter can be put back after each test.
 */
const { complain } = faults;
beforeEach(() => {
  // A complaint is told only once, so one already told in an earlier test would otherwise be
  // absent from this list.
  forgetComplaints();
  complaints.length = 0;
  faults.complain = (text) => complaints.push(text);
});
afterEach(() => {
  faults.complain = complain;
});

const item = (id: string, data = design(column([block(10, 10)]))): ComponentItem => ({ kind: 'component', id, ...data });
const use = (address: string) => child({ kind: 'use', item: address, name: 'used' });

/**
 * Stores the description as encoded bytes; the broken one further down is a plain string, and
 * reading takes both.
 */
function add(items: Record<string, ItemData>, more: Partial<PackageData> = {}) {
  const data: PackageData = { id: 'abcdefgh', name: 'packageTest', items, ...more };
  loader.put('ui/packageTest.txt', new TextEncoder().encode(JSON.stringify(data)));
  return addPackage('ui/packageTest');
}

it('finds items by name and by id', () => {
  add({ 组件_货架: item('i7') });
  const found = itemAt('ui://packageTest/组件_货架');
  expect(found?.data.id).toBe('i7');
  // Lookup starts after the double slash, so the colon may be missing. With no further slash, the
  // first 8 characters are the package id: "abcdefghi7" splits into "abcdefgh" and "i7".
  expect(['ui//packageTest/组件_货架', 'ui://abcdefghi7'].map(itemAt)).toEqual([found, found]);
  expect(['', 'shop', 'ui://packageTest/none', 'ui://none/none', 'ui://abcdefgh', 'ui://short'].map(itemAt)).toEqual(
    Array(6).fill(undefined),
  );
});

it('makes pictures as large as they are', () => {
  look.setPicture('shop/gem', new Texture({ source: new TextureSource({ width: 30, height: 20 }) }));
  add({ gem: { kind: 'picture', id: 'g', picture: 'shop/gem' } });
  const gem = createObject('ui://packageTest/gem')!;
  expect([gem.width, gem.height]).toEqual([30, 20]);
  gem.dispose();
});

it('stays the same package when it is added again, with its pictures renewed in place', () => {
  const { texture } = loader;
  loader.texture = () => new Texture({ source: Texture.WHITE.source });
  // The frame's x differs between the two adds, 0 and then 2, so the check below can tell a
  // renewed texture from an untouched one.
  const sheets = (x: number): PackageData['sheets'] => [
    { file: 'shop.png', meta: { scale: '1' }, frames: { 'shop/coin': { frame: { x, y: 0, w: 4, h: 4 } } } },
  ];
  const pack = add({ old: item('1') }, { sheets: sheets(0) });
  const coin = look.picture('shop/coin')!;
  expect(add({ new: item('2') }, { sheets: sheets(2) })).toBe(pack);
  loader.texture = texture;
  expect([look.picture('shop/coin') === coin, coin.frame.x, coin.destroyed]).toEqual([true, 2, false]);
  expect([itemAt('ui://packageTest/old'), itemAt('ui://packageTest/new')?.package]).toEqual([undefined, pack]);
});

it('complains once about what is missing or broken, and goes on', () => {
  const pack = add({
    view: item('1', design(row([use('ui://packageTest/none'), block(10, 10)]))),
    broken: { kind: 'component', id: '2' } as ComponentItem,
  });
  expect([createObject('ui://packageTest/broken'), createObject('ui://packageTest/broken')]).toEqual([undefined, undefined]);
  // The missing item still yields a child, but one of width 0, so the block after it in the row
  // stays at x 0.
  const [first, second] = [createObject('ui://packageTest/view'), createObject('ui://packageTest/view')] as Component[];
  expect([first!.numChildren, second!.tm('used')?.width, first!.getChildAt(1)?.x]).toEqual([2, 0, 0]);
  loader.put('ui/packageTest.txt', '{"id":');
  // A description that can't be read leaves the package added before as it was, and returns it. A
  // key never added gives undefined.
  expect(addPackage('ui/packageTest')).toBe(pack);
  loader.drop('ui/packageTest.txt');
  addPackage('ui/packageTest');
  expect(addPackage('ui/other')).toBe(undefined);
  expect(complaints).toEqual([
    expect.stringContaining("ui://packageTest/broken can't be built"),
    'No package has ui://packageTest/none',
    'The description of package ui/packageTest is broken',
    "The description of package ui/packageTest isn't loaded",
    "The description of package ui/other isn't loaded",
  ]);
});

it('ends a component that contains itself', () => {
  add({ a: item('1', design(row([use('ui://packageTest/b')]))), b: item('2', design(row([use('ui://packageTest/a')]))) });
  // Follows a to b to the inner a, which still exists as a named object although the nesting ends
  // there.
  expect(createObject('ui://packageTest/a')?.tm('used', 'used')?.name).toBe('used');
  expect(complaints).toEqual(['ui://packageTest/a contains itself']);
});

it('builds registered classes wherever they are placed from then on', () => {
  const calls: string[] = [];
  class Goods extends Component {
    override setupAfterAdd(): void {
      // The count of 1 shows that the item's own content is already built when this runs.
      calls.push(`${this.numChildren} ${this.resourceURL}`);
    }
  }
  add({ goods: item('1'), shelf: item('2', design(row([use('ui://packageTest/goods')]))) });
  // Built before the class is registered, so its child stays a plain component and adds nothing to
  // the calls.
  const before = createObject('ui://packageTest/shelf')!;
  registerClass('ui://packageTest/goods', Goods);
  const after = createObject('ui://packageTest/shelf')!;
  expect([before, after].map((shelf) => shelf.tm('used') instanceof Goods)).toEqual([false, true]);
  expect(calls).toEqual(['1 ui://packageTest/goods']);
});
