import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import type { StoreTime } from '../../script/ref/rows/town';
import { bonusOf, renderBonus } from './bonuses';

/** What a whole page of the book brings. */
export class PanelBaozangBuff extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelBaozangBuff';

  getPoolUrl() {
    return 'ui://baozang/组件_宝藏_主题加成' as const;
  }

  init({ isActive, refStoreTime }: { readonly refStoreTime: StoreTime; readonly isActive: boolean }): void {
    const { com } = this;
    com.tmc('已激活').isOn = isActive;
    com.tm('文本_名字').text = refStoreTime.buffName;
    com.tm('list').initVirtualList(this, renderBonus)(refStoreTime.effect.map(bonusOf));
  }
}
