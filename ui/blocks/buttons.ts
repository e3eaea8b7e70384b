import { column, icon, pages, part, rectangle, row, text, use, view } from '../language';
import type { BoxOptions, ChildOptions, Icon, Piece, Pressable, Style } from '../language';

type After<Start extends string, Name> = Name extends `${Start}.${infer Rest}` ? Rest : never;
/** Marigold for the one step the player came for, blue for all else, green for what is free, red for what destroys. */
export type ButtonLook = Exclude<After<'button', Pressable>, 'round' | 'close' | 'help'>;

/** `style` and least size of the looks that stand in rows. */
const SMALL = { style: 'small', height: 56, minWidth: 126 } as const;
const SIZES: Record<ButtonLook, { style: Style; height: number; minWidth: number }> = {
  primary: { style: 'button', height: 74, minWidth: 180 },
  secondary: { style: 'button', height: 74, minWidth: 180 },
  claim: { style: 'button', height: 74, minWidth: 180 },
  danger: { style: 'button', height: 74, minWidth: 180 },
  menu: { style: 'small', height: 76, minWidth: 72 },
  small: SMALL,
  smallPrimary: SMALL,
  smallClaim: SMALL,
};

const 变灰 = pages('变灰', '否', '是');

type ButtonOptions = ChildOptions & {
  sign?: Icon;
  /** Brings the controller by which code greys a button that can still be tapped. */
  greys?: boolean;
};

const ground = (look: ButtonLook, greys = true): BoxOptions => ({
  press: `button.${look}`,
  height: SIZES[look].height,
  minWidth: SIZES[look].minWidth,
  gap: 8,
  along: 'center',
  when: greys ? [[变灰('是'), { skin: `button.${look}.disabled` }]] : [],
});

export const button = <N extends string>(
  name: N,
  look: ButtonLook,
  words = '',
  { sign, greys = false, ...options }: ButtonOptions = {},
): Piece<N> => part(name, row(ground(look, greys), [sign && icon(sign, 34), text('title', SIZES[look].style, words)]), options);

/** What it costs is the button. Code gives amount and resource; `words` say what is paid for where that isn't plain. */
export const priceButton = <N extends string>(
  name: N,
  look: ButtonLook,
  words?: string,
  { resource, ...options }: ChildOptions & { resource?: string } = {},
): Piece<N> => {
  const { style } = SIZES[look];
  return part(
    name,
    row(ground(look), [
      words !== undefined && text('title', style, words),
      use('组件_通用_资源', 'ui://common/组件_通用_资源', { width: 32, height: 32, data: resource }),
      text('文本_需要数量', style),
    ]),
    options,
  );
};

const 折扣 = pages('折扣', '否', '有');

/**
 * Says what is bought, and for how many diamonds: `showPrice` fills that in. A price that is lower for the player stands behind
 * the usual one.
 */
export const offerButton = <N extends string>(
  name: N,
  look: 'primary' | 'secondary',
  words = '',
  options?: ChildOptions,
): Piece<N> =>
  part(
    name,
    column({ press: `button.${look}`, width: 270, height: 92, along: 'center', across: 'center' }, [
      text('title', 'button', words),
      row({ gap: 6 }, [
        icon('diamond', 28),
        row({ shown: 折扣('有') }, [
          text('文本_原价', 'number', '', { alpha: 0.75 }),
          rectangle('', { fill: 'bad', height: 3, pin: { left: -3, right: -3 } }),
        ]),
        text('文本_需要数量', 'number'),
      ]),
      row({ skin: 'badge.count', pad: [12, 3], pin: { right: -4, top: -20 }, shown: 折扣('有') }, [text('文本_提示', 'note')]),
    ]),
    options,
  );

/** A round sign without words: the way back, and steps at the sides. */
export const round = <N extends string>(
  name: N,
  sign: Icon,
  { size = 60, ...options }: ChildOptions & { size?: number } = {},
): Piece<N> => part(name, row({ press: 'button.round', width: size }, [icon(sign, Math.round(size * 0.55))]), options);

/** A small sign behind a word that can be tapped, such as the pencil that changes a name. */
export const sign = <N extends string>(name: N, sign: Icon, options?: ChildOptions): Piece<N> =>
  part(name, view({ as: { kind: 'button', shrinks: true } }, row({ pad: 12 }, [icon(sign, 32)])), options);

/** Pays some gold or diamonds for what the words say. */
export const paidWith = <N extends string>(
  name: N,
  resource: 'diamond' | 'gold',
  words: string,
  options?: ChildOptions,
): Piece<N> =>
  part(
    name,
    row({ press: `button.${resource === 'gold' ? 'primary' : 'secondary'}`, height: 74, gap: 8, along: 'center' }, [
      text('title', 'button', words),
      icon(resource, 36),
      text('文本_需要数量', 'button'),
    ]),
    { grow: 1, ...options },
  );
