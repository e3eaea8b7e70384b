import { FW } from '../../framework/FW';
import { PanelFullTab2 } from '../../script/controller/common/PanelFullTab2';
import { TabCharmFans, TabCharmMoods } from './TabCharmRank';

/** Who is given most, and who gives most. */
export class PanelCharmRank extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelCharmRank';

  override _title = FW.G_W('排行榜');
  override _tlBtnList = [
    { _class: TabCharmMoods, btnPage: FW.G_W('收礼排行') },
    { _class: TabCharmFans, btnPage: FW.G_W('送礼排行') },
  ];
}
