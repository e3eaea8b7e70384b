/*
 * Holds the tabs for parts and for counters, and keeps a red dot on each. Whoever opens the panel
 * must switch to a tab, because none is chosen by default. The dots are redrawn at the start, on
 * return to the top and whenever one of the badges reports a change.
 */
import { FW } from '../../../framework/FW';
import { PanelFullTab2 } from '../../../script/controller/common/PanelFullTab2';
import { RedDotType } from '../../../script/controller/redDot/RedDotType';
import { waiting } from '../../../script/controller/hud/badges';
import { Game } from '../../../script/Game';
import { TabTechBuJian } from '../parts/TabTechBuJian';
import { TabTechKeZhi } from './TabTechKeZhi';

/** Of its tabs. */
const BADGES = [RedDotType.RDTechQiangHua, RedDotType.RDTechKezhi];

/** What strengthens soldiers: the parts that they carry, and what they know of their enemies. */
export class PanelTechBuduiCenter extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelTechBuduiCenter';

  override defaultTitle = FW.G_W('部队中心');
  override isAutoDefaultTab = false;
  override _tlBtnList = [
    { _class: TabTechBuJian, btnPage: FW.G_W('兵种装备') },
    { _class: TabTechKeZhi, btnPage: FW.G_W('兵种克制') },
  ];

  override init(): void {
    super.init();
    for (const badge of BADGES) Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(badge, this, this.showBadges);
    this.showBadges();
  }

  override becomeTop(): void {
    this.showBadges();
  }

  override canSwitchTo(tab: string): boolean {
    // Only the counters tab depends on a function being unlocked; the parts are open to all.
    return tab !== TabTechKeZhi.__cname || Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('bingzhongkezhi', true);
  }

  private showBadges(): void {
    // Badges and tabs are matched by position, so both lists must keep the same order.
    for (const [i, badge] of BADGES.entries()) this.setTabRedDot(i, waiting(badge) > 0);
  }
}
