import { FW } from '../../../../framework/FW';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';

/** Takes codes that the operator gives away. */
export class PanelActivityCdKey extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelActivityCdKey';

  getPoolUrl() {
    return 'ui://common/组件_礼品码' as const;
  }

  init(): void {
    this.com.tm('文本_礼品码').text = '';
    this.com.tm('按钮_确定').setClick(this, this.take);
  }

  private async take(): Promise<void> {
    const cdKey = this.com.tm('文本_礼品码').text;
    if (!cdKey) return Game.showTip(FW.G_W('请输入礼品码'));
    const answer = await Game.AppNetwork.send('CmdActivityCdKeyTakeRewardReqMsg', { cdKey }, this);
    if (answer?.cmdGoodsList) void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  }
}
