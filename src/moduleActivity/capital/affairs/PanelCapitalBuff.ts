import { TimeUtil } from '../../../framework/utils/TimeUtil';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import { countdown } from '../../../script/utils/countdown';
import { endOf, showBoost } from './boosts';

/** What strengthens all for now, and for how long. */
export class PanelCapitalBuff extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCapitalBuff';

  getPoolUrl() {
    return 'ui://activityCapital/组件_活动_皇城争夺战_王国战备' as const;
  }

  init(): void {
    const running = Game.ModelMgr.ModelCapital.getCmdCapitalBuff();
    const boost = running && Game.RefMgr.RefCapitalBuff.getData(running.buffRefId);
    // Panels open and close one after the other, so nobody may wait for it here
    if (!boost) return void this.closePanel();
    const until = endOf(running);
    showBoost(this.com, boost);
    countdown<PanelCapitalBuff>(this, {
      until: () => until,
      tick: (seconds) => (this.com.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(seconds)),
      end: () => this.closePanel(),
    });
  }
}
