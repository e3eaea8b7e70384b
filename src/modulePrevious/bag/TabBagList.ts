/*
 * Shows the goods of one tab as a list, with the chosen one and its buttons in detail. Opening
 * wires the buttons and the pages. From then on updateView takes the rows from shelf, finds the
 * chosen one again, hands it to setSelect, which fills the detail, and draws the list. Buttons for
 * the chosen row go through withChosen, which looks that row up again at the moment of the tap.
 * The page and the last choice are also kept on CtrlBag, so that they outlive the tab.
 */
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { turn } from '../../script/controller/common/rows/children';
import { TabHaveSubTab } from '../../script/controller/common/TabHaveSubTab';
import type { TabEntry } from '../../script/controller/common/tabHost';
import { ITEM_TYPE } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import { GoodsType, typeOf } from '../../script/ref/goodsTypes';
import type { ViewGoodsItem } from '../../script/view/goods/ViewGoodsItem';
import type { Component, ShowRows, Text, ViewAt } from '../../uikit';
import { BADGES, hasNewsOn, isNew, see, seeAll, seePage, seeTab } from './badges';
import type { BagTab } from './badges';
import { CountChooser } from './CountChooser';
import { compose, composeAll, convert, decompose, exchangeBooks, mergeRefusal } from './merges';
import { fragmentsForBook, offerOf } from './offers';
import type { Offer } from './offers';
import type { BagEntry } from './PanelBag';
import { pagesOf, shelfOf } from './shelves';
import type { Held, Place } from './shelves';
import { useGoods } from './uses';
import type { Bag } from './uses';
import { replace, takeOff, wear } from './wearing';

/** What a step of the tutorial points at: a button, or a cell of the list, counted from 1. */
export interface Pointed {
  readonly tabName?: string;
  readonly selectId?: number;
  /**
   * Wins over the index if both are given.
   */
  readonly btnName?: string;
  /**
   * Taken as 1 if it is missing.
   */
  readonly index?: number;
}

type Cell = ViewAt<'ui://bag/组件_背包_道具'>;

/** Where the controller remembers the pages of the tabs. */
const MEMORY = {
  [ITEM_TYPE.SKILL_BOOK]: 'secondTabName',
  [ITEM_TYPE.STRENGTHEN_ITEM]: 'secondTabName1',
  [ITEM_TYPE.HERO_EQUIP]: 'secondTabName2',
} as const;

/** The first rows can be seen without scrolling. */
const ROWS_IN_VIEW = 5;
/** Around names in light colours, half of it to be seen. */
const OUTLINE = 4;
/**
 * Laid over the icon of the piece that the place already holds.
 */
const WORN = 'ui://common/组件_通用_物品_遮挡';

/** Goods of a kind, one of which is chosen, with what can be done with that. */
export class TabBagList extends TabHaveSubTab implements Bag {
  static override readonly __cname: string = 'TabBagList';

  override _isTabCreateClass = false;

  type: BagTab = ITEM_TYPE.SPECIAL_ITEM;
  /**
   * Set if the bag was opened to fill a place of a hero. It locks the other pages, and the buttons
   * that change what is worn do nothing without it.
   */
  private place: Place | undefined;
  /**
   * 0 until a page has been opened, so that the first switch marks nothing as seen.
   */
  private page = 0;
  /** The row that is chosen, and where it stands. */
  private chosen: Held | undefined;
  /**
   * Cells compare their own index with this one, so it must be right before the rows are drawn.
   */
  private index = 0;
  /** Goods to choose as soon as they are there. */
  private showSelectId: number | undefined;
  /** What the tutorial wants to stand first. */
  private _guideSelectRefId: number | undefined;
  /** The player has been on another tab: pages show no badges any more. */
  private _isClearSecond = false;
  /**
   * Set by updateView. A tab that was built but never drawn keeps its badges when it is released.
   */
  private isSeen = false;
  private showRows!: ShowRows<Held>;
  private chooser!: CountChooser;

  getPoolUrl() {
    return 'ui://bag/组件_背包_列表' as const;
  }

