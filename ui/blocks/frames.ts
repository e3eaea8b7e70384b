import { column, loader, pages, part, row, tapArea, use, view } from '../language';
import type { BoxOptions, ChildOptions, Condition, Piece, Pieces, Shown } from '../language';

/** Room that code makes at the top of screens with a notch. Stands first in what begins at the upper edge. */
export const notch = (): Piece<'组件_通用_全面屏适配'> => tapArea('组件_通用_全面屏适配', { height: 0 });

/** Heights of what a window has at its upper edge: the title, with tabs below it, with tabs that have pictures. */
const TITLE = 86;
const TABS = 143;
const PICTURE_TABS = 199;

/** A window over the screen, at most 600 wide. Its content gives its height, unless a list in it grows. */
export const popup = <N extends string>(
  title: string,
  { width = 540, height, tall, gap = 16 }: Pick<BoxOptions, 'width' | 'height' | 'tall' | 'gap'>,
  content: Pieces<N>,
): Piece<N | '组件_通用_弹窗'> =>
  column({ width, height, tall, pad: [36, 68, 36, 44], gap, on: 'panel.popup' }, [
    use('组件_通用_弹窗', 'ui://common/组件_通用_弹窗', { words: title, pin: 0 }),
    ...content,
  ]);

/** Words of any length: what has no room on the screen is scrolled to. */
export const passage = <N extends string>(content: Pieces<N>): Piece<'组件_内容'> =>
  part('组件_内容', view({ scroll: 'vertical' }, column(content)), { self: 'stretch', maxHeight: 620, tall: true });

/** A page of a pop-up with tabs. It lies over that as a whole. */
export const popupPage = <N extends string>(content: Pieces<N>): Piece<N> =>
  column({ width: 600, height: 900, tall: true, pad: [30, 115, 30, 30] }, [
    column({ skin: 'panel.board', grow: 1, pad: [10, 12], gap: 10 }, content),
  ]);

/** Room for the title bar, at the top of what lies over it. */
export const underTitle = (): Piece<'组件_通用_全面屏适配'> => column([notch(), row({ height: TITLE }, [])]);

/**
 * A screen with title bar and way back. Its content begins below them, on paper or on a picture. `shown` is for the bar, over
 * which `titled` lies.
 */
export const fullScreen = <N extends string, H extends string = never>(
  title: string,
  content: Pieces<N>,
  { backdrop, shown, titled }: { backdrop?: Shown; shown?: Condition; titled?: Piece<H> } = {},
): Piece<N | H | '组件_通用_弹窗' | '组件_通用_全面屏适配'> =>
  column({ width: 640, height: 1136, on: backdrop ? 'panel.dark' : 'panel.screen' }, [
    backdrop && loader('', undefined, { pin: 0, fit: 'cover', shows: backdrop }),
    use('组件_通用_弹窗', 'ui://common/模板_通用_全屏弹窗', {
      words: title,
      pin: 0,
      pages: backdrop && { 纸: 'no' },
      shown,
    }),
    column([notch(), row({ height: TITLE }, [titled])]),
    ...content,
  ]);

const paper = <N extends string>(content: Pieces<N>): Piece<N> =>
  column({ skin: 'panel.board', grow: 1, pad: [10, 12], gap: 10 }, content);

/** The paper that holds the content of a screen. */
export const board = <N extends string>(content: Pieces<N>): Piece<N> => column({ grow: 1, pad: 8 }, [paper(content)]);

/** The same with tabs on its edge, where they don't belong to the window. */
export const tabBoard = <N extends string>(content: Pieces<N>): Piece<N | '分页列表'> =>
  // The chosen tab reaches into the board
  column({ grow: 1, pad: [8, 0, 8, 8], gap: -3 }, [
    row({ pad: [10, 0] }, [use('分页列表', 'ui://common/组件_分页列表1', { grow: 1, order: 1 })]),
    paper(content),
  ]);

const 标题位置 = pages('标题位置', '分页', '图标分页', '标题');

/** Explains the page in which it stands. */
export const help = (options?: ChildOptions): Piece<'按钮_通用_问号'> =>
  part('按钮_通用_问号', row({ press: 'button.help' }, []), options);

interface TabPageOptions<N extends string> {
  /** What doesn't belong on the board, such as a footer. */
  below?: Pieces<N>;
  /** Has a help button in the title bar, unless the window shows diamonds there. */
  help?: boolean;
  under?: '分页' | '图标分页' | '标题';
  /** Lies behind the content, which then stands there without a board. Empty where the window itself shows a scene. */
  scene?: Pieces<never>;
}

/** A page of a window with tabs, as large as the screen: it lies over the window and leaves title and tabs free. */
export const openPage = <N extends string>(
  content: Pieces<N>,
  { help: explains, under = '分页' }: Pick<TabPageOptions<N>, 'help' | 'under'> = {},
): Piece<N | '组件_通用_全面屏适配' | '组件_通用_全面屏适配_分页标题顶' | '按钮_通用_问号'> =>
  column({ width: 640, height: 1136 }, [
    notch(),
    row([
      part(
        '组件_通用_全面屏适配_分页标题顶',
        view(
          { start: [标题位置(under)] },
          row(
            {
              height: TABS,
              when: [
                [标题位置('图标分页'), { height: PICTURE_TABS }],
                [标题位置('标题'), { height: TITLE }],
              ],
            },
            [],
          ),
        ),
      ),
      explains && help({ pin: { right: 12, top: 8 } }),
    ]),
    ...content,
  ]);

/** The same with its content on a board, or before a scene. */
export const tabPage = <N extends string, M extends string = never>(
  content: Pieces<N>,
  { below = [], scene, ...options }: TabPageOptions<M> = {},
): ReturnType<typeof openPage<N | M>> =>
  openPage<N | M>(
    scene
      ? [column({ grow: 1 }, [...scene, column({ grow: 1, pad: [12, 12], gap: 10, on: 'panel.dark' }, content), ...below])]
      : [board(content), ...below],
    options,
  );
