/*
 * Checks TileMapUtil on small maps served through a replaced `host.fetch`: the geometry of cells
 * and footprints, the reading of layers and tiles, and loading that is late or damaged. Log lines
 * are collected in `lines` instead of being written. Reports are listened to during each test, and
 * one that a test doesn't expect fails it at the end.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { advance, expectReport } from '../../../tests/kit';
import { listen, stopListening } from '../../../tests/kit/reports';
import { host } from '../../engine';
import { logSink } from '../base/log';
import { TileMapUtil } from './TileMapUtil';

const { fetch } = host;
let lines: unknown[][];

beforeEach(() => {
  listen();
  lines = [];
  vi.spyOn(logSink, 'write').mockImplementation((...line) => void lines.push(line));
});

// Everything is put back before the expectation, so that a failure here leaves no replaced
// function to the next test.
afterEach(() => {
  host.fetch = fetch;
  vi.restoreAllMocks();
  expect(stopListening()).toEqual([]);
});

/** Each map has an address of its own, since grids stay for the whole run. */
function serve(address: string, map: object): Promise<TileMapUtil> {
  const size = { width: 50, height: '50', tilewidth: 128, tileheight: '64', tileset: [] };
  host.fetch = async () => Response.json({ map: { ...size, ...map } });
  return TileMapUtil.getOrCreate(address);
}

const tile = (id: number, width = 128) => ({ id, image: { source: `${id}.png`, width, height: 64 } });

// Cells are 128 x 64, so the map is (50 + 50) * 64 = 6400 wide and 100 * 32 = 3200 high. The edge
// of a diamond is sqrt(64² + 32²) = 71.554; the radii expected are half of it less 4, and for 2 x
// 3 cells the whole of it less 4.
it('measures the diamonds of a grid of 50 x 50 cells', async () => {
  const grid = await serve('numbers.json', {});
  const { mapWidth, mapHight, originX, gridBevelEdge } = grid;
  expect({ mapWidth, mapHight, originX }).toEqual({ mapWidth: 6400, mapHight: 3200, originX: 3200 });
  expect([gridBevelEdge, grid.getGridRadius(), grid.getBuildingRadius(2, 3)].map((each) => each.toFixed(3))).toEqual([
    '71.554',
    '31.777',
    '67.554',
  ]);

  // A middle lies at x = 3200 + (gx - gy) * 64 and y = 32 + (gx + gy) * 32: cell 49, 49 gives 3200
  // and 32 + 98 * 32 = 3168.
  for (const [gx, gy, x, y] of [
    [0, 0, 3200, 32],
    [1, 0, 3264, 64],
    [0, 1, 3136, 64],
    [49, 49, 3200, 3168],
  ] as const) {
    expect(grid.getMapPosByGridPos(gx, gy)).toEqual({ x, y });
    // Nearly in the corners of its diamond
    for (const [dx, dy] of [
      [0, 0],
      [-63, 0],
      [63, 0],
      [0, -31],
      [0, 31],
    ] as const)
      expect(grid.isMapPosInGrid(x + dx, y + dy, gx, gy), `${x + dx}, ${y + dy}`).toBe(true);
  }

  expect([grid.getGridIdByGridPos(3, 2), grid.getGridXById(103), grid.getGridYById(103)]).toEqual([103, 3, 2]);
  expect(grid.getGridIdByMapPos(3264, 64)).toBe(1);
  // Unchecked, column 50 of row 0 would give id 50, which is the first cell of row 1.
  expect([grid.getGridIdByGridPos(50, 0), grid.getGridIdByGridPos(-1, 0)]).toEqual([-1, -1]);
  expect(lines.map((line) => line[2])).toEqual(['getGridIdByGridPos gx:50 gy:0', 'getGridIdByGridPos gx:-1 gy:0']);
});

