import { guarded } from '../../engine';
import { itemAt } from '../../uikit';
import type { Loader } from '../../uikit';
import { BaseImpl } from '../base/BaseImpl';
import { only } from '../base/only';
import { isGone } from '../base/destroyable';
import { PackageMgr } from '../packages/PackageMgr';
import { TaskQueue } from '../task/TaskQueue';

/** Loads UI packages, one after another, for those who can't wait themselves. */
export class ResLoadUtil extends BaseImpl {
  static override readonly __cname: string = 'ResLoadUtil';

  static get instance(): ResLoadUtil {
    return only(ResLoadUtil);
  }

  readonly viewLoadQueue = new TaskQueue();

  override destroy(): void {
    this.viewLoadQueue.destroy();
    super.destroy();
  }

  /** Has a loader show its address once the package is there, unless it shows something else by then. */
  addLoaderRes(name: string, address: string, loader: Loader): void {
    const show = (): void => {
      if (loader.url === address && itemAt(address)) loader.reload();
    };
    if (itemAt(address)) return show();
    if (!PackageMgr.instance.getUIPackageProxy(name)) return this.error(`uiPackageProxy null: ${name}`);
    this.log(`加载依赖资源 resKey: ${name} url:${address}`);
    this.load(name, `=== gLoaderRes auto addUIPackage: ${name}`, show);
  }

  /** Calls back with the address and the extras when its package is there: at once, if it is there already. */
  addLoadUI<T extends object, E extends unknown[]>(
    address: string,
    caller?: T | null,
    callback?: (this: T, address: string, ...extras: E) => unknown,
    ...extras: E
  ): void {
    const name = PackageMgr.instance.getPackageNameByUrl(address) ?? '';
    const message = `=== loadUI auto addUIPackage: ${address}`;
    this.request(name, address, message, () => callBack(caller, callback, address, ...extras));
  }

  /** The same with the package's name. */
  addLoadUIByPkgName<T extends object>(name: string, caller?: T | null, callback?: (this: T, name: string) => unknown): void {
    const message = `=== loadUIByPkgName auto addUIPackage: ${name}`;
    this.request(name, name, message, () => callBack(caller, callback, name));
  }

  addLoadUIByPkgName2(name: string): void {
    this.addLoadUIByPkgName(name);
  }

  private request(name: string, wanted: string, message: string, done: () => void): void {
    if (PackageMgr.instance.isPackageLoaded(name)) done();
    else if (PackageMgr.instance.getUIPackageProxy(name)) this.load(name, message, done);
    else this.error(`uiPackageProxy null: ${wanted}`);
  }

  private load(name: string, message: string, done: () => void): void {
    void this.viewLoadQueue.queue(this, async () => {
      if (!(await PackageMgr.instance.addUIPackage(name, true))) return;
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
