/*
 * Offers the row of the payment table that belongs to the level after the present one. `init`
 * picks this product once and hands it to `buy` with the click, so the price on the button and the
 * price paid come from the same row. `buy` starts the payment and closes the panel at once,
 * without waiting for the outcome.
 */
import { FW } from '../../../framework/FW';
import { StringUtil } from '../../../framework/utils/StringUtil';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import type { PayChannel } from '../../ref/rows/payment';
import { harvester, isHighest } from './harvester';

/** Tells the server what was bought. */
const EXTRA = JSON.stringify({ fromType: 'rechargeHarverster' });

/** Sells the next level of the harvester for real money. */
export class PanelGetCoinsAutoTimesRecharge extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelGetCoinsAutoTimesRecharge';

  getPoolUrl() {
    return 'ui://getCoinsAuto/组件_自动收割_充能' as const;
  }

  init(): void {
    const { com } = this;
    const button = com.tm('按钮_充能');
    const next = (harvester()?.level ?? 0) + 1;
    // At level 2 this looks for a row with `harvester` 3; if several have it, the last one counts.
    const product = Game.RefMgr.RefPayChannel.getTlRef().findLast(({ data }) => data.harvester === next)?.data;
    com.tmc('满级').isOn = isHighest();
    button.text = isHighest() ? FW.G_W('已满级') : FW.G_W('￥{0}', product?.rmb ?? '');
    com.tm('文本_描述').fill({ num: FW.G_W('￥{0}', product?.rmb ?? '') });
    button.setClick(this, this.buy, [product]);
  }

  private buy(product: PayChannel | undefined): void {
    // Asked again at the tap, because the level may have risen since `init` and the button still
    // answers at the highest one.
    if (isHighest()) {
      Game.showTip(FW.G_W('建筑已达到最高等级'));
      return;
    }
    // Without a row the button shows no price, and a tap does nothing.
    if (!product) return;
    const { key, rmb } = product;
    const name = StringUtil.format(Game.ModelMgr.ModelRecharge.getRechargeName(this.className) ?? '', rmb);
    void Game.AppSdk.pay(key, name, FW.G_W('是否花费{0}元购买礼包', rmb), EXTRA);
    void this.closePanel();
  }
}
