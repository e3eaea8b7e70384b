// Sorting orders of the city's layers, which all lie in its root

export const zorderMapFloor = 100;
export const zorderMapEffect = 230;
export const zorderBuildMoveDustEffect = 580;
/** While the witch rests. */
export const zorderNpcWitchHide = 701;
export const zorderBuilding = 800;
export const zorderNpcWitch = 1000;
export const zorderMapBaseMassProgressInfoFlag = 1081;
export const zorderMapGridMassBlock = 1082;
export const zorderGridCanUseTip = 1083;
export const zorderBuildMove = 1084;
export const zorderBuildStatus_img = 1112;
export const zorderBuildStatus_progress = 1115;
export const zorderShowBuildingInfo = 1153;
export const zorderBuildingTopHandle = 1154;
export const zorderNpcWitchDialogue = 1205;
export const zorderBuildingLongPress = 1206;
export const zorderCreateBuilding = 1206;
export const zorderMapBaseMassOpenInfo = 1300;
export const zorderShowProductSoldier = 1301;
export const zorderGuideArrow = 1899;
export const zorderGuideFinger = 1901;
export const zorderHarvestGold = 9900;
