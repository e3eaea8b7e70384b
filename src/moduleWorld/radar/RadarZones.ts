import { stopTweens, tween } from '../../engine';
import { TDic } from '../../framework/collection/TDic';
import { FW } from '../../framework/FW';
import type { CmdWorldBattleFort, CmdWorldMajorCityLeague, CmdWorldRadarRspMsg } from '../../netProto/messages';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { serverNow } from '../../script/utils/serverCalendar';
import { Component, Loader, Text } from '../../uikit';
import type { UIObject } from '../../uikit';
import { MarkerType } from './RadarMarkers';
import { RadarMapShowType } from './RadarMapShowType';
import { RadarStrongholds } from './RadarStrongholds';

/** Milliseconds in which what the server has told comes up. */
const FADE_TIME = 500;
const LOOP = 1000;

const NO_COLOR = 1;
const LABEL = { width: 128, height: 40, size: 16, color: '#ffffff', outline: '#3a2338' };

/** The zones of the world in the colours of who holds them, with all that the server tells of them. */
export abstract class RadarZones extends RadarStrongholds {
  static override readonly __cname: string = 'RadarZones';

  /** Zones in a row, and rows. */
  readonly maxGird = 8;

  // By zone
  protected readonly tmPoint = new TDic<Loader>();
  protected readonly tmLabel = new TDic<Text>();
  private readonly _tmPointColor = new TDic<readonly [zones: number, cities: number]>();
  /** Also forts, by their types. */
  private readonly cmdPointMap = new TDic<CmdWorldMajorCityLeague | CmdWorldBattleFort>();
  /** What always stands there, with its cell. */
  protected readonly tmBuilding = new Map<UIObject, readonly [gx: number, gy: number]>();

  /** The player wants to see the land beneath. */
  private isGridHidden = false;

  // From the lowest to the highest; the details of strongholds lie above them
  private _gridComBase!: Component;
  private _gridComWorldZoneInfo!: Component;

  override init(): void {
    super.init();
    const { ModelCrossService, ModelFunctionLimit } = Game.ModelMgr;
    RadarZones.showType ??= RadarMapShowType.MajorCityType;
    if (ModelCrossService.isStateFight()) RadarZones.showType = RadarMapShowType.WorldZoneType;
    const opensIn = ModelFunctionLimit.getServerStartDateTimeByKey('major_city', 'serverStartDate') ?? 0;
    this._functionlimit = opensIn > 0;
    this._functionlimitTime = serverNow() + opensIn;
    const grid = this.getGridCom();
    grid.alpha = this.com.tm('空白层').alpha = 0;
    const layers = Array.from({ length: 3 }, () => grid.addChild(new Component()));
    [this._gridComBase, this._gridComWorldZoneInfo, this._gridComMajorCityInfo] = layers as [Component, Component, Component];
    Game.addListener(EventCenterEventType.visibleGirdMap, this, this.visibleMap);
    this.initMapBuding();
  }

  override release(): void {
    super.release();
    this.clearMap();
    const grid = this.getGridCom();
    for (const layer of [grid, this.com.tm('空白层')]) stopTweens(layer);
    grid.removeChildren(true);
  }

  protected getGridCom(): Component {
    const found = this.com.getChild('gridLayer');
    if (found) return found as Component;
    const grid = this.com.addChild(new Component());
    grid.name = 'gridLayer';
    return grid;
  }

  private initMapBuding(): void {
    const { RefWorldType, RefWorldTypePoint } = Game.RefMgr;
    for (const { data } of RefWorldTypePoint.getTlRef()) {
      const building = this.com.tm('空白层').getChild(`${data.id}`);
      if (building && RefWorldType.getData(data.type)?.bigType !== BATTLE_FORT) this.tmBuilding.set(building, data.point);
    }
  }

  // ---- What the server tells ----

  /** Row by row, each in a frame of its own. What belongs to a map that has been cleared meanwhile isn't drawn. */
  protected async initByCmdWorldRadarRspMsg(told: CmdWorldRadarRspMsg): Promise<void> {
    const { shown } = this;
    const { leaderCmdWorldPosition: leader, tlCmdWorldBattleFort: forts, tlCmdWorldMajorCityLeague: records } = told;
    this.cmdWorldRadarRspMsg(told);
    this._tmMajorCityInfoStatus.clear();
    this.initBudingByPos(this.getTlFightMajorCity(records, forts), MarkerType.attack);
    this.initBudingByPos(told.memberTlCmdWorldPosition, MarkerType.member);
    this.initBudingByPos(told.tlZoneCmdWorldPosition, MarkerType.zone);
    for (const record of records) this.cmdPointMap.set(record.worldZoneId, record);
    for (const fort of forts) this.cmdPointMap.set(fort.type, fort);
    if (leader) this.initBudingByPos([leader], MarkerType.leader);
    this.markOwnCity();
    for (let row = 1; row <= this.maxGird; row++) {
      this.initPoint(row);
      await FW.Task.delayFrame(1, this);
      if (shown !== this.shown || this.isDestroyed()) return;
    }
    this.refleshShowType();
    if (!Game.ModelMgr.ModelCrossService.isStateFight()) {
      this.loop();
      this.startLoop(LOOP);
    }
    if (!this.isGridHidden) this.visibleMap(true);
    tween(this.com.tm('空白层'), { alpha: 1 }, FADE_TIME, { ease: 'linear', replace: true });
  }

