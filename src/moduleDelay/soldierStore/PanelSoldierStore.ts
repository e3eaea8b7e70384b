/*
 * Draws the soldiers of one tab as a virtual list of places (soldiers, then free places, then the
 * locked one) and turns taps, long presses and drags on it into requests. updateView rebuilds
 * `places` from the page of the current type, and the rows, the free count and the ticked choice
 * are read from that array. An answer from the server isn't written into the list here; a change
 * in either cache that init listens to calls updateView. DragMgr records which soldier is pressed,
 * and the list's click handler then acts only if its row still holds that soldier. showPlaces has
 * to be assigned in init before updateView first runs.
 */
import type { StageEvent } from '../../engine';
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { CmdSoldierStatus } from '../../netProto/CmdInterface';
import type { CmdBaseBuilding, CmdBaseSoldierStore, CmdBaseSoldierStorePage, CmdSoldier } from '../../netProto/messages';
import { PanelFullTab2 } from '../../script/controller/common/PanelFullTab2';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { askUnlessTold } from '../../script/controller/tip/askUnlessTold';
import { Game } from '../../script/Game';
import type { Id } from '../../script/model/city/rows';
import { serverNow } from '../../script/utils/serverCalendar';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows } from '../../uikit';
import { getTlCollectSoldierId } from './collecting';
import { DragMgr } from './DragMgr';
import { merge, mergeOnto, offerMerges } from './merging';
import { notBuilt } from './notBuilt';
import { planRelease } from './releasing';
import { showUnit } from './showUnit';
import type { Row } from './showUnit';

/** Free ones are called by their number. Locked is the one that can be bought next. */
type Place = CmdSoldier | `free ${number}` | 'locked';

const { building, damaging, fixing, march, remaining, waitingFix } = CmdSoldierStatus;
/**
 * A status that is missing here shows no sign, since renderListItem falls back to '无'.
 */
const SIGNS: Readonly<Record<number, '出征中' | '治疗' | '维修'>> = {
  [march]: '出征中',
  [damaging]: '治疗',
  [waitingFix]: '维修',
};

/** Milliseconds. */
const TICK = 1000;

