import { Game } from '../Game';
import type { HeroAttribute } from './rows/heroes';

/** Shares are thousandths. */
const WHOLE = 1000;

/** What a value of a hero's attribute adds to his soldiers: to what, and how much. */
export function bonusOf({ effect }: Pick<HeroAttribute, 'effect'>, value: number): { name: string; amount: string } | undefined {
  const [first] = effect;
  const attribute = first && Game.RefMgr.RefAttribute.getData(first.attribute);
  if (!attribute) return undefined;
  const raised = value * first.value;
  return { name: attribute.name, amount: attribute.isRate ? `${Number(((raised / WHOLE) * 100).toFixed(3))}%` : String(raised) };
}
