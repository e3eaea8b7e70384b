import { icon, pages, part, row, text } from '../language';
import type { ChildOptions, Icon, Piece, Place } from '../language';

/** Tells that something waits, at the upper right corner of what it stands in; with a number if several things do. */
export const badge = (): Piece<'组件_红点'> => {
  const 红点 = pages('红点', '否', '是');
  return part(
    '组件_红点',
    row({ skin: 'badge.count', minWidth: 22, minHeight: 22, pad: [10, 3], along: 'center' }, [text('title', 'note')]),
    { pin: { right: -6, top: -8 }, shown: 红点('是') },
  );
};

/** A word on the upper right corner of a card, such as "x2" or "New". */
export const sticker = <N extends string>(name: N, words = '', { shown }: Pick<ChildOptions, 'shown'> = {}): Piece<N> =>
  row({ skin: 'badge.count', pad: [16, 5], pin: { right: -4, top: -8 }, shown }, [text(name, 'small', words)]);

/** Time that is left. */
export const countdown = <N extends string = '文本_倒计时'>(
  name = '文本_倒计时' as N,
  { shown }: Pick<ChildOptions, 'shown'> = {},
): Piece<N> => row({ gap: 6, shown }, [icon('time', 24), text(name, 'number', '00:00:00')]);

/** A stock: its icon reaches over the end. */
export const pill = <N extends string>(name: N, sign: Icon, { width = 150, ...place }: Place = {}): Piece<N> =>
  row({ width, pad: [14, 0, 0, 0], ...place }, [
    row({ skin: 'pill', grow: 1, along: 'end' }, [icon(sign, 36, { pin: { left: -14 } }), text(name, 'number')]),
  ]);
