import sharp from 'sharp';
import { CELL, writeRuns } from '../../src/engine/patch/runs';

/** From 0 to 255. Shadows have less. */
const OPAQUE = 128;

/** By their files, whose names change with the content. */
const known = new Map<string, Promise<string>>();

/** Tells the painted parts of a picture from the empty room around them. */
export function outlineOf(png: string): Promise<string> {
  let outline = known.get(png);
  if (!outline) known.set(png, (outline = readOutline(png)));
  return outline;
}

async function readOutline(png: string): Promise<string> {
  const { data, info } = await sharp(png).ensureAlpha().extractChannel(3).raw().toBuffer({ resolveWithObject: true });
  return writeRuns(cellsOf(data, info.width, info.height));
}

function* cellsOf(alpha: Uint8Array, width: number, height: number): Generator<boolean> {
  for (let top = 0; top < height; top += CELL)
    for (let left = 0; left < width; left += CELL) {
      const [right, bottom] = [Math.min(left + CELL, width), Math.min(top + CELL, height)];
      // Painted for the greater part
      let majority = 0;
      for (let y = top; y < bottom; y++) for (let x = left; x < right; x++) majority += alpha[y * width + x]! < OPAQUE ? -1 : 1;
      yield majority > 0;
    }
}
