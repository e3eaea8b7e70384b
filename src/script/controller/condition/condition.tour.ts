/*
 * Each entry calls `onClickGo` with one condition, so the tour takes the click's path.
 */
import { Game } from '../../Game';
import type { Screens } from '../../screens';

const go = (type: number) => (): Promise<void> => Game.CtrlMgr.CtrlCondition.onClickGo(undefined, [{ type, number: 1 }]);

export const screens: Screens = {
  toBarracks: go(5),
  toMerge: go(3),
  toLand: go(8),
};
