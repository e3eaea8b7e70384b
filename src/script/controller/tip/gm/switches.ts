import { statistics } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { MainCity } from '../../mainCity/MainCity';

// What both the console and its buttons switch

export function toggleLog(): void {
  FW.isShowViewLog = !FW.isShowViewLog;
  Game.CtrlMgr.CtrlTip.initShowViewLog();
}

/** The buildings of the city tell about themselves. */
export function toggleBuildInfo(): void {
  const building = MainCity.instance?.building;
  if (building) building.showBuildInfo = !building.showBuildInfo;
}

export const showStatistics = (): void => statistics.show(0, 0);
export const hideStatistics = (): void => statistics.hide();
