/*
 * Loads payment channels, replacing the price in `rmb` with the one its dictionary has for the
 * current language, if there is any.
 */
import { FW } from '../../framework/FW';
import { RefJson } from '../../framework/ref/RefJson';
import { Game } from '../Game';
import type { PayChannel } from './rows/payment';

export class RefPayChannel extends RefJson<PayChannel> {
  static override readonly __cname: string = 'RefPayChannel';

  override load(data: PayChannel): void {
    const prices = Game.RefMgr.RefPayChannelDict.getData(data.key, false);
    const shown = prices?.[FW.SdkConfig.getLanguage()];
    // `money` keeps the table's own price, whatever `rmb` becomes.
    super.load({ ...data, money: data.rmb, rmb: shown ? String(shown) : data.rmb });
  }
}
