import { BaseImpl } from '../../framework/base/BaseImpl';
import { only } from '../../framework/base/only';
import { EventProxy } from '../../framework/event/EventProxy';

/** Numbered in this order, which tables and servers may rely on: new ones go to the end. */
export enum EventCenterEventType {
  appClick,
  showTips,
  newChatMsg,
  selectEmoji,
  updateDailyTask,
  updateTask,
  showPanelBuildingBuild,
  closePanelBuildingBuild,
  techLevelUp,
  techFaZhanTabRed,
  techKeZhiTabRed,
  techQianghuaTabRed,
  closeTip3,
  hitPropertyAni,
  soldierRepair,
  soldierNew,
  repairEnd,
  playerLvUp,
  showScrollNotice,
  clearScrollNotice,
  harvesterHarvest,
  openMassPass,
  selectBuilding,
  findWorldGxGy,
  updateLoadResPrg,
  netWorldReconnect,
  theNextDay,
  noLeague,
  leagueZoneChange,
  refrshFunctionState,
  levelMaxInAge,
  updateBuildingEffect,
  closeMapOfRader,
  closeMapOfUI,
  visibleGirdMap,
  buildingFinancialRD,
  resetMarchComTime,
  AdFinish,
  activityPayOk,
  getOrnament,
  updateWorldSceneVisible,
  updateMainCitySceneVisible,
  shareSuccess,
  subPlayerData,
  updateMainUIRight,
  updateMainUIUp,
  updateMainUI_Lantern,
  updateMainUI_SpringFestival,
  updateMainUI_MayDay,
  updateMainUI_ChildrensDay,
  updateMainUI_Duanwu,
  updateMainUI_Sunmer,
  updateWorldMyPos,
  leagueHelpTips,
  updateWorldDistance,
  updateDragonBoatData,
  changeLeagueNameOrCode,
  redPackectDataLoaded,
  newGameWin,
  newGameFail,
  newGameOpenEvent,
}

/** What listeners are told. Whoever builds an event's sender extends it there; events that it lacks carry nothing. */
// oxlint-disable-next-line typescript/no-empty-interface
export interface Payloads {}

export type AppEvents = { [T in EventCenterEventType]: T extends keyof Payloads ? Payloads[T] : [] };

/** Tells parts of the game that don't know each other what happens in it. */
export class EventCenter extends BaseImpl {
  static override readonly __cname: string = 'EventCenter';

  static get instance(): EventCenter {
    return only(EventCenter);
  }

  readonly eventProxy = new EventProxy<AppEvents>();

  override destroy(): void {
    this.eventProxy.destroy();
    super.destroy();
  }
}
