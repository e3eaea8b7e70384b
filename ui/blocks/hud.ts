import { column, icon, part, text } from '../language';
import type { BoxOptions, ChildOptions, Icon, Move, Piece } from '../language';

/** Large, in a lower corner of the screen: the way to where players go most. */
export const corner = <N extends string>(
  name: N,
  press: BoxOptions['press'],
  [picture, sign]: readonly [name: string, Icon],
  words: string,
  options?: ChildOptions,
): Piece<N> =>
  part(
    name,
    column({ press, width: 108, height: 114, pad: [6, 4, 6, 12], along: 'center', across: 'center' }, [
      icon(sign, 66, { name: picture }),
      text('title', 'label', words),
    ]),
    options,
  );

type Aside<N extends string> = Record<'t0' | 't1', Move<N>[]>;

/** How a part of the HUD leaves the map to the player, and how it comes back: by so many pixels, as a whole or some children. */
export function aside<N extends string = never>(x: number, y: number, ...children: readonly N[]): Aside<N> {
  const each = (move: Move<N>): Move<N>[] => (children.length ? children.map((of) => ({ ...move, of })) : [move]);
  return {
    t0: each({ ms: 250, x: [0, x], y: [0, y], ease: 'quadIn' }),
    t1: each({ ms: 250, x: [x, 0], y: [y, 0], ease: 'quadOut' }),
  };
}

/** Children that leave in different directions. */
export const apart = <N extends string>(...ways: readonly Aside<N>[]): Aside<N> => ({
  t0: ways.flatMap(({ t0 }) => t0),
  t1: ways.flatMap(({ t1 }) => t1),
});
