import { loader } from '../../engine';
import { FW } from '../FW';
import { DiamondMap } from './DiamondMap';
import type { Point } from './DiamondMap';
import { LoadUtil } from './LoadUtil';
import { timed } from './timed';
import { readLayers, readTiles } from './tileMapFile';
import type { Layers, TileInfo, TileLayerInfo, TileMapFile, Tiles } from './tileMapFile';

const GRASS = 'caodi_01';

// Results of the grid's operations, which run many times a frame: the next call of the same kind writes over them
const mapPos: Point = { x: 0, y: 0 };
const gridPos: Point = { x: 0, y: 0 };

const maps = new Map<string, Promise<TileMapUtil>>();

/**
 * The tile map of a city. Its cells have a place (gx, gy) along the lower right and the lower left, or an id that counts them.
 */
export class TileMapUtil extends DiamondMap {
  static override readonly __cname: string = 'TileMapUtil';

  readonly gridWidth: number;
  readonly gridHeight: number;
  readonly gridWidthHalf: number;
  readonly gridHeightHalf: number;
  readonly gridWidthCount: number;
  readonly gridHeightCount: number;
  readonly mapWidth: number;
  readonly mapHight: number;
  /** Length of a side of a cell's diamond. */
  readonly gridBevelEdge: number;
  /** Upper corner of the first cell. */
  readonly originX: number;
  readonly originY = 0;
  /** Names of the ground's pieces that have a picture of decorations. */
  readonly mapBuildResInfo: Readonly<Record<string, 1>> = {};
  /** Pixels that are added to every radius. */
  radiusOffset = -4;

  private readonly tiles: Tiles;
  private readonly layers: Layers;

  private constructor(file: TileMapFile) {
    super();
    const { width, height, tilewidth, tileheight } = file.map;
    this.gridWidth = Number(tilewidth);
    this.gridHeight = Number(tileheight);
    this.gridWidthHalf = this.gridWidth / 2;
    this.gridHeightHalf = this.gridHeight / 2;
    this.gridWidthCount = Number(width);
    this.gridHeightCount = Number(height);
    this.mapWidth = this.gridWidthCount * this.gridWidth;
    this.mapHight = this.gridHeightCount * this.gridHeight;
    this.gridBevelEdge = Math.hypot(this.gridWidthHalf, this.gridHeightHalf);
    this.originX = this.mapWidth / 2;
    this.tiles = timed('MainCity_tileset', () => readTiles(file));
    this.layers = timed('MainCity_layer', () => readLayers(file, this.tiles));
  }

  /** The grid of a map address; all who ask share one. It waits for as long as the file can't be loaded. */
  static getOrCreate(mapPath: string, _mapInfo?: string): Promise<TileMapUtil> {
    let map = maps.get(mapPath);
    if (!map) {
      map = TileMapUtil.load(mapPath);
      maps.set(mapPath, map);
      // A file that can't be read may have been mended when it is next asked for
      map.catch(() => maps.delete(mapPath));
    }
    return map;
  }

  private static async load(mapPath: string): Promise<TileMapUtil> {
    const mark = `MainCity_mapPath: ${mapPath}`;
    FW.setLoadTimeStart(mark);
    await LoadUtil.untilLoaded(mapPath, 'json');
    const file = LoadUtil.getRes<TileMapFile>(mapPath)!;
    loader.drop(mapPath);
    FW.setLoadTimeEnd(mark);
    return timed('MainCity_mapPath_logic', () => new TileMapUtil(file));
  }

  // ---- Tiles and layers ----

  /** Address of a tile's picture. */
  getGridImgByImgId(gid: string | number): string {
    return this.getGridImgInfoByImgId(gid)?.source ?? '';
  }

  getGridImgInfoByImgId(gid: string | number): TileInfo | undefined {
    return this.tiles.get(String(gid));
  }

  /** By name, without those of plots. */
  getTmLayerInfo(): Readonly<Record<string, TileLayerInfo>> {
    return this.layers.plain;
  }

  /** Whether grass grows on a cell. */
  isCaoDi(id: number | undefined): boolean {
    return id !== undefined && !!this.layers.plain[GRASS]?.tmGridInfo[id];
  }

  /** The obstacles on plots of land, by plot id. */
  getTmMassLayerInfo(): Readonly<Record<number, TileLayerInfo>> {
    return this.layers.plots;
  }

  getTmMassLayerInfoByMassId(massId: number): TileLayerInfo | undefined {
    return this.layers.plots[massId];
  }

  /** Layer names by plot id. */
  getTmBlockMassInfo(): Readonly<Record<number, string>> {
    return this.layers.plotNames;
  }

  getBlockMassIdByLayerName(name: string): number | undefined {
    return this.layers.plotIds[name];
  }

  // ---- Cells ----

  getIsGridPosValid(gx: number, gy: number): boolean {
    return gx >= 0 && gx < this.gridWidthCount && gy >= 0 && gy < this.gridHeightCount;
  }

  /** -1 outside the grid. */
  getGridIdByGridPos(gx: number, gy: number): number {
    if (this.getIsGridPosValid(gx, gy)) return gy * this.gridWidthCount + gx;
    this.warn(`getGridIdByGridPos gx:${gx} gy:${gy}`);
    return -1;
  }

  getMapPosByGridPos(gx: number, gy: number): Readonly<Point> {
    mapPos.x = this.originX + (gx - gy) * this.gridWidthHalf;
    mapPos.y = this.originY + (gx + gy + 1) * this.gridHeightHalf;
    return mapPos;
  }

  /** The cell at a map position, which may lie outside the grid. */
  getGridPosByMapPos(x: number, y: number): Readonly<Point> {
    const across = (x - this.originX) / this.gridWidth;
    const down = (y - this.originY) / this.gridHeight;
    gridPos.x = Math.floor(down + across);
    gridPos.y = Math.floor(down - across);
    return gridPos;
  }

  /** -1 outside the grid. */
  getGridIdByMapPos(x: number, y: number): number {
    const cell = this.getGridPosByMapPos(x, y);
    return this.getGridIdByGridPos(cell.x, cell.y);
  }

  isMapPosInGrid(x: number, y: number, gx: number, gy: number): boolean {
    const cell = this.getGridPosByMapPos(x, y);
    return cell.x === gx && cell.y === gy;
  }

  // ---- Touches ----

  /** How far from the middle of a cell a touch still means it. */
  getGridRadius(): number {
    return this.getBuildingRadius(1, 1);
  }

  getBuildingRadius(w: number, h: number): number {
    return (this.gridBevelEdge / 2) * Math.min(w, h) + this.radiusOffset;
  }
}
