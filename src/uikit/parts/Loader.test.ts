/*
 * Checks when a loader asks for, shows and gives back what its address leads to. The engine's file
 * functions are swapped for ones where a file stays on its way until the test calls `arrive`, and
 * the services for ones that write each request into `calls`. The tests then compare that log,
 * whose order matters, with the address and the drawn texture. Both swaps change shared objects in
 * place, so the originals are put back after each test.
 */
import { Texture } from 'pixi.js';
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { block, design, row } from '../../../tests/kit/design';
import { loader as files } from '../../engine';
import type { Patch } from '../../engine';
import { Component } from '../Component';
import { registerClass } from '../create';
import type { PackageData } from '../format';
import '../kinds';
import { addPackage } from '../Package';
import { Root } from '../Root';
import { services } from '../services';
import type { Services } from '../services';
import { Loader } from './Loader';

const { load, texture } = files;
/**
 * A copy, since the tests write into `services` itself; holding the object alone would keep the
 * changed functions too.
 */
const former = { ...services };
let root: Root;
let calls: string[];
let arrive: (address: string) => Promise<void>;

beforeEach(() => {
  root = new Root();
  calls = [];
  const loaded = new Map<string, Texture>();
  const waiting = new Map<string, () => void>();
  // Stays pending until `arrive` calls the stored resolver, so a test can let files come in
  // another order than they were asked for.
  files.load = (address) => new Promise((resolve) => waiting.set(address, resolve));
  files.texture = (address) => loaded.get(address);
  arrive = async (address) => {
    // The texture has to be there before the promise resolves, because the loader looks it up
    // right after its wait.
    loaded.set(address, new Texture({ label: address }));
    waiting.get(address)!();
    // Resolving merely queues the rest of the loader's work; waiting for a later microtask lets it
    // draw before the test looks.
    await Promise.resolve().then(() => {});
  };
  Object.assign(services, {
    needPackage: (name, address) => void calls.push(`need ${name} for ${address}`),
    pictureUsed: (address) => void calls.push(`+${address}`),
    pictureDropped: (address) => void calls.push(`-${address}`),
  } satisfies Partial<Services>);
});
afterEach(() => {
  root.dispose();
  Object.assign(files, { load, texture });
  Object.assign(services, former);
});

/** Address of the picture that is drawn. */
const drawn = (of: Loader) => (of.displayObject as Patch).texture?.label;

const make = (data?: object, icon?: string): Loader => {
  const loader = new Loader();
  loader.setup({ kind: 'loader', icon, data: data && JSON.stringify({ jsonData: 1, ...data }) });
  return loader;
};

describe('picture files', () => {
  it('show only what the loader asks for by the time it arrives', async () => {
    const loader = root.addChild(make());
    loader.url = 'a.png';
    loader.url = 'b.png';
    await arrive('b.png');
    // The file asked for first comes last: its address is no longer the loader's, so it must not
    // replace b.png.
    await arrive('a.png');
    expect(drawn(loader)).toBe('b.png');
    loader.url = 'c.png';
    expect(drawn(loader)).toBeUndefined();
    loader.dispose();
    await arrive('c.png');
    // A new file is reported as used before the former one is dropped, hence "+b.png" before
    // "-a.png". The last "-c.png" comes from `dispose`, which empties the address.
    expect(calls).toEqual(['+a.png', '+b.png', '-a.png', '+c.png', '-b.png', '-c.png']);
  });

  it('are stood in for until they come', async () => {
    files.texture = (address) => sketched.get(address);
    // The sketch's address keeps the folders below the resource path and swaps the ending:
    // "heads/orla.webp" there becomes "sketches/heads/orla.png".
    const sketched = new Map([['res/public/sketches/heads/orla.png', new Texture({ label: 'sketch' })]]);
    const loader = root.addChild(make());
    loader.url = 'res/public/heads/orla.webp';
    expect(drawn(loader)).toBe('sketch');
    // This test reads textures from its own map, so the whole picture has to be put there by hand;
    // `arrive` fills another one.
    sketched.set('res/public/heads/orla.webp', new Texture({ label: 'whole' }));
    await arrive('res/public/heads/orla.webp');
    expect(drawn(loader)).toBe('whole');
  });

  it.each([
    { made: () => make(), back: '' },
    { made: () => make(undefined, 'design.png'), back: 'design.png' },
    { made: () => make({ imgUrl: 'view.png' }), back: 'res/public/view.png' },
    { made: () => make({ imgUrl: 'res/public/view.png' }), back: 'res/public/view.png' },
  ])('go with the view, and those of the design ($back) return with it', ({ made, back }) => {
    const view = root.addChild(new Component());
    const loader = view.addChild(made());
    // An address set by code hides the designed one and is not remembered: after the return the
    // loader shows `back`, which is empty where the design names nothing.
    loader.url = 'code.png';
    view.removeFromParent();
    expect(loader.url).toBe('');
    root.addChild(view);
    expect(loader.url).toBe(back);
  });

  it('stay away when code has emptied the loader meanwhile', () => {
    const view = root.addChild(new Component());
    const loader = view.addChild(make(undefined, 'design.png'));
    view.removeFromParent();
    // The address is already empty here, yet the assignment counts: the setter forgets that a file
    // was dropped before it compares the addresses, so the designed picture isn't brought back.
    loader.url = '';
    root.addChild(view);
    expect(loader.url).toBe('');
  });
});

