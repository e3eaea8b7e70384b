import { FW } from '../../../../framework/FW';
import type { CmdGoods, CmdShopGoods } from '../../../../netProto/messages';
import type { ViewAt } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { isSoldOut, nameOfWare } from './showWare';
import type { Ware } from './showWare';

type View = ViewAt<'ui://tower/组件_通天塔_商店购买'> | ViewAt<'ui://league/组件_联盟_商店购买'>;

/** What can be bought at once where there is no limit. */
const MOST = 99;

/** Base of panels that ask how many the player wants of what he pays for with his merits. */
export abstract class PanelBuyWare extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelBuyWare';

  private count = 1;

  protected abstract wareOf(refId: number): Ware;
  /** What the player can pay with. */
  protected abstract readonly merit: number;
  /** Answers what he has got, unless he was refused. */
  protected abstract order(refId: number, number: number): Promise<readonly CmdGoods[] | undefined>;

  init(bought: CmdShopGoods): void {
    const com = this.com as View;
    const ware = this.wareOf(bought.refId);
    const [first] = ware.goods;
    if (first) com.tm('组件_通用_物品').updateByRefId(first.refId, first.number);
    com.tm('文本_名称').text = nameOfWare(ware);
    com.tm('文本_单价').text = FW.G_W('单价： ') + ware.priceValue;
    const left = ware.limitNumber - bought.buyTimes;
    const most = Math.min(left === Infinity ? MOST : left, Math.floor(this.merit / ware.priceValue));
    com.tm('组件_数量选择').setCallback({ changeCount: (count) => this.choose(count, ware) });
    com.tm('组件_数量选择').initData(1, most);
    com.tm('按钮_购买').setClick(this, this.buy, [ware, bought]);
  }

  /** Whoever can't pay for one is told so by the server. */
  private choose(count: number, { priceValue }: Ware): void {
    const com = this.com as View;
    this.count = Math.max(1, count);
    com.tm('文本_总价').text = FW.G_W('总价： ') + this.count * priceValue;
    com.tm('按钮_购买').tm('文本_价格').text = this.count * priceValue;
  }

  private async buy(ware: Ware, { buyTimes, refId }: CmdShopGoods): Promise<void> {
    if (isSoldOut(ware, buyTimes)) return this.closePanel();
    const goods = await this.order(refId, this.count);
    if (!goods) return;
    await this.closePanel();
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(goods);
  }
}
