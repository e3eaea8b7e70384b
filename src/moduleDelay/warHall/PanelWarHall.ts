import { FW } from '../../framework/FW';
import type { CmdBaseSaveFormation } from '../../netProto/messages';
import { PanelFullTab2 } from '../../script/controller/common/PanelFullTab2';
import type { UIObject } from '../../uikit';
import { TabCityDef } from './defence/TabCityDef';
import { TabFormation } from './TabFormation';
import { TabWarExercise } from './exercises/TabWarExercise';

export type HallTab = 'TabCityDef' | 'TabFormation' | 'TabWarExercise';

/** The army of a march. */
export interface TeamToSave {
  /** Its `id` is the place that is chosen there, 0 for none. */
  readonly cmdBaseSaveFormation: CmdBaseSaveFormation;
  readonly needOpenSound?: boolean;
}

export interface HallParam {
  readonly tabName?: HallTab | undefined;
  readonly tabParam?: TeamToSave | undefined;
}

export class PanelWarHall extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelWarHall';

  override defaultTitle = FW.G_W('战争大厅');
  override isAutoDefaultTab = false;
  override _tlBtnList = [
    { _class: TabCityDef, btnPage: FW.G_W('防守') },
    { _class: TabFormation, btnPage: FW.G_W('编队') },
    { _class: TabWarExercise, btnPage: FW.G_W('演习') },
  ];

  /** What a march has brought to be saved. */
  team: TeamToSave | undefined;

  override init({ tabName = 'TabCityDef', tabParam }: HallParam = {}): void {
    this.team = tabParam;
    super.init();
    this.swithToTab(tabName);
  }

  /** It may be opened anew, for another tab or team. */
  override becomeTop(opened: boolean, param?: HallParam): void {
    if (opened || !param) return;
    this.team = param.tabParam;
    if (param.tabName) this.swithToTab(param.tabName);
  }

  /** For the tutorial: the heroes who defend the city, or their soldiers. */
  getGuideCom({ type }: { readonly type?: string }): UIObject | undefined {
    const tab = this.getRunningGameTab();
    if (!(tab instanceof TabCityDef)) {
      this.swithToTab(TabCityDef.__cname);
      return undefined;
    }
    return tab.isEnter ? tab.com.tm(type === 'frame1' ? 'list1' : 'list2') : undefined;
  }

  /** Leads out of the settings for reserves first. */
  override async clickBack(): Promise<void> {
    const tab = this.getRunningGameTab();
    if (tab instanceof TabCityDef && tab.isSetting) tab.onCancel();
    else await super.clickBack();
  }
}
