import { clock, loader, storage } from '../../engine';
import { BaseImpl } from '../../framework/base/BaseImpl';
import { only } from '../../framework/base/only';
import { boot } from '../../framework/boot';
import { EngineUtil } from '../../framework/EngineUtil';
import type { UIPackageProxy } from '../../framework/packages/UIPackageProxy';
import { FW } from '../../framework/FW';
import { AsyncUtil } from '../../framework/utils/AsyncUtil';
import { LoadUtil } from '../../framework/utils/LoadUtil';
import { ResLoadUtil } from '../../framework/utils/ResLoadUtil';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { RefGame } from '../ref/RefGame';
import { EARLY_PACKAGES, WORLD_FILES, groupPackages } from './preloadOrder';

const UNKNOWN_VERSION = '_version_index_xxx_';

const SKETCHES = `${RefGame.resPath}sketches.atlas`;

const PICTURE = /\.(atlas|png|jpg)/;

/** Frames between two looks at whether the player is idle, and milliseconds without a touch after which he is. */
const IDLE_CHECK = 90;
const IDLE_TIME = 3000;
/** Milliseconds until the first file is fetched ahead, and between two of them: with an idle player, and with a busy one. */
const FIRST_PAUSE = 3000;
const IDLE_PAUSE = 999;
const BUSY_PAUSE = 3000;

/** Loads what will soon be needed: the first packages while the player enters the game, and all others while he is idle. */
export class ResMgr extends BaseImpl {
  static override readonly __cname: string = 'ResMgr';

  static get instance(): ResMgr {
    return only(ResMgr);
  }

  /** What the city shows first. */
  static readonly tlUIPkg = [
    'uncompressed',
    'common',
    'guide',
    'font',
    'font_bmfont',
    'mainCity',
    'main',
    'async',
    'build_ef_common',
    'ui_ef_common',
    'worldCityChangeAni',
  ];
  /** Under which the device keeps the version that was fetched ahead completely. */
  static readonly _needLoadResKey = 'needLoadRes';
  static loadTimeInterval = IDLE_PAUSE;
  static startAutoLoad = false;

  isLoadResBeforeEnterGame = false;
  private loads: readonly Promise<unknown>[] = [];
  private _isClickCanLoadRes = false;
  private _isNeedLoadRes: boolean | undefined;

  // ---- Addresses ----

  /** The files that draw the world's zones. */
  static getTlMapPath(): string[] {
    const ids = Game.RefMgr.RefWorldZone.getTlRef().map(({ data }) => data.mapId);
    return Array.from(new Set(ids), (id) => `${RefGame.resPath}world_${id}.json`);
  }

  static getResPathByBasePath(path: string): string {
    return loader.basePath + FW.getFilePathFormat(path);
  }

  /** A picture with nothing on it, for buttons that a host draws itself. */
  static getImgLucencyPath(): string {
    return ResMgr.getResPathByBasePath(`${RefGame.resPath}img_lucency.png`);
  }

  // ---- While the player enters ----

  /** Starts the loads, once; nobody needs to wait for them. */
  loadResBeforeEnterGame(): void {
    if (this.isLoadResBeforeEnterGame) return;
    this.isLoadResBeforeEnterGame = true;
    this.loads = ResMgr.tlUIPkg.map((name) => FW.PackageMgr.addUIPackage(name));
    void loadSketches();
  }

  async awaitResLoadEnd(): Promise<void> {
    const { loads } = this;
    if (!loads.length) return;
    await AsyncUtil.runTlPromise(loads, false);
    this.loads = [];
    for (const name of ResMgr.tlUIPkg) FW.PackageMgr.clearTextureResByPackageName(name);
  }

  // ---- Whether the player is idle ----

  onEnterInApp(): void {
    Game.addListener(EventCenterEventType.appClick, this, this.onAppClick);
    clock.frameLoop(IDLE_CHECK, this, this.checkFreeTime);
  }

  onExitInApp(): void {
    this.removeCheckFreeTimeEvent();
  }

  private onAppClick(): void {
    this._isClickCanLoadRes = false;
  }

  private checkFreeTime(): void {
    if (!this._isClickCanLoadRes && Date.now() - Game.lastClickTime > IDLE_TIME) {
      this._isClickCanLoadRes = true;
      this.log('checkFreeTime ok');
    }
    ResMgr.loadTimeInterval = this._isClickCanLoadRes ? IDLE_PAUSE : BUSY_PAUSE;
  }

  private removeCheckFreeTimeEvent(): void {
    clock.clear(this, this.checkFreeTime);
    Game.removeCallerListener(this);
  }

