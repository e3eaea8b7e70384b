/*
 * Turns a tap on the radar into a move of the world's camera or a card for a major city. A tap is
 * offered in turn to the button for the other server, to the zones, in zone mode to the buildings,
 * and at last to the bare land; the first that takes it ends the search. A zone's cell is worked
 * out from its number, and the server is asked what stands there before a card opens. Each way to
 * a place ends in `cameraAtGridPos`, which also settles whose world is shown during a war.
 */
import type { TDic } from '../../framework/collection/TDic';
import { FW } from '../../framework/FW';
import type { CmdWorldPoint } from '../../netProto/messages';
import type { WorldItem } from '../../script/controller/worldCommon/WorldItem';
import { bigTypeKey } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import type { StageEvent } from '../../engine';
import type { UIObject } from '../../uikit';
import type { Tapped } from '../cards/tapped';
import type { PanelRadarMap } from './PanelRadarMap';

/** Around what was tapped, in stage pixels. */
const MARGIN = 25;
/** No card opens for them. */
const CORNERS = [1001, 1008, 8001, 8008];

/** A card that is opened from the radar leads to its place. */
export interface TappedOnRadar extends Tapped {
  readonly isQianwang: true;
  readonly callbackGo: (item: WorldItem) => unknown;
}

/** `bigType` of the forts for which servers fight. */
const BATTLE_FORT = 1600;

/** Whether a touch lies on something on the map. */
function isOn(object: UIObject, { x: stageX, y: stageY }: StageEvent): boolean {
  // The right and lower edges don't count, so a touch on the border of two adjoining tiles belongs
  // to one of them only.
  const { x, y } = object.globalToLocal(stageX, stageY);
  return x >= 0 && y >= 0 && x < object.width && y < object.height;
}

/** What a tap on the radar does: it leads somewhere, or opens a card. */
export class RadarTaps {
  /** What always stands there, with its cell. */
  private readonly tmBuilding = new Map<UIObject, readonly [gx: number, gy: number]>();

  constructor(private readonly map: PanelRadarMap) {}

  initMapBuding(): void {
    const { RefWorldType, RefWorldTypePoint } = Game.RefMgr;
    for (const { data } of RefWorldTypePoint.getTlRef()) {
      const building = this.map.com.tm('空白层').getChild(`${data.id}`);
      // Places without a child named after their id are left out, and forts too, so that a tap on
      // them falls through to the land.
      if (building && RefWorldType.getData(data.type)?.bigType !== BATTLE_FORT) this.tmBuilding.set(building, data.point);
    }
  }

  onTouchClick(event: StageEvent): void {
    const { world } = Game.CtrlMgr.CtrlWorld ?? {};
    const { isZoneMode, zones } = this.map;
    // The button comes first because it may lie over a zone, which would otherwise take the tap.
    if (!world || this.isClickNext(event)) return;
    // In zone mode only the name of a zone opens its card; the rest of its tile leaves the tap to
    // buildings and land. In the other mode the whole tile counts.
    const isTaken = this.isClickZone(isZoneMode ? zones.tmLabel : zones.tmPoint, event);
    if (isTaken || (isZoneMode && this.isClickBuilding(event))) return;
    const layer = this.map.com.tm('空白层');
    const { x, y } = layer.globalToLocal(event.x, event.y);
    // The share of the layer is carried over to the world: a tap at 200 of 800 pixels on a map
    // 4000 wide gives 1000.
    this.cameraAtMapPos((x / layer.width) * world.mapWidth, (y / layer.height) * world.mapHight);
    this.map.playClosePanel();
  }

  /** The world of the other server. */
  private isClickNext(event: StageEvent): boolean {
    const { war } = this.map;
    if (!war.nextButton || !isOn(war.nextButton, event)) return false;
    // Not waited for: the tap counts as taken at once, while the map is cleared and drawn anew.
    void war.showNext();
    return true;
  }

