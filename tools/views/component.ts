/*
 * Walks once through the tree of pieces and splits it in two: what a child looks like goes into a
 * flat list, and where it stands goes into nested boxes that refer to the list by index. Each
 * component and each part inside it has a `Translation` of its own, which gathers children and
 * controllers while it walks. Moves, mask and kind are worked out after the walk, because they
 * look into the finished list. Last, `lead` links the controllers of a component with those of the
 * parts that ask the same constant. Faults are told to `Complain`, and the translation goes on.
 */
import theme from '../../assets/ui/theme.json';
import type {
  BoxData,
  ChildBase,
  ChildData,
  ComponentData,
  ConditionData,
  ControllerData,
  LeafData,
  Look,
  MoveData,
  PlaceData,
  SizeChange,
  SkinData,
} from '../../src/uikit/format';
import { pages } from '../../ui/language';
import type { Box, Child, Condition, Data, Looks, Move, Piece, Pin, Place, Pressable, Skin, View } from '../../ui/language';
import { address, edges, hex } from '../../ui/language/values';
import { scrolling } from '../../ui/language/view';

/** Tells what is wrong, and with which child. */
export type Complain = (text: string, child?: string) => void;

/** What texts stand on: the index of a picture, or the name of a skin that this component doesn't hold. */
type Ground = number | string | undefined;

/**
 * The looser type makes the lookup of a name that the theme lacks `undefined` instead of a type
 * error.
 */
const skins: Partial<Record<string, SkinData>> = theme.skins;

/** Turns the pieces of a component into what the kit reads: a flat list of children and the recipe that places them. */
export function translate(source: Piece | View, complain: Complain, ground?: string): ComponentData {
  return new Translation(complain).component(source, ground);
}

class Translation {
  /**
   * Boxes, texts, moves, masks and `leads` refer to places in this list, so children may only be
   * added at its end. The order is also that of drawing.
   */
  private readonly children: ChildData[] = [];
  /**
   * By name, in the order in which they were first asked, which is the order in the result.
   */
  private readonly controllers = new Map<string, ControllerData>();
  /** What `pages` has made: one constant is one controller, also where a part asks it. */
  private readonly asked = new Set<ControllerData>();
  /**
   * By the index of the part among `children`, which `lead` hands out as the parts to be led.
   */
  private readonly parts = new Map<number, Translation>();
  /**
   * Set while boxes are translated and read by `kind` afterwards.
   */
  private pressed = false;
  /**
   * Kept because `lead` adds the controllers later, also when a component further out calls it.
   */
  private made?: ComponentData;

  constructor(private readonly complain: Complain) {}

  component(source: Piece | View, ground: Ground): ComponentData {
    const { view, body } = 'view' in source ? source : { view: {}, body: source };
    // A single child is put in a column, so that what follows has a box in each case.
    const root: Box = 'box' in body ? body : { box: 'column', options: {}, pieces: [body] };
    if (root.options.shown || root.options.pin !== undefined)
      this.complain('The outermost box has nothing around it: `shown` and `pin` belong to what places this component');
    // Has to run before moves, mask and kind, which search the children that this call adds.
    const box = this.box(root, ground);
    for (const { controllers, page } of view.start ?? []) {
      // Makes the controller if no piece has asked it, so a start page alone is enough for a
      // component to have it.
      const controller = this.controller(controllers[0]!);
      controller.start = controller.pages.indexOf(page);
    }
    const moves = view.moves && mapValues(view.moves, (steps) => steps.map((step) => this.move(step)));
    this.made = {
      as: view.as ?? this.kind(),
      opaque: view.opaque,
      pivot: view.pivot,
      anchor: view.anchor,
      maxWidth: root.options.maxWidth,
      overflow: view.scroll ? scrolling(view.scroll) : view.cut ? 'hidden' : undefined,
      mask: view.mask === undefined ? undefined : this.find(view.mask, 'The mask'),
      children: this.children,
      box,
      moves,
      always: view.always,
      calm: view.calm,
    };
    // Needs `made`, to which the controllers are added, and the start pages set above, which are
    // handed on to the parts. The parts are complete by now, since each was translated within the
    // walk.
    for (const each of this.asked) this.lead(each, this.controllers.get(each.name)!.start);
    return this.made;
  }

