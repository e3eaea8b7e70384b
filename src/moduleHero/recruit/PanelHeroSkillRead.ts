import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { GoodsType } from '../../script/ref/goodsTypes';
import { sortBy } from '../../script/utils/sortBy';
import { ofTypes, poolRows, showSections } from './pools';

/** Tells which skill books can be drawn. */
export class PanelHeroSkillRead extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroSkillRead';

  getPoolUrl() {
    return 'ui://heroSkill/组件_英雄_技能预览' as const;
  }

  init(): void {
    const rows = sortBy(poolRows('jinengzhaomu'), ({ order = 0 }) => [order]);
    showSections(this, this.com.tm('list'), 'list', [
      { title: FW.G_W('可获得技能'), rows: ofTypes(rows, GoodsType.skillBook) },
      { title: FW.G_W('可获得碎片'), rows: ofTypes(rows, GoodsType.skillBookFragment) },
    ]);
  }
}
