import type { Align, ChildData, Edges, PartChild } from '../../src/uikit';
import type { Condition } from './conditions';
import type { Data } from './data';
import type { Colour, Icon, Ink, Picture, Pressable, Shown, Skin, Style } from './names';
import type { View } from './view';

/** A piece of a view, as the functions of the language make it. `N` are the names of the children in it. */
export type Piece<N extends string = string> = (Box | Child) & { readonly names?: N | '' };

/** Blocks leave a piece out with `wanted && text(...)`. */
type Maybe<P> = P | false | undefined | '';
export type Pieces<N extends string = string> = readonly Maybe<Piece<N>>[];

/** Names of the children in any of these pieces. */
export type NamesOf<P extends Maybe<Piece>> = NonNullable<Exclude<P, Maybe<never>>['names']>;

/** Where a piece lies in the box around it, and when it is there at all. */
export interface Place {
  width?: number;
  height?: number;
  minWidth?: number;
  maxWidth?: number;
  minHeight?: number;
  maxHeight?: number;
  /** On a taller screen than the usual one `height` and `maxHeight` are as much more. */
  tall?: true;
  /** Share of the room that is left. */
  grow?: number;
  pin?: Pin;
  /** Aligns it in place of the box around it. */
  self?: Align | 'stretch';
  shown?: Condition;
  /** Holds its room while it is hidden. */
  keep?: boolean;
  /** Named group that code finds it by. */
  group?: string;
}

/**
 * Out of the row, at these edges of the box around it. Opposite edges stretch it, an axis without an edge is centred;
 * one number stands for all edges.
 */
export type Pin = number | { left?: number; top?: number; right?: number; bottom?: number };

/** One number for all edges, [sides, top and bottom], or [left, top, right, bottom]. */
export type Pad = number | [sides: number, ends: number] | Edges;

/** What pages may change of a place. */
type Places = Pick<Place, 'width' | 'height' | 'grow' | 'pin'>;

// ---- Boxes ----

export interface BoxLook {
  /** Picture below the content. */
  skin?: Skin;
  gap?: number;
  /** Room inside the edges, in place of the skin's own. */
  pad?: Pad;
}

export interface BoxOptions extends Place, BoxLook {
  /** In place of a skin: one that answers to taps. The component becomes a button. */
  press?: Pressable;
  /** Where the content lies when room is left; `between` spreads it to both ends. */
  along?: Align | 'between';
  across?: Align | 'stretch';
  /** Skin that code, or the view around this one, puts below it: texts take their colours from it. */
  on?: Skin;
  when?: [Condition, BoxLook & Places][];
}

export interface GridOptions extends BoxOptions {
  columns: number;
  lineGap?: number;
}

export interface Box {
  readonly box: 'row' | 'column' | 'grid';
  readonly options: BoxOptions & Partial<GridOptions>;
  readonly pieces: Pieces;
}

interface MakesBox {
  <P extends Maybe<Piece>>(pieces: readonly P[]): Piece<NamesOf<P>>;
  <P extends Maybe<Piece>>(options: BoxOptions, pieces: readonly P[]): Piece<NamesOf<P>>;
}

const box =
  (flow: Box['box']): MakesBox =>
  (options: BoxOptions | Pieces, pieces?: Pieces) =>
    pieces ? { box: flow, options: options as BoxOptions, pieces } : { box: flow, options: {}, pieces: options as Pieces };

/** One beside the other. */
export const row = box('row');
/** One below the other. */
export const column = box('column');
/** In lines of equal cells. */
export const grid = <P extends Maybe<Piece>>(options: GridOptions, pieces: readonly P[]): Piece<NamesOf<P>> => ({
  box: 'grid',
  options,
  pieces,
});

// ---- Children ----

/** What pages may change. Each kind of child has some of it. */
export interface Looks {
  alpha?: number;
  /** Degrees, clockwise. */
  rotation?: number;
  scale?: number | [x: number, y: number];
  touchable?: boolean;
  greyed?: boolean;
  /** Tint of a picture or bitmap text. */
  color?: Colour;
  skin?: Skin;
  picture?: Picture;
  icon?: Icon;
  /** What a loader shows, or a component whose code or design gives it an icon. */
  shows?: Shown;
  words?: string;
  style?: Style;
  /** Where it differs from that of the skin below. */
  ink?: Ink;
  /** Font size where the style's doesn't do. */
  size?: number;
  /** Pages of a component's own controllers. */
  pages?: Record<string, string>;
}

type Always = 'alpha' | 'rotation' | 'scale' | 'touchable' | 'greyed';

/** What every child may say of itself, and what of its looks (`L`) it may say and change. */
export type ChildOptions<L extends keyof Looks = never> = Place &
  Pick<Looks, Always | L> & {
    when?: [Condition, Pick<Looks, Always | L> & Places][];
    /** For the code that uses the view. */
    data?: string | Data;
    /** Point around which it turns and scales, in shares of its size. */
    pivot?: [x: number, y: number];
    /** Its place is that of its pivot. */
    anchor?: boolean;
    /** Only code shows it. */
    hidden?: boolean;
    /** Lies above all that has none, also above what code adds. */
    order?: number;
    /** Isn't drawn smaller than designed where a layout makes the whole component smaller. */
    legible?: boolean;
  };

export interface Child {
  /** What only its kind has. A part still has its body as pieces. */
  readonly child: Exclude<ChildData, PartChild> | { kind: 'part'; body: Piece | View };
  readonly name: string;
  readonly options: ChildOptions<keyof Looks>;
}

/** '' marks what code never looks for. */
export const child = <N extends string>(name: N, child: Child['child'], options: Child['options'] = {}): Piece<N> => ({
  child,
  name,
  options,
});
