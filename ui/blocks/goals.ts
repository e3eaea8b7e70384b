import { column, icon, list, loader, pages, row, text } from '../language';
import type { Icon, Piece, Pieces, Shown, ViewAddress } from '../language';
import { tabPage } from './frames';
import { taskRow } from './tasks';

interface GoalPage<N extends string> {
  /** Half a figure who tells about it. */
  who: Shown;
  title: string;
  words: string;
  /** When it counts. */
  time: Pieces<N>;
}

/** A page of the shop with rewards for what the player buys or spends within some days. `item` is the address of its `goalRow`. */
export const goalPage = <N extends string>({ time, title, who, words }: GoalPage<N>, item: ViewAddress) =>
  tabPage<N | 'list'>(
    [
      row({ height: 210, pad: [0, 0, 16, 0] }, [
        loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/festival' }),
        loader('', [149, 200], { shows: who, pin: { left: 8, bottom: 0 } }),
        row({ grow: 1 }, []),
        column({ skin: 'panel.dark', width: 424, gap: 8, pad: [18, 14], self: 'center' }, [
          text('', 'heading', title),
          text('', 'body', words, { wrap: true }),
          row({ gap: 8 }, [icon('time', 26), column({ grow: 1, gap: 2 }, time)]),
        ]),
      ]),
      list('list', item, { grow: 1, gap: 10, pad: [2, 6] }),
    ],
    { under: '图标分页' },
  );

const 领取状态 = pages('领取状态', '未完成', '领取', '已领取');

/** Something to reach, how far the player is, and what it brings. */
export const goalRow = (sign: Icon): Piece =>
  taskRow(领取状态, {
    words: '文本_登入',
    progress: '文本_条件',
    figure: row({ skin: 'panel.well', width: 84, height: 84, along: 'center' }, [icon(sign, 60)]),
  });
