/*
 * Fills the kit's `services` object with functions that forward to the framework: texts, numbers,
 * resource settings, packages and logging. `init` binds them to the one instance, which is created
 * on first use. Pictures that the kit reports as used or dropped come out as events of
 * `eventProxy`, so listeners need not know the kit.
 */
import { services } from '../../uikit';
import type { Services } from '../../uikit';
import { BaseImpl } from '../base/BaseImpl';
import { EventProxy } from '../event/EventProxy';
import { Func } from '../Func';
import { FW } from '../FW';
import { RefFW } from '../ref/RefFW';
import { BigNumberUtil } from '../utils/BigNumberUtil';
import { ResLoadUtil } from '../utils/ResLoadUtil';
import { FairyMgr } from './FairyMgr';

export enum GloaderResType {
  /** A picture loader shows an address outside the packages. */
  addGloaderUrl,
  /** It shows that no longer. */
  delGloaderUrl,
}

interface GloaderEvents {
  [GloaderResType.addGloaderUrl]: [address: string];
  [GloaderResType.delGloaderUrl]: [address: string];
}

/** Gives the kit what it must not import. */
export class FairyExtends extends BaseImpl {
  static override readonly __cname: string = 'FairyExtends';

  private static only: FairyExtends | undefined;
  static get instance(): FairyExtends {
    return (FairyExtends.only ??= new FairyExtends());
  }

  readonly eventProxy = new EventProxy<GloaderEvents>();

  /** To be called before the first view is made. */
  static init(): void {
    const extension = FairyExtends.instance;
    const { eventProxy } = extension;
    // Written into the existing object, so whoever has imported `services` already sees the
    // functions; `satisfies` makes a missing one a compile error.
    Object.assign(services, {
      translate: (text) => FW.G_W(text),
      withoutEmoji: (text) => Func.replaceEmojiCharacter(text),
      shortAmount: (amount) => BigNumberUtil.shotNumber(amount),
      quotient: (amount, by) => Number(BigNumberUtil.dividedBy(amount, by)),
      // Read at each call, like `isHDRes` below, so a later change needs no second `init`.
      resourcePath: () => RefFW.resPath,
      highDefinition: () => FW.isHDRes,
      packageOf: (address) => FairyMgr.instance.getPackageNameByUrl(address),
      needPackage: (name, address, loader) => {
        FairyMgr.tmPkgDepend.add(name);
        ResLoadUtil.instance.addGLoaderRes(name, address, loader);
      },
      live: (component) => FairyMgr.instance.setPkgGObject(component),
      gone: (object) => object._UIPackageProxy?.removeGOject(object),
      // A listener that makes the kit report another picture right away loses that event, since
      // the proxy drops what is sent during a dispatch.
      pictureUsed: (address) => eventProxy.dispatchEvent(GloaderResType.addGloaderUrl, address),
      pictureDropped: (address) => eventProxy.dispatchEvent(GloaderResType.delGloaderUrl, address),
      warn: (text) => extension.warn(text),
      error: (text) => extension.error(text),
    } satisfies Services);
  }

  override destroy(): void {
    this.eventProxy.destroy();
    super.destroy();
  }
}
