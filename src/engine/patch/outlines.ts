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
export const isPainted = (node: Container, x: number, y: number): boolean => foremostAt([node], x, y) === 0;

/** Which of some nodes of one parent is the last that is seen there; -1 if none is. */
export function foremostAt(nodes: readonly Container[], x: number, y: number): number {
  const parent = nodes[0]?.parent;
  if (!parent) return -1;
  const place = fromStage(parent, x, y);
  return nodes.findLastIndex((node) => isPaintedAt(node, place));
}

/** The place is one of its parent. */
function isPaintedAt(node: Container, around: PointData): boolean {
  if (!node.visible || !node.alpha) return false;
  node.updateLocalTransform();
  const place = node.localTransform.applyInverse(around);
  if (node instanceof Patch && node.texture) {
    const { bottom, left, right, texture, top } = node;
    const outline = outlines.get(texture);
    if (outline && isWithin(outline, texture, (place.x - left) / (right - left), (place.y - top) / (bottom - top))) return true;
  }
  return node.children.some((child) => isPaintedAt(child, place));
}

/** The place is told in shares of the whole picture, of which an atlas may lack the empty edges. */
function isWithin(outline: string, { frame, orig, source, trim }: Texture, across: number, down: number): boolean {
  const x = across * orig.width - (trim?.x ?? 0);
  const y = down * orig.height - (trim?.y ?? 0);
  if (!(x >= 0 && y >= 0 && x < frame.width && y < frame.height)) return false;
  const cells = (length: number): number => (length * source.resolution) / CELL;
  return readRuns(outline, Math.floor(cells(y)) * Math.ceil(cells(frame.width)) + Math.floor(cells(x)));
}
