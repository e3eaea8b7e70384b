/*
 * Builds a TileMap from two small zone files and a made-up zone table, and checks its arithmetic
 * by hand-worked numbers: cells and points, footprints, zones, the order of layers and the ground
 * itself. Every test gets a new map of 8 x 8 zones with 40 x 80 cells each. Since the map's points
 * are shared, they are compared at once or copied.
 */
import { beforeEach, expect, it } from 'vitest';
import { useTables } from '../../../../tests/kit/tables';
import { TileMap } from './TileMap';
import { TileMapItem } from './TileMapItem';
import type { ZoneFile } from './TileMapItem';

const IMAGES = { 'land.tsx': { 0: { image: { source: 'land/a.png' } }, 6: { image: { source: 'land/b.png' } } } };
/**
 * The keys of gridRange are tile numbers, which count from firstgid: 7 is picture 6 of the set,
 * b.png, and 0 is no tile. The values are places in the zone, row by row, alone or as pairs of
 * first and last: with 40 columns, 40 and 41 are the first two cells of the second row.
 */
const FILE: ZoneFile = {
  width: '40',
  height: 80,
  tilewidth: 128,
  tileheight: 96,
  tilesets: [
    { firstgid: 1, source: '../sets/land.tsx' },
    { firstgid: 900, source: 'img_block.tsx' },
  ],
  layers: [
    { name: 'ground', gridRange: { 7: [3, [10, 12]], 0: [5] } },
    { name: 'x_block', gridRange: { 900: [20, [40, 41]] } },
    { name: 'huangcheng_range2', gridRange: { 900: [[20, 22]] } },
  ],
};

let map: TileMap;

beforeEach(() => {
  // Row and column both count from 1: place 0 gives 1001, place 19 gives 3004, place 63 gives
  // 8008.
  const ids = Array.from({ length: 64 }, (_, i) => 1000 * (Math.floor(i / 8) + 1) + (i % 8) + 1);
  useTables({ RefWorldZone: ids.map((id) => ({ id, mapId: id === 8008 ? 2 : 1 })) });
  // Only zone 8008 uses this second file, which has a road but no ground.
  const late = { ...FILE, layers: [{ name: 'road', gridRange: { 1: [0] } }] };
  map = new TileMap(new Map([FILE, late].map((file, i) => [i + 1, new TileMapItem(file, IMAGES)])));
});

it('finds the middle of each cell, and the cell at each point', () => {
  // For 10, 20 this is 10.5 x 128 = 1344 and 21 x 48 = 1008. An odd row adds another half cell to
  // x.
  for (const [gx, gy, x, y] of [
    [0, 0, 64, 48],
    [0, 1, 128, 96],
    [3, -1, 384, 0],
    [10, 20, 1344, 1008],
    [319, 639, 40_960, 30_720],
  ] as const) {
    expect(map.getMapPosByGridPos(gx, gy), `${gx}, ${gy}`).toEqual({ x, y });
    if (gy < 0) continue;
    // Nearly in the corners of its diamond
    for (const [dx, dy] of [
      [0, 0],
      [-63, 0],
      [63, 0],
      [0, -47],
      [0, 47],
    ] as const)
      expect(map.getGridPosByMapPos(x + dx, y + dy), `${x + dx}, ${y + dy}`).toEqual({ x: gx, y: gy });
  }
  // Between two cells it is the one in the even row; above all cells there is none
  expect({ ...map.getGridPosByMapPos(96, 72) }).toEqual({ x: 0, y: 0 });
  // The corner is outside the diamond of cell 0, 0, as 0.5 + 0.5 exceeds 0.5, so the odd rows are
  // tried: 2 x floor(-48 / 96) + 1 = -1.
  expect(map.getGridPosByMapPos(0, 0).y).toBe(-1);
  expect([map.mapWidth, map.mapHeight]).toEqual([41_024, 30_768]);
});

