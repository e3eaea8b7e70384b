import { guarded } from '../../engine';
import { itemAt } from '../../uikit';
import type { Loader } from '../../uikit';
import { BaseImpl } from '../base/BaseImpl';
import { isGone } from '../base/destroyable';
import { FairyMgr } from '../fgui/FairyMgr';
import { TaskQueue } from '../task/TaskQueue';

/** Loads UI packages, one after another, for those who can't wait themselves. */
export class ResLoadUtil extends BaseImpl {
  static override readonly __cname: string = 'ResLoadUtil';

  private static only: ResLoadUtil | undefined;
  static get instance(): ResLoadUtil {
    return (ResLoadUtil.only ??= new ResLoadUtil());
  }

  readonly fairyLoadQueue = new TaskQueue();

  override destroy(): void {
    this.fairyLoadQueue.destroy();
    super.destroy();
  }

  /** Has a loader show its address once the package is there, unless it shows something else by then. */
  addGLoaderRes(name: string, address: string, loader: Loader): void {
    const show = (): void => {
      if (loader.url === address && itemAt(address)) loader.reload();
    };
    if (itemAt(address)) return show();
    if (!FairyMgr.instance.getUIPackageProxy(name)) return this.error(`uiPackageProxy null: ${name}`);
    this.log(`加载依赖资源 resKey: ${name} url:${address}`);
    this.load(name, `=== gLoaderRes auto addUIPackage: ${name}`, show);
  }

  /** Calls back with the address and the extras when its package is there: at once, if it is there already. */
  addLoadFgui<T extends object, E extends unknown[]>(
    address: string,
    caller?: T | null,
    callback?: (this: T, address: string, ...extras: E) => unknown,
    ...extras: E
  ): void {
    const name = FairyMgr.instance.getPackageNameByUrl(address) ?? '';
    const message = `=== loadFgui auto addUIPackage: ${address}`;
    this.request(name, address, message, () => callBack(caller, callback, address, ...extras));
  }

  /** The same with the package's name. */
  addLoadFguiByPkgName<T extends object>(name: string, caller?: T | null, callback?: (this: T, name: string) => unknown): void {
    const message = `=== loadFguiByPkgName auto addUIPackage: ${name}`;
    this.request(name, name, message, () => callBack(caller, callback, name));
  }

  addLoadFguiByPkgName2(name: string): void {
    this.addLoadFguiByPkgName(name);
  }

  private request(name: string, wanted: string, message: string, done: () => void): void {
    if (FairyMgr.instance.isPackageLoaded(name)) done();
    else if (FairyMgr.instance.getUIPackageProxy(name)) this.load(name, message, done);
    else this.error(`uiPackageProxy null: ${wanted}`);
  }

  private load(name: string, message: string, done: () => void): void {
    void this.fairyLoadQueue.queue(this, async () => {
      if (!(await FairyMgr.instance.addUIPackage(name, true))) return;
      this.log(message);
      done();
    });
  }
}

function callBack<T extends object, A extends unknown[]>(
  caller: T | null | undefined,
  callback: ((this: T, ...args: A) => unknown) | undefined,
  ...args: A
): void {
  if (callback && !isGone(caller)) guarded(callback, caller, ...args);
}
