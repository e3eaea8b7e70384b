/*
 * Shows what the next extension costs and how much of it the player owns, lets him buy the item,
 * and sends the request to extend. The Extension passed to init decides between repair works and
 * soldier store, and with it the price table, the page and the request. A purchase doesn't redraw
 * anything itself: the listener on the item cache does, through updateView. A successful extension
 * closes the panel.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { Goods } from '../../script/ref/rows/goods';
import { PanelRepairFactory } from './PanelRepairFactory';

export interface Extension {
  /** Of the building. */
  readonly id: number | bigint;
  /** Extensions so far. */
  readonly num: number;
  /** Part of the soldier store that is extended instead of the repair works. */
  readonly soldierType?: number;
}

/** Adds a place to the repair works or to the soldier store, for an item. */
export class PanelRepairFactorySpaceAdd extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelRepairFactorySpaceAdd';

  /**
   * Set once in init and not counted up afterwards. That is enough because each successful
   * extension closes the panel, so the next one starts with a new num.
   */
  private extension!: Extension;

  getPoolUrl() {
    return 'ui://repairFactory/组件_修理工厂_增加车间' as const;
  }

  init(extension: Extension): void {
    this.extension = extension;
    this.com.tm('按钮_增加工位').setClick(this, this.extend);
    this.com.tm('按钮_加').setClick(this, this.buy);
    GameCacheMgr.instance.getCache('CmdItem').eventProxy.addListener(EventType.onChange, this, this.updateView);
    this.updateView();
  }

  /**
   * Compared with undefined rather than tested for truth, so that a soldierType of 0 still means
   * the store.
   */
  private get isStore(): boolean {
    return this.extension.soldierType !== undefined;
  }

  /**
   * The tables are read by the number of the extension to come: num 0 reads step 1. No row for
   * that step means that the limit is reached, and only the first item of the price is used.
   */
  private get cost(): Goods | undefined {
    const { RefMaintenanceFactory, RefSoldierStore } = Game.RefMgr;
    const steps = this.isStore ? RefSoldierStore : RefMaintenanceFactory;
    return steps.getData(this.extension.num + 1, false)?.consume[0];
  }

  private updateView(): void {
    const { com, cost } = this;
    // Checked at each update, so a panel opened at the limit shows the tip and closes at once,
    // before anything is drawn.
    if (!cost) {
      Game.showTip(FW.G_W('不能再增加了'));
      void this.closePanel();
      return;
    }
    const { ModelBaseBuilding, ModelItem } = Game.ModelMgr;
    const { refId = 0 } = ModelBaseBuilding.getCmdBaseBuilding(this.extension.id) ?? {};
    const owned = ModelItem.getItemCountById(cost.refId);
    com.tmc('种类').selectedPage = this.isStore ? '兵营' : '车间';
    com.tmc('足够').isOn = owned >= cost.number;
    com.tm('文本_描述').fill({ name: Game.RefMgr.RefBaseBuildingType.getData(refId)?.name ?? '' });
    com.tm('组件_通用_物品').updateByRefId(cost.refId);
    com.tm('文本_拥有').text = FW.G_W('(拥有)') + owned;
    com.tm('文本_需求').text = FW.G_W('/(需求)') + cost.number;
  }

  private async buy(): Promise<void> {
    const refId = this.cost?.refId;
    // Only the first item of an offer is compared, in line with goods[0] being the one whose
    // number is shown below.
    const offer = Game.RefMgr.RefShopDiamond.getTlRef().find(({ data }) => data.goods[0]?.refId === refId)?.data;
    if (!offer) {
      Game.showTip(FW.G_W('商城没有此道具'));
      return;
    }
    const { goods, id, priceType, priceValue: price } = offer;
    const { number } = goods[0]!;
    // Handed to the purchase panel, which supplies the count; the offer's id is bound here.
    const succeed = (count: number): Promise<void> => this.order(id, count);
    await (await Game.CtrlMgr.getCtrlShopl())?.showPanelBuyItem({ refId: refId!, price, priceType, number, succeed });
  }

  private async order(refId: number, number: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdShopDiamondBuyReqMsg', { refId, number });
    if (answer) void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  }

  private async extend(): Promise<void> {
    const { id, soldierType } = this.extension;
    const { AppNetwork } = Game;
    if (this.isStore) {
      // After a falsy answer the panel stays open for another try. The repair panel isn't involved
      // in this branch.
      if (await AppNetwork.send('CmdBaseSoldierStoreExpandReqMsg', { soldierType: soldierType! })) await this.closePanel();
      return;
    }
    if (!(await AppNetwork.send('CmdBaseMaintenanceFactoryExpandReqMsg', { baseBuildingId: Number(id) }))) return;
    // Moves the choice in the repair panel on to the place that is now locked, before this panel
    // closes. The repair panel need not be open, as when the extension was opened by itself.
    FW.GamePanelMgr.getGamePanelByClass(PanelRepairFactory)?.AddSelectIndex();
    Game.showTip(FW.G_W('添加成功'));
    await this.closePanel();
  }
}
