import { clock } from '../../engine';
import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import type { CmdWorldRadarRspMsg } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { WorldItem } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import { TileMap } from '../world/tile/TileMap';
import { RadarCamera } from './RadarCamera';
import { RadarMapShowType } from './RadarMapShowType';
import { MarkerType, RadarMarkers } from './RadarMarkers';
import { RadarStrongholds } from './RadarStrongholds';
import { RadarTaps } from './RadarTaps';
import { RadarWar } from './RadarWar';
import { RadarZones } from './RadarZones';

/** Milliseconds. */
const LOOP = 1000;

/** The whole world on one map, which leads wherever the player taps. */
export class PanelRadarMap extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelRadarMap';

  /** What the player has chosen last, since the client began. */
  static showType: RadarMapShowType | undefined;
  /** Of the last card. */
  static worldItem: WorldItem | undefined;

  /** Zones in a row, and rows. */
  readonly maxGird = 8;
  /** The side bar has closed, and takes this with it. */
  isClose = false;
  /** Counts what the map has shown; what belongs to a former one isn't drawn any more. */
  shown = 0;
  /** There before anything is drawn. */
  tileMap!: TileMap;

  readonly camera = new RadarCamera(this);
  readonly war = new RadarWar(this);
  readonly zones = new RadarZones(this);
  readonly strongholds = new RadarStrongholds(this);
  readonly markers = new RadarMarkers(this);
  private readonly taps = new RadarTaps(this);

  getPoolUrl() {
    return 'ui://worldRadarMap/世界_雷达地图_地图' as const;
  }

  get isZoneMode(): boolean {
    return PanelRadarMap.showType === RadarMapShowType.WorldZoneType;
  }

  get worldItem(): WorldItem {
    return (PanelRadarMap.worldItem ??= new WorldItem());
  }

  init(): void {
    PanelRadarMap.showType ??= RadarMapShowType.MajorCityType;
    if (Game.ModelMgr.ModelCrossService.isStateFight()) PanelRadarMap.showType = RadarMapShowType.WorldZoneType;
    this.camera.init((event, _, isTap) => isTap && !this.isDestroyed() && this.taps.onTouchClick(event));
    this.strongholds.init();
    this.zones.init();
    this.taps.initMapBuding();
    this.camera.open(() => this.sendGetRadar());
    this.war.init();
    Game.addListener(EventCenterEventType.closeMapOfRader, this, this.closeWin);
    Game.addListener(EventCenterEventType.visibleGirdMap, this, this.visibleMap);
    if (this.war.isCrossServiceIng)
      NetSocket.msgEventProxy.addListener('CmdBattleCrossServerBroMsg', this, this.receiveCmdBattleCrossServerBroMsg);
  }

  override release(): void {
    this.camera.release();
    this.clearMap();
    this.zones.release();
  }

  /** What is still being drawn stops, too. */
  clearMap(): void {
    this.shown++;
    this.stopLoop();
    for (const part of [this.markers, this.strongholds, this.zones, this.taps]) part.clear();
  }

  override updateFrameLoop(): void {
    this.camera.update();
  }

  // ---- What the server tells ----

  async sendGetRadar(): Promise<void> {
    const { shown } = this;
    const [isConnected, tileMap] = await Promise.all([this.war.checkConnectCrossServer(), TileMap.getOrCreate()]);
    this.tileMap = tileMap;
    if (!isConnected || shown !== this.shown || this.isDestroyed()) return;
    const told = await Game.AppNetwork.send('CmdWorldRadarReqMsg', this.war.route, this);
    // Another server may be shown by now
    if (told && shown === this.shown) await this.initByCmdWorldRadarRspMsg(told);
  }

  /** Row by row, each in a frame of its own. What belongs to a map that has been cleared meanwhile isn't drawn. */
  private async initByCmdWorldRadarRspMsg(told: CmdWorldRadarRspMsg): Promise<void> {
    const { markers, shown, strongholds, zones } = this;
    strongholds.cmdWorldRadarRspMsg(told);
    strongholds._tmMajorCityInfoStatus.clear();
    strongholds.markAllTargets(told.tlCmdWorldMajorCityLeague, told.tlCmdWorldBattleFort);
    markers.initBudingByPos(told.memberTlCmdWorldPosition, MarkerType.member);
    markers.initBudingByPos(told.tlZoneCmdWorldPosition, MarkerType.zone);
    if (told.leaderCmdWorldPosition) markers.initBudingByPos([told.leaderCmdWorldPosition], MarkerType.leader);
    this.markOwnCity();
    zones.take(told);
    for (let row = 1; row <= this.maxGird; row++) {
      zones.initPoint(row);
      await FW.Task.delayFrame(1, this);
      if (shown !== this.shown || this.isDestroyed()) return;
    }
    this.refleshShowType();
    if (!Game.ModelMgr.ModelCrossService.isStateFight()) {
      this.updateLoop();
      this.startLoop(LOOP);
    }
    zones.fadeIn();
  }

  override updateLoop(): void {
    this.strongholds.loop();
  }

  private markOwnCity(): void {
    const { ModelCrossService, ModelWorldItem } = Game.ModelMgr;
    const { isCrossService, isCrossServiceIng } = this.war;
    const city = ModelWorldItem.getMyWorldItem()?.getCmdWorldPoint();
    const isElsewhere = isCrossServiceIng && ModelCrossService.isCrossServer !== isCrossService;
    if (city && !isElsewhere) this.markers.initBudingByPos([{ x: city.minX, y: city.minY }], MarkerType.own);
  }

  /** The model hears of it first. */
  private receiveCmdBattleCrossServerBroMsg(): void {
    clock.defer(this, this.checkResetNoCrossServer);
  }

  private checkResetNoCrossServer(): void {
    if (!Game.ModelMgr.ModelCrossService.checkIsOpen()) void this.war.resetNoCrossServer();
  }

  // ---- What the player chooses in the side bar ----

  refleshShowType(): void {
    this.markers.setFlagPos();
    this.markers.setFlagComVisible();
    this.zones.refleshShowType();
  }

  private visibleMap(isVisible: boolean): void {
    this.zones.visibleMap(isVisible);
  }

  // ---- The end ----

  playClosePanel(): void {
    const capital = this.com.tm('空白层', '5');
    const { x, y } = capital.localToGlobal(capital.width / 2, 0);
    this.camera.zoomInto(x, y);
  }

  private closeWin(): void {
    this.isClose = true;
    void this.closePanel();
  }

  override async closePanel(): Promise<void> {
    if (!this.isClose) {
      this.isClose = true;
      Game.dispatchEvent(EventCenterEventType.closeMapOfUI);
    }
    await super.closePanel();
  }
}
