import { FW } from '../../framework/FW';
import type { CmdHero, CmdHeroInfo } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import type { Component } from '../../uikit';
import type { HeroShown } from '../info/PanelHero';
import { BOOK_SITES, HeroSkillIndex, learnedAt } from '../info/skillSites';
import { expStep, showStars, showValues } from './heroView';
import { placeAt, showBook, showFree, showLocked } from './skillPlaces';
import type { SkillPlace } from './skillPlaces';
import { TabHeroLevelUp } from './TabHeroLevelUp';

/** What a hero is worth and knows. Those of others can only be looked at. */
export class TabHeroAttribute extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabHeroAttribute';

  private shown!: HeroShown;

  getPoolUrl() {
    return 'ui://hero/组件_英雄_属性分页' as const;
  }

  init(shown: HeroShown): void {
    const { com } = this;
    this.shown = shown;
    com.tmc('只看').isOn = 'showOther' in shown;
    com.tm('按钮_详细属性').setClick(this, this.showDetails);
    com.tm('按钮_详细属性2').setClick(this, this.showDetails);
    com.tm('按钮_升级').setClick(this, () => this.parent.swithTo(TabHeroLevelUp.__cname));
  }

  override enter(): void {
    this.updateView();
  }

  override becomeTop(): void {
    this.updateView();
  }

  /** The cell in the child of a name, at which the tutorial points. */
  getGuideCom({ btnName }: { readonly btnName: string }): Component | undefined {
    const place = this.com.getChild(btnName) as Component | undefined;
    return place?.getChild('组件_通用_物品') as Component | undefined;
  }

  private showDetails(): void {
    const { shown } = this;
    const { CtrlHero } = Game.CtrlMgr;
    if ('showOther' in shown) void CtrlHero!.showPanelHeroAttribute(-1, shown.cmdHeroInfo);
    else void CtrlHero!.showPanelHeroAttribute(shown.heroId);
  }

  private updateView(): void {
    const { com, shown } = this;
    const { ModelHero } = Game.ModelMgr;
    const hero = 'showOther' in shown ? shown.cmdHeroInfo : ModelHero.getCmdHero(shown.heroId);
    if (!hero) return;
    const star = ModelHero.getRefHeroStarConsumeByCmdHero(hero);
    com.tm('文本_等级').text = FW.G_W('{0}级', hero.level);
    com.tm('文本_星阶').text = Game.CtrlMgr.CtrlCommon.starWords(star ?? { starNumber: 0, starLevel: 0 });
    showStars(com, star);
    com.tm('进度条_经验').max = expStep(hero);
    com.tm('进度条_经验').setUseValue(hero.exp);
    showValues(com, hero.tlCmdHeroAttribute);
    this.showSkills(hero);
  }

  // ---- Skills ----

  private showSkills(hero: CmdHero | CmdHeroInfo): void {
    const { com } = this;
    const isOther = 'showOther' in this.shown;
    const canLearn = isOther || Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('hero_skill');
    showBook(placeAt(com, HeroSkillIndex.HeroList1), Game.RefMgr.RefHero.getData(hero.refId)!.book);
    for (const site of BOOK_SITES) {
      const place = placeAt(com, site);
      const book = learnedAt(hero, site);
      if (place.row.unLockLevel > hero.level || (!book && !canLearn)) showLocked(place);
      else if (book) showBook(place, book);
      else showFree(place);
      if (!canLearn) place.name.text = '';
      else if (!isOther && place.row.unLockLevel <= hero.level) this.offerSkill(place, hero.refId, book);
    }
  }

  /** Lets the player give him a book there, or another one. */
  private offerSkill({ cell, row: { site } }: SkillPlace, heroRefId: number, book: number | undefined): void {
    const CtrlHero = Game.CtrlMgr.CtrlHero!;
    cell.setClick(this, () => {
      if (!book) return void CtrlHero.openReadSkill(false, { heroRefId, site });
      const { x, y } = cell.localToGlobal();
      void CtrlHero.showPanelHeroSkillItem(book, x, y, heroRefId, site);
    });
  }
}
