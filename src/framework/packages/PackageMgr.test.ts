/*
 * Checks how packages are indexed, loaded, released and pooled, against a small set of served
 * files. Each test starts with a new manager and a new root; `asked` shows which files were
 * requested and `lines` what was logged. Tests change `files` midway to make a load stall, break
 * or bring another image, and let time pass with `advance`. The manager must have read its indexes
 * before it finds a package, so the later groups call `init` first.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { child, design, row } from '../../../tests/kit/design';
import type { Designed } from '../../../tests/kit/design';
import { servePackages } from '../../../tests/kit/servePackages';
import type { Served } from '../../../tests/kit/servePackages';
import { idOf } from '../../../tools/views/ids';
import { faults, loader, tween } from '../../engine';
import { Component, List, look, registerClass, Root } from '../../uikit';
import type { Button, ComponentData, ComponentItem, PackageData } from '../../uikit';
import { BaseImpl } from '../base/BaseImpl';
import { logSink } from '../base/log';
import { FW } from '../FW';
import { SdkConfig } from '../sdk/SdkConfig';
import { PackageMgr } from './PackageMgr';

let files: Map<string, string | Buffer>;
let asked: string[];
/**
 * Log entries as "level: text"; the middle argument of the sink is dropped.
 */
let lines: string[];
let manager: PackageMgr;
let root: Root;

const component = (id: string, box: Designed, more?: Partial<ComponentData>): ComponentItem => ({
  kind: 'component',
  id,
  ...design(box, more),
});

/**
 * The view reaches `inner` through a nested part and `badge` through a loader, so that tests can
 * see whether calls get down to both. Its width of 100 and its button serve the scaling test.
 */
function packageNamed(name: string, folder: Served['folder'] = 'res/ui'): Served {
  const address = `ui://${name}/`;
  const part = design(
    row([child({ kind: 'use', item: `${address}inner` }), child({ kind: 'loader', icon: `${address}badge` })], { width: 60 }),
  );
  // Eight characters, the length that `getPackageNameByUrl` cuts out of an address made of ids.
  const data: PackageData = {
    id: idOf(name, 8),
    name,
    sheets: [
      {
        file: `${name}_atlas0.png`,
        meta: { scale: 1 },
        frames: { [`${name}/gem`]: { frame: { x: 0, y: 0, w: 4, h: 4 } } },
      },
    ],
    items: {
      view: component(
        'v',
        row([child({ kind: 'part', body: part }), child({ kind: 'use', item: `${address}button`, name: 'button' })], {
          width: 100,
          height: 100,
        }),
      ),
      inner: component('i', row([])),
      badge: component('d', row([])),
      button: component('b', row([], { width: 40, height: 20 }), { as: { kind: 'button', shrinks: true } }),
      gem: { kind: 'picture', id: 'g', picture: `${name}/gem` },
    },
  };
  return { folder, data };
}

beforeEach(() => {
  const main = ['both', 'stall', '__test_fn_blocks'].map((name) => packageNamed(name));
  // `both` is served from two folders, so that the main index has an entry of the loading index to
  // replace.
  const site = servePackages([packageNamed('ahead', 'loading/ui'), packageNamed('both', 'loading/ui'), ...main]);
  ({ files, asked } = site);
  lines = [];
  vi.spyOn(logSink, 'write').mockImplementation((level, _, text) => void lines.push(`${level}: ${String(text)}`));
  vi.spyOn(faults, 'complain').mockReturnValue();
  BaseImpl.showLog = false;
  FW.SdkConfig = new SdkConfig();
  manager = new PackageMgr();
  root = new Root();
});

// The pool and `showLog` are static and outlive the manager: views left in the pool would be
// handed to the next test.
afterEach(() => {
  root.dispose();
  BaseImpl.showLog = true;
  vi.restoreAllMocks();
  PackageMgr.getUIPool().clear();
});

