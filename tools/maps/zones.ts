/*
 * Turns a `Landscape` into the layered file of one zone. `drawZone` visits the cells row by row
 * and collects, for each layer and tile, the indexes of the cells that show it. Obstacles and the
 * danger range follow as layers of their own, and `runs` shortens the lists of cells.
 */
import type { ZoneFile } from '../../src/moduleWorld/world/tile/TileMapItem';
import { LANDS, paint, SHORE } from '../../src/moduleWorld/world/tile/paint';
import { Cell, COLUMNS, HEIGHT, ROWS, WIDTH } from './cells';
import { Landscape } from './Landscape';

/** From the bottom to the top. */
const LAYERS = ['water', ...SHORE, ...LANDS.flatMap((land) => [`${land}_bay`, land]), 'road', 'things'];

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
      // `Cell.all` is in the order of the indexes, so each list rises, as `runs` needs.
      cells.get(tile)!.push(cell.index);
    };
    // `to` wraps at the border, so a cell in the last column is painted against land from the
    // first.
    paint(cell.across, cell.row, (step) => place.landOn(cell.to(step)), put);
    const road = place.roads.get(cell);
    if (road) put('road', `road_${road}`);
    const thing = place.thingOn(cell);
    if (thing) put('things', thing.picture);
  }

  // The first number after all pictures. It is read once the cells are painted, because a map such
  // as the test's grows while it is asked.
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
  // 3, 4, 5, 9 become [3, 5] and 9: a number that follows the last run's end moves that end, any
  // other opens a new run. An empty list stays empty.
  const found: [number, number][] = [];
  for (const number of numbers) {
    const last = found.at(-1);
    if (last?.[1] === number - 1) last[1] = number;
    else found.push([number, number]);
  }
  return found.map(([first, last]) => (first === last ? first : [first, last]));
}
