import { FW } from '../../framework/FW';
import { PanelFullTab2 } from '../../script/controller/common/PanelFullTab2';
import type { TabEntry } from '../../script/controller/common/tabHost';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { Hero } from '../../script/ref/rows/heroes';
import type { ShowRows, ViewAt } from '../../uikit';
import { isNovice } from './novice';
import type { Novice } from './novice';

/** Tabs, in the order of professions; the first is for all. */
const TABS = ['ALL', 'LU', 'QI', 'KONG', 'FU'];

/** All heroes: the player's own, and those whom he may still find. */
export class PanelHeroList extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelHeroList';

  override _isTabCreateClass = false;
  override _tlBtnList: TabEntry[] = TABS.map((className, profession) => ({
    className,
    btnPage: profession ? (Game.RefMgr.RefHeroType.getData(profession)?.name ?? '') : FW.G_W('全部'),
  }));

  /** Profession of the heroes on show. */
  private _type = 0;
  /** Whom the tutorial wants to stand first. */
  private _guideSelectRefId: number | undefined;
  private showHeroes!: ShowRows<Hero>;

  override getPoolUrl() {
    return 'ui://heroList/组件_英雄_英雄列表' as const;
  }

  override init(): void {
    const { com } = this;
    this.showHeroes = com
      .tm('list')
      .initVirtualList(this, this.renderListItem, this.clickItem)
      .keyedBy(({ id }) => id);
    com.tm('按钮_确定').setClick(this, this.openHeroRecruit);
    Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(RedDotType.RDHeroRecruit, this, this.updateRedDot);
    this.updateRedDot();
    super.init();
  }

  override swithTab(tabName: string): void {
    this._type = TABS.indexOf(tabName);
    this.initList();
    this.com.tm('list').scrollToView(0);
  }

  /** Heroes may have come or grown meanwhile. */
  override becomeTop(opened: boolean): void {
    if (!opened) this.initList();
  }

  private initList(): void {
    const { ModelHero } = Game.ModelMgr;
    const heroes = ModelHero.getSortRefHeroList(this._type);
    const first = heroes.findIndex(({ id }) => id === this._guideSelectRefId);
    if (first > 0) heroes.unshift(...heroes.splice(first, 1));
    const num = heroes.filter(({ id }) => ModelHero.getCmdHero(id)).length;
    this.com.tm('文本_数量').fill({ num, max: heroes.length });
    this.showHeroes(heroes);
  }

  private renderListItem(_index: number, card: ViewAt<'ui://common/组件_英雄列表_头像'>, hero: Hero): void {
    Game.CtrlMgr.CtrlCommon.loadHeroCard(card, hero);
  }

  private clickItem(_cell: object, _index: number, { id }: Hero): void {
    void this.open(id);
  }

  private async open(id: number): Promise<void> {
    const joins = isReady(id);
    await Game.CtrlMgr.CtrlHero!.onClickHeroListItem(id, this._type, joins);
    if (joins && !this.isDestroyed()) this.initList();
  }

  // ---- Tutorial ----

  /** Has a hero stand first whom the tutorial needs. */
  selectGuideCom(wanted: Novice): void {
    this._guideSelectRefId = Game.ModelMgr.ModelHero.getTlCmdHero().find((hero) => isNovice(hero, wanted))?.refId;
    this.swithToTab('ALL');
  }

  // ---- Recruitment ----

  private openHeroRecruit(): void {
    void Game.CtrlMgr.CtrlHero!.showPanelHeroRecruit();
  }

  override updateRedDot(): void {
    this.com.tmc('红点').isOn = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDHeroRecruit).getIsActive();
  }
}

/** He isn't the player's yet, who has all fragments of him. */
const isReady = (id: number): boolean =>
  !Game.ModelMgr.ModelHero.getCmdHero(id) && Game.ModelMgr.ModelHero.checkHeroCanCompose(id);
