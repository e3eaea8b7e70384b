import { FW } from '../../framework/FW';
import { PanelTab } from '../../script/controller/common/PanelTab';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { TabPermitChallenge } from './TabPermitChallenge';
import { TabPermitReward } from './TabPermitReward';

const BADGES = [RedDotType.RDTaskPermitReward, RedDotType.RDTaskPermit] as const;

/** An older pass: points of daily challenges bring rewards, and better ones to whoever has paid. */
export class PanelPermit extends PanelTab {
  static override readonly __cname: string = 'PanelPermit';

  override _title = FW.G_W('挑战通行证');
  override _tlBtnList = [
    { _class: TabPermitReward, btnPage: FW.G_W('领取奖励') },
    { _class: TabPermitChallenge, btnPage: FW.G_W('每日挑战') },
  ];

  override getPoolUrl() {
    return 'ui://permit/组件_挑战通信证_主页' as const;
  }

  override init(): void {
    this.initView((this.com as ViewAt<'ui://permit/组件_挑战通信证_主页'>).tm('组件_通用_弹窗'));
    for (const badge of BADGES) Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(badge, this, this.updateRedDot);
    this.updateRedDot();
  }

  override updateRedDot(): void {
    for (const [i, badge] of BADGES.entries()) {
      const waiting = Game.ModelMgr.ModelRedDot.getRD(badge).getNumber();
      this.setTabRedDot(i, waiting > 0, waiting);
    }
  }
}
