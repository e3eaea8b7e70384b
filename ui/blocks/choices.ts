/*
 * Builds the pieces a player taps to choose or to go somewhere. Each builder wraps its row or
 * column in `part` under the caller's name. Checkbox, toggle and switch row take their chosen look
 * from a page condition declared just above them, and nothing here turns those pages.
 */
import { column, icon, loader, pages, part, row, skin, text, view } from '../language';
import type { ChildOptions, Icon, Ink, Piece, Shown } from '../language';
import { badge } from './signs';

/**
 * The set and one of its pages share a name, so 勾选('勾选') is the condition for the ticked page. On
 * 不勾选 it fails and 'checkbox.off' stays.
 */
const 勾选 = pages('勾选', '不勾选', '勾选');

/** A box to tick, with its words. */
export const checkbox = <N extends string>(
  name: N,
  words: string,
  { ink = 'inkSoft', ...options }: ChildOptions<'pages'> & { ink?: Ink } = {},
): Piece<N> =>
  part(
    name,
    view(
      { as: { kind: 'button' } },
      row({ gap: 12 }, [
        skin('', 'checkbox.off', { when: [[勾选('勾选'), { skin: 'checkbox.on' }]] }),
        text('', 'note', words, { ink }),
      ]),
    ),
    { self: 'start', ...options },
  );

/**
 * Only 是 has an entry in `when`; on 否 the row keeps what `press: 'toggle'` gives it.
 */
const 选中 = pages('选中', '否', '是');

/** One of two to four short choices. */
export const toggle = <N extends string>(name: N, words: string, options?: ChildOptions): Piece<N> =>
  part(
    name,
    row({ press: 'toggle', height: 58, minWidth: 110, along: 'center', when: [[选中('是'), { skin: 'toggle.on' }]] }, [
      text('title', 'label', words),
    ]),
    options,
  );

/**
 * 开 swaps only the switch at the end, while the row stays 'row.odd'. Without a note, `note &&`
 * leaves an empty entry instead of a text.
 */
const 状态 = pages('状态', '关', '开');

/** A setting that is on or off, tapped as a whole. */
export const switchRow = <N extends string>(name: N, sign: Icon, words: string, note?: string): Piece<N> =>
  part(
    name,
    view(
      { as: { kind: 'button' } },
      row({ skin: 'row.odd', minHeight: 72, gap: 14 }, [
        icon(sign, 40),
        column({ grow: 1, gap: 2 }, [
          text('title', 'label', words),
          note && text('', 'note', note, { ink: 'inkSoft', wrap: true }),
        ]),
        skin('', 'switch.off', { when: [[状态('开'), { skin: 'switch.on' }]] }),
      ]),
    ),
    { self: 'stretch' },
  );

/** A card with a picture that leads somewhere. */
export const choice = <N extends string>(name: N, shows: Shown, words: string, options?: ChildOptions): Piece<N> =>
  part(
    name,
    column({ press: 'card', minHeight: 150, gap: 8, along: 'center', across: 'center' }, [
      loader('icon', 76, { shows }),
      text('title', 'label', words),
      badge(),
    ]),
    options,
  );
