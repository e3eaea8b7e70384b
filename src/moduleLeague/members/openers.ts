import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import type { CmdLeagueZone } from '../../netProto/messages';
import { PanelLeagueApply } from './PanelLeagueApply';
import { PanelLeagueManage } from './PanelLeagueManage';
import { PanelLeagueMember, UPDATEMEMBER_TYPE } from './PanelLeagueMember';
import type { MemberStep } from './PanelLeagueMember';
import { PanelLeagueMemberMenu } from './PanelLeagueMemberMenu';
import { PanelLeagueMoveSelect } from './PanelLeagueMoveSelect';
import { PanelleaguePowerSet } from './PanelleaguePowerSet';
import { PanelLeagueRank } from './PanelLeagueRank';
import type { Ranked } from './ranked';

const showMembers = opens(PanelLeagueMember);

export const openers = {
  showPanelLeagueMember: showMembers,
  /** What the player can do with each of them may be about a fort, by its number in the league. */
  showPanelLeagueMemberByParam: (buttonType: MemberStep, leagueRefId: number) =>
    showMembers({ updateType: UPDATEMEMBER_TYPE.UPDATE_ALLMEMBER, buttonType, leagueRefId }),
  showPanelLeagueMemberMenu: opens(PanelLeagueMemberMenu),
  /** To which of some forts a member is asked to move; 0 stands for all members. */
  showPanelLeagueMoveSelect: opens(PanelLeagueMoveSelect, (tlLeagueZoneId: readonly CmdLeagueZone[], leagueMemberId: bigint) => ({
    tlLeagueZoneId,
    leagueMemberId,
  })),
  showPanelLeagueApply: opens(PanelLeagueApply),
  /** Orders to one member, or to several of whom he is the first. */
  async showPanelLeagueManage(member: Ranked, members?: readonly Ranked[]): Promise<void> {
    const ordered = { member, members };
    const panel = await FW.GamePanelMgr.addGamePanel(PanelLeagueManage, ordered);
    if (panel && !panel.isDestroyed()) panel.update(ordered);
  },
  showPanelLeaguePowerSet: opens(PanelleaguePowerSet, (member: Ranked, members?: readonly Ranked[]) => ({ member, members })),
  showPanelLeagueRank: opens(PanelLeagueRank),
  /** Draws the open list of members anew, where they are invited to move. */
  updatePanelLeagueMember(): void {
    FW.GamePanelMgr.getGamePanelByClass(PanelLeagueMember)?.updateMoveView();
  },
};

type Members = typeof openers;

declare module '../CtrlLeague' {
  interface CtrlLeague extends Members {}
}
