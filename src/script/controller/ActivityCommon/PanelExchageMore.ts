import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import type { Goods } from '../../ref/rows/goods';
import { isLimited } from './exchanges';
import type { Exchange, Trade } from './exchanges';

interface ExchangeOffer {
  readonly exchange: Exchange;
  /** How often the player may still have it. */
  readonly left: number;
  readonly trade: Trade;
}

/** Asks how often the player wants to exchange something that he can pay for at least once. */
export class PanelExchageMore extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelExchageMore';

  private count = 1;

  getPoolUrl() {
    return 'ui://common/组件_通用_批量兑换' as const;
  }

  init({ exchange, left, trade }: ExchangeOffer): void {
    const { com } = this;
    const { consume, id, reward, times } = exchange;
    const [cost, gain] = [consume[0]!, reward[0]!];
    const owned = Game.ModelMgr.ModelItem.getItemCountById(cost.refId);
    com.tm('文本_兑换次数').text = isLimited(exchange) ? FW.G_W('剩余：{0}/{1}', left, times) : FW.G_W('无限制');
    com.tm('文本_拥有数量').text = owned;
    com.tm('文本_名字').text = Game.RefMgr.RefGoods.getRef(gain.refId)?.name ?? '';
    com.tm('组件_通用_物品1').updateByRefId(cost.refId);
    com.tm('组件_数量选择').setCallback({ changeCount: (count) => this.choose(count, cost, gain) });
    com.tm('组件_数量选择').initData(1, Math.min(left, Math.floor(owned / cost.number)));
    com.tm('按钮_兑换').setClick(this, this.confirm, [id, trade]);
  }

  private choose(count: number, cost: Goods, gain: Goods): void {
    const { com } = this;
    this.count = Math.max(1, count);
    com.tm('文本_兑换数量').text = `/${cost.number * this.count}`;
    com.tm('组件_通用_物品2').updateByRefId(gain.refId, gain.number * this.count);
  }

  /** The request leaves first, so that what is below asks for its state after that. */
  private confirm(id: number, trade: Trade): void {
    void trade(id, this.count);
    void this.closePanel();
  }
}
