import { RefGame } from '../../../script/ref/RefGame';
import { AROUND, LANDS, paint } from './paint';
import type { Land } from './paint';
import type { TileMap } from './TileMap';

/** Pixels from the edge of the world in which there is only water, and how much wider it is in the widest bay. */
const SEA = 250;
const BAY = 130;
/** From here on there is land everywhere. */
export const DRY = SEA + BAY;
/** From here on nothing changes. */
const INLAND = DRY + 260;

/** Rows of open sea above and below the world, which are seen from a boat. */
export const OPEN_SEA = 12;
/** Of any cell, also of those in the open sea. */
export const keyOf = (gx: number, gy: number): number => gy * 1000 + gx;

/** Bays and capes: from 0 to 1. */
const bayAt = (x: number, y: number): number => (2 + Math.sin(x / 170 + y / 390) + Math.sin(y / 130 - x / 310)) / 4;

/** Water all around the world, in the place of the ground that is there otherwise. */
export class Coast {
  /** By the keys of their cells, the pictures by layer. */
  private readonly painted = new Map<number, ReadonlyMap<string, string>>();

  constructor(private readonly map: TileMap) {}

  /** Whether the ground of a cell is this one's. */
  reaches(gx: number, gy: number): boolean {
    return this.fromEdge(gx, gy) < INLAND;
  }

  getGridImage(layer: string, gx: number, gy: number): string | undefined {
    const key = keyOf(gx, gy);
    const pictures = this.painted.get(key) ?? this.paint(gx, gy);
    this.painted.set(key, pictures);
    return pictures.get(layer);
  }

  private paint(gx: number, gy: number): Map<string, string> {
    const { map } = this;
    const pictures = new Map<string, string>();
    const across = 2 * gx + (gy % 2);
    const landAt = (step: { readonly across: number; readonly down: number }): Land =>
      this.landOn((across + step.across) >> 1, gy + step.down);
    paint(across, gy, landAt, (layer, picture) => pictures.set(layer, `${RefGame.resPath}img_world_surface/${picture}.png`));
    const isDry = this.landOn(gx, gy) !== 'water';
    const kept = [...(isDry ? ['road'] : []), ...(isDry && !AROUND.some((step) => landAt(step) === 'water') ? ['things'] : [])];
    for (const layer of kept) {
      const picture = map.getGridImage(layer, gx, gy);
      if (picture) pictures.set(layer, picture);
    }
    return pictures;
  }

  private landOn(gx: number, gy: number): Land {
    const { map } = this;
    const { x, y } = map.getMapPosByGridPos(gx, gy);
    if (this.fromEdge(gx, gy) < SEA + BAY * bayAt(x, y)) return 'water';
    const land = LANDS.findLast((each) => map.getGridImage(each, gx, gy));
    return land ?? 'water';
  }

  private fromEdge(gx: number, gy: number): number {
    const { mapHeight, mapWidth } = this.map;
    const { x, y } = this.map.getMapPosByGridPos(gx, gy);
    return Math.min(x, y, mapWidth - x, mapHeight - y);
  }
}
