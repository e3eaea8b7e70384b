import { FW } from '../../framework/FW';
import { RefJson } from '../../framework/ref/RefJson';
import { Game } from '../Game';

/** A product for real money. */
export interface PayChannel {
  readonly id: number;
  /** By which it is bought. */
  readonly key: number;
  readonly name: string;
  /** The price as it is shown. */
  readonly rmb: string;
  /** The price without regard to the language. */
  readonly money?: string;
  readonly diamond?: number;
  readonly extraDiamond?: number;
  /** 1: the shop has it among its diamonds. */
  readonly show?: number;
  readonly path?: string;
  /** Level of the harvester that it brings. */
  readonly harvester?: number;
}

export class RefPayChannel extends RefJson<PayChannel> {
  static override readonly __cname: string = 'RefPayChannel';

  override load(data: PayChannel): void {
    const prices = Game.RefMgr.RefPayChannelDict.getData(data.key, false);
    const shown = prices?.[FW.SdkConfig.getLanguage()];
    super.load({ ...data, money: data.rmb, rmb: shown ? String(shown) : data.rmb });
  }
}
