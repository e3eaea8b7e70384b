import type { Container, PointData, Texture } from 'pixi.js';
import { fromStage } from '../stage/display';
import { Patch } from './Patch';
import { CELL, readRuns } from './runs';

const outlines = new WeakMap<Texture, string>();

/** Touches go through pictures without one. */
export function setOutline(texture: Texture, outline: string | undefined): void {
  if (outline === undefined) outlines.delete(texture);
  else outlines.set(texture, outline);
}

/** Whether any picture with an outline is seen in a node at a place of the stage, and not only the empty room around it. */
export function isPainted(node: Container, x: number, y: number): boolean {
  return isPaintedAt(node, fromStage(node, x, y));
}

/** The same in the node's own coordinates. */
function isPaintedAt(node: Container, place: PointData): boolean {
  if (!node.visible || !node.alpha) return false;
  if (node instanceof Patch && node.texture) {
    const { bottom, left, right, texture, top } = node;
    const outline = outlines.get(texture);
    if (outline && isWithin(outline, texture, (place.x - left) / (right - left), (place.y - top) / (bottom - top))) return true;
  }
  return node.children.some((child) => {
    child.updateLocalTransform();
    return isPaintedAt(child, child.localTransform.applyInverse(place));
  });
}

/** The place is told in shares of the whole picture, of which an atlas may lack the empty edges. */
function isWithin(outline: string, { frame, orig, source, trim }: Texture, across: number, down: number): boolean {
  const x = across * orig.width - (trim?.x ?? 0);
  const y = down * orig.height - (trim?.y ?? 0);
  if (!(x >= 0 && y >= 0 && x < frame.width && y < frame.height)) return false;
  const cells = (length: number): number => (length * source.resolution) / CELL;
  return readRuns(outline, Math.floor(cells(y)) * Math.ceil(cells(frame.width)) + Math.floor(cells(x)));
}
