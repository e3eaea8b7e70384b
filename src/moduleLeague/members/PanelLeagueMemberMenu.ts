/*
 * Shows a menu of two buttons that hand over to CtrlLeague, one for the member list in its manage
 * step and one for the applications. The badge on the second button follows the red dot
 * RDLeagueMember: init draws it once, and each event of that red dot draws it again.
 */
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { showBadge, waiting } from '../../script/controller/hud/badges';
import { Game } from '../../script/Game';
import { MemberStep, UPDATEMEMBER_TYPE } from './PanelLeagueMember';

/** Leads to the members, and to those who want to join them. */
export class PanelLeagueMemberMenu extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueMemberMenu';

  getPoolUrl() {
    return 'ui://league/组件_联盟_成员菜单' as const;
  }

  init(): void {
    const CtrlLeague = Game.CtrlMgr.CtrlLeague!;
    const shown = { updateType: UPDATEMEMBER_TYPE.UPDATE_ALLMEMBER, buttonType: MemberStep.manage };
    this.com.tm('按钮_成员列表').setClick(this, () => CtrlLeague.showPanelLeagueMember(shown));
    this.com.tm('按钮_申请列表').setClick(this, () => CtrlLeague.showPanelLeagueApply());
    Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(RedDotType.RDLeagueMember, this, this.updateRedDot);
    // The listener hears only what comes later, so the present state has to be drawn here.
    this.updateRedDot();
  }

  override updateRedDot(): void {
    showBadge(this.com.tm('按钮_申请列表'), waiting(RedDotType.RDLeagueMember));
  }
}
