import { RefOrnament } from '../RefOrnament';
import { lists, of, table } from '../table';
import type { Tables } from '../table';
import type { Effect } from './effects';
import type { GoodsList } from './goods';
import type { TaskCondition } from './tasks';

/** What a player decorates his city, his armies and himself with. */
export interface Ornament {
  readonly id: number;
  readonly key?: string;
  readonly name: string;
  /** As in `RefOrnamentType`. */
  readonly type: number;
  readonly subType?: number;
  readonly quality?: number;
  readonly icon: string;
  readonly icon2?: string;
  /** In lists, and where it is shown alone. */
  readonly iconScale?: number;
  readonly icon2Scale?: number;
  /** By how many pixels it stands lower there. */
  readonly iconOffset?: number;
  readonly icon2OffsetY?: number;
  readonly iconId?: number;
  readonly desc: string;
  /** In place of it where the ornament itself is shown. */
  readonly showDesc?: string;
  /** The family that it is a look of. */
  readonly belonesId?: number;
  /** 1 for the look that stands for its family. */
  readonly defaultType?: number;
  readonly range?: number | readonly number[];
  readonly isShow?: number;
  /** Of the only players whom it suits; 0 for all. */
  readonly sex?: number;
  readonly worldTypeId?: number;
  readonly worldScale?: number;
  /** What a second one gives instead. */
  readonly repeatReward?: GoodsList;
  readonly effectOwned?: readonly Effect[];
  readonly effectUsed?: readonly Effect[];
  readonly effectOwnedDesc?: readonly EffectText[];
  readonly effectUsedDesc?: readonly EffectText[];
  /** What a face takes: a property or a hero. */
  readonly condition?: readonly { readonly type: string; readonly number: number; readonly subType?: number }[];
  /** Tells of that. */
  readonly conditionTips?: string;
  readonly order?: number;
  /** Fragments that make it. */
  readonly composeNum?: number;
  readonly giftId?: number;
  /** Where to get it, as in `RefGoto`, and words that say so. */
  readonly gotoKey?: string;
  readonly goBtnName?: string;
  /** What a go button leads to. */
  readonly completeCondition?: readonly TaskCondition[];
}

export interface EffectText {
  readonly desc: string;
  readonly value: string;
}

export interface OrnamentType {
  readonly key: string;
  readonly type: number;
}

export const tables = {
  /** A decoration lies elsewhere on other cities. */
  RefCastleDecoration: lists<{ id: number; cityOrnamentIds: readonly number[]; offSetX: number; offSetY: number }>('id'),
  RefOrnament: (name: string): RefOrnament => new RefOrnament(name),
  /** Looks of the families in `RefOrnament`. */
  RefOrnament2: table<Ornament>('id'),
  RefOrnament2_belones: of('ornament2', lists<Ornament>('belonesId')),
  RefOrnament2_defaultType: of('ornament2', table<Ornament>('belonesId', 'defaultType')),
  /** Pictures of heroes that players may show as theirs. */
  RefOrnament_hero: table<Ornament>('id'),
  RefOrnamentFragmentConvert: table<{ id: number; consume: GoodsList; convert: GoodsList }>('id'),
  RefOrnamentKey: of('ornament', table<Ornament>('key')),
  RefOrnamentType: table<OrnamentType>('key'),
  RefOrnamentType1: of('ornamentType', table<OrnamentType>('type')),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
