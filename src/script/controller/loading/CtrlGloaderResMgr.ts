import { GloaderResType } from '../../../framework/fgui/FairyExtends';
import { FW } from '../../../framework/FW';
import { CtrlImpl } from '../CtrlImpl';

/** Hears which pictures outside the packages are shown. It keeps no record of them: the engine frees what nobody shows. */
export class CtrlGloaderResMgr extends CtrlImpl {
  static override readonly __cname: string = 'CtrlGloaderResMgr';

  private static only: CtrlGloaderResMgr | undefined;
  static get instance(): CtrlGloaderResMgr {
    return (CtrlGloaderResMgr.only ??= new CtrlGloaderResMgr());
  }

  /** By address. */
  private readonly _tmGloadResMap = new Map<string, object>();

  onInitGame(): void {
    const { eventProxy } = FW.FairyExtends;
    eventProxy.addListener(GloaderResType.addGloaderUrl, this, this.addRes);
    eventProxy.addListener(GloaderResType.delGloaderUrl, this, this.delRes);
  }

  override destroy(): void {
    FW.FairyExtends.eventProxy.removeCallerListener(this);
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
