/*
 * Checks how controllers and libraries are loaded on demand, by running the real ModuleMgr and
 * CtrlMgr getters against stubbed page globals. Each test asks for a controller or library, moves
 * time on, and compares the recorded file requests, open veils and main module calls. These
 * records and the fields of Game are shared, so they are set anew before each test and the former
 * Game fields are put back afterwards.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { loadUntilReady } from '../../boot/loader/poller';
import { advance } from '../../tests/kit';
import { logSink } from '../framework/base/log';
import { CtrlImpl } from './controller/CtrlImpl';
import { CtrlMgr } from './controller/CtrlMgr';
import { Game } from './Game';
import type { GameUtil } from './GameUtil';
import { ModuleMgr } from './ModuleMgr';

class CtrlHero extends CtrlImpl {
  static override readonly __cname: string = 'CtrlHero';
  static readonly instance = new CtrlHero();
}

let veil: string[];
let asked: string[];
let controllers: CtrlMgr;
const main = vi.fn<() => void>();

beforeEach(() => {
  const { CtrlMgr: formerControllers, ModuleMgr: formerModules, GameUtil: formerGame } = Game;
  veil = [];
  asked = [];
  // Date and setTimeout stay out of the fake set, so a test that depends on Date.now has to mock
  // it itself.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'performance'] });
  vi.spyOn(logSink, 'write').mockReturnValue();
  // Plays the bundle's main module: it registers the controller first and only then raises the
  // flag that says it has run.
  main.mockReset().mockImplementation(() => {
    Game.CtrlMgr.initCtrl(CtrlHero);
    vi.stubGlobal('moduleHeroMain_LibReadyFlag', 1);
  });
  // Only this bundle counts as built, which is why asking for the league controller below yields
  // undefined without a request or a veil.
  vi.stubGlobal('featureBundles', ['moduleHero']);
  vi.stubGlobal('check_load_lib_module', loadUntilReady);
  vi.stubGlobal('loadLib', (file: string) => asked.push(file));
  vi.stubGlobal('require_main', main);
  // Made from the prototype without running the constructor, so the manager owns just the fields
  // given here.
  controllers = Object.assign(Object.create(CtrlMgr.prototype) as CtrlMgr, {
    tlModule: [],
    CtrlLoading: {
      showLoading: (key: string) => veil.push(key),
      // Takes out one entry per call, so a veil shown twice but removed once would remain in the
      // list and fail the test.
      removeLoadingByKey: (key: string) => veil.splice(veil.indexOf(key), 1),
    },
  });
  Object.assign(Game, { CtrlMgr: controllers, ModuleMgr: new ModuleMgr(), GameUtil: { isAfterEnterScene: true } as GameUtil });
  onTestFinished(() => {
    Object.assign(Game, { CtrlMgr: formerControllers, ModuleMgr: formerModules, GameUtil: formerGame });
    vi.useRealTimers();
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });
});

const arrive = (): unknown => vi.stubGlobal('moduleHero_LibReadyFlag', 1);

/** Lets time pass for those who wait by the page's timers as well as by the clock. */
async function pass(milliseconds: number): Promise<void> {
  vi.advanceTimersByTime(milliseconds);
  await advance(100);
}

it('loads a bundle once for all who ask for its controllers, and asks again for a lost file', async () => {
  const found = Promise.all([controllers.getCtrlHero(), controllers.getCtrlHero()]);
  await pass(0);
  await pass(7000);
  expect([asked, veil, Game.ModuleMgr.isAwaitModule]).toEqual([
    ['libs/app/bundlemoduleHero.js'],
    ['loadModule_moduleHero'],
    true,
  ]);
  // At 7000 ms there was still one request; by 9000 ms in total the file has been asked for a
  // second time.
  await pass(2000);
  expect(asked).toHaveLength(2);
  expect(main).not.toHaveBeenCalled();
  arrive();
  await pass(100);
  expect(await found).toEqual([CtrlHero.instance, CtrlHero.instance]);
  expect(await controllers.getCtrlHero()).toBe(CtrlHero.instance);
  expect([main.mock.calls, asked.length, veil, Game.ModuleMgr.isAwaitModule]).toEqual([
    [['moduleHero/moduleHeroMain']],
    2,
    [],
    false,
  ]);
});

it('has no controller of a bundle that is not built', async () => {
  expect(await controllers.getCtrlLeague()).toBeUndefined();
  expect([asked, veil]).toEqual([[], []]);
});

it('lets go of the game when a main module fails, and runs it again for the next who asks', async () => {
  // Throws for the first call only; the later request falls back to the implementation from the
  // setup and succeeds.
  main.mockImplementationOnce(() => {
    throw new Error('no hero');
  });
  arrive();
  const results = Promise.allSettled([controllers.getCtrlHero(), controllers.getCtrlHero()]);
  await pass(100);
  expect(await results).toMatchObject([{ status: 'rejected' }, { status: 'fulfilled', value: undefined }]);
  expect([veil, Game.ModuleMgr.isAwaitModule]).toEqual([[], false]);
  const again = controllers.getCtrlHero();
  await pass(100);
  expect(await again).toBe(CtrlHero.instance);
});

it('counts a library as loaded only once it is there', async () => {
  const load = vi.fn();
  let isThere = false;
  let now = Date.now();
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  vi.stubGlobal('load_lib_sub_matter', load);
  vi.stubGlobal('is_load_lib_sub_matter', () => isThere);
  const ask = async (): Promise<boolean> => {
    const result = Game.ModuleMgr.loadModuleByName('matter');
    await advance(50);
    // Moves the mocked clock past five seconds between two advances, so a wait measured by
    // Date.now can run out.
    now += 5001;
    await advance(50);
    return result;
  };
  expect(await ask()).toBe(false);
  isThere = true;
  expect([await ask(), await ask()]).toEqual([true, true]);
  // Three asks make two loads: the failed one is repeated, the successful one is not.
  expect(load).toHaveBeenCalledTimes(2);
});

it('tells at once that the boot has no such library', async () => {
  expect(await Game.ModuleMgr.needLibrary('matter')).toBe(false);
});
