import type { ComponentData, ScrollData } from '../../src/uikit/format';
import type { AtlasPicture } from '../pictures/atlas';
import { isEarly, isSign, LOOK, PRESENT, SHARED } from './known';
import type { Translated, TranslatedItem } from './packages';

/**
 * Tells which pictures of the look come with a package: those of early views with the look itself, skins and what several
 * packages show with the shared ones, and the rest with the package that shows it. What no view names has no atlas: code
 * shows it by its address, and loads it then.
 */
export function sharePictures(
  packages: readonly Translated[],
  pictures: readonly AtlasPicture[],
): (name: string) => readonly AtlasPicture[] {
  // A drawing may have several names
  const files = new Map(pictures.map(({ name, file }) => [name, file]));
  const drawings = (names: Iterable<string>): Set<string | undefined> => new Set(Array.from(names, (name) => files.get(name)));
  const asked = new Map(
    packages.map(({ name, items }) => [name, drawings([...items.values()].flatMap((item) => [...asks(item)]))]),
  );
  const early = drawings(askedEarly(packages));
  const skins = drawings([...files.keys()].filter((name) => name.startsWith('skins/')));
  const signs = new Set(
    packages.flatMap(({ name, items }) =>
      [...items].flatMap(([key, item]) => (isSign(`ui://${name}/${key}`) ? [...asks(item)] : [])),
    ),
  );
  const outlined = pictures.map((picture) => (signs.has(picture.name) ? { ...picture, outlined: true } : picture));

  const isShared = (file: string): boolean => {
    const users = [...asked].flatMap(([name, each]) => (each.has(file) && !name.includes('__test_fn') ? name : []));
    return skins.has(file) || users.length > 1 || users.some((name) => PRESENT.has(name));
  };
  const shared = new Set([...files.values()].filter((file) => !early.has(file) && isShared(file)));

  return (name) =>
    outlined.filter(({ file }) => {
      if (name === LOOK) return early.has(file);
      if (name === SHARED) return shared.has(file);
      return asked.get(name)!.has(file) && !early.has(file) && !shared.has(file);
    });
}

/** Names of all that early views show, also by way of others. */
function askedEarly(packages: readonly Translated[]): Set<string> {
  const items = new Map(packages.flatMap(({ name, items }) => [...items].map(([key, item]) => [`ui://${name}/${key}`, item])));
  const found = new Set([...items.keys()].filter(isEarly));
  // It grows on the way
  for (const name of found) {
    const item = items.get(name);
    if (item) for (const other of asks(item)) found.add(other);
  }
  return found;
}

/** Names of the pictures that an item of a package shows, and addresses of the views in it. */
export function* asks(item: TranslatedItem): Generator<string> {
  if (!('item' in item)) yield* asksOf(item);
  else if (item.item === 'picture') yield item.picture;
}

function* asksOf({ children, overflow }: ComponentData): Generator<string> {
  if (typeof overflow === 'object') yield* asksOfScroll(overflow);
  for (const child of children) {
    const looks = [
      child,
      ...(child.when ?? []).map(([, change]) => change),
      ...(child.kind === 'list' ? (child.items ?? []) : []),
    ];
    for (const look of looks) {
      if ('skin' in look && look.skin) yield `skins/${look.skin}`;
      if ('picture' in look && look.picture) yield look.picture;
      if (look.icon) yield look.icon.replace(/^res\/public\/(.*)\.png$/, '$1');
    }
    if ('item' in child && child.item) yield child.item;
    if (child.kind === 'part') yield* asksOf(child.body);
    if (child.kind === 'list' && child.scroll) yield* asksOfScroll(child.scroll);
  }
}

function* asksOfScroll({ bar, header, footer }: ScrollData): Generator<string> {
  if (bar) yield* ['skins/scroll.track', 'skins/scroll.thumb'];
  if (header) yield header;
  if (footer) yield footer;
}
