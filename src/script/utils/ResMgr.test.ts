/*
 * Checks what ResMgr loads ahead, in which order and when, against a false network and a false
 * package manager. Before each test the parts of FW and Game that ResMgr asks are replaced, and a
 * fresh ResMgr begins to watch for touches. The tests then move the engine's clock by hand and
 * compare the names of the files that were asked for. All that is replaced is shared with other
 * tests, so it is put back when each one ends.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { clock, faults, host, loader, storage } from '../../engine';
import { logSink } from '../../framework/base/log';
import { boot } from '../../framework/boot';
import { TDic } from '../../framework/collection/TDic';
import { FW } from '../../framework/FW';
import { SdkConfig } from '../../framework/sdk/SdkConfig';
import { Task } from '../../framework/task/Task';
import { EventCenter, EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { groupPackages } from './preloadOrder';
import { ResMgr } from './ResMgr';

/** In the order of the index. */
const PACKAGES = ['shopAsyn', 'battle', 'mainCity', 'effect_burn', 'pay'];
const WORLD = ['img_world_surface.atlas', 'img_world_stone.atlas', 'mapImageInfo.json'];

let resources: ResMgr;
let fetched: string[];
let lost: string[];

beforeEach(() => {
  const { AppNetwork, CtrlMgr, EventCenter: events, RefMgr, TaskQueueMgr } = Game;
  const { PackageMgr, GamePanelMgr, SdkConfig: channel, Task: task } = FW;
  const { fetch } = host;
  fetched = [];
  lost = [];
  // Notes only the last part of the address, and answers 404 for names in lost. These are looked
  // up at each request, so a test may change them at any time.
  host.fetch = async (address) => {
    fetched.push(address.replace(/^.*\//, ''));
    return lost.includes(fetched.at(-1)!) ? new Response('', { status: 404 }) : new Response('{}');
  };
  // A package counts as loaded once addUIPackage was called for it, and autoLoadUIPackage then
  // passes it over. One whose description is lost never gets that far.
  const loaded = new Set<string>();
  const packages = new TDic<object>();
  for (const packageName of PACKAGES)
    packages.set(packageName, {
      packageName,
      get: () => loaded.has(packageName),
      getDescFileUrl: () => `ui/${packageName}.txt`,
      getTlImgUrl: () => [],
    });
  Object.assign(FW, {
    PackageMgr: {
      getUIPackageProxyMap: () => packages,
      getUIPackageProxy: (name: string) => packages.get(name),
      addUIPackage: async (name: string) => void loaded.add(name),
      clearTextureResByPackageName() {},
    },
    GamePanelMgr: { getGamePanelByClassName: () => undefined },
    SdkConfig: new SdkConfig(),
    Task: Task.instance,
  });
  Object.assign(Game, {
    AppNetwork: { isCanSend: () => true },
    CtrlMgr: { CtrlLoading: { isShowLoading: () => false }, getCtrlWorld: async () => undefined },
    EventCenter: new EventCenter(),
    RefMgr: { RefWorldZone: { getTlRef: () => [1, 1, 2].map((mapId) => ({ data: { mapId } })) } },
    TaskQueueMgr: { taskQueue: { getIsRunning: () => false } },
  });
  // checkFreeTime compares Date.now() with the last click, so both must follow the clock that the
  // tests move.
  vi.spyOn(Date, 'now').mockImplementation(() => clock.now);
  vi.spyOn(logSink, 'write').mockReturnValue();
  vi.spyOn(faults, 'complain').mockReturnValue();
  vi.stubGlobal('_zqfn_version_index_', 'rv_1');
  // Other tests may have loaded some
  forgetFiles();
  restart();
  onTestFinished(() => {
    resources.onExitInApp();
    forgetFiles();
    // Otherwise the next test would find its version complete already and fetch nothing.
    storage.remove(ResMgr._needLoadResKey);
    host.fetch = fetch;
    Object.assign(FW, { PackageMgr, GamePanelMgr, SdkConfig: channel, Task: task });
    Object.assign(Game, { AppNetwork, CtrlMgr, EventCenter: events, RefMgr, TaskQueueMgr });
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });
});

/**
 * Files that the loader still holds are skipped by autoLoadResByType and would be absent from
 * fetched.
 */
function forgetFiles(): void {
  for (const name of PACKAGES) loader.drop(`ui/${name}.txt`);
  for (const name of [...WORLD, 'world_1.json', 'world_2.json']) loader.drop(`res/public/${name}`);
}

/** As when the page is opened again. */
function restart(): void {
  // There is none before the first test. An older one must stop its frame loop, or it would go on
  // setting the shared loadTimeInterval.
  resources?.onExitInApp();
  resources = new ResMgr();
  // It is static and stays true after a run, so autoLoadRes would return at once even on a new
  // instance.
  ResMgr.startAutoLoad = false;
  Game.lastClickTime = clock.now;
  resources.onEnterInApp();
}

/**
 * The event takes back the leave to load at once, and the new time keeps checkFreeTime from giving
 * it again for three seconds.
 */
function touch(): void {
  Game.lastClickTime = clock.now;
  Game.dispatchEvent(EventCenterEventType.appClick);
}

it('fetches everything once for each version, and goes on when a file is lost', async () => {
  lost = ['battle.txt', 'mapImageInfo.json'];
  const load = async (): Promise<string[]> => {
    restart();
    fetched = [];
    // Not awaited yet, since its pauses only pass while the clock is moved.
    const end = resources.autoLoadRes();
    await advance(60_000);
    await end;
    return fetched;
  };
  const early = ['battle.txt', ...WORLD, 'world_1.json', 'world_2.json'];
  // The lost battle.txt is asked for twice, as an early package and again among the main ones,
  // because it was never added. The lost world file has only one turn. effect_burn is in no group
  // and isn't fetched.
  expect(await load()).toEqual([...early, 'pay.txt', 'battle.txt', 'mainCity.txt', 'shopAsyn.txt']);
  expect(storage.get('needLoadRes')).toBe('rv_1');
  expect(await load()).toEqual([]);
  boot._zqfn_version_index_ = 'rv_2';
  // The stored rv_1 no longer matches, so the search starts again, and battle at least is still
  // not loaded.
  expect(await load()).not.toEqual([]);
});

it('leaves the line to a player who does something', async () => {
  const end = resources.autoLoadRes();
  for (let i = 0; i < 10; i++) {
    await advance(1000);
    touch();
  }
  expect(fetched).toEqual([]);
  // The next look after three seconds without a touch
  await advance(3000);
  expect(fetched).toEqual([]);
  await advance(3100);
  // Only one, because a pause after the package and another after its part come before the next
  // file.
  expect(fetched).toHaveLength(1);
  touch();
  await advance(2900);
  expect(fetched).toHaveLength(1);
  // Ends the wait in untilFree with false, so autoLoadRes returns without storing the version as
  // complete.
  Game.mustExit = true;
  onTestFinished(() => void (Game.mustExit = false));
  await advance(3100);
  await end;
  expect([fetched.length, storage.get('needLoadRes')]).toEqual([1, undefined]);
});

it('starts what the city needs once, and doesn’t mind what is missing', async () => {
  const add = vi.spyOn(FW.PackageMgr, 'addUIPackage').mockRejectedValueOnce(new Error('broken'));
  const free = vi.spyOn(FW.PackageMgr, 'clearTextureResByPackageName');
  vi.spyOn(faults, 'handle').mockReturnValue();
  for (let entry = 0; entry < 2; entry++) resources.loadResBeforeEnterGame();
  await resources.awaitResLoadEnd();
  // Two entries add each package once, and the textures of the one that failed are freed like the
  // others.
  expect([add.mock.calls.flat(), free.mock.calls.flat()]).toEqual([ResMgr.tlUIPkg, ResMgr.tlUIPkg]);
});

it('knows in which order packages may be needed', () => {
  const names = 'gm skill_a commonAsyn mainCity effect_skill_tip common soldier_1 a_build test effect_huodong_xinnian pay';
  // The order is that of need, not of the names given: gm comes first there and sixth here.
  // effect_skill_tip and soldier_1 are in neither list.
  expect(groupPackages(names.split(' '))).toEqual({
    main: ['common', 'pay', 'mainCity', 'a_build', 'skill_a', 'gm', 'test'],
    late: ['commonAsyn', 'effect_huodong_xinnian'],
  });
});
