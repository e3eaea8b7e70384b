import { ProtoCoder } from '../../../../framework/net/ProtoCoder';
import type { CmdFlowMessage, CmdFlowMessageLeagueMoveInvite, CmdLeagueMoveRefuseBroMsg } from '../../../../netProto/messages';
import { Game } from '../../../Game';
import { ModelLeague } from '../../../model/ModelLeague';

/** The player is asked to move his city to his league. Only who can do so for free hears of it. */
export async function hearInvitation(message: CmdFlowMessage): Promise<void> {
  const { type, cmdBasePlayer, system, extend } = message;
  const { ModelLeague: league, ModelPlayer } = Game.ModelMgr;
  const player = ModelPlayer.getCmdPlayer();
  if (Game.RefMgr.RefFlowMessageType.getData(type, false)?.key !== 'league_move_invite') return;
  if (!player || (cmdBasePlayer?.id === player.id && !system)) return;
  const { isFree } = ProtoCoder.payloadOf<CmdFlowMessageLeagueMoveInvite>(extend) ?? {};
  // Who has just reached the level is told of leagues first
  const isToldLater = !league.isHaveLeague() && league.needShowMoveTips;
  if (!isFree || player.level < ModelLeague.LeagueMoveLevel || isToldLater) return;
  await (await Game.CtrlMgr.getCtrlLeague())?.showPanelLeagueMoveCtiyTips(message);
}

/** Somebody doesn't want to move, and can be invited again. */
export function hearRefusal({ playerId }: CmdLeagueMoveRefuseBroMsg): void {
  Game.ModelMgr.ModelLeague.tmLeagueMoveBtn.set(playerId, true);
  Game.CtrlMgr.CtrlLeague?.updatePanelLeagueMember();
}
