import { lists, of, settings, table } from '../table';
import type { Tables } from '../table';
import type { GoodsList } from './goods';

/** Soldiers of one kind and level. Those of the next level have the next id. */
export interface Soldier {
  readonly id: number;
  /** 1 land, 2 machines, 3 air, 4 bosses. */
  readonly type: number;
  readonly level: number;
  readonly key?: string;
  readonly name: string;
  readonly description: string;
  readonly icon: string;
  readonly littleIcon: string;
  readonly image: string;
  /** Shows them in the city. */
  readonly imageDef: string;
  /** Cells. */
  readonly range: readonly [number, number];
  readonly massType: number;
  /** 1: they don't march on the spot while they stand. */
  readonly standUseIdle?: number;
  readonly faceKey?: string;
  readonly faceId?: number;
  readonly offsetX?: number;
  readonly offsetY?: number;
  readonly offsetScale?: number;
  /** Among those who may march. */
  readonly offsetScaleMarch?: number;
  /** Seconds. */
  readonly productTime: number;
  readonly consume: GoodsList;
  readonly fightPower: number;
  readonly attack: number;
  readonly life: number;
  readonly crit: number;
  readonly dodge: number;
  readonly clickMusic?: string;
  // In battles
  readonly normalAtkMusic?: string;
  readonly normalAttackMusic?: string;
  /** How they fall: "feisan" or "baozha", else they only fade. */
  readonly overEffectType?: string;
  readonly dustScale?: number;
}

export interface SoldierType {
  readonly id: number;
  readonly name: string;
  readonly maxLevel: number;
  /** 2 for bosses. */
  readonly boss?: number;
  readonly typeIcon: string;
  readonly typeIconBg: string;
  /** Stand for soldiers whose pictures aren't loaded yet; the second for those that face up. */
  readonly virtualIcon?: string;
  readonly virtualIcon2?: string;
}

export interface SoldierTypeLevel {
  readonly type: number;
  readonly level: number;
  /** The soldiers. */
  readonly id: number;
  readonly name: string;
  /** Technologies with the levels that merging needs. */
  readonly condition?: GoodsList;
}

export interface SoldierCompoment {
  readonly id: number;
  readonly name: string;
  readonly level: number;
  readonly quality: number;
  readonly icon: string;
  readonly smallicon: string;
  readonly desc: string;
  /** Soldiers that may carry it; below 0 all. */
  readonly soldierType: number;
  readonly type: number;
  readonly sort: number;
  /** How many of the level below make one. */
  readonly need?: readonly { readonly number: number }[];
  readonly attribute?: GoodsList;
  /** Where it is mounted. */
  readonly gotoKey?: string;
}

/** Place for a component. */
export interface SoldierCompomentSite {
  readonly site: number;
  /** Of soldiers. */
  readonly type: number;
  /** Of the player. */
  readonly level: number;
  readonly consume: GoodsList;
}

export const tables = {
  RefArmyBase: table<{ id: number; soldierRefId: number }>('id'),
  RefMarchConfig: settings<{
    oneSpeedUpConsume: GoodsList;
    twoSpeedUpConsume: GoodsList;
    /** Choices, in seconds. */
    massReadyTime: readonly number[];
    spyToPlayerConsumeStamina: number;
  }>(),
  RefSoldier: table<Soldier>('id'),
  RefSoldierKey: of('soldier', table<Soldier>('key')),
  RefSoldierCompoment: table<SoldierCompoment>('id'),
  RefSoldierCompomentSite: table<SoldierCompomentSite>('site'),
  RefSoldierCompomentSiteList: of('soldierCompomentSite', lists<SoldierCompomentSite>('type')),
  RefSoldierComposeAdvert: table<{ id: number; rewards: GoodsList }>('id'),
  RefSoldierType: table<SoldierType>('id'),
  RefSoldierTypeLevel: of('soldier', table<SoldierTypeLevel>('type', 'level')),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
