import { only } from '../../framework/base/only';
import { Game } from '../Game';
import type { Effect, SystemEffectSub } from '../ref/rows/effects';
import { ModelImpl } from './ModelImpl';

/** Row of `RefRechargeCardType`. */
const MONTH_CARD = 2;
/** What that card may bring: one more march, and more purchases of gold a day. */
const OF_MONTH_CARD = ['march_queue_times_inc', 'shop_buy_gold_times'];

/** Sums of what makes the player stronger. */
export class ModelSystemEffectSub extends ModelImpl {
  static override readonly __cname: string = 'ModelSystemEffectSub';

  static get instance(): ModelSystemEffectSub {
    return only(ModelSystemEffectSub);
  }

  getTmSystemEffectSub(key: string): SystemEffectSub | undefined {
    return Game.RefMgr.RefSystemEffectSub.getData(key);
  }

  /** How much a list has of one effect. */
  getEffectNumberByEffectCfg({ type, subType }: Pick<SystemEffectSub, 'type' | 'subType'>, effects: readonly Effect[]): number {
    return effects.reduce((sum, each) => (each.type === type && each.subType === subType ? sum + each.number : sum), 0);
  }

  getEffectNumberByEffect(key: string, effects: readonly Effect[]): number {
    const row = this.getTmSystemEffectSub(key);
    return row ? this.getEffectNumberByEffectCfg(row, effects) : 0;
  }

  /** What the player has of an effect by his month card. */
  getEffectNumber(key: string): number {
    if (!OF_MONTH_CARD.includes(key) || !Game.ModelMgr.ModelRecharge.getHaveMonthCard()) return 0;
    const { RefPayChannel, RefRechargeCard, RefRechargeCardType } = Game.RefMgr;
    const product = RefRechargeCardType.getData(MONTH_CARD)?.payChannelKey;
    const channel = product === undefined ? undefined : RefPayChannel.getData(product);
    const card = channel && RefRechargeCard.getData(channel.key);
    return card ? this.getEffectNumberByEffect(key, card.effect) : 0;
  }
}

export const model = ModelSystemEffectSub;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelSystemEffectSub: ModelSystemEffectSub;
  }
}
