import type { CmdLeagueZone } from '../../netProto/messages';
import { Game } from '../../script/Game';

/** Forts that members are asked to move to: one by its ids, or several to choose from. */
export interface ForMoving {
  /** All members are asked for, with a button that invites them. */
  readonly updateType: 1;
  readonly buttonType: 4;
  readonly leagueZoneId?: bigint;
  readonly leagueRefId?: number;
  readonly tlLeagueZoneId?: CmdLeagueZone[];
}

/** What the buttons of the hall lead to, by their names. The hall has checked already whether the player may go there. */
export const menu = {
  // War
  按钮_战争: (): unknown => Game.CtrlMgr.CtrlLeague!.showPanelLeagueBattleEnter(),

  // Members
  按钮_成员: (): unknown => Game.CtrlMgr.CtrlLeague!.showPanelLeagueMemberMenu(),
  按钮_设置: (): unknown => Game.CtrlMgr.CtrlLeague!.showPanelLeagueSet(),
  按钮_全员邮件: (): unknown => Game.CtrlMgr.CtrlLeague!.showPanelLeagueMail(),
  按钮_邀请迁城: (forts: ForMoving): unknown => Game.CtrlMgr.CtrlLeague!.showPanelLeagueMember(forts),
  按钮_帮助: (): unknown => Game.CtrlMgr.CtrlLeague!.showPanelLeagueHelp(),
  按钮_排行: (): unknown => Game.CtrlMgr.CtrlLeague!.showPanelLeagueRank(),

  /** Shows the invitation that waits for the player, to move his city. */
  invitation: (): unknown => Game.CtrlMgr.CtrlLeague!.showPanelLeagueMoveCtiyTips(),

  // What the league owns
  按钮_科技: (): unknown => Game.CtrlMgr.CtrlLeague!.showPanelLeagueTech(),
  按钮_礼物: (): unknown => Game.CtrlMgr.CtrlLeague!.showPanelLeagueGift(),
  按钮_商店: (): unknown => Game.CtrlMgr.CtrlLeague!.showPanelLeagueShop(),
  按钮_异兽: (): unknown => Game.CtrlMgr.CtrlLeague!.showPanelLeagueFortMachine(),
  /** The forts that the league has. */
  按钮_领地: (): unknown => Game.CtrlMgr.CtrlLeague!.showPanelLeagueFortContribute(),
};
