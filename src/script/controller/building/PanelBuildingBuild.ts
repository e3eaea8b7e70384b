import { tween } from '../../../engine';
import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { CacheSubEnum } from '../../../netProto/CmdInterface';
import type { Component, ShowRows, UIObject } from '../../../uikit';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import { EventCenterEventType } from '../EventCenter';
import type { MainCity } from '../mainCity/MainCity';
import { showCard, showTraining } from './card';
import type { CardView } from './card';
import { getCamps, getChoices, levelRowOf } from './entries';
import type { Camp, Choice, Entry } from './entries';
import { orderSoldier, recruit, recruitEverywhere } from './recruiting';

/** Milliseconds between two looks at how far training has come, and between two cards that come up. */
const REFRESH = 1000;
const NEXT_CARD = 50;
/** Milliseconds in which the panel comes up, and its height in pixels. */
const RISING = 200;
const HEIGHT = 360;

/** Decide what the list has. */
const LISTED = ['CmdTech', 'CmdItem', 'CmdBaseBuilding'] as const;

type Page = '建造' | '招募';

/** It stays the same while the list around it changes. */
const nameOf = (entry: Entry): string => `${entry.kind.id}_${'row' in entry ? entry.row.id : entry.level}`;

/** Offers what can be built and where soldiers train, below the city, which stays in use. */
export class PanelBuildingBuild extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelBuildingBuild';

  override isIgnorePanel = true;
  override hasBackground = false;

  private canRemove = true;
  private page: Page | undefined;
  private entries: readonly Entry[] = [];
  private showEntries!: ShowRows<Entry>;
  /** Names of cards that show their back. */
  private readonly turned = new Set<string>();
  /** Kind of the last choice. */
  private chosen: number | undefined;
  private isChoosing = false;
  private recruited = 0;
  /** Where the finger shows what to tap. */
  private hint: Component | undefined;

  getPoolUrl() {
    return 'ui://buildingsBuild/组件_建造_主界面' as const;
  }

  protected override placeView(view: Component): void {
    super.placeView(view);
    view.toFullCenter();
  }

  get isCanRemovePanelBuildingBuild(): boolean {
    return this.canRemove && !Game.CtrlMgr.CtrlBuildingBuild.guideCreateBuild;
  }
  set isCanRemovePanelBuildingBuild(can: boolean) {
    this.canRemove = can;
  }

  private get city(): MainCity | undefined {
    return Game.CtrlMgr.CtrlMainCity.mainCity;
  }

  /** Research tells at which level things are built. */
  override async initAsync(): Promise<void> {
    await Game.AppGameCacheMgr.getSubCache(CacheSubEnum.Sub_CmdTechEnum);
  }

  init({ buildKey }: { readonly buildKey?: string | undefined }): void {
    const { com } = this;
    this.showNeighbours(false);
    this.showEntries = com.tm('分页_列表').initVirtualList(this, this.showEntry).keyedBy(nameOf);
    com.tm('按钮_建造').setClick(this, () => this.swithType('建造'));
    com.tm('按钮_招募').setClick(this, () => this.swithType('招募'));
    com.tm('按钮_一键招募').setClick(this, this.recruitEverywhere);
    com.tm('组件_一键征兵提示', '文本_士兵数量').fill({ count: 0 });
    for (const name of LISTED)
      GameCacheMgr.instance.getCache(name).eventProxy.addListener(EventType.onChange, this, this.updateBuildList);
    GameCacheMgr.instance.getCache('CmdPlayer').eventProxy.addListener(EventType.onChange, this, this.updateView);
    this.container.y = HEIGHT;
    tween(this.container, { y: 0 }, RISING, { ease: 'cubicOut' });
    this.swithType('建造');
    this.checkRecruiting();
    if (buildKey) this.pointAt(buildKey);
    Game.dispatchEvent(EventCenterEventType.showPanelBuildingBuild);
  }

  override release(): void {
    this.removeHint();
    for (const name of [...LISTED, 'CmdPlayer'] as const)
      GameCacheMgr.instance.getCache(name).eventProxy.removeCallerListener(this);
    this.showNeighbours(true);
    Game.dispatchEvent(EventCenterEventType.closePanelBuildingBuild);
  }

  private showNeighbours(visible: boolean): void {
    Game.CtrlMgr.CtrlUI.setMainRightUIVisible(visible);
    Game.CtrlMgr.CtrlUI.setUIMainCityLeftVisible(visible);
  }

  // ---- The list ----

  swithType(page: Page): void {
    if (page === this.page) return;
    this.page = page;
    this.removeHint();
    this.turned.clear();
    this.com.tmc('分页').selectedPage = page;
    if (page === '招募') {
      this.closeMenu();
      this.startLoop(REFRESH);
    } else this.stopLoop();
    this.updateBuildList();
    this.com.tm('分页_列表').scrollPane!.scrollLeft();
    if (!Game.CtrlMgr.CtrlGuide.isGuideRunning) this.com.tm('分页_列表').updateShowItem(this, this.bringUp);
  }

  private bringUp(index: number, card: CardView): void {
    card.getTransition('建筑_显示').play(undefined, 1, index * NEXT_CARD);
  }

  private updateBuildList(): void {
    this.entries = this.page === '招募' ? getCamps() : getChoices();
    const isGone = !this.entries.some(({ kind }) => kind.id === this.chosen);
    if (this.page === '建造' && this.chosen !== undefined && isGone) this.closeMenu();
    this.com.tmc('列表空').isOn = !this.entries.length;
    this.showEntries(this.entries);
  }

  updateView(): void {
    this.checkRecruiting();
    this.com.tm('分页_列表').refreshVirtualList();
  }

  /** Whether all barracks can be told at once. */
  private checkRecruiting(): void {
    this.com.tmc('一键招募').isOn = Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('yijianzhaomu');
  }

  /** Of the training on show. */
  override updateLoop(): void {
    this.com.tm('分页_列表').updateShowItem(this, (index, card) => {
      const entry = this.entries[index];
      if (entry && 'row' in entry) showTraining(card.tm('组件_建造'), entry);
    });
  }

  private showEntry(_index: number, card: CardView, entry: Entry): void {
    showCard(card, entry, this.turned.has(nameOf(entry)), {
      take: () => ('row' in entry ? this.recruit(entry) : this.choose(entry)),
      turn: (toBack) => this.turn(card, entry, toBack),
    });
  }

  private turn(card: CardView, entry: Entry, toBack: boolean): void {
    if (toBack) this.turned.add(nameOf(entry));
    else this.turned.delete(nameOf(entry));
    card.getTransition(toBack ? '翻到背面' : '翻到正面').play();
  }

  /** For the tutorial: what to tap for a kind, which comes into view. */
  getGuildeCom(buildKey: string): UIObject | undefined {
    const index = this.entries.findIndex(({ kind }) => kind.key === buildKey);
    if (index < 0) return undefined;
    const list = this.com.tm('分页_列表');
    list.scrollToView(index);
    const card = list.getChildAt(list.itemIndexToChildIndex(index)) as CardView;
    return card.tm('组件_建造', '按钮_点击');
  }

  private pointAt(buildKey: string): void {
    this.hint = this.getGuildeCom(buildKey)?.parent ?? undefined;
    // Its name and price stand below the picture
    if (this.hint) Game.CtrlMgr.CtrlGuide.addCustomGuideCom(this.hint, this.hint.width / 2, this.hint.height / 3, true);
  }

  pointAtTraining(): void {
    this.swithType('招募');
    this.hint = this.com.tm('按钮_一键招募');
    Game.CtrlMgr.CtrlGuide.addCustomGuideCom(this.hint, this.hint.width / 2, 0, true);
  }

  private removeHint(): void {
    if (this.hint && Game.CtrlMgr.CtrlGuide.getCustomGuideComParent() === this.hint)
      Game.CtrlMgr.CtrlGuide.removeCustomGuideCom();
    this.hint = undefined;
  }

  // ---- Building ----

  /** What he hasn't placed yet goes, too. A tap on the city hides the list alone. */
  override async clickBack(): Promise<void> {
    this.closeMenu();
    await super.clickBack();
  }

  private closeMenu(): void {
    this.chosen = undefined;
    Game.CtrlMgr.CtrlBuildingBuild.keepPanelBuildingBuild();
    this.city?.exitCreateBuilding();
  }

  /** The city shows where it could stand; chosen once more, it is built there. */
  private async choose(choice: Choice): Promise<void> {
    this.removeHint();
    const { kind, level, type, itemId } = choice;
    const price = itemId === undefined ? levelRowOf(choice)?.consume?.[0] : undefined;
    if (price && !Game.CtrlMgr.CtrlCommon.checkPropertyOKById(price.number, price.refId, true)) return;
    const creation = this.city?.creation;
    if (this.isChoosing || !creation) {
      Game.showTipWait();
      return;
    }
    this.isChoosing = true;
    this.chosen = kind.id;
    try {
      const opensMenu = await creation.logicForCreateBuildByMenu(kind.id, level, type, itemId);
      if (opensMenu && !this.isDestroyed()) await creation.showCreateBuildingMenu(kind.id, level, type, itemId);
    } finally {
      this.isChoosing = false;
    }
  }

  // ---- Recruiting ----

  private async recruit({ row }: Camp): Promise<void> {
    const order = this.city && orderSoldier(this.city, row.id);
    if (!order || !(await recruit(order)) || this.isDestroyed()) return;
    const { x, y } = row.cmdBaseBuildingLocation;
    this.city?.cameraAtGridPos(x, y);
  }

  private async recruitEverywhere(): Promise<void> {
    this.removeHint();
    if (!this.city) return;
    this.recruited += await recruitEverywhere(this.city);
    if (!this.isDestroyed()) this.com.tm('组件_一键征兵提示', '文本_士兵数量').fill({ count: this.recruited });
  }
}
