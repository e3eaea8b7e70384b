/*
 * Shows the bag as tabs, one for each kind of goods listed here, with `TabBagList` as the class of
 * them all. `init` ties the red dot of each tab to the badges of its type. `showTab` leaves the
 * goods to begin with in the tab's entry and then switches to it. The tutorial takes the same way,
 * but waits until the list is running before it points at anything.
 */
import { FW } from '../../framework/FW';
import { PanelFullTab2 } from '../../script/controller/common/PanelFullTab2';
import type { TabEntry } from '../../script/controller/common/tabHost';
import { ITEM_TYPE } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import type { Component } from '../../uikit';
import { BADGES, hasNews } from './badges';
import type { BagTab } from './badges';
import type { Place } from './shelves';
import { TabBagList } from './TabBagList';
import type { Pointed } from './TabBagList';

export interface BagEntry extends TabEntry {
  readonly type: BagTab;
  /** Goods to begin with. */
  selectedId?: number;
}

/**
 * `className` is what `ITEM_TYPE` gives for the type. `showTab` finds the entry by the same
 * lookup, so the two must stay alike.
 */
const entry = (type: BagTab, btnPage: string): BagEntry => ({
  _class: TabBagList,
  className: ITEM_TYPE[type],
  btnPage,
  type,
});

/** All that the player has. */
export class PanelBag extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelBag';

  override defaultTitle = FW.G_W('背包');
  override isAutoDefaultTab = false;
  override isImgDi = true;
  override _tlBtnList: BagEntry[] = [
    entry(ITEM_TYPE.SPECIAL_ITEM, FW.G_W('特殊')),
    entry(ITEM_TYPE.BUILD_ITEM, FW.G_W('装饰物')),
    entry(ITEM_TYPE.HERO_EQUIP, FW.G_W('套装')),
    entry(ITEM_TYPE.SKILL_BOOK, FW.G_W('英雄')),
    entry(ITEM_TYPE.STRENGTHEN_ITEM, FW.G_W('装 备')),
  ];

  override init(_place?: Place): void {
    super.init();
    const { eventProxy } = Game.CtrlMgr.CtrlRedDot;
    this._tlBtnList.forEach(({ type }, index) => {
      // Runs once for each tab right away besides answering its badges, so the dots are right
      // before any badge changes.
      const update = (): void => this.setTabRedDot(index, hasNews(type));
      for (const badge of BADGES[type]) eventProxy.addListener(badge, this, update);
      update();
    });
  }

  showTab(tab: BagTab, refId?: number): void {
    const className = ITEM_TYPE[tab];
    // Stored before the switch, so that the entry holds it when the tab comes up. Without an id
    // the entry keeps its former one; with an id, the type must have an entry.
    if (refId) this.getTabData(className)!.selectedId = refId;
    this.swithToTab(className);
  }

  // ---- Tutorial ----

  /** Has goods stand first that the tutorial needs. */
  async selectGuideCom({ selectId, tabName }: Pointed): Promise<void> {
    if (!tabName) return;
    // A name that no tab has leads to the first tab.
    const { type } = this.getTabData(tabName) ?? this._tlBtnList[0]!;
    this.showTab(type);
    if (!selectId) return;
    // The tab may start running some time after the switch. The wait also ends when the panel is
    // destroyed, as it could otherwise go on forever; hence the optional call after it.
    await FW.Task.waitUntil(() => this.isDestroyed() || this.tabOf(type) !== undefined);
    this.tabOf(type)?.guideSelectItem(selectId);
  }

  getGuideCom(pointed: Pointed): Component | undefined {
    const { type } = this.getTabData(pointed.tabName ?? '') ?? this._tlBtnList[0]!;
    return this.tabOf(type)?.getGuideCom(pointed);
  }

  /** Only the one that is shown. */
  private tabOf(type: BagTab): TabBagList | undefined {
    // Undefined while another tab is running or none yet, which is what `selectGuideCom` waits on.
    const tab = this.getRunningGameTab();
    return tab instanceof TabBagList && tab.type === type ? tab : undefined;
  }
}
