import { byLevel } from '../../../src/script/model/city/decorationLevels';
import type { Effect } from '../../../src/script/ref/rows/effects';
import type { BaseBuildingLevel, BaseBuildingType } from '../../../src/script/ref/rows/town';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { lookEffects } from '../player/looks';
import { relicEffects } from '../player/relics';
import type { Store } from '../Store';

/** `type` and `subType` of what a harvest is sometimes multiplied by, in thousandths. */
const LUCK = '1_1011';

const most = new Map(rowsOf<BaseBuildingType>('baseBuildingType').map(({ id, maxEffectNum = 0 }) => [id, maxEffectNum]));
const effects = new Map(
  rowsOf<BaseBuildingLevel>('baseBuildingLevel').map(({ effect, id, level }) => [`${id}_${level}`, effect]),
);

/** What decorations do for the city: all of them, or those of one kind. */
export function decorationEffects(store: Store, only?: number): Effect[] {
  const standing = store.rows('CmdDecorateBuilding').filter(({ continueTime }) => !continueTime || continueTime > now());
  const kinds = new Set(standing.map(({ refId }) => refId).filter((refId) => only === undefined || refId === only));
  const sums = new Map<string, Effect>();
  for (const kind of kinds)
    for (const { effective, level } of byLevel(
      standing.filter(({ refId }) => refId === kind),
      most.get(kind) ?? 0,
    ))
      for (const { number, subType, type } of effects.get(`${kind}_${level}`) ?? []) {
        const key = `${type}_${subType}`;
        const sum = (sums.get(key)?.number ?? 0) + number * effective;
        if (sum) sums.set(key, { type, subType, number: sum });
      }
  return [...sums.values()];
}

/** What relics and the player's looks do, which reports of battles have no name for. */
export const otherEffects = (store: Store): Effect[] => [...relicEffects(store), ...lookEffects(store)];

/** All that adorns the city and its owner, and makes him stronger. */
export const adornmentEffects = (store: Store): Effect[] => [...decorationEffects(store), ...otherEffects(store)];

/** By what a lucky harvest is multiplied; nothing unless something brings luck. */
export function luckOf(store: Store): number | undefined {
  const { number } = decorationEffects(store).find(({ subType, type }) => `${type}_${subType}` === LUCK) ?? {};
  return number && number / 1000;
}
