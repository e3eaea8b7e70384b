import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { GoodsType } from '../../script/ref/goodsTypes';
import { ofTypes, poolRows, showSections } from './pools';
import type { PoolRow } from './pools';

abstract class PoolPanel extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PoolPanel';

  getPoolUrl() {
    return 'ui://herozhaomu/组件_英雄_招募预览' as const;
  }

  protected show(rows: readonly PoolRow[]): void {
    showSections(this, this.com.tm('list'), 'headList', [
      { title: FW.G_W('英雄预览'), rows: ofTypes(rows, GoodsType.hero) },
      { title: FW.G_W('道具预览'), rows: ofTypes(rows, GoodsType.heroFragment, GoodsType.item) },
    ]);
  }
}

/** Tells who and what can be drawn, by the key of a preview. */
export class PanelHeroRecruitRead extends PoolPanel {
  static override readonly __cname: string = 'PanelHeroRecruitRead';

  init(key: string): void {
    this.show(poolRows(key));
  }
}

/** The same for a given pool. */
export class PanelHeroRecruitReadData extends PoolPanel {
  static override readonly __cname: string = 'PanelHeroRecruitReadData';

  init(pool: readonly PoolRow[]): void {
    this.show(pool);
  }
}