  private kind(): ComponentData['as'] {
    if (this.pressed) return { kind: 'button' };
    // Only direct children count, and only when the view doesn't say what it is and nothing in it
    // can be pressed.
    const titled = this.children.some(({ name }) => name === 'title' || name === 'icon');
    return titled ? { kind: 'label' } : undefined;
  }

  private piece(piece: Piece, ground: Ground, group?: string): BoxData['items'][number] {
    return 'box' in piece ? this.box(piece, ground, group) : this.child(piece, ground, group);
  }

  // ---- Boxes ----

  private box({ box, options, pieces }: Box, ground: Ground, around?: string): BoxData {
    // A box without a group takes that of the box around it, and hands it on to its pieces.
    const { press, when = [], group = around } = options;
    // A pressable box takes its skin from the theme's states, and `options.skin` is then not used.
    const skin = press ? state(press, 'normal', 'off') : options.skin;
    let index: number | undefined;
    if (skin) {
      const looks = when.flatMap(([condition, { skin }]): [ConditionData, Look][] =>
        skin ? [[this.when(condition), { skin }]] : [],
      );
      // The skin gets its index before the pieces are translated, which puts it below them in
      // drawing order.
      index = this.children.length;
      this.children.push({ kind: 'picture', skin, group, when: some([...(press ? this.press(press) : []), ...looks]) });
    }
    // Pieces that are falsy are left out. Texts stand on what `on` says, else on the skin of this
    // box, else on what the box itself stands on.
    const items = pieces.flatMap((each) => (each ? this.piece(each, options.on ?? index ?? ground, group) : []));
    const recipe: BoxData = { flow: box, items };
    // Comes before the box's own options in `join`, where later values win, so `along` and
    // `across` given by the view replace the centring.
    const middle = skin && skins[skin]?.borders === undefined ? CENTRED : undefined;
    return join(recipe, this.place(options, skin), middle, pick(options, ['columns', 'gap', 'lineGap', 'along', 'across']), {
      shown: options.shown && this.when(options.shown),
      when: some(when.flatMap(([condition, change]) => this.resize(condition, change))),
      pad: edges(options.pad),
      skin: index,
    });
  }

  private press(base: Pressable): [ConditionData, Look][] {
    this.pressed = true;
    // The first page, `up`, is skipped because the skin of the picture itself already shows that
    // state.
    const [, down, selected, disabled] = pages('button', 'up', 'down', 'selected', 'disabled').each;
    // Each row lists the states to try in order. A theme with "card.selected" but without
    // "card.pressed" paints `down` as selected, and a state for which nothing is found adds no
    // change.
    const looks: [Condition, Skin | undefined][] = [
      [down, state(base, 'pressed', 'selected')],
      [selected, state(base, 'selected', 'on', 'pressed')],
      [disabled, state(base, 'disabled')],
    ];
    return looks.flatMap(([condition, skin]): [ConditionData, Look][] => (skin ? [[this.when(condition), { skin }]] : []));
  }

  // ---- Children ----

  private child({ child, name, options }: Child, ground: Ground, group: string | undefined): BoxData['items'][number] {
    // Stays right for a part as well, because what the part holds goes into the list of another
    // `Translation`.
    const index = this.children.length;
    const { when = [], data, shown } = options;
    // Empty names and words are left out, and `visible` is written only when it is false, so the
    // reader has to take its absence as shown.
    const common: ChildBase = join<ChildBase>(look(options), pick(options, ['anchor', 'pivot', 'order', 'legible']), {
      name: name || undefined,
      words: options.words || undefined,
      group: options.group ?? group,
      data: data && custom(data),
      visible: options.hidden ? false : undefined,
      shown: shown && this.when(shown),
      when: some(when.flatMap(([condition, change]) => this.change(condition, change))),
    });
    // Scaling and turning go around the middle unless the piece names a pivot, even if they happen
    // only under a condition.
    if (turns(options) || when.some(([, change]) => turns(change))) common.pivot ??= MIDDLE;
    if (child.kind === 'part') {
      // An index means nothing in the part's own list, so a ground in this component is replaced
      // by the name of its skin. A ground from further out is a name already and is passed on.
      const below = typeof ground === 'number' ? this.children[ground]!.skin : ground;
      const complain: Complain = (text, inner) => this.complain(text, inner ? `${name} › ${inner}` : name);
      const inner = new Translation(complain);
      this.parts.set(index, inner);
      this.children.push(join<ChildData>({ kind: 'part', body: inner.component(child.body, below) }, common));
    } else {
      // Only these two kinds are told their ground, and one that they name themselves comes first.
      const on = child.kind === 'text' || child.kind === 'input' ? { on: child.on ?? ground } : undefined;
      this.children.push(join<ChildData>(child, common, on));
    }
    // The same `when` is read twice: changes of look went to the child above, changes of size go
    // to its place in the box.
    return join<LeafData>({ child: index }, this.place(options, options.skin), {
      when: some(when.flatMap(([condition, change]) => this.resize(condition, change))),
    });
  }

