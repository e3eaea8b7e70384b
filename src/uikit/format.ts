import type { SpritesheetData } from 'pixi.js';
import type { EaseName } from '../engine';

/**
 * What the build writes and the kit reads: one JSON text for each package, named by the package's key and ".txt".
 * Places and sizes are design pixels, times are milliseconds, colours are "#rrggbb".
 */
export interface PackageData {
  /** 8 characters. */
  id: string;
  name: string;
  /** One for each atlas image, in the order of the index file. Names of pictures are unique across all packages. */
  sheets?: SheetData[];
  items: Record<string, ItemData>;
  /** Only the package that is loaded before all others brings the look. */
  theme?: ThemeData;
}

/** `file` is the atlas image beside the description; the rest is a frame list of PixiJS. */
export interface SheetData extends SpritesheetData {
  file: string;
  /** Of pictures whose empty edges let touches through. */
  outlines?: Record<string, string>;
}

export type ItemData = ComponentItem | PictureItem | ClipItem | FontItem;

interface ItemBase {
  /** With the package's id it makes the id-form address "ui://" + package id + item id. */
  id: string;
  /** Custom text of the item, for the code. */
  data?: string;
}

export interface PictureItem extends ItemBase {
  kind: 'picture';
  /** Name of the picture in an atlas. */
  picture: string;
}

export interface ClipItem extends ItemBase {
  kind: 'clip';
  pictures: string[];
  /** Milliseconds a frame. */
  interval: number;
}

/** A bitmap font: a picture for each character. */
export interface FontItem extends ItemBase {
  kind: 'font';
  size: number;
  lineHeight: number;
  /** Whether texts of other sizes scale the glyphs. */
  resizable?: boolean;
  glyphs: Record<string, { picture: string; advance: number; lineHeight?: number }>;
}

export interface ComponentItem extends ItemBase, ComponentData {
  kind: 'component';
}

// ---- Components ----

export interface ComponentData {
  /** The class of the kit that the component is, with its settings. */
  as?: LabelData | ButtonData | ProgressData | SliderData;
  /** Takes the touches on its whole rectangle. */
  opaque?: boolean;
  pivot?: [x: number, y: number];
  /** The component's place is that of its pivot. */
  anchor?: boolean;
  /** Cuts what reaches beyond the edges, and scrolls it if told how. */
  overflow?: 'hidden' | ScrollData;
  /** Index of the child whose shape shows the others. */
  mask?: number;
  /** Widest a text that fits its words may become. */
  maxWidth?: number;
  controllers?: ControllerData[];
  children: ChildData[];
  /** How the children are placed. Its width and height are those of the component; without them its content decides. */
  box: BoxData;
  moves?: Record<string, MoveData[]>;
  /** The one of them that goes on for ever, wherever the component stands. */
  always?: string;
  /** That one moves so little that not every frame needs to show it. */
  calm?: boolean;
}

export interface LabelData {
  kind: 'label';
}

/** Its controller "button" goes to "up", "down" while held, "selected" and, while greyed, "disabled". */
export interface ButtonData {
  kind: 'button';
  /** A `check` keeps its state, a `radio` only takes it on; both select by being tapped. */
  mode?: 'push' | 'check' | 'radio';
  /** Shrinks while it is held down. */
  shrinks?: boolean;
}

/**
 * Its children "fill" and "fillUp" lie as large as the whole bar and show the value's share of it, "frames" is a clip of a
 * hundred frames, and "title" writes the value.
 */
export interface ProgressData {
  kind: 'progress';
  /** `percent` by default. */
  title?: 'percent' | 'valueAndMax' | 'value' | 'max';
  value?: number;
  max?: number;
  min?: number;
  reversed?: boolean;
}

/** Has the children of a progress bar and a "knob", which lies where it stands at the least value. */
export interface SliderData {
  kind: 'slider';
  title?: ProgressData['title'];
  value?: number;
  max?: number;
  min?: number;
  whole?: boolean;
}

export interface ControllerData {
  name: string;
  pages: string[];
  /** Index of the page at the start, the first one by default. */
  start?: number;
  /** Children, by their indices, whose controllers of the same name follow this one. */
  leads?: number[];
}

/** True while the controller shows one of the pages. */
export type ConditionData = { of: string; is: string[] } | { all: ConditionData[] } | { any: ConditionData[] };

// ---- Children ----

