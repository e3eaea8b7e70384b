import { lists, of, settings, table } from '../table';
import type { Tables } from '../table';
import type { GoodsList } from './goods';
import type { AttributeValue } from './heroes';

/** A piece that heroes wear. */
export interface HeroEquip {
  readonly id: number;
  readonly name: string;
  readonly quality: number;
  readonly icon: string;
  /** Takes the place of the icon. */
  readonly iconUrl?: string;
  readonly describe: string;
  /** The same piece at its lowest quality. */
  readonly baseRefId: number;
  /** Where it is worn. */
  readonly type: number;
  readonly order: number;
  readonly suite: number;
  /** Pieces that give more when they are worn together, or 0. */
  readonly sameType: number;
  /** 1: the forge makes it. */
  readonly make?: number;
  readonly skillBase?: readonly number[];
}

/** How the forge makes a piece. */
export interface HeroEquipQuality {
  readonly id: number;
  readonly consume: GoodsList;
  /** Seconds. */
  readonly time: number;
  /** Chance in thousandths. */
  readonly pro: number;
}

export interface HeroEquipLevel {
  readonly type: number;
  readonly level: number;
  readonly consume: GoodsList;
  /** Chance in thousandths. */
  readonly pro: number;
  readonly attributeBase: readonly AttributeValue[];
  readonly attributeHigh: readonly AttributeValue[];
}

export const tables = {
  RefHeroEquip: table<HeroEquip>('id'),
  RefHeroEquipByBaseRefId: of('heroEquip', lists<HeroEquip>('baseRefId')),
  RefHeroEquipByBaseRefIdAndQuality: of('heroEquip', table<HeroEquip>('baseRefId', 'quality')),
  RefHeroEquipConfig: settings<{
    /** Seconds that a diamond saves. */
    cdSpeedDiamond: number;
    /** Thousandths of what a failure gives back. */
    equipQualityFail: number;
    /** By the number of lines that stay. */
    refineConsume: readonly GoodsList[];
    /** Number of lines by quality. */
    refineQuality: Readonly<Record<number, number>>;
  }>(),
  RefHeroEquipLevel: table<HeroEquipLevel>('type', 'level'),
  RefHeroEquipLevelByType: of('heroEquipLevel', lists<HeroEquipLevel>('type')),
  RefHeroEquipQuality: table<HeroEquipQuality>('id'),
  RefHeroEquipRefine: table<{ id: number; quality: number; attribute: readonly AttributeValue[] }>('id'),
  RefHeroEquipSameType: table<{ id: number; number: number; skill: readonly number[] }>('id', 'number'),
  RefHeroEquipSkill: table<AttributeValue & { id: number; name: string; desc: string }>('id'),
  RefHeroEquipSuite: table<{ id: number; name: string }>('id'),
  RefHeroEquipType: table<{ type: number; name: string }>('type'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
