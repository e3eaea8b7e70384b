import { tween } from '../../engine';
import { FW } from '../../framework/FW';
import { TDic } from '../../framework/collection/TDic';
import type { CmdWorldMajorCityLeague, CmdWorldPosition } from '../../netProto/messages';
import { isSelf } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { Loader } from '../../uikit';
import type { Component, UIObject, ViewAt } from '../../uikit';
import { TileMap } from '../world/tile/TileMap';
import { RadarMapShowType } from './RadarMapShowType';
import { RadarView } from './RadarView';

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
const PEACE_ORDER = 3;
/** Milliseconds in which a marker comes up. */
const COMING_TIME = 300;

/** Where in a marker the point lies that it marks. */
const [StatusImgWidth, StatusImgHeight] = [28, 12];
const StatusImgWidthHeight = 54;
const PEACE_SIZE = { width: 108, height: 144 };
const PEACE_SCALE = 0.5;

/** Of a marker that belongs to a zone, from its point: beside the name, and in a corner of the stronghold. */
const [ZONE_PLACE, CITY_PLACE]: readonly Place[] = [
  [14, -30],
  [-38, 38],
];

let shownType: RadarMapShowType | undefined;

/** What the radar marks on its map. */
export abstract class RadarMarkers extends RadarView {
  static override readonly __cname: string = 'RadarMarkers';

  /** What the player has chosen last, since the client began. */
  static get showType(): RadarMapShowType | undefined {
    return shownType;
  }
  static set showType(type: RadarMapShowType | undefined) {
    shownType = type;
  }

  /** Markers of cities and forts, by type and place in their list. */
  protected readonly cmdWorldZoneMap = new TDic<Marker>();
  // The others, by zone
  protected readonly cmdAllShowMap = new TDic<Marker>();
  protected readonly cmdWMajorCityMap = new TDic<Marker>();
  /** By the places of their tiles. */
  protected readonly tmStatus = new TDic<Loader>();
  /** Where markers of zones stand in each mode. */
  private readonly _tmFightFlagPos = new TDic<readonly [zones: Place, cities: Place]>();
  protected readonly _tmCmdWorldMajorCityLeague = new TDic<CmdWorldMajorCityLeague>();

  /** Strongholds are still closed, since the server is too young. */
  protected _functionlimit = false;
  /** Second in which they open. */
  protected _functionlimitTime = 0;

  /** Counts what the map has shown; what belongs to a former one isn't drawn any more. */
  protected shown = 0;
  /** There before anything is drawn. */
  protected tileMap!: TileMap;

  protected async loadTileMap(): Promise<void> {
    this.tileMap = await TileMap.getOrCreate();
  }

  protected get isZoneMode(): boolean {
    return RadarMarkers.showType === RadarMapShowType.WorldZoneType;
  }

  // ---- Markers ----

  protected initBudingByPos(points: readonly MarkedPoint[], type: MarkerType): void {
    const { cmdAllShowMap, cmdWMajorCityMap, cmdWorldZoneMap } = this;
    this.com.tm('空白层').sortingOrder = 1;
    points.forEach((point, i) => {
      const zone = point.worldZoneId;
      const isAttack = type === MarkerType.attack;
      if (zone === undefined) this.addMarker(cmdWorldZoneMap, `${type}${i}`, point, type);
      else if (!isAttack || !this._functionlimit) this.addMarker(isAttack ? cmdAllShowMap : cmdWMajorCityMap, zone, point, type);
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
    this.com.addChild(marker);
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
    if (markers === this.cmdWorldZoneMap) return this.isZoneMode || key.startsWith(`${MarkerType.own}`);
    return markers === this.cmdAllShowMap || !this.isZoneMode;
  }

  /** That of a marker whose point lies on a cell. */
  private placeOf({ x: gx, y: gy }: MarkedPoint): Place {
    const layer = this.com.tm('空白层');
    const { mapHeight, mapWidth } = this.tileMap;
    const { x, y } = this.tileMap.getMapPosByGridPos(gx, gy);
    return [layer.x + (x / mapWidth) * layer.width - StatusImgWidth, layer.y + (y / mapHeight) * layer.height - StatusImgHeight];
  }

  private placeForMode(marker: UIObject, zone: string | number): void {
    const places = this._tmFightFlagPos.get(zone);
    if (places) marker.setXY(...places[this.isZoneMode ? 0 : 1]);
  }

  protected setFlagPos(): void {
    for (const markers of [this.cmdAllShowMap, this.cmdWMajorCityMap])
      markers.work((marker, zone) => this.placeForMode(marker, zone));
  }

  protected setFlagComVisible(): void {
    for (const markers of [this.cmdWorldZoneMap, this.cmdWMajorCityMap])
      markers.work((marker, key) => (marker.visible = this.isShown(markers, key)));
    this.tmStatus.work((image) => (image.visible = this.isZoneMode));
  }

  /** The middle of a zone, as a point that belongs to it. */
  protected getPointByWorldZoneId(worldZoneId: number): MarkedPoint {
    const { x, y } = Game.ModelMgr.ModelLeagueZoneInfo.getTileMapItemXyByWorldZoneId(worldZoneId);
    return { x, y, worldZoneId };
  }

  // ---- Peace ----

  /** For a tile whose zone is at peace. */
  protected newStatusImg({ width, x, y }: UIObject, zone: number): void {
    const image = new Loader();
    image.setSize(PEACE_SIZE.width, PEACE_SIZE.height);
    image.setPivot(0.5, 0.5, true);
    image.setScale(PEACE_SCALE);
    image.setXY(x + width / 2 - StatusImgWidthHeight / 4, y + StatusImgWidthHeight + 10);
    image.url = `${RefGame.resPath}world_radarMapPeace.png`;
    image.touchable = false;
    image.visible = this.isZoneMode;
    image.sortingOrder = PEACE_ORDER;
    this.com.addChild(image);
    this.tmStatus.set(`${x}_${y}`, image);
    const holder = this._tmCmdWorldMajorCityLeague.get(zone)?.cmdBasePlayer;
    if (holder && !isSelf(holder.id) && !strongholdIn(zone)?.activeRecharge)
      this.initBudingByPos([this.getPointByWorldZoneId(zone)], MarkerType.peace);
  }

  protected removeZoneMarker(markers: TDic<Marker>, zone: number): void {
    const marker = markers.get(zone);
    if (marker) FW.PackageMgr.returnToPool2(marker);
    markers.remove(zone);
  }

  // ---- The end ----

  /** What is still being drawn stops, too. */
  clearMap(): void {
    this.shown++;
    for (const markers of [this.cmdWorldZoneMap, this.cmdAllShowMap, this.cmdWMajorCityMap]) recover(markers);
    this.tmStatus.work((image) => image.dispose());
    for (const store of [this.tmStatus, this._tmFightFlagPos, this._tmCmdWorldMajorCityLeague]) store.clear();
  }
}

/** Gives views back to the pool. */
export function recover(views: TDic<Component>): void {
  views.work((view) => FW.PackageMgr.returnToPool2(view));
  views.clear();
}

/** What the stronghold of a zone is like, if it has one. */
export function strongholdIn(zone: number) {
  const { majorCityType: type = 0, majorTypeLevel: level = 0 } = Game.RefMgr.RefWorldZone.getData(zone) ?? {};
  return type ? Game.RefMgr.RefMajorCityTypeNew.getData({ type, level }) : undefined;
}
