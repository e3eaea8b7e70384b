/*
 * Tests what KitExtends adds to the UI kit together with the package manager and the load queue.
 * Each test gets two served packages under new names, a new package manager and a new root, and
 * nothing is loaded until a test asks for it. Log lines are gathered in a list, and afterwards the
 * kit's services and the spied functions are put back.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { child, design, row } from '../../../tests/kit/design';
import { servePackages } from '../../../tests/kit/servePackages';
import { idOf } from '../../../tools/views/ids';
import { faults, loader } from '../../engine';
import { Component, createComponent, Loader, registerClass, Root, services } from '../../uikit';
import type { ProgressBar } from '../../uikit';
import { BaseImpl } from '../base/BaseImpl';
import { logSink } from '../base/log';
import { FW } from '../FW';
import { neighbours } from '../neighbours';
import { SdkConfig } from '../sdk/SdkConfig';
import { ResLoadUtil } from '../utils/ResLoadUtil';
import { KitExtends, LoaderResType } from './KitExtends';
import { PackageMgr } from './PackageMgr';

/**
 * A copy taken before any test runs; afterEach writes these members back into the shared object.
 */
const former = { ...services };
let root: Root;
let lines: string[];
let run = 0;
/** The kit keeps its packages, so each test has new ones. */
let soon: string;
let later: string;

beforeEach(async () => {
  FW.SdkConfig = new SdkConfig();
  // The first test uses soon1 and later1, the second soon2 and later2.
  run++;
  [soon, later] = [`soon${run}`, `later${run}`];
  const data = (name: string) => ({
    id: idOf(name, 8),
    name,
    items: { box: { kind: 'component' as const, id: 'b1', ...design(row([], { width: 10, height: 10 })) } },
  });
  servePackages([soon, later].map((name) => ({ folder: 'res/ui', data: data(name) })));
  lines = [];
  vi.spyOn(logSink, 'write').mockImplementation((_, name, text) => void lines.push(`${String(name)} ${String(text)}`));
  vi.spyOn(faults, 'complain').mockReturnValue();
  BaseImpl.showLog = false;
  // The new manager is made once per test, so whoever reads the instance getter during that test
  // shares it.
  vi.spyOn(PackageMgr, 'instance', 'get').mockReturnValue(new PackageMgr());
  await PackageMgr.instance.init();
  KitExtends.init();
  root = new Root();
});

afterEach(() => {
  root.dispose();
  Object.assign(services, former);
  BaseImpl.showLog = true;
  vi.restoreAllMocks();
});

describe('a loader of a package that nobody has loaded yet', () => {
  it('shows its component once that is there, and keeps its textures', async () => {
    const calls: string[] = [];
    class Box extends Component {
      override initByAddChild = () => void calls.push('init');
      override releaseByRemove = () => void calls.push('release');
    }
    // Registered by the package's name, whereas the loader below asks by package id and item id.
    // The instance check therefore also proves that both addresses lead to the same component.
    registerClass(`ui://${later}/box`, Box);
    const loader = root.addChild(new Loader());
    loader.url = `ui://${idOf(later, 8)}b1`;
    // Setting the address only starts the loading, so nothing can be shown in the same turn.
    expect(loader.component).toBeUndefined();
    await advance(50);
    expect([loader.component instanceof Box, calls]).toEqual([true, ['init']]);

    // The same clearing is done twice: while the loader shows the component the package survives,
    // and after dispose it goes.
    PackageMgr.instance.clearTextureResAll({}, true);
    expect(PackageMgr.instance.isPackageLoaded(later)).toBe(true);
    loader.dispose();
    PackageMgr.instance.clearTextureResAll({}, true);
    expect([PackageMgr.instance.isPackageLoaded(later), calls]).toEqual([false, ['init', 'release']]);
  });

  it('is left alone when it shows something else by then', async () => {
    const [changed, disposed] = [root.addChild(new Loader()), root.addChild(new Loader())];
    changed.url = disposed.url = `ui://${later}/box`;
    // Both loaders have asked for the later package by now, but neither wants it any more when it
    // arrives.
    changed.url = `ui://${soon}/box`;
    disposed.dispose();
    // Placed after the address changes, so it counts only what the end of loading causes: one
    // reload, for the soon package.
    const reload = vi.spyOn(changed, 'reload');
    await advance(50);
    expect(reload).toHaveBeenCalledTimes(1);
    expect(changed.component?.resourceURL).toBe(`ui://${soon}/box`);
  });

  it('stays empty when no index has the package', async () => {
    const loader = root.addChild(new Loader());
    loader.url = 'ui://nobody/box';
    await advance(50);
    // An unknown package leaves one log line and no exception.
    expect([loader.component, lines]).toEqual([undefined, ['ResLoadUtil uiPackageProxy null: nobody']]);
  });
});

