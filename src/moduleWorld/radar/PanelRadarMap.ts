import { FW } from '../../framework/FW';
import type { CmdWorldPoint } from '../../netProto/messages';
import { WorldItem } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import type { StageEvent } from '../../engine';
import type { UIObject } from '../../uikit';
import type { Tapped } from '../cards/tapped';
import { RadarServers } from './RadarServers';

/** Around what was tapped, in stage pixels. */
const MARGIN = 25;
/** No card opens for them. */
const CORNERS = [1001, 1008, 8001, 8008];

/** A card that is opened from the radar leads to its place. */
export interface TappedOnRadar extends Tapped {
  readonly isQianwang: true;
  readonly callbackGo: (item: WorldItem) => unknown;
}

/** The whole world on one map, which leads wherever the player taps. */
export class PanelRadarMap extends RadarServers {
  static override readonly __cname: string = 'PanelRadarMap';

  /** Of the last card. */
  static worldItem: WorldItem | undefined;

  // ---- Taps ----

  protected onTouchClick(event: StageEvent, _touches: number, isTap: boolean): void {
    const { world } = Game.CtrlMgr.CtrlWorld ?? {};
    if (!isTap || !world || this.isDestroyed() || this.isClickNext(event)) return;
    const isTaken = this.isZoneMode ? this.isClickLabel(event) || this.isClickBuilding(event) : this.isClickMajorCity(event);
    if (isTaken) return;
    const layer = this.com.tm('空白层');
    const { x, y } = layer.globalToLocal(event.x, event.y);
    this.cameraAtMapPos((x / layer.width) * world.mapWidth, (y / layer.height) * world.mapHight);
    this.playClosePanel();
  }

  private isClickLabel(event: StageEvent): boolean {
    return this.isClickZone(this.tmLabel, event);
  }

  private isClickMajorCity(event: StageEvent): boolean {
    return this.isClickZone(this.tmPoint, event);
  }

  private isClickZone(zones: RadarServers['tmLabel'] | RadarServers['tmPoint'], event: StageEvent): boolean {
    const zone = zones.keys.find((key) => this.isOn(zones.get(key)!, event));
    if (zone === undefined) return false;
    this.showMajorCityInfo(Number(zone), zones.get(zone)!);
    return true;
  }

  private isClickBuilding(event: StageEvent): boolean {
    const found = [...this.tmBuilding].find(([building]) => this.isOn(building, event));
    if (!found) return false;
    this.cameraAtGridPos(...found[1]);
    this.zoomInto(event.x, event.y);
    return true;
  }

  // ---- Cards of major cities ----

  private showMajorCityInfo(zone: number, tapped: UIObject): void {
    const { RefWorldConfig } = Game.RefMgr;
    const [x, y] = RefWorldConfig.setting('majorCity')!;
    const gx = x + ((zone % 1000) - 1) * RefWorldConfig.setting('worldZoneX')!;
    const gy = y + (Math.floor(zone / 1000) - 1) * RefWorldConfig.setting('worldZoneY')!;
    if (CORNERS.includes(zone)) {
      this.cameraAtGridPos(gx, gy);
      this.playClosePanel();
    } else void this.sendBuildInfo(gx, gy, tapped);
  }

  private async sendBuildInfo(x: number, y: number, tapped: UIObject): Promise<void> {
    if (!(await this.checkConnectCrossServer()) || this.isDestroyed()) return;
    const area = { minX: x, maxX: x, minY: y, maxY: y };
    const answer = await Game.AppNetwork.send('CmdWorldInfoReqMsg', { ...area, ...this.route }, this);
    const point = answer?.tlCmdWorldPoint.find(({ minX, minY }) => minX === x && minY === y);
    if (point && !tapped.destroyed) this.showCard(point, tapped);
  }

  private showCard(point: CmdWorldPoint, tapped: UIObject): void {
    const worldItem = (PanelRadarMap.worldItem ??= new WorldItem());
    worldItem.setCmdWorldPoint(point);
    const { x, y } = tapped.localToGlobal();
    void Game.CtrlMgr.CtrlWorld!.showPanelWorldMajorCityInfo({
      minX: x - MARGIN,
      minY: y - MARGIN,
      maxX: x + tapped.width + MARGIN,
      maxY: y + tapped.height + MARGIN,
      worldItem,
      isQianwang: true,
      callbackGo: (item) => this.goWorldMajorCity(item),
    });
  }

  private async goWorldMajorCity(item: WorldItem): Promise<void> {
    const { minX, minY } = item.getCmdWorldPoint();
    await FW.GamePanelMgr.removeAllGamePanel();
    this.cameraAtGridPos(minX, minY, true);
  }

  // ---- The world behind the radar ----

  private cameraAtMapPos(x: number, y: number): void {
    const cell = Game.CtrlMgr.CtrlWorld!.world!.tileMap.getGridPosByMapPos(x, y);
    this.cameraAtGridPos(cell.x, cell.y);
  }

  /** With `find`, what stands there is marked. */
  private cameraAtGridPos(gx: number, gy: number, find = false): void {
    const { CtrlWorld } = Game.CtrlMgr;
    const { ModelCrossService: war } = Game.ModelMgr;
    if (this.isCrossServiceIng) {
      const former = war.showServerId;
      war.showServerId = this.showServerId;
      if (this.isCrossService) {
        const arrive = (isThere: boolean): void => {
          if (!isThere) war.showServerId = former;
        };
        void CtrlWorld!.checkLoadSceneGoWorld(gx, gy, arrive, false);
        return;
      }
      war.setCurWorldSocket(false);
      war.goToWorldEnd();
    }
    CtrlWorld!.world?.cameraAtGridPos(gx, gy, find && !(this.isCrossServiceIng && war.isloginModeSee));
  }
}
