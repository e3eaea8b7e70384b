import type { BigNumberRow } from '../../../framework/neighbours';
import { table } from '../table';
import type { Tables } from '../table';

/** A kind of effect that lasts for a time. */
export interface BuffSubType {
  readonly key: string;
  readonly type: number;
  readonly subType: number;
}

/** A setting. */
export interface Config {
  readonly key: string;
  readonly value: number;
}

/** A place to which the game can lead the player. */
export interface Goto {
  readonly key: string;
  readonly param?: readonly { readonly view: string }[];
}

export interface Music {
  readonly key: string;
  /** Files, one of which is played. */
  readonly path: readonly string[];
  /** Take their place outside the native app. */
  readonly path2?: readonly string[];
}

export interface WorldZone {
  readonly id: number;
  /** Of the file that draws it; zones may share one. */
  readonly mapId: number;
}

export const tables = {
  RefBigNum: table<BigNumberRow>('minNum'),
  RefBuffSubType: table<BuffSubType>('key'),
  RefGameResetConfig: table<Config>('key'),
  RefGoto: table<Goto>('key'),
  RefMusic: table<Music>('key'),
  RefWorldZone: table<WorldZone>('id'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
