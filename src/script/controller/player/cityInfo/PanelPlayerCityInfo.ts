import { FW } from '../../../../framework/FW';
import { PanelTab } from '../../common/PanelTab';
import { TabCityBuff } from './TabCityBuff';
import { TabCitySoldierInfo } from './TabCitySoldierInfo';

/** What strengthens the city, and who stands in it. */
export class PanelPlayerCityInfo extends PanelTab {
  static override readonly __cname: string = 'PanelPlayerCityInfo';

  override _title = FW.G_W('城市详情');
  override _tlBtnList = [
    { _class: TabCityBuff, btnPage: FW.G_W('城市增益') },
    { _class: TabCitySoldierInfo, btnPage: FW.G_W('部队详情') },
  ];
}
