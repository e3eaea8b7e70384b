/*
 * Checks that zones drawn by `drawZone` meet without a seam, by comparing the cells along their
 * borders as text. `tileAt` turns the layers of one cell into such a text, and `anyTiles` stands
 * in for the atlases' numbering, shared by all four zones.
 */
import { expect, it } from 'vitest';
import type { ZoneFile } from '../../src/moduleWorld/world/tile/TileMapItem';
import { COLUMNS, ROWS } from './cells';
import { drawZone } from './zones';

/** Takes any picture, each as a tile of its own. */
const anyTiles = new (class extends Map<string, number> {
  override get(picture: string): number {
    if (!this.has(picture)) this.set(picture, this.size + 1);
    return super.get(picture)!;
  }
})();

function tileAt({ layers }: ZoneFile, cell: number): string {
  const isOn = (run: number | readonly [number, number]): boolean =>
    typeof run === 'number' ? run === cell : run[0] <= cell && cell <= run[1];
  // Things may differ between zones. Obstacles count by layer name alone, because their tile is
  // the map's size plus one, and `anyTiles` can grow from one zone to the next.
  return layers
    .filter(({ name }) => name !== 'things' && name !== 'huangcheng_range2')
    .flatMap(({ name, gridRange }) =>
      Object.entries(gridRange).flatMap(([tile, runs]) =>
        runs.some(isOn) ? (name === 'x_block' ? name : `${name} ${tile}`) : [],
      ),
    )
    .join(', ');
}

it('draws zones whose ground goes on in any of their neighbours', () => {
  const zones = [1, 2, 3, 4].map((file) => drawZone(file, anyTiles, []));
  const [, green, , capital] = zones as [ZoneFile, ZoneFile, ZoneFile, ZoneFile];
  const columns = Array.from({ length: COLUMNS }, (_, column) => column);
  for (const row of [0, 1, ROWS - 2, ROWS - 1]) {
    const line = (zone: ZoneFile): string[] => columns.map((column) => tileAt(zone, row * COLUMNS + column));
    for (const zone of zones) expect(line(zone)).toEqual(line(green));
  }
  const rows = Array.from({ length: ROWS }, (_, row) => row);
  // Zones 1 and 3, whose climates have a cover, are not compared along the sides.
  for (const column of [0, COLUMNS - 1]) {
    const line = (zone: ZoneFile): string[] => rows.map((row) => tileAt(zone, row * COLUMNS + column));
    expect(line(capital)).toEqual(line(green));
  }
});
