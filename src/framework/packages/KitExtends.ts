/*
 * Fills the kit's `services` object and the loader's `expires` hook with functions of the
 * framework, so that calls from those layers end up here. Package needs and live or dropped
 * objects go straight to the package classes, while the use of pictures is only announced through
 * `eventProxy`, for whoever listens.
 */
import { loader } from '../../engine';
import { services } from '../../uikit';
import type { Services } from '../../uikit';
import { BaseImpl } from '../base/BaseImpl';
import { only } from '../base/only';
import { EngineUtil } from '../EngineUtil';
import { EventProxy } from '../event/EventProxy';
import { Func } from '../Func';
import { FW } from '../FW';
import { RefFW } from '../ref/RefFW';
import { BigNumberUtil } from '../utils/BigNumberUtil';
import { ResLoadUtil } from '../utils/ResLoadUtil';
import { PackageMgr } from './PackageMgr';

export enum LoaderResType {
  /** A picture loader shows an address outside the packages. */
  addLoaderUrl,
  /** It shows that no longer. */
  delLoaderUrl,
}

interface LoaderEvents {
  [LoaderResType.addLoaderUrl]: [address: string];
  [LoaderResType.delLoaderUrl]: [address: string];
}

/** Gives the kit and the engine what they must not import. */
export class KitExtends extends BaseImpl {
  static override readonly __cname: string = 'KitExtends';

  static get instance(): KitExtends {
    return only(KitExtends);
  }

  readonly eventProxy = new EventProxy<LoaderEvents>();

  /** To be called before the first view is made. */
  static init(): void {
    const extension = KitExtends.instance;
    const { eventProxy } = extension;
    // The object is changed in place, so modules that imported `services` earlier see the
    // functions too.
    Object.assign(services, {
      translate: (text) => FW.G_W(text),
      withoutEmoji: (text) => Func.replaceEmojiCharacter(text),
      shortAmount: (amount) => BigNumberUtil.shotNumber(amount),
      quotient: (amount, by) => Number(BigNumberUtil.dividedBy(amount, by)),
      // Functions rather than plain values, because the path, the quality and the notch height are
      // read anew at each call.
      resourcePath: () => RefFW.resPath,
      highDefinition: () => FW.isHDRes,
      notchHeight: () => EngineUtil.notchHeight,
      packageOf: (address) => PackageMgr.instance.getPackageNameByUrl(address),
      needPackage: (name, address, picture) => {
        PackageMgr.tmPkgDepend.add(name);
        ResLoadUtil.instance.addLoaderRes(name, address, picture);
      },
      live: (component) => PackageMgr.instance.setPkgGObject(component),
      // The object knows its proxy since `setGObject`; one that no package holds is passed over.
      gone: (object) => object._UIPackageProxy?.removeGOject(object),
      pictureUsed: (address) => eventProxy.dispatchEvent(LoaderResType.addLoaderUrl, address),
      pictureDropped: (address) => eventProxy.dispatchEvent(LoaderResType.delLoaderUrl, address),
      warn: (text) => extension.warn(text),
      error: (text) => extension.error(text),
    } satisfies Services);
    // `res/ui/both_atlas0.png` gives false at the first test, since its package frees it; an
    // address elsewhere expires unless `FW` has it ignored.
    loader.expires = (address) => !PackageMgr.isAtlas(address) && !FW.isLoaderClearTextureIgnore(address);
  }

  override destroy(): void {
    this.eventProxy.destroy();
    super.destroy();
  }
}
