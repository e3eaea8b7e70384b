import { FW } from '../../framework/FW';
import { PanelFullTab2 } from '../../script/controller/common/PanelFullTab2';
import type { TabEntry } from '../../script/controller/common/tabHost';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { TabHeroCommonRecruit } from './TabHeroCommonRecruit';
import { TabHeroHightRecruit } from './TabHeroHightRecruit';
import { TabHeroLimitTimeRecruit } from './TabHeroLimitTimeRecruit';
import { TabHeroSkill } from './TabHeroSkill';

export { RecruitType } from './RecruitType';

type Tab = { getGuideCom?(asked: object): unknown } | undefined;

/** Where players draw heroes and skills. It is opened on a tab by its name. */
export class PanelHeroRecruit extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelHeroRecruit';
  override defaultTitle = FW.G_W('英雄招募');
  override isShowDiamond = true;
  override isAutoDefaultTab = false;

  override _tlBtnList: TabEntry[] = [
    { _class: TabHeroCommonRecruit, btnPage: FW.G_W('普通招募') },
    ...(Game.ModelMgr.ModelHeroLimitTimeRecruit.checkIsOpen()
      ? [{ _class: TabHeroLimitTimeRecruit, btnPage: FW.G_W('限时招募') }]
      : []),
    { _class: TabHeroHightRecruit, btnPage: FW.G_W('精英招募') },
    { _class: TabHeroSkill, btnPage: FW.G_W('技能获取') },
  ];

  override init(tabName?: string): void {
    super.init(tabName);
    Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(RedDotType.RDHeroAll, this, this.updateRedDot);
    this.updateRedDot();
    this.swithToTab(tabName ?? '');
  }

  /** It may be opened for another tab. */
  override becomeTop(opened: boolean, tabName?: string): void {
    if (opened) return;
    this.updateRedDot();
    if (tabName) this.swithToTab(tabName);
  }

  override updateRedDot(): void {
    const badges = [
      [TabHeroCommonRecruit, RedDotType.RDHeroCommonRecruit],
      [TabHeroLimitTimeRecruit, RedDotType.RDHeroLimitTimeItem],
      [TabHeroSkill, RedDotType.RDHeroSkill],
    ] as const;
    for (const [tab, badge] of badges) {
      const index = this.getTabDataIndex(tab.__cname);
      if (index >= 0) this.setTabRedDot(index, Game.ModelMgr.ModelRedDot.getRD(badge).getIsActive());
    }
  }

  /** For the tutorial, which asks again until the tab is there. */
  getGuideCom(asked: { readonly tabName: string }): unknown {
    const tab = this.getRunningGameTab();
    if (tab?.className === asked.tabName) return (tab as Tab)?.getGuideCom?.(asked);
    this.swithToTab(asked.tabName);
    return undefined;
  }
}
