/*
 * Turns a patch into triangles and hands them to the batch pipe of PixiJS, so that patches share
 * batches with other pictures. A patch gets one element, kept across rebuilds, whose corners come
 * from the lines that `layGrid` leaves in the shared `across` and `down`. A rebuild of the
 * instructions goes through `addRenderable`; between rebuilds `validateRenderable` tells whether
 * the batches can stay, and `updateRenderable` rewrites the corners in place.
 */
import { extensions, ExtensionType } from 'pixi.js';
import type {
  Batch,
  BatchableMeshElement,
  Batcher,
  BLEND_MODES,
  InstructionSet,
  Matrix,
  Renderer,
  RenderPipe,
  Texture,
  Topology,
} from 'pixi.js';
import { across, down, layGrid } from './grid';
import type { Patch } from './Patch';

declare global {
  namespace PixiMixins {
    interface RendererPipes {
      patch: { addRenderable(patch: Patch, instructions: InstructionSet): void };
    }
  }
}

/** Two triangles for each cell between `lines` lines in both directions. */
function trianglesOf(lines: number): Uint16Array {
  const corners: number[] = [];
  for (let y = 0; y < lines - 1; y++)
    for (let x = 0; x < lines - 1; x++) {
      // Corners are numbered row by row, as `update` writes them: with 4 lines the first cell
      // gives 0, 1, 4 and 1, 5, 4, and nine cells give 54 indices.
      const first = y * lines + x;
      corners.push(first, first + 1, first + lines, first + 1, first + lines + 1, first + lines);
    }
  return new Uint16Array(corners);
}

const WHOLE = trianglesOf(2);
const BORDERED = trianglesOf(4);

/** The corners of a patch, as PixiJS joins them to batches. */
export class PatchElement implements BatchableMeshElement {
  readonly batcherName = 'default';
  readonly topology: Topology = 'triangle-list';
  readonly packAsQuad = false;
  readonly indexOffset = 0;
  readonly attributeOffset = 0;
  readonly roundPixels = 0;
  readonly transform: Matrix;
  texture!: Texture;
  /** Among what is drawn right now. */
  shown = false;
  /**
   * Sized for the four corners of `WHOLE`, so a first `update` without borders needs no new
   * arrays.
   */
  positions = new Float32Array(8);
  uvs = new Float32Array(8);
  indices = WHOLE;

  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  _batcher!: Batcher;
  _batch!: Batch;

  constructor(private readonly patch: Patch) {
    this.transform = patch.groupTransform;
  }

  get blendMode(): BLEND_MODES {
    return this.patch.groupBlendMode;
  }
  get color(): number {
    return this.patch.groupColorAlpha;
  }
  get attributeSize(): number {
    return this.positions.length / 2;
  }
  get indexSize(): number {
    return this.indices.length;
  }

  hasBorders(): boolean {
    return this.indices === BORDERED;
  }

  update(texture: Texture): void {
    this.texture = texture;
    layGrid(this.patch);
    if ((across.count === 4) !== this.hasBorders()) {
      this.indices = across.count === 4 ? BORDERED : WHOLE;
      this.positions = new Float32Array(2 * across.count * down.count);
      this.uvs = new Float32Array(2 * across.count * down.count);
    }
    // Three corners suffice, since the fourth follows from them. Going from corner 0 to 1 with `u`
    // and from 0 to 3 with `v` also fits a frame that lies rotated in its atlas.
    const { x0, y0, x1, y1, x3, y3 } = texture.uvs;
    const { positions, uvs } = this;
    let i = 0;
    for (let line = 0; line < down.count; line++)
      for (let column = 0; column < across.count; column++) {
        const u = across.shares[column]!;
        const v = down.shares[line]!;
        positions[i] = across.places[column]!;
        positions[i + 1] = down.places[line]!;
        uvs[i] = x0 + u * (x1 - x0) + v * (x3 - x0);
        uvs[i + 1] = y0 + u * (y1 - y0) + v * (y3 - y0);
        i += 2;
      }
  }
}

/** Draws patches together with all that PixiJS batches. */
class PatchPipe implements RenderPipe<Patch> {
  static extension = { type: [ExtensionType.WebGLPipes, ExtensionType.WebGPUPipes], name: 'patch' } as const;

  constructor(private readonly renderer: Renderer) {}

  /** Whether the list of what is drawn must be made anew. */
  validateRenderable({ globalDisplayStatus, element, texture, bordered }: Patch): boolean {
    // A hidden patch asks for nothing. Without a texture or a shown element, a rebuild is due when
    // the two disagree, as when a texture has just come or gone. For a shown one it is due when
    // the number of corners changes, or when its batch can't take the texture.
    if (globalDisplayStatus < 7) return false;
    if (!texture || !element?.shown) return !!texture !== !!element?.shown;
    return element.hasBorders() !== !!bordered || !element._batcher.checkAndUpdateTexture(element, texture);
  }

  addRenderable(patch: Patch, instructions: InstructionSet): void {
    const { texture } = patch;
    if (patch.element) patch.element.shown = !!texture;
    if (!texture) return;
    const known = patch.element;
    const element = (patch.element ??= new PatchElement(patch));
    element.shown = true;
    // Most have only come beside others that did change
    if (!known || patch.didViewUpdate || element.texture !== texture) element.update(texture);
    this.renderer.renderPipes.batch.addToBatch(element, instructions);
  }

  /**
   * Writes to where the element already lies in its batch, so the number of corners must be the
   * same as at the last rebuild; `validateRenderable` looks after that.
   */
  updateRenderable(patch: Patch): void {
    const { element, texture } = patch;
    if (!element?.shown || !texture) return;
    if (patch.didViewUpdate) element.update(texture);
    element._batcher.updateElement(element);
  }

  destroy(): void {}
}

extensions.add(PatchPipe);