/** What can be designed on a child, and changed by pages. */
export interface Look {
  alpha?: number;
  /** Degrees, clockwise. */
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  touchable?: boolean;
  greyed?: boolean;
  /** Tint of a picture, a loader or a bitmap text. */
  color?: string;
  /** Skin of a picture, or the name of a picture in an atlas, such as "icons/gold". */
  skin?: string;
  picture?: string;
  /** Address that a loader shows, or the icon of a label or button. */
  icon?: string;
  /** Words of a text, or the title of a label or button; they pass through the text lookup. */
  words?: string;
  /** Text style of the theme. */
  style?: string;
  /** Colour of a text by its name in the theme, else that which the skin below gives. */
  ink?: string;
  /** Font size in place of the style's. */
  size?: number;
  /** Page of a component's controllers, by name. */
  pages?: Record<string, string>;
}

export interface ChildBase extends Look {
  name?: string;
  /** Named group that it belongs to. */
  group?: string;
  /** Custom text for the code. */
  data?: string;
  pivot?: [x: number, y: number];
  anchor?: boolean;
  /** False for what only code shows. */
  visible?: boolean;
  /** Lies above all that has none, also above what code adds. */
  order?: number;
  /** Isn't drawn smaller than designed where a layout makes the whole component smaller. */
  legible?: boolean;
  /** Shown while this holds. */
  shown?: ConditionData;
  /** Differs while a condition holds; later ones win. */
  when?: [ConditionData, Look][];
}

export type ChildData =
  | PictureChild
  | LoaderChild
  | TextChild
  | InputChild
  | GraphChild
  | ClipChild
  | ListChild
  | PartChild
  | UseChild;

export interface PictureChild extends ChildBase {
  kind: 'picture';
  fill?: FillData;
}

/** Shows only a part, `amount` from 0 to 1. */
export interface FillData {
  way: 'horizontal' | 'vertical' | 'radial';
  amount?: number;
}

export interface LoaderChild extends ChildBase {
  kind: 'loader';
  /** How the picture fits the loader: as large as fits, covering it, stretched, or in its own size. */
  fit?: 'contain' | 'cover' | 'stretch' | 'none';
  fill?: FillData;
}

export interface TextChild extends ChildBase {
  kind: 'text';
  /** Understands markup and tags. */
  rich?: boolean;
  /** Index of the picture below, whose skin gives colour and outline; or the name of a skin that code puts there. */
  on?: number | string;
  /** Address of a bitmap font. */
  font?: string;
  align?: 'left' | 'center' | 'right';
  valign?: 'top' | 'middle' | 'bottom';
  /** As many lines as it takes; else one line. */
  wrap?: boolean;
  /** At most so many of them. The last one ends in dots where there are more words. */
  lines?: number;
  /** What gives way when the words don't fit: the font size, or the field's width and height, or its height. */
  auto?: 'none' | 'shrink' | 'both' | 'height';
  letterSpacing?: number;
  lineSpacing?: number;
}

export interface InputChild extends ChildBase {
  kind: 'input';
  /** Shown while it is empty. */
  prompt?: string;
  multiline?: boolean;
  password?: boolean;
  maxLength?: number;
  /** Characters that may be typed, as the inside of a regular expression's brackets. */
  restrict?: string;
  align?: 'left' | 'center' | 'right';
  on?: number | string;
}

/** A rectangle, or nothing at all that still takes touches. */
export interface GraphChild extends ChildBase {
  kind: 'graph';
  fillColor?: string;
  fillAlpha?: number;
  line?: number;
  lineColor?: string;
  corner?: number;
}

export interface ClipChild extends ChildBase {
  kind: 'clip';
  item: string;
  playing?: boolean;
  frame?: number;
  /** Not every frame needs to show it. */
  calm?: boolean;
}

export interface ListChild extends ChildBase {
  kind: 'list';
  /** Address of its items. */
  item?: string;
  flow: ListFlow;
  /** Items a line, for the flows and pages. */
  columns?: number;
  /** Lines a page. */
  lines?: number;
  /** Size of each item, scaled to it; without it rows are as wide as the list, and all else as large as its content. */
  cell?: [width: number, height: number];
  gap?: number;
  lineGap?: number;
  pad?: Edges;
  /** Where items lie that don't fill the list; `stretch` has those of a line share its width. */
  along?: Align | 'stretch';
  scroll?: ScrollData | false;
  /** Items put there by design, for lists whose rows code only fills. */
  items?: { icon?: string; words?: string; name?: string; pages?: Record<string, string> }[];
  /** Selection by tapping. */
  select?: 'none' | 'single' | 'multiple';
}

