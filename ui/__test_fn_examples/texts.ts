/*
 * Shows how texts shrink, wrap, take ink, markup and variables, and how inputs limit what is
 * written. Pieces with names, such as "markup", "variables" and "written", are there for code to
 * fill or read.
 */
import { column, digits, input, rich, row, text } from '../blocks';
import { example, sheet } from './sheet';

/**
 * Its first 43 characters end with "dog", before the comma, which gives the example of a single
 * line a whole sentence.
 */
const FOX = 'The quick brown fox jumps over the lazy dog, and then it jumps once more';

/**
 * The wrapped texts differ only in height: without one the row grows with the words, with 76 the
 * words have to shrink.
 */
export default {
  texts: sheet(
    example('A line shrinks to its room', text('', 'label', FOX.slice(0, 43), { grow: 1 })),
    example('A wrapped text pushes what follows', text('', 'body', FOX, { wrap: true, grow: 1 })),
    example('With a fixed height it shrinks, too', text('', 'heading', FOX, { wrap: true, grow: 1, height: 76 })),
    example('Ink for what says something', text('', 'label', '+12%', { ink: 'good' }), text('', 'label', '-8%', { ink: 'bad' })),
    example('Markup and pictures', rich('markup', 'body', '', { wrap: true, grow: 1 })),
    example('Variables that code fills', text('variables', 'body', '{done} of {all} done')),
    example('A font of pictures', digits('digits', 'ui://krogau3kx016nbhzp', '12,345')),
  ),
  inputs: sheet(
    example('One line', row({ skin: 'field.normal', grow: 1 }, [input('name', 'body', 'Your name', { grow: 1, maxLength: 12 })])),
    example(
      'Digits only',
      row({ skin: 'field.normal', width: 140 }, [input('amount', 'number', '0', { grow: 1, restrict: '0-9' })]),
    ),
    example('Hidden', row({ skin: 'field.normal', grow: 1 }, [input('secret', 'body', 'Password', { grow: 1, password: true })])),
    example(
      'Several lines',
      column({ skin: 'field.normal', grow: 1 }, [input('letter', 'body', 'Your letter', { height: 110, multiline: true })]),
    ),
    example('What was written', text('written', 'body', '', { wrap: true, grow: 1 })),
  ),
};
