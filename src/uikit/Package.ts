import { Spritesheet } from 'pixi.js';
import { complain, loader } from '../engine';
import type { ItemData, PackageData } from './format';
import { look } from './look';

/** An item of an added package: a component, picture, frame clip or bitmap font. */
export interface PackageItem<D extends ItemData = ItemData> {
  readonly package: Package;
  readonly name: string;
  /** "ui://" + package name + "/" + item name. */
  readonly address: string;
  readonly data: D;
}

/** Length of a package's id. */
const ID_LENGTH = 8;

/** A package whose items can be made. */
export class Package {
  private items!: Map<string, PackageItem>;
  private _data!: PackageData;

  constructor(
    /** Base path + package name: the loader's cache holds its description under the key + ".txt". */
    readonly key: string,
    data: PackageData,
  ) {
    this.renew(data);
  }

  get data(): PackageData {
    return this._data;
  }

  get id(): string {
    return this._data.id;
  }

  get name(): string {
    return this._data.name;
  }

  getItemByName(name: string): PackageItem | undefined {
    return this.items.get(name);
  }

  getItemById(id: string): PackageItem | undefined {
    for (const item of this.items.values()) if (item.data.id === id) return item;
    return undefined;
  }

  /** Takes a new description. What was made of the old one lives on. */
  renew(data: PackageData): void {
    this._data = data;
    this.items = new Map(
      Object.entries(data.items).map(([name, item]) => [
        name,
        { package: this, name, address: `ui://${data.name}/${name}`, data: item },
      ]),
    );
  }
}

const byKey = new Map<string, Package>();
const byName = new Map<string, Package>();
const byId = new Map<string, Package>();
const found = new Map<string, PackageItem>();

/**
 * Adds a package whose description and atlas images lie in the loader's cache. Added again it stays the same object,
 * and its textures are renewed in place, so that whatever shows them goes on.
 */
export function addPackage(key: string): Package | undefined {
  let pack = byKey.get(key);
  const data = readDescription(key);
  if (!data) return pack;
  if (pack) pack.renew(data);
  else byKey.set(key, (pack = new Package(key, data)));
  byName.set(pack.name, pack);
  byId.set(pack.id, pack);
  found.clear();
  if (data.theme) look.setTheme(data.theme);
  addPictures(key.slice(0, key.lastIndexOf('/') + 1), data);
  return pack;
}

export const packageNamed = (name: string): Package | undefined => byName.get(name);

/**
 * The item of an address, "ui://package/item" or "ui://" + package id + item id; nothing while its package isn't added.
 */
export function itemAt(address: string): PackageItem | undefined {
  let item = found.get(address);
  if (item) return item;
  const start = address.indexOf('//') + 2;
  if (start < 2) return undefined;
  const slash = address.indexOf('/', start);
  item =
    slash < 0
      ? byId.get(address.slice(start, start + ID_LENGTH))?.getItemById(address.slice(start + ID_LENGTH))
      : byName.get(address.slice(start, slash))?.getItemByName(address.slice(slash + 1));
  if (item) found.set(address, item);
  return item;
}

function readDescription(key: string): PackageData | undefined {
  const text = loader.get<string | Uint8Array>(`${key}.txt`);
  if (text === undefined) {
    complain(`The description of package ${key} isn't loaded`);
    return undefined;
  }
  try {
    const data = JSON.parse(typeof text === 'string' ? text : new TextDecoder().decode(text)) as PackageData;
    if (data.id && data.name && data.items) return data;
  } catch {
    // Told below
  }
  complain(`The description of package ${key} is broken`);
  return undefined;
}

function addPictures(folder: string, { name, sheets = [] }: PackageData): void {
  for (const sheet of sheets) {
    const atlas = loader.texture(folder + sheet.file);
    if (atlas)
      for (const [picture, texture] of Object.entries(new Spritesheet(atlas, sheet).parseSync()))
        look.setPicture(picture, texture, sheet.outlines?.[picture]);
    else complain(`The atlas ${sheet.file} of package ${name} isn't loaded`);
  }
}
