import { column, skin, view } from './blocks';
import type { Move } from './blocks';

/** Rockets: where they burst over the middle of a city, how large, in what colour, and after how many milliseconds. */
const ROCKETS = [
  [-70, -150, 1, 'gold', 0],
  [60, -190, 1.3, 'bad', 450],
  [0, -120, 0.9, 'link', 900],
  [95, -110, 0.8, 'good', 1300],
] as const;
const ROUND = 1800;

export default {
  组件_世界_春节烟花特效: view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      moves: {
        t0: ROCKETS.flatMap(([, , size, , at], i): Move<`花${number}`>[] => [
          { of: `花${i}`, at, ms: ROUND, scale: [0.1, size], ease: 'cubicOut', times: -1 },
          { of: `花${i}`, at, ms: ROUND, alpha: [1, 0], ease: 'quadIn', times: -1 },
        ]),
      },
      always: 't0',
    },
    column(
      { width: 2, height: 2 },
      ROCKETS.map(([x, y, , color], i) =>
        skin(`花${i}`, 'rays', { width: 150, height: 150, color, pivot: [0.5, 0.5], pin: { left: x - 75, top: y - 75 } }),
      ),
    ),
  ),
};
