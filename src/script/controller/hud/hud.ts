// Shared by all parts of the HUD. Without imports, so that none of them stands in a circle with the others.

/** What lies below the HUD. */
export enum SCENE_TYPE {
  WORLD = 1,
  CITY = 2,
}

/** What is offered to a player who wants to send more armies at once. */
export enum MarchQueueTipsType {
  MONTH_CARD,
  TECH,
  TASK_TOKEN,
}

/** A button of the columns at the sides, and the same with room for a countdown and with an effect around it. */
export const mainCommonBtnUrl = 'ui://main/主界面_按钮_通用';
export const mainTimedBtnUrl = 'ui://main/主界面_按钮_定时';
export const mainEffBtnUrl = 'ui://main/主界面_按钮_特效';

/** Milliseconds in which the clouds close over a scene, and for which scouts are seen on their way. */
export const CLOUDS_CLOSE = 750;
export const SCOUTING = 1500;

/** What lies above what; all other parts are on 99. */
export const sortingOrders = { chat: 1, task: 101, up: 999, warning: 999 } as const;

/** What a part is created with. Later it hears of the scene by `updateBySceneType`. */
export interface HudParam {
  readonly sceneType: SCENE_TYPE;
}
