/*
 * Turns the views of a package into the data that the client loads, in two steps.
 * `translatePackage` translates the components and passes pictures, fonts and clips through as
 * they are; `makePackage` then packs the atlas images, gives out ids and finishes those other
 * items. The steps are apart because `sharePictures` must see the translated items of all packages
 * before it can tell which pictures each one gets.
 */
import theme from '../../assets/ui/theme.json';
import type { ComponentItem, ItemData, PackageData, SheetData } from '../../src/uikit/format';
import type { Item } from '../../ui/language';
import type { AtlasPicture } from '../pictures/atlas';
import { clipPictures, sheetsOf } from './art';
import type { Atlases } from './art';
import { custom, translate } from './component';
import type { Complain } from './component';
import { idOf, itemIds, PACKAGE_ID } from './ids';
import { LOOK } from './known';
import type { Problems } from './problems';
import type { PackageSource } from './sources';

/**
 * The field `item` tells the two apart, here and in `asks`, so a component must not get a field of
 * that name.
 */
export type TranslatedItem = Omit<ComponentItem, 'id'> | Item;

/** A package whose components are ready, and whose pictures aren't packed yet. */
export interface Translated {
  name: string;
  id?: string;
  items: ReadonlyMap<string, TranslatedItem>;
}

export function translatePackage({ name, id, items }: PackageSource, problems: Problems): Translated {
  const translated = new Map<string, TranslatedItem>();
  for (const [key, { item }] of items) {
    if ('item' in item) {
      translated.set(key, item);
      continue;
    }
    const complain = problems.of(name, key);
    const data = 'view' in item ? item.view.data : undefined;
    try {
      translated.set(key, { kind: 'component', data: data && custom(data), ...translate(item, complain) });
    } catch (error) {
      // A view that fails is reported and left out, and the rest goes on, so one run tells the
      // problems of all views.
      complain(`It can't be translated: ${String(error)}`);
    }
  }
  return { name, id, items: translated };
}

/** Finishes a package; these pictures go into atlas images in the folder. */
export async function makePackage(
  { name, id, items }: Translated,
  pictures: readonly AtlasPicture[],
  folder: string,
  atlases: Atlases,
  problems: Problems,
): Promise<PackageData> {
  // This comes first because fonts measure their glyphs in the finished sheets.
  const sheets = await sheetsOf(name, pictures, folder);

  const own = new Map<string, string>();
  // Fonts may bring ids of their own. `itemIds` keeps these and makes the others differ from them.
  for (const [key, item] of items) if ('item' in item && item.item === 'font' && item.font.id) own.set(key, item.font.id);
  const ids = itemIds([...items.keys()], own);

  const made: Record<string, ItemData> = {};
  for (const [key, item] of items)
    made[key] = { id: ids.get(key)!, ...('item' in item ? bare(name, item, sheets, atlases, problems.of(name, key)) : item) };
  return {
    id: id ?? idOf(name, PACKAGE_ID),
    name,
    sheets: sheets.length ? sheets : undefined,
    items: made,
    theme: name === LOOK ? { skins: theme.skins, text: theme.text, color: theme.color, font: theme.font } : undefined,
  };
}

/**
 * Takes each member of the union by itself; a plain `Omit` on the union would keep only the fields
 * that all members share.
 */
type Bare<T> = T extends unknown ? Omit<T, 'id'> : never;

function bare(
  owner: string,
  item: Item,
  sheets: SheetData[],
  atlases: Atlases,
  complain: Complain,
): Bare<Exclude<ItemData, { kind: 'component' }>> {
  switch (item.item) {
    case 'picture':
      return { kind: 'picture', picture: item.picture };
    case 'font': {
      const { size, glyphs } = item.font;
      // Grows to the tallest glyph while the glyphs are mapped, so it must be read after that.
      let lineHeight = size;
      const made = Object.entries(glyphs).map(([character, picture]) => {
        const sheet = sheets.find(({ frames }) => frames[picture]);
        if (!sheet) {
          complain(`The package has no picture "${picture}" of its own`);
          // The glyph stays, with no width, so that the remaining ones are still checked.
          return [character, { picture, advance: 0 }];
        }
        const { w, h } = sheet.frames[picture]!.frame;
        // Frames are in pixels of the image, and the scale brings them to units of the view. A
        // frame of 60 × 96 at scale 2 gives an advance of 30, and a font of size 40 gets a line
        // height of 48.
        const scale = Number(sheet.meta.scale);
        lineHeight = Math.max(lineHeight, h / scale);
        return [character, { picture, advance: w / scale }];
      });
      return { kind: 'font', size, lineHeight, resizable: true, glyphs: Object.fromEntries(made) };
    }
    case 'clip': {
      // Names from the atlas get the package's name in front. If none match, the clip is still
      // made, but empty and with a complaint.
      const pictures = clipPictures(item, atlases).map((name) => `${owner}/${name}`);
      if (!pictures.length) complain(`The atlas "${item.atlas}" has no pictures "${item.pictures}" with numbers`);
      return { kind: 'clip', pictures, interval: item.interval };
    }
  }
}
