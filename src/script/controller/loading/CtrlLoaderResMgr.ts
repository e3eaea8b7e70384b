import { LoaderResType } from '../../../framework/packages/KitExtends';
import { FW } from '../../../framework/FW';
import { CtrlImpl } from '../CtrlImpl';
import { only } from '../../../framework/base/only';

/** Hears which pictures outside the packages are shown. It keeps no record of them: the engine frees what nobody shows. */
export class CtrlLoaderResMgr extends CtrlImpl {
  static override readonly __cname: string = 'CtrlLoaderResMgr';

  static get instance(): CtrlLoaderResMgr {
    return only(CtrlLoaderResMgr);
  }

  /** By address. */
  private readonly _tmGloadResMap = new Map<string, object>();

  onInitGame(): void {
    const { eventProxy } = FW.KitExtends;
    eventProxy.addListener(LoaderResType.addLoaderUrl, this, this.addRes);
    eventProxy.addListener(LoaderResType.delLoaderUrl, this, this.delRes);
  }

  override destroy(): void {
    FW.KitExtends.eventProxy.removeCallerListener(this);
    super.destroy();
  }

  addRes(_address: string): void {}

  delRes(_address: string): void {}

  showLog(): void {
    this.log('装载器使用资源引用计数信息:');
    this.log(`资源数量: ${this._tmGloadResMap.size}`, this._tmGloadResMap);
    this.log('===');
  }
}
