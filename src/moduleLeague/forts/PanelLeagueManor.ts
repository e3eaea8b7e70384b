import { FW } from '../../framework/FW';
import { PanelTab } from '../../script/controller/common/PanelTab';
import { setExplain } from '../../script/base/panelView';
import type { Component } from '../../uikit';
import { TabLeagueManorFort } from './TabLeagueManorFort';
import { TabLeagueManorFort2 } from './TabLeagueManorFort2';

/** The land of a league: what it has built, and what its members have taken. */
export class PanelLeagueManor extends PanelTab {
  static override readonly __cname: string = 'PanelLeagueManor';

  override _title = FW.G_W('领地');
  override _tlBtnList = [
    { _class: TabLeagueManorFort, btnPage: FW.G_W('堡垒') },
    { _class: TabLeagueManorFort2, btnPage: FW.G_W('要塞') },
  ];

  override getPoolUrl() {
    return 'ui://league/组件_联盟_领地' as const;
  }

  override init(): void {
    super.init();
    setExplain(this.com, 'lianmenglingdi');
  }

  /** For whom a lesson points. */
  async getGuideCom(asked: { readonly index: number }): Promise<Component | undefined> {
    const tab = await this.swithTo(TabLeagueManorFort.__cname);
    return tab instanceof TabLeagueManorFort ? tab.getGuideCom(asked) : undefined;
  }
}
