import { complain, loader, stopTweens } from '../../engine';
import type { Package, UIObject, ViewAt } from '../../uikit';
import { BaseImpl } from '../base/BaseImpl';
import { only } from '../base/only';
import { TDic } from '../collection/TDic';
import { timed } from '../utils/timed';
import { LOADING_FOLDER, readBlock, readIds, readLoadingIndex, readMainIndex, readRanges } from './packageIndex';
import type { PackageIds } from './packageIndex';
import { MAIN_FOLDER } from './UIPackageProxy';
import type { UIPackageProxy } from './UIPackageProxy';

declare module '../../uikit/UIObject' {
  interface UIObject {
    /** The address it was made from, under which the pool keeps it. */
    resourceURL2?: string;
    /** Lies in the pool. */
    __isViewRecover?: boolean;
    /** When it came there, in milliseconds of the wall clock. */
    __recoverPoolTime?: number;
  }
}

/** Length of a package's id, and of "ui://" before it. */
const ID_LENGTH = 8;
const SCHEME_LENGTH = 5;

/** Knows every UI package, loads it when something first needs it, and keeps the pool of views. */
export class PackageMgr extends BaseImpl {
  static override readonly __cname: string = 'PackageMgr';

  /** Packages that picture loaders have asked for. */
  static readonly tmPkgDepend = new Set<string>();
  private static readonly _tlUIPool = new TDic<UIObject[]>();

  static get instance(): PackageMgr {
    return only(PackageMgr);
  }

  /** Whether an image holds the pictures of a package, which frees them itself. */
  static isAtlas(address: string): boolean {
    return address.startsWith(MAIN_FOLDER) || address.startsWith(LOADING_FOLDER);
  }

  /** Views that wait for their next use, by address. */
  static getUIPool(): TDic<UIObject[]> {
    return PackageMgr._tlUIPool;
  }

  /** Recorded for the logs; no release asks for it. */
  readonly ignoreClean = new Set<string>();

  private readonly uiPackageProxyMap = new TDic<UIPackageProxy>();
  private tmPkgInfo: PackageIds | undefined;
  private aheadData: Promise<void> | undefined;
  private mainData: Promise<void> | undefined;
  private describing = false;

  // ---- Start ----

  /** Gets to know the packages of the loading screens. */
  initAheadData(): Promise<void> {
    return (this.aheadData ??= timed('PackageMgr_initAheadData', async () => this.know(await readLoadingIndex())));
  }

  /** Gets to know all other packages. */
  init(): Promise<void> {
    return (this.mainData ??= timed('PackageMgr_init', async () => {
      const [packages, ids] = await Promise.all([this.step('ui1', readMainIndex), this.step('ui4', readIds)]);
      this.know(packages);
      this.tmPkgInfo = ids;
    }));
  }

  /** Fetches the descriptions of all packages in one go, so that those needed later come without a request of their own. */
  async initUIdescone(): Promise<void> {
    if (this.describing) return;
    this.describing = true;
    await timed('PackageMgr_initUIdescone', async () => {
      const [ranges, block] = await Promise.all([this.step('ui2', readRanges), this.step('ui3', readBlock)]);
      if (!ranges) return this.warn('uidesconeIdxPath null');
      if (!block) return;
      this.log(`uidescone len: ${block.length}`);
      // Copies, or each of them would keep the whole block in memory
      for (const [name, [first, last]] of Object.entries(ranges)) this.keep(name, block.slice(first, last + 1));
    });
  }

  private async step<T>(name: string, read: () => Promise<T>): Promise<T> {
    this.startupLog(name);
    const start = Date.now();
    const result = await timed(`PackageMgr_${name}`, read);
    this.startupLog(`${name} ok`);
    this.log(`${name} ok: ${Date.now() - start}`);
    return result;
  }

  private know(packages: readonly UIPackageProxy[]): void {
    for (const each of packages) this.uiPackageProxyMap.set(each.packageName, each);
  }

  /** Lays a description where its package will look for it. */
  private keep(name: string, description: Uint8Array): void {
    const address = this.getUIPackageProxy(name)?.getDescFileUrl();
    if (address === undefined) this.error(`uiPackageProxy null: ${name}`);
    else if (loader.get(address)) this.warn(`uideschavedownloaded: ${address}`);
    else loader.put(address, description);
  }

