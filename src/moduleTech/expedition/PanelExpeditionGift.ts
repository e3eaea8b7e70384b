import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdExpeditionGiftbag, CmdPayResult } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { sells, showDelivery } from '../../script/controller/common/purchases';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';

/** Names these packs to the server. */
const FROM = 'rechargeExpedition';

export interface ShownGift extends CmdExpeditionGiftbag {
  /** Nobody has asked for it. */
  readonly isAutoPopup?: boolean;
}

/** A pack for real money that is offered for a while after some checkpoints. */
export class PanelExpeditionGift extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelExpeditionGift';

  private readonly buy = sells<number>(this, { sold: (_, result) => this.finish(result) });

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_礼包' as const;
  }

  init({ checkPointId, endTime, isAutoPopup }: ShownGift): void {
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
    if (isAutoPopup) void Game.AppNetwork.sendQuiet('CmdGiftBagPopupReqMsg', { fromType: FROM, tlId: [id] });
    const title = FW.G_W('远征军{0}关超级进击补给', Game.ModelMgr.ModelExpedition.getIndex(checkpoint));
    const { CtrlCommon } = Game.CtrlMgr;
    com.tm('文本_名字').text = title;
    com.tm('list').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(giftbag);
    com.tm('按钮_购买').text = FW.G_W('￥{0}', product.rmb);
    com.tm('按钮_购买').setClick(this, () => void this.buy(id, { fromType: FROM, id }, product, title));
    countdown(this, {
      until: () => endTime,
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      end: this.closePanel,
    });
  }

  private async finish(result: CmdPayResult): Promise<void> {
    await this.closePanel();
    await showDelivery(result);
  }
}
