/*
 * Presents the goods gathered, together with the time they took, and leaves the unwrapping to the
 * base class.
 */
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdExpeditionRewardRspMsg } from '../../netProto/messages';
import { PresentPanel } from '../../script/controller/tip/rewards/PresentPanel';
import { Game } from '../../script/Game';
import { chapterName, rateOf } from './names';

/** What an expedition has gathered, and in what time: of a run or of a fast battle. */
export class PanelExpeditionCollReward extends PresentPanel {
  static override readonly __cname: string = 'PanelExpeditionCollReward';

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_挂机奖励_领取' as const;
  }

  init({ cmdGoodsList, countTime }: Pick<CmdExpeditionRewardRspMsg, 'cmdGoodsList' | 'countTime'>): void {
    const { com } = this;
    // Name and rate come from the place held by the model at opening, since the data passed in
    // carry only goods and time.
    const here = Game.ModelMgr.ModelExpedition.getDataMap();
    com.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(countTime);
    com.tm('文本_名字').text = chapterName(here);
    com.tm('文本_采集').text = rateOf(here);
    com.tm('按钮_确定').setClick(this, this.closePanel);
    this.unwrap(cmdGoodsList.tlCmdGoods);
  }
}
