import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import type { ViewAt } from '../../../uikit';
import { askForGifts, showGift } from './gifts';
import type { Gift } from './gifts';

/** Gives a player one of the king's gifts. */
export class PanelCapitalGiftBagSend extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCapitalGiftBagSend';

  private playerId = 0n;

  getPoolUrl() {
    return 'ui://activityCapital/组件_活动_皇城争夺战_赠予礼包' as const;
  }

  init(playerId: bigint): void {
    this.playerId = playerId;
    void this.request();
  }

  private async request(): Promise<void> {
    const gifts = await askForGifts(this);
    if (gifts && !this.isDestroyed()) this.com.tm('list').initVirtualList(this, this.renderGift)(gifts);
  }

  private renderGift(_index: number, row: ViewAt<'ui://activityCapital/组件_活动_皇城争夺战_赠予礼包_项'>, gift: Gift): void {
    const { id, name, reward } = gift.bag;
    showGift(row, gift);
    row.tmc('有').isOn = gift.left > 0;
    row.tm('按钮_赠予').setClick(this, this.send, [id]);
    row.tm('icon').setClick(this, () => Game.CtrlMgr.CtrlTip.showPanelShowRewardMiddleTips(reward, name));
  }

  private async send(refId: number): Promise<void> {
    const { playerId } = this;
    if (!(await Game.AppNetwork.send('CmdCapitalGiftBagSendReqMsg', { playerId, refId }, this))) return;
    Game.showTip(FW.G_W('赠送成功'));
    await this.closePanel();
  }
}