  override init(entry: BagEntry): void {
    const { com } = this;
    const detail = com.tm('组件_使用道具');
    const { saveLastSelectId } = Game.CtrlMgr.CtrlBag!;
    this.type = entry.type;
    this.place = entry.param as Place | undefined;
    // An entry that names goods comes before what was chosen last, which setSelect keeps up to
    // date.
    this.showSelectId = entry.selectedId ?? saveLastSelectId;
    // The key holds both numbers, as two pieces of equipment can share a refId and differ in their
    // id alone.
    this.showRows = com
      .tm('列表_道具')
      .initVirtualList(this, this.renderCell, this.clickItem)
      .keyedBy(({ id, refId }) => `${refId} ${id}`);
    this.chooser = new CountChooser(detail.tm('组件_数量选择'));
    this.initPages();
    const steps = {
      按钮_使用: this.onUse,
      按钮_文本: this.onUse,
      按钮_合成: this.withChosen(compose),
      按钮_合成2: this.withChosen(compose),
      按钮_拆解: this.withChosen(decompose),
      // Works on the whole tab, so it needs no chosen row.
      按钮_全部合成: () => composeAll(this.type),
      按钮_兑换: exchangeBooks,
      按钮_转换: this.withChosen(convert),
      // Needs the place alone: what is taken off is what the hero wears, not the row that is
      // chosen.
      按钮_红: () => this.place && takeOff(this, this.place),
      按钮_蓝: this.withChosen((bag, row) => this.place && replace(bag, this.place, row)),
    };
    for (const [name, step] of Object.entries(steps)) detail.tm(name as keyof typeof steps).setClick(this, step);
  }

  // ---- Pages of the tab ----

  private initPages(): void {
    const pages = pagesOf(this.type);
    this.com.tmc('分页').selectedPage = pages.length ? '子分页' : '其他';
    if (!pages.length) return;
    // The className carries the number of the page as a string; swithTab and updateRedDot turn it
    // back into a number.
    this._tlBtnList = pages.map(({ type, words }): TabEntry => ({ className: String(type), btnPage: words }));
    this.initTab();
    this._tlBtnList.forEach((page, i) => turn(this.getComTab(i), '未开启', this.isLocked(page.className!)));
    // Comes after the locks are drawn. The switch itself draws no rows before the tab has been
    // entered, as enter does that.
    this.swithToTab(String(this.wantedPage ?? ''));
    for (const badge of BADGES[this.type]) Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(badge, this, this.updateRedDot);
    this.updateRedDot();
  }

  /** Who has come to fill a place of a hero needs nothing else. */
  private get wantedPage(): number | undefined {
    // The place comes before the remembered page, which may be one that is locked now.
    if (this.type === ITEM_TYPE.HERO_EQUIP && this.place) return this.place.type;
    return this.type in MEMORY ? Game.CtrlMgr.CtrlBag![MEMORY[this.type as keyof typeof MEMORY]] : undefined;
  }

  /**
   * With a place of type 2, page '2' is open and '3' is locked. Without a place no page is.
   */
  private isLocked(page: string): boolean {
    return this.type === ITEM_TYPE.HERO_EQUIP && !!this.place && page !== String(this.place.type);
  }

  override canSwitchTo(page: string): boolean {
    const isLocked = this.isLocked(page);
    if (isLocked) Game.showTip(FW.G_W('不能切换到锁住的分页'));
    return !isLocked;
  }

  /**
   * Goods on the page that is left count as seen, so seePage has to run before the number changes.
   */
  override swithTab(name: string): void {
    const page = Number(name);
    if (page === this.page) return;
    if (this.page) seePage(this.type, this.page);
    this.page = page;
    // Otherwise updateView would choose the row at the old index on the new page, instead of the
    // first one.
    this.chosen = undefined;
    Game.CtrlMgr.CtrlBag![MEMORY[this.type as keyof typeof MEMORY]] = page;
    if (this.isEnter) this.updateView();
  }

  /**
   * Runs whenever one of the badges of this tab is announced, and once the player leaves, which
   * turns the marks of all pages off.
   */
  override updateRedDot(): void {
    this._tlBtnList.forEach(({ className }, i) =>
      this.setTabRedDot(i, !this._isClearSecond && hasNewsOn(this.type, Number(className))),
    );
  }

