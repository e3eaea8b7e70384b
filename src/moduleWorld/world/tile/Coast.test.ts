/*
 * Compares the painted coast with the real map beneath it: only water at the edges, and the map's
 * own pictures where the coast ends, so that no seam shows.
 */
import { expect, it } from 'vitest';
import { enterWorld } from '../../../../tests/kit/world';
import { Game } from '../../../script/Game';
import { Coast } from './Coast';

it('lays water around the world, and leaves the ground behind its shore as it is', async () => {
  await enterWorld();
  const { tileMap: map } = Game.CtrlMgr.CtrlWorld!.world!;
  const coast = new Coast(map);
  const layers = map.getLayerList().map(({ name }) => name);
  const on = (ground: Pick<Coast, 'getGridImage'>, gx: number, gy: number) =>
    layers.map((name) => ground.getGridImage(name, gx, gy));
  const { gridHeightCount: rows, gridWidthCount: columns } = map;
  // Exactly one picture may remain among all layers, so neither road nor things lie on the water.
  for (const [gx, gy] of [
    [0, 0],
    [columns - 1, 100],
    [100, 2],
    [100, rows - 1],
  ] as const)
    expect(on(coast, gx, gy).filter(Boolean)).toEqual([expect.stringContaining('/water_')]);
  // False means that the cell is at least 250 + 130 + 260 = 640 pixels from every edge.
  expect(coast.reaches(8, 20)).toBe(false);
  // Its innermost cells go over into those of the map
  for (let gy = 30; gy < 300; gy++) expect([gy, on(coast, 4, gy)]).toEqual([gy, on(map, 4, gy)]);
});
