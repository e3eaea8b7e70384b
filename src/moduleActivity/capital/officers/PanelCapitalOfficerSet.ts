import { FW } from '../../../framework/FW';
import { PanelTab } from '../../../script/controller/common/PanelTab';
import type { TabEntry } from '../../../script/controller/common/tabHost';
import { TablCapitalOfficerSet } from './TablCapitalOfficerSet';

export interface Appointee {
  readonly id: bigint;
  /** Runs once he has an office. */
  readonly callback?: () => unknown;
}

/** A page of offices, for the player with whom the window was opened. */
export interface OfficePage extends TabEntry {
  readonly hasBurdens: boolean;
}

/** Gives offices to a player. */
export class PanelCapitalOfficerSet extends PanelTab {
  static override readonly __cname: string = 'PanelCapitalOfficerSet';

  override _title = FW.G_W('官职列表');
  override _tlBtnList: OfficePage[] = [
    { _class: TablCapitalOfficerSet, btnPage: FW.G_W('增益官职'), hasBurdens: false },
    {
      _class: TablCapitalOfficerSet,
      className: 'TablCapitalOfficerSet1',
      btnPage: FW.G_W('减益官职'),
      hasBurdens: true,
    },
  ];

  override init(appointee: Appointee): void {
    super.init(appointee);
  }
}