it('knows the cells of what is larger than one', () => {
  const cells = (gy: number, size: number): string =>
    map
      .getTlPosition(10, gy, size)
      .map((cell) => `${cell.gx},${cell.gy}`)
      .join(' ');
  // Odd rows lie half a cell further right. Below 10, 20 are therefore columns 10 and 9, but below
  // 10, 21 they are 11 and 10.
  expect([cells(20, 1), cells(20, 2), cells(21, 2)]).toEqual(['10,20', '10,20 10,21 9,21 10,22', '10,21 11,22 10,22 10,23']);
  // Copied, because the next call may write over the shared point.
  const middle = { ...map.getMapPosByGridPos(10, 22) };
  expect(map.getGridRectCenterMapPos(10, 20, 3, 3)).toEqual(middle);
  const { x, y } = map.getMapPosByGridPos(10, 20);
  // Two cells side by side along a diagonal span three half cells each way: 3 x 64 and 3 x 48.
  expect(map.getGridRect(10, 20, 2, 1)).toEqual({ x: x - 64, y: y - 48, width: 192, height: 144 });
  expect(map.getMostRightOffset(2, 1)).toEqual({ x: 96, y: 24 });
});

it('divides the world into zones', () => {
  const zoneOf = (gx: number, gy: number): number => map.getWorldZoneIdByMapXy(gx, gy);
  expect([zoneOf(0, 0), zoneOf(40, 0), zoneOf(0, 80), zoneOf(-1, 5), zoneOf(5, -1)]).toEqual([1001, 1002, 2001, 0, 0]);
  expect([1001, 4005, 8008].map((zone) => map.getAdjacentTlWorldZoneId(zone))).toEqual([
    [1002, 2001],
    [4004, 4006, 3005, 5005],
    [8007, 7008],
  ]);
  const borders = [2, 40, 41, 280, 317, 318].flatMap((gx) => [0, 2, 80, 81, 82, 638].map((gy) => [gx, gy] as const));
  // Rows at a multiple of 80 are borders in full, columns at a multiple of 40 only in even rows,
  // so 40,81 is missing. Columns from 318 and rows up to 2 or from 638 are too near the edge.
  expect(borders.filter(([gx, gy]) => map.isZoneBorder(gx, gy)).join(' ')).toBe('2,80 40,80 40,82 41,80 280,80 280,82 317,80');
});

it('stacks the layers of all files as each file does', () => {
  const files = ['ground road trees', 'ground lakes road trees'].map((names) => ({
    ...FILE,
    layers: names.split(' ').map((name) => ({ name, gridRange: {} })),
  }));
  map = new TileMap(new Map(files.map((file, i) => [i + 1, new TileMapItem(file, IMAGES)])));
  // Road and lakes each come second in their own file. On such a tie the sort keeps the order in
  // which names were met, and the first file was met first.
  expect(map.getLayerList().map(({ name }) => name)).toEqual(['ground', 'road', 'lakes', 'trees']);
});

it('has the same ground in zones that share a file', () => {
  const picture = 'res/public/land/b.png';
  for (const [gx, gy] of [
    [0, 0],
    [40, 0],
    [0, 80],
  ] as const) {
    const ground = [3, 5, 9, 10, 12].map((column) => map.getGridImage('ground', gx + column, gy));
    expect(ground).toEqual([picture, undefined, undefined, picture, picture]);
    expect([map.isBlock(gx, gy + 1), map.isBlock(gx + 1, gy + 1), map.isBlock(gx + 2, gy + 1)]).toEqual([true, true, false]);
    // What is blocked anyway is no danger
    expect([20, 21, 23].map((column) => map.isHuangChengBlock(gx + column, gy))).toEqual([false, true, false]);
  }
  expect(map.getLayerList()).toEqual([
    { name: 'ground', zOrder: 0 },
    { name: 'road', zOrder: 0 },
  ]);
  // Cell 280, 560 is the first of zone 8008, as 7 x 40 = 280 and 7 x 80 = 560.
  expect([map.getGridImage('road', 280, 560), map.getGridImage('ground', 283, 560)]).toEqual([
    'res/public/land/a.png',
    undefined,
  ]);
  // Row 640 would belong to a ninth row of zones, for which the list has no entry, so it counts as
  // blocked.
  expect([map.getGridImage('ground', 320, 0), map.isBlock(0, 640), map.isBlock(-1, 0)]).toEqual([undefined, true, true]);
});
