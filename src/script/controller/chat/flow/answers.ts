import { FW } from '../../../../framework/FW';
import type { CmdFlowMessage, CmdFlowMessageLeagueMoveInvite } from '../../../../netProto/messages';
import { Game } from '../../../Game';
import { moveIn } from '../../hud/gains/moveIn';

/** What it brings; soldiers look for their place in the city at once. */
export async function takeReward({ id, refId, type }: CmdFlowMessage): Promise<void> {
  const answer = await Game.AppNetwork.send('CmdFlowMessageTakeRewardReqMsg', { type, refId, id });
  const goods = answer?.cmdGoodsList?.tlCmdGoods ?? [];
  await Game.CtrlMgr.CtrlTip.showPanelShowReward(goods);
  for (const each of goods) if (Game.RefMgr.RefItemSoldier.getData(each.refId, false)) await moveIn(each.refId);
}

/** Into a league. Some let only those in whom their leader has accepted. */
export async function answerInvitation(invitePlayerId: bigint, agree: boolean): Promise<void> {
  const answer = await Game.AppNetwork.send('CmdLeagueInviteAgreeReqMsg', { invitePlayerId, agree });
  if (!answer) return;
  if (!agree) return Game.showTip(FW.G_W('拒绝邀请'));
  if (!answer.cmdLeagueInfo) return Game.showTip(FW.G_W('已申请'));
  Game.showTip(FW.G_W('同意邀请'));
  await (await Game.CtrlMgr.getCtrlLeague())?.showPanelLeague();
  await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList?.tlCmdGoods);
}

/** The first time it costs nothing. */
export async function moveCity(message: CmdFlowMessage, { isFree }: CmdFlowMessageLeagueMoveInvite): Promise<void> {
  if (isFree) await (await Game.CtrlMgr.getCtrlLeague())?.showPanelLeagueMoveCtiyTips(message);
  else (await Game.CtrlMgr.getCtrlWorld())?.showPanelWorldLeagueMoveTips();
}

export async function stayAway(): Promise<void> {
  const answer = await Game.AppNetwork.send('CmdLeagueMoveInviteOperateReqMsg', { isAgree: false });
  if (answer?.isSuccess) Game.showTip(FW.G_W('您已拒绝本次联盟迁城的邀请'));
}
