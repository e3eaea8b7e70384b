import { FW } from '../../framework/FW';
import { PanelFullTab2 } from '../../script/controller/common/PanelFullTab2';
import { TabNewServerFightRankHistory } from './TabNewServerFightRankHistory';
import { TabNewServerFightRankPresent } from './TabNewServerFightRankPresent';

/** Who leads in the race of a new server, and who has won before. */
export class PanelActivityNewServerFightRank extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelActivityNewServerFightRank';

  override _title = FW.G_W('排行榜');
  override _tlBtnList = [
    { _class: TabNewServerFightRankPresent, btnPage: FW.G_W('本期战备') },
    { _class: TabNewServerFightRankHistory, btnPage: FW.G_W('往期战备') },
  ];
}