  override updateLoop(): void {
    this.loop();
  }

  private markOwnCity(): void {
    const { ModelCrossService, ModelWorldItem } = Game.ModelMgr;
    const city = ModelWorldItem.getMyWorldItem()?.getCmdWorldPoint();
    const isElsewhere = this.isCrossServiceIng && ModelCrossService.isCrossServer !== this.isCrossService;
    if (city && !isElsewhere) this.initBudingByPos([{ x: city.minX, y: city.minY }], MarkerType.own);
  }

  // ---- Tiles ----

  private initPoint(row: number): void {
    const cell = this.com.tm('顶点');
    for (let column = 1; column <= this.maxGird; column++)
      this.newLoader(cell.x + (column - 1) * cell.width, cell.y + row * cell.height, 1000 * row + column);
  }

  private newLoader(x: number, y: number, zone: number): void {
    const { height, width } = this.com.tm('顶点');
    const { battleFortType = 0, majorCityColor = NO_COLOR } = Game.RefMgr.RefWorldZone.getData(zone) ?? {};
    const isFight = Game.ModelMgr.ModelCrossService.isStateFight();
    const fort = isFight && battleFortType ? this.cmdPointMap.get(battleFortType) : undefined;
    const record = this.cmdPointMap.get(zone) ?? fort;
    this._tmPointColor.set(zone, [isFight ? this.colorInWar(record) : majorCityColor, majorCityColor]);
    const tile = new Loader();
    tile.setSize(width, height);
    tile.setXY(x, y);
    this._gridComBase.addChild(tile);
    this.tmPoint.set(zone, tile);
    this.describe(tile, zone);
    if (record && 'flag' in record && record.flag) this.newStatusImg(tile, zone);
  }

  private colorInWar(record: CmdWorldMajorCityLeague | CmdWorldBattleFort | undefined): number {
    if (!record) return NO_COLOR;
    const isZone = 'worldZoneId' in record;
    if (isZone && record.color) return record.color;
    return record.serverId || isZone ? this.getCorssServerColor(record.serverId) : NO_COLOR;
  }

  /** With what the mode shows, unless that is there already. */
  private describe(tile: UIObject, zone: number): void {
    if (!this.isZoneMode && !this.tmMajorInfo.has(zone)) this.createMajorCityInfo(tile.x, tile.y, zone);
    if (this.isZoneMode && !this.tmLabel.has(zone)) this.setWorldZoneInfo(tile, zone);
  }

  private setWorldZoneInfo(tile: UIObject, zone: number): void {
    const label = new Text();
    label.setSize(LABEL.width, LABEL.height);
    label.setXY(tile.x + (tile.width - LABEL.width) / 2, tile.y + (tile.height - LABEL.height) / 2);
    label.fontSize = LABEL.size;
    label.color = LABEL.color;
    label.outline = LABEL.outline;
    label.align = 'center';
    label.text = Game.RefMgr.RefWorldZone.getData(zone)?.name ?? '';
    this._gridComWorldZoneInfo.addChild(label);
    this.tmLabel.set(zone, label);
  }

  // ---- Modes ----

  refleshShowType(): void {
    const { isZoneMode } = this;
    this.setPointColor();
    this.setFlagPos();
    this.setFlagComVisible();
    this.com.tm('空白层').visible = isZoneMode;
    this._gridComMajorCityInfo.visible = !isZoneMode;
    this._gridComWorldZoneInfo.visible = isZoneMode;
    this.tmPoint.work((tile, zone) => this.describe(tile, Number(zone)));
  }

  private setPointColor(): void {
    this.tmPoint.work((tile, zone) => {
      const color = this._tmPointColor.get(zone)![this.isZoneMode ? 0 : 1];
      tile.url = RefGame.resPath + (Game.RefMgr.RefLeagueColor.getData(color)?.soilImg ?? '');
    });
  }

  protected visibleMap(isVisible: boolean): void {
    const grid = this.getGridCom();
    this.isGridHidden = !isVisible;
    grid.alpha = isVisible ? 0 : 1;
    tween(grid, { alpha: isVisible ? 1 : 0 }, FADE_TIME, { ease: 'linear', replace: true });
  }

  override clearMap(): void {
    super.clearMap();
    this.stopLoop();
    this.getGridCom().alpha = 0;
    for (const store of [this.tmPoint, this.tmLabel]) store.work((each) => each.dispose());
    for (const store of [this.tmPoint, this.tmLabel, this._tmPointColor, this.cmdPointMap, this.tmBuilding]) store.clear();
  }
}

/** `bigType` of the forts for which servers fight. */
const BATTLE_FORT = 1600;
