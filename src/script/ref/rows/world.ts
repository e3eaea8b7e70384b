import type { Powers } from '../monsterLevels';
import { RefJungleNpcCache } from '../RefJungleNpcCache';
import { lists, of, settings, table } from '../table';
import type { Tables } from '../table';
import type { Goods, GoodsList } from './goods';

/** Something that stands on the map of the world. */
export interface WorldType {
  readonly id: number;
  readonly key: string;
  readonly bigType: number;
  readonly name: string;
  readonly describe: string;
  readonly icon: string;
  readonly icon2: string;
  readonly faceUrl?: string;
  /** Cells. */
  readonly range: number;
  readonly scale?: number;
  readonly offsetFlag?: readonly [number, number];
  readonly offsetBarrierY?: number;
  readonly scaleBarrier?: number;
}

export interface WorldBigType {
  readonly id: number;
  readonly key: string;
  readonly consumeStamina?: number;
  readonly consumeItem?: GoodsList;
  /** For each way of marching there, 1 when it ends one's own shield. */
  readonly barrierMarchCanel: readonly number[];
}

/** Zone 3005 is the fifth in the third row. */
export interface WorldZone {
  readonly id: number;
  /** Of the file that draws it; zones may share one. */
  readonly mapId: number;
  readonly name: string;
  /** Kind and level of its major city. */
  readonly majorCityType?: number;
  readonly majorTypeLevel?: number;
  readonly majorCityLevel?: number;
  readonly majorCityColor?: number;
  /** 0 when it has no fort. */
  readonly battleFortType?: number;
  /** 1: nobody begins here. */
  readonly nohumen?: number;
}

export interface JungleNpc {
  readonly type: number;
  readonly level: number;
  readonly dropGoods: GoodsList;
}

export interface MajorCityType {
  readonly type: number;
  readonly level: number;
  readonly name: string;
  readonly rewards: GoodsList;
  readonly aidRewards: GoodsList;
  readonly attackLevel: number;
  /** 1: others of the league may help whoever holds it. */
  readonly allowAid: number;
  readonly activeRecharge: number;
}

export interface WorldTypePoint {
  readonly id: number;
  readonly type: number;
  /** Cell. */
  readonly point: readonly [number, number];
}

/** The lowest and the highest level of a kind of beast. */
interface Beast {
  readonly id: number;
  readonly level: readonly [number, number];
}

/** The beast at one level. */
interface BeastFormation {
  readonly level: number;
  readonly dropGoods: GoodsList;
  readonly leaderDropGoods?: GoodsList;
}

/** What places of a ranking are worth, from the first to the last. */
export interface BossReward {
  readonly rank: readonly [number, number];
  readonly reward: GoodsList;
}

export const tables = {
  RefHalloweenGhost: table<Beast>('id'),
  RefHalloweenGhostFormation: table<BeastFormation>('level'),
  RefJungleConfig: settings<{
    attackNpcSubLevel: number;
    attackNpcAddLevel: number;
    /** Seconds. */
    NpcAliveInterval: number;
    playerPowers: Powers;
  }>(),
  RefJungleNpc: (name: string): RefJungleNpcCache => new RefJungleNpcCache(name),
  /** Its rows are waves. */
  RefMagicDragonFormation: table<{ id: number }>('id'),
  RefMajorCityNewConfig: settings<{ shareRewardTimes: number; maxAidRewardTimes: number }>(),
  RefMajorCityTypeNew: table<MajorCityType>('type', 'level'),
  RefMythBenevolent: table<Beast>('id'),
  RefMythBenevolentConfig: settings<{ attackConsume: GoodsList }>(),
  RefMythBenevolentFormation: table<BeastFormation>('level'),
  RefOlbitherium: table<Beast>('id'),
  RefOlbitheriumFormation: table<BeastFormation>('level'),
  RefPrimitiveMonster: table<Beast>('id'),
  /** `refreshNpcDailyHour`: hours of the day. */
  RefPrimitiveMonsterConfig: settings<{ refreshNpcDailyHour: readonly number[]; dailyMaxRewardTimes: number }>(),
  RefPrimitiveMonsterFormation: table<BeastFormation>('level'),
  RefRefugeeConfig: settings<{ teamMateRewardLimit: number }>(),
  RefRefugeeFormation: table<{ level: number; teamLeaderReward: GoodsList; teamMateReward: GoodsList }>('level'),
  RefRefugeeLevel: table<{ id: number; level: number }>('id'),
  RefResFieldConfig: settings<{ resBuildingDropItem: readonly Pick<Goods, 'refId'>[] }>(),
  /** By the kind of drop. */
  RefResFieldDrop_1: lists<{ id: number; refId: number }>('id'),
  /** `dropTypePro`: the chance of each kind of drop. */
  RefResFieldPro: table<{ level: number; type: number; dropTypePro: readonly number[] }>('level', 'type'),
  RefWorldBigType: table<WorldBigType>('id'),
  RefWorldBossConfig: settings<{
    worldBossType: number;
    worldBossMaxAttackTimes: number;
    /** From hour to hour. */
    worldBossOpenTimeRange: readonly (readonly [number, number])[];
  }>(),
  RefWorldBossKilledReward: table<{ attackTimes: number; reward: GoodsList }>('attackTimes'),
  RefWorldBossLeagueReward: table<BossReward>('rank'),
  RefWorldBossPersonalReward: table<BossReward>('rank'),
  RefWorldConfig: settings<{
    // Cells of a zone
    worldZoneX: number;
    worldZoneY: number;
    /** Where a zone's major city stands in it. */
    majorCity: readonly [number, number];
    /** Pixels of the map for a kilometre. */
    worldDistanceScale: number;
    moveConsumeItem: GoodsList;
    moveConsumeDiamond: number;
  }>(),
  RefWorldType: table<WorldType>('id'),
  RefWorldTypeKey: of('worldType', table<WorldType>('key')),
  RefWorldTypePoint: table<WorldTypePoint>('id'),
  RefWorldTypePointType: of('worldTypePoint', table<WorldTypePoint>('type')),
  RefWorldZone: table<WorldZone>('id'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
