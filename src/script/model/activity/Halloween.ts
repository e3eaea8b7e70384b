/*
 * Carries the Halloween rubbish from a number in the activity's record to buildings in the city,
 * and keeps the festival's settings once fetched. setHalloweenRubbishNum stores the number and
 * createHalloweenRubbish uses it up, so the first has to run before the second. placesFor then
 * picks the cells, which go to the server in one batch; if it finds none, a request to clear the
 * rubbish goes out instead.
 */
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import type { TDic } from '../../../framework/collection/TDic';
import { ProtoCoder } from '../../../framework/net/ProtoCoder';
import { CmdActivityTypeEnum } from '../../../netProto/CmdInterface';
import type { CmdBaseBuildingCreate, CmdPlayerActivityHalloween } from '../../../netProto/messages';
import { Game } from '../../Game';
import { Festivals } from './Festivals';
import type { ActivitySetting } from './RefActivityData';

/** During Halloween the server leaves rubbish in the player's city, and the client finds places for it. */
export abstract class Halloween extends Festivals {
  static override readonly __cname: string = 'Halloween';

  private settings: TDic<ActivitySetting> | undefined;
  /** Heaps that have no place yet. */
  private heaps = 0;

  protected forgetHalloween(): void {
    this.settings = undefined;
    this.heaps = 0;
  }

  /** By their keys; nothing without the festival. */
  async getRefHalloweenConfig(): Promise<TDic<ActivitySetting> | undefined> {
    if (this.settings) return this.settings;
    const activity = this.ofType(CmdActivityTypeEnum.halloween)[0];
    const tables = activity && (await this.getActivityTables(activity.id, ['halloweenConfig']));
    // Only an answer is kept, so a failed request is tried again at the next call.
    if (tables) this.settings = tables.getData<ActivitySetting>('halloweenConfig', 'key');
    return this.settings;
  }

  setHalloweenRubbishNum(): void {
    const extend = this.getCmdAcivityByType(CmdActivityTypeEnum.halloween)?.cmdGameExtend;
    if (!extend) return;
    const { rubbishBuildingNum } = ProtoCoder.decodeDataByName<CmdPlayerActivityHalloween>(extend.clazzName, extend.message);
    this.heaps = rubbishBuildingNum;
  }

  /** Without any room the server takes the rubbish back. */
  async createHalloweenRubbish(): Promise<void> {
    const { heaps } = this;
    // Taken before the first await: a second call made while the request runs finds 0 and doesn't
    // place the same heaps again.
    this.heaps = 0;
    if (!heaps) return;
    const tlCmdBaseBuildingCreate = placesFor(heaps);
    if (tlCmdBaseBuildingCreate.length) {
      const answer = await Game.AppNetwork.sendQuiet('CmdBaseBuildingBatchBuildReqMsg', { tlCmdBaseBuildingCreate }, this);
      const ids = GameCacheMgr.instance.parseCacheData(answer?.cmdSoldierCacheAppMsg).map(({ id }) => id);
      if (ids.length) Game.CtrlMgr.CtrlMainCity.mainCity?.building?.listenSoldierNew(ids);
      return;
    }
    const activityId = this.getCmdAcivityByType(CmdActivityTypeEnum.halloween)?.id;
    if (activityId !== undefined) await Game.AppNetwork.sendQuiet('CmdActivityHalloweenClearRubbishReqMsg', { activityId });
  }
}

/** As many free cells as there are, each taken until all are found. */
function placesFor(heaps: number): CmdBaseBuildingCreate[] {
  const rubbish = Game.RefMgr.RefBaseBuildingTypeKey.getData('yiduilaji');
  const { mainCity } = Game.CtrlMgr.CtrlMainCity;
  const places: CmdBaseBuildingCreate[] = [];
  if (!rubbish || !mainCity) return places;
  const { id: refId, maxLevel: level } = rubbish;
  try {
    // With 5 heaps and room for 3, the fourth search finds no cell and 3 places are returned.
    while (places.length < heaps) {
      const cell = mainCity.cells.getCanCreateBuildingGridPosByMin(refId);
      if (!cell) break;
      const { x, y } = cell;
      // Marks the cell as taken, since nothing is built yet and the next search could offer it
      // again.
      mainCity.mainCityHelp.pushTempBaseBuild({ refId, x, y });
      places.push({ refId, level, cmdBaseBuildingLocation: { x, y } });
    }
  } finally {
    // Runs after a break or an error too, so that no temporary building goes on blocking a cell.
    mainCity.mainCityHelp.clearTempBaseBuild();
  }
  return places;
}
