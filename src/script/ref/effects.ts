import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { Game } from '../Game';
import type { Attribute, Effect } from './rows/effects';

/** Type of the effects that change an attribute. */
export const ATTRIBUTE = 5;

/** What an effect is about. */
export function effectRow({ type, subType }: Pick<Effect, 'type' | 'subType'>): Omit<Attribute, 'id'> | undefined {
  const { RefAttribute, RefSystemEffectSubByType } = Game.RefMgr;
  if (type === ATTRIBUTE) return RefAttribute.getData(subType, false);
  const row = RefSystemEffectSubByType.getData({ type, subType }, false);
  return row && { ...row, name: row.desc };
}

/** Rates are written in tenths of a percent. */
export const rateText = (amount: number): string => `${amount / 10}%`;

export function amountText({ bigNumber, isRate }: Pick<Attribute, 'bigNumber' | 'isRate'>, amount: number): string {
  if (bigNumber === 1) return BigNumberUtil.shotNumber(amount);
  return isRate ? rateText(amount) : String(amount);
}
