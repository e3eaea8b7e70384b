import { settingsIn } from '../../tables';
import { daily } from '../daily';
import { BEHEMOTH, CAMP } from './things';

/** How often a player has been rewarded today for helping others against something, by its type on the map. */
export const helpsToday = daily(() => new Map<number, number>());

const limits = new Map([
  [BEHEMOTH, settingsIn<{ dailyMaxRewardTimes: number }>('primitiveMonsterConfig').dailyMaxRewardTimes],
  [CAMP, settingsIn<{ teamMateRewardLimit: number }>('refugeeConfig').teamMateRewardLimit],
]);

/** How often he still can be. Against most things everybody may help as often as he likes. */
export function helpsLeft(store: Parameters<typeof helpsToday>[0], worldType: number): number {
  return Math.max(0, (limits.get(worldType) ?? Infinity) - (helpsToday(store).get(worldType) ?? 0));
}
