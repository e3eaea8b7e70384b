/*
 * Holds the two trees of technologies as tabs and picks the one to show, by the type given at
 * opening or when the panel is called up again. `choose` turns that type into the class name of a
 * tab.
 */
import { FW } from '../../framework/FW';
import { PanelTab } from '../../script/controller/common/PanelTab';
import { TabLeagueTechBattle } from './TabLeagueTechBattle';
import { TabLeagueTechDevelop } from './TabLeagueTechDevelop';

/** Which tree is asked for. */
export enum LEAGUE_TECHTYPE {
  TECH_DEVELOP = 1,
  TECH_BATTLE = 2,
}

/** What the members of a league research together. */
export class PanelLeagueTech extends PanelTab {
  static override readonly __cname: string = 'PanelLeagueTech';
  override isIgnorePanel = true;

  override _title = FW.G_W('联盟科技');
  override _tlBtnList = [
    { _class: TabLeagueTechDevelop, btnPage: FW.G_W('发展') },
    { _class: TabLeagueTechBattle, btnPage: FW.G_W('战争') },
  ];

  override getPoolUrl() {
    return 'ui://league/组件_联盟_科技界面' as const;
  }

  override init(type = LEAGUE_TECHTYPE.TECH_DEVELOP): void {
    this.setTitle(this._title);
    // The tabs have to be set up before `choose` can switch to one.
    this.initTab();
    this.choose(type);
  }

  /** It may be opened for the other tree. */
  override becomeTop(opened: boolean, type?: LEAGUE_TECHTYPE): void {
    // Without a type the player stays on the tab he was on.
    if (!opened && type) this.choose(type);
  }

  /**
   * Whatever isn't the battle type leads to the tree of development.
   */
  private choose(type: LEAGUE_TECHTYPE): void {
    this.swithToTab((type === LEAGUE_TECHTYPE.TECH_BATTLE ? TabLeagueTechBattle : TabLeagueTechDevelop).__cname);
  }
}
