import { BatchableSprite, extensions, ExtensionType, GCManagedHash, RendererType } from 'pixi.js';
import type { InstructionSet, Renderer, RenderPipe } from 'pixi.js';
import { clock } from '../Clock';
import { isOnStage } from '../stage/display';
import { fonts } from '../text/fonts';
import type { Painted } from './Painted';
import { Sheets } from './Sheets';

/** Pictures off the stage keep their textures for one to two such rounds, in milliseconds. */
const ROUND = 30_000;
/** Pixels a side that every graphics processor takes. What is larger is painted less finely. */
const LARGEST = 4096;

/** Knows what its texture was painted for. */
export class PaintedElement extends BatchableSprite {
  painted = '';
  resolution = 0;
  fontVersion = 0;
}

/** Draws `Painted` pictures. PixiJS makes one for each renderer. */
export class PaintedPipe implements RenderPipe<Painted> {
  static extension = {
    type: [ExtensionType.WebGLPipes, ExtensionType.WebGPUPipes, ExtensionType.CanvasPipes],
    name: 'painted',
  } as const;

  private readonly sheets: Sheets;
  private readonly shown: GCManagedHash<Painted>;
  private away = new Set<Painted>();
  private fontVersion = fonts.version;

  constructor(private readonly renderer: Renderer) {
    this.sheets = new Sheets(renderer, renderer.type === (RendererType.CANVAS as number));
    this.shown = new GCManagedHash<Painted>({
      renderer,
      type: 'renderable',
      onUnload: (picture) => this.giveBack(picture),
      name: 'painted',
    });
    clock.loop(ROUND, this, this.freeUnused);
    renderer.runners.resolutionChange.add(this);
    renderer.runners.contextChange.add(this);
    renderer.runners.prerender.add(this);
  }

  /** Whether the picture needs a place in the list of what is drawn that it doesn't have. */
  validateRenderable(picture: Painted): boolean {
    if (picture.globalDisplayStatus < 7) return false;
    const had = picture.sheet;
    const element = this.prepare(picture);
    if (!picture.sheet || !had) return picture.sheet !== had;
    return !element._batcher?.checkAndUpdateTexture(element, picture.sheet.texture);
  }

  addRenderable(picture: Painted, instructions: InstructionSet): void {
    const element = this.prepare(picture);
    if (picture.sheet) this.renderer.renderPipes.batch.addToBatch(element, instructions);
  }

  updateRenderable(picture: Painted): void {
    if (picture.sheet) {
      const element = this.elementOf(picture);
      element._batcher.updateElement(element);
    }
  }

  /** A font that has arrived may have letters which others stood in for. */
  prerender(): void {
    if (fonts.version === this.fontVersion) return;
    this.fontVersion = fonts.version;
    this.resolutionChange();
  }

  /** The screen has become finer or coarser. */
  resolutionChange(): void {
    for (const picture of Object.values(this.shown.items)) picture?.changed();
  }

  /** The textures are lost, and the canvases they came from have been painted over. */
  contextChange(): void {
    for (const picture of Object.values(this.shown.items)) picture?.unload();
    this.sheets.forgetIdle();
  }

  destroy(): void {
    clock.clearAll(this);
    this.shown.destroy();
    this.sheets.destroy();
  }

  /** Views that wait in pools hold no textures; they are painted anew when they return. */
  private freeUnused(): void {
    const away = new Set<Painted>();
    for (const picture of Object.values(this.shown.items)) {
      if (!picture || isOnStage(picture)) continue;
      if (this.away.has(picture)) picture.unload();
      else away.add(picture);
    }
    this.away = away;
  }

  private prepare(picture: Painted): PaintedElement {
    const element = this.elementOf(picture);
    picture.arrange();
    const longest = Math.max(picture.pictureWidth, picture.pictureHeight);
    const resolution = Math.min(this.renderer.resolution * picture.scaled, LARGEST / longest);
    const { fontVersion } = this;
    // Most are asked for again and again without having changed
    if (picture.key !== element.painted || resolution !== element.resolution || fontVersion !== element.fontVersion) {
      const key = picture.key && `${fontVersion} ${resolution.toFixed(3)} ${picture.key}`;
      if (key !== (picture.sheet?.key ?? '')) {
        if (key) picture.sheet = this.sheets.take(key, picture, resolution);
        else this.giveBack(picture);
      }
      element.painted = picture.key;
      element.resolution = resolution;
      element.fontVersion = fontVersion;
    }
    if (picture.sheet) {
      const { texture } = picture.sheet;
      const { bounds } = element;
      element.texture = texture;
      // Whole screen pixels keep letters crisp where their surroundings lie on whole pixels too
      bounds.minX = Math.round(picture.left * resolution) / resolution;
      bounds.minY = Math.round(picture.top * resolution) / resolution;
      bounds.maxX = bounds.minX + texture.frame.width;
      bounds.maxY = bounds.minY + texture.frame.height;
    }
    return element;
  }

  private giveBack(picture: Painted): void {
    if (picture.sheet) this.sheets.giveBack(picture.sheet);
    picture.sheet = undefined;
  }

  private elementOf(picture: Painted): PaintedElement {
    const known = picture._gpuData[this.renderer.uid];
    if (known) return known;
    const element = new PaintedElement();
    element.renderable = picture;
    element.transform = picture.groupTransform;
    element.bounds = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
    element.roundPixels = 1;
    picture._gpuData[this.renderer.uid] = element;
    this.shown.add(picture);
    return element;
  }
}

extensions.add(PaintedPipe);
