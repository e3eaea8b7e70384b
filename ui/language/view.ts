import type {
  Align,
  ButtonData,
  LabelData,
  ListFlow,
  MoveData,
  ProgressData,
  ScrollData,
  ShapeAt,
  SliderData,
} from '../../src/uikit';
import type { Page } from './conditions';
import type { Size } from './content';
import type { Data } from './data';
import type { Shown, ViewAddress } from './names';
import { child } from './pieces';
import type { ChildOptions, Pad, Piece } from './pieces';
import { address, edges } from './values';

// ---- Components inside a view ----

/** A component that stands only here, with children and controllers of its own. */
export const part = <N extends string>(name: N, body: Piece | View, options?: ChildOptions<'pages'>): Piece<N> =>
  child(name, { kind: 'part', body }, options);

type PagesAt<A extends ViewAddress> = ShapeAt<A> extends { controllers: infer C } ? { readonly [K in keyof C]?: C[K] } : never;

/** A component of any package. Given another size, one of fixed size is scaled and all others are placed anew. */
export const use = <N extends string, A extends ViewAddress>(
  name: N,
  address: A,
  options?: ChildOptions<'words' | 'shows'> & { pages?: PagesAt<A> },
): Piece<N> => child(name, { kind: 'use', item: address }, options as ChildOptions<'pages'>);

export type ListOptions = ChildOptions & {
  /** One below the other, or in lines where there are columns. */
  flow?: ListFlow;
  columns?: number;
  /** Lines a page. */
  lines?: number;
  /** Size to which each item is scaled. */
  cell?: Size;
  gap?: number;
  lineGap?: number;
  pad?: Pad;
  /** `stretch`: those of a line share its width. */
  along?: Align | 'stretch';
  scroll?: Scroll | false;
  select?: 'none' | 'single' | 'multiple';
  /** Rows that stand there by design; code makes all others. */
  items?: { name?: string; words?: string; shows?: Shown; pages?: Record<string, string> }[];
};

/** Rows or cells of one kind, which code fills. */
export const list = <N extends string>(
  name: N,
  item: ViewAddress,
  { flow, columns, lines, cell, gap, lineGap, pad, along, scroll, select, items, ...options }: ListOptions = {},
): Piece<N> =>
  child(
    name,
    {
      kind: 'list',
      item,
      flow: flow ?? (columns ? 'flowRow' : 'column'),
      columns,
      lines,
      cell: typeof cell === 'number' ? [cell, cell] : cell,
      gap,
      lineGap,
      pad: edges(pad),
      along,
      scroll: scroll && scrolling(scroll),
      select,
      items: items?.map(({ shows, ...item }) => ({ ...item, icon: shows && address(shows) })),
    },
    options,
  );

// ---- A component with more to it than its pieces ----

export type Scroll = ScrollData['way'] | (ScrollData & { header?: ViewAddress; footer?: ViewAddress });

export const scrolling = (scroll: Scroll): ScrollData => (typeof scroll === 'string' ? { way: scroll } : scroll);

/** A step of a transition, relative to where the child lies, so that it fits every screen and language. */
export interface Move<N extends string = string> extends Omit<MoveData, 'of' | 'page'> {
  /** Without a child the whole component moves. */
  of?: N;
  /** Turns a controller. */
  page?: Page;
}

export interface ViewOptions<N extends string = string> {
  /** Its class, where its content doesn't tell: what has a `title` or `icon` is a label, what has a `press` a button. */
  as?: LabelData | ButtonData | ProgressData | SliderData;
  /** Takes all touches on its rectangle; without it only its children do. */
  opaque?: boolean;
  pivot?: [x: number, y: number];
  anchor?: boolean;
  data?: string | Data;
  /** Cuts what reaches beyond the edges. */
  cut?: boolean;
  scroll?: Scroll;
  /** Child whose shape shows all others. */
  mask?: N;
  /** Pages at the start, where they aren't the first ones. Also brings controllers that only code looks at. */
  start?: Page[];
  moves?: Record<string, Move<N>[]>;
  /** The one of them that goes on for ever, without any code. */
  always?: string;
  /** That one moves so little that not every frame needs to show it: for what stands about in crowds. */
  calm?: boolean;
}

export interface View {
  readonly view: ViewOptions;
  readonly body: Piece;
}

export const view = <N extends string>(options: ViewOptions<NoInfer<N>>, body: Piece<N>): View => ({
  view: options,
  body,
});