describe('packages', () => {
  it.each([
    { url: 'ui://later/coin', need: 'later' },
    { url: 'ui//later/coin', need: 'later' },
    { url: 'ui://12345678abcd', data: { gLoaderResUrl: 'ui://later/any' }, need: 'later' },
    { url: 'ui://12345678abcd' },
    { url: 'ui://later__zqhd/coin', shows: '' },
    { url: 'ui://later/coin', data: { __zqhd: 1 }, shows: '' },
    { url: 'ui://later/coin', data: { __zqhd: 0 }, need: 'later' },
    { url: 'ui://later/coin', data: { __zqhd: 0 }, high: true, shows: '' },
    { url: 'ui://later__zqhd/coin', data: { __zqhd: 1 }, high: true, need: 'later__zqhd' },
  ])('are asked for: $url with $data and high definition $high', ({ url, data, high = false, need, shows = url }) => {
    services.highDefinition = () => high;
    const loader = make(data);
    loader.url = url;
    loader.reload();
    const once = url.includes('/', 6);
    expect(loader.url).toBe(shows);
    expect(calls).toEqual(need ? Array.from({ length: once ? 2 : 1 }, () => `need ${need} for ${url}`) : []);
  });

  it('bring a component that comes and goes with its loader', () => {
    const view = root.addChild(new Component());
    const loader = view.addChild(make());
    loader.setSize(100, 100);
    loader.url = 'ui://loaderTest/box';
    expect([loader.component, calls]).toEqual([undefined, ['need loaderTest for ui://loaderTest/box']]);

    class Box extends Component {
      override initByAddChild = () => void calls.push('init');
      override releaseByRemove = () => void calls.push('release');
    }
    registerClass('ui://loaderTest/box', Box);
    const box = design(row([block(50, 20, {}, { name: 'inner' })], { width: 50, height: 20 }));
    const data: PackageData = { id: 'loadtest', name: 'loaderTest', items: { box: { kind: 'component', id: 'b', ...box } } };
    files.put('test/loaderTest.txt', JSON.stringify(data));
    addPackage('test/loaderTest');
    calls = [];
    loader.reload();

    // The box of 50 x 20 is fitted into 100 x 100 at scale 2, the smaller of 2 and 5. It becomes
    // 100 x 40 and is centred, so its top lies at (100 - 40) / 2 = 30.
    const inner = loader.component!.getChild('inner')!;
    expect([inner.localToGlobal(0, 0), inner.localToGlobal(50, 20)]).toEqual([
      { x: 0, y: 30 },
      { x: 100, y: 70 },
    ]);
    // Unlike a file, a packaged address stays with a view that leaves, so the same box is released
    // and started again without being created anew.
    view.removeFromParent();
    root.addChild(view);
    expect([loader.url, calls]).toEqual(['ui://loaderTest/box', ['init', 'release', 'init']]);
  });
});
