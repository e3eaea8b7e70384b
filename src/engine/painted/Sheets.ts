import { DOMAdapter, Rectangle, Texture, TextureSource } from 'pixi.js';
import type { Renderer } from 'pixi.js';
import type { Painted } from './Painted';

/** The texture of a picture, and how many show it. */
export interface Sheet {
  key: string;
  users: number;
  readonly texture: Texture;
  readonly bucket: number;
}

interface Canvas {
  readonly canvas: HTMLCanvasElement;
  readonly context: CanvasRenderingContext2D;
}

/** Of textures that wait for their next picture. Small ones cost more in the scripts' memory than in that of the renderer. */
const MOST_BYTES = 16 << 20;
const MOST_SHEETS = 600;
/** So large a part of them is left as it is, for a screen that opens again. */
const KEPT = 0.5;
/** Larger canvases are rare and not worth keeping. */
const LARGEST_KEPT = 1 << 18;

/** What has changed more often in a row is a countdown or the like: it paints on the same texture again and again. */
const RARE = 3;

/** Sizes grow in steps, so that such a texture still fits. */
function roomy(pixels: number): number {
  const step = Math.max(16, 2 ** Math.ceil(Math.log2(pixels)) / 4);
  return Math.ceil(pixels / step) * step;
}

/** Textures of painted pictures for one renderer. */
export class Sheets {
  /** By what is painted on them, those that wait among them. */
  private readonly painted = new Map<string, Sheet>();
  /** Those that have waited longest first. */
  private readonly idle = new Set<Sheet>();
  private readonly canvases = new Map<number, Canvas>();
  private idleBytes = 0;

  constructor(
    private readonly renderer: Renderer,
    /** Whether the renderer draws the canvases themselves, so that each picture needs one of its own. */
    private readonly ownCanvases: boolean,
  ) {}

  /** In place of the picture's own. `resolution` is the number of texture pixels to a design pixel. */
  take(key: string, picture: Painted, resolution: number): Sheet {
    const ready = this.painted.get(key);
    picture.changes = ready ? 0 : picture.changes + 1;
    const width = Math.ceil(picture.pictureWidth * resolution);
    const height = Math.ceil(picture.pictureHeight * resolution);
    const former = picture.sheet;
    // Before the former one goes back, which may push out whatever waits
    if (ready && !ready.users++) this.awaken(ready);
    if (former) this.giveBack(former);
    if (ready) return ready;
    const sheet = this.sheetFor(roomy(width), roomy(height), picture.changes > RARE ? former : undefined);
    sheet.key = key;
    sheet.users = 1;
    this.painted.set(key, sheet);

    const { source, frame } = sheet.texture;
    const { canvas, context } = this.canvasFor(sheet, source.pixelWidth, source.pixelHeight);
    context.setTransform(resolution, 0, 0, resolution, 0, 0);
    picture.paint(context);
    source.resource = canvas;
    source.uploadMethodId = 'image';
    source.resolution = resolution;
    frame.width = width / resolution;
    frame.height = height / resolution;
    sheet.texture.updateUvs();
    source.emit('update', source);
    this.renderer.texture.initSource(source);
    if (!this.ownCanvases) {
      // The canvas goes on to the next picture
      source.resource = null;
      source.uploadMethodId = 'unknown';
    }
    return sheet;
  }

  giveBack(sheet: Sheet): void {
    if (--sheet.users) return;
    this.idle.add(sheet);
    this.idleBytes += bytesOf(sheet);
    for (const longest of this.idle) {
      if (!this.hasIdle(1)) break;
      this.awaken(longest);
      this.forget(longest);
      longest.texture.destroy(true);
    }
  }

  /** Nothing is left on those that wait. */
  forgetIdle(): void {
    for (const sheet of this.idle) this.forget(sheet);
  }

  destroy(): void {
    for (const { texture } of new Set([...this.painted.values(), ...this.idle])) texture.destroy(true);
    this.painted.clear();
    this.idle.clear();
    this.canvases.clear();
  }

  private awaken(sheet: Sheet): void {
    this.idle.delete(sheet);
    this.idleBytes -= bytesOf(sheet);
  }

  private forget(sheet: Sheet): void {
    if (this.painted.get(sheet.key) === sheet) this.painted.delete(sheet.key);
    sheet.key = '';
  }

  /** Whether more than this part wait of those that may. */
  private hasIdle(part: number): boolean {
    return this.idleBytes > MOST_BYTES * part || this.idle.size > MOST_SHEETS * part;
  }

  private longestIdle(bucket: number): Sheet | undefined {
    for (const sheet of this.idle) if (sheet.bucket === bucket) return sheet;
    return undefined;
  }

  private sheetFor(width: number, height: number, former?: Sheet): Sheet {
    const bucket = width * 0x10000 + height;
    const isFree = former?.bucket === bucket && !former.users && this.painted.get(former.key) === former;
    const waiting = isFree ? former : this.hasIdle(KEPT) ? this.longestIdle(bucket) : undefined;
    if (waiting) {
      this.awaken(waiting);
      this.forget(waiting);
      return waiting;
    }
    const source = new TextureSource({ width, height, alphaMode: 'premultiply-alpha-on-upload' });
    return { key: '', users: 0, bucket, texture: new Texture({ source, frame: new Rectangle(0, 0, width, height) }) };
  }

  private canvasFor(sheet: Sheet, width: number, height: number): Canvas {
    const own = this.ownCanvases ? (sheet.texture.source.resource as HTMLCanvasElement | undefined) : undefined;
    const kept = own ? { canvas: own, context: own.getContext('2d')! } : this.canvases.get(sheet.bucket);
    if (kept) {
      kept.context.setTransform(1, 0, 0, 1, 0, 0);
      kept.context.clearRect(0, 0, width, height);
      return kept;
    }
    const canvas = DOMAdapter.get().createCanvas(width, height) as unknown as HTMLCanvasElement;
    const made = { canvas, context: canvas.getContext('2d')! };
    if (!this.ownCanvases && width * height <= LARGEST_KEPT) this.canvases.set(sheet.bucket, made);
    return made;
  }
}

const bytesOf = (sheet: Sheet): number => sheet.texture.source.pixelWidth * sheet.texture.source.pixelHeight * 4;
