import { FW } from '../../../../framework/FW';
import { ResLoadUtil } from '../../../../framework/utils/ResLoadUtil';
import type { UIObject } from '../../../../uikit';
import { zorderMap } from '../../layers';
import { SystemBattleBase } from '../../SystemBattleBase';

const GROUND = 'ui://battleMapBg/组件_地图移动2';
const STAND_IN = 'ui://battle/组件_地图背景_temp';

/** The ground. */
export class SystemBattleMap extends SystemBattleBase {
  static override readonly __cname: string = 'SystemBattleMap';

  private ground: UIObject | undefined;
  private standIn: UIObject | undefined;

  override async initOnce(): Promise<void> {
    this.createGComponent(zorderMap).toFullCenter();
  }

  override async init(): Promise<void> {
    this.loadBattleBg();
  }

  loadBattleBg(): void {
    if (this.ground) return;
    if (FW.PackageMgr.isPackageLoadedByUrl(GROUND)) return this.loadBattleMoveBg();
    this.standIn ??= this.lay(STAND_IN);
    ResLoadUtil.instance.addLoadUI(GROUND, this, this.loadBattleMoveBg);
  }

  /** Its package has come; the battle may be over by then. */
  loadBattleMoveBg(): void {
    // The check for ground also keeps a second callback from laying it twice.
    if (this.destroyed || this.isToPool || this.ground) return;
    this.removeMapBgTemp();
    this.ground = this.lay(GROUND);
  }

  removeMapBgTemp(): void {
    if (this.standIn) FW.PackageMgr.returnToPool2(this.standIn);
    this.standIn = undefined;
  }

  private lay(address: typeof GROUND | typeof STAND_IN): UIObject | undefined {
    return FW.PackageMgr.getOrCreateCom2(address)?.toFullCenterParent(this.getGCompont()!);
  }

  protected override clear(): void {
    this.removeMapBgTemp();
    if (this.ground) FW.PackageMgr.returnToPool2(this.ground);
    this.ground = undefined;
  }
}
