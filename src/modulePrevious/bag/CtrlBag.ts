import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { ITEM_TYPE } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import type { GoodsList } from '../../script/ref/rows/goods';
import type { BagTab } from './badges';
import { PanelBag } from './PanelBag';
import { PanelBagCompose } from './PanelBagCompose';
import { PanelBagExchangeFragment } from './PanelBagExchangeFragment';
import { PanelBagFragmentCompose } from './PanelBagFragmentCompose';
import { PanelBagSelectItem } from './PanelBagSelectItem';
import { PanelTurntable } from './PanelTurntable';
import type { Place } from './shelves';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlBag: CtrlBag;
  }
}

/** Opens the bag and what belongs to it, and remembers where in it the player was. */
export class CtrlBag extends CtrlImpl {
  static override readonly __cname: string = 'CtrlBag';

  static get instance(): CtrlBag {
    return only(CtrlBag);
  }

  /** Where he was last. */
  saveLastTabType: BagTab | undefined;
  saveLastSelectId: number | undefined;
  /** Pages of heroes, of components and of equipment. */
  secondTabName: number | undefined;
  secondTabName1: number | undefined;
  secondTabName2: number | undefined;
  /** On which it was opened last. */
  private tabLst: BagTab = ITEM_TYPE.SPECIAL_ITEM;

  /** Has him choose what he gets. */
  showPanelBagSelectItem = opens(PanelBagSelectItem);
  showPanelBagExchangeFragment = opens(PanelBagExchangeFragment);
  showPanelBagCompose = opens(PanelBagCompose, (tlItemSrc: GoodsList, tlItemDst: GoodsList, type: BagTab) => ({
    tlItemSrc,
    tlItemDst,
    type,
  }));
  showPanelTurntable = opens(PanelTurntable, (boxRefId: number, callback?: () => unknown) => ({ boxRefId, callback }));
  /** Makes better wild fragments of several. */
  showPanelBagFragmentCompose = opens(PanelBagFragmentCompose);

  onExitGame(): void {
    this.secondTabName = undefined;
    this.saveLastTabType = undefined;
    this.saveLastSelectId = undefined;
  }

  /** On a tab, with an item chosen, or to fill a place of a hero. */
  async showPanelBag(tab?: BagTab, refId?: number, place?: Place): Promise<void> {
    if (!Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('bag', true)) return;
    // Its pages were made for another purpose
    await FW.GamePanelMgr.removeGamePanelByClass(PanelBag);
    const panel = await FW.GamePanelMgr.addGamePanel(PanelBag, place);
    this.tabLst = tab ?? this.saveLastTabType ?? this.tabLst;
    panel?.showTab(this.tabLst, refId);
  }
}
