import { tween } from '../../engine';
import { FW } from '../../framework/FW';
import { TDic } from '../../framework/collection/TDic';
import type { CmdWorldPosition } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { Component, UIObject, ViewAt } from '../../uikit';
import type { PanelRadarMap } from './PanelRadarMap';

export enum MarkerType {
  leader = 1,
  member = 2,
  /** Of the player's league. */
  zone = 4,
  own = 5,
  /** A major city that the player can attack. */
  attack = 6,
  /** One that somebody else holds in peace. */
  peace = 7,
}

type Marker = ViewAt<'ui://worldRadarMap/世界_雷达地图_坐标头像'>;

/** A cell; markers of strongholds belong to their zones. */
export interface MarkedPoint extends Pick<CmdWorldPosition, 'x' | 'y'> {
  readonly worldZoneId?: number;
}

type Place = readonly [x: number, y: number];

const ORDERS: Record<MarkerType, number> = { 1: 5, 2: 2, 4: 4, 5: 6, 6: 7, 7: 5 };
/** Milliseconds in which a marker comes up. */
const COMING_TIME = 300;

/** Where in a marker the point lies that it marks. */
const [StatusImgWidth, StatusImgHeight] = [28, 12];

/** Of a marker that belongs to a zone, from its point: beside the name, and in a corner of the stronghold. */
const [ZONE_PLACE, CITY_PLACE]: readonly Place[] = [
  [14, -30],
  [-38, 38],
];

/** What the radar marks on its map. */
export class RadarMarkers {
  /** Markers of cities and forts, by type and place in their list. */
  readonly cmdWorldZoneMap = new TDic<Marker>();
  // The others, by zone
  readonly cmdAllShowMap = new TDic<Marker>();
  readonly cmdWMajorCityMap = new TDic<Marker>();
  /** Where markers of zones stand in each mode. */
  private readonly _tmFightFlagPos = new TDic<readonly [zones: Place, cities: Place]>();

  constructor(private readonly map: PanelRadarMap) {}

  initBudingByPos(points: readonly MarkedPoint[], type: MarkerType): void {
    const { cmdAllShowMap, cmdWMajorCityMap, cmdWorldZoneMap } = this;
    this.map.com.tm('空白层').sortingOrder = 1;
    points.forEach((point, i) => {
      const zone = point.worldZoneId;
      if (zone === undefined) this.addMarker(cmdWorldZoneMap, `${type}${i}`, point, type);
      else this.addMarker(type === MarkerType.attack ? cmdAllShowMap : cmdWMajorCityMap, zone, point, type);
    });
  }

  private addMarker(markers: TDic<Marker>, key: string | number, point: MarkedPoint, type: MarkerType): void {
    if (markers.has(key)) return;
    const marker = FW.PackageMgr.getOrCreateObject2('ui://worldRadarMap/世界_雷达地图_坐标头像');
    if (!marker) return;
    marker.tmc('类型').selectedPage = `${type}`;
    marker.sortingOrder = ORDERS[type];
    marker.touchable = false;
    marker.visible = this.isShown(markers, `${key}`);
    marker.alpha = 0;
    tween(marker as Component, { alpha: 1 }, COMING_TIME, { replace: true });
    markers.set(key, marker);
    const [x, y] = this.placeOf(point);
    marker.setXY(x, y);
    this.map.com.addChild(marker);
    const zone = point.worldZoneId;
    if (zone === undefined) return;
    this._tmFightFlagPos.set(zone, [
      [x + ZONE_PLACE![0], y + ZONE_PLACE![1]],
      [x + CITY_PLACE![0], y + CITY_PLACE![1]],
    ]);
    this.placeForMode(marker, zone);
  }

  /** Each mode has markers of its own. */
  private isShown(markers: TDic<Marker>, key: string): boolean {
    if (markers === this.cmdWorldZoneMap) return this.map.isZoneMode || key.startsWith(`${MarkerType.own}`);
    return markers === this.cmdAllShowMap || !this.map.isZoneMode;
  }

  /** That of a marker whose point lies on a cell. */
  private placeOf({ x: gx, y: gy }: MarkedPoint): Place {
    const layer = this.map.com.tm('空白层');
    const { mapHeight, mapWidth } = this.map.tileMap;
    const { x, y } = this.map.tileMap.getMapPosByGridPos(gx, gy);
    return [layer.x + (x / mapWidth) * layer.width - StatusImgWidth, layer.y + (y / mapHeight) * layer.height - StatusImgHeight];
  }

  private placeForMode(marker: UIObject, zone: string | number): void {
    const places = this._tmFightFlagPos.get(zone);
    if (places) marker.setXY(...places[this.map.isZoneMode ? 0 : 1]);
  }

  setFlagPos(): void {
    for (const markers of [this.cmdAllShowMap, this.cmdWMajorCityMap])
      markers.work((marker, zone) => this.placeForMode(marker, zone));
  }

  setFlagComVisible(): void {
    for (const markers of [this.cmdWorldZoneMap, this.cmdWMajorCityMap])
      markers.work((marker, key) => (marker.visible = this.isShown(markers, key)));
  }

  removeZoneMarker(markers: TDic<Marker>, zone: number): void {
    const marker = markers.get(zone);
    if (marker) FW.PackageMgr.returnToPool2(marker);
    markers.remove(zone);
  }

  clear(): void {
    for (const markers of [this.cmdWorldZoneMap, this.cmdAllShowMap, this.cmdWMajorCityMap]) recover(markers);
    this._tmFightFlagPos.clear();
  }
}

/** Gives views back to the pool. */
export function recover(views: TDic<Component>): void {
  views.work((view) => FW.PackageMgr.returnToPool2(view));
  views.clear();
}

/** Of a zone, as a point that belongs to it. */
export function middleOf(worldZoneId: number): MarkedPoint {
  const { x, y } = Game.ModelMgr.ModelLeagueZoneInfo.getTileMapItemXyByWorldZoneId(worldZoneId);
  return { x, y, worldZoneId };
}
