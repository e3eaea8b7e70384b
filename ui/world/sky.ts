import { column, picture, view } from '../blocks';

/** Shades of clouds: where they come in, how large they are, and the milliseconds that they take to cross the screen. */
const CLOUDS = [
  ['云1', 120, 1.2, 52_000],
  ['云2', 520, 0.9, 67_000],
  ['云3', 860, 1.4, 60_000],
] as const;
/** From beyond one edge of the widest screen to beyond the other. */
const WAY = 1700;

export default {
  组件_顶部环境效果_世界: view(
    {
      moves: {
        t0: CLOUDS.map(([of, , , ms]) => ({ of, ms, x: [0, WAY], ease: 'linear', times: -1 })),
      },
      always: 't0',
    },
    column(
      { width: 640, height: 1136 },
      CLOUDS.map(([name, top, size]) =>
        picture('world/cloudShade', 520 * size, { name, alpha: 0.9, pin: { left: -520 * size - 110, top } }),
      ),
    ),
  ),
};
