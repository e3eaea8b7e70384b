import type { CmdBasePlayer } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { Component } from '../../uikit';

/** A member as lists and rankings have him. */
export interface Ranked {
  readonly cmdBasePlayer: CmdBasePlayer;
  readonly leagueLevel: number;
}

/** One member, and all whom an order is for if those are several. */
export interface Ordered {
  readonly member: Ranked;
  readonly members?: readonly Ranked[];
}

export const idsOf = ({ member, members = [member] }: Ordered): bigint[] => members.map(({ cmdBasePlayer }) => cmdBasePlayer.id);

/** Whether the player may give such an order. It takes a right, and all must be below him. */
export function mayOrder({ member, members = [member] }: Ordered, right: string): boolean {
  const { ModelLeague } = Game.ModelMgr;
  const rank = ModelLeague.getCmdPlayerLeagueInfo()?.leagueLevel ?? 0;
  return members.every(({ leagueLevel }) => leagueLevel < rank) && ModelLeague.checkLeagueRightByKey(right);
}

export function showRanked(view: Component, { cmdBasePlayer, leagueLevel }: Ranked): void {
  Game.CtrlMgr.CtrlCommon.loadPlayer(view, cmdBasePlayer);
  view.tm('文本_职位')!.text = `R${leagueLevel}`;
}