describe('the indexes', () => {
  it.each<{ channel: Partial<SdkConfig>; index: string }>([
    { channel: {}, index: 'res/ui/uifileinfo.json' },
    { channel: { isTestQuDao: () => true }, index: 'res/ui/manifest' },
    { channel: { isTestQuDao: () => true, getUIfileinfoPath: () => 'info_7.json' }, index: 'res/ui/info_7.json' },
  ])('come from $index where the channel says so', async ({ channel, index }) => {
    // The same content under another name, as only the choice of the file matters here.
    files.set('res/ui/info_7.json', files.get('res/ui/uifileinfo.json')!);
    Object.assign(FW.SdkConfig, channel);
    // Both calls get the one promise kept by `??=`, which is why each index turns up once in
    // `asked`.
    await Promise.all([manager.initAheadData(), manager.initAheadData()]);
    expect(manager.getUIPackageProxy('both')?.getDescFileUrl()).toBe('loading/ui/both.txt');
    await Promise.all([manager.init(), manager.init()]);
    expect(asked.sort()).toEqual(['loading/ui/uifileinfoloading.json', 'res/ui/uipkginfo.json', index].sort());
    // `both` keeps its place when the main index replaces its proxy, and `stall` is added behind
    // it.
    expect(manager.getUIPackageProxyMap().keys).toEqual(['ahead', 'both', 'stall']);
    expect(manager.getUIPackageProxy('both')).toMatchObject({
      url: [{ address: 'res/ui/both_atlas0.png', kind: 'image' }],
      descFileUrl: 'res/ui/both.txt',
    });
    // The indexes don't stay in the loader's cache once they are read.
    expect(asked.map((file) => loader.get(file))).toEqual([undefined, undefined, undefined]);
  });

  it('tell the package of an address', async () => {
    const id = idOf('stall', 8);
    // Without the ids no name can be found, which logs the id as a warning and then an error.
    expect(manager.getPackageNameByUrl(`ui://${id}v`)).toBeUndefined();
    await manager.init();
    const names = ['ui://stall/view', 'ui//stall/view/a', `ui://${id}v`, '', 'stall', 'ui://stall'].map((address) =>
      manager.getPackageNameByUrl(address),
    );
    expect(names).toEqual(['stall', 'stall', 'stall', undefined, undefined, undefined]);
    expect(lines).toEqual([`warn: ${id}`, 'error: tmPkgInfo null', 'error: pkgName null: ui://stall']);
  });

  it('bring all descriptions in one block, but for those that are there already', async () => {
    await manager.initAheadData();
    await manager.init();
    // Stands for a description that came earlier; the block must not overwrite it, only warn.
    loader.put('res/ui/both.txt', 'here');
    await Promise.all([manager.initUIdescone(), manager.initUIdescone()]);
    expect(loader.get('res/ui/both.txt')).toBe('here');
    expect(lines).toEqual(['warn: uideschavedownloaded: res/ui/both.txt']);
    // The description from the block is in the cache already, so only the image is requested.
    await manager.addUIPackage('stall');
    expect(asked).not.toContain('res/ui/stall.txt');
    expect(manager.isPackageLoadedByUrl('ui://stall/view')).toBe(true);
  });
});

