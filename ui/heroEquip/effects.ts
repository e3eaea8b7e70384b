import { column, flash, glow, icon, row, scatter, skin, strike, view } from '../blocks';
import type { Move, Piece } from '../blocks';

/** Milliseconds in which the hammer rises and comes down. */
const SWING = 260;
/** Until the next blow. */
const REST = 800;
/** It turns around the end of its handle, to the lower right of what it hits. */
const HAMMER = 150;

const hammer = (name: string): Piece =>
  row({ width: 0, height: 0, pin: { left: -10, top: -100 } }, [icon('build', HAMMER, { name, pivot: [0.9, 0.9] })]);

const swing = (at: number): Move<never>[] => [
  { at, ms: SWING * 0.6, rotation: [0, 50], ease: 'quadOut' },
  { at: at + SWING * 0.6, ms: SWING * 0.4, rotation: [50, -20], ease: 'quadIn' },
  { at: at + SWING, ms: 90, rotation: [-20, 0], ease: 'quadOut' },
];

const SPARK = ['star', 34, 34, 'gold'] as const;
const sparks = (after: number, count: number, far: number) => [
  flash(['glow', 260, 220, 'gold'], [0.3, 1], { after, ms: 220 }),
  ...scatter(SPARK, count, far, { after, ms: 420 }),
];

export default {
  // Three blows, the last one the hardest. Each begins when the one before has rebounded
  特效_锤击: strike(
    { piece: hammer, moves: [...swing(0), ...swing(350), ...swing(700), { at: 1050, ms: 80, alpha: [1, 0] }] },
    sparks(SWING, 6, 110),
    sparks(350 + SWING, 6, 130),
    glow('gold', 420, { after: 700 + SWING, ms: 360 }),
    scatter(SPARK, 12, 210, { after: 700 + SWING, ms: 420 }),
  ),
  // While something is being made
  特效_锻打: view(
    {
      moves: {
        t0: [
          ...swing(0).map((move): Move => ({ ...move, of: '锤' })),
          { of: '光', at: SWING, ms: REST, alpha: [0.9, 0], scale: [0.5, 1], ease: 'quadOut' },
        ],
      },
      always: 't0',
    },
    column({ width: 0, height: 0 }, [
      skin('光', 'light.glow', { width: 240, height: 220, color: 'gold', pin: { left: -120, top: -110 }, pivot: [0.5, 0.5] }),
      hammer('锤'),
    ]),
  ),
};