/** Soldiers who don't stand in the city, with a page for each type. */
export class PanelSoldierStore extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelSoldierStore';
  /** New soldiers are presented above it. */
  override isIgnorePanel = true;
  override _isTabCreateClass = false;
  /**
   * swithTab receives the className and looks up `type`, which then selects the page and goes out
   * as soldierType in requests.
   */
  override _tlBtnList = [
    { className: 'lujun', btnPage: FW.G_W('陆军'), type: 1 },
    { className: 'qixie', btnPage: FW.G_W('器械'), type: 2 },
    { className: 'kongjun', btnPage: FW.G_W('空军'), type: 3 },
  ];

  private type = 1;
  /**
   * Replaced as a whole by updateView and not changed in place, so an index in the list matches an
   * index here.
   */
  private places: readonly Place[] = [];
  private showPlaces!: ShowRows<Place>;
  // Ids of soldiers: the one that was pressed last, the one whose orders are shown, and those that are ticked
  private pressed: number | undefined;
  /**
   * Either undefined or the same id as `pressed`, because mark sets both at once and edit only
   * clears this one.
   */
  private ordered: number | undefined;
  /**
   * May still hold ids of soldiers who have left the page; `chosen` drops them by going through
   * `places`.
   */
  private readonly ticked = new Set<number>();
  /**
   * Pressing the soldier whose orders are open keeps them open, so that the click that follows can
   * close them; pressing another closes them at once. With orders open for 7, pressing 9 gives
   * mark(9, undefined), while pressing 7 gives mark(7, 7) and the tap then mark(7, undefined).
   */
  private readonly dragMgr = new DragMgr<number>({
    down: (id) => this.mark(id, this.ordered === id ? id : undefined),
    long: (id) => this.mark(id, id),
    drop: (id, onto) => mergeOnto(this.type, id, onto),
  });

  override getPoolUrl() {
    return 'ui://soldierStore/组件_士兵仓库_主界面' as const;
  }

  /** Opened by any of the buildings that lead to the store. */
  override init(_building: Id): void {
    const { com } = this;
    const { CtrlTip } = Game.CtrlMgr;
    com.tm('按钮_通用_问号').setClick(CtrlTip, CtrlTip.showPanelShowHelpByKey, ['shounabangzhu']);
    com.tm('按钮_设置').setClick(this, this.onClickSetting);
    com.tm('按钮_编辑').setClick(this, this.edit, [true]);
    com.tm('按钮_取消操作').setClick(this, this.edit, [false]);
    com.tm('按钮_收').setClick(this, this.onClickShou);
    com.tm('按钮_合成').setClick(this, () => offerMerges(this.type));
    com.tm('按钮_删除').setClick(this, this.onSelectedDeleted);
    com.tm('按钮_放出').setClick(this, this.onSelectedPutFree);
    // Soldiers are keyed by id and the other places by their own text, so a row can be followed
    // when soldiers come, go or change their order.
    this.showPlaces = com
      .tm('list')
      .initVirtualList(this, this.renderListItem, this.onClickItem)
      .keyedBy((place) => (typeof place === 'string' ? place : place.id));
    // Both are needed: level and status of a soldier can change without the building changing, and
    // the page is looked up through the building.
    for (const name of ['CmdSoldier', 'CmdBaseBuilding'] as const)
      GameCacheMgr.instance.getCache(name).eventProxy.addListener(EventType.onChange, this, this.updateView);
    // mergeOnto passes tlId to the technology panel when research has to come first. An event that
    // brings tlId back means that the postponed merge can go ahead.
    Game.addListener(EventCenterEventType.techLevelUp, this, (planned) => {
      if (planned && 'tlId' in planned) void merge(this.type, planned.tlId);
    });
    // Comes after the list has been set up, because edit ends in a refresh of that list.
    this.edit(false);
    super.init();
  }

  override becomeTop(opened: boolean): void {
    if (!opened) this.updateView();
  }

  override async releaseWrap(param?: unknown): Promise<void> {
    // The drag manager was handed rows of this panel, so it lets go of them before
    // super.releaseWrap runs.
    this.dragMgr.relaseAllEx();
    Game.CtrlMgr.CtrlMainCity.mainCity?.building?.clearSoldierTipsId();
    await super.releaseWrap(param);
  }

  override swithTab(className: string): void {
    // The type is set first, since updateView finds both page and building by it. Ticks belong to
    // the tab that is being left and go with it.
    this.type = this.getTabData(className)!.type;
    this.loadTitle(this.type);
    this.ticked.clear();
    this.updateView();
    this.com.tm('list').scrollToView(0);
  }

  // ---- What is there ----

  /** The building for soldiers of this type. */
  private get home(): CmdBaseBuilding | undefined {
    const { ModelBaseBuilding, ModelSoldier } = Game.ModelMgr;
    return ModelBaseBuilding.getCmdBaseBuildingByKey(ModelSoldier.getSoldierRefTypeToStoreBuild(this.type)!);
  }

  private get page(): CmdBaseSoldierStorePage | undefined {
    // Read from the building through which the panel was opened, not from `home`: one building
    // carries the pages of several types, so a page can be found although the building of its own
    // type isn't there.
    const info = Game.ModelMgr.ModelBaseBuilding.getBuildingInfo<CmdBaseSoldierStore>(this._param as Id);
    return info?.tlCmdBaseSoldierStorePage.find(({ soldierType }) => soldierType === this.type);
  }

  private get free(): number {
    // With two soldiers, `free 2` to `free 9` and the locked place this gives 8; without a
    // building it is 0.
    return this.places.filter((place) => typeof place === 'string' && place !== 'locked').length;
  }

  private updateView(): void {
    const { com, home } = this;
    const { num: most = 0, tlSoldierId = [] } = this.page ?? {};
    // Without a building of this type no place counts, whatever the page says.
    const num = home ? most : 0;
    // An id without a soldier is logged and left out, so it takes no place either.
    const soldiers = tlSoldierId.flatMap((id) => this.soldierOf(id) ?? []);
    // Sorts the array itself; the negated level puts the highest first.
    sortBy(soldiers, ({ level }) => [-level]);
    const { length: taken } = soldiers;
    // Numbers go on from the count of soldiers: with 10 places and 3 soldiers these are `free 3`
    // to `free 9`. When a fourth moves in, `free 3` vanishes and the rest keep both key and index.
    // Math.max covers a page that holds more soldiers than places.
    const free = Array.from({ length: Math.max(0, num - taken) }, (_, i) => `free ${taken + i}` as const);
    this.places = home ? [...soldiers, ...free, 'locked'] : soldiers;
    com.tm('文本_床位').fill({ count: soldiers.length, num });
    // With a building there is at least the locked place, so the hint appears only if there is
    // neither a building nor a soldier.
    com.tmc('未建造').isOn = !this.places.length;
    com.tm('文本_未建造').text = notBuilt(this.type);
    // Rows come before showChoice, which refreshes them once more with the state of the buttons.
    this.showPlaces(this.places);
    this.showChoice();
    // Progress moves with time and not only with the caches, hence the tick.
    com.tm('list').loop(TICK, this, this.updateTime);
  }

  private soldierOf(id: number): CmdSoldier | undefined {
    const soldier = Game.ModelMgr.ModelSoldier.getCmdSoldier(id);
    if (!soldier) this.error(`兵营数据有不存在的士兵ID： ${id}`);
    return soldier;
  }

  private renderListItem(_index: number, item: Row, place: Place): void {
    const soldier = typeof place === 'object' ? place : undefined;
    // A place without a soldier counts as `remaining`, which has no sign.
    const { id, status = remaining } = soldier ?? {};
    // The same two statuses that onClickDel accepts.
    const canTick = !!soldier && this.isEditing && [remaining, building].includes(status);
    item.tmc('状态').selectedPage = soldier ? '物品' : place === 'locked' ? '锁' : '空';
    item.tmc('status').selectedPage = SIGNS[status] ?? '无';
    // The check for a soldier matters: on a free place `id` is undefined, and so is `pressed`
    // before the first press, so the two would be equal.
    item.tmc('选中').isOn = !!(soldier && id === this.pressed);
    // A marching soldier can be selected but gets no orders.
    item.tmc('其他操作').isOn = !!(soldier && id === this.ordered && status !== march);
    item.tmc('勾选').isOn = canTick;
    this.showProgress(item, soldier);
    if (soldier) {
      showUnit(item, soldier);
      item.tm('按钮_释放').setClick(this, this.onClickFree, [soldier]);
      item.tm('按钮_删除').setClick(this, this.onClickDel, [soldier]);
      item.tm('按钮_勾选').tmc('勾选').isOn = this.ticked.has(soldier.id);
      item.tm('按钮_勾选').setClick(this, this.tick, [soldier.id]);
    }
    // Rows are reused for other places, so the handler has to be removed as well as set. A row
    // that can be ticked gives up dragging; in editing, a damaged soldier's row keeps it.
    if (soldier && !canTick) this.dragMgr.setClickEx(item, soldier.id, item.icon);
    else this.dragMgr.removeClickEx(item);
  }

  private updateTime(): void {
    // Touches just the progress of the rows on show, which is cheaper than rendering them again.
    this.com.tm('list').updateShowItem(this, (index, item) => {
      const place = this.places[index];
      this.showProgress(item, typeof place === 'object' ? place : undefined);
    });
  }

  /** Of training or repair. */
  private showProgress(item: Row, soldier: CmdSoldier | undefined): void {
    const isBusy = soldier?.status === building || soldier?.status === fixing;
    item.tmc('进度条').isOn = isBusy;
    if (!isBusy) return;
    const bar = item.tm('进度条_修理进度');
    const { fixTime, id, startFixTime, status } = soldier;
    const { ModelBaseBuilding } = Game.ModelMgr;
    if (status === fixing) {
      // Both values count from the start of the repair: start 1000, end 5000 and now 2000 give
      // 1000 of 4000.
      bar.max = fixTime - startFixTime;
      bar.value = serverNow() - startFixTime;
      return;
    }
    // Only an entry that is being produced has progress to show. A soldier who still waits for his
    // turn finds none, and the bar stands at 0 of 1.
    const trainee = ModelBaseBuilding.getProductSodlierIdList().find(({ isProduct, soldierId }) => isProduct && soldierId === id);
    const { maxProgress = 1, progress = 0 } = (trainee && ModelBaseBuilding.getBuildingProgressInfo(trainee.buildId)) ?? {};
    bar.max = maxProgress;
    bar.value = progress;
  }

  // ---- One of them ----

  private mark(pressed: number, ordered: number | undefined): void {
    this.pressed = pressed;
    this.ordered = ordered;
    this.com.tm('list').refreshVirtualList();
  }

  private onClickItem(_item: object, _index: number, place: Place): unknown {
    if (place === 'locked') return this.onAdd();
    // The row may have got another soldier since it was pressed
    if (typeof place === 'string' || place.id !== this.pressed) return undefined;
    // Closing the orders uses up the tap; no repair or speed-up panel opens with it. Otherwise the
    // status decides what opens, and an idle or marching soldier opens nothing.
    if (place.id === this.ordered) return this.mark(place.id, undefined);
    const { CtrlMainCity } = Game.CtrlMgr;
    if (place.status === building) return Game.CtrlMgr.CtrlUI.showPanelProSpeedUp(place.id);
    if (place.status === damaging) return CtrlMainCity.repair.showPanelExclusiveRepair(place.id, undefined, false);
    return place.status === waitingFix ? this.showRepairWorks(place.id) : undefined;
  }

  private async showRepairWorks(id: number): Promise<void> {
    const controller = await Game.CtrlMgr.getCtrlRepairFactory();
    // The store may have been closed while the controller was loading.
    if (!this.isDestroyed()) await controller?.showPanelRepairFactory(id);
  }

  private async onAdd(): Promise<void> {
    // Read before the wait, so building, page and type belong together even if the player changes
    // the tab meanwhile.
    const { home, page, type: soldierType } = this;
    const controller = await Game.CtrlMgr.getCtrlRepairFactory();
    if (home && page && !this.isDestroyed())
      await controller?.showPanelRepairFactorySpaceAdd({ id: home.id, num: page.consumNum, soldierType });
  }

  private async onClickFree({ id, refId }: CmdSoldier, event: StageEvent): Promise<void> {
    // The button lies inside the row, whose own click would otherwise follow.
    event.stop();
    const cell = Game.CtrlMgr.CtrlMainCity.mainCity?.cells.getCanCreateBuildingGridPosByMin(refId);
    if (!cell) {
      Game.showTip(FW.G_W('主城中没有可放置士兵的地块'));
      return;
    }
    const cmdBaseBuildingLocation = { x: cell.x, y: cell.y };
    const request = { baseBuildingId: id, cmdBaseBuildingLocation, soldierType: this.type };
    if (await Game.AppNetwork.send('CmdBaseBuildingMoveReqMsg', request)) Game.showTip(FW.G_W('放置士兵成功'));
  }

  private async onClickDel({ id, status }: CmdSoldier, event: StageEvent): Promise<void> {
    event.stop();
    if (status !== remaining && status !== building) {
      Game.showTip(FW.G_W('士兵不在空闲状态或者建造状态不允许删除'));
      return;
    }
    // A soldier in training is cancelled at the building that trains him; any other is destroyed
    // under his own id.
    const [trainee] = traineesOf([id]);
    const answer = trainee
      ? await Game.AppNetwork.send('CmdBaseBuildingCancelProductSoldierReqMsg', trainee)
      : await Game.AppNetwork.send('CmdBaseBuildingDestroyReqMsg', { baseBuildingId: id, soldierType: this.type });
    if (answer) Game.showTip(FW.G_W('删除士兵成功'));
  }

  // ---- Many of them ----

  private async onClickSetting(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlSoldierStore())?.showPanelSoldierStoreSetting();
  }

  private get isEditing(): boolean {
    // The controller of the view is the only record of this mode; edit switches it through isOn.
    return this.com.tmc('编辑').selectedPage === '是';
  }

  /** Lets the player tick soldiers, or stops it. */
  edit(on: boolean): void {
    this.com.tmc('编辑').isOn = on;
    // Cleared both on entering and on leaving, so a new round of editing starts without ticks.
    this.ticked.clear();
    this.ordered = undefined;
    this.showChoice();
  }

  private tick(id: number, event: StageEvent): void {
    event.stop();
    // A toggle: delete returns false if the id wasn't there, and then it is added.
    if (!this.ticked.delete(id)) this.ticked.add(id);
    this.showChoice();
  }

  private showChoice(): void {
    const { chosen, com } = this;
    // The buttons only turn grey and still take clicks, so their handlers check for an empty
    // choice themselves.
    for (const name of ['按钮_删除', '按钮_放出'] as const) com.tm(name).tmc('变灰').isOn = !chosen.length;
    com.tm('list').refreshVirtualList();
  }

  private async onClickShou(): Promise<void> {
    const { free, type: soldierType } = this;
    const tlSoldierId = getTlCollectSoldierId(soldierType, free);
    // Asked first, because without free places the list of ids is empty too and the other tip
    // would give the wrong reason.
    if (!free) Game.showTip(FW.G_W('军营没有空位'));
    else if (!tlSoldierId.length) Game.showTip(FW.G_W('没有可收起单位'));
    else await Game.AppNetwork.send('CmdBaseSoldierStoreAllReqMsg', { soldierType, tlSoldierId });
  }

  private get chosen(): CmdSoldier[] {
    return this.places.filter((place) => typeof place === 'object').filter(({ id }) => this.ticked.has(id));
  }

  private onSelectedDeleted(): void {
    // sendDeleted reads the choice again once the player agrees, so soldiers who left in the
    // meantime aren't sent.
    if (this.chosen.length) void askUnlessTold('dismissStored', FW.G_W('是否确定删除此部队?'), () => this.sendDeleted());
    else Game.showTip(FW.G_W('请选择需要操作的士兵'));
  }

  private async sendDeleted(): Promise<void> {
    const { chosen } = this;
    // Idle soldiers and trainees go in separate lists. Ticking idle 5 and also 6, who trains in
    // building 40, sends [5] and [{ baseBuildingId: 40, soldierId: 6 }]. One who has taken on
    // another status since he was ticked is in neither.
    const request = {
      soldierType: this.type,
      tlBaseBuildingId: chosen.filter(({ status }) => status === remaining).map(({ id }) => id),
      tlCmdBaseStoreSoldierCreating: traineesOf(chosen.map(({ id }) => id)),
    };
    // Without an answer the ticks and the mode stay, and the player can try again.
    if (!(await Game.AppNetwork.send('CmdBaseBuildingDestroyBatchReqMsg', request, this))) return;
    this.edit(false);
    Game.showTip(FW.G_W('删除成功'));
  }

  private async onSelectedPutFree(): Promise<void> {
    const { chosen } = this;
    const tlCmdBaseStoreSoldierMove = planRelease(chosen);
    // An empty choice yields an empty plan and not undefined, so its length is checked as well,
    // here and for the tip.
    if (!chosen.length || !tlCmdBaseStoreSoldierMove) {
      Game.showTip(chosen.length ? FW.G_W('主城空地不足') : FW.G_W('请选择需要操作的士兵'));
      return;
    }
    const request = { soldierType: this.type, tlCmdBaseStoreSoldierMove };
    if (!(await Game.AppNetwork.send('CmdBaseBuildingMoveBatchReqMsg', request, this))) return;
    this.edit(false);
    Game.showTip(FW.G_W('放出成功'));
  }
}

/** Those of these soldiers who are still in training, with the buildings where they are. */
const traineesOf = (ids: readonly number[]): { baseBuildingId: number; soldierId: number }[] =>
  Game.ModelMgr.ModelBaseBuilding.getProductSodlierIdList()
    .filter(({ soldierId }) => ids.includes(soldierId))
    .map(({ buildId, soldierId }) => ({ baseBuildingId: Number(buildId), soldierId }));
