import { column, flash, glow, icon, row, scatter, skin, strike, view } from '../blocks';
import type { Move, Piece } from '../blocks';

/** Milliseconds in which the hammer rises and comes down, from one blow to the next, and between those that go on for hours. */
const SWING = 240;
const BLOW = 330;
const REST = 800;

/** Held at the lower left, its head hits the middle. */
const hammer = (name: string): Piece =>
  row({ width: 0, height: 0, pin: { left: -116, top: -62 } }, [icon('build', 150, { name, pivot: [0.13, 0.87] })]);

const swing = (at: number): Move<never>[] => [
  { at, ms: SWING * 0.6, rotation: [0, -45], ease: 'quadOut' },
  { at: at + SWING * 0.6, ms: SWING * 0.4, rotation: [-45, 28], ease: 'quadIn' },
  { at: at + SWING, ms: BLOW - SWING, rotation: [28, 0], ease: 'quadOut' },
];

const SPARK = ['star', 34, 34, 'gold'] as const;
const sparks = (after: number, count: number, far: number) => [
  flash(['glow', 260, 220, 'gold'], [0.3, 1], { after, ms: 220 }),
  ...scatter(SPARK, count, far, { after, ms: 420 }),
];

export default {
  // Two blows, the second one harder
  特效_锤击: strike(
    {
      piece: hammer,
      moves: [
        ...[0, BLOW].flatMap((at) => [...swing(at), { at: at + SWING, mark: 'blow' }]),
        { at: 2 * BLOW, ms: 120, alpha: [1, 0] },
      ],
    },
    sparks(SWING, 6, 120),
    glow('gold', 420, { after: BLOW + SWING, ms: 340 }),
    scatter(SPARK, 12, 210, { after: BLOW + SWING, ms: 340 }),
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