  // ---- Coming and going ----

  override enter(): void {
    Game.CtrlMgr.CtrlBag!.saveLastTabType = this.type;
    this.updateView();
  }

  /** Something else has been done meanwhile. */
  override becomeTop(opened: boolean): void {
    if (!opened) this.updateView();
  }

  /**
   * Affects the marks on the pages; those on the goods depend on isNew and stay.
   */
  override exit(): void {
    this._isClearSecond = true;
    this.updateRedDot();
  }

  override release(): void {
    if (this.isSeen) seeAll(this.type);
  }

  closePanel(): Promise<void> {
    return FW.GamePanelMgr.removeGamePanelByName('PanelBag');
  }

  // ---- The list ----

  private shelf(): readonly Held[] {
    return shelfOf(this.type, this.page, this.place?.data);
  }

  /** Keeps what is chosen. Once that is used up, the next one takes its place. */
  updateView(): void {
    // Steps call this after waiting for the server, when the bag may be closed already.
    if (this.isDestroyed()) return;
    const { com } = this;
    const list = com.tm('列表_道具');
    this.isSeen = true;
    seeTab(this.type);
    // A copy, since the row for the tutorial may be moved within it.
    const rows = [...this.shelf()];
    if (this._guideSelectRefId && Game.CtrlMgr.CtrlGuide.isGuideRunning) {
      const first = rows.findIndex(({ refId }) => refId === this._guideSelectRefId);
      // Nothing to move if it is missing (-1) or stands first already (0).
      if (first > 0) rows.unshift(...rows.splice(first, 1));
    }
    const wanted = rows.findIndex(({ refId }) => refId === this.showSelectId);
    const kept = wanted < 0 ? rows.findIndex(this.isChosen) : wanted;
    // If the chosen row 3 of 5 is used up, the one that followed it has moved to 3 and is chosen.
    // If it was the last, at 4, nothing stands there any more and the first row is taken.
    const index = kept < 0 && this.chosen && rows[this.index] ? this.index : Math.max(kept, 0);
    // Counts once. Kept, it would take the choice away from the player at each later update.
    this.showSelectId = undefined;
    // Before the rows are drawn, as their cells read the new index. In an empty tab the row is
    // undefined, which hides the detail.
    this.setSelect(rows[index], index);
    com.tmc('是否为空').isOn = !rows.length;
    this.showRows(rows);
    // Indexes up to 5 stay where they are, 6 is the first to be scrolled to. A row that was merely
    // kept leaves the list where the player has scrolled it.
    if (wanted > ROWS_IN_VIEW) list.scrollToView(wanted);
    else if (kept < 0 && !index) list.scrollToView(0);
  }

  /**
   * Goods without an id match by refId, since both ids are undefined then. An arrow function, as
   * it is handed to findIndex and find without its object.
   */
  private readonly isChosen = ({ id, refId }: Held): boolean => refId === this.chosen?.refId && id === this.chosen.id;

  private renderCell(index: number, cell: Cell, row: Held): void {
    this.showGoods(cell.tm('组件_通用_物品'), row);
    cell.tmc('选择框').isOn = index === this.index;
    cell.tmc('道具红点').isOn = isNew(this.type, row);
  }

  /**
   * Serves the cells and the detail alike. Fragments of books show how many there are of how many
   * are needed: 12 of them read "12/10" if a book takes 10.
   */
  private showGoods(goods: ViewGoodsItem, row: Held): void {
    const piece = this.type === ITEM_TYPE.HERO_EQUIP ? Game.ModelMgr.ModelItem.getCmdEquip(row.id!) : undefined;
    if (piece) goods.updateHeroEquip(piece);
    else if (typeOf(row.refId) === GoodsType.skillBookFragment)
      goods.updateByRefId(row.refId, `${BigNumberUtil.shotNumber(row.number ?? 0)}/${fragmentsForBook()}`);
    else goods.updateByCmdX(row);
    if (piece && piece.id === this.place?.data?.id) {
      goods.tmc('碎片').isOn = true;
      goods.tm('iconFront').url = WORN;
    }
    goods.notShowTips = true;
  }

