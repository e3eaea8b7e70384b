import { all, column, icon, list, pages, part, row, text, use } from '../language';
import type { Piece, Pieces } from '../language';
import { progress } from './bars';
import { round } from './buttons';
import { portrait } from './people';

/** What stands at a place on the map and where, with more about it. The button leads there. */
export const landmark = <N extends string>(
  more: Pieces<N>,
): Piece<N | '组件_展台' | '组件_通用_建筑_世界' | '文本_目标名字' | '文本_坐标' | '按钮_坐标'> =>
  row({ skin: 'card.normal', gap: 14 }, [
    row({ width: 110, height: 110 }, [
      part('组件_展台', column([use('组件_通用_建筑_世界', 'ui://common/组件_通用_建筑_世界', { pivot: [0.5, 0.5] })]), {
        pivot: [0.5, 0.5],
        scale: 0.45,
        pin: {},
      }),
    ]),
    column({ grow: 1, gap: 6 }, [
      text('文本_目标名字', 'heading'),
      text('文本_坐标', 'note', 'X:{x} Y:{y}', { ink: 'inkSoft' }),
      ...more,
    ]),
    round('按钮_坐标', 'location'),
  ]);

const 显示兵种 = pages('显示兵种', '否', '是');
/** Code tells how many lines of soldiers there are; the row is as long as they are anyway. */
const 容器 = pages('容器', '收起', '一行', '两行');

/** Somebody's army among others: who, how strong and how far, and what can be done with it. A tap shows its soldiers. */
export const armyRow = <N extends string, M extends string, S extends string>(
  sign: Piece<N>,
  note: M,
  steps: Pieces<S>,
): Piece<N | M | S | '组件_通用_头像' | '文本_名字' | '文本_战力' | '进度条' | '列表_士兵'> =>
  column({ skin: 'card.normal', gap: 8 }, [
    row({ gap: 12 }, [
      portrait('组件_通用_头像', 76),
      column({ grow: 1, gap: 6 }, [
        row({ gap: 8 }, [text('文本_名字', 'label', '', { grow: 1 }), icon('power', 28), text('文本_战力', 'number')]),
        row({ gap: 8 }, [
          sign,
          row({ grow: 1, along: 'center' }, [
            progress('进度条', 'marigold', { pin: 0 }),
            text(note, 'number', '', { on: 'bar.track', keep: true }),
          ]),
        ]),
      ]),
      ...steps,
    ]),
    column({ shown: all(显示兵种('是'), 容器('一行', '两行')) }, [
      list('列表_士兵', 'ui://common/组件_通用_物品', { columns: 5, cell: 90, gap: 10, lineGap: 10, scroll: false }),
    ]),
  ]);
