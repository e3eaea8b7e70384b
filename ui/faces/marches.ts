import { clip, column, frames } from '../blocks';
import type { Clip, Package } from '../blocks';

/** By the `iconId` of the looks that players choose. */
const LOOKS = { 1: 'infantry', 2: 'machines', 3: 'air' };

/** Directions go clockwise from 1, down the screen. */
const DIRECTIONS = [1, 2, 3, 4, 5, 6, 7, 8];

/** From one soldier to the next. */
const GAP = 38;

/** Soldiers who walk one behind the other, those in front last: places on the screen. */
function file(direction: number): { left: number; top: number }[] {
  const angle = ((direction + 1) * Math.PI) / 4;
  return [-GAP, 0, GAP]
    .map((way) => ({ left: Math.round(Math.cos(angle) * way), top: Math.round(Math.sin(angle) * way) }))
    .sort((a, b) => a.top - b.top);
}

/** Armies on their way over the map. Their place is the middle of the ground below them. */
export const packages: Record<string, Package> = Object.fromEntries(
  Object.entries(LOOKS).flatMap(([look, kind]) =>
    DIRECTIONS.map((direction) => {
      const name = `soldier_march_${look}_${direction}`;
      return [
        name,
        {
          行军: frames('march', `march_${kind}_${direction % 8}_`, 110),
          com_0: column(
            { width: 0, height: 0 },
            file(direction).map((pin, i) =>
              column({ width: 0, height: 0, pin }, [
                clip(`ani_${i + 1}`, `ui://${name}/行军` as Clip, { pin: {}, pivot: [0.5, 0.5], scale: 0.75 }),
              ]),
            ),
          ),
        },
      ];
    }),
  ),
);
