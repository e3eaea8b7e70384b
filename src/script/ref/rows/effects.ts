import { of, table } from '../table';
import type { Tables } from '../table';

/** Something that makes the player stronger, and by how much. Of type 5 are attributes: `subType` is the attribute's id. */
export interface Effect {
  readonly type: number;
  readonly subType: number;
  readonly number: number;
}

/** How an amount is shown. */
interface Shown {
  /** 1: in tenths of a percent. */
  readonly isRate?: number;
  /** 1: in thousands, millions and so on. */
  readonly bigNumber?: number;
}

export interface Attribute extends Shown {
  readonly id: number;
  readonly key: string;
  readonly name: string;
}

export interface SystemEffectSub extends Shown {
  readonly key: string;
  readonly type: number;
  readonly subType: number;
  readonly desc: string;
}

/** A kind of effect that lasts for a time. */
export interface BuffSubType {
  readonly key: string;
  readonly type: number;
  readonly subType: number;
}

/** What the player's city gives him. */
export interface BaseCityEffect extends Shown {
  readonly id: number;
  readonly order: number;
  /** 1 for battles. */
  readonly effectType: number;
  readonly desc: string;
  /** 0 keeps it out of reports of battles. */
  readonly battleShow: number;
}

export const tables = {
  RefAttribute: table<Attribute>('id'),
  RefAttributeKey: of('attribute', table<Attribute>('key')),
  RefBaseCityEffect: table<BaseCityEffect>('id'),
  RefBaseCityEffectSourceType: table<{ id: number; desc: string; battleShow: number }>('id'),
  RefBuffSubType: table<BuffSubType>('key'),
  /** `type`: the `buffType` of the server's rows. */
  RefSystemBuff: table<{ key: string; type: number }>('key'),
  RefSystemEffectSub: table<SystemEffectSub>('key'),
  RefSystemEffectSubByType: of('systemEffectSub', table<SystemEffectSub>('type', 'subType')),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
