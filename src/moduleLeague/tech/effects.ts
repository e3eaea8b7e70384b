import { Game } from '../../script/Game';
import type { LeagueTechLevel } from '../../script/ref/rows/league';

/** Type of effects on attributes of soldiers. */
const ATTRIBUTE = 5;

/** The key of what a level does first. */
function keyOf({ effect: [effect] = [], leagueEffect: [common] = [] }: LeagueTechLevel): string | undefined {
  const { RefAttribute, RefLeagueEffect, RefSystemEffectSubByType } = Game.RefMgr;
  if (!effect) return common && RefLeagueEffect.getData(common.type)?.key;
  if (effect.type === ATTRIBUTE) return RefAttribute.getData(effect.subType)?.key;
  return RefSystemEffectSubByType.getData({ type: effect.type, subType: effect.subType })?.key;
}

/** What a level does for the members, as they read it; `first` tells in what that is counted. */
export function effectText({ effect, leagueEffect }: LeagueTechLevel, first: LeagueTechLevel): string {
  const { number = 0 } = effect?.[0] ?? leagueEffect?.[0] ?? {};
  return keyOf(first)?.endsWith('add') ? `${number / 10}%` : String(number);
}
