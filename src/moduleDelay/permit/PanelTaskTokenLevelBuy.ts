import { FW } from '../../framework/FW';
import { StringUtil } from '../../framework/utils/StringUtil';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { buyOf, offersOf } from './offers';

interface Levels {
  readonly maxLevel: number;
  /** That the player has reached. */
  readonly consumptionTimes: number;
}

const ONE = 2;
const FIVE = 3;

/** Sells levels of the pass. */
export class PanelTaskTokenLevelBuy extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTaskTokenLevelBuy';

  getPoolUrl() {
    return 'ui://permit/组件_王者令牌_购买等级' as const;
  }

  init({ consumptionTimes, maxLevel }: Levels): void {
    const { com } = this;
    com.tmc('可购买').isOn = maxLevel - consumptionTimes >= 5;
    for (const [i, offer] of offersOf(ONE, FIVE).entries()) {
      const place = i ? '2' : '1';
      const level = offer.taskToken === ONE ? 1 : 5;
      const name = StringUtil.format(Game.ModelMgr.ModelRecharge.getRechargeName(this.className) ?? '', offer.rmb);
      com.tm(`title${place}`).fill({ level });
      com.tm(`文本_描述${place}`).fill({ level });
      com.tm(`按钮_购买${place}`).text = FW.G_W('￥{0}', offer.rmb);
      com.tm(`按钮_购买${place}`).setClick(this, () => {
        buyOf(offer, name, FW.G_W('是否花费{0}元提升等级', offer.rmb));
        return this.closePanel();
      });
    }
  }
}
