/*
 * Lists the places where parts for soldiers can be had, each row carrying its own action.
 * becomeTop builds the list afresh: chests found in the item cache first, then the fixed ways kept
 * as fields, with the gift packs left out where payment isn't offered. renderWay ties the button
 * of a row to its go, which opens a panel, leads into the city or starts a purchase through buy.
 */
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { ITEM_TYPE } from '../../../script/controller/CtrlUtil';
import { TO_BUILDING } from '../../../script/controller/guide/sections';
import { Game } from '../../../script/Game';
import { RefGame } from '../../../script/ref/RefGame';
import type { ShowRows, ViewAt } from '../../../uikit';

/** What the `type` of chests holds from which a part can be chosen. */
const CHEST = 'qianghuazixuanbaoxiang';
const OFFER = 'shop_1jizhuangbeizixuanbaoxiang';
const MINE = 'baoshikuangchang';

interface Way {
  readonly icon: string;
  readonly words: string;
  readonly note: string;
  /**
   * Called with the panel as caller, but the ways below use arrow functions, which keep the panel
   * as this anyway.
   */
  go(): unknown;
}

/** Tells where to get parts for soldiers. */
export class PanelTechSoldierComGetWay extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTechSoldierComGetWay';

  private showWays!: ShowRows<Way>;

  getPoolUrl() {
    return 'ui://tech/组件_装备来源' as const;
  }

  init(): void {
    this.showWays = this.com
      .tm('list')
      .initVirtualList(this, this.renderWay)
      .keyedBy(({ words }) => words);
  }

  /**
   * Built anew on each return, so chests used up in the bag are gone from the list.
   */
  override becomeTop(): void {
    const isSold = Game.AppSdk.isShowPayBtn();
    this.showWays([...this.chests(), this.mine, ...(isSold ? [this.gift] : []), this.shop, this.vip]);
  }

  private renderWay(_index: number, item: ViewAt<'ui://tech/组件_装备来源_行'>, { go, icon, note, words }: Way): void {
    // Used as it stands, so each way has to bring a complete address for its icon.
    item.tm('icon').url = icon;
    item.tm('title').text = words;
    item.tm('desc').text = note;
    item.tm('按钮_前往').setClick(this, go);
  }

  /** Those that the player has already. */
  private chests(): Way[] {
    // Entries with a number of 0 can remain in the cache and are dropped. No cache at all counts
    // as no items.
    const held = (GameCacheMgr.instance.getValues('CmdItem') ?? []).filter(({ number }) => number > 0);
    return held.flatMap(({ number, refId }) => {
      const item = Game.RefMgr.RefItem.getData(refId, false);
      // The empty list makes flatMap skip the item. That also covers an item without a row or a
      // type.
      if (!item?.type?.includes(CHEST)) return [];
      const { icon = '', name = '' } = Game.RefMgr.RefGoods.getRef(refId) ?? {};
      return [{ icon, words: name, note: FW.G_W('拥有{0}个', number), go: () => this.openBag(refId) }];
    });
  }

  private async openBag(refId: number): Promise<void> {
    await (await Game.CtrlMgr.getCtrlBag())?.showPanelBag(ITEM_TYPE.SPECIAL_ITEM, refId);
  }

  private readonly mine: Way = {
    icon: `${RefGame.resPath}icons/mine.png`,
    words: FW.G_W('宝石矿场'),
    note: FW.G_W('矿工有时会挖到部件'),
    go: async () => {
      // Three outcomes: a mine that stands is opened; one that may not be built yet ends here; one
      // that may be built clears the panels and leads the player to it in the city.
      if (Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey(MINE))
        return (await Game.CtrlMgr.getCtrlGemMine())?.showPanelGemMineMain();
      if (!Game.CtrlMgr.CtrlCondition.checkBuildOK(MINE, true)) return undefined;
      await FW.GamePanelMgr.removeAllGamePanel();
      return Game.CtrlMgr.CtrlGuide.leadInCity({ guildId: TO_BUILDING, buildKey: MINE });
    },
  };

  private readonly gift: Way = {
    icon: `${RefGame.resPath}icons/gift.png`,
    words: FW.G_W('礼包购买'),
    note: FW.G_W('一次备齐'),
    go: async () => {
      // Closed first, so that the gift panel doesn't open on top of this one.
      await this.closePanel();
      await (await Game.CtrlMgr.getCtrlShopl())?.showPanelSpecialGift();
    },
  };

  private readonly shop: Way = {
    icon: `${RefGame.resPath}icons/shop.png`,
    words: FW.G_W('商城购买'),
    note: FW.G_W('部件自选箱'),
    // Wrapped in a function, because buy needs the panel as this.
    go: () => this.buy(),
  };

  private readonly vip: Way = {
    icon: `${RefGame.resPath}icons/vip.png`,
    words: FW.G_W('VIP商店'),
    note: FW.G_W('给贵宾更低的价格'),
    go: async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelShop('TabVipShop'),
  };

  private async buy(): Promise<void> {
    const offer = Game.RefMgr.RefShopDiamondKey.getData(OFFER);
    const [goods] = offer?.goods ?? [];
    // Both are needed: the offer for its price and id, its first goods for the item to show.
    if (!offer || !goods) return;
    // Runs with the number chosen in the purchase panel. Rewards are shown only if the server has
    // answered.
    const succeed = async (number: number): Promise<void> => {
      const answer = await Game.AppNetwork.send('CmdShopDiamondBuyReqMsg', { refId: offer.id, number }, this);
      if (answer) await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList?.tlCmdGoods);
    };
    const shop = await Game.CtrlMgr.getCtrlShopl();
    // refId here is the item to be shown, while the request in succeed takes the id of the offer.
    // The two must not be swapped.
    await shop?.showPanelBuyItem({ refId: goods.refId, price: offer.priceValue, priceType: offer.priceType, succeed });
  }
}
