import type { ViewAt } from '../../../uikit';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import type { Goods } from '../../ref/rows/goods';
import type { SurprisePack } from './TabSurprisePacks';

/** What a privilege adds to a pack. */
export interface Bonus extends Goods {
  /** Whether the player has that privilege. */
  readonly isActive: boolean;
}

interface SurpriseOffer {
  readonly pack: SurprisePack;
  readonly bonus?: Bonus | undefined;
  /** How often the player has bought it. */
  readonly bought: number;
  readonly price: string;
  readonly buy: () => void;
}

/** Shows what is in a pack before it is bought. */
export class PanelActivityTypeSupriseGifBuy extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelActivityTypeSupriseGifBuy';

  private pack!: SurprisePack;

  getPoolUrl() {
    return 'ui://activityTypeSupriseInfo/组件_活动类型_惊喜详情' as const;
  }

  init({ bonus, bought, buy, pack, price }: SurpriseOffer): void {
    const { com } = this;
    this.pack = pack;
    com.tm('按钮_支付').text = price;
    com.tm('按钮_支付').setClick(null, buy);
    com.tm('list').initVirtualList(this, this.renderGoods)([...pack.rewards, ...(bonus ? [bonus] : [])]);
    this.showBought(pack.id, bought);
  }

  /** Once the player has bought a pack, perhaps this one. */
  showBought(id: number, bought: number): void {
    const { com, pack } = this;
    if (id !== pack.id) return;
    const { limitTimes } = pack;
    com.tmc('限购').isOn = limitTimes >= 0;
    com.tmc('售罄').isOn = limitTimes >= 0 && bought >= limitTimes;
    com.tm('文本_限制').fill({ count: Math.max(0, limitTimes - bought), allCount: limitTimes });
  }

  private renderGoods(_index: number, row: ViewAt<'ui://activityTypeSupriseInfo/组件_惊喜物品'>, goods: Goods | Bonus): void {
    const { desc = '', name = '' } = Game.RefMgr.RefGoods.getRef(goods.refId) ?? {};
    row.tm('组件_通用_物品').updateByRefId(goods.refId, goods.number);
    row.tm('文本_名字').text = name;
    row.tm('文本_描述').text = desc;
    row.tmc('额外赠送').isOn = 'isActive' in goods;
    row.tmc('激活').isOn = !('isActive' in goods) || goods.isActive;
  }
}
