import type { GoodsType } from './goodsTypes';
import type { BaseBuildingType } from './rows/town';
import type { HeroEquip } from './rows/equipment';
import type { SoldierCompoment, Soldier } from './rows/army';
import type { Item, PlayerProperty, Sundries } from './rows/goods';
import type { Hero, SkillBook } from './rows/heroes';
import type { LeagueProperty } from './rows/league';
import type { Ornament } from './rows/ornaments';

/** What is shown of goods. Pictures are addresses. */
export interface ShownGoods {
  readonly name: string;
  readonly quality: number;
  readonly icon: string;
  readonly desc: string;
  readonly key?: string;
  readonly level?: number;
  /** The cell of the goods shows their level. */
  readonly isCustomNeedShowLevel?: boolean;
  /** A fragment, shown as what it is a part of. */
  readonly isSuiPian?: boolean;
  readonly iconScale?: number;
  // Other pictures
  readonly smallicon?: string;
  readonly littleIcon?: string;
  readonly battleicon?: string;
  readonly image?: string;
  readonly imageDef?: string;
  readonly imageBg?: string;
  // Buildings and soldiers: cells, and pixels within which they are touched
  readonly rangeX?: number;
  readonly rangeY?: number;
  readonly rangeDistance?: number;
  readonly showLv?: number;
  /** Of a component. */
  readonly soldierType?: number;
  /** Of a hero. */
  readonly skillRefId?: number;
  /** Goods id of its fragments. */
  readonly fragmentRefId?: number;
  /** Of a fragment: the hero. */
  readonly heroRefId?: number;
  /** Of a fragment of a book: its own goods id, since `refId` is the book's. */
  readonly skillBookRefId?: number;
}

/** Where goods of a type come from. */
interface Rows {
  [GoodsType.property]: PlayerProperty;
  [GoodsType.building]: BaseBuildingType;
  [GoodsType.soldier]: Soldier;
  [GoodsType.item]: Item;
  [GoodsType.customItem]: Item;
  [GoodsType.soldierCompoment]: SoldierCompoment;
  [GoodsType.hero]: Hero;
  [GoodsType.heroFragment]: Hero;
  [GoodsType.skillBook]: SkillBook;
  [GoodsType.skillBookFragment]: SkillBook;
  [GoodsType.heroEquip]: HeroEquip;
  [GoodsType.sundries]: Sundries;
  [GoodsType.ornament]: Ornament;
  [GoodsType.ornamentFragment]: Ornament;
  [GoodsType.leagueProperty]: LeagueProperty;
}

export type ShownType = keyof Rows;

/** Goods as they are shown, with their row: which type it has follows from `goodsType`. */
export type GoodsRef<T extends ShownType = ShownType> = {
  [K in T]: ShownGoods & {
    readonly refId: number;
    readonly goodsType: K;
    readonly goodsType2: number;
    readonly refData: Rows[K];
  };
}[T];
