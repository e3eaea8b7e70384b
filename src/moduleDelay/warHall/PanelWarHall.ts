import { FW } from '../../framework/FW';
import type { CmdBaseSaveFormation } from '../../netProto/messages';
import { PanelFullTab2 } from '../../script/controller/common/PanelFullTab2';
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

  override isAutoDefaultTab = false;
  override _tlBtnList = [
    { _class: TabCityDef, btnPage: FW.G_W('防守') },
    { _class: TabFormation, btnPage: FW.G_W('编队') },
    { _class: TabWarExercise, btnPage: FW.G_W('演习') },
  ];

  override init({ tabName = 'TabCityDef' }: HallParam = {}): void {
    super.init();
    this.swithToTab(tabName);
  }

  /** It may be opened for another tab. */
  override becomeTop(opened: boolean, { tabName }: HallParam = {}): void {
    if (!opened && tabName) this.swithToTab(tabName);
  }

  /** Leads out of the settings for reserves first. */
  override async clickBack(): Promise<void> {
    const tab = this.getRunningGameTab();
    if (tab instanceof TabCityDef && tab.isSetting) tab.onCancel();
    else await super.clickBack();
  }
}
