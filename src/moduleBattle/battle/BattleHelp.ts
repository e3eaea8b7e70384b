import type { Point } from '../../framework/utils/DiamondMap';
import type { CmdBattleArmy, CmdBattleBuff, CmdBattleHero } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { Battle } from './Battle';

/** Sites of defenders are numbered from here on, those of attackers from 1. */
const DEFENCE = 1000;

export const isDefenceSite = (site: number): boolean => site > DEFENCE;

/** Types of soldiers that are bosses of the world. */
const WORLD_BOSSES = [4, 5, 9];

/** Where everybody stands, and who is left. Waves count from 0 here. */
export class BattleHelp {
  static isWorldBoss(soldierRefId: number): boolean {
    return WORLD_BOSSES.includes(Game.RefMgr.RefSoldier.getData(soldierRefId)?.type ?? 0);
  }

  /** Points forward for a side: a vector of length 1. */
  static getMoveNormalizePoint(_isAttack: boolean): Readonly<Point> {
    return { x: 0, y: 0 };
  }

  /** Where a line crosses the middle of the field. The next call overwrites it. */
  static getCenterCrossPoint(_x1: number, _y1: number, _x2: number, _y2: number): Readonly<Point> | undefined {
    return undefined;
  }

  /** Numbers of the waves, from 1, with which each side has last brought armies. */
  atkPlayingBatchIndex: number | undefined;
  defPlayingBatchIndex: number | undefined;

  constructor(readonly battle: Battle) {}

  getBattleSitePos(_site: number, _wave: number): Readonly<Point> | undefined {
    return undefined;
  }

  getCmdBattleArmyById(_id: number): CmdBattleArmy | undefined {
    return undefined;
  }

  getCmdBattleHeroById(_id: number): CmdBattleHero | undefined {
    return undefined;
  }

  getTlBatchCmdBattleHero(_wave: number): readonly CmdBattleHero[] {
    return [];
  }

  /** The army in front on a site. */
  getPlacePlayingCmdBattleArmy(_site: number): CmdBattleArmy | undefined {
    return undefined;
  }

  getBatchSiteCmdBattleArmyCount(_site: number): number {
    return 0;
  }

  getBatchSiteAliveCount(_site: number): number {
    return 0;
  }

  isBatchSiteOverAll(_site: number): boolean {
    return true;
  }

  setCmdBattleArmySoldierLife(_armyId: number, _life: bigint): void {}

  getCmdBattleBuff(_id: number, _isRemove = false): CmdBattleBuff | undefined {
    return undefined;
  }
}
