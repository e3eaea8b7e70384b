import { FW } from '../../framework/FW';
import { TabHaveSubTab } from '../../script/controller/common/TabHaveSubTab';
import type { TabEntry } from '../../script/controller/common/tabHost';
import { Game } from '../../script/Game';
import type { Hero } from '../../script/ref/rows/heroes';
import type { ShowRows, ViewAt } from '../../uikit';

/** In the order of professions; the first is for all. */
const TABS = ['ALL', 'LU', 'QI', 'KONG', 'FU'];

/** All heroes, and who of them can become better. */
export class TabExpeditionQianghuaHero extends TabHaveSubTab {
  static override readonly __cname: string = 'TabExpeditionQianghuaHero';

  override _isTabCreateClass = false;
  override _tlBtnList: TabEntry[] = TABS.map((className, profession) => ({
    className,
    btnPage: profession ? (Game.RefMgr.RefHeroType.getData(profession)?.name ?? '') : FW.G_W('全部'),
  }));

  private profession = 0;
  private showHeroes!: ShowRows<Hero>;

  getPoolUrl() {
    return 'ui://expedition/组件_强化部队_英雄' as const;
  }

  override init(): void {
    this.showHeroes = this.com
      .tm('list')
      .initVirtualList(this, this.renderItem, this.clickItem)
      .keyedBy(({ id }) => id);
    super.init();
  }

  override swithTab(tabName: string): void {
    this.profession = TABS.indexOf(tabName);
    this.updateList();
    this.com.tm('list').scrollToView(0);
  }

  override becomeTop(opened: boolean): void {
    if (!opened) this.updateList();
  }

  private updateList(): void {
    this.showHeroes(Game.ModelMgr.ModelHero.getSortRefHeroList(this.profession));
  }

  private renderItem(_index: number, card: ViewAt<'ui://common/组件_英雄列表_头像'>, hero: Hero): void {
    Game.CtrlMgr.CtrlCommon.loadHeroCard(card, hero);
  }

  private clickItem(_card: object, _index: number, { id }: Hero): void {
    void this.open(id);
  }

  /** Whoever is complete joins at once. */
  private async open(id: number): Promise<void> {
    const { ModelHero } = Game.ModelMgr;
    const joins = !ModelHero.getCmdHero(id) && ModelHero.checkHeroCanCompose(id);
    await (await Game.CtrlMgr.getCtrlHero())?.onClickHeroListItem(id, this.profession, joins);
    if (joins && !this.destroyed) this.updateList();
  }
}