  /** Nothing that the player wants may wait for what is fetched ahead. */
  isCanLoad(): boolean {
    return (
      this._isClickCanLoadRes &&
      Game.isShow &&
      !Game.CtrlMgr.CtrlLoading.isShowLoading() &&
      !Game.TaskQueueMgr.taskQueue.getIsRunning() &&
      Game.AppNetwork.isCanSend() &&
      !ResLoadUtil.instance.viewLoadQueue.getIsRunning() &&
      !Game.onLogin &&
      !LoadUtil.isLoading()
    );
  }

  // ---- Which version is complete ----

  getResVersionIndex(): string {
    return boot._zqfn_version_index_ ?? UNKNOWN_VERSION;
  }

  isNeedLoadRes(): boolean {
    if (this._isNeedLoadRes !== undefined) return this._isNeedLoadRes;
    const version = this.getResVersionIndex();
    const complete = storage.get(ResMgr._needLoadResKey);
    this._isNeedLoadRes = version === UNKNOWN_VERSION || complete !== version;
    this.warn(`isNeedLoadRes ${complete} ${this._isNeedLoadRes}`);
    return this._isNeedLoadRes;
  }

  saveNeedLoadResFinish(): void {
    storage.set(ResMgr._needLoadResKey, this.getResVersionIndex());
  }

  // ---- While the player is idle ----

  /** Fetches all that the game may show, one file after another, once for each version. */
  async autoLoadRes(): Promise<void> {
    if (ResMgr.startAutoLoad) return;
    ResMgr.startAutoLoad = true;
    this.warn('=== autoLoadRes');
    if (FW.SdkConfig.isTestQuDao() && EngineUtil.onPC) return this.log('autoLoadRes false');
    if (!this.isNeedLoadRes()) return this.warn('isNeedLoadRes false');
    const { main, late } = groupPackages(FW.PackageMgr.getUIPackageProxyMap().keys);

    await FW.Task.delay(FIRST_PAUSE);
    const isComplete =
      (await this.loadPart('FirstPkg', () => this.autoLoadUIPackage(EARLY_PACKAGES))) &&
      (await this.loadPart('tlRes', () => this.autoLoadResByType([...WORLD_FILES, ...ResMgr.getTlMapPath()]))) &&
      (await this.loadWorld()) &&
      (await this.loadPart('ui', () => this.autoLoadUIPackage(main)));
    if (!isComplete) return;
    await this.autoLoadUIPackage(late);
    this.saveNeedLoadResFinish();
    this.removeCheckFreeTimeEvent();
    this.log('autoLoadRes end ui delay');
  }

  // These answer false when the game must end

  private async loadPart(name: string, load: () => Promise<boolean>): Promise<boolean> {
    if (Game.mustExit || !(await load())) return false;
    this.log(`autoLoadRes end ${name}`);
    await this.pause();
    return !Game.mustExit;
  }

  private async loadWorld(): Promise<true> {
    const start = Date.now();
    const world = await Game.CtrlMgr.getCtrlWorld();
    this.log(`autoLoadRes end world1: ${Date.now() - start}`);
    await world?.getTileMap();
    this.log(`autoLoadRes end world2: ${Date.now() - start}`);
    return true;
  }

  async autoLoadUIPackage(names: readonly string[]): Promise<boolean> {
    for (const name of names) {
      const proxy = FW.PackageMgr.getUIPackageProxy(name);
      if (!proxy || proxy.get()) continue;
      if (!(await this.untilFree())) return false;
      await fetchPackage(proxy);
      this.log(`autoLoadRes: ${name}`);
      await this.pause();
      FW.PackageMgr.clearTextureResByPackageName(name);
    }
    return true;
  }

  async autoLoadResByType(urls: readonly string[]): Promise<boolean> {
    for (const url of urls) {
      if (LoadUtil.isLoadedByUrl(url)) continue;
      if (!(await this.untilFree())) return false;
      await LoadUtil.load(url);
      this.log(`autoLoadRes: ${url}`);
      await this.pause();
      if (PICTURE.test(url)) loader.free(url);
    }
    return true;
  }

  private async untilFree(): Promise<boolean> {
    await FW.Task.waitUntil(() => Game.mustExit || this.isCanLoad());
    return !Game.mustExit;
  }

  private pause(): Promise<void> {
    return FW.Task.delay(ResMgr.loadTimeInterval);
  }
}

/** They are there before the pictures that they stand in for, and stay. */
async function loadSketches(): Promise<void> {
  await loader.load(SKETCHES);
  loader.lock(SKETCHES);
}

/** One whose files can't be had is left to whoever needs it, since that would be waited for until they are there. */
async function fetchPackage(proxy: UIPackageProxy): Promise<void> {
  const description = { address: proxy.getDescFileUrl(), kind: 'bytes' } as const;
  for (const { address, kind } of [description, ...proxy.getTlImgUrl()]) {
    await LoadUtil.load(address, kind);
    if (!LoadUtil.isLoadedByUrl(address)) return;
  }
  await FW.PackageMgr.addUIPackage(proxy.packageName);
}
