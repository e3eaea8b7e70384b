import { column, picture, view } from './blocks';
import type { Move, Piece } from './blocks';

/** Blades of grass, how far they fly and how they turn. */
const BLADES: readonly (readonly [name: string, x: number, y: number, turn: number])[] = [
  ['草1', -34, -30, -50],
  ['草2', -10, -46, -15],
  ['草3', 16, -44, 20],
  ['草4', 38, -26, 55],
];

const blade = (name: string): Piece =>
  picture('effect_dianji/blade', undefined, { name, pin: { left: -8, top: -20 }, pivot: [0.5, 1] });

export default {
  // A tap on grass, around the component's place
  组件_特效_点击效果: view(
    {
      moves: {
        t0: [
          { of: '圈', ms: 350, scale: [0.15, 0.7], alpha: [1, 0], ease: 'quadOut' },
          ...BLADES.flatMap(([of, x, y, turn]): Move[] => [
            { of, ms: 220, x: [0, x], y: [0, y], rotation: [0, turn], ease: 'quadOut' },
            { of, at: 220, ms: 200, x: [x, x * 1.3], y: [y, y + 26], alpha: [1, 0], ease: 'quadIn' },
          ]),
        ],
      },
    },
    column({ width: 0, height: 0 }, [
      picture('effect_dianji/ring', undefined, { name: '圈', pin: { left: -64, top: -48 }, pivot: [0.5, 0.5] }),
      ...BLADES.map(([name]) => blade(name)),
    ]),
  ),
};
