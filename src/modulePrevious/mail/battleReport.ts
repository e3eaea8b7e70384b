import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdMailBattle, CmdMailBattlePlayer } from '../../netProto/messages';
import { Game } from '../../script/Game';

/** `battleType` of attacks that may leave the attacker without knowledge of those who defend. */
const RAID = 1;

/** A battle as one of those sees it who were there. */
export interface BattleView {
  /** Who leads each side. */
  readonly attacker: CmdMailBattlePlayer | undefined;
  readonly defender: CmdMailBattlePlayer | undefined;
  /** Attackers first, and among them who leads. */
  readonly players: readonly CmdMailBattlePlayer[];
  readonly own: CmdMailBattlePlayer | undefined;
  /** Who leads the other side. */
  readonly opponent: CmdMailBattlePlayer | undefined;
  /** The strongest of those whom he has fought. */
  readonly rival: CmdMailBattlePlayer | undefined;
  readonly isWin: boolean;
  /** He never got near enough to see them. */
  readonly isDefenceHidden: boolean;
}

const idOf = ({ cmdBasePlayer }: CmdMailBattlePlayer): bigint => cmdBasePlayer.id;

export function viewBattle(report: CmdMailBattle, viewer: bigint): BattleView {
  const { atkWin, battleType, displayDefence, leaderId, strongestId, tlCmdMailBattlePlayer: all } = report;
  const leads = (player: CmdMailBattlePlayer): boolean => leaderId.includes(idOf(player));
  const attackers = all.filter(({ attack }) => attack);
  const defenders = all.filter(({ attack }) => !attack);
  const attacker = attackers.find(leads) ?? attackers[0];
  const players = [
    ...attackers.filter((each) => each === attacker),
    ...attackers.filter((each) => each !== attacker),
    ...defenders,
  ];
  const own = players.find((each) => idOf(each) === viewer);
  const defender = defenders.find(leads) ?? defenders[0];
  return {
    attacker,
    defender,
    players,
    own,
    opponent: own?.attack ? defender : attacker,
    rival: players.find((each) => own && each.attack !== own.attack && strongestId.includes(idOf(each))),
    isWin: own?.attack === atkWin,
    isDefenceHidden: battleType === RAID && !!own?.attack && !displayDefence,
  };
}

/** Soldiers of one kind who have met the same fate. */
export interface Troop {
  /** Goods that stand for them. */
  readonly refId: number;
  readonly number: number;
  /** As goods cells have it: 1 for those who wait for repair, 2 for the lost, none for the others. */
  readonly state?: number;
}

/** What became of all whom a player has brought. */
export function troopsOf(player: CmdMailBattlePlayer): { readonly troops: readonly Troop[]; readonly total: number } {
  const { tlCmdMailBattlePlayerDieSoldier: lost, tlCmdMailBattlePlayerFixingSoldier: damaged } = player;
  const troops: Troop[] = [];
  let total = 0;
  for (const { soldierRefId, number } of player.tlCmdMailBattlePlayerFormation) {
    const refId = Game.RefMgr.RefGoods.getRefIdBySoldierId(soldierRefId);
    let left = number;
    for (const [state, fallen] of [damaged, lost].entries())
      for (const each of fallen) {
        if (each.soldierRefId !== soldierRefId) continue;
        troops.push({ refId, number: each.number, state: state + 1 });
        left -= each.number;
      }
    if (left > 0) troops.push({ refId, number: left });
    total += number;
  }
  return { troops, total };
}

/** Whoever is much stronger keeps to himself how. */
export function isComparable(own: CmdMailBattlePlayer | undefined, other: CmdMailBattlePlayer | undefined): boolean {
  if (!own?.fightPower || !other?.fightPower) return true;
  if (!Number(own.fightPower)) return false;
  const limit = Game.RefMgr.RefGameConfig.setting('checkMailDetailLimitNumber') ?? Infinity;
  return Number(BigNumberUtil.dividedBy(other.fightPower, own.fightPower, 0)) < limit;
}
