import { FW } from '../../framework/FW';
import { PanelFullTab2 } from '../../script/controller/common/PanelFullTab2';
import { TabExpeditionRankAll } from './TabExpeditionRankAll';
import { TabExpeditionRankPass } from './TabExpeditionRankPass';

/** Whose expedition has come the furthest, and who was the first somewhere. */
export class PanelExpeditionRank extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelExpeditionRank';

  override _title = FW.G_W('排行榜');
  override _tlBtnList = [
    { _class: TabExpeditionRankAll, btnPage: FW.G_W('总挑战') },
    { _class: TabExpeditionRankPass, btnPage: FW.G_W('名人堂') },
  ];
}
