import { FW } from '../../framework/FW';
import { PanelFullTab2 } from '../../script/controller/common/PanelFullTab2';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { waiting } from '../../script/controller/hud/badges';
import { Game } from '../../script/Game';
import { TabTechBuJian } from '../tech/parts/TabTechBuJian';
import { TabTechKeZhi } from '../tech/troops/TabTechKeZhi';
import { TabExpeditionQianghuaHero } from './TabExpeditionQianghuaHero';

/** Of some tabs, by their places. */
const BADGES = new Map([
  [0, RedDotType.RDTechQiangHua],
  [2, RedDotType.RDTechKezhi],
]);

/** All that makes an expedition stronger: parts of soldiers, heroes, and what soldiers know of their enemies. */
export class PanelExpeditionQianghua extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelExpeditionQianghua';

  override _title = FW.G_W('部队强化');
  override _tlBtnList = [
    { _class: TabTechBuJian, btnPage: FW.G_W('兵种装备') },
    { _class: TabExpeditionQianghuaHero, btnPage: FW.G_W('英雄') },
    { _class: TabTechKeZhi, btnPage: FW.G_W('兵种克制') },
  ];

  override init(): void {
    super.init();
    for (const badge of BADGES.values()) Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(badge, this, this.showBadges);
    this.showBadges();
  }

  override canSwitchTo(tab: string): boolean {
    return tab !== TabTechKeZhi.__cname || Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('bingzhongkezhi', true);
  }

  private showBadges(): void {
    for (const [tab, badge] of BADGES) this.setTabRedDot(tab, waiting(badge) > 0);
  }
}
