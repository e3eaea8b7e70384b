import type theme from '../assets/ui/theme.json';
import type { Align, Edges, ListFlow, MoveData, ScrollData } from '../src/uikit/format';

// ---- Names of the theme ----

export type Skin = keyof typeof theme.skins;
export type Style = keyof typeof theme.text;
export type Ink = keyof typeof theme.color;
/** Widened to the names of all icons by what the build generates. */
export type Icon = string;

// ---- Conditions ----

/** Holds or not, as the controllers of the component stand. */
export interface Condition {
  readonly controllers: readonly Pages[];
}

/** A controller: called with names of its pages it gives the condition that one of them is shown. */
export interface Pages<P extends string = string> {
  (...names: P[]): Condition;
  readonly controller: string;
  readonly names: readonly P[];
}

export type PagesOf<T extends readonly string[]> = Pages<T[number]> & {
  /** One condition for each page, in their order. */
  readonly each: { readonly [K in keyof T]: Condition };
};

export declare function pages<const T extends readonly [string, ...string[]]>(controller: string, ...names: T): PagesOf<T>;
export declare function all(...conditions: Condition[]): Condition;
export declare function any(...conditions: Condition[]): Condition;

// ---- What stands in a view ----

/** A piece of a view, as the functions below make it. */
export interface Piece {
  readonly piece: 'box' | 'child';
}

/** Place of a piece in the box around it. */
export interface Place {
  width?: number;
  height?: number;
  minWidth?: number;
  maxWidth?: number;
  minHeight?: number;
  maxHeight?: number;
  /** Share of the room that is left. */
  grow?: number;
  /** Out of the row, at the edges of the box around it. */
  pin?: { left?: number; top?: number; right?: number; bottom?: number };
  self?: Align | 'stretch';
  /** Exists only while this holds. */
  shown?: Condition;
  /** Holds its room while it is hidden. */
  keep?: boolean;
}

/** One number for all edges, [sides, top and bottom], or [left, top, right, bottom]. */
export type Pad = number | [sides: number, ends: number] | Edges;

interface BoxLook {
  skin?: Skin;
  gap?: number;
  pad?: Pad;
}

export interface BoxOptions extends Place, BoxLook {
  along?: Align | 'between';
  across?: Align | 'stretch';
  when?: [Condition, BoxLook & Pick<Place, 'width' | 'height' | 'grow' | 'pin'>][];
}

/** What every child may say of itself. */
export interface ChildOptions extends Place {
  group?: string;
  /** Custom text for the code; an object is written as JSON. */
  data?: string | Record<string, unknown>;
  pivot?: [x: number, y: number];
  anchor?: boolean;
  alpha?: number;
  rotation?: number;
  touchable?: boolean;
  greyed?: boolean;
  /** Only code shows it. */
  hidden?: boolean;
}

/** Options that pages may change: each has its own and those of the place. */
type Changing<L> = L & {
  when?: [Condition, Partial<L> & Pick<ChildOptions, 'alpha' | 'rotation' | 'greyed' | 'width' | 'height' | 'pin'>][];
};

export type TextOptions = ChildOptions &
  Changing<{ words?: string; style?: Style; ink?: Ink; size?: number }> & {
    /** As many lines as it takes; else one line that shrinks to its room. */
    wrap?: boolean;
    align?: Align;
    /** Skin that code puts below it, where that isn't the one of the box. */
    on?: Skin;
    auto?: 'none' | 'shrink' | 'both' | 'height';
  };

export declare function row(children: Piece[]): Piece;
export declare function row(options: BoxOptions, children: Piece[]): Piece;
export declare function column(children: Piece[]): Piece;
export declare function column(options: BoxOptions, children: Piece[]): Piece;
export declare function grid(options: BoxOptions & { columns: number; lineGap?: number }, children: Piece[]): Piece;

/** The name that code looks for comes first; '' marks what code never touches. */
export declare function text(name: string, style: Style, words?: string, options?: TextOptions): Piece;
/** A text with markup: `[color=#rrggbb]…[/color]`, line breaks and pictures. */
export declare function rich(name: string, style: Style, words?: string, options?: TextOptions): Piece;

export type PictureOptions = ChildOptions & Changing<{ color?: string }>;
export declare function icon(icon: Icon, size: number, options?: PictureOptions & { name?: string }): Piece;
export declare function skin(name: string, skin: Skin, options?: PictureOptions & Changing<{ skin?: Skin }>): Piece;
/** Shows what code or an address brings, as large as fits into its size. */
export declare function loader(
  name: string,
  size: number | [width: number, height: number],
  options?: PictureOptions & { icon?: string },
): Piece;

export declare function list(
  name: string,
  item: string,
  options?: ChildOptions & {
    flow?: ListFlow;
    columns?: number;
    gap?: number;
    lineGap?: number;
    pad?: Pad;
    scroll?: Partial<ScrollData> | false;
  },
): Piece;

/** A component inside this one, with children and controllers of its own. */
export declare function part(name: string, body: Piece | View, options?: ChildOptions): Piece;
/** A component of any package. */
export declare function use(
  name: string,
  address: string,
  options?: ChildOptions & Changing<{ words?: string; icon?: string; pages?: Record<string, string> }>,
): Piece;

// ---- Components ----

/** A component with more to it than its pieces. */
export interface View {
  readonly body: Piece;
}

export interface Move extends Omit<MoveData, 'of'> {
  /** Name of the child, or the piece itself; without it the whole component moves. */
  of?: string | Piece;
}

export interface ViewOptions {
  opaque?: boolean;
  pivot?: [x: number, y: number];
  anchor?: boolean;
  data?: string | Record<string, unknown>;
  overflow?: 'hidden' | ScrollData;
  moves?: Record<string, Move[]>;
}

export declare function view(options: ViewOptions, body: Piece): View;

/** What a file in `ui/` exports: its components by name. */
export type Package = Record<string, Piece | View>;
