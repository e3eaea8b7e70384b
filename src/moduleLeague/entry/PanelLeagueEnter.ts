import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import type { CmdGoodsList } from '../../netProto/messages';
import { PanelTab } from '../../script/controller/common/PanelTab';
import { Game } from '../../script/Game';
import { TabLeagueCreate } from './TabLeagueCreate';
import { TabLeagueJoin } from './TabLeagueJoin';

export enum LEAGUE_ENTERTYPE {
  JOIN_LEAGUE = 1,
  CTEATE_LEAGUE,
}

/** Of players who can found a league. */
const FOUNDER_LEVEL = 5;

/** Where players join a league or found one. */
export class PanelLeagueEnter extends PanelTab {
  static override readonly __cname: string = 'PanelLeagueEnter';

  override _title = FW.G_W('联盟');
  override _tlBtnList = [
    { _class: TabLeagueJoin, btnPage: FW.G_W('加入联盟') },
    { _class: TabLeagueCreate, btnPage: FW.G_W('创建联盟') },
  ];

  private isMember = false;

  override init(kind = LEAGUE_ENTERTYPE.JOIN_LEAGUE): void {
    super.init();
    if (kind === LEAGUE_ENTERTYPE.CTEATE_LEAGUE) this.swithToTab(TabLeagueCreate.__cname);
    const { ModelLeague } = Game.ModelMgr;
    if (ModelLeague.isHaveLeague()) return;
    // Others may take him in while he looks around
    const { eventProxy } = GameCacheMgr.instance.getCache('CmdPlayerLeagueInfo');
    eventProxy.addListener(EventType.onChange, this, () => ModelLeague.isHaveLeague() && this.enterHall());
  }

  override becomeTop(opened: boolean, kind?: LEAGUE_ENTERTYPE): void {
    if (!opened && kind === LEAGUE_ENTERTYPE.CTEATE_LEAGUE) this.swithToTab(TabLeagueCreate.__cname);
  }

  override canSwitchTo(tab: string): boolean {
    const isReady = tab !== TabLeagueCreate.__cname || Game.ModelMgr.ModelPlayer.getCmdPlayer()!.level >= FOUNDER_LEVEL;
    if (!isReady) Game.showTip(FW.G_W('角色等级需要达到5级才能够创建联盟'));
    return isReady;
  }

  /** The player is a member now, and may have got something for it. */
  async enterHall(gifts?: CmdGoodsList | null): Promise<void> {
    if (this.isMember) return;
    this.isMember = true;
    await this.closePanel();
    await Game.CtrlMgr.CtrlLeague!.showPanelLeague();
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(gifts?.tlCmdGoods);
  }
}
