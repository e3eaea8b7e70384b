// Sorting orders of the battle's layers. All but the last lie in the battlefield, which shakes

export const zorderMap = 1;
export const zorderEffectDownEntity = 3;
export const zorderSoldierIcon = 100;
export const zorderSoldierInfo = 301;
export const zorderSoldierHP = 302;
export const zorderEffectUpEntity = 500;
export const zorderTip = 800;
export const zorderUI = 900;
