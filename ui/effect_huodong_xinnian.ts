import { column, skin, view } from './blocks';
import type { Move, Piece } from './blocks';

/** Rockets: where they burst over the middle of a city, how large, in what colour, and after how many milliseconds. */
const ROCKETS = [
  [-70, -150, 1, 'gold', 0],
  [60, -190, 1.3, 'bad', 450],
  [0, -120, 0.9, 'link', 900],
  [95, -110, 0.8, 'good', 1300],
] as const;
const ROUND = 1800;

type Rocket = (typeof ROCKETS)[number];
type Star = `花${number}`;

/** Over and over again. */
const burst = ([, , size, , at]: Rocket, i: number, larger = 1): Move<Star>[] => [
  { of: `花${i}`, at, ms: ROUND, scale: [0.1, size * larger], ease: 'cubicOut', times: -1 },
  { of: `花${i}`, at, ms: ROUND, alpha: [1, 0], ease: 'quadIn', times: -1 },
];
const star = ([, , , color]: Rocket, i: number, left: number, top: number): Piece<Star> =>
  skin(`花${i}`, 'rays', { width: 150, height: 150, color, pivot: [0.5, 0.5], pin: { left: left - 75, top: top - 75 } });

/** Where they burst over the whole screen. */
const SKY = [
  [150, 330],
  [470, 260],
  [320, 520],
  [200, 760],
  [500, 690],
  [330, 200],
] as const;
const rocketAt = (i: number): Rocket => ROCKETS[i % ROCKETS.length]!;

export default {
  组件_世界_春节烟花特效: view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      moves: {
        t0: ROCKETS.flatMap((rocket, i) => burst(rocket, i)),
      },
      always: 't0',
    },
    column(
      { width: 2, height: 2 },
      ROCKETS.map((rocket, i) => star(rocket, i, rocket[0], rocket[1])),
    ),
  ),
  组件_世界_燃放烟花: view(
    { moves: { t0: SKY.flatMap((_, i) => burst(rocketAt(i), i, 3)) } },
    column(
      { width: 640, height: 1136 },
      SKY.map(([x, y], i) => star(rocketAt(i), i, x, y)),
    ),
  ),
};
