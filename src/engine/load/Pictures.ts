import { Graphics } from 'pixi.js';
import type { Container, Texture, TextureSource } from 'pixi.js';
import { clock } from '../Clock';
import { stageTop } from '../stage/display';
import { isWholeAddress } from './isWholeAddress';
import { PictureSource } from './PictureSource';

/** A picture that expires goes when nothing on the stage has had it for one to two such rounds, in milliseconds. */
const ROUND = 30_000;

/** The decoded images and their memory. What anything visible on the stage shows is never freed. */
export class Pictures {
  /** Those that were freed and are decoded anew just now, since something shows them. */
  returning = 0;

  /** Also those that the cache has dropped: who still shows them gets them back when they are loaded again. */
  private readonly known = new Map<string, WeakRef<PictureSource>>();
  private readonly decoded = new Set<PictureSource>();
  private readonly unwanted = new Set<PictureSource>();
  /** Those that expire and weren't on the stage at the end of the last round. */
  private idle = new Set<PictureSource>();
  /** What anything visible shows, until the end of the frame: housekeeping asks for many pictures in a row. */
  private seen: Set<TextureSource> | undefined;

  constructor(
    private readonly expires: (address: string) => boolean,
    private readonly drop: (address: string) => void,
  ) {
    clock.loop(ROUND, this, this.freeIdle);
  }

  /** The one source of an address. */
  source(address: string, fetchFile: () => Promise<Blob>): PictureSource {
    const former = this.known.get(address)?.deref();
    if (former && !former.destroyed) return former;
    const source = new PictureSource(address, fetchFile, this.changed, this.returns);
    this.known.set(address, new WeakRef(source));
    return source;
  }

  sizes(): { address: string; bytes: number }[] {
    return Array.from(this.decoded, ({ address, bytes }) => ({ address, bytes }));
  }

  /** Frees them at the end of the frame, when it is settled what the stage shows. */
  free(sources: Iterable<PictureSource>): void {
    for (const source of sources) this.unwanted.add(source);
    if (this.unwanted.size) clock.defer(this, this.freeUnwanted);
  }

  freeUnused(): void {
    this.free(this.decoded);
  }

  isUsed(sources: ReadonlySet<PictureSource>): boolean {
    for (const source of sources) if (source.locked || this.lookAround().has(source)) return true;
    return false;
  }

  private lookAround(): Set<TextureSource> {
    if (this.seen) return this.seen;
    const seen = (this.seen = new Set());
    findShown(stageTop(), (source) => !seen.add(source));
    clock.defer(this, this.forgetSeen);
    return seen;
  }

  private forgetSeen(): void {
    this.seen = undefined;
  }

  /** Should the picture be wanted again, its file is fetched anew. */
  forgetFile(address: string): void {
    this.known.get(address)?.deref()?.forgetFile();
  }

  /** What is hidden may come back at any time, as a city does after a fight, and would be blank at first. */
  private freeIdle(): void {
    const idle = new Set([...this.decoded].filter(({ address }) => this.expires(address)));
    leaveUnseen(idle, true);
    this.free([...idle].filter((source) => this.idle.has(source)));
    this.idle = idle;
  }

  private freeUnwanted(): void {
    const { unwanted } = this;
    leaveUnseen(unwanted);
    for (const source of unwanted) {
      if (source.locked) continue;
      source.free();
      // Strangers may bring ever new ones
      if (isWholeAddress(source.address)) this.drop(source.address);
    }
    unwanted.clear();
  }

  private readonly returns = (decoding: Promise<void>): void => {
    this.returning++;
    void decoding.then(() => this.returning--);
  };

  private readonly changed = (source: PictureSource): void => {
    // Whoever wanted it gone didn't mean what was loaded since
    this.unwanted.delete(source);
    this.idle.delete(source);
    if (source.bytes) this.decoded.add(source);
    else this.decoded.delete(source);
  };
}

/** Takes out what anything visible shows, or also what is hidden. */
function leaveUnseen(sources: Set<PictureSource>, evenHidden = false): void {
  if (sources.size) findShown(stageTop(), (source) => sources.delete(source as PictureSource) && !sources.size, evenHidden);
}

/** Looks through all that is drawn, until a source is the right one. */
function findShown(node: Container | undefined, test: (source: TextureSource) => boolean, evenHidden = false): boolean {
  if (!node || !(node.visible || evenHidden)) return false;
  const { texture } = node as { texture?: Texture };
  if (texture && test(texture.source)) return true;
  if (node instanceof Graphics)
    for (const { data } of node.context.instructions) {
      const fill = 'image' in data ? data.image : data.style.texture;
      if (fill && test(fill.source)) return true;
    }
  for (const child of node.children) if (findShown(child, test, evenHidden)) return true;
  return false;
}
