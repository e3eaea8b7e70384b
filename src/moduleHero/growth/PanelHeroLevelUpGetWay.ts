/*
 * Shows where to get a book that the player is short of: two shops, recruiting and the trials.
 * `initAsync` loads the VIP purchases into `bought`, and `showOffers` reads them to choose between
 * the shops, so they should be there before it draws. A purchase made through `sell` updates
 * `bought` and draws the offers again, which lets the ordinary shop take over as soon as the VIP
 * offer runs out.
 */
import { FW } from '../../framework/FW';
import { CmdBaseBuildingStatus } from '../../netProto/CmdInterface';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { isLeft, vipPurchases } from '../../script/controller/common/prices';
import type { VipPurchases } from '../../script/controller/common/prices';
import { Game } from '../../script/Game';
import { discounted } from '../../script/ref/discount';
import type { Offer } from '../../script/ref/rows/shop';
import { renews } from '../../script/utils/renews';
import type { ViewPropertyItem } from '../../script/view/ViewPropertyItem';
import type { Component } from '../../uikit';

const TRIALS = 'shilianchang';

type Request = 'CmdShopDiamondBuyReqMsg' | 'CmdShopVipBuyReqMsg';

/** Tells where to get books that the player lacks. */
export class PanelHeroLevelUpGetWay extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroLevelUpGetWay';

  /**
   * How often the VIP offers were bought, by the id of the offer.
   */
  private bought: VipPurchases | undefined;

  getPoolUrl() {
    return 'ui://hero/组件_英雄_升级材料' as const;
  }

  override async initAsync(): Promise<void> {
    this.bought = await vipPurchases();
  }

  init({ consume: { id } }: { readonly consume: { readonly id: number; readonly needCount: number } }): void {
    const { com } = this;
    com.tm('组件_通用_物品').updateByRefId(id);
    com.tm('文本_名字').text = Game.RefMgr.RefGoods.getRef(id)?.name ?? '';
    this.showOffers(id);
    // The purchases are fetched again before the redraw, since drawing first would judge what is
    // left by the old counts. The panel may be gone by the time they arrive.
    renews(this, async () => {
      await this.initAsync();
      if (!this.isDestroyed()) this.showOffers(id);
    });
    com.tm('组件_招募', '按钮_招募').setClick(this, this.recruit);
    com.tm('组件_试炼场', '按钮_试炼场').setClick(this, this.openTrials);
  }

  /** The VIP shop takes the place of the other one for those whom it serves, as long as it has some left today. */
  private showOffers(book: number): void {
    const { com } = this;
    const { RefShopDiamond, RefShopVip } = Game.RefMgr;
    // An offer belongs to a book if the first of its goods is that book. `sell` builds on this
    // when it takes number and id from the first goods.
    const offer = RefShopDiamond.getTlRef().find(({ data }) => data.goods[0]?.refId === book)?.data;
    const special = RefShopVip.getTlRef().find(({ data }) => data.goods[0]?.refId === book)?.data;
    const isSoldOut = !!special && !isLeft(special.id, this.bought);
    // Take a VIP offer from level 5 on, with an ordinary one beside it. At level 5 the VIP shop
    // shows alone; at level 4 both show, the VIP one on its locked page; once it is sold out, the
    // ordinary one shows alone. An unknown player counts as level 0.
    const isServed = !!special && !isSoldOut && (Game.ModelMgr.ModelPlayer.getCmdPlayer()?.vipLevel ?? 0) >= special.vipLevel;
    const vip = com.tm('组件_VIP');
    vip.visible = !!special && !isSoldOut;
    vip.tmc('状态').selectedPage = isServed ? 'vip' : '无vip';
    com.tm('组件_购买').visible = !!offer && !isServed;
    if (offer) this.sell(com.tm('组件_购买', '按钮_购买'), 'CmdShopDiamondBuyReqMsg', offer, offer.priceValue);
    if (!special) return;
    vip.tm('文本_vip').text = FW.G_W('VIP{0}解锁', special.vipLevel);
    this.sell(vip.tm('按钮_购买'), 'CmdShopVipBuyReqMsg', special, discounted(special.priceValue, special.priceDiscount));
  }

  private sell(button: Component, request: Request, offer: Offer, price: number): void {
    const { id: refId, goods, priceType } = offer;
    // The cast promises at least one entry, which holds because `showOffers` found both offers by
    // their first goods.
    const [{ number, refId: book }] = goods as [Offer['goods'][number]];
    const succeed = async (count: number): Promise<void> => {
      const answer = await Game.AppNetwork.send(request, { refId, number: count }, this);
      if (!answer) return;
      // The count from the server replaces the old one. This has to come before `showOffers`,
      // which would otherwise still present an offer that has just sold out.
      if (request === 'CmdShopVipBuyReqMsg') this.bought?.set(refId, answer.cmdShopGoods.buyTimes);
      // Just the redraw depends on the panel being open; the reward is shown even if the player
      // has closed it meanwhile.
      if (!this.isDestroyed()) this.showOffers(book);
      await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList?.tlCmdGoods);
    };
    button.tm('文本_需要数量')!.text = price;
    (button.tm('组件_通用_资源') as ViewPropertyItem).updateByRefId(priceType);
    // `price` is the one on the button, so a VIP offer enters the purchase dialogue with its
    // discount already taken off. `succeed` goes along and sends the request with the count it is
    // given.
    button.setClick(this, async () =>
      (await Game.CtrlMgr.getCtrlShopl())?.showPanelBuyItem({ refId: book, price, priceType, number, succeed }),
    );
  }

  private recruit(): void {
    void Game.CtrlMgr.CtrlHero!.showPanelHeroRecruit();
  }

  /**
   * A damaged building gives a hint to repair it, any other state opens the trials. Without the
   * building the hint names the number of the first condition, such as level 12 for a 12, or stays
   * general if there is no condition.
   */
  private openTrials(): void {
    const building = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey(TRIALS);
    if (building?.status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Damage) return Game.showTip(FW.G_W('请先修复功能建筑'));
    if (building) return void Game.CtrlMgr.getCtrlTrail().then((trials) => trials?.showPanelTrail());
    const { condition = [], name = '' } = Game.RefMgr.RefBaseBuildingTypeKey.getData(TRIALS) ?? {};
    const [needed] = condition;
    Game.showTip(needed ? FW.G_W('{0}级解锁{1}', needed.number, name) : FW.G_W('未解锁功能建筑'));
  }
}
