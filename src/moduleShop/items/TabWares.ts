/*
 * Lists offers and sells them, while subclasses supply the request and, where they need it,
 * another pack, gate or limit. `open` takes a table and a pending answer: the counts in the answer
 * fill `bought`, then the sorted offers go to the list. A card and its click work out pack, gate
 * and remaining purchases through the same methods, so they follow the same rules. A purchase goes
 * from PanelBuyItem to `order`, whose answer updates `bought` before the list is redrawn.
 */
import { FW } from '../../framework/FW';
import type { CmdShopGoods } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import type { Answer } from '../../script/net/messages';
import type { Goods } from '../../script/ref/rows/goods';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';
import { packOf, priceOf } from './packs';
import type { Ware } from './packs';
import { PanelBuyItem } from './PanelBuyItem';

type Card = ViewAt<'ui://shop1/组件_商品'>;
type Page = ViewAt<'ui://shop1/组件_商店_道具'>;

/** What the player must have reached before he can buy something. */
interface Gate {
  readonly level: string | number;
  readonly tip: string;
}

interface Offers<W> {
  getTlRef(): readonly { readonly data: W }[];
}

/** Base of tabs that sell for what players own, some of it a few times a day. */
export abstract class TabWares<W extends Ware> extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabWares';

  /** Purchases of the day, by the ids of offers. */
  protected readonly bought = new Map<number, number>();
  protected showWares!: ShowRows<W>;

  protected abstract order(refId: number, number: number): Promise<Answer<'CmdShopDiamondBuyReqMsg'> | undefined>;

  init(): void {
    this.showWares = (this.com as Page)
      .tm('list')
      .initVirtualList(this, this.renderWare, this.buy)
      .keyedBy(({ id }) => id);
    // A change of day enters the tab again only if it is entered at that moment.
    Game.addListener(EventCenterEventType.theNextDay, this, () => this.isEnter && this.enter());
  }

  protected packOf(ware: W): Goods {
    return packOf(ware);
  }

  protected gateOf(_ware: W): Gate | undefined {
    return undefined;
  }

  /** Purchases a day; without a limit 0 or less. */
  protected limitOf({ limitNumber }: W): number {
    return limitNumber;
  }

  /** Shows all offers of a table, once the server has told what the player has bought today. */
  protected async open(
    offers: Offers<W>,
    asked: Promise<{ tlCmdShopGoods: readonly CmdShopGoods[] } | undefined>,
  ): Promise<void> {
    const answer = await asked;
    if (!answer) return;
    // Clearing waits for the answer, so a failed request leaves the earlier counts and list as
    // they were.
    this.bought.clear();
    this.count(answer.tlCmdShopGoods);
    this.showWares(
      sortBy(
        offers.getTlRef().map(({ data }) => data),
        ({ order }) => [order],
      ),
    );
  }

  /**
   * Replaces totals instead of adding to them, and leaves offers that aren't named as they are. So
   * `open` has to clear the map first, while `pay` can pass a single entry.
   */
  protected count(bought: readonly CmdShopGoods[]): void {
    for (const { buyTimes, refId } of bought) this.bought.set(refId, buyTimes);
  }

  /** Nothing without a limit. */
  private leftOf(ware: W): number | undefined {
    const limit = this.limitOf(ware);
    // With a limit of 5 and 3 bought, 2 are left; with 6 bought it is 0, not -1. An offer that
    // isn't in the map counts as not bought.
    return limit > 0 ? Math.max(0, limit - (this.bought.get(ware.id) ?? 0)) : undefined;
  }

  private renderWare(_index: number, card: Card, ware: W): void {
    const { number, refId } = this.packOf(ware);
    const left = this.leftOf(ware);
    const gate = this.gateOf(ware);
    const cell = card.tm('组件_通用_物品');
    cell.notShowTips = true;
    cell.updateByRefId(refId, number > 1 ? number : undefined);
    card.tm('文本_名字').text = Game.RefMgr.RefGoods.getRef(refId)?.name ?? '';
    card.tmc('次数限制').isOn = left !== undefined;
    card.tm('文本_次数').fill({ count: left ?? 0 });
    card.tmc('折扣').isOn = !!ware.priceDiscountDesc;
    card.tm('文本_折扣').text = ware.priceDiscountDesc ?? '';
    card.tmc('VIP限制').isOn = !!gate;
    card.tm('文本_VIP等级').fill({ lv: gate?.level ?? '' });
    card.tm('组件_价格').text = String(priceOf(ware));
    card.tm('组件_价格', '组件_通用_资源').updateByRefId(ware.priceType);
  }

  private buy(_card: Card, _index: number, ware: W): void {
    const gate = this.gateOf(ware);
    const left = this.leftOf(ware);
    // The gate comes first, so a player who also has no purchases left is told about the gate.
    if (gate) Game.showTip(gate.tip);
    else if (left === 0) Game.showTip(FW.G_W('今日购买次数已用完'));
    else {
      const { number, refId } = this.packOf(ware);
      const succeed = (count: number): Promise<void> => this.pay(ware, count);
      const offer = { refId, number, price: priceOf(ware), priceType: ware.priceType, succeed };
      // Without a limit `left` is undefined and spreads nothing, so the panel gets no `maxTimes`;
      // 0 has been turned away above.
      void FW.GamePanelMgr.addGamePanel(PanelBuyItem, { ...offer, ...(left && { maxTimes: left }) });
    }
  }

  private async pay({ id }: W, count: number): Promise<void> {
    const answer = await this.order(id, count);
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    this.count([answer.cmdShopGoods]);
    // The tab may be gone by the time the answer comes; the count is kept, but the list is left
    // alone.
    if (!this.isDestroyed()) (this.com as Page).tm('list').refreshVirtualList();
  }
}
