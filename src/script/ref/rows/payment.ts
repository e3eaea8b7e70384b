import { table } from '../table';
import type { Tables } from '../table';
import type { Goods } from './goods';

/** A product for real money. */
export interface PayChannel {
  readonly id: number;
  readonly name: string;
  /** The price as it is shown. */
  readonly rmb: string;
}

/** A pack of goods for real money. */
export interface RechargePack {
  readonly id: number;
  readonly rewards: readonly Goods[];
}

export const tables = {
  RefPayChannel: table<PayChannel>('id'),
  RefRechargeBargainGift: table<RechargePack>('id'),
  RefRechargeTax: table<RechargePack>('id'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
