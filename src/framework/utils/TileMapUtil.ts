import { loader } from '../../engine';
import { BaseImpl } from '../base/BaseImpl';
import { FW } from '../FW';
import { AsyncUtil } from './AsyncUtil';
import { LoadUtil } from './LoadUtil';
import { timed } from './timed';
import { readLayers, readTiles } from './tileMapFile';
import type { Layers, TileInfo, TileLayerInfo, TileMapFile, Tiles } from './tileMapFile';

interface Point {
  x: number;
  y: number;
}

interface Rect extends Point {
  width: number;
  height: number;
}

const GRASS = 'caodi_01';

// Results of the grid's operations, which run many times a frame: the next call of the same kind writes over them
const mapPos: Point = { x: 0, y: 0 };
const gridPos: Point = { x: 0, y: 0 };
const footprintPos: Point = { x: 0, y: 0 };
const footprintRect: Rect = { x: 0, y: 0, width: 0, height: 0 };

const maps = new Map<string, Promise<TileMapUtil>>();

/**
 * The diamond grid of a tile map. Cells have a place (gx, gy), or an id that counts them row by row; map positions are in
 * pixels. A footprint of w x h cells reaches from its upper cell along both axes.
 *
 * Points and rectangles are shared: read them at once and keep none.
 */
export class TileMapUtil extends BaseImpl {
  static override readonly __cname: string = 'TileMapUtil';

  /** Size of a cell's diamond. */
  readonly gridWidth: number;
  readonly gridHeight: number;
  readonly gridWidthHalf: number;
  readonly gridHeightHalf: number;
  /** Cells along both axes. */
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
    let file: TileMapFile | undefined;
    FW.setLoadTimeStart(mark);
    await AsyncUtil.runUntil(async () => {
      await LoadUtil.load(mapPath, 'json');
      file = LoadUtil.getRes<TileMapFile>(mapPath);
      return !!file;
    }, 0);
    loader.drop(mapPath);
    FW.setLoadTimeEnd(mark);
    return timed('MainCity_mapPath_logic', () => new TileMapUtil(file!));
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

  getGridXById(id: number): number {
    return id % this.gridWidthCount;
  }

  getGridYById(id: number): number {
    return Math.floor(id / this.gridWidthCount);
  }

  /** Middle of a cell. */
  getMapPosByGridPos(gx: number, gy: number): Readonly<Point> {
    mapPos.x = this.originX + (gx - gy) * this.gridWidthHalf;
    mapPos.y = this.originY + (gx + gy + 1) * this.gridHeightHalf;
    return mapPos;
  }

  getMapPosByGridId(id: number): Readonly<Point> {
    return this.getMapPosByGridPos(this.getGridXById(id), this.getGridYById(id));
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

  // ---- Footprints ----

  /** Middle of the cell in the footprint's left corner; likewise the following. */
  getLeftMapPos(gx: number, gy: number, _w: number, h: number): Readonly<Point> {
    return this.getMapPosByGridPos(gx, gy + h - 1);
  }

  getTopMapPos(gx: number, gy: number): Readonly<Point> {
    return this.getMapPosByGridPos(gx, gy);
  }

  getRightMapPos(gx: number, gy: number, w: number, _h?: number): Readonly<Point> {
    return this.getMapPosByGridPos(gx + w - 1, gy);
  }

  getBottomMapPos(gx: number, gy: number, w: number, h: number): Readonly<Point> {
    return this.getMapPosByGridPos(gx + w - 1, gy + h - 1);
  }

  /** The rectangle around its diamond. */
  getGridRect(gx: number, gy: number, w: number, h: number): Readonly<Rect> {
    const left = this.getLeftMapPos(gx, gy, w, h).x - this.gridWidthHalf;
    const top = this.getTopMapPos(gx, gy).y - this.gridHeightHalf;
    footprintRect.x = left;
    footprintRect.y = top;
    footprintRect.width = this.getRightMapPos(gx, gy, w).x + this.gridWidthHalf - left;
    footprintRect.height = this.getBottomMapPos(gx, gy, w, h).y + this.gridHeightHalf - top;
    return footprintRect;
  }

  getGridRectCenterMapPos(gx: number, gy: number, w: number, h: number): Readonly<Point> {
    const { x, y, width, height } = this.getGridRect(gx, gy, w, h);
    return place(x + width / 2, y + height / 2);
  }

  /** From the middle of a footprint to its left corner; likewise the following. */
  getMostLeftOffset(w: number, h: number): Readonly<Point> {
    const middle = this.getGridRectCenterMapPos(0, 0, w, h);
    const cell = this.getLeftMapPos(0, 0, w, h);
    return place(cell.x - this.gridWidthHalf - middle.x, cell.y - middle.y);
  }

  getMostRightOffset(w: number, h: number): Readonly<Point> {
    const middle = this.getGridRectCenterMapPos(0, 0, w, h);
    const cell = this.getRightMapPos(0, 0, w);
    return place(cell.x + this.gridWidthHalf - middle.x, cell.y - middle.y);
  }

  getMostTopOffset(w: number, h: number): Readonly<Point> {
    const middle = this.getGridRectCenterMapPos(0, 0, w, h);
    const cell = this.getTopMapPos(0, 0);
    return place(cell.x - middle.x, cell.y - this.gridHeightHalf - middle.y);
  }

  getMostBottomOffset(w: number, h: number): Readonly<Point> {
    const middle = this.getGridRectCenterMapPos(0, 0, w, h);
    const cell = this.getBottomMapPos(0, 0, w, h);
    return place(cell.x - middle.x, cell.y + this.gridHeightHalf - middle.y);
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

function place(x: number, y: number): Readonly<Point> {
  footprintPos.x = x;
  footprintPos.y = y;
  return footprintPos;
}
