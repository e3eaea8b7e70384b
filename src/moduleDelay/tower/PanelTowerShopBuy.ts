import { FW } from '../../framework/FW';
import type { CmdShopGoods } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { ShopRow } from '../../script/ref/rows/contests';

/** Asks how many the player wants. */
export class PanelTowerShopBuy extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTowerShopBuy';

  private count = 1;

  getPoolUrl() {
    return 'ui://tower/组件_通天塔_商店购买' as const;
  }

  init(bought: CmdShopGoods): void {
    const { com } = this;
    const row = Game.RefMgr.RefTowerShop.getData(bought.refId)!;
    const [goods] = row.goods;
    const merit = Game.ModelMgr.ModelPlayer.getNumPropertyByKey('exploit');
    const most = Math.min(row.limitNumber - bought.buyTimes, Math.floor(merit / row.priceValue));
    if (goods) com.tm('组件_通用_物品').updateByRefId(goods.refId, goods.number);
    com.tm('文本_名称').text = (goods && Game.RefMgr.RefGoods.getRef(goods.refId)?.name) ?? '';
    com.tm('文本_单价').text = FW.G_W('单价： ') + row.priceValue;
    com.tm('组件_数量选择').setCallback({ changeCount: (count) => this.choose(count, row) });
    com.tm('组件_数量选择').initData(1, most);
    com.tm('按钮_购买').setClick(this, this.buy, [row, bought]);
  }

  private choose(count: number, { priceValue }: ShopRow): void {
    this.count = Math.max(1, count);
    const price = this.count * priceValue;
    this.com.tm('文本_总价').text = FW.G_W('总价： ') + price;
    this.com.tm('按钮_购买', '文本_价格').text = price;
  }

  private async buy({ id: refId, limitNumber }: ShopRow, { buyTimes }: CmdShopGoods): Promise<void> {
    if (buyTimes >= limitNumber) {
      Game.showTip(FW.G_W('暂无购买次数,请等待商店刷新'));
      return this.closePanel();
    }
    const answer = await Game.AppNetwork.send('CmdTowerShopBuyReqMsg', { refId, number: this.count }, this);
    if (!answer) return;
    await this.closePanel();
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  }
}
