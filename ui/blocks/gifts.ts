import { column, list, loader, pages, rectangle, row, text } from '../language';
import type { ChildOptions, ListOptions, LoaderOptions, Piece, Pieces } from '../language';
import { popup } from './frames';

/** Goods with their names, such as those of a pack. */
export const contents = <N extends string>(name: N, options?: ListOptions): Piece<N> =>
  list(name, 'ui://common/组件_礼物', { flow: 'flowRow', along: 'center', lineGap: 8, scroll: false, ...options });

const digits = <N extends string>(name: N): Piece<N> =>
  row({ skin: 'pill', width: 76, height: 54, along: 'center' }, [text(name, 'heading', '00')]);

const 显示倒计时 = pages('显示倒计时', '是', '否');

/** Time that an offer still lasts, if it ends. */
export const endsIn = (options?: ChildOptions): Piece<'文本_倒计时_时' | '文本_倒计时_分' | '文本_倒计时_秒'> =>
  row({ gap: 6, along: 'center', shown: 显示倒计时('是'), ...options }, [
    text('', 'label', '还剩'),
    row({ width: 4 }, []),
    digits('文本_倒计时_时'),
    text('', 'heading', ':'),
    digits('文本_倒计时_分'),
    text('', 'heading', ':'),
    digits('文本_倒计时_秒'),
  ]);

/** Who offers something looks over the upper edge of its pop-up. */
export const offered = <N extends string, M extends string>(
  figure: Piece<N>,
  title: string,
  content: Pieces<M>,
): Piece<N | M | '组件_通用_弹窗'> =>
  column({ width: 600, gap: -14, across: 'center' }, [figure, popup(title, { width: 570, gap: 14 }, content)]);

/** Half figures come as pictures of this shape. */
export const halfFigure = <N extends string>(name: N, height = 400, options?: LoaderOptions): Piece<N> =>
  loader(name, [Math.round((height * 520) / 700), height], options);

/** What something would cost otherwise. */
export const struck = <N extends string>(name: N): Piece<N> =>
  row([text(name, 'number'), rectangle('', { fill: 'bad', height: 3, pin: { left: -3, right: -3 } })]);
