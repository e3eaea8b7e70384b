/*
 * Sells badges for diamonds by one box or by ten. A table ties each button to its price and to the
 * kind of order, and init sets up the buttons from it. A tap asks the player to confirm, then buy
 * checks the diamonds and sends the order. Its answer goes to the same show that the base uses, so
 * the number bought today is renewed without another request.
 */
import { FW } from '../../framework/FW';
import type { CmdSacredAnimalDrawTaskInfoRspMsg } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { askToSpend } from '../../script/controller/tip/askToSpend';
import { setting } from './animals';
import { PanelBadges } from './PanelBadges';

const OFFERS = [
  { button: '按钮_买一箱', key: 'badgePerConsume', batchBuy: false },
  { button: '按钮_买十箱', key: 'badgeTenBatchConsume', batchBuy: true },
] as const;

/** Badges for diamonds, so many a day. */
export class PanelSacredAnimalDrawBuy extends PanelBadges {
  static override readonly __cname: string = 'PanelSacredAnimalDrawBuy';

  getPoolUrl() {
    return 'ui://activitySacredAnimalDraw/组件_神兽拼图_购买' as const;
  }

  /**
   * The base comes last because it can close the panel at once if the draw is over; the buttons
   * are set up before that.
   */
  override init(): void {
    const { com } = this;
    com.tm('组件_通用_物品').updateByRefId(Game.ModelMgr.ModelSacredAnimalDraw.itemRefId);
    for (const { batchBuy, button, key } of OFFERS) {
      // Read once for each button, so the price shown, confirmed and checked is the same number.
      const price = setting(key);
      com.tm(button).tm('组件_通用_资源').updateByKey(RefGame.keyDiamond);
      com.tm(button).tm('文本_需要数量').text = price;
      com
        .tm(button)
        .setClick(this, () =>
          askToSpend(
            `${this.className} ${button}`,
            FW.G_W('确认花费{0}钻石购买徽章吗？', price),
            () => this.buy(batchBuy, price),
            price,
          ),
        );
    }
    super.init();
  }

  /**
   * Only buyNum is needed, so the answer to an order fits as well as the one about the tasks.
   */
  protected show({ buyNum }: Pick<CmdSacredAnimalDrawTaskInfoRspMsg, 'buyNum'>): void {
    this.com.tm('文本_描述').fill({ count: buyNum, max: setting('dailyBuyBadge') });
  }

  /**
   * The diamonds are checked after the confirmation, and too few of them end it before an order is
   * sent.
   */
  private async buy(batchBuy: boolean, price: number): Promise<void> {
    if (!Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(price, RefGame.keyDiamond, true)) return;
    const answer = await Game.AppNetwork.send('CmdSacredAnimalDrawBoxBuyReqMsg', { batchBuy });
    if (!answer) return;
    // The tip comes even if the panel has been closed meanwhile; only the count needs the view.
    Game.showTip(FW.G_W('购买成功'));
    if (!this.isDestroyed()) this.show(answer);
  }
}
