/*
 * Lists the VIP packs of all levels in one virtual list, with those still to be had on top and
 * sold-out ones below. The server's answer is kept in `bought`, which both the sorting and the
 * drawing of rows read. A purchase updates that record and redraws the rows, while a fresh request
 * sorts them anew.
 */
import { FW } from '../../framework/FW';
import type { CmdShopGoods } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { Goods } from '../../script/ref/rows/goods';
import type { ExclusiveOffer } from '../../script/ref/rows/shop';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';
import { ask, buy, canPay, isSoldOut, toShop } from './packs';

type Row = ViewAt<'ui://activityAVipGift/组件_礼包'>;

/** The packs of all VIP levels. */
export class PanelVipGift extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelVipGift';

  /** The pack that the player is led to. */
  private wanted: number | undefined;
  /**
   * Empty until the first answer. No rows are handed to the list before then, so no pack is
   * wrongly drawn as available.
   */
  private bought: readonly CmdShopGoods[] = [];
  private showPacks!: ShowRows<ExclusiveOffer>;

  getPoolUrl() {
    return 'ui://activityAVipGift/组件_活动_Vip礼包' as const;
  }

  init({ showRefId }: { readonly showRefId?: number | undefined } = {}): void {
    this.wanted = showRefId;
    this.showPacks = this.com
      .tm('list')
      .initVirtualList(this, this.renderListItem)
      .keyedBy(({ id }) => id);
    void this.request();
  }

  /**
   * init has already sent the request for the first opening, so this one serves the return from
   * another panel.
   */
  override becomeTop(opened: boolean): void {
    if (!opened) void this.request();
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdShopVipExclusiveInfoReqMsg', {}, this);
    if (!answer) return;
    // Has to be stored before the rows are shown, as renderListItem reads it to tell the state of
    // a pack.
    this.bought = answer.tlCmdShopGoods;
    const packs = Game.RefMgr.RefShopVipExclusive.getTlRef().map(({ data }) => data);
    // Sold out counts as 1 and sorts after 0, then the level decides: if only pack 1 of 12 is
    // gone, the order is 2 to 12, then 1.
    const sorted = sortBy(packs, (pack) => [Number(isSoldOut(pack, this.bought)), pack.vipLevel]);
    this.showPacks(sorted);
    const place = sorted.findIndex(({ id }) => id === this.wanted);
    // Forgotten after the first answer, so that later requests don't scroll the list away from
    // where the player is.
    this.wanted = undefined;
    if (place >= 0) this.com.tm('list').scrollToView(place);
  }

  private renderListItem(_index: number, row: Row, pack: ExclusiveOffer): void {
    const { goods, name, pricePreferential, priceValue, vipLevel } = pack;
    const { vipExp = 0, vipLevel: own = 0 } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? {};
    // The score that leads to a level is stored with the level before it. The pack of VIP 3 takes
    // the 680 of level 2, so 500 points read (500/680).
    const target = Game.RefMgr.RefVipLevel.getData(vipLevel - 1, false)?.levelUpScore ?? 0;
    row.tm('文本_标题').text = FW.G_W('VIP{0}专属礼包', vipLevel);
    row.tm('文本_名字').text = name;
    row.tm('文本_进度').text = `(${vipExp}/${target})`;
    row.tm('文本_原价').text = priceValue;
    row.tm('按钮_购买', '文本_需要数量').text = pricePreferential;
    row.tmc('充值').isOn = Game.AppSdk.isShowPayBtn();
    // Sold out wins over the level; a pack above the player's level offers the way to the diamond
    // shop instead of a purchase.
    row.tmc('状态').selectedPage = isSoldOut(pack, this.bought) ? '已领取' : own >= vipLevel ? '购买' : '充值';
    row.tm('list').initVirtualList(this, this.renderGoods)(goods);
    row.tm('按钮_购买').setClick(this, this.onBuy, [pack]);
    row.tm('按钮_充值').setClick(null, () => toShop('TabDiamondShop'));
  }

  private renderGoods(_index: number, cell: ViewAt<'ui://activityAVipGift/组件_物品'>, { number, refId }: Goods): void {
    cell.tm('组件_通用_物品').updateByRefId(refId, number);
    cell.tmc('特效').isOn = !!Game.RefMgr.RefShopConfig.setting('vipNeedFrame')?.includes(refId);
  }

  private onBuy(pack: ExclusiveOffer): void {
    // The price is checked before the question here, so a player who can't pay isn't asked.
    if (canPay(pack)) void ask(pack, () => this.buy(pack));
  }

  private async buy(pack: ExclusiveOffer): Promise<void> {
    const now = await buy(pack, this);
    if (!now) return;
    // The new record replaces the old one of the same pack, so isSoldOut, which takes the first
    // match, can't find an outdated count.
    this.bought = [...this.bought.filter(({ refId }) => refId !== now.refId), now];
    // Redraws without sorting: the pack just bought keeps its place until the next request.
    this.com.tm('list').refreshVirtualList();
  }
}
