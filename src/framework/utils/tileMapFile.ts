import { logSink } from '../base/log';

/** The editor writes sizes as numbers or as texts, and a single record where there could be a list. */
type Size = number | string;
type Some<T> = T | readonly T[];

interface TileEntry {
  readonly id: Size;
  readonly image: { readonly source: string; readonly width: Size; readonly height: Size };
  readonly offsetx?: Size;
  readonly offsety?: Size;
}

interface TilesetEntry {
  readonly firstgid: Size;
  readonly tile?: Some<TileEntry>;
}

interface LayerEntry {
  readonly name: string;
  /** Cells by the tile on them: single ids, and pairs of the first and the last id of a run. */
  readonly gridRange: Readonly<Record<string, readonly (number | readonly [number, number])[]>>;
}

/** What the tile-map editor exports. */
export interface TileMapFile {
  readonly map: {
    readonly width: Size;
    readonly height: Size;
    readonly tilewidth: Size;
    readonly tileheight: Size;
    readonly tileset: Some<TilesetEntry>;
    readonly layer?: Some<LayerEntry>;
  };
}

export interface TileInfo {
  /** Address of its picture. */
  readonly source: string;
  readonly offsetx: number;
  readonly offsety: number;
  /** Size of the picture, where it isn't that of a cell. */
  readonly width?: number;
  readonly height?: number;
}

export interface TileOnGrid {
  /** Global id of the tile. */
  readonly gid: string;
  /** Cell. */
  readonly id: number;
}

export interface TileLayerInfo {
  /** Its position among all layers of the file. */
  readonly zOrder: number;
  readonly tmGridInfo: Readonly<Record<number, TileOnGrid>>;
  readonly name: string;
}

export type Tiles = ReadonlyMap<string, TileInfo>;

/** Records without a prototype: names of the file find nothing that every object has. */
export interface Layers {
  readonly plain: Record<string, TileLayerInfo>;
  /** The obstacles on each plot of land, by the plot's id. */
  readonly plots: Record<number, TileLayerInfo>;
  readonly plotNames: Record<number, string>;
  readonly plotIds: Record<string, number>;
}

const PLOT = /block_grid(\d*)/;

const listOf = <T>(some: Some<T> | undefined): readonly T[] => (some === undefined ? [] : ([some].flat() as T[]));

const table = <T extends object>(): T => Object.create(null) as T;

export function readTiles({ map }: TileMapFile): Tiles {
  const tiles = new Map<string, TileInfo>();
  for (const { firstgid, tile } of listOf(map.tileset))
    for (const { id, image, offsetx, offsety } of listOf(tile)) {
      const width = Number(image.width);
      const height = Number(image.height);
      const fits = width === Number(map.tilewidth) && height === Number(map.tileheight);
      const info = { source: image.source, offsetx: Number(offsetx ?? 0), offsety: Number(offsety ?? 0) };
      tiles.set(String(Number(firstgid) + Number(id)), fits ? info : { ...info, width, height });
    }
  return tiles;
}

export function readLayers({ map }: TileMapFile, tiles: Tiles): Layers {
  const layers: Layers = { plain: table(), plots: table(), plotNames: table(), plotIds: table() };
  for (const [zOrder, { name, gridRange }] of listOf(map.layer).entries()) {
    if (name.includes('test')) continue;
    const layer = { zOrder, tmGridInfo: readCells(gridRange, tiles), name };
    const plot = PLOT.exec(name)?.[1];
    if (plot === undefined) layers.plain[name] = layer;
    else if (plot) {
      const id = Number(plot);
      layers.plots[id] = layer;
      layers.plotNames[id] = name;
      layers.plotIds[name] = id;
    } else logSink.write('error', `地图障碍物信息错误: ${name}`);
  }
  return layers;
}

function readCells(ranges: LayerEntry['gridRange'], tiles: Tiles): Record<number, TileOnGrid> {
  const cells = table<Record<number, TileOnGrid>>();
  // Keys that are numbers come in rising order: where two tiles claim a cell, the larger id has it
  for (const gid of Object.keys(ranges)) {
    if (!tiles.has(gid)) continue;
    for (const range of ranges[gid]!) {
      const [first, last] = typeof range === 'number' ? [range, range] : range;
      for (let id = first; id <= last; id++) cells[id] = { gid, id };
    }
  }
  return cells;
}
