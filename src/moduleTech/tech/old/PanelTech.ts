import { TabParam } from '../../../framework/gsm/TabParam';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { EventCenterEventType } from '../../../script/controller/EventCenter';
import { RedDotType } from '../../../script/controller/redDot/RedDotType';
import { showBadge, waiting } from '../../../script/controller/hud/badges';
import { Game } from '../../../script/Game';
import type { Component } from '../../../uikit';
import { TabTechBuJian } from '../parts/TabTechBuJian';
import { TabTechKeZhi } from '../troops/TabTechKeZhi';
import { TabTechFaZhan } from './TabTechFaZhan';

const TABS = {
  TabTechFaZhan: { button: '按钮_发展', page: '发展', badge: RedDotType.RDTechFaZhan, gate: undefined },
  TabTechKeZhi: { button: '按钮_兵种克制', page: '兵种克制', badge: RedDotType.RDTechKezhi, gate: 'bingzhongkezhi' },
  TabTechBuJian: { button: '按钮_强化部件', page: '强化部件', badge: RedDotType.RDTechQiangHua, gate: 'qianghuabujian' },
} as const;

type TabName = keyof typeof TABS;
const NAMES = Object.keys(TABS) as TabName[];

/** All research in one window. Ways that name it lead to the research centre and the troop centre by now. */
export class PanelTech extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTech';

  getPoolUrl() {
    return 'ui://tech/组件_科技_主界面' as const;
  }

  init({ tabName = 'TabTechFaZhan' }: { readonly tabName?: TabName } = {}): void {
    this.isIgnorePanel = true;
    this.addTabMgr([new TabParam(TabTechFaZhan), new TabParam(TabTechKeZhi), new TabParam(TabTechBuJian)]);
    for (const name of NAMES) {
      this.com.tm(TABS[name].button).setClick(this, this.onClickTab, [name]);
      Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(TABS[name].badge, this, this.showTabs);
    }
    Game.addListener(EventCenterEventType.playerLvUp, this, this.showTabs);
    this.showTabs();
    this.show(tabName);
  }

  /** For the tutorial. */
  async getGuideCom(asked: { readonly index: number }): Promise<Component | undefined> {
    this.com.tmc('分页').selectedPage = TABS.TabTechFaZhan.page;
    const tab = await this.swithTo('TabTechFaZhan');
    return tab instanceof TabTechFaZhan ? tab.getGuideCom(asked) : undefined;
  }

  private showTabs(): void {
    for (const name of NAMES) {
      const { badge, button, gate } = TABS[name];
      const tab = this.com.tm(button);
      showBadge(tab, waiting(badge) > 0);
      tab.tmc('未开启').isOn = !!gate && !Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey(gate);
    }
  }

  /** Only taps ask whether it is open. */
  private onClickTab(name: TabName): void {
    const { gate } = TABS[name];
    if (!gate || Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey(gate, true)) this.show(name);
  }

  private show(name: TabName): void {
    this.com.tmc('分页').selectedPage = TABS[name].page;
    void this.swithTo(name);
  }
}