  private change(condition: Condition, change: Looks): [ConditionData, Look][] {
    const changed = look(change);
    // Empty words are kept here, unlike in `child`, so that a condition can clear a text.
    if (change.words !== undefined) changed.words = change.words;
    // A change that says nothing about the look gives no entry and asks no controller here; it may
    // still be one of size.
    return isEmpty(changed) ? [] : [[this.when(condition), changed]];
  }

  // ---- What both have ----

  private place(place: Place, skin: Skin | undefined): PlaceData {
    const found: PlaceData = pick(place, PLACE);
    // A number stands for all four edges and is written out, which is why `pin` is not among the
    // keys of `PLACE`.
    if (place.pin !== undefined) found.pin = pin(place.pin);
    return Object.assign(found, proportions(skin, place));
  }

  private resize(condition: Condition, change: Place & Pick<Box['options'], 'gap' | 'pad'>): [ConditionData, SizeChange][] {
    const size: SizeChange = pick(change, ['width', 'height', 'grow', 'gap']);
    if (change.pin !== undefined) size.pin = pin(change.pin);
    if (change.pad !== undefined) size.pad = edges(change.pad);
    return isEmpty(size) ? [] : [[this.when(condition), size]];
  }

  /** A component has the controllers that its conditions ask. */
  private when({ data, controllers }: Condition): ConditionData {
    // Asking is a side effect: a condition that didn't pass through here would name a controller
    // that the component lacks.
    for (const each of controllers) this.controller(each);
    return data;
  }

  private controller(source: ControllerData): ControllerData {
    this.asked.add(source);
    const { name, pages } = source;
    let known = this.controllers.get(name);
    // A new object is made because `start` and `leads` are written to it later, while the constant
    // is shared by other components. If the same name comes with other pages, the first set stays.
    if (!known) this.controllers.set(name, (known = { name, pages }));
    else if (known.pages.join() !== pages.join())
      this.complain(`Controller "${name}" has two sets of pages: ${known.pages.join(', ')} and ${pages.join(', ')}`);
    return known;
  }

  /** Parts that ask a controller of the view around them follow it, however deep they lie. Tells whether this one does. */
  private lead(source: ControllerData, start?: number): boolean {
    // The parts are asked first, and each answers for those inside it. With an arrow in a button
    // in a view, the arrow says yes, so the button notes the arrow's index, says yes as well, and
    // the view notes the button's.
    const leads = [...this.parts].flatMap(([index, part]) => (part.lead(source, start) ? index : []));
    if (!leads.length && !this.asked.has(source)) return false;
    // A component that only lies between gets the controller here, as the link from the outer view
    // to the inner part would break without it.
    const controller = this.controllers.get(source.name) ?? this.controller(source);
    // A start page that the part set for itself stays.
    controller.start ??= start;
    // A part is called for its own controllers and again from each component around it, so indexes
    // noted earlier are kept and none is doubled.
    controller.leads = some([...new Set([...(controller.leads ?? []), ...leads])]);
    // Written anew each time, because the line above may have added a controller after `made` was
    // built.
    this.made!.controllers = [...this.controllers.values()];
    return true;
  }

  private move({ of, page, ...step }: Move): MoveData {
    const index = of === undefined ? undefined : this.find(of, 'A move');
    const turned = step.scale ?? step.scaleX ?? step.scaleY ?? step.rotation;
    if (index !== undefined && turned) this.children[index]!.pivot ??= MIDDLE;
    // Makes sure that the component has the controller, even if no piece asks it.
    if (page) this.when(page);
    return { of: index, page: page && [page.controllers[0]!.name, page.page], ...step };
  }

  private find(name: string, who: string): number {
    // Searches this component's own children, not those inside its parts, and takes the first of
    // several with the same name.
    const index = this.children.findIndex((child) => child.name === name);
    if (index < 0) this.complain(`${who} is about "${name}", which isn't there`);
    return index;
  }
}

/** On skins of a shape of their own, such as cells and medals. */
const CENTRED = { along: 'center', across: 'center' } as const;

