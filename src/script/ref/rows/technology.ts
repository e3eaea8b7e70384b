import { lists, of, settings, table } from '../table';
import type { Tables } from '../table';
import type { Effect } from './effects';
import type { GoodsList } from './goods';
import type { Limit } from './screens';

export interface Tech {
  readonly id: number;
  readonly key: string;
  readonly name: string;
  readonly desc: string;
  readonly icon?: string;
  /** What its levels bring: 0 higher merges, 1 a bonus. */
  readonly icon2?: number;
  /** 1 development, 2 soldiers. */
  readonly type: number;
  /** Row of the research centre, from 0. */
  readonly techType: number;
  readonly order: number;
  /** 1: nobody can research it. */
  readonly noUse?: number;
  /** Of those who have never researched it. */
  readonly initLevel: number;
  readonly consumeItem?: number;
}

/** Something with the level that it must have. */
export interface Needed {
  readonly refId: number;
  readonly level: number;
}

export interface TechLevel {
  readonly id: number;
  readonly level: number;
  readonly icon?: string;
  readonly desc: string;
  readonly needPlayerLevel: number;
  readonly needPlayerTechLevel?: readonly Needed[];
  /** First what players have, then an item. */
  readonly consume: GoodsList;
  /** Seconds. */
  readonly consumeTime: number;
  readonly effect?: readonly Effect[];
  readonly helpNumLimit?: number;
}

/** An office of the college. */
export interface ConductJob {
  readonly id: number;
  readonly preJob: number;
  readonly name: string;
  readonly desc: string;
  /** Who holds it. */
  readonly picture?: string;
  readonly treeType: number;
  /** Talents that show what it is about. */
  readonly preview: readonly number[];
  /** What opens it. */
  readonly talent: readonly Needed[];
}

export interface ConductTalent {
  readonly id: number;
  readonly key: string;
  readonly job: number;
  readonly name: string;
  readonly desc: string;
  readonly icon: string;
  readonly bg: string;
  readonly needLevel: number;
  readonly levelLimit: number;
  readonly condition: readonly Needed[];
}

export interface ConductTalentLevel {
  readonly id: number;
  readonly level: number;
  readonly consume: GoodsList;
  /** Seconds. */
  readonly consumeTime: number;
  readonly effectDesc: string;
  /** All that the talent brings at this level. */
  readonly effect: readonly Effect[];
  readonly fightPower: number;
}

/** What the power guide measures; what `value` names depends on the type. */
export interface Measured {
  readonly type: number;
  readonly subType: number;
  readonly value: number;
  readonly icon: string;
  readonly condition: readonly Limit[];
}

export const tables = {
  RefConductConfig: settings<{
    /** Diamonds for a step, and the seconds that it saves. */
    talentAccelerateConsume: number;
    talentAccelerateTime: number;
    jobFirstChangeConsume: GoodsList;
    jobSecondChangeConsume: GoodsList;
  }>(),
  RefConductJob: table<ConductJob>('id'),
  RefConductTalent: table<ConductTalent>('id'),
  RefConductTalentBuild: table<{ id: number; level: number; consume: GoodsList; defendTime: number }>('id', 'level'),
  RefConductTalentByKey: of('conductTalent', table<ConductTalent>('key')),
  RefConductTalentLevel: table<ConductTalentLevel>('id', 'level'),
  RefConductTalentList: of('conductTalent', lists<ConductTalent>('job')),
  /** The places in a tree, in the order of its talents. */
  RefConductTalentTreeUI: table<{ id: number; type: number; row: number; lineType: number }>('id'),
  RefPowerUp: table<{ type: number }>('type'),
  RefPowerUpSub: table<{ type: number; subType: number }>('type', 'subType'),
  RefPowerUpSubList: lists<Measured>('type', 'subType'),
  RefTech: table<Tech>('id'),
  /** Seconds that a diamond saves: within the first hour, and beyond it. */
  RefTechConfig: settings<{ techSpeedUpConsume: number; techSpeedUpOverHourConsume: number }>(),
  RefTechKey: of('tech', table<Tech>('key')),
  RefTechLevel: table<TechLevel>('id', 'level'),
  RefTechLevelList: of('techLevel', lists<TechLevel>('id')),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
