import { pages, part, picture, row, view } from '../blocks';
import type { Move, Picture, Piece } from '../blocks';

/** Garden box, park box, palace box. */
export const 宝箱_类型 = pages('宝箱_类型', '0', '1', '2');

const WIDTH = 300;
const HEIGHT = 262;

type Part = 'front' | 'lid' | 'inside';

const drawn = (name: string, of: Part, top: number, pivot: [number, number]): Piece =>
  picture<string>(`box/${of}Wood` satisfies Picture, undefined, {
    name,
    pin: { left: 0, top },
    pivot,
    when: [
      [宝箱_类型('1'), { picture: `box/${of}Iron` }],
      [宝箱_类型('2'), { picture: `box/${of}Gold` }],
    ],
  });

const moves: Record<'rest' | 'open', Move[]> = {
  /** Something in it wants out. */
  rest: [
    { of: '内盖', ms: 0, scaleY: [0, 0] },
    { at: 1800, ms: 90, rotation: [0, -2.5], times: 4, yoyo: true, ease: 'sineInOut' },
    { of: '盖', at: 1800, ms: 90, y: [0, -7], times: 4, yoyo: true, ease: 'sineInOut' },
    { at: 2500, mark: 'rested' },
  ],
  /** The lid turns up around its hinge, until its inside is seen. */
  open: [
    { ms: 90, scaleY: [1, 0.88] },
    { at: 90, ms: 220, scaleY: [0.88, 1], ease: 'backOut' },
    { of: '盖', at: 90, ms: 70, scaleY: [1, 0], ease: 'quadIn' },
    { of: '内盖', at: 160, ms: 160, scaleY: [0, 1], ease: 'backOut' },
  ],
};

/** The box that is chosen. It opens as "open" is played. */
export const chest = <N extends string>(name: N, { rests = false } = {}): Piece<N> =>
  part(
    name,
    view(
      { moves, always: rests ? 'rest' : undefined },
      row({ width: WIDTH, height: HEIGHT }, [
        drawn('内盖', 'inside', 6, [0.5, 1]),
        drawn('箱', 'front', 84, [0.5, 1]),
        drawn('盖', 'lid', 12, [0.5, 0]),
      ]),
    ),
    { pivot: [0.5, 1] },
  );