  /**
   * Changes the cells in view instead of calling updateView, so the order of the rows and the
   * scrolling stay as they are.
   */
  private clickItem(cell: Cell, index: number, row: Held): void {
    this.setSelect(row, index);
    see(this.type, row);
    this.com.tm('列表_道具').updateShowItem(this, (i, each) => {
      each.tmc('选择框').isOn = i === index;
    });
    cell.tmc('道具红点').isOn = false;
    if (this.type === ITEM_TYPE.HERO_EQUIP) void this.showPiece(cell, row.id!);
  }

  private async showPiece(cell: Cell, id: number): Promise<void> {
    const data = Game.ModelMgr.ModelItem.getCmdEquip(id);
    if (data) await (await Game.CtrlMgr.getCtrlHeroEquip())?.showPanelHeroEquipAttribute(cell, { data });
  }

  // ---- What is chosen ----

  private setSelect(row: Held | undefined, index: number): void {
    const { com } = this;
    this.chosen = row;
    this.index = index;
    com.tmc('选中').isOn = !!row;
    // The detail is hidden now, so its old words may stay.
    if (!row) return;
    Game.CtrlMgr.CtrlBag!.saveLastSelectId = row.refId;
    const detail = com.tm('组件_使用道具');
    const { count, desc, page, resolve, use, ...title } = offerOf(this.type, row, this.place);
    this.showGoods(detail.tm('组件_通用_物品'), row);
    this.showName(detail.tm('文本_物品名称'), row, title);
    detail.tm('文本_物品描述').text = desc;
    detail.tmc('使用类型').selectedPage = page;
    // Set for each row, with the usual word if the offer has none, or the word of the row before
    // would remain.
    detail.tm('按钮_拆解').text = resolve ?? FW.G_W('拆解');
    detail.tm('按钮_文本').text = use ?? FW.G_W('使用');
    // Grey, but it can still be tapped: compose then says why it refuses.
    for (const button of ['按钮_合成', '按钮_合成2'] as const) detail.tm(button).greyed = !!mergeRefusal(row);
    detail.tmc('数量选择').isOn = this.chooser.show(count);
  }

  private showName(
    text: Text,
    { id }: Held,
    { colors: [color, outline] = ['', ''], name }: Pick<Offer, 'colors' | 'name'>,
  ): void {
    const piece = this.type === ITEM_TYPE.HERO_EQUIP ? Game.ModelMgr.ModelItem.getCmdEquip(id!) : undefined;
    text.text = name;
    text.color = color;
    text.outline = outline;
    // Back to 0 without an outline, as the same text shows one row after another.
    text.outlineWidth = outline ? OUTLINE : 0;
    // Comes last, so that it works on top of the plain name and colours.
    if (piece) Game.CtrlMgr.CtrlCommon.loadHeroEquipName(text, piece, true);
  }

  /** Runs a step with the row as it is now, unless that is used up. */
  private withChosen(step: (bag: Bag, row: Held, count: number) => unknown): () => void {
    // Looks for the row at each tap. If it has been used up elsewhere meanwhile, nothing is sent.
    // The count is read from the chooser at that moment too.
    return () => {
      const row = this.shelf().find(this.isChosen);
      if (row) void step(this, row, this.chooser.count);
    };
  }

  private readonly onUse = this.withChosen((bag, row, count) => {
    if (this.type !== ITEM_TYPE.HERO_EQUIP) return useGoods(bag, row, count);
    return wear(bag, this.place, row);
  });

  // ---- Tutorial ----

  guideSelectItem(refId: number): void {
    // Does not choose the row, but moves it to the front. The wish stays, and updateView honours
    // it as long as a guide is running.
    this._guideSelectRefId = refId;
    this.updateView();
  }

  getGuideCom({ btnName, index = 1 }: Pointed): Component | undefined {
    const { com } = this;
    if (btnName) return com.tm('组件_使用道具').getChild(btnName) as Component | undefined;
    // Steps count cells from 1, the list from 0.
    return com.tm('列表_道具').itemAt(index - 1) as Component | undefined;
  }
}
