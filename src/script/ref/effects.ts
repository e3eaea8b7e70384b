import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { Game } from '../Game';
import type { Attribute, Effect, SystemEffectSub } from './rows/effects';

const ATTRIBUTE = 5;

export const isAttribute = ({ type }: Pick<Effect, 'type'>): boolean => type === ATTRIBUTE;

/** What an effect is about. */
export function effectRow(effect: Pick<Effect, 'type' | 'subType'>): Attribute | SystemEffectSub | undefined {
  const { RefAttribute, RefSystemEffectSubByType } = Game.RefMgr;
  const { type, subType } = effect;
  return isAttribute(effect) ? RefAttribute.getData(subType, false) : RefSystemEffectSubByType.getData({ type, subType }, false);
}

/** Rates are written in tenths of a percent. */
export const rateText = (amount: number): string => `${amount / 10}%`;

export function amountText({ bigNumber, isRate }: Pick<Attribute, 'bigNumber' | 'isRate'>, amount: number): string {
  if (bigNumber === 1) return BigNumberUtil.shotNumber(amount);
  return isRate ? rateText(amount) : String(amount);
}
