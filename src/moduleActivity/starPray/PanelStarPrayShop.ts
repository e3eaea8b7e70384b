import { FW } from '../../framework/FW';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { PanelTab } from '../../script/controller/common/PanelTab';
import { TabStarPrayShop } from './TabStarPrayShop';

/** Takes what prayers have brought, with a counter for each kind. */
export class PanelStarPrayShop extends PanelTab {
  static override readonly __cname: string = 'PanelStarPrayShop';

  override _title = FW.G_W('兑换商店');
  override _tlBtnList = [
    { _class: TabStarPrayShop, btnPage: FW.G_W('星辰宝石'), type: 1 },
    { _class: TabStarPrayShop, className: 'TabStarPrayShop1', btnPage: FW.G_W('星辰碎钻'), type: 2 },
  ];

  /** Of the activity's page. */
  override init(button: HubButton): void {
    super.init(button);
  }
}
