import { DOMAdapter } from 'pixi.js';
import type { Container, Texture } from 'pixi.js';
import { PictureSource } from '../load/PictureSource';
import { fromStage } from '../stage/display';
import { Patch } from './Patch';

/** Pixels of a picture around a place that count as it: fingers are wide, and legs thin. */
const REACH = 6;
const SIZE = 2 * REACH + 1;
/** From 0 to 255. Shadows have less. */
const OPAQUE = 128;

let context: CanvasRenderingContext2D | undefined;

/** Whether any picture in a node is seen at a place of the stage, and not only the empty room around it. */
export function isPainted(node: Container, x: number, y: number): boolean {
  if (!node.visible) return false;
  if (node instanceof Patch && node.texture) {
    const { bottom, left, right, top, texture } = node;
    const place = fromStage(node, x, y);
    if (isOpaque(texture, (place.x - left) / (right - left), (place.y - top) / (bottom - top))) return true;
  }
  return node.children.some((child) => isPainted(child, x, y));
}

/** The place is told in shares of the whole picture, of which an atlas may lack the empty edges. */
function isOpaque({ frame, orig, source, trim }: Texture, across: number, down: number): boolean {
  const x = across * orig.width - (trim?.x ?? 0);
  const y = down * orig.height - (trim?.y ?? 0);
  if (!(x >= 0 && y >= 0 && x < frame.width && y < frame.height)) return false;
  const pixels = source instanceof PictureSource ? source.resource : undefined;
  // Its file is being decoded
  if (!pixels) return true;
  const { resolution } = source;
  const [left, top] = [Math.round((frame.x + x) * resolution) - REACH, Math.round((frame.y + y) * resolution) - REACH];
  context ??= DOMAdapter.get()
    .createCanvas(SIZE, SIZE)
    .getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;
  context.clearRect(0, 0, SIZE, SIZE);
  context.drawImage(pixels, left, top, SIZE, SIZE, 0, 0, SIZE, SIZE);
  const { data } = context.getImageData(0, 0, SIZE, SIZE);
  return data.some((value, i) => i % 4 === 3 && value >= OPAQUE);
}