  private isClickZone(zones: TDic<UIObject>, event: StageEvent): boolean {
    const zone = zones.keys.find((key) => isOn(zones.get(key)!, event));
    if (zone === undefined) return false;
    this.showMajorCityInfo(Number(zone), zones.get(zone)!);
    return true;
  }

  private isClickBuilding(event: StageEvent): boolean {
    const found = [...this.tmBuilding].find(([building]) => isOn(building, event));
    if (!found) return false;
    this.cameraAtGridPos(...found[1]);
    this.map.camera.zoomInto(event.x, event.y);
    return true;
  }

  clear(): void {
    this.tmBuilding.clear();
  }

  // ---- Cards of major cities ----

  private showMajorCityInfo(zone: number, tapped: UIObject): void {
    const { RefWorldConfig } = Game.RefMgr;
    const [x, y] = RefWorldConfig.setting('majorCity')!;
    // A zone is 1000 times its row plus its column, both from 1. With a first city at 20, 40 and
    // zones of 40 by 80 cells, 3005 gives 20 + 4 * 40 = 180 and 40 + 2 * 80 = 200.
    const gx = x + ((zone % 1000) - 1) * RefWorldConfig.setting('worldZoneX')!;
    const gy = y + (Math.floor(zone / 1000) - 1) * RefWorldConfig.setting('worldZoneY')!;
    if (CORNERS.includes(zone)) {
      this.cameraAtGridPos(gx, gy);
      this.map.playClosePanel();
    } else void this.sendBuildInfo(gx, gy, tapped);
  }

  private async sendBuildInfo(x: number, y: number, tapped: UIObject): Promise<void> {
    const { war } = this.map;
    // Connecting may take a while, in which the player can close the map.
    if (!(await war.checkConnectCrossServer()) || this.map.isDestroyed()) return;
    const area = { minX: x, maxX: x, minY: y, maxY: y };
    const answer = await Game.AppNetwork.send('CmdWorldInfoReqMsg', { ...area, ...war.route }, this.map);
    // Only something whose own corner is the asked cell counts, not what merely reaches into it.
    const point = answer?.tlCmdWorldPoint.find(({ minX, minY }) => minX === x && minY === y);
    // The tapped object places the card, so an answer that comes after its disposal is dropped.
    if (!answer || tapped.destroyed) return;
    if (point && bigTypeKey(point.worldType) === 'major_city') this.showCard(point, tapped);
    else {
      // Whatever else stands there, or nothing at all, gets no card, but the player is still led
      // to the place.
      this.cameraAtGridPos(x, y);
      this.map.playClosePanel();
    }
  }

  private showCard(point: CmdWorldPoint, tapped: UIObject): void {
    const { worldItem } = this.map;
    // The map's one item is filled anew for each card.
    worldItem.setCmdWorldPoint(point);
    // The card gets the outline of what was tapped: with x at 100 and a width of 132, it runs from
    // 75 to 257.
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
    // Read before the wait, since the item is shared and may hold another point afterwards.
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
    const { isCrossService, isCrossServiceIng, showServerId } = this.map.war;
    if (isCrossServiceIng) {
      // Kept so that `arrive` can put it back when the journey to the enemy's world fails.
      const former = war.showServerId;
      war.showServerId = showServerId;
      if (isCrossService) {
        const arrive = (isThere: boolean): void => {
          if (!isThere) war.showServerId = former;
        };
        // This moves the camera itself once the scene is there, hence the early return.
        void CtrlWorld!.checkLoadSceneGoWorld(gx, gy, arrive, false);
        return;
      }
      // The way home: the connection is turned back to the own server before the camera moves.
      war.setCurWorldSocket(false);
      war.goToWorldEnd();
    }
    CtrlWorld!.world?.cameraAtGridPos(gx, gy, find && !(isCrossServiceIng && war.isloginModeSee));
  }
}
