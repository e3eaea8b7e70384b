import { Game } from '../../script/Game';

/** Whether players train on it. What they do to it is counted, and it never falls. */
export const isExerciseBoss = (soldierRefId: number): boolean =>
  Game.RefMgr.RefSoldier.getData(soldierRefId, false)?.key === 'soldier_chaojimolong';
