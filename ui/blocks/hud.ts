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

/** How a part of the HUD leaves the map to the player, and how it comes back: by so many pixels. */
export const aside = <N extends string = never>(x: number, y: number, of?: N): Record<'t0' | 't1', Move<N>[]> => ({
  t0: [{ of, ms: 250, x: [0, x], y: [0, y], ease: 'quadIn' }],
  t1: [{ of, ms: 250, x: [x, 0], y: [y, 0], ease: 'quadOut' }],
});
