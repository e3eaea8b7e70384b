import { Spritesheet, Texture } from 'pixi.js';
import type { SpritesheetData } from 'pixi.js';
import { complain } from '../faults';
import { setOutline } from '../patch/outlines';
import { addFont } from '../text/fonts';
import { FileFetcher } from './FileFetcher';
import { ForeignPictures } from './ForeignPictures';
import { isWholeAddress } from './isWholeAddress';
import { Pictures } from './Pictures';
import { PictureSource } from './PictureSource';

export type LoadKind = 'image' | 'json' | 'text' | 'bytes' | 'atlas' | 'sound' | 'font';

export interface LoadOptions {
  /** 0 is served first; 1 by default. */
  priority?: number;
  /** False for what is only fetched ahead. */
  cache?: boolean;
  /** Name under which what was loaded can be released together. */
  group?: string;
  /** Loads again although the cache holds it. */
  ignoreCache?: boolean;
}

interface Entry {
  readonly resource: unknown;
  readonly group?: string;
  /** Addresses of what an atlas brought with it. */
  readonly parts?: readonly string[];
}

/** The list of an atlas, with outlines of pictures that are touched where they are seen. */
type FrameList = SpritesheetData & { readonly outlines?: Readonly<Record<string, string>> };

const ENDINGS: readonly [LoadKind, RegExp][] = [
  ['image', /^data:image|\.(png|jpe?g|webp|svg|gif)$/i],
  ['json', /\.json$/i],
  ['text', /\.txt$/i],
  ['atlas', /\.atlas$/i],
  ['sound', /\.(mp3|wav|ogg|m4a)$/i],
  ['font', /\.(ttf|otf|woff2?)$/i],
];

/** Fetches files and keeps them. A load never fails its waiter: ask the cache afterwards. */
export class ResourceLoader extends FileFetcher {
  /** Whether an image is freed by itself, a while after it has left the stage. */
  expires: (address: string) => boolean = () => false;

  private readonly entries = new Map<string, Entry>();
  private readonly loads = new Map<string, Promise<void>>();
  /** Frame lists under way, and the pictures that atlases under way will bring. */
  private readonly lists = new Set<Promise<FrameList>>();
  private readonly coming = new Map<string, Promise<void>>();
  private readonly pictures = new Pictures(
    (address) => this.expires(address),
    (address) => this.drop(address),
  );
  private readonly foreign = new ForeignPictures();

  /** Two loads of one address share one fetch. The kind follows from the address's ending by default. */
  load(address: string, kind = kindOf(address), options: LoadOptions = {}): Promise<void> {
    const running = this.loads.get(address) ?? this.coming.get(address);
    if (running) return running;
    if (!options.ignoreCache && this.entries.has(address)) return Promise.resolve();
    const load = this.run(address, kind, options).finally(() => this.loads.delete(address));
    this.loads.set(address, load);
    return load;
  }

  /**
   * Loads that are under way, and images whose memory was freed and that are decoded anew. Nobody waits for those of whole
   * addresses, which may take for ever.
   */
  get running(): number {
    let { returning } = this.pictures;
    for (const address of this.loads.keys()) if (!isWholeAddress(address)) returning++;
    return returning;
  }

  // ---- Cache ----

  /**
   * A Texture for an image, the parsed value of a JSON file, a string for a text, a Uint8Array for bytes and sounds, the
   * addresses of its pictures for an atlas, the family name for a font.
   */
  get<T = unknown>(address: string): T | undefined {
    return this.entries.get(address)?.resource as T | undefined;
  }

  /** Puts something under an address as if it had been loaded. */
  put(address: string, resource: unknown): void {
    this.entries.set(address, { resource });
  }

  /** Forgets an entry; the next use loads it again. An atlas goes with all its pictures. */
  drop(address: string): void {
    const entry = this.entries.get(address);
    if (!entry) return;
    this.free(address);
    this.pictures.forgetFile(address);
    this.entries.delete(address);
    for (const part of entry.parts ?? []) this.drop(part);
  }

  /** Forgets all that was loaded under a group's name. */
  dropGroup(group: string): void {
    for (const [address, entry] of this.entries) if (entry.group === group) this.drop(address);
  }

  // ---- Textures ----

  /** The texture of a loaded image, or of a picture in a loaded atlas. It stays good for ever: never destroy it. */
  texture(address: string): Texture | undefined {
    const resource = this.get(address);
    return resource instanceof Texture ? resource : undefined;
  }

  /**
   * Frees the memory of an image or atlas but keeps the entry: it returns by itself when it is next drawn. Happens at
   * the end of the frame, and never to what is visible on the stage then.
   */
  free(address: string): void {
    this.pictures.free(this.sourcesOf(address));
  }

  /** Frees the memory of every image that nothing visible on the stage shows. */
  freeUnused(): void {
    this.pictures.freeUnused();
  }