// With 3 x 1 cells a mix-up of w and h shows, which 2 x 2 would hide: the rectangle starts at 3200
// - 1 * 64 = 3136, and its middle is 3200 + (3 - 1) / 2 * 64 = 3264.
it.each([
  {
    w: 2,
    h: 2,
    rect: { x: 3072, y: 0, width: 256, height: 128 },
    middle: { x: 3200, y: 64 },
    corners: [
      { x: -128, y: 0 },
      { x: 128, y: 0 },
      { x: 0, y: -64 },
      { x: 0, y: 64 },
    ],
  },
  {
    w: 3,
    h: 1,
    rect: { x: 3136, y: 0, width: 256, height: 128 },
    middle: { x: 3264, y: 64 },
    corners: [
      { x: -128, y: -32 },
      { x: 128, y: 32 },
      { x: -64, y: -64 },
      { x: 64, y: 64 },
    ],
  },
])('measures a footprint of $w x $h cells', async ({ w, h, rect, middle, corners }) => {
  const grid = await serve('numbers.json', {});
  expect(grid.getGridRect(0, 0, w, h)).toEqual(rect);
  expect(grid.getGridRectCenterMapPos(0, 0, w, h)).toEqual(middle);
  const offsets = ['getMostLeftOffset', 'getMostRightOffset', 'getMostTopOffset', 'getMostBottomOffset'] as const;
  // The offsets share one point, so each is copied before the next call writes over it.
  expect(offsets.map((offset) => ({ ...grid[offset](w, h) }))).toEqual(corners);
});

// A gid is a set's `firstgid` plus the tile's id, so 2 is the second tile of the first set. A pair
// such as [5, 7] means the cells 5 to 7, both included. Cell 6 is claimed by 2 and 10 and goes to
// 10; gid 99 has no tile, so its cells stay empty.
it('knows which tiles lie on which cells', async () => {
  const grid = await serve('layers.json', {
    tileset: [
      { firstgid: 1, tile: [tile(0), { ...tile(1, 200), offsetx: '-4', offsety: '' }] },
      { firstgid: 10, tile: tile(0) },
    ],
    layer: [
      { name: 'my_test', gridRange: { 1: [0] } },
      { name: 'caodi_01', gridRange: { 10: [6], 2: [[5, 7], 9], 99: [[0, 4]] } },
      { name: 'block_grid12_b', gridRange: { 1: [0] } },
      { name: 'block_gridx', gridRange: { 1: [0] } },
    ],
  });
  const layers = grid.getTmLayerInfo();
  expect(Object.keys(layers)).toEqual(['caodi_01']);
  expect(layers['caodi_01']).toEqual({
    zOrder: 1,
    name: 'caodi_01',
    tmGridInfo: { 5: { gid: '2', id: 5 }, 6: { gid: '10', id: 6 }, 7: { gid: '2', id: 7 }, 9: { gid: '2', id: 9 } },
  });
  expect([0, 5, 8, undefined].map((id) => grid.isCaoDi(id))).toEqual([false, true, false, false]);
  expect(grid.getTmMassLayerInfoByMassId(12)).toMatchObject({ zOrder: 2, tmGridInfo: { 0: { gid: '1' } } });
  expect([{ ...grid.getTmBlockMassInfo() }, grid.getBlockMassIdByLayerName('block_grid12_b')]).toEqual([
    { 12: 'block_grid12_b' },
    12,
  ]);
  expect(lines).toEqual([['error', '地图障碍物信息错误: block_gridx']]);
  // Offsets arrive as text, and an empty one counts as 0. The size is given just for the tile that
  // differs from a cell's 128 x 64.
  expect([1, 2].map((gid) => grid.getGridImgInfoByImgId(gid))).toEqual([
    { source: '0.png', offsetx: 0, offsety: 0 },
    { source: '1.png', offsetx: -4, offsety: 0, width: 200, height: 64 },
  ]);
});

it('waits for a map that is missing, and loads it once for all who ask', async () => {
  const first = serve('late.json', {});
  const { fetch: answer } = host;
  let asked = 0;
  // Two requests are answered with 404 and the third with the map. The count stays at 3 although
  // three callers ask, the last of them after the load.
  host.fetch = async (...request) => (++asked < 3 ? new Response('', { status: 404 }) : answer(...request));
  const second = TileMapUtil.getOrCreate('late.json');
  await advance(2000);
  expect(await first).toBe(await second);
  expect(await TileMapUtil.getOrCreate('late.json')).toBe(await first);
  expect(asked).toBe(3);
  expectReport("Can't load late.json");
});

// The same address is served twice on purpose: a map that failed to be read must not be kept for
// later callers.
it('reads a map anew after one that was damaged', async () => {
  await expect(serve('damaged.json', { layer: [{ name: 'streets' }] })).rejects.toThrow(TypeError);
  expect((await serve('damaged.json', {})).mapWidth).toBe(6400);
});
