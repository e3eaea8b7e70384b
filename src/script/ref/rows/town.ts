import { RefBaseBuildingType } from '../RefBaseBuildingType';
import type { Offer } from '../goodsTypes';
import { lists, of, table, tableOf } from '../table';
import type { Tables } from '../table';
import type { Effect } from './effects';
import type { Goods, GoodsList } from './goods';

/** A kind of building. */
export interface BaseBuildingType {
  readonly id: number;
  readonly key: string;
  readonly name: string;
  readonly desc: string;
  /** One picture, or one for each era. */
  readonly icon2: readonly string[];
  readonly faceUrl: readonly string[];
  /** Cells. */
  readonly range: readonly [number, number];
  readonly massType: number;
  /** Things of one number don't share a cell; those of -1 share theirs with nothing. */
  readonly capacity: number;
  /** 1: its level is shown. */
  readonly showLv?: number;
  /** 1: players may tear it down. */
  readonly delete?: number;
  readonly maxLevel: number;
  /** Below 0 without a limit. */
  readonly maxCount: number;
  /** -1: there may be several. */
  readonly limit?: number;
  /** What players must have to build it. */
  readonly condition: GoodsList;
  /** 1: a finger moves it at once. */
  readonly quickMove?: number;
  readonly buildListShowType?: Offer;
  readonly showTips?: string;
  /** Seconds. */
  readonly continueTime?: number;
  readonly maxEffectNum?: number;
  readonly clickMusic?: string;
  /** Shown on the sign above it. */
  readonly outIcon?: string;
  /** 1: only while it is selected or at work. */
  readonly clickOutIcon?: number;
  readonly dustScale?: number;
  readonly scale?: number;
  readonly offset?: readonly [number, number];
}

export interface BaseBuildingLevel {
  readonly id: number;
  readonly level: number;
  readonly icon2?: string;
  readonly faceUrl?: string;
  /** Row of `RefBaseBuildingBottom`, or 0. */
  readonly bottomType?: number;
  readonly effect?: readonly Effect[];
  readonly consume?: GoodsList;
  /** What it yields at a time. */
  readonly product?: GoodsList;
  /** The most that it holds. */
  readonly totalProduct?: number;
  /** Technologies with the levels that they need. A level without any can't be reached by merging. */
  readonly condition?: GoodsList;
  readonly buildCondition?: GoodsList;
}

/** A plot of 4 x 4 cells. */
export interface BaseMass {
  readonly id: number;
  /** 0 open from the beginning, 1 for the army, 2 for the air force. */
  readonly massType: number;
  /** Its first cell. */
  readonly massX: number;
  readonly massY: number;
  readonly order: number;
}

/** What opening one plot more asks and gives. */
export interface BaseMassOpen {
  readonly number: number;
  readonly openMassId: number;
  /** Level of the player. */
  readonly condition?: number;
  readonly consume: GoodsList;
  readonly initBuild?: GoodsList;
  readonly advertReward?: GoodsList;
}

/** One fight for a plot. */
export interface BassOpenChapter {
  /** Of the plot, as in `BaseMassOpen`. */
  readonly number: number;
  readonly chapterId: number;
  readonly chapterName: string;
  /** 2 for a boss. */
  readonly armyType: number;
  /** Of the defenders. */
  readonly fightPower?: number;
  readonly atkFormationNumber: number;
  /** How many soldiers stand on each site. */
  readonly atkFormation: readonly number[];
  /** Fights in place of the player's own: for each site an army of `RefArmyBase` with a number, or nothing. */
  readonly attackArmy?: readonly (readonly Readonly<Record<string, number>>[])[];
  readonly dropGoods: GoodsList;
}

/** A relic. */
export interface StoreBuilding {
  readonly id: number;
  readonly timeRefId: number;
  readonly icon: string;
  readonly icon2: string;
  readonly iconSmall: string;
  /** The plot that yields it, in the order in which they open. */
  readonly number: number;
}

/** What the relics of an era bring together. */
export interface StoreTime {
  readonly id: number;
  readonly icon: string;
  readonly buffName: string;
  readonly effect: readonly Effect[];
  readonly reward: GoodsList;
}

/** A decoration, as the catalogue shows it. */
export interface BuildingBook {
  readonly id: number;
  readonly name: string;
  readonly quality: number;
  readonly describe: string;
  /** Where it stands in its cell, if not in the middle. */
  readonly xyoffset?: readonly [number, number];
}

/** A picture that moves on the ground of the city. */
interface MapEffect {
  readonly id: number;
  readonly url: string;
  /** In pixels of the map. */
  readonly posInfo: {
    readonly x: number;
    readonly y: number;
    readonly width: number;
    readonly height: number;
    readonly scaleX?: number;
    readonly scaleY?: number;
  };
  /** 1: gone as long as nobody sees it. */
  readonly isAutoRelease?: number;
}

export const tables = {
  RefBaseBuildingBottom: table<{ id: number; faceUrl: string }>('id'),
  /** Buildings that stand from the beginning, with their places in each era. */
  RefBaseBuildingFixation: table<{
    buildId: number;
    mapPos: readonly { readonly x: number; readonly y: number }[];
    pos: { readonly gx: number; readonly gy: number };
  }>('buildId'),
  RefBaseBuildingLevel: table<BaseBuildingLevel>('id', 'level'),
  RefBaseBuildingTips: table<{ id: number; desc: string }>('id'),
  RefBaseBuildingType: tableOf(RefBaseBuildingType, 'id'),
  RefBaseBuildingTypeKey: of('baseBuildingType', tableOf(RefBaseBuildingType, 'key')),
  RefBaseMass: table<BaseMass>('id'),
  RefBaseMassOpen: table<BaseMassOpen>('number'),
  RefBaseMassOpenAirForce: table<BaseMassOpen>('number'),
  RefBassOpenChapter: lists<BassOpenChapter>('number'),
  RefBassOpenChapter2: of('bassOpenChapter', table<BassOpenChapter>('number', 'chapterId')),
  RefBassOpenChapterAirForce: lists<BassOpenChapter>('number'),
  RefBassOpenChapterAirForce2: of('bassOpenChapterAirForce', table<BassOpenChapter>('number', 'chapterId')),
  RefBuildingBook: table<BuildingBook>('id'),
  RefMaintenanceFactory: table<{ id: number; consume: GoodsList }>('id'),
  /** Pictures of the ground that an era changes, by the names of their files. */
  RefMainMapAgeImag: table<{ id: string }>('id'),
  RefMapAnimationEffect: table<MapEffect>('id'),
  RefMapTimeChangeEffect: lists<MapEffect & { readonly timeId: number }>('timeId'),
  RefSoldierStore: table<{ id: number; consume: GoodsList }>('id'),
  RefStoreBuilding: table<StoreBuilding>('id'),
  RefStoreTime: table<StoreTime>('id'),
  /** What a building gives when an era begins. */
  RefTimeChangeBuilding: table<{ id: number; baseBuildingRefId: number; rewards: readonly Pick<Goods, 'refId'>[] }>(
    'id',
    'baseBuildingRefId',
  ),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