  /** Has an image keep its memory, shown or not. */
  lock(address: string, locked = true): void {
    for (const source of this.sourcesOf(address)) source.locked = locked;
  }

  /** Whether an image is locked or anything visible on the stage shows it. */
  isUsed(address: string): boolean {
    return this.pictures.isUsed(this.sourcesOf(address));
  }

  /** Bytes of all decoded images. */
  get textureBytes(): number {
    return this.pictures.sizes().reduce((sum, { bytes }) => sum + bytes, 0);
  }

  /** The decoded images, the largest first. */
  textureSizes(): { address: string; bytes: number }[] {
    return this.pictures.sizes().sort((a, b) => b.bytes - a.bytes);
  }

  private sourcesOf(address: string, into = new Set<PictureSource>()): Set<PictureSource> {
    const source = this.texture(address)?.source;
    if (source instanceof PictureSource) into.add(source);
    for (const part of this.entries.get(address)?.parts ?? []) this.sourcesOf(part, into);
    return into;
  }

  // ---- Loading ----

  private async run(address: string, kind: LoadKind, options: LoadOptions): Promise<void> {
    const former = this.entries.get(address);
    try {
      const entry = await this.read(address, kind, options);
      if (entry && options.cache !== false) this.entries.set(address, { group: options.group, ...entry });
    } catch (error) {
      // An atlas that was asked for at the same time may bring the picture
      await Promise.allSettled(this.lists);
      await this.coming.get(address);
      if (this.entries.get(address) === former) complain(`Can't load ${address}: ${(error as Error).message}`);
    }
  }

  private async read(address: string, kind: LoadKind, options: LoadOptions): Promise<Entry | undefined> {
    const priority = options.priority ?? 1;
    switch (kind) {
      case 'image':
        return { resource: await this.readImage(address, priority) };
      case 'atlas':
        return this.readAtlas(address, options);
      case 'json':
        return { resource: await this.fetch(address, priority, (answer) => answer.json()) };
      case 'text':
        return { resource: await this.fetch(address, priority, (answer) => answer.text()) };
      case 'font':
        return { resource: await addFont(familyOf(this.resolve(address)), await this.readBytes(address, priority)) };
      case 'sound':
      case 'bytes':
        return { resource: await this.readBytes(address, priority) };
    }
  }

  private readBytes(address: string, priority: number): Promise<Uint8Array<ArrayBuffer>> {
    return this.fetch(address, priority, async (answer) => new Uint8Array(await answer.arrayBuffer()));
  }

  private async readImage(address: string, priority: number): Promise<Texture> {
    const fetchFile = (): Promise<Blob> =>
      isWholeAddress(address) ? this.foreign.fetch(address, priority) : this.fetch(address, priority, (answer) => answer.blob());
    const source = this.pictures.source(address, fetchFile);
    await source.renew(await fetchFile());
    const former = this.texture(address);
    return former?.source === source ? former : new Texture({ source, label: address });
  }

  /** Answers nothing when an image of it is missing, which has been told then. */
  private async readAtlas(address: string, options: LoadOptions): Promise<Entry | undefined> {
    const data = await this.readList(address, options.priority);
    const folder = address.slice(0, address.lastIndexOf('/') + 1);
    const image = folder + data.meta.image;
    const names = Object.keys(data.frames);
    const pictures = names.map((name) => folder + (kindOf(name) === 'image' ? name : `${name}.png`));
    const load = this.loads.get(address)!;
    for (const picture of pictures) if (picture !== image) this.coming.set(picture, load);

    // Sheets of one atlas may name each other
    const sheets = (data.meta.related_multi_packs ?? []).map((name) => folder + name).filter((sheet) => !this.loads.has(sheet));
    await Promise.all([this.load(image, 'image', options), ...sheets.map((sheet) => this.load(sheet, 'atlas', options))]);
    for (const picture of pictures) this.coming.delete(picture);
    const texture = this.texture(image);
    if (!texture) return undefined;
    const textures = new Spritesheet(texture, data).parseSync();
    for (const [i, name] of names.entries()) {
      setOutline(textures[name]!, data.outlines?.[name]);
      this.entries.set(pictures[i]!, { resource: textures[name], group: options.group });
    }
    return { resource: pictures, parts: [...pictures, image, ...sheets] };
  }

  private async readList(address: string, priority = 1): Promise<FrameList> {
    const list = this.fetch<FrameList>(address, priority, (answer) => answer.json());
    this.lists.add(list);
    try {
      return await list;
    } finally {
      this.lists.delete(list);
    }
  }
}

function kindOf(address: string): LoadKind {
  const path = address.startsWith('data:') ? address : address.replace(/[?#].*/, '');
  return ENDINGS.find(([, ending]) => ending.test(path))?.[0] ?? 'bytes';
}

/** A font is named by its file. */
const familyOf = (address: string): string => /([^/]*?)(\.\w+)?$/.exec(address)![1]!;

export const loader = new ResourceLoader();
