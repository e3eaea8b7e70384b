import type { CmdLeagueMemberAutoJoinInfo } from '../../netProto/messages';
import { Game } from '../../script/Game';

/** A type of targets that the player can choose. */
export interface JoinedType {
  readonly id: number;
  readonly name: string;
  readonly icon: string;
  isJoin: boolean;
  /** Of the activity that adds it. */
  readonly activityType?: number;
}

/** All that he can choose now. Without a choice of his own the usual ones are ticked. */
export function typesToJoin(chosen: readonly number[]): JoinedType[] {
  const { RefLeagueAtivityAutoJoin, RefLeagueConfig, RefWorldType } = Game.RefMgr;
  const usual = chosen.length ? chosen : (RefLeagueConfig.setting('defaultSelectedWorldTypeList') ?? []);
  const types = new Map<number, JoinedType>();
  const add = (id: number, ticked: readonly number[], activityType?: number): void => {
    const row = RefWorldType.getData(id, false);
    if (!row || types.has(id)) return;
    const { icon, icon2, name } = row;
    types.set(id, { id, name, icon: icon2 || icon, isJoin: ticked.includes(id), ...(activityType && { activityType }) });
  };
  for (const id of RefLeagueConfig.setting('selectedAutoJoinedWorldTypeList') ?? []) add(id, usual);
  for (const { data } of RefLeagueAtivityAutoJoin.getTlRef())
    if (Game.ModelMgr.ModelActivity.isActivityOpenByType(data.activityType))
      for (const id of data.worldType) add(id, chosen, data.activityType);
  return [...types.values()];
}

/** Counted from 1 among those whose time isn't over; nothing for whoever isn't one of them. */
export function placeOf(player: bigint, members: readonly CmdLeagueMemberAutoJoinInfo[], now: number): number | undefined {
  const queue = members.filter(({ autoJoinEndTime }) => autoJoinEndTime > now).sort((a, b) => a.index - b.index);
  return queue.findIndex(({ playerId }) => playerId === player) + 1 || undefined;
}
