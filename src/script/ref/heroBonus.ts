import { FW } from '../../framework/FW';
import { Game } from '../Game';
import { firstEffect } from './heroHelp';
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

/** What soldiers get, with their type where it is for those of one alone. */
export function forType(name: string, type: number | undefined): string {
  const branch = type && Game.RefMgr.RefSoldierType.getData(type)?.name;
  return branch ? FW.G_W('{1}{0}', name, branch.toLowerCase()) : name;
}

/** What a hero's talent raises. */
export function raisedBy(talent: number): string {
  const { skillRefId = 0, soldierType } = Game.RefMgr.RefHeroTalent.getData(talent, false) ?? {};
  const { effectParam = [], systemEffect = [] } = Game.RefMgr.RefSkillEffect.getData(firstEffect(skillRefId), false) ?? {};
  const [raises] = [...effectParam, ...systemEffect];
  const name = raises && Game.RefMgr.RefAttribute.getData(raises.attribute)?.name;
  return name ? forType(name, soldierType) : '';
}
