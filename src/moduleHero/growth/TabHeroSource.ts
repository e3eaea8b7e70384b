import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import { FRAGMENT } from '../../script/ref/showGoods';
import type { PanelHero } from '../info/PanelHero';
import { BOOK_SITES, HeroSkillIndex } from '../info/skillSites';
import { fragmentsOf } from './heroView';
import { placeAt, showBook, showLocked } from './skillPlaces';

/** All that there is to know of a hero whom the player hasn't got yet. */
export class TabHeroSource extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabHeroSource';

  private heroId = 0;

  getPoolUrl() {
    return 'ui://hero/组件_英雄_来源分页' as const;
  }

  init(): void {
    const { com } = this;
    const { heroId } = this.parent as PanelHero;
    const { CtrlHero } = Game.CtrlMgr;
    const hero = Game.RefMgr.RefHero.getData(heroId)!;
    this.heroId = heroId;
    com.tm('按钮_详细属性').setClick(this, () => CtrlHero!.showPanelHeroAttributeDescribe());
    com.tm('按钮_来源').setClick(this, () => CtrlHero!.showPanelHeroFragmentSource(heroId));
    com.tm('组件_通用_物品').updateByRefId(heroId + FRAGMENT);
    com.tm('进度条_碎片').max = Game.RefMgr.RefHeroQuality.getData(hero.quality)?.resolveFragment ?? 0;
    for (const key of ['sword', 'armor', 'troops'] as const) com.tm(key).text = hero[key];
    showBook(placeAt(com, HeroSkillIndex.HeroList1), hero.book);
    for (const site of BOOK_SITES) showLocked(placeAt(com, site));
    this.showFragments();
  }

  override becomeTop(): void {
    this.showFragments();
  }

  private showFragments(): void {
    this.com.tm('进度条_碎片').setUseValue(fragmentsOf(this.heroId));
  }
}