/**
 * Many children hold this same array, so it must not be changed in place.
 */
const MIDDLE: [number, number] = [0.5, 0.5];

const turns = ({ scale, rotation }: Looks): boolean => scale !== undefined || rotation !== undefined;

const PLACE = ['width', 'height', 'minWidth', 'maxWidth', 'minHeight', 'maxHeight', 'tall', 'grow', 'self', 'keep'] as const;

/** Those of the properties that say something. */
function pick<T extends object, K extends keyof T>(from: T, keys: readonly K[]): Pick<T, K> {
  const picked = {} as Pick<T, K>;
  // Leaves out keys without a value, on which `isEmpty` relies to see that a change says nothing.
  for (const key of keys) if (from[key] !== undefined) picked[key] = from[key];
  return picked;
}

/** Adds to the first what the others say. Spreading so many of them takes ten times as long. */
function join<T extends object>(whole: T, ...parts: (Partial<T> | undefined)[]): T {
  const joined = {} as T;
  // Later parts win, but a value that is undefined never replaces one that is there. The first
  // object stays unchanged, as a new one is filled.
  for (const part of [whole, ...parts]) for (const key in part) if (part[key] !== undefined) joined[key] = part[key];
  return joined;
}

const isEmpty = (object: object): boolean => {
  for (const _ in object) return false;
  return true;
};

/**
 * An empty list becomes undefined, which `join` and JSON leave out.
 */
const some = <T>(list: T[]): T[] | undefined => (list.length ? list : undefined);

const mapValues = <T, U>(record: Record<string, T>, to: (value: T) => U): Record<string, U> =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, to(value)]));

/** The first of these states that the theme has a skin for. */
const state = (base: Pressable, ...states: string[]): Skin | undefined =>
  states.map((each) => `${base}.${each}` as Skin).find((skin) => skins[skin]);

const pin = (pin: Pin): PlaceData['pin'] => (typeof pin === 'number' ? { left: pin, top: pin, right: pin, bottom: pin } : pin);

/** Lies between opposite edges. */
function isStretched({ left, top, right, bottom }: NonNullable<PlaceData['pin']>): boolean {
  // One direction is enough: the skin then no longer keeps its proportions, so none may be forced
  // on it.
  return (left !== undefined && right !== undefined) || (top !== undefined && bottom !== undefined);
}

/** A skin that can't be stretched gives its size, or the other side to the one that is given. */
function proportions(name: Skin | undefined, place: Place): Pick<PlaceData, 'width' | 'height'> | undefined {
  const skin = name && skins[name];
  // Skins with borders can be stretched, and a place that grows or stretches gets its size from
  // the box.
  if (!skin || skin.borders || place.grow || place.self === 'stretch') return undefined;
  if (place.pin !== undefined && isStretched(pin(place.pin)!)) return undefined;
  const { width, height } = place;
  // With both sides given there is nothing left to work out.
  if (width !== undefined && height !== undefined) return undefined;
  // For a skin of 60 by 64 and a width of 30 the scale is 0.5, which gives a height of 32. With
  // neither side given the scale is 1 and the skin has its own size.
  const scale = width !== undefined ? width / skin.width : height !== undefined ? height / skin.height : 1;
  return { width: skin.width * scale, height: skin.height * scale };
}

function look(looks: Looks): Look {
  const { scale, color, icon, shows } = looks;
  const made: Look = pick(looks, LOOK);
  // One number scales both directions; a pair gives them one by one.
  if (scale !== undefined) [made.scaleX, made.scaleY] = typeof scale === 'number' ? [scale, scale] : scale;
  if (color) made.color = hex(color);
  // The names cross over here: `icon` of a piece ends up as a picture, while `shows` becomes the
  // `icon` of the look, which is an address.
  if (icon) made.picture = `icons/${icon}`;
  if (shows) made.icon = address(shows);
  return made;
}

/**
 * Copied under the same name. Scale, colour, icon and `shows` are missing because `look` rewrites
 * them, and words because `child` and `change` treat empty ones differently.
 */
const LOOK = ['alpha', 'rotation', 'touchable', 'greyed', 'skin', 'picture', 'style', 'ink', 'size', 'pages'] as const;

/** Code takes custom text for JSON only when it holds this key. */
export const custom = (data: string | Data): string =>
  typeof data === 'string' ? data : JSON.stringify({ jsonData: 1, ...data });
