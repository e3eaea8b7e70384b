import type { BigNumberRow } from '../../../framework/neighbours';
import { RefToolTip } from '../RefToolTip';
import { lists, of, table, tableOf } from '../table';
import type { Tables } from '../table';
import type { GoodsList } from './goods';
import type { Guidance } from './tasks';

/** A place to which the game can lead the player. */
export interface Goto {
  readonly key: string;
  /** The screen; a second entry may name goods on it. */
  readonly param?: readonly {
    readonly view: string;
    readonly tabName?: string;
    readonly refId?: number;
    readonly massType?: number;
  }[];
  readonly condition?: readonly Limit[];
  /** Why not: one for each condition, with "|" between them, or one for all. */
  readonly tips?: string;
}

/** Something that must hold before the player is led somewhere. */
export interface Limit {
  readonly type: string;
  readonly params?: LimitParams;
}

export interface LimitParams extends Partial<Guidance> {
  readonly value?: string | number;
  readonly key?: string;
  readonly isHave?: boolean | number;
}

export interface Music {
  readonly key: string;
  /** Files, one of which is played. */
  readonly path: readonly string[];
  /** Take their place outside the native app. */
  readonly path2?: readonly string[];
}

export interface Help {
  readonly key: string;
  readonly name: string;
  readonly text: string;
  /** 1 for the longer layout. */
  readonly type?: number;
}

/** A way to get something, or, of type 1, the title above all ways. */
export interface GetWay {
  readonly key: string;
  readonly type: number;
  readonly title?: string;
  readonly desc?: string;
  readonly name?: string;
  readonly clickType?: 'gotoKey' | 'buy' | 'world';
  /** Shown even if the player can't go there yet. */
  readonly noCheck?: boolean;
  readonly param?: { readonly key: string; readonly refId?: number; readonly needCount?: number };
  readonly btnType?: { readonly key: string; readonly color?: string; readonly itemType?: string };
  readonly btnText?: string;
  readonly icon?: string;
  readonly iconScale?: number;
}

/** Titles of a panel, by the name of its class. A panel with variants has "title1" and so on. */
export interface PanelConfig {
  readonly key: string;
  readonly title: string;
  readonly [variant: `title${number}`]: string | undefined;
}

/** Where a button of the columns stands. */
export enum ColumnPlace {
  nowhere,
  edge,
  shop,
}

/** A button of the columns at the edges of the screen. */
export interface ColumnButton {
  readonly key: string;
  readonly name?: string;
  /** 0 has sign and word, 1 is the component `typeUrl`, 2 has the effect `typeUrl` around it. */
  readonly type: number;
  readonly icon: string;
  readonly typeUrl?: string;
  /** An effect before the sign. */
  readonly typeUrlFront?: string;
  readonly sort: number;
  /** At the edge without it. */
  readonly isShow?: ColumnPlace;
  readonly funcLimitKey?: string;
}

/** A function that players come back to every day. */
export interface ListedFunction {
  readonly key: string;
  readonly order: number;
  readonly name: string;
  readonly bg: string;
  readonly reward?: GoodsList;
  readonly gotoKey?: string;
  /** Part of the tutorial that leads there. */
  readonly gotoGuildParam?: Guidance;
}

export const tables = {
  RefBigNum: table<BigNumberRow>('minNum'),
  /** All functions of the game, for who looks for something to do. */
  RefFunclist: table<ListedFunction>('key'),
  RefGetWay: lists<GetWay>('key', 'type'),
  RefGetWayKey: of('getWay', lists<GetWay>('key')),
  RefGoto: table<Goto>('key'),
  RefHelp: table<Help>('key'),
  RefmainLeftBtn: table<ColumnButton>('key'),
  RefmainRightBtn: table<ColumnButton>('key'),
  RefMusic: table<Music>('key'),
  RefPanelConfig: table<PanelConfig>('key'),
  RefToolTip: tableOf(RefToolTip, 'id'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
