import { FW } from '../../framework/FW';
import { PanelFullTab2 } from '../../script/controller/common/PanelFullTab2';
import { TabRankHero } from './TabRankHero';
import { TabRankLeague } from './TabRankLeague';
import { TabRankPlayer } from './TabRankPlayer';

/** Players, leagues and heroes by their power. Each page is asked for once, when it is first looked at. */
export class PanelRank extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelRank';

  override _title = FW.G_W('排行榜');
  override isAutoDefaultTab = false;
  override _tlBtnList = [
    { _class: TabRankPlayer, btnPage: FW.G_W('战力排行') },
    { _class: TabRankLeague, btnPage: FW.G_W('联盟排行') },
    { _class: TabRankHero, btnPage: FW.G_W('英雄排行') },
  ];

  override init(tabName?: string): void {
    super.init();
    this.show(tabName);
  }

  /** It may be opened for another page. */
  override becomeTop(opened: boolean, tabName?: string): void {
    if (!opened && tabName) this.show(tabName);
  }

  private show(tabName?: string): void {
    const isKnown = this._tlBtnList.some(({ _class }) => _class.__cname === tabName);
    this.swithToTab(isKnown ? tabName! : TabRankPlayer.__cname);
  }
}
