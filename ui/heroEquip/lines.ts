import { column, icon, list, pages, part, row, text, view } from '../blocks';
import type { Piece, View, ViewAddress } from '../blocks';

const 解锁 = pages('解锁', 'no', 'yes');

/** One thing that a piece does, in the colour of its quality. The star marks what it has just learned. */
export const line = (): View | Piece =>
  row({ minHeight: 30, gap: 6, on: 'panel.dark' }, [
    icon('favourite', 24, { shown: 解锁('yes') }),
    text('title', 'note', '', { grow: 1, wrap: true }),
  ]);

const lines = <N extends string>(name: N, words: string, item: ViewAddress): Piece<N> =>
  column({ gap: 2 }, [text('', 'note', words, { ink: 'gold' }), list(name, item, { gap: 2, scroll: false, touchable: false })]);

/** All that a piece does. */
export const allLines = (item: ViewAddress): Piece<'列表_突破' | '列表_强化' | '列表_洗炼'> =>
  column({ skin: 'panel.dark', gap: 8 }, [
    lines('列表_突破', '突破属性', item),
    lines('列表_强化', '强化属性', item),
    lines('列表_洗炼', '洗炼属性', item),
  ]);

/** The same where there is little room. */
export const scrolledLines = (item: ViewAddress, height: number): Piece<'组件_属性'> =>
  part('组件_属性', view({ scroll: 'vertical' }, column({ height }, [allLines(item)])), { self: 'stretch', height });

export default { 组件_英雄装备_属性行: line() };
