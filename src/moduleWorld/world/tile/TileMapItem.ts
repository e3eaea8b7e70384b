import { RefGame } from '../../../script/ref/RefGame';

/** The editor writes sizes as numbers or as texts. */
type Size = number | string;

/** A zone as the editor exports it. */
export interface ZoneFile {
  readonly width: Size;
  readonly height: Size;
  readonly tilewidth: Size;
  readonly tileheight: Size;
  readonly tilesets: readonly { readonly firstgid: number; readonly source: string }[];
  readonly layers: readonly {
    readonly name: string;
    /** Cells by the tile on them: single ones, and pairs of the first and the last of a run. */
    readonly gridRange: Readonly<Record<string, readonly (number | readonly [number, number])[]>>;
  }[];
}

/** The pictures of tiles, by set and by their index in it. */
export type ImageList = Readonly<Record<string, Readonly<Record<string, { readonly image: { readonly source: string } }>>>>;

/** The tiles of a layer by cell, row by row; 0 where there is none. */
type Tiles = Uint16Array;

/** Marks of the map's makers, which players don't see. */
const MARKS = 'img_block.tsx';
const DANGER = 'huangcheng_range2';

/** What a zone file holds. Zones may share one. */
export class TileMapItem {
  readonly width: number;
  readonly height: number;
  readonly gridWidth: number;
  readonly gridHeight: number;
  /** The ground by names of its layers, with their places among all. */
  readonly ground = new Map<string, { readonly zOrder: number; readonly tiles: Tiles }>();
  readonly blocks: Tiles | undefined;
  /** Where cities can't be shielded. */
  readonly danger: Tiles | undefined;
  /** Addresses by tile. */
  readonly images = new Map<number, string>();

  constructor(file: ZoneFile, images: ImageList) {
    this.width = Number(file.width);
    this.height = Number(file.height);
    this.gridWidth = Number(file.tilewidth);
    this.gridHeight = Number(file.tileheight);
    for (const { firstgid, source } of file.tilesets) {
      if (source === MARKS) continue;
      const set = images[source.slice(source.lastIndexOf('/') + 1) || source];
      if (!set) throw new Error(`No pictures of the tiles ${source}`);
      for (const [index, { image }] of Object.entries(set))
        this.images.set(firstgid + Number(index), RefGame.urlOf(image.source));
    }
    for (const [zOrder, { name, gridRange }] of file.layers.entries()) {
      const tiles = this.read(gridRange);
      if (name.includes('_block')) this.blocks = tiles;
      else if (name === DANGER) this.danger = tiles;
      else this.ground.set(name, { zOrder, tiles });
    }
  }

  getImage(tile: number): string | undefined {
    return this.images.get(tile);
  }

  private read(ranges: ZoneFile['layers'][number]['gridRange']): Tiles {
    const tiles = new Uint16Array(this.width * this.height);
    for (const [tile, runs] of Object.entries(ranges))
      for (const run of runs)
        if (typeof run === 'number') tiles[run] = Number(tile);
        else tiles.fill(Number(tile), run[0], run[1] + 1);
    return tiles;
  }
}
