import { createHash, randomUUID } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { SpritesheetFrameData, TextureBorders } from 'pixi.js';
import sharp from 'sharp';
import type { SheetData } from '../../src/uikit/format';
import { copy } from '../build/made';
import { root } from '../paths';
import { drawn } from './drawings';
import type { Drawing } from './drawings';
import { outlineOf } from './outlines';

/** A picture that travels in an atlas. */
export interface AtlasPicture extends Drawing {
  /** Unique across all atlases, such as "icons/gold". */
  name: string;
  /** What doesn't stretch, in design pixels. */
  borders?: TextureBorders;
  /** The point that becomes its middle, in shares of its size: it is as large as all others that have one, without being cut. */
  anchor?: { x: number; y: number };
  /** Touches go through the empty room around it. */
  outlined?: boolean;
}

/** What was drawn, and where it lies in the atlas. A picture with several names is there once. */
interface Placed {
  pictures: AtlasPicture[];
  /** Its name tells its content. */
  png: string;
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Pixels a side that every phone can hold as one texture. */
const LARGEST = 2048;
/**
 * Between pictures. Each fills its half with its own edge, so that no neighbour or seam shows when it is scaled: smoothed
 * edges read up to half a point of the page beyond the picture, which is almost two pixels of it in a low window.
 */
const GAP = 6;
const EDGE = GAP / 2;

const cache = path.join(root, 'build/cache/atlases');

/** Writes the pictures into atlas images in a folder: `name` + "_atlas0.webp" and so on. */
export async function packAtlas(name: string, pictures: readonly AtlasPicture[], folder: string): Promise<SheetData[]> {
  // An image has one scale, and loses colours everywhere or nowhere
  const kinds = new Map<string, Map<string, Placed>>();
  const files = await drawn(pictures);
  const sizes = await Promise.all(files.map(sizeOf));
  for (const [i, picture] of pictures.entries()) {
    const png = files[i]!;
    const kind = `${picture.scale} ${picture.quality}`;
    const same = kinds.get(kind) ?? new Map<string, Placed>();
    const placed = same.get(png) ?? { pictures: [], png, x: 0, y: 0, ...sizes[i]! };
    placed.pictures.push(picture);
    kinds.set(kind, same.set(png, placed));
  }
  const bins = [...kinds.values()].flatMap((same) => {
    const packer = new MaxRectsPacker<Placed>(LARGEST, LARGEST, GAP, { pot: false, border: EDGE });
    packer.addArray([...same.values()]);
    return packer.bins;
  });

  await mkdir(cache, { recursive: true });
  return Promise.all(
    bins.map(async ({ width, height, rects }, i) => {
      const { scale, quality, file: first } = rects[0]!.pictures[0]!;
      if (width > LARGEST || height > LARGEST) throw new Error(`${first} is larger than ${LARGEST} pixels`);
      const file = `${name}_atlas${i}.webp`;
      await copy(await imageOf(width, height, quality, rects), path.join(folder, file));
      const whole = wholeSize(rects);
      const frames = Object.fromEntries(rects.flatMap((rect) => framesOf(rect, whole)));
      return { file, frames, meta: { scale, size: { w: width, h: height } }, outlines: await outlinesOf(rects) };
    }),
  );
}

type Frame = Omit<SpritesheetFrameData, 'anchor'>;

const framesOf = ({ pictures, x, y, width, height }: Placed, whole: { w: number; h: number }): [name: string, frame: Frame][] =>
  pictures.map(({ name, borders, anchor }) => {
    const frame: Frame = { frame: { x, y, w: width, h: height } };
    if (borders) frame.borders = borders;
    if (anchor) {
      frame.sourceSize = whole;
      frame.spriteSourceSize = { x: whole.w / 2 - Math.round(anchor.x * width), y: whole.h / 2 - Math.round(anchor.y * height) };
    }
    return [name, frame];
  });

async function outlinesOf(placed: readonly Placed[]): Promise<SheetData['outlines']> {
  const outlined = placed.flatMap(({ pictures, png }) =>
    pictures.flatMap(({ name, outlined }) => (outlined ? [[name, png]] : [])),
  );
  if (!outlined.length) return undefined;
  return Object.fromEntries(await Promise.all(outlined.map(async ([name, png]) => [name, await outlineOf(png!)])));
}

/** Holds each picture with its anchor in the middle. */
function wholeSize(placed: readonly Placed[]): { w: number; h: number } {
  let w = 0;
  let h = 0;
  for (const { pictures, width, height } of placed)
    for (const { anchor } of pictures) {
      if (!anchor) continue;
      w = Math.max(w, 2 * Math.round(anchor.x * width), 2 * Math.round((1 - anchor.x) * width));
      h = Math.max(h, 2 * Math.round(anchor.y * height), 2 * Math.round((1 - anchor.y) * height));
    }
  return { w, h };
}

/** The size stands at the head of a PNG file. */
async function sizeOf(png: string): Promise<{ width: number; height: number }> {
  const bytes = await readFile(png);
  return { width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) };
}

/** The atlas image in the cache. */
async function imageOf(width: number, height: number, quality: number | undefined, pictures: readonly Placed[]): Promise<string> {
  const recipe = [width, height, quality, pictures.map(({ png, x, y }) => [path.basename(png), x, y])];
  const digest = createHash('sha256').update(JSON.stringify(recipe)).digest('hex').slice(0, 32);
  const target = path.join(cache, `${digest}.webp`);
  if (existsSync(target)) return target;

  const sheet = new Uint32Array(width * height);
  await Promise.all(
    pictures.map(async (picture) => {
      const { buffer, byteOffset } = await sharp(picture.png).ensureAlpha().raw().toBuffer();
      place(sheet, width, picture, new Uint32Array(buffer, byteOffset, picture.width * picture.height));
    }),
  );
  const image = sharp(new Uint8Array(sheet.buffer), { raw: { width, height, channels: 4 } });
  const whole = `${target}.${randomUUID()}`;
  await writeFile(whole, await image.webp(quality ? { quality, smartSubsample: true } : { lossless: true }).toBuffer());
  await rename(whole, target);
  return target;
}

/** Copies a picture into the sheet and repeats its edge around it. */
function place(sheet: Uint32Array, sheetWidth: number, { x, y, width, height }: Placed, pixels: Uint32Array): void {
  for (let line = -EDGE; line < height + EDGE; line++) {
    const row = Math.min(Math.max(line, 0), height - 1) * width;
    const to = (y + line) * sheetWidth + x;
    sheet.set(pixels.subarray(row, row + width), to);
    sheet.fill(pixels[row]!, to - EDGE, to);
    sheet.fill(pixels[row + width - 1]!, to + width, to + width + EDGE);
  }
}
