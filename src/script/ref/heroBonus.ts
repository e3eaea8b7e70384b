import { Game } from '../Game';
import type { Attribute } from './rows/effects';
import type { HeroAttribute } from './rows/heroes';

/** Shares are thousandths. */
const WHOLE = 1000;

/** What a value of a hero's attribute adds to his soldiers: to what, and how much. */
export function bonusOf({ effect }: Pick<HeroAttribute, 'effect'>, value: number): { name: string; amount: string } | undefined {
  const [first] = effect;
  const attribute = first && Game.RefMgr.RefAttribute.getData(first.attribute);
  if (!attribute) return undefined;
  return { name: attribute.name, amount: amountOf(attribute, value * first.value) };
}

/** Of an attribute of soldiers. */
export const amountOf = ({ isRate }: Pick<Attribute, 'isRate'>, raised: number): string =>
  isRate ? `${Number(((raised / WHOLE) * 100).toFixed(3))}%` : String(Number(raised.toFixed(3)));
