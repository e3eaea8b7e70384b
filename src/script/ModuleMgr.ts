import { BaseImpl } from '../framework/base/BaseImpl';
import { only } from '../framework/base/only';
import { boot, bootValue } from '../framework/boot';
import { FW } from '../framework/FW';
import { Task } from '../framework/task/Task';
import { AsyncUtil } from '../framework/utils/AsyncUtil';
import { RETRY_PAUSE } from '../framework/utils/retryPause';
import { timed } from '../framework/utils/timed';
import { veiled } from './controller/loading/veiled';
import { Game } from './Game';

/** Milliseconds after which a library that hasn't arrived counts as lost. */
const LIBRARY_TIME = 5000;

/** Brings a bundle on hosts that pack them separately; 0 tells that it is there. */
type LoadSubpackage = (name: string, done: (code: number) => void) => void;

/** What the boot scripts tell of a bundle or a group of libraries, each under a name that ends with the group's. */
interface Published {
  load_lib: () => void;
  is_load_lib: () => boolean;
  /** Name of a global that is set once all has arrived. */
  load_lib_libFlag: string;
  load_lib_path: string;
}

/** "load_lib" of "zip" stands in `load_lib_sub_zip`, its path in `load_lib_sub_path_zip`. */
function published<K extends keyof Published>(what: K, name: string): Published[K] | undefined {
  const [, start, end = ''] = /^((?:is_)?load_lib)(_\w+)?$/.exec(what)!;
  return bootValue(`${start}_module${end}_${name}`) ?? bootValue(`${start}_sub${end}_${name}`);
}

/** Tells whether all scripts of a group have run; nothing for a library that says nothing of itself. */
function readyTest(name: string, flagName?: string): (() => boolean) | undefined {
  const test = flagName ? undefined : published('is_load_lib', name);
  if (test) return test;
  const flag = flagName ?? published('load_lib_libFlag', name) ?? (ModuleMgr.isModule(name) ? `${name}_LibReadyFlag` : undefined);
  return flag === undefined ? undefined : () => !!bootValue(flag);
}

/** Loads code when it is first needed: the bundles of features, whose names begin with "module", and groups of libraries. */
export class ModuleMgr extends BaseImpl {
  static override readonly __cname: string = 'ModuleMgr';

  static get instance(): ModuleMgr {
    return only(ModuleMgr);
  }

  private readonly ready = new Set<string>();
  private readonly running = new Map<string, Promise<boolean>>();
  private readonly arrived = new Set<string>();
  private readonly libraries = new Set<string>();

  static isModule(name: string): boolean {
    return name.startsWith('module');
  }

  isModuleReady(name: string): boolean {
    return this.ready.has(name);
  }

  /** Some bundle is on its way. */
  get isAwaitModule(): boolean {
    return this.running.size > 0;
  }

  // ---- Bundles ----

  /** Completes with true once the bundle has registered its controllers. Whoever asks meanwhile waits for the same load. */
  async loadModule(name: string, flagName?: string): Promise<boolean> {
    if (this.isModuleReady(name)) return true;
    if (ModuleMgr.isModule(name) && !Game.GameUtil.isAfterEnterScene) this.error(`还没进场景,模块加载太早:${name} loadModule `);
    const other = this.running.get(name);
    if (other) {
      this.warn(`loadModule early start: ${name}`);
      await other.catch(() => {});
      this.log(`loadModule early end: ${name}`);
      return this.isModuleReady(name);
    }
    const load = Promise.resolve()
      .then(() => this.fetchAndRun(name, flagName))
      .finally(() => this.running.delete(name));
    this.running.set(name, load);
    return load;
  }

  private async fetchAndRun(name: string, flagName: string | undefined): Promise<boolean> {
    const title = `${name} loadModule `;
    const isThere = boot._is_vscode_ === 1 && boot._code_module_ === 0 && ModuleMgr.isModule(name);
    FW.showStageLogText(`${title}start`);
    const load = async (): Promise<boolean> => {
      const loaded = isThere || (await timed(`${title}load`, () => this.loadSubpackage(name, flagName)));
      if (loaded) await this.takeUp(name);
      else {
        this.error(`${title}not ok`);
        FW.showStageLogText(`${title}not ok`);
      }
      return loaded;
    };
    return veiled(`loadModule_${name}`, load).finally(() => FW.showStageLogText(`${title}end`));
  }

  /** Runs a bundle's main module and waits until that has registered everything. */
  private async takeUp(name: string): Promise<void> {
    const title = `${name} loadModule runModule`;
    FW.setLoadTimeStart(title);
    if (ModuleMgr.isModule(name)) {
      this.runModule(`${name}/${name}Main`);
      await Task.instance.waitUntil(() => !!bootValue(`${name}Main_LibReadyFlag`));
    }
    this.ready.add(name);
    FW.setLoadTimeEnd(title);
  }

  runModule(id: string): void {
    boot.require_main?.(id);
  }

  /** Completes with true once the scripts of a bundle or library are there, and waits for them as long as it takes. */
  async loadSubpackage(name: string, flagName?: string): Promise<boolean> {
    const title = `${name} loadSubpackage `;
    if (this.arrived.has(name)) return true;
    FW.setLoadTimeStart(`${title}load`);
    const load = published('load_lib', name);
    const byHost = bootValue<LoadSubpackage>('gLoadSubpackage');
    if (load) load();
    else if (byHost)
      await AsyncUtil.runUntil(() => new Promise((done) => byHost(name, (code) => done(code === 0))), 0, RETRY_PAUSE);
    else this.autoLoadSubpackage(name);
    await this.checkLibFlag(name, flagName);
    FW.setLoadTimeEnd(`${title}load`);
    FW.showStageLogText(`${title}end`);
    this.arrived.add(name);
    return true;
  }

  /** Asks for a bundle's file, and again when it got lost on its way. */
  private autoLoadSubpackage(name: string): void {
    const file = FW.getFilePathFormat(published('load_lib_path', name) ?? `libs/app/bundle${name}.js`);
    FW.showStageLogText(`${name} autoLoadSubpackage ${file}`);
    boot.check_load_lib_module?.(() => boot.loadLib?.(file), readyTest(name) ?? (() => true));
  }

  private async checkLibFlag(name: string, flagName: string | undefined): Promise<void> {
    const isReady = readyTest(name, flagName);
    if (isReady) await Task.instance.waitUntil(isReady);
    else this.error(`${name} checkLibFlag isFunc null`);
  }

  // ---- Libraries ----

  /** Completes with false for an unknown group, and when its scripts don't arrive in time: the next call asks again. */
  async loadModuleByName(name: string, flagName?: string): Promise<boolean> {
    const title = `${name} loadModuleByName `;
    if (this.libraries.has(name)) return true;
    const load = published('load_lib', name);
    if (!load) {
      this.warn(`${title}func null`);
      return false;
    }
    const isReady = readyTest(name, flagName) ?? ((): boolean => !!bootValue(`${name}_LibReadyFlag`));
    FW.setLoadTimeStart(title);
    load();
    await Task.instance.waitUntil(isReady, null, 1, LIBRARY_TIME);
    FW.setLoadTimeEnd(title);
    if (!isReady()) return false;
    FW.showStageLogText(`${title}end`);
    this.libraries.add(name);
    return true;
  }

  /** For those who can't go on without it: asks until it is there. False for a group that the boot doesn't offer. */
  async needLibrary(name: string): Promise<boolean> {
    if (!published('load_lib', name)) return this.loadModuleByName(name);
    await AsyncUtil.runUntil(() => this.loadModuleByName(name), 0, RETRY_PAUSE);
    return true;
  }
}