describe('a package', () => {
  beforeEach(() => manager.init());

  it('is loaded once for all who need it, however long it takes', async () => {
    // Without its image the package stays in `preloading`, and both calls wait for the same
    // promise.
    files.delete('res/ui/stall_atlas0.png');
    const views = Promise.all([manager.getOrCreateCom('ui://stall/view'), manager.createCom('ui://stall/view')]);
    await advance(500);
    // The call at once can't wait: it gives nothing and logs the address, the second of the lines
    // expected below.
    expect(manager.createCom2('ui://stall/view')).toBeUndefined();
    files.set('res/ui/stall_atlas0.png', '[8, 8]');
    await advance(200);
    const [first, second] = await views;
    // Sharing the load doesn't mean sharing the view: each call makes its own, with a use count of
    // 1.
    expect([first!.resourceURL, first!.getObjUseTime(), second === first]).toEqual(['ui://stall/view', 1, false]);
    // The image is asked for twice, once in vain and once after it is back, the description once.
    expect(asked.filter((file) => file.includes('stall')).sort()).toEqual([
      'res/ui/stall.txt',
      'res/ui/stall_atlas0.png',
      'res/ui/stall_atlas0.png',
    ]);
    expect(lines).toEqual(['warn: ui preload_:res/ui/stall_atlas0.png', 'error: ui://stall/view']);
    // `add` drops the description as soon as the kit has been given it.
    expect(loader.get('res/ui/stall.txt')).toBeUndefined();
  });

  it('that is broken is fetched anew by the next who needs it', async () => {
    const description = files.get('res/ui/both.txt')!;
    // JSON that is cut off gives no package, so `add` sets the state back to `unload` and clears
    // the description; otherwise the second call would not load again.
    files.set('res/ui/both.txt', '{"id":');
    expect(await manager.addUIPackage('both')).toBeUndefined();
    files.set('res/ui/both.txt', description);
    expect((await manager.addUIPackage('both'))?.name).toBe('both');
  });

  it.each([
    { what: 'unknown', address: 'ui://none/view' },
    { what: 'no address', address: 'view' },
    { what: 'without that component', address: 'ui://stall/none' },
  ])('gives nothing where it is $what', async ({ address }) => {
    // Loaded beforehand, so that the last case fails for want of the component and not of the
    // package.
    await manager.addUIPackage('stall');
    expect([await manager.getOrCreateCom(address), manager.getOrCreateCom2(address)]).toEqual([undefined, undefined]);
    // The waiting call tries at once without a report and then complains; the other one logs.
    // Hence one line and one complaint, not two of each.
    expect(lines).toEqual([`error: ${address}`]);
    expect(faults.complain).toHaveBeenCalledExactlyOnceWith(`No package has ${address}`);
  });

  it('keeps its textures while anything made of it is on the stage', async () => {
    const view = (await manager.getOrCreateCom('ui://stall/view'))!;
    root.addChild(view);
    // Even by force nothing goes while the view is on the stage.
    manager.clearTextureResAll({}, true);
    expect(manager.isPackageLoaded('stall')).toBe(true);
    manager.returnToPool2(view);
    // Off the stage the view no longer protects the package, but `keep` does. The next call isn't
    // forced, so it frees textures and leaves the state `loaded`.
    manager.clearTextureResAll({ stall: true }, true);
    manager.clearTextureResByUrl('ui://stall/view');
    expect(manager.isPackageLoaded('stall')).toBe(true);
  });

  it('released by force is loaded again, and whatever shows its pictures gets them back', async () => {
    const gem = (await manager.getOrCreateCom('ui://stall/gem'))!;
    const texture = look.find('stall/gem')!;
    // In the pool, `gem` is off the stage and yet still refers to the texture that is about to
    // lose its image.
    manager.returnToPool2(gem);
    manager.clearTextureResByPackageName('stall', true);
    await advance(50);
    expect(loader.get('res/ui/stall_atlas0.png')).toBeUndefined();
    expect(loader.textureSizes().filter(({ address }) => address.includes('stall'))).toEqual([]);
    expect(manager.isPackageLoaded('stall')).toBe(false);

    // Another size than before, so that a width of 16 proves the image was fetched anew.
    files.set('res/ui/stall_atlas0.png', '[16, 16]');
    await manager.addUIPackage('stall');
    expect(manager.getOrCreateCom2('ui://stall/gem')).toBe(gem);
    // The texture object must stay the same, since `gem` holds on to it; only what lies behind it
    // is replaced.
    expect(look.find('stall/gem')).toBe(texture);
    expect([texture.destroyed, texture.source.resource.width]).toEqual([false, 16]);
  });
});

