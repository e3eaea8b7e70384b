/*
 * Draws a patch cell by cell with `drawImage`, so that each cell of its grid stretches by itself.
 * While instructions are gathered, the patch is only entered in the list; `execute` later reads
 * its texture, colour and transform and lays the grid anew for each drawing. That is why updates
 * need no work here.
 */
import { canvasUtils, extensions, ExtensionType } from 'pixi.js';
import type { CanvasRenderer, InstructionSet, Renderer, RenderPipe } from 'pixi.js';
import { across, down, layGrid } from './grid';
import type { Patch } from './Patch';

const WHITE = 0xffffff;

/** Draws patches where there is no graphics processor. */
class CanvasPatchPipe implements RenderPipe<Patch> {
  static extension = { type: [ExtensionType.CanvasPipes], name: 'patch' } as const;

  constructor(private readonly renderer: Renderer) {}

  validateRenderable(): boolean {
    return false;
  }

  addRenderable(patch: Patch, instructions: InstructionSet): void {
    // Ends the batch gathered so far, so that what comes before the patch in the list is also
    // drawn before it.
    this.renderer.renderPipes.batch.break(instructions);
    instructions.add(patch as never);
  }

  updateRenderable(): void {}

  execute(patch: Patch): void {
    const { texture, groupColorAlpha } = patch;
    const { canvasContext } = this.renderer as CanvasRenderer;
    const source = texture && canvasUtils.getCanvasSource(texture);
    if (!source) return;
    const context = canvasContext.activeContext;
    canvasContext.setContextTransform(patch.groupTransform);
    canvasContext.setBlendMode(patch.groupBlendMode);
    // Alpha is the top byte: 0x80 gives 128 / 255, about 0.5. The unsigned shift keeps values from
    // 0x80 up from turning negative.
    context.globalAlpha = (groupColorAlpha >>> 24) / 255;
    const tint = groupColorAlpha & WHITE;
    // The tint holds red in its lowest byte, so red and blue change places: 0x0000ff becomes
    // 0xff0000.
    const rgb = ((tint & 0xff) << 16) | (tint & 0xff00) | (tint >> 16);
    const tinted = tint !== WHITE || texture.rotate ? canvasUtils.getTintedCanvas({ texture }, rgb) : undefined;
    const { frame, source: pixels } = texture;
    // A tinted canvas holds the frame alone and starts at 0. Otherwise the frame is turned into
    // source pixels: x 20 at resolution 2 is 40.
    const left = tinted ? 0 : frame.x * pixels.resolution;
    const top = tinted ? 0 : frame.y * pixels.resolution;
    const wide = tinted ? tinted.width : frame.width * pixels.resolution;
    const high = tinted ? tinted.height : frame.height * pixels.resolution;
    // Fills the shared `across` and `down`, which hold this patch's lines only until the next grid
    // is laid.
    layGrid(patch);
    // Each cell lies between a line and the one before it, so four lines make three cells.
    for (let y = 1; y < down.count; y++)
      for (let x = 1; x < across.count; x++) {
        const width = across.places[x]! - across.places[x - 1]!;
        const height = down.places[y]! - down.places[y - 1]!;
        const fromX = left + across.shares[x - 1]! * wide;
        const fromY = top + down.shares[y - 1]! * high;
        // A source without width would draw nothing, so at least one pixel is stretched.
        const fromWidth = Math.max(1, (across.shares[x]! - across.shares[x - 1]!) * wide);
        const fromHeight = Math.max(1, (down.shares[y]! - down.shares[y - 1]!) * high);
        // Canvas accepts negative sizes and would draw backwards over neighbouring cells.
        if (width <= 0 || height <= 0) continue;
        const image = (tinted ?? source) as CanvasImageSource;
        context.drawImage(image, fromX, fromY, fromWidth, fromHeight, across.places[x - 1]!, down.places[y - 1]!, width, height);
      }
  }

  destroy(): void {}
}

extensions.add(CanvasPatchPipe);
