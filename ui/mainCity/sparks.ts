import { column, skin, view } from '../blocks';
import type { Move } from '../blocks';

/** Milliseconds for which a spark flies, and between two of them. */
const FLIGHT = 700;
const GAP = 130;

/** How far each flies to the side. */
const SPARKS = { 火星1: -34, 火星2: 22, 火星3: -12, 火星4: 38, 火星5: -26, 火星6: 10 } as const;
type Spark = keyof typeof SPARKS;
const names = Object.keys(SPARKS) as Spark[];

const fly = (of: Spark, index: number): Move<Spark>[] => {
  const spark = { of, at: index * GAP };
  return [
    { ...spark, ms: FLIGHT, x: [0, SPARKS[of]], rotation: [0, 180] },
    { ...spark, ms: FLIGHT / 2, y: [0, -46], ease: 'quadOut' },
    { ...spark, at: spark.at + FLIGHT / 2, ms: FLIGHT / 2, y: [-46, -14], ease: 'quadIn' },
    { ...spark, ms: 60, alpha: [0, 1] },
    { ...spark, at: spark.at + FLIGHT * 0.6, ms: FLIGHT * 0.4, alpha: [1, 0] },
  ];
};

export default {
  /** Flies up from a building at work; its place is the middle of the ground. */
  组件_建筑工作中: view(
    { pivot: [0.5, 1], anchor: true, moves: { t0: names.flatMap(fly) }, always: 't0' },
    column(
      { width: 100, height: 120 },
      names.map((name) => skin(name, 'light.star', { alpha: 0, scale: 0.6, pin: { top: 48 }, pivot: [0.5, 0.5] })),
    ),
  ),
};
