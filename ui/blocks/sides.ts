import { column, loader, row, text, view } from '../language';
import type { ChildOptions, Piece, Pieces, View } from '../language';
import { badge } from './signs';

/** Room of a button in a column at the edge of the screen. Neighbours share 10 pixels in both directions. */
const ROOM = { width: 94, height: 108 } as const;
const SIGN = 64;

/** A word on the map itself: dark around, so that it can be read on any ground. */
export const mapWord = <N extends string>(name: N, words = '', options: ChildOptions = {}): Piece<N> =>
  text(name, 'number', words, { size: 18, on: 'pill', ...options });

interface Side<N extends string> {
  /** Below and above the sign. */
  behind?: Pieces<N>;
  front?: Pieces<N>;
}

/** A round button at the edge of the screen, for `SideColumn`: a sign that code brings, its badge, and a word below. */
export const sideButton = <N extends string = never>({ behind = [], front = [] }: Side<N> = {}): View =>
  view(
    { as: { kind: 'button', shrinks: true } },
    column({ ...ROOM, across: 'center', gap: 1 }, [
      ...behind,
      row({ skin: 'button.round.normal', width: SIGN }, [loader('图片_icon', 41), ...front, badge()]),
      mapWord('title', '', { maxWidth: ROOM.width - 6 }),
    ]),
  );
