// Sorting orders of the world's layers, which all lie in its root

/** The lowest of the ground; each of its layers adds its own order. */
export const zorderMapGrid = 1;
export const zorderForceGridQuan = 1098;
export const zorderForceGrid = 1099;
export const zorderBuilding = 1100;
// Shields and fires shine, and lines cross whatever lies in their way: names stay readable above all three
export const zorderGuard = 1101;
export const zorderBurn = 1102;
export const zorderMarchLine = 1103;
export const zorderBuildingInfo = 1104;
export const zorderDragonBoat = 1150;
export const zorderCollectStatus = 1201;
export const zorderMoveBase = 1202;
export const zorderMarch = 1302;
export const zorderDust = 1303;
export const zorderMelons = 1401;
export const zorderFindTarget = 1402;
export const zorderEffect = 2000;
