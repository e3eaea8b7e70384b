import { lists, of, settings, table } from '../table';
import type { Tables } from '../table';
import type { Goods, GoodsList } from './goods';
import type { AttributeValue } from './heroes';

/** A place in the expedition. */
export interface ExpeditionCheckpoint {
  readonly id: number;
  /** -1 after the last. */
  readonly next: number;
  /** The map, and the place on it from 1. */
  readonly area: number;
  readonly level: number;
  /** What the chosen heroes must be worth for the better loot. */
  readonly fightPower: number;
  /** A minute. */
  readonly honor: number;
  // Loot of an hour, without and with heroes who are worth enough
  readonly hangingReward: GoodsList;
  readonly buffReward: GoodsList;
  /** For the one win. */
  readonly passReward: GoodsList;
  readonly extraReward?: GoodsList;
  /** Whom the player leads there, instead of his own soldiers. */
  readonly attackSoldier: GoodsList;
  /** The enemies: waves with so many of some rows of `RefExpeditionArmy`, each of which stands in an object of its own. */
  readonly army: readonly (readonly Readonly<Record<number, number>>[])[];
  /** What they are worth with their heroes, as `fightPower` of soldiers: two digits of it. */
  readonly enemyPower?: number;
  readonly heros: readonly ExpeditionFoe[];
  readonly soldierComponents?: readonly number[];
  readonly techIds?: readonly { readonly refId: number; readonly level: number }[];
  // The pack that is offered after the win, and its product
  readonly giftbag?: GoodsList;
  readonly activeGiftBag?: number;
}

/** A hero who leads enemies. */
export interface ExpeditionFoe {
  readonly refId: number;
  readonly level: number;
  /** Step of his stars, as `starRefId`. */
  readonly star: number;
  readonly bookIds: readonly number[];
  readonly talentIds: readonly number[];
}

export interface ExpeditionArea {
  readonly id: number;
  readonly name: string;
  readonly desc: string;
  /** The view with its places, unless it has the usual name. */
  readonly mapUrl?: string;
}

/** One step of the trials of a kind. */
export interface TrailTier {
  readonly id: number;
  readonly name: string;
  readonly type: number;
  /** -1 for the first. */
  readonly preTier: number;
  readonly soldierRefId: number;
  readonly reward: GoodsList;
}

export interface TowerBlock {
  readonly id: number;
  readonly floor: number;
  /** Rises on each floor, and may go on rising on the next one, as ids do. */
  readonly section: number;
  /** Blocks of the section above to which it leads. */
  readonly next: readonly number[];
}

export interface TowerType {
  readonly id: number;
  /** 1 monster, 2 box, 3 gift. */
  readonly bigType: number;
  readonly npcType: number;
  readonly icon: string;
  readonly buff?: readonly AttributeValue[];
}

export interface ShopRow {
  readonly id: number;
  readonly goods: GoodsList;
  readonly priceValue: number;
  readonly limitNumber: number;
  readonly order: number;
}

export interface ExerciseConfig {
  maxAttackTimes: number;
  exerciseNationalMaxAttackTimes: number;
  /** Days of the week, from 1, Monday, to 7. */
  exerciseNationalOpenTime: readonly number[];
  // Soldiers by kind
  exerciseSoilder: Readonly<Record<number, number>>;
  exerciseNationalSoilder: Readonly<Record<number, number>>;
  showReward: readonly Pick<Goods, 'refId'>[];
  /** For a win in a national exercise. */
  exerciseNationalReward: GoodsList;
}

export const tables = {
  RefExerciseConfig: settings<ExerciseConfig>(),
  /** `needDamage`: a text, since it may be beyond what numbers hold. */
  RefExerciseDamageReward: table<{ needDamage: string; reward: GoodsList }>('needDamage'),
  RefExerciseNationalHeroPool: table<{
    id: number;
    hero: { readonly refId: number; readonly level: number; readonly star: number };
  }>('id'),
  RefExerciseNationalNpc: table<{
    id: number;
    name: string;
    img: string;
    headFrameRefId: number;
    level: number;
    fightPower: string;
    point: number;
  }>('id'),
  /** Places have either name. */
  RefExerciseNationalRankReward: table<{
    id?: number;
    startRank?: number;
    startIndex?: number;
    endRank?: number;
    endIndex?: number;
    reward: GoodsList;
  }>('id'),
  RefExerciseNationalType: table<{ id: number; name: string }>('id'),
  RefExpeditionArea: table<ExpeditionArea>('id'),
  RefExpeditionArmy: table<{ id: number; soldierRefId: number }>('id'),
  RefExpeditionCheckpoint: table<ExpeditionCheckpoint>('id'),
  RefExpeditionCheckpointByArea: of('expeditionCheckpoint', lists<ExpeditionCheckpoint>('area')),
  RefExpeditionConfig: settings<{
    /** In thousandths. */
    selectedHeroFpRate: number;
    // Seconds
    minHangingTime: number;
    maxHangingTime: number;
    fastBattleRewardTime: number;
    /** Diamonds for the first, second and each further one of a day. */
    fastBattleConsume: readonly number[];
  }>(),
  RefExpeditionHeroBookFp: table<{ level: number; addFightPower: number }>('level'),
  RefExpeditionHeroLevelFp: table<{ level: number; addFightPower: number }>('level'),
  RefExpeditionHeroQualityFp: table<{ quality: number; star: number; addFightPower: number }>('quality', 'star'),
  RefExpeditionServerReward: table<{ id: number; desc: string; reward: GoodsList }>('id'),
  RefExpeditionShop: table<ShopRow & { readonly priceType: number; readonly expeditionCheckpointId: number }>('id'),
  RefTowerBigType: table<{ id: number; name: string }>('id'),
  RefTowerBlock: table<TowerBlock>('id'),
  RefTowerConfig: settings<{
    reliveTimes: number;
    /** Seconds. */ resetTime: number;
    /** Of the day. */ towerShopResetHour: number;
  }>(),
  RefTowerDegreeDesc: table<{ id: number; name: string }>('id'),
  RefTowerFloor: table<{ id: number; name: string }>('id'),
  RefTowerShop: table<ShopRow>('id'),
  RefTowerSoldierType: table<{ id: number; worldType: number }>('id'),
  RefTowerType: table<TowerType>('id'),
  RefTrailConfig: settings<{
    /** A day. */
    attackTimes: number;
    /** Diamonds for one more, and for each further one. */
    buyConsume: readonly number[];
    // By the kind of trial
    typeToSoldier: readonly number[];
    typeToHero: readonly number[];
  }>(),
  RefTrailTier1: table<TrailTier>('id'),
  RefTrailTier2: table<TrailTier>('id'),
  RefTrailTier3: table<TrailTier>('id'),
  RefTrailTier4: table<TrailTier>('id'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
