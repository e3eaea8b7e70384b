import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { showPortrait } from './portrait';

/** Presents a relic that the player has just got. */
export class PanelBaozangGetTips extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelBaozangGetTips';

  getPoolUrl() {
    return 'ui://baozang/组件_宝藏_获取宝藏' as const;
  }

  init({ refId }: { readonly refId: number }): void {
    showPortrait(this.com, refId);
    this.com.tm('按钮_确定').setClick(this, this.closePanel);
  }
}
