import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdExpeditionGiftbag } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { sells } from '../../script/controller/common/purchases';
import { Game } from '../../script/Game';
import type { GoodsList } from '../../script/ref/rows/goods';
import { countdown } from '../../script/utils/countdown';

/** A pack for real money that is offered for a while after some checkpoints. */
export class PanelExpeditionGift extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelExpeditionGift';

  private readonly buy = sells<GoodsList>(this, { sold: (goods) => this.finish(goods) });

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_礼包' as const;
  }

  init({ checkPointId, endTime }: CmdExpeditionGiftbag): void {
    const { com } = this;
    const { RefExpeditionCheckpoint, RefPayChannelId } = Game.RefMgr;
    const checkpoint = RefExpeditionCheckpoint.getData(checkPointId, false);
    const { activeGiftBag: id = 0, giftbag = [] } = checkpoint ?? {};
    const product = RefPayChannelId.getData(id, false);
    if (!product) {
      this.warn('找不到档位');
      // Runs on the queue of the panels, which would wait for itself
      return void this.closePanel();
    }
    const title = FW.G_W('远征军{0}关超级进击补给', Game.ModelMgr.ModelExpedition.getIndex(checkpoint));
    const { CtrlCommon } = Game.CtrlMgr;
    com.tm('文本_名字').text = title;
    com.tm('list').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(giftbag);
    com.tm('按钮_购买').text = FW.G_W('￥{0}', product.rmb);
    com.tm('按钮_购买').setClick(this, () => void this.buy(giftbag, { fromType: 'rechargeExpedition', id }, product, title));
    countdown(this, {
      until: () => endTime,
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      end: this.closePanel,
    });
  }

  private async finish(goods: GoodsList): Promise<void> {
    await this.closePanel();
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(goods);
  }
}
