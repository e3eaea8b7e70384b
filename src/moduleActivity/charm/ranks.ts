import { FW } from '../../framework/FW';
import { CmdRankType } from '../../netProto/CmdInterface';
import type { CmdBasePlayer } from '../../netProto/messages';
import type { RankReward } from '../../script/controller/common/ranks/PanelRewardList';
import { Game } from '../../script/Game';
import type { Component } from '../../uikit';

/** `moods` for those who are given gifts, `fans` for those who give them. */
export type Kind = 'moods' | 'fans';
/** The player's server, or all. */
export type Scope = 'own' | 'all';

export const RANK_TYPES: Readonly<Record<Kind, CmdRankType>> = {
  moods: CmdRankType.charm_moods,
  fans: CmdRankType.charm_fans,
};

const TABLES: Readonly<Record<Kind, Readonly<Record<Scope, string>>>> = {
  moods: { own: 'charmMoodsOneRank', all: 'charmMoodsAllRank' },
  fans: { own: 'charmFansOneRank', all: 'charmFansAllRank' },
};

/** Tells the player if the contest is over. */
export function charmId(): number | undefined {
  const id = Game.ModelMgr.ModelCharm.getCmdActivity()?.id;
  if (id === undefined) Game.showTip(FW.G_W('活动已结束'));
  return id;
}

export async function rewardTable(kind: Kind, scope: Scope): Promise<readonly RankReward[] | undefined> {
  const id = charmId();
  const table = TABLES[kind][scope];
  const tables = id === undefined ? undefined : await Game.ModelMgr.ModelActivity.getActivityTables(id, [table]);
  return tables?.getData<RankReward>(table);
}

/** As both schemas have it: those over all servers tell the server, others the part of the world. */
export interface Rank {
  readonly cmdBasePlayer: CmdBasePlayer;
  readonly index: number;
  readonly value: number;
  readonly worldZoneRefId?: number;
  readonly serverName?: string;
}

export function showRank(row: Component, { cmdBasePlayer, index, serverName, value, worldZoneRefId = 0 }: Rank): void {
  const about = serverName ?? Game.ModelMgr.ModelPlayer.getStringAreaName(worldZoneRefId);
  Game.CtrlMgr.CtrlCommon.renderItemRank1(row, cmdBasePlayer, index, about, value);
}