  // ---- Packages ----

  /** The package, once its files are loaded; nothing for a name that no index has. */
  async addUIPackage(name: string, report = false): Promise<Package | undefined> {
    const proxy = this.getUIPackageProxy(name);
    if (!proxy) {
      if (report) this.error(`addUIPackage: ${name}`);
      return undefined;
    }
    if (!proxy.get()) await proxy.preload();
    return proxy.get();
  }

  /** The package if it is there. */
  getUIPackage(name: string, report = false): Package | undefined {
    const proxy = this.getUIPackageProxy(name);
    if (!proxy && report) this.error(`getUIPackage: ${name}`);
    return proxy?.get();
  }

  getUIPackageByUrl(address: string, report = false): Package | undefined {
    const proxy = this.getUIPackageProxyByUrl(address);
    if (!proxy && report) this.error(`getUIPackageByUrl: ${address}`);
    return proxy?.get();
  }

  isPackageLoaded(name: string): boolean {
    return !!this.getUIPackage(name);
  }

  isPackageLoadedByUrl(address: string): boolean {
    return !!this.getUIPackageByUrl(address);
  }

  getUIPackageProxy(name: string): UIPackageProxy | undefined {
    return this.uiPackageProxyMap.get(name);
  }

  getUIPackageProxyByUrl(address: string | undefined): UIPackageProxy | undefined {
    const name = this.getPackageNameByUrl(address);
    return name === undefined ? undefined : this.getUIPackageProxy(name);
  }

  /** All packages by name, in the order of the index. */
  getUIPackageProxyMap(): TDic<UIPackageProxy> {
    return this.uiPackageProxyMap;
  }

  /** The address is "ui://package/item", or "ui://" + package id + item id. */
  getPackageNameByUrl(address: string | undefined): string | undefined {
    const start = address ? address.indexOf('//') + 2 : 0;
    if (!address || start < 2) return undefined;
    const end = address.indexOf('/', start);
    if (end >= 0) return address.slice(start, end);
    if (address.length > SCHEME_LENGTH + ID_LENGTH)
      return this.getPkgNameByPkgId(address.slice(SCHEME_LENGTH, SCHEME_LENGTH + ID_LENGTH));
    this.error(`pkgName null: ${address}`);
    return undefined;
  }

  getPkgNameByPkgId(id: string): string | undefined {
    if (this.tmPkgInfo) return Object.hasOwn(this.tmPkgInfo, id) ? this.tmPkgInfo[id]!.n : undefined;
    this.warn(id);
    this.error('tmPkgInfo null');
    return undefined;
  }

  // ---- Components ----

  /** A new component, its package loaded first when needed. */
  async createObject<A extends string>(address: A): Promise<ViewAt<A> | undefined> {
    const { proxy, name } = this.placeOf(address);
    const object = finished(await proxy?.createObject(name), address);
    if (!object) complain(`No package has ${address}`);
    return object;
  }

  /** The same at once; nothing while the package isn't loaded. */
  createObject2<A extends string>(address: A, report = true): ViewAt<A> | undefined {
    const { proxy, name } = this.placeOf(address);
    const object = finished(proxy?.createObject2(name), address);
    if (!object && report) this.error(address);
    return object;
  }

  /** A pooled component of the address, else a new one, its package loaded first when needed. */
  async getOrCreateObject<A extends string>(address: A): Promise<ViewAt<A> | undefined> {
    return this.getFromPool(address) ?? this.createObject2(address, false) ?? this.createObject(address);
  }

  /** The same at once; nothing while the package isn't loaded. */
  getOrCreateObject2<A extends string>(address: A): ViewAt<A> | undefined {
    return this.getFromPool(address) ?? this.createObject2(address);
  }

  createCom<A extends string>(address: A): Promise<ViewAt<A> | undefined> {
    return this.createObject(address);
  }

  createCom2<A extends string>(address: A, report = true): ViewAt<A> | undefined {
    return this.createObject2(address, report);
  }

  getOrCreateCom<A extends string>(address: A): Promise<ViewAt<A> | undefined> {
    return this.getOrCreateObject(address);
  }

