import { clip, column, frames } from '../blocks';
import type { Clip, Package } from '../blocks';

/** By the `iconId` of the looks that players choose. */
const LOOKS = { 1: 'infantry', 2: 'machines', 3: 'air' };

/** Directions go clockwise from 1, down the screen. */
const DIRECTIONS = [1, 2, 3, 4, 5, 6, 7, 8];

/** Armies on their way over the map. Their place is the middle of the ground below them. */
export const packages: Record<string, Package> = Object.fromEntries(
  Object.entries(LOOKS).flatMap(([look, kind]) =>
    DIRECTIONS.map((direction) => {
      const name = `soldier_march_${look}_${direction}`;
      return [
        name,
        {
          行军: frames('march', `march_${kind}_${direction % 8}_`, 110),
          com_0: column({ width: 0, height: 0 }, [clip('ani_1', `ui://${name}/行军` as Clip, { pin: {} })]),
        },
      ];
    }),
  ),
);
