import type { ZoneFile } from '../../src/moduleWorld/world/tile/TileMapItem';
import { Cell, COLUMNS, HEIGHT, ROWS, SIDES, WIDTH, wrap } from './cells';
import { Landscape } from './Landscape';
import type { Land } from './nature';

/** Around land in water. */
const SHORE = ['shallows', 'foam', 'beach'];
/** Later ones lie over earlier ones. */
const LANDS = ['meadow', 'forest', 'desert', 'snow'] as const;
/** From the bottom to the top. */
const LAYERS = ['water', ...SHORE, ...LANDS.flatMap((land) => [`${land}_bay`, land]), 'road', 'things'];

/** Cells after which pictures repeat, along both sides of a cell. */
const PATTERN = 4;
const SHORE_PATTERN = 2;

/** Calls `put` with each picture that a layer has on a cell. */
function paint(place: Landscape, cell: Cell, put: (layer: string, picture: string) => void): void {
  const lay = (layer: string, size = PATTERN): void => {
    const { across, row } = cell;
    const [u, v] = [(across + row) / 2, (row - across) / 2].map((along) => wrap(along, size));
    put(layer, `${layer}_${u! * size + v!}`);
  };
  const land = place.landOn(cell);
  const around = place.landAround(cell);
  const isShore = land !== 'water' && around.includes('water');
  if (land === 'water' || isShore) lay('water');
  if (isShore) for (const layer of SHORE) lay(layer, SHORE_PATTERN);
  if (land === 'meadow' || (land !== 'water' && around.some((other) => other !== land))) lay('meadow');
  if (land !== 'meadow' && land !== 'water') lay(land);

  for (const other of LANDS) {
    const corner = findBay(place, cell, other);
    if (corner < 0) continue;
    put(`${other}_bay`, `${other}_bay_${corner}`);
    if (other === 'meadow') for (const layer of SHORE) put(layer, `${layer}_bay_${corner}`);
  }
  const road = place.roads.get(cell);
  if (road) put('road', `road_${road}`);
}

/** Which corner of a cell lies between two neighbours with other land, which fills it: clockwise from the bottom, or -1. */
function findBay(place: Landscape, cell: Cell, land: Land): number {
  const isOn = (each: Cell): boolean => (land === 'meadow' ? place.landOn(each) !== 'water' : place.landOn(each) === land);
  if (isOn(cell)) return -1;
  const sides = SIDES.map((side) => isOn(cell.to(side)));
  return sides.findIndex((is, i) => is && sides[(i + 1) % 4]);
}

/**
 * The ground of a zone's file, from the pictures' numbers by name. All files have the same borders, so any zone may lie beside
 * any other.
 */
export function drawZone(file: number, tiles: ReadonlyMap<string, number>, tilesets: ZoneFile['tilesets']): ZoneFile {
  const place = new Landscape(file);
  const layers = new Map(LAYERS.map((layer) => [layer, new Map<number, number[]>()]));
  for (const cell of Cell.all) {
    const put = (layer: string, picture: string): void => {
      const tile = tiles.get(picture);
      if (tile === undefined) throw new Error(`The ground has no picture "${picture}"`);
      const cells = layers.get(layer)!;
      if (!cells.has(tile)) cells.set(tile, []);
      cells.get(tile)!.push(cell.index);
    };
    paint(place, cell, put);
    const thing = place.thingOn(cell);
    if (thing) put('things', thing.picture);
  }

  const mark = tiles.size + 1;
  const all: [number, number] = [0, COLUMNS * ROWS - 1];
  return {
    width: COLUMNS,
    height: ROWS,
    tilewidth: WIDTH,
    tileheight: HEIGHT,
    tilesets: [...tilesets, { firstgid: mark, source: 'img_block.tsx' }],
    layers: [
      ...[...layers].map(([name, cells]) => ({
        name,
        gridRange: Object.fromEntries([...cells].map(([tile, indexes]) => [tile, runs(indexes)])),
      })),
      {
        name: 'x_block',
        gridRange: { [mark]: runs(Cell.all.filter((cell) => place.isObstacle(cell)).map(({ index }) => index)) },
      },
      ...(place.climate.danger ? [{ name: 'huangcheng_range2', gridRange: { [mark]: [all] } }] : []),
    ],
  };
}

/** Rising numbers, with the first and last of each run instead of all. */
function runs(numbers: readonly number[]): (number | [number, number])[] {
  const found: [number, number][] = [];
  for (const number of numbers) {
    const last = found.at(-1);
    if (last?.[1] === number - 1) last[1] = number;
    else found.push([number, number]);
  }
  return found.map(([first, last]) => (first === last ? first : [first, last]));
}
