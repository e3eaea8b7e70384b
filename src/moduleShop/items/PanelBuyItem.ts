import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { CacheSubEnum } from '../../netProto/CmdInterface';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { packOf } from './packs';

/** Something for sale that whoever opens the panel orders himself. */
export interface BuyItemParams {
  readonly refId: number;
  /** Of one, after all discounts. */
  readonly price: number;
  /** What it is paid with. */
  readonly priceType: number;
  /** What a pack holds, if that is more than one. */
  readonly number?: string | number;
  /** As much gold as suits the player's level. */
  readonly isGold?: boolean;
  /** How many can still be bought. */
  readonly maxTimes?: number;
  /** Runs with their number once the player has agreed and can pay. */
  readonly succeed: (count: number) => unknown;
}

const DIAMOND = 11;
/** What the server sells at once. */
const MOST = 99;

/** Asks how many packs the player wants. */
export class PanelBuyItem extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelBuyItem';

  private offer!: BuyItemParams;
  /** What a pack holds. */
  private size = 1;
  private count = 1;

  getPoolUrl() {
    return 'ui://common/组件_通用_购买' as const;
  }

  init(offer: BuyItemParams): void {
    const { com } = this;
    const { isGold, maxTimes = MOST, number = 1, price, priceType, refId } = offer;
    this.offer = offer;
    this.size = isGold ? packOf(Game.RefMgr.RefShopDiamondKey.getData('shop_gold')!).number : Number(number);
    com.tm('组件_通用_物品').updateByRefId(refId, this.size > 1 ? this.size : undefined);
    com.tm('按钮_确定', '组件_通用_资源').updateByRefId(priceType);
    com.tm('按钮_确定').setClick(this, this.buy);
    com.tm('组件_通用_资源').updateByRefId(priceType);
    void this.showOwned();
    com.tm('文本_单价').fill({ count: price });
    com.tm('组件_数量选择').setCallback({ changeCount: (count) => this.choose(count) });
    com.tm('组件_数量选择').initData(1, Math.min(maxTimes, MOST));
  }

  private choose(count: number): void {
    const { com, size } = this;
    const { price, refId } = this.offer;
    this.count = count;
    com.tm('文本_总价').fill({ count: price * count });
    com.tm('按钮_确定', '文本_需要数量').text = price * count;
    const name = Game.RefMgr.RefGoods.getRef(refId)?.name ?? '';
    const isDiamond = refId === DIAMOND;
    const amount = isDiamond ? String(size * count) : BigNumberUtil.shotNumber(size * count);
    com.tm('文本_名字').text = size > 1 ? FW.G_W('{0}: {1}', name, amount) : name;
  }

  /** What the player has to pay with, where the client is told that exactly. */
  private async countOwned(): Promise<number | undefined> {
    const { priceType } = this.offer;
    const { ModelPlayer } = Game.ModelMgr;
    if (priceType === DIAMOND) return ModelPlayer.getCmdPlayer()?.diamond ?? 0;
    if (!Game.RefMgr.RefSundries.getData(priceType, false)) return undefined;
    const owned = await Game.AppGameCacheMgr.getSubCache(CacheSubEnum.Sub_CmdSundriesEnum);
    return owned.getValues().find(({ refId }) => refId === priceType)?.number ?? 0;
  }

  private async showOwned(): Promise<void> {
    const owned = await this.countOwned();
    if (this.isDestroyed()) return;
    this.com.tmc('消耗钻石').isOn = owned !== undefined;
    this.com.tm('文本_剩余钻石').text = owned ?? 0;
  }

  private async buy(): Promise<void> {
    const { count } = this;
    const { price, priceType, succeed } = this.offer;
    const { RefPlayerProperty, RefSundries } = Game.RefMgr;
    const total = price * count;
    const currency = RefSundries.getData(priceType, false);
    const owned = currency && (await this.countOwned());
    if (this.isDestroyed()) return;
    if (currency && total > owned!) {
      Game.showTip(FW.G_W('{0}不足', currency.name));
      return;
    }
    // Whatever else it is paid with, the server knows whether there is enough
    const isProperty = !!RefPlayerProperty.getData(priceType, false);
    if (!isProperty || Game.CtrlMgr.CtrlCommon.checkPropertyOKById(total, priceType, true)) succeed(count);
    await this.closePanel();
  }
}
