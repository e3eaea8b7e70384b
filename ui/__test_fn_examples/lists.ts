/*
 * Shows what lists can do: the ways they flow, fitting their items, thousands of rows, looping,
 * pulling for more, and also scrolling a plain component and dragging. The small components at the
 * top are the items, which the lists below name by address. The lists start without content here;
 * code finds them by their names and fills them. The files of this folder make up one package, so
 * a key may stand in only one of them.
 */
import { button, column, grid, icon, list, loader, pages, row, skin, text, view } from '../blocks';
import { example, sheet } from './sheet';

/**
 * These addresses must follow the keys "cell" and "line" below; nothing ties the strings to them.
 */
const CELL = 'ui://__test_fn_examples/cell';
const LINE = 'ui://__test_fn_examples/line';
/**
 * One set of pages for the three texts of "header", of which one shows at a time.
 */
const loading = pages('c1', '下拉提示', '加载中', '没有更多');

/**
 * Heights go with the cell, which is 84 by 56: two lines and a gap of 4 take 116 of the 120 in
 * "pages", where 3 columns by 2 lines make 6 cells a page. "map" shows a picture of 1400 by 1000
 * through a window of 600 by 500, so there is room to scroll both ways.
 */
export default {
  cell: row({ skin: 'card.normal', width: 84, height: 56, pad: 4, along: 'center' }, [text('title', 'number')]),
  /** As high as its words. */
  line: row({ skin: 'row.odd', minHeight: 50, gap: 12 }, [
    text('number', 'number', '', { width: 90 }),
    text('title', 'body', '', { grow: 1, wrap: true }),
  ]),
  card: view(
    { pivot: [0.5, 0.5] },
    column({ skin: 'heroCard.3', width: 200, height: 280 }, [loader('icon', undefined, { pin: 8, fit: 'cover' })]),
  ),

  lists: sheet(
    example('column', list('column', CELL, { height: 120, gap: 4, grow: 1 })),
    example('row', list('row', CELL, { flow: 'row', height: 56, gap: 4, grow: 1 })),
    example('flowRow', list('flowRow', CELL, { flow: 'flowRow', height: 120, gap: 4, grow: 1 })),
    example('flowColumn', list('flowColumn', CELL, { flow: 'flowColumn', height: 120, gap: 4, grow: 1 })),
    example(
      'pages',
      list('pages', CELL, {
        flow: 'pages',
        columns: 3,
        lines: 2,
        height: 120,
        gap: 4,
        grow: 1,
        scroll: { way: 'horizontal', pages: true },
      }),
    ),
    example('columns, selected by a tap', list('columns', CELL, { columns: 4, gap: 4, height: 120, grow: 1, select: 'single' })),
  ),
  fitted: sheet(
    example('As long as its items; the second one is hidden', list('list', CELL, { gap: 4, width: 200, scroll: false })),
  ),
  longList: column({ width: 620, height: 900, skin: 'panel.board', gap: 10 }, [
    text('shown', 'note', '', { ink: 'inkSoft' }),
    list('list', LINE, { grow: 1, gap: 4, scroll: { way: 'vertical', bar: true } }),
    row({ gap: 12 }, [button('top', 'small', 'First'), button('middle', 'small', 'Row 5000'), button('bottom', 'small', 'Last')]),
  ]),
  loopedList: column({ width: 640, height: 320 }, [
    list('list', 'ui://__test_fn_examples/card', { flow: 'row', gap: 10, grow: 1, scroll: { way: 'horizontal', snap: true } }),
  ]),
  /** Before the first row while somebody pulls it down. */
  header: row({ height: 60, gap: 10, along: 'center' }, [
    text('', 'note', 'Pull for more', { shown: loading('下拉提示') }),
    text('', 'note', 'Loading ...', { shown: loading('加载中') }),
    text('', 'note', 'That was all', { shown: loading('没有更多') }),
  ]),
  pulling: column({ width: 620, height: 700, skin: 'panel.board' }, [
    list('list', LINE, { grow: 1, gap: 4, scroll: { way: 'vertical', header: 'ui://__test_fn_examples/header' } }),
  ]),
  /** Any component can scroll. */
  map: view(
    { scroll: { way: 'both' } },
    column({ width: 600, height: 500 }, [loader('picture', [1400, 1000], { shows: 'backdrops/hall', fit: 'cover' })]),
  ),
  dragging: sheet(
    example('Follows the finger', icon('horn', 80, { name: 'horn' })),
    example('Carries a picture to a slot', icon('potionRed', 80, { name: 'potion' })),
    grid(
      { columns: 4, gap: 12 },
      ['slot1', 'slot2', 'slot3', 'slot4'].map((name) =>
        row({ width: 100, height: 100 }, [skin('', 'cell.empty', { pin: 0 }), loader(name, 80, { pin: {} })]),
      ),
    ),
  ),
};
