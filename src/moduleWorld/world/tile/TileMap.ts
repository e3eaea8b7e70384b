import { DiamondMap } from '../../../framework/utils/DiamondMap';
import type { Point } from '../../../framework/utils/DiamondMap';
import { readOnce } from '../../../framework/utils/readOnce';
import { footprint } from '../../../script/controller/worldCommon/footprint';
import type { Cell } from '../../../script/controller/worldCommon/footprint';
import { Game } from '../../../script/Game';
import { RefGame } from '../../../script/ref/RefGame';
import { ResMgr } from '../../../script/utils/ResMgr';
import { TileMapItem } from './TileMapItem';
import type { ImageList, ZoneFile } from './TileMapItem';

/** A layer of the ground, which lies above those before it. */
export interface GroundLayer {
  readonly name: string;
  readonly zOrder: number;
}

/** Zones along both sides of the world. */
const ZONES = 8;
/** How far the server tells of what stands around a cell. */
const TOLD_COLUMNS = 15;
const TOLD_ROWS = 60;

// Results of operations that run for every cell on the screen: the next call of the same kind writes over them
const mapPos: Point = { x: 0, y: 0 };
const gridPos: Point = { x: 0, y: 0 };
const zonePos: Point = { x: 0, y: 0 };

let map: Promise<TileMap> | undefined;

/**
 * The ground of the world: 8 x 8 zones of diamond cells in rows, of which every second one lies half a cell further right. A
 * zone's id has its row and column, both from 1: 3005 is the fifth in the third row.
 *
 * Points are shared: read them at once and keep none.
 */
export class TileMap extends DiamondMap {
  static override readonly __cname: string = 'TileMap';

  readonly gridWidth: number;
  readonly gridHeight: number;
  readonly gridWidthHalf: number;
  readonly gridHeightHalf: number;
  /** Cells of a zone. */
  readonly areaWidth: number;
  readonly areaHeigth: number;
  readonly gridWidthCount: number;
  readonly gridHeightCount: number;
  readonly mapWidth: number;
  readonly mapHeight: number;
  private readonly layers: GroundLayer[] = [];
  /** The files of all zones, row by row. */
  private readonly zones: readonly TileMapItem[];

  /** By the ids of the files, which the zones name. */
  constructor(items: ReadonlyMap<number, TileMapItem>) {
    super();
    this.zones = Game.RefMgr.RefWorldZone.getTlRef().map(({ data }) => items.get(data.mapId)!);
    const { gridWidth, gridHeight, width, height } = this.zones[0]!;
    this.gridWidth = gridWidth;
    this.gridHeight = gridHeight;
    this.gridWidthHalf = gridWidth / 2;
    this.gridHeightHalf = gridHeight / 2;
    this.areaWidth = width;
    this.areaHeigth = height;
    this.gridWidthCount = ZONES * width;
    this.gridHeightCount = ZONES * height;
    this.mapWidth = (this.gridWidthCount + 0.5) * gridWidth;
    this.mapHeight = (this.gridHeightCount + 1) * this.gridHeightHalf;
    for (const { ground } of new Set(this.zones))
      for (const [name, { zOrder }] of ground)
        if (!this.layers.some((layer) => layer.name === name)) this.layers.push({ name, zOrder });
    this.layers.sort((one, other) => one.zOrder - other.zOrder);
  }

  /** The one map, which stays for good. It waits for as long as its files can't be loaded. */
  static getOrCreate(): Promise<TileMap> {
    if (!map) {
      const loading = (map = TileMap.load());
      // Files that can't be read may have been mended when it is next asked for
      loading.catch(() => (map = undefined));
    }
    return map;
  }

  private static async load(): Promise<TileMap> {
    const [images, ...files] = await Promise.all([
      readOnce<ImageList>(`${RefGame.resPath}mapImageInfo.json`, 'json'),
      ...ResMgr.getTlMapPath().map((address) => readOnce<ZoneFile>(address, 'json')),
    ]);
    const ids = new Set(Game.RefMgr.RefWorldZone.getTlRef().map(({ data }) => data.mapId));
    return new TileMap(new Map([...ids].map((id, i) => [id, new TileMapItem(files[i]!, images!)])));
  }

  // ---- Cells ----

  getGridIdByGridPos(gx: number, gy: number): number {
    return gy * this.gridWidthCount + gx;
  }

  getMapPosByGridPos(gx: number, gy: number): Readonly<Point> {
    mapPos.x = (gx + 0.5 + (gy % 2) / 2) * this.gridWidth;
    mapPos.y = (gy + 1) * this.gridHeightHalf;
    return mapPos;
  }