it('writes amounts of any size in short, and designed words in the language of the player', () => {
  // With this single step an amount from 1000 on is divided by 1000 and marked K, so 400000000000
  // becomes 400000000K.
  vi.spyOn(neighbours, 'bigNumbers').mockReturnValue([{ data: { minNum: 1000, num: 1000, flag: 'K' } }]);
  vi.spyOn(FW, 'G_W').mockReturnValue('Test');
  const title = { kind: 'text' as const, name: 'title', words: '测试' };
  const bar = createComponent(design(row([child(title)]), { as: { kind: 'progress', title: 'value' } })) as ProgressBar;
  const label = createComponent(design(row([child(title)])))!;
  // Amounts are given as texts, while the bar itself works in percent: 100000000000 of
  // 400000000000 is 25 of 100.
  bar.setUseMax('400000000000');
  bar.setUseValue('100000000000');
  expect([bar.value, bar.max, bar.getChild('title')?.text]).toEqual([25, 100, '100000000K/400000000K']);
  expect(label.getChild('title')?.text).toBe('Test');
});

it('tells which pictures outside the packages are in use', async () => {
  // Loaded beforehand, so that the package address below can be shown without waiting.
  await PackageMgr.instance.addUIPackage(soon);
  const told: string[] = [];
  const { eventProxy } = KitExtends.instance;
  // The list doubles as the caller, by which both listeners are removed at the end.
  eventProxy.addListener(LoaderResType.addLoaderUrl, told, (address) => told.push(`+${address}`));
  eventProxy.addListener(LoaderResType.delLoaderUrl, told, (address) => told.push(`-${address}`));
  const picture = root.addChild(new Loader());
  picture.url = 'a.png';
  // Leaving a.png is told, but the package address that replaces it is not.
  picture.url = `ui://${soon}/box`;
  picture.url = 'b.png';
  picture.dispose();
  eventProxy.removeCallerListener(told);
  expect(told).toEqual(['+a.png', '-a.png', '+b.png', '-b.png']);
});

it('lets pictures go that nobody shows, but for those of packages and those that many views share', () => {
  // FW is shared by the tests, so its own list is kept and put back at the end.
  const { tmLoaderClearTextureIgnore } = FW;
  FW.tmLoaderClearTextureIgnore = { 'gold.png': true };
  const files = ['res/public/hall.webp', 'res/public/gold.png', 'res/public/img_item_5.png', 'res/ui/mainCity.webp'];
  // Only hall.webp may go: gold.png is in the list above, img_item_5.png is held back without
  // being listed, and mainCity.webp lies in the folder of the packages.
  expect(files.filter((file) => loader.expires(file))).toEqual(['res/public/hall.webp']);
  FW.tmLoaderClearTextureIgnore = tmLoaderClearTextureIgnore;
});

describe('those who ask for a package', () => {
  it('are called back in their order: at once for what is loaded, and never once they are destroyed', async () => {
    await PackageMgr.instance.addUIPackage(soon);
    const told: unknown[][] = [];
    const caller = { destroyed: false };
    const gone = { destroyed: false };
    // A function rather than an arrow, so that it sees the this it is called with; the first entry
    // tells whether that was the caller.
    const tell = function (this: unknown, ...args: unknown[]): void {
      told.push([this === caller, ...args]);
    };
    const util = ResLoadUtil.instance;
    // Asked by address, the callback gets the address and the extra arguments; asked by name, it
    // gets the name.
    util.addLoadUI(`ui://${later}/box`, caller, tell, 1, 'two');
    util.addLoadUIByPkgName(later, gone, tell);
    util.addLoadUIByPkgName(later, null, tell);
    util.addLoadUIByPkgName2('nobody');
    util.addLoadUIByPkgName(soon, caller, tell);
    // The request for the loaded package was made last but is answered at once, while the others
    // still wait in the queue.
    expect([told, util.viewLoadQueue.getIsRunning()]).toEqual([[[true, soon]], true]);
    // Destroyed after asking but before the package arrives, so its callback must be dropped. The
    // null caller has nothing to be destroyed and is still called.
    gone.destroyed = true;
    await advance(50);
    expect(told.slice(1)).toEqual([
      [true, `ui://${later}/box`, 1, 'two'],
      [false, later],
    ]);
    // The unknown package in the middle of the queue is logged and doesn't hold up the others.
    expect(lines).toEqual(['ResLoadUtil uiPackageProxy null: nobody']);
  });
});
