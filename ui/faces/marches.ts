import { clip, column, frames } from '../blocks';
import type { Clip, Package } from '../blocks';

/** By the `iconId` of the looks that players choose. */
const LOOKS = { 1: 'infantry', 2: 'machines', 3: 'air' } as const;

/** Directions go clockwise from 1, down the screen. */
const DIRECTIONS = [1, 2, 3, 4, 5, 6, 7, 8];

/** From one to the next: machines are longer than soldiers, and wings wider. */
const GAPS = { infantry: 38, machines: 60, air: 64 };

/** Soldiers who walk one behind the other, those in front last: places on the screen. */
function file(direction: number, gap: number): { left: number; top: number }[] {
  const angle = ((direction + 1) * Math.PI) / 4;
  return [-gap, 0, gap]
    .map((way) => ({ left: Math.round(Math.cos(angle) * way), top: Math.round(Math.sin(angle) * way) }))
    .sort((a, b) => a.top - b.top);
}

/** Armies on their way over the map. Their place is the middle of the ground below them. */
export const packages: Record<string, Package> = Object.fromEntries(
  Object.entries(LOOKS).flatMap(([look, kind]) =>
    DIRECTIONS.map((direction) => {
      const name = `soldier_march_${look}_${direction}`;
      const figure = (child: string) => clip(child, `ui://${name}/行军` as Clip, { pin: {}, pivot: [0.5, 0.5], scale: 0.75 });
      return [
        name,
        {
          行军: frames('march', `march_${kind}_${direction % 8}_`, 110),
          com_0: column(
            { width: 0, height: 0 },
            file(direction, GAPS[kind]).map((pin, i) => column({ width: 0, height: 0, pin }, [figure(`ani_${i + 1}`)])),
          ),
          // Where there is room for one only
          com_1: column({ width: 0, height: 0 }, [figure('ani_1')]),
        },
      ];
    }),
  ),
);