  getOrCreateCom2<A extends string>(address: A): ViewAt<A> | undefined {
    return this.getOrCreateObject2(address);
  }

  /** Keeps the textures of a package while the object is on the stage, by default those of the package it was made from. */
  setPkgGObject(object: UIObject, name = object.resourcePkgName ?? ''): void {
    this.getUIPackageProxy(name)?.setGObject(object);
  }

  setPkgGObjectByUrl(object: UIObject, address: string): void {
    this.getUIPackageProxyByUrl(address)?.setGObject(object);
  }

  private placeOf(address: string): { proxy?: UIPackageProxy; name: string } {
    const [, folder = '', name = ''] = /\/\/([^/]*)\/(.*)$/s.exec(address) ?? [];
    return { proxy: this.getUIPackageProxy(folder), name };
  }

  // ---- The pool ----

  getFromPool<A extends string>(address: A): ViewAt<A> | undefined {
    const object = PackageMgr._tlUIPool.get(address)?.pop();
    if (!object) return undefined;
    object.__isViewRecover = false;
    if (object.destroyed) {
      this.error('getFromPool destroyed 节点已经销毁 不能再使用');
      return undefined;
    }
    countUse(object);
    return object as ViewAt<A>;
  }

  /** Gives a component back to the pool of its address. */
  returnToPool2(object: UIObject | null | undefined): void {
    if (!object) this.error('returnToPool2 gobj == null 节点为空 不能回池');
    else if (!object.resourceURL2) this.error('returnToPool2 objectName == null 不能回池');
    else this.returnToPool(object.resourceURL2, object);
  }

  returnToPool(address: string, object: UIObject | null | undefined): void {
    if (!object) return this.error('returnToPool gobj == null 节点为空 不能回池');
    if (object.destroyed) return this.error('returnToPool destroyed 节点已经销毁 不能回池');
    if (object.parent?.destroyed) return this.error('returnToPool parent.destroyed 节点已经销毁 不能回池');
    object.removeFromParent();
    if (!object.displayObject) return this.error('returnToPool displayObject == null 节点为空');
    object.displayObject.removeFromParent();
    if (object.__isViewRecover) return this.warn(`repetition recoverPool url = ${address}`);
    refresh(object);
    const pool = PackageMgr._tlUIPool;
    if (!pool.has(address)) pool.set(address, []);
    pool.get(address)!.push(object);
    object.__isViewRecover = true;
    object.__recoverPoolTime = Date.now();
  }

  // ---- Textures ----

  /** Frees the textures of every package that nothing on the stage is made of, but for those that are to be kept. */
  clearTextureResAll(keep: Readonly<Record<string, boolean>> = {}, forced = false): void {
    this.uiPackageProxyMap.work((proxy, name) => {
      if (!Object.hasOwn(keep, name) || !keep[name]) proxy.clearTextureRes(forced);
    });
  }

  clearTextureResByPackageName(name: string, forced = false): void {
    this.getUIPackageProxy(name)?.clearTextureRes(forced);
  }

  clearTextureResByUrl(address: string | undefined, forced = false): void {
    if (address) this.getUIPackageProxyByUrl(address)?.clearTextureRes(forced);
  }

  isHaveUseTexture(address: string): boolean | undefined {
    return address ? this.getUIPackageProxyByUrl(address)?.isHaveUseTexture() : false;
  }

  setIgnoreCleanPackageName(names: readonly string[]): void {
    for (const name of names) this.ignoreClean.add(name);
  }

  showLog(): void {
    this.log('ui依赖资源:', PackageMgr.tmPkgDepend);
  }
}

function finished<A extends string>(object: UIObject | undefined, address: A): ViewAt<A> | undefined {
  if (!object) return undefined;
  countUse(object);
  object.resourceURL2 = address;
  object.displayObject!.label = address;
  return object as ViewAt<A>;
}

/** Delayed work of an earlier use finds another count, and leaves the component alone. */
const countUse = (object: UIObject): void => object.setUserData('_objUseTime', object.getObjUseTime() + 1);

/** What moved it in its last use must neither go on nor be seen in the next. */
function refresh(object: UIObject): void {
  stopTweens(object);
  object.alpha = 1;
  object.setScale(1);
  object.rotation = 0;
}
