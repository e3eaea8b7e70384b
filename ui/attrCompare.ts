import { column, help, list, loader, pages, part, popup, portrait, row, skin, text, use, view } from './blocks';
import type { Piece, Pieces } from './blocks';

const 显示英雄 = pages('显示英雄', '否', '是');
const 有 = pages('有', '否', '是');

/** Of two columns side by side. */
const HALF = 258;
const CELL = 58;

const heading = (words: string): Piece => text('', 'label', words, { align: 'center' });

const cells = <N extends string>(name: N, columns: number, width = HALF): Piece<N> =>
  list(name, 'ui://common/组件_通用_物品', { columns, cell: CELL, gap: 5, lineGap: 5, scroll: false, width });

/** A hero and what he has of something. */
const hero = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    column({ width: HALF }, [
      row({ gap: 6, across: 'start', shown: 显示英雄('是') }, [
        use('组件_英雄_头像', 'ui://common/组件_通用_英雄', { width: 70, height: 70 }),
        list('list', 'ui://common/组件_通用_物品', { columns: 3, cell: 56, gap: 5, lineGap: 5, scroll: false, width: 180 }),
      ]),
    ]),
  );

/** The best two heroes of each side. */
const heroes = <N extends string>(name: N, words: string): Piece<N> =>
  part(
    name,
    column({ gap: 8 }, [
      heading(words),
      row({ along: 'between', across: 'start' }, [
        column({ gap: 12 }, [hero('组件_我方英雄0'), hero('组件_我方英雄1')]),
        column({ gap: 12 }, [hero('组件_对方英雄0'), hero('组件_对方英雄1')]),
      ]),
    ]),
  );

const side = <H extends string, N extends string>(head: H, name: N): Piece<H | N> =>
  column({ width: 200, gap: 4, across: 'center' }, [portrait(head, 96), text(name, 'label', '', { maxWidth: 200 })]);

/** What it is on either side. */
const bonus = <N extends string = never>(more: Pieces<N> = []): Piece<'文本_描述' | '文本_数值1' | '文本_数值2' | N> =>
  row({ skin: 'row.odd', minHeight: 56, gap: 8 }, [
    text('文本_数值1', 'label', '', { width: 96 }),
    text('文本_描述', 'body', '', { grow: 1, align: 'center' }),
    text('文本_数值2', 'label', '', { width: 96, align: 'end' }),
    ...more,
  ]);

const line = skin('', 'divider', { height: 14 });

export default {
  组件_属性对比_主界面: popup('属性对比', { width: 600, height: 1040, tall: true }, [
    part(
      '组件_属性对比内容',
      view(
        { scroll: 'vertical' },
        column({ gap: 14 }, [
          part(
            '组件_双方信息',
            row({ along: 'between' }, [
              side('组件_通用_进攻方头像', '文本_进攻方名字'),
              text('', 'huge', 'VS'),
              side('组件_通用_防守方头像', '文本_防守方名字'),
            ]),
          ),
          line,
          heroes('组件_英雄对比', '英雄技能'),
          line,
          heroes('组件_英雄天赋对比', '英雄天赋'),
          line,
          heroes('组件_英雄装备对比', '英雄装备'),
          part(
            '组件_士兵装备对比',
            column([
              column({ gap: 14, shown: 有('是') }, [
                line,
                heading('士兵部件'),
                list('list', 'ui://attrCompare/组件_属性对比_部件', { gap: 12, scroll: false }),
              ]),
            ]),
          ),
          part(
            '组件_兵种克制对比',
            column([
              column({ gap: 8, shown: 有('是') }, [
                line,
                heading('兵种克制'),
                row({ along: 'between', across: 'start' }, [cells('我方克制', 4), cells('对方克制', 4)]),
              ]),
            ]),
          ),
          line,
          heading('战斗增益'),
          list('组件_战斗增益对比', 'ui://attrCompare/组件_属性对比_增益', { gap: 4, scroll: false }),
        ]),
      ),
      { grow: 1, height: 0 },
    ),
  ]),

  /** Parts of one type of soldiers. */
  组件_属性对比_部件: row({ minHeight: CELL, along: 'between', across: 'start' }, [
    cells('装备_我方', 3, 200),
    loader('icon', 40, { pin: { top: 9 } }),
    cells('装备_对方', 3, 200),
  ]),
  组件_属性对比_增益: bonus([help()]),

  组件_属性对比_属性详情: popup('属性来源', { width: 560 }, [
    text('文本_属性名', 'heading', '', { align: 'center' }),
    list('list', 'ui://attrCompare/组件_属性对比_来源', { gap: 4, scroll: false }),
  ]),
  组件_属性对比_来源: bonus(),
};
