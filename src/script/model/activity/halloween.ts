/*
 * Turns the number of rubbish heaps in the Halloween record into buildings in the city. The
 * functions keep nothing themselves: the number, the mark that a placing is under way and the
 * settings are reached through ModelActivity, which is looked up anew when needed.
 * setHalloweenRubbishNum has to store a number before createHalloweenRubbish can do anything;
 * place then sends the cells from placesFor in one batch, or a request to clear the rubbish if
 * there are none.
 */
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import type { TDic } from '../../../framework/collection/TDic';
import { ProtoCoder } from '../../../framework/net/ProtoCoder';
import { CmdActivityTypeEnum } from '../../../netProto/CmdInterface';
import type { CmdBaseBuildingCreate, CmdPlayerActivityHalloween } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { ModelActivity } from '../ModelActivity';
import { getActivityTables, getCmdAcivityByType, ofType } from './list';
import type { ActivitySetting } from './RefActivityData';

// During Halloween the server leaves rubbish in the player's city, and the client finds places for it.

const activities = (): ModelActivity => Game.ModelMgr.ModelActivity;

/** By their keys; nothing without the festival. */
export async function askSettings(): Promise<TDic<ActivitySetting> | undefined> {
  const activity = ofType(CmdActivityTypeEnum.halloween)[0];
  const tables = activity && (await getActivityTables(activity.id, ['halloweenConfig']));
  return tables?.getData<ActivitySetting>('halloweenConfig', 'key');
}

export function getRefHalloweenConfig(): Promise<TDic<ActivitySetting> | undefined> {
  return activities().halloween.get();
}

export function setHalloweenRubbishNum(): void {
  const { cmdGameExtend } = getCmdAcivityByType(CmdActivityTypeEnum.halloween) ?? {};
  const own = ProtoCoder.payloadOf<CmdPlayerActivityHalloween>(cmdGameExtend);
  // Without a record the number stays as it was.
  if (own) activities().heaps = own.rubbishBuildingNum;
}

/** Without any room the server takes the rubbish back. */
export async function createHalloweenRubbish(): Promise<void> {
  const model = activities();
  const { heaps } = model;
  // While a placing runs, a call leaves the number alone, so heaps reported meanwhile wait for a
  // later call.
  if (!heaps || model.isPlacingHeaps) return;
  // Reset before the await, so that a number set during the request isn't wiped out afterwards.
  model.heaps = 0;
  model.isPlacingHeaps = true;
  try {
    await place(heaps);
  } finally {
    // Also after an error, or no later call would get past the check above.
    model.isPlacingHeaps = false;
  }
}

async function place(heaps: number): Promise<void> {
  const tlCmdBaseBuildingCreate = placesFor(heaps);
  if (tlCmdBaseBuildingCreate.length) {
    const answer = await Game.AppNetwork.sendQuiet('CmdBaseBuildingBatchBuildReqMsg', { tlCmdBaseBuildingCreate }, activities());
    const ids = GameCacheMgr.instance.parseCacheData(answer?.cmdSoldierCacheAppMsg).map(({ id }) => id);
    if (ids.length) Game.CtrlMgr.CtrlMainCity.mainCity?.building?.listenSoldierNew(ids);
    return;
  }
  const activityId = getCmdAcivityByType(CmdActivityTypeEnum.halloween)?.id;
  if (activityId !== undefined) await Game.AppNetwork.sendQuiet('CmdActivityHalloweenClearRubbishReqMsg', { activityId });
}

/** As many free cells as there are, each taken until all are found. */
function placesFor(heaps: number): CmdBaseBuildingCreate[] {
  const rubbish = Game.RefMgr.RefBaseBuildingTypeKey.getData('yiduilaji');
  const { mainCity } = Game.CtrlMgr.CtrlMainCity;
  const places: CmdBaseBuildingCreate[] = [];
  if (!rubbish || !mainCity) return places;
  const { id: refId, maxLevel: level } = rubbish;
  try {
    // With 2 heaps and one free cell, the second search ends the loop and one place is returned.
    while (places.length < heaps) {
      const cell = mainCity.cells.getCanCreateBuildingGridPosByMin(refId);
      if (!cell) break;
      const { x, y } = cell;
      // Holds the cell for the rest of the loop; otherwise the next search could offer it again.
      mainCity.mainCityHelp.pushTempBaseBuild({ refId, x, y });
      places.push({ refId, level, cmdBaseBuildingLocation: { x, y } });
    }
  } finally {
    // The held cells are released before the request is sent, whether the loop ended, broke off or
    // threw.
    mainCity.mainCityHelp.clearTempBaseBuild();
  }
  return places;
}
