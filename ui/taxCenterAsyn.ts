import { column, icon, view } from './blocks';
import type { Move, Piece, View } from './blocks';

type Point = readonly [x: number, y: number];

// Where coins jump from the middle, in pixels
const FEW: readonly Point[] = [
  [-120, -70],
  [90, -100],
  [-60, -110],
  [130, -60],
];
const MANY: readonly Point[] = [...FEW, [-170, -40], [170, -40], [-100, -120], [40, -125], [-20, -130]];

/** Milliseconds of a jump, and how far below the middle it ends. */
const RISE = 260;
const FALL = 340;
const GROUND = 60;

const coin = (_: unknown, i: number): Piece => icon('gold', 42, { name: `金币${i}`, pin: {}, pivot: [0.5, 0.5], alpha: 0 });

/** Coins jump, one so many milliseconds after the other. */
const coins = (places: readonly Point[], apart: number, pause = 0): View =>
  view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      moves: {
        t0: [
          ...places.flatMap(([x, y], i): Move[] => {
            const [of, at] = [`金币${i}`, i * apart];
            return [
              { of, at, ms: RISE + FALL, x: [0, x], ease: 'linear' },
              { of, at, ms: RISE, y: [0, y], ease: 'quadOut' },
              { of, at: at + RISE, ms: FALL, y: [y, GROUND], ease: 'quadIn' },
              { of, at, ms: 60, alpha: [0, 1] },
              { of, at: at + RISE + FALL - 120, ms: 120, alpha: [1, 0] },
            ];
          }),
          { at: places.length * apart + RISE + FALL + pause, mark: '完' },
        ],
      },
    },
    column({ width: 400, height: 200 }, places.map(coin)),
  );

export default {
  组件_特效_税收中心_收割: coins(FEW, 500, 600),
  组件_特效_税收中心_快速收割: coins(MANY, 30),
};
