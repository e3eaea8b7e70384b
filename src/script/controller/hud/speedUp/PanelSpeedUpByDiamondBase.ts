/*
 * Offers diamonds alone; all but the layout comes from `SpeedUpPopup`.
 */
import { SpeedUpPopup } from './SpeedUpPopup';

export class PanelSpeedUpByDiamondBase extends SpeedUpPopup {
  static override readonly __cname: string = 'PanelSpeedUpByDiamondBase';

  getPoolUrl() {
    return 'ui://speedUp/组件_加速弹窗_钻石加速' as const;
  }
}
