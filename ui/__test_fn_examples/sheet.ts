/*
 * Lays out the captioned rows on a board that the other files of this folder share; having no
 * default export, it adds no item to their package.
 */
import { column, row, text } from '../blocks';
import type { Piece, Pieces } from '../blocks';

export const sheet = <N extends string>(...examples: Pieces<N>): Piece<N> =>
  column({ skin: 'panel.board', width: 620, gap: 16 }, examples);

/** What it shows, and the thing itself. */
export const example = <N extends string>(caption: string, ...things: Pieces<N>): Piece<N> =>
  row({ gap: 16 }, [text('', 'note', caption, { width: 190, wrap: true, ink: 'inkSoft' }), row({ grow: 1, gap: 12 }, things)]);