/** One below the other, one beside the other, in lines that wrap, in columns that wrap, or page by page. */
export type ListFlow = 'column' | 'row' | 'flowRow' | 'flowColumn' | 'pages';

export interface ScrollData {
  way: 'vertical' | 'horizontal' | 'both';
  bounce?: boolean;
  /** Comes to rest at an item's edge. */
  snap?: boolean;
  pages?: boolean;
  bar?: boolean;
  touch?: boolean;
  /** Address of a component that pulling down shows before the first item. */
  header?: string;
  footer?: string;
}

/** A component inside this one that has no address of its own. */
export interface PartChild extends ChildBase {
  kind: 'part';
  body: ComponentData;
}

/** A component of any package. */
export interface UseChild extends ChildBase {
  kind: 'use';
  item: string;
}

// ---- Layout ----

export type Edges = [left: number, top: number, right: number, bottom: number];
export type Align = 'start' | 'center' | 'end';

/** Place of a child or box within the box around it. */
export interface PlaceData {
  width?: number;
  height?: number;
  minWidth?: number;
  maxWidth?: number;
  minHeight?: number;
  maxHeight?: number;
  /** On a taller screen than the usual one its height, or the most that it may have, is as much more as that has below the notch. */
  tall?: boolean;
  /** Share of the room that is left. */
  grow?: number;
  /** Out of the row, at the edges of the box around it: opposite edges stretch, an axis without an edge is centred. */
  pin?: { left?: number; top?: number; right?: number; bottom?: number };
  /** Alignment across the box around it, in place of that box's own. */
  self?: Align | 'stretch';
  /** Holds its room while it is hidden. */
  keep?: boolean;
  when?: [ConditionData, SizeChange][];
}

export type SizeChange = Pick<PlaceData, 'width' | 'height' | 'grow' | 'pin'> & { gap?: number; pad?: Edges };

export interface LeafData extends PlaceData {
  /** Index of the child. */
  child: number;
}

export interface BoxData extends PlaceData {
  flow: 'row' | 'column' | 'grid';
  /** With all its children, in addition to what they say themselves. */
  shown?: ConditionData;
  /** Cells a line of a grid. */
  columns?: number;
  gap?: number;
  lineGap?: number;
  /** Room inside the edges; without it the `inset` of the skin. */
  pad?: Edges;
  /** Index of the picture that fills the box below its content. */
  skin?: number;
  /** Where the content lies when room is left; `between` spreads it to both ends. */
  along?: Align | 'between';
  across?: Align | 'stretch';
  items: (LeafData | BoxData)[];
}

// ---- Transitions ----

/**
 * A step of a transition. Places and turns are added to those of the child, scales multiplied. It stands at the start of
 * its first step before that begins.
 */
export interface MoveData {
  /** Index of the child; without one the component itself moves. */
  of?: number;
  /** When it begins, and how long it takes. */
  at?: number;
  ms?: number;
  x?: [from: number, to: number];
  y?: [from: number, to: number];
  scale?: [from: number, to: number];
  scaleX?: [from: number, to: number];
  scaleY?: [from: number, to: number];
  rotation?: [from: number, to: number];
  alpha?: [from: number, to: number];
  /** At once, when it begins. */
  visible?: boolean;
  page?: [controller: string, page: string];
  /** Plays a transition of the child. */
  play?: string;
  /** Named moment that code may listen to. */
  mark?: string;
  /** `quadOut` by default. */
  ease?: EaseName;
  /** How often the step runs, -1 for ever; `yoyo` runs every other time backwards. */
  times?: number;
  yoyo?: boolean;
}

// ---- Theme ----

export interface ThemeData {
  skins: Record<string, SkinData>;
  text: Record<string, TextStyle>;
  /** Inks by name. */
  color: Record<string, string>;
  font: { latin: string; family: string };
}

export interface SkinData {
  width: number;
  height: number;
  /** What doesn't stretch; without it the skin keeps its proportions. */
  borders?: { left: number; top: number; right: number; bottom: number };
  inset: { left: number; top: number; right: number; bottom: number };
  text?: { style: string; color: string; outline?: string };
}

export interface TextStyle {
  size: number;
  weight: number;
  outline: number;
  shadow: number;
}
