import { column, list, loader, part, rectangle, row, text, view } from '../language';
import type { ChildOptions, Piece, Pieces, Shown, ViewAddress } from '../language';
import { priceButton } from './buttons';
import type { ButtonLook } from './buttons';
import { popup } from './frames';
import { goods } from './goods';

const CORNER = 20;

/** A backdrop with round corners as the ground of a box. `crowd` is cut at its edges. */
export const scenery = (shows: Shown, crowd: Pieces<never> = []): Piece<never> =>
  column({ pin: 0 }, [
    part(
      '',
      view(
        { mask: '形状' },
        column([
          rectangle('形状', { fill: 'ink', corner: CORNER, pin: 0 }),
          loader('', undefined, { pin: 0, fit: 'cover', shows }),
          ...crowd,
        ]),
      ),
      { pin: 0, touchable: false },
    ),
    rectangle('', { fillAlpha: 0, line: 3, lineColor: 'ink', corner: CORNER, pin: 0, touchable: false }),
  ]);

/** The night of a festival, for those who can be drawn. */
export const festival = (crowd?: Pieces<never>): Piece<never> => scenery('backdrops/festival', crowd);

/** Draws for tickets: code gives their icon and number. */
export const drawButton = <N extends string>(name: N, look: ButtonLook, options?: ChildOptions): Piece<N> =>
  priceButton(name, look, '', options);

/** A popup with all that a pool may bring, in `list`. */
export const poolPreview = (title: string, section: ViewAddress): Piece<'list' | '组件_通用_弹窗'> =>
  popup(title, { width: 600, height: 900, tall: true }, [list('list', section, { grow: 1, gap: 16, scroll: 'vertical' })]);

export const poolSection = <N extends string>(cells: N, cell: ViewAddress): Piece<N | '文本_标题'> =>
  column({ gap: 10, on: 'panel.popup' }, [
    row({ skin: 'ribbon.sky', self: 'center', minWidth: 220, along: 'center' }, [text('文本_标题', 'label')]),
    list(cells, cell, { columns: 4, gap: 8, lineGap: 10, along: 'center', scroll: false }),
  ]);

export const poolCell = (): Piece<'组件_通用_物品' | '组件_名字'> =>
  column({ width: 122, gap: 4, across: 'center', on: 'panel.popup' }, [
    goods('组件_通用_物品', 100),
    text('组件_名字', 'note', '', { width: 122, height: 52, wrap: true, align: 'center' }),
  ]);
