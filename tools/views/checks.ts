/*
 * Compares finished packages with each other, with the theme and with the English texts.
 * `checkPackages` first indexes the items by address and the pictures by package, then walks
 * through each component with these tables in an `Around`. `checkComponent` looks at a component's
 * own children and descends into parts by way of `checkRoom`, which carries along whether width
 * and height are known at that place. Faults go to a `Complain` that is bound to the view, and the
 * walk goes on after them.
 */
import theme from '../../assets/ui/theme.json';
import type { BoxData, ChildData, ComponentData, ItemData, Look, PackageData, ScrollData } from '../../src/uikit/format';
import type { Complain } from './component';
import { LOOK, PRESENT, SHARED } from './known';
import type { Problems } from './problems';
import { isChinese } from './texts';
import type { Table } from './texts';

/** Finds in all packages what neither the compiler nor the translation of one view can see. */
export function checkPackages(packages: readonly PackageData[], english: Table, problems: Problems): void {
  const items = new Map(
    packages.flatMap((each) => Object.entries(each.items).map(([name, item]) => [`ui://${each.name}/${name}`, item])),
  );
  const brought = new Map(
    packages.map(({ name, sheets = [] }) => [name, new Set(sheets.flatMap(({ frames }) => Object.keys(frames)))]),
  );
  // Shared by all packages, so a word without English is told once, at the first place that uses
  // it.
  const told = new Set<string>();
  for (const each of packages)
    for (const [name, item] of Object.entries(each.items)) {
      if (item.kind !== 'component') continue;
      const complain = problems.of(each.name, name);
      checkComponent(item, { owner: each.name, items, brought, english, told, complain });
      // Runs for each component as a start of its own, so a circle of two views is told at both of
      // them.
      const circle = findCircle(`ui://${each.name}/${name}`, items);
      if (circle) complain(`It stands inside itself, by way of ${circle}`);
    }
}

interface Around {
  /** Package that is checked. */
  owner: string;
  items: ReadonlyMap<string, ItemData>;
  /** Names of the pictures that each package brings. */
  brought: ReadonlyMap<string, ReadonlySet<string>>;
  english: Table;
  /** Words without English that were told already. */
  told: Set<string>;
  complain: Complain;
}

/**
 * At the top of a view nothing around it is known, so only a width or height on its own box
 * counts. A part is entered with the sizes that its place in the outer box gives it.
 */
function checkComponent(component: ComponentData, around: Around, sized: Sized = UNKNOWN): void {
  const { children, box, overflow } = component;
  const { complain } = around;
  const names = children.flatMap(({ name }) => name ?? []);
  // Keeps the second and later places of a name, and the set then tells a name that stands three
  // times only once. Children without a name were dropped before.
  for (const name of new Set(names.filter((name, i) => names.indexOf(name) !== i))) complain('Two children have this name', name);
  // Otherwise `overflow` is a plain word such as "hidden", which refers to nothing.
  if (typeof overflow === 'object') checkScroll(overflow, around);
  checkRoom(
    box,
    children,
    { width: sized.width || !!box.width, height: sized.height || !!box.height },
    complain,
    (child, sizes) => {
      if (child.kind === 'part') {
        // Puts the part's name before that of the inner child, so that a fault deep inside reads
        // as a path from the view.
        const inner: Complain = (text, name) => complain(text, name ? `${child.name} › ${name}` : child.name);
        checkComponent(child.body, { ...around, complain: inner }, sizes);
      }
    },
  );
  for (const child of children) checkChild(child, around);
}

// ---- What children refer to ----

function checkChild(child: ChildData, around: Around): void {
  const complain = (text: string): void => around.complain(text, child.name);
  // The same test serves the child itself, its changes under `when`, and the items of a list,
  // since a fault in a look that shows only sometimes would otherwise go unseen.
  const look = (look: Look): void => {
    if (look.icon) checkAddress(look.icon, around, child.name);
    if (look.words) checkWords(look.words, around, child.name);
    if (look.picture) checkPicture(look.picture, around, child.name);
    // Packages bring skins as pictures under this prefix, while looks name them without it.
    if (look.skin) checkPicture(`skins/${look.skin}`, around, child.name);
    if (look.style && !(look.style in theme.text)) complain(`There is no text style "${look.style}"`);
    if (look.ink && !(look.ink in theme.color)) complain(`There is no colour "${look.ink}"`);
  };
  look(child);
  for (const [, change] of child.when ?? []) look(change);

  if (child.kind === 'input' && child.prompt) checkWords(child.prompt, around, child.name);
  if (child.kind === 'clip' || child.kind === 'use' || child.kind === 'list') {
    // A clip has to lead to a clip, while a `use` and a list have to lead to a component.
    if (!child.item) complain('It has no address');
    else checkAddress(child.item, around, child.name, child.kind === 'clip' ? 'clip' : 'component');
  }
  if (child.kind === 'list') {
    if (child.scroll) checkScroll(child.scroll, around, child.name);
    for (const item of child.items ?? []) {
      look(item);
      // The items of a list have no component of their own: their pages belong to the one that the
      // list's address names.
      checkPages(item.pages, around.items.get(child.item ?? ''), complain);
    }
  }
  // Only parts and used components have controllers to set. For other kinds this is undefined, and
  // `checkPages` then does nothing.
  const component = child.kind === 'part' ? child.body : child.kind === 'use' ? around.items.get(child.item) : undefined;
  for (const change of [child, ...(child.when ?? []).map(([, change]) => change)]) checkPages(change.pages, component, complain);
}

