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

/** Nobody gives orders to members of his own rank. */
export const isBelow = ({ leagueLevel }: Pick<Ranked, 'leagueLevel'>): boolean =>
  leagueLevel < (Game.ModelMgr.ModelLeague.getCmdPlayerLeagueInfo()?.leagueLevel ?? 0);

/** Whether the player may give such an order. It takes a right, and all must be below him. */
export const mayOrder = ({ member, members = [member] }: Ordered, right: string): boolean =>
  members.every(isBelow) && Game.ModelMgr.ModelLeague.checkLeagueRightByKey(right);

export function showRanked(view: Component, { cmdBasePlayer, leagueLevel }: Ranked): void {
  Game.CtrlMgr.CtrlCommon.loadPlayer(view, cmdBasePlayer);
  view.tm('文本_职位')!.text = `R${leagueLevel}`;
}
