import { column, icon, row, text, use } from '../language';
import type { Piece, Pieces } from '../language';
import { help, tabPage } from './frames';

export interface EventLook {
  /** Of its banner. */
  height?: number;
  /** Lies behind the whole page in place of the board, as at festivals. Of the banner only the figure is wanted then. */
  scene?: Pieces<never>;
}

interface EventPage<M extends string> extends EventLook {
  /** Has a help button on the banner. */
  help?: boolean;
  /** What doesn't belong on the board, such as a footer. */
  below?: Pieces<M>;
}

/** When an activity begins and ends. */
export const period = (): Piece<'文本_开始时间' | '文本_结束时间'> =>
  row({ gap: 8 }, [
    icon('time', 26),
    column({ grow: 1, gap: 2 }, [text('文本_开始时间', 'note'), text('文本_结束时间', 'note')]),
  ]);

/**
 * A page of the screens that list activities: on its banner, whose left half is calm, stands what it is about and when it
 * ends, and below that the content.
 */
export const eventPage = <N extends string, H extends string, M extends string = never>(
  title: string,
  head: Pieces<H>,
  content: Pieces<N>,
  { below, height = 220, help: explains, scene }: EventPage<M> = {},
) =>
  tabPage<N | H | '组件_宣传背景' | '按钮_通用_问号', M>(
    [
      // The chosen tab needs something to stand on
      scene && column({ skin: 'panel.board', pin: { left: 0, top: 0, right: 0 }, height: 14, pad: 0 }, []),
      row({ height, pad: [16, 14] }, [
        use('组件_宣传背景', 'ui://async/组件_活动_宣传背景', { pin: 0 }),
        column({ skin: 'panel.dark', width: 380, gap: 8, pad: [18, 14], self: 'center' }, [
          text('', 'heading', title, { wrap: true, maxWidth: explains ? 300 : undefined }),
          ...head,
          // On its corner: a face may be beside it
          explains && help({ pin: { right: -10, top: -12 } }),
        ]),
      ]),
      ...content,
    ],
    { under: '图标分页', below, scene },
  );