/** Loaders bring the package they need, so they name no kind. */
function checkAddress(address: string, around: Around, child?: string, kind?: ItemData['kind']): void {
  // Other addresses don't point into packages and pass unchecked.
  if (!address.startsWith('ui://')) return;
  const { owner, items, complain } = around;
  const item = items.get(address);
  const name = address.split('/')[2]!;
  if (!item) complain(`Nothing has the address ${address}`, child);
  else if (kind && item.kind !== kind) complain(`${address} is a ${item.kind}, not a ${kind}`, child);
  else if (kind && name !== owner && !PRESENT.has(name))
    complain(`${address} may be missing: nobody loads the package "${name}" for this view`, child);
}

function checkPicture(picture: string, { owner, brought, complain }: Around, child?: string): void {
  // A view can count on the pictures of its own package and of these two. The same picture in a
  // further package doesn't help, and is named in the fault.
  if ([owner, LOOK, SHARED].some((name) => brought.get(name)?.has(picture))) return;
  const [other] = [...brought].find(([, pictures]) => pictures.has(picture)) ?? [];
  // "skins/panel.bord" gives the kind "skin" and the name "panel.bord". Where the pattern doesn't
  // match, the defaults give "picture" and the whole name.
  const [, kind = 'picture', name = picture] = /^(skin|icon)s\/(.*)/.exec(picture) ?? [];
  if (other) complain(`The picture "${picture}" belongs to the package "${other}" alone`, child);
  else complain(`There is no ${kind} "${name}"`, child);
}

function checkScroll({ header, footer }: ScrollData, around: Around, child?: string): void {
  for (const address of [header, footer]) if (address) checkAddress(address, around, child, 'component');
}

function checkWords(words: string, { english, told, complain }: Around, child?: string): void {
  if (!isChinese(words) || english[words] !== undefined || told.has(words)) return;
  told.add(words);
  complain(`"${words}" has no English in data/texts`, child);
}

function checkPages(
  pages: Record<string, string> | undefined,
  component: ComponentData | ItemData | undefined,
  complain: (text: string) => void,
): void {
  // An unknown address was told by `checkAddress` already, and an item without children has no
  // controllers to compare.
  if (!pages || !component || !('children' in component)) return;
  for (const [name, page] of Object.entries(pages)) {
    const controller = component.controllers?.find((each) => each.name === name);
    if (!controller) complain(`It has no controller "${name}"`);
    else if (!controller.pages.includes(page)) complain(`Its controller "${name}" has no page "${page}"`);
  }
}

// ---- Room ----

/** Whether a width and a height are known before the content is. */
interface Sized {
  width: boolean;
  height: boolean;
}

const UNKNOWN: Sized = { width: false, height: false };

/** Of what stands in a box: it names its sizes itself, or takes them from the box. */
function sizedIn(box: BoxData, item: BoxData['items'][number], sized: Sized): Sized {
  // In a row, `grow` gives a share of the width and stretching gives the height; otherwise it is
  // the other way round. Without `self` and `across`, only a column stretches its items. A pin
  // gives a size only when it holds both opposite edges. What is taken from the box counts only if
  // the box's own size is known: in a row of height 900 without a width, a stretched item that
  // grows has a known height and an unknown width.
  const { grow, pin, self } = item;
  const isRow = box.flow === 'row';
  const isStretched = (self ?? box.across ?? (box.flow === 'column' ? 'stretch' : 'center')) === 'stretch';
  const taken = pin
    ? { width: pin.left !== undefined && pin.right !== undefined, height: pin.top !== undefined && pin.bottom !== undefined }
    : { width: isRow ? !!grow : isStretched, height: isRow ? isStretched : !!grow };
  return { width: !!item.width || (sized.width && taken.width), height: !!item.height || (sized.height && taken.height) };
}

/** A list that grows shows nothing where there is no room to share. */
function checkRoom(
  box: BoxData,
  children: readonly ChildData[],
  sized: Sized,
  complain: Complain,
  enter: (child: ChildData, sized: Sized) => void,
): void {
  for (const item of box.items) {
    const own = sizedIn(box, item, sized);
    // An item without `child` is a box in the box, so its own items are measured against the size
    // just found for it.
    if (!('child' in item)) {
      checkRoom(item, children, own, complain, enter);
      continue;
    }
    const child = children[item.child]!;
    // Comes before the test for lists, because parts have to be entered at this place, where their
    // sizes are known.
    enter(child, own);
    // A list that neither grows nor is pinned doesn't ask the box for room.
    if (child.kind !== 'list' || !(item.grow || item.pin)) continue;
    const along = child.flow === 'row' || child.flow === 'flowColumn' || child.flow === 'pages' ? 'width' : 'height';
    if (!own[along]) complain(`No room is left for this list: a box around it needs a ${along}`, child.name);
  }
}

// ---- Circles ----

/** The address by which a component would hold itself, which could never be made. */
function findCircle(start: string, items: ReadonlyMap<string, ItemData>): string | undefined {
  // Each address is searched once for a start, which also ends the search in a circle that doesn't
  // lead back to the start.
  const seen = new Set<string>();
  const search = (component: ComponentData, by: string): string | undefined => {
    for (const child of component.children) {
      if (child.kind !== 'use' && child.kind !== 'part') continue;
      // A part has no address of its own, so what it holds counts as held by the component around
      // it.
      const address = child.kind === 'use' ? child.item : by;
      if (child.kind === 'use') {
        // With 行 holding 格 and 格 holding 行, the search from 行 ends here with `by` as the address
        // of 格.
        if (address === start) return by;
        if (seen.has(address)) continue;
        seen.add(address);
      }
      const inner = child.kind === 'part' ? child.body : items.get(address);
      const found = inner && 'children' in inner ? search(inner, address) : undefined;
      if (found) return found;
    }
    return undefined;
  };
  // The cast holds because the caller starts only from items that are components.
  return search(items.get(start) as ComponentData, start);
}
