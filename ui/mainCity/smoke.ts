import { column, rectangle, view } from '../blocks';
import type { Move } from '../blocks';

/** Milliseconds in which a cloud rises, and between two of them. */
const RISE = 1500;
const GAP = 500;

const CLOUDS = ['云1', '云2', '云3'] as const;

/** Larger and fainter on its way. */
const rise = (of: (typeof CLOUDS)[number], index: number): Move<typeof of>[] => [
  { of, at: index * GAP, ms: RISE, scale: [0.4, 1.5], x: [0, 14], y: [0, -70], ease: 'sineOut' },
  { of, at: index * GAP, ms: 200, alpha: [0, 0.85] },
  { of, at: index * GAP + 200, ms: RISE - 200, alpha: [0.85, 0], ease: 'quadIn' },
];

export default {
  /** Comes out of the chimneys of a building; its place is the middle of the ground. */
  组件_建筑工作中: view(
    { pivot: [0.5, 1], anchor: true, moves: { t0: CLOUDS.flatMap(rise) } },
    column(
      { width: 60, height: 160 },
      CLOUDS.map((name) =>
        rectangle(name, { fill: 'paper', corner: 13, width: 26, height: 26, alpha: 0, pivot: [0.5, 0.5], pin: { top: 30 } }),
      ),
    ),
  ),
};