describe('a pooled view', () => {
  beforeEach(async () => {
    await manager.init();
    await manager.addUIPackage('stall');
  });

  it('is set up and reset once for each use, from the top down, also within loaders', () => {
    let calls: string[] = [];
    class Told extends Component {
      override initByAddChild(): void {
        calls.push(`+${this.resourceObjName}`);
      }
      override releaseByRemove(): void {
        calls.push(`-${this.resourceObjName}`);
      }
    }
    // Registered before the view is made, as the classes are needed when its parts are created.
    for (const name of ['view', 'inner', 'badge']) registerClass(`ui://stall/${name}`, Told);
    const view = manager.getOrCreateCom2('ui://stall/view')!;
    for (let use = 1; use <= 2; use++) {
      // Taking the view out of the pool raises its count, but calls nothing until it is on the
      // stage.
      expect([view.getObjUseTime(), calls]).toEqual([use, []]);
      const panel = new Component();
      panel.addChild(view);
      root.addChild(panel);
      expect(calls).toEqual(['+view', '+inner', '+badge']);
      calls = [];
      manager.returnToPool2(view);
      expect(calls).toEqual(['-view', '-inner', '-badge']);
      calls = [];
      // The view has left the panel by now, so disposing of the panel must not destroy it. Taking
      // it again starts use 2.
      panel.dispose();
      expect(manager.getOrCreateCom2('ui://stall/view')).toBe(view);
    }
    // It is off the stage and was reset before, so its end brings no second reset.
    view.dispose();
    expect(calls).toEqual([]);
  });

  it('comes back as it was new, whatever moved, pressed or scaled it', async () => {
    const view = manager.getOrCreateCom2('ui://stall/view')!;
    const button = view.getChild('button') as Button;
    const list = root.addChild(new List({ kind: 'list', flow: 'row', cell: [50, 50] }));
    list.addChild(view);
    await advance(20);
    // The cell is 50 wide and the view 100, so the list shows it at half its size.
    expect(view.localToGlobal(100, 0).x - view.localToGlobal(0, 0).x).toBe(50);
    tween(view, { alpha: 0, scaleX: 2 }, 1000, {});
    button.fireClick();
    await advance(50);
    expect([button.scaleX, view.alpha]).not.toContain(1);

    manager.returnToPool2(view);
    root.addChild(manager.getOrCreateCom2('ui://stall/view')!);
    // Half of the tween's 1000 ms: had it gone on, `alpha` would no longer be 1.
    await advance(500);
    // `refresh` sets values on the view alone, so the button and the scaling by the list are
    // checked as well.
    expect([button.scaleX, view.alpha, view.localToGlobal(100, 0).x - view.localToGlobal(0, 0).x]).toEqual([1, 1, 100]);
  });

  it('lies in the pool once, the last one returned on top, and never comes back destroyed', () => {
    const address = 'ui://stall/inner';
    const [first, second, third] = [1, 2, 3].map(() => manager.createCom2(address)!);
    // The repeated `second` is refused because `__isViewRecover` is set, which leaves first,
    // second, third in the pool.
    for (const view of [first, second, second, third]) manager.returnToPool2(view);
    // Destroyed while it lies in the pool, where it still counts towards the length of 3.
    third!.dispose();
    manager.returnToPool2(third);
    manager.returnToPool2(new Component());
    manager.returnToPool2(undefined);
    expect(PackageMgr.getUIPool().get(address)).toHaveLength(3);
    // The first pop meets the destroyed `third`, logs it and makes a new view instead; then come
    // `second` and `first`.
    const taken = [1, 2, 3].map(() => manager.getOrCreateCom2(address)!);
    expect([taken[0] === third, taken[1] === second, taken[2] === first]).toEqual([false, true, true]);
    expect(lines).toEqual([
      `warn: repetition recoverPool url = ${address}`,
      'error: returnToPool destroyed 节点已经销毁 不能回池',
      'error: returnToPool2 objectName == null 不能回池',
      'error: returnToPool2 gobj == null 节点为空 不能回池',
      'error: getFromPool destroyed 节点已经销毁 不能再使用',
    ]);
  });
});
