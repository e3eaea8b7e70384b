import type { Component } from '../../../../uikit';
import type { CmdBasePlayer } from '../../../../netProto/messages';
import { Game } from '../../../Game';
import type { ViewPlayerHead } from '../../../view/ViewPlayerHead';
import { write } from './children';

/** A player as the records of different lists have him. */
export type ShownPlayer = Pick<CmdBasePlayer, 'id' | 'name' | 'img' | 'gender'> & {
  readonly headFrameRefId?: number;
  readonly headFrame?: number;
};

export const isSelf = (playerId: bigint): boolean => playerId === Game.ModelMgr.ModelPlayer.getCmdPlayer()?.id;

export const isMyLeague = (leagueId: bigint): boolean => !!leagueId && leagueId === Game.ModelMgr.ModelLeague.getMyLeagueId();

export const playerRows = {
  /** Shows a player's head and name, or an empty place. A tap on the head may open his card. */
  loadPlayer(item: Component | undefined, player?: ShownPlayer | null, clickable = false): void {
    if (!item) return;
    const head = item.tm('组件_通用_头像') as ViewPlayerHead;
    write(item, '文本_名字', player?.name ?? '');
    // Rows are used again for other players
    head.removeClick();
    if (!player) return head.updateHeadBg();
    if (clickable) head.setClick(null, () => Game.CtrlMgr.CtrlPlayerInfo.showPanel(player.id));
    const frame = frameOf(player);
    head.updateHead(player.img, player.gender, !!frame, frame);
  },
};

/** 0 for the default one. */
function frameOf({ id, headFrame, headFrameRefId }: ShownPlayer): number {
  const frame = headFrameRefId || headFrame || 0;
  return frame || !isSelf(id) ? frame : (Game.ModelMgr.ModelPlayer.getCmdOrnamentUse_headFrame()?.refId ?? 0);
}
