import type { Align, ClipChild, FillData, GraphChild, InputChild, LoaderChild, TextChild } from '../../src/uikit';
import type { Clip, Colour, Font, Icon, Picture, Skin, Style } from './names';
import { child } from './pieces';
import type { ChildOptions, Piece } from './pieces';
import { hex } from './values';

/** Of a square, or width and height. */
export type Size = number | [width: number, height: number];

const sized = (size: Size | undefined): { width?: number; height?: number } =>
  typeof size === 'object' ? { width: size[0], height: size[1] } : { width: size, height: size };

// ---- Words ----

const SIDE = { start: 'left', center: 'center', end: 'right' } as const;

interface Written {
  align?: Align;
  /** Skin that code, or the view around this one, puts below it. */
  on?: Skin;
}

export type TextOptions = ChildOptions<'words' | 'style' | 'ink' | 'size'> &
  Written & {
    /** As many lines as it takes; else one line that shrinks to its room. */
    wrap?: boolean;
    /** So many lines at most: dots end what has no room in them. */
    lines?: number;
    /** Never shrinks nor breaks, and reaches beyond the edge if it must. */
    whole?: boolean;
  };

const words =
  (more: Partial<TextChild>) =>
  <N extends string>(
    name: N,
    style: Style,
    words = '',
    { align, on, lines, wrap = !!lines || undefined, whole, ...options }: TextOptions = {},
  ): Piece<N> =>
    child(
      name,
      {
        kind: 'text',
        ...more,
        on,
        wrap,
        lines,
        // Without a height of its own it is as high as its lines, and never shrinks
        auto: whole ? 'both' : wrap && (options.height ?? options.maxHeight) === undefined ? 'height' : undefined,
        align: align && SIDE[align],
      },
      { style, words, ...options },
    );

/** Designed words are Chinese and pass through the text lookup. `{name}` in them is a variable that code fills. */
export const text = words({});

/** A text with markup: `[color=#rrggbb]…[/color]`, line breaks and pictures. */
export const rich = words({ rich: true });

/** A text in a bitmap font. */
export const digits = <N extends string>(
  name: N,
  font: Font,
  words = '',
  { align, ...options }: ChildOptions<'words' | 'size' | 'color'> & Pick<Written, 'align'> = {},
): Piece<N> => child(name, { kind: 'text', font, align: align && SIDE[align] }, { words, ...options });

export type InputOptions = ChildOptions & Written & Pick<InputChild, 'multiline' | 'password' | 'maxLength' | 'restrict'>;

/** A field to write in; the prompt stands there while it is empty. */
export const input = <N extends string>(
  name: N,
  style: Style,
  prompt = '',
  { align, on, multiline, password, maxLength, restrict, ...options }: InputOptions = {},
): Piece<N> =>
  child(
    name,
    { kind: 'input', prompt, align: align && SIDE[align], on, multiline, password, maxLength, restrict },
    { style, ...options },
  );

// ---- Pictures ----

type Filled = { fill?: FillData };

/** Pictures are rarely looked for; a name is an option. */
type Named<N extends string> = { name?: N };

export const icon = <N extends string = ''>(
  icon: Icon,
  size: number,
  { name, ...options }: ChildOptions<'color' | 'icon'> & Named<N> = {},
): Piece<N> => child(name ?? ('' as N), { kind: 'picture' }, { icon, ...sized(size), ...options });

/** Any picture that travels in an atlas, such as "heads/brannoc". */
export const picture = <N extends string = ''>(
  picture: Picture,
  size?: Size,
  { name, fill, ...options }: ChildOptions<'color' | 'picture'> & Filled & Named<N> = {},
): Piece<N> => child(name ?? ('' as N), { kind: 'picture', fill }, { picture, ...sized(size), ...options });

/** A skin that isn't the ground of a box. */
export const skin = <N extends string>(
  name: N,
  skin: Skin,
  { fill, ...options }: ChildOptions<'color' | 'skin'> & Filled = {},
): Piece<N> => child(name, { kind: 'picture', fill }, { skin, ...options });

export type LoaderOptions = ChildOptions<'color' | 'shows'> & Pick<LoaderChild, 'fit' | 'fill'>;

/** Shows what code brings, or a picture, clip or component by its address. */
export const loader = <N extends string>(name: N, size?: Size, { fit, fill, ...options }: LoaderOptions = {}): Piece<N> =>
  child(name, { kind: 'loader', fit, fill }, { pivot: [0.5, 0.5], ...sized(size), ...options });

/** Pictures that follow each other, an item of a package. */
export const clip = <N extends string>(
  name: N,
  item: Clip,
  { playing, frame, calm, ...options }: ChildOptions & Pick<ClipChild, 'playing' | 'frame' | 'calm'> = {},
): Piece<N> => child(name, { kind: 'clip', item, playing, frame, calm }, options);

// ---- Areas ----

/** Draws nothing, and takes the taps on its rectangle. */
export const tapArea = <N extends string>(name: N, options?: ChildOptions): Piece<N> => child(name, { kind: 'graph' }, options);

export type RectangleOptions = ChildOptions &
  Pick<GraphChild, 'fillAlpha' | 'line' | 'corner'> & { fill?: Colour; lineColor?: Colour };

export const rectangle = <N extends string>(
  name: N,
  { fill, fillAlpha, line, lineColor, corner, ...options }: RectangleOptions,
): Piece<N> => child(name, { kind: 'graph', fillColor: hex(fill), fillAlpha, line, lineColor: hex(lineColor), corner }, options);
