import { of, table } from '../table';
import type { Tables } from '../table';

/** An amount of something that players can have, by its number among all goods. */
export interface Goods {
  readonly refId: number;
  readonly number: number;
}

export interface Item {
  readonly id: number;
  readonly key: string;
  readonly describe: string;
  /** Where using it leads, or what it lets one choose from. */
  readonly gotoKey?: string;
}

/** Something that every player has some of, such as gold. */
export interface PlayerProperty {
  readonly id: number;
  readonly key: string;
}

/** Goods of which a box gives one. */
export interface SelectItemBag {
  readonly key: string;
}

export const tables = {
  RefItem: of('itemDaoJu', table<Item>('id')),
  RefPlayerPropertyKey: of('playerProperty', table<PlayerProperty>('key')),
  RefSelectItemBag: table<SelectItemBag>('key'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
