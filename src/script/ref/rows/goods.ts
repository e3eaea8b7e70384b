import { lists, of, settings, table } from '../table';
import type { Tables } from '../table';

/** An amount of something that players can have, by its number among all goods. */
export interface Goods {
  readonly refId: number;
  readonly number: number;
}

export type GoodsList = readonly Goods[];

export interface Item {
  readonly id: number;
  readonly key: string;
  readonly name: string;
  readonly level?: number;
  readonly quality: number;
  readonly icon: string;
  /** "{0}" stands for the first value of the building that the item grants. */
  readonly describe: string;
  /** What it is good for: "jianzhu" grants a building, "baozang" a relic, "shibing..." soldiers. */
  readonly type: string;
  readonly order: number;
  /** What it grants: for a building or soldier, `number` is the level. */
  readonly effect?: GoodsList;
  /** Where using it leads, or what it lets one choose from. */
  readonly gotoKey?: string;
  /** How the bag uses it; 0 for not at all. */
  readonly useType?: number;
  /** "bag" lets the player choose how many he uses there. */
  readonly useViewType?: string;
  /** Goods of which the player chooses one, shown as others where these have a `showRefId`. */
  readonly optionalBox?: readonly (Goods & { readonly showRefId?: number })[];
  readonly exchangeType?: number;
  /** Stands for a fragment, and looks like one. */
  readonly suipian?: boolean;
}

/** Something that every player has some of, such as gold. */
export interface PlayerProperty {
  readonly id: number;
  readonly key: string;
  readonly name: string;
  readonly quality: number;
  readonly icon: string;
  readonly smallicon: string;
  readonly describe: string;
}

/** Goods that are counted elsewhere than in the bag. */
export interface Sundries {
  readonly id: number;
  readonly name: string;
  readonly quality: number;
  readonly icon: string;
  readonly smallicon?: string;
  readonly describe: string;
}

/** A number of one kind that makes another. */
export interface ItemCompose {
  readonly id: number;
  /** None for what can only be taken apart. */
  readonly composeRefId?: number;
  /** How many make one. */
  readonly number: number;
  /** What taking it apart gives. */
  readonly resolveRefId?: number;
}

export interface ItemTreasure {
  readonly id: number;
  /** Openings after which the best of the box is certain; 0 for a box without such a promise. */
  readonly certainlyRewardNum: number;
  /** How many can be opened at once. */
  readonly openNowLimit: number;
  readonly fixedReward: readonly RandomGoods[];
}

export interface RandomGoods extends Goods {
  /** The least and the most that there may be, in place of the number. */
  readonly randomNum?: readonly [number, number];
  /** How likely each possible amount is, compared to the others. */
  readonly randomNumMap?: Readonly<Record<string, number>>;
}

/** One of the things of which a box holds one. */
export interface ItemContent {
  readonly treasure: number;
  readonly refId: number;
  readonly randomNum: readonly [least: number, most: number];
}

/** Makes some goods of others. */
export interface Recipe {
  readonly id: number;
  readonly composeBaseGoods: GoodsList;
  readonly consumeBaseGoods: GoodsList;
}

export interface FragmentRecipe extends Recipe {
  /** Chance in thousandths. */
  readonly pro: number;
}

export const tables = {
  RefItem3: table<Item>('id'),
  RefItemBuilding: table<Item>('id'),
  RefItemCompose: table<ItemCompose>('id'),
  RefItemDaoJu: table<Item>('id'),
  RefItemDaoJuKey: of('itemDaoJu', table<Item>('key')),
  RefItemDifferentCompose: table<Recipe>('id'),
  RefItemExchangeType: table<{ id: number; key: string }>('key'),
  RefItemFragmentCompose: table<FragmentRecipe>('id'),
  RefItemProp: table<Item>('id'),
  RefItemSoldier: table<Item>('id'),
  RefItemTreasure: table<ItemTreasure>('id'),
  RefItemTreasureConfig: settings<{ boxAacquireLimit: number }>(),
  /** What a box may hold. */
  RefItemTreasurePro: lists<ItemContent>('treasure'),
  RefPlayerProperty: table<PlayerProperty>('id'),
  RefPlayerPropertyKey: of('playerProperty', table<PlayerProperty>('key')),
  /** Goods of which a box gives one. */
  RefSelectItemBag: table<{ key: string; title: string; desc: string }>('key'),
  RefSundries: table<Sundries>('id'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