  /** Above the first row it answers row -1, which is no cell. */
  getGridPosByMapPos(x: number, y: number): Readonly<Point> {
    const { gridWidth, gridHeight, gridWidthHalf, gridHeightHalf } = this;
    const left = Math.min(Math.max(x, 0), this.mapWidth);
    const top = Math.min(Math.max(y, 0), this.mapHeight);
    const column = Math.floor(left / gridWidth);
    const row = Math.floor(top / gridHeight);
    const across = Math.abs(left / gridWidth - column - 0.5);
    const down = Math.abs(top / gridHeight - row - 0.5);
    const isEven = across + down <= 0.5;
    gridPos.x = isEven ? column : Math.floor((left - gridWidthHalf) / gridWidth);
    gridPos.y = isEven ? 2 * row : 2 * Math.floor((top - gridHeightHalf) / gridHeight) + 1;
    return gridPos;
  }

  /** All cells of a square footprint, by its upper one. */
  getTlPosition(gx: number, gy: number, size: number): readonly Cell[] {
    return footprint(gx, gy, size);
  }

  /** What the server is asked to tell of around a cell: first and last column and row, which may lie outside the world. */
  getGridRangePlus(gx: number, gy: number): readonly [minX: number, minY: number, maxX: number, maxY: number] {
    return [gx - TOLD_COLUMNS, gy - TOLD_ROWS, gx + TOLD_COLUMNS, gy + TOLD_ROWS];
  }

  // ---- Zones ----

  /** 0 left of the world and above it. */
  getWorldZoneIdByMapXy(gx: number, gy: number): number {
    if (gx < 0 || gy < 0) return 0;
    return Math.floor(gx / this.areaWidth) + 1 + 1000 * (Math.floor(gy / this.areaHeigth) + 1);
  }

  /** The cell in the middle of a zone. */
  getTileMapItemXyByWorldZoneId(zone: number): Readonly<Point> {
    zonePos.x = ((zone % 1000) - 0.5) * this.areaWidth;
    zonePos.y = (Math.floor(zone / 1000) - 0.5) * this.areaHeigth;
    return zonePos;
  }

  /** Those to the left, right, above and below. */
  getAdjacentTlWorldZoneId(zone: number): number[] {
    const isZone = (id: number): boolean => [id % 1000, Math.floor(id / 1000)].every((place) => place >= 1 && place <= ZONES);
    return [zone - 1, zone + 1, zone - 1000, zone + 1000].filter(isZone);
  }

  /** Whether a zone begins on a cell. Along the edge of the world nobody has to be told. */
  isZoneBorder(gx: number, gy: number): boolean {
    const { areaHeigth, areaWidth, gridHeightCount, gridWidthCount } = this;
    if (gx <= 1 || gy <= 2 || gx >= gridWidthCount - 2 || gy >= gridHeightCount - 2) return false;
    return gy % areaHeigth === 0 || (gx % areaWidth === 0 && gy % 2 === 0);
  }

  // ---- Ground ----

  getLayerList(): readonly GroundLayer[] {
    return this.layers;
  }

  /** Addresses of all pictures that its tiles may have. */
  get pictures(): string[] {
    return [...new Set(this.zones)].flatMap((zone) => [...zone.images.values()]);
  }

  /** Address of the picture that a layer of the ground has on a cell. */
  getGridImage(layer: string, gx: number, gy: number): string | undefined {
    const zone = this.getZone(gx, gy);
    const tile = zone?.ground.get(layer)?.tiles[this.getZoneIndex(gx, gy)];
    return tile ? zone.getImage(tile) : undefined;
  }

  /** Whether nothing can be built on a cell, as everywhere outside the world. */
  isBlock(gx: number, gy: number): boolean {
    const zone = this.getZone(gx, gy);
    return !zone || !!zone.blocks?.[this.getZoneIndex(gx, gy)];
  }

  /** Whether a cell is free, but lies in the danger around the capital. */
  isHuangChengBlock(gx: number, gy: number): boolean {
    return !this.isBlock(gx, gy) && !!this.getZone(gx, gy)?.danger?.[this.getZoneIndex(gx, gy)];
  }

  private getZone(gx: number, gy: number): TileMapItem | undefined {
    if (gx < 0 || gx >= this.gridWidthCount || gy < 0) return undefined;
    return this.zones[Math.floor(gy / this.areaHeigth) * ZONES + Math.floor(gx / this.areaWidth)];
  }

  private getZoneIndex(gx: number, gy: number): number {
    return (gy % this.areaHeigth) * this.areaWidth + (gx % this.areaWidth);
  }
}
