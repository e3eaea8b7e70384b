/*
 * Measures one child of a component and lays it where its cell ends up. `prepare` comes first, as
 * it settles whether the child takes part and at which scale. Width is measured next, then height,
 * which needs the width already given; `place` comes last. The spans hold sizes in the parent's
 * units: the child's own size times the scale.
 */
import type { Component } from '../Component';
import type { ChildData, LeafData } from '../format';
import type { UIObject } from '../UIObject';
import { ACROSS, Cell } from './Cell';
import type { Axis, SizeChanges } from './Cell';

/** The place of a child. */
export class Leaf extends Cell {
  private readonly child: number;
  /** Gives way when there is too little room: in width, in height. */
  private readonly yields: readonly [boolean, boolean];
  /** A component of fixed size is scaled to the size that its place has by design. */
  private readonly mayScale: boolean;
  /** A text whose width is always that of its words. */
  private readonly asWide: boolean;
  private scale = 1;

  constructor(design: LeafData, changes: SizeChanges, child: ChildData) {
    super(design, changes);
    this.child = design.child;
    this.mayScale = child.kind === 'use';
    this.asWide = child.kind === 'text' && child.auto === 'both';
    if (child.kind === 'text') this.yields = [!this.asWide, !!child.wrap];
    else if (child.kind === 'input') this.yields = [true, !!child.multiline];
    else this.yields = [child.kind === 'list', child.kind === 'list'];
  }

  override prepare(view: Component): void {
    super.prepare(view);
    const object = view.madePiece(this.child);
    // `measure` and `place` take the object for granted, so neither may be called on a cell left
    // absent here.
    if (!object) {
      this.absent = true;
      return;
    }
    // An empty object counts as hidden unless something gives it room: a text without words but
    // with a width of 10 still takes its place and gap.
    const shown = object.visible && object.shownByPage && !(object.isEmpty && !this.holdsRoom(object));
    // `keep` holds the place of a hidden child, but not of one that has been taken out of the
    // component.
    this.absent = object.parent !== view || (!this.design.keep && !shown);
    if (this.mayScale && !this.absent) this.scale = this.scaleFor(object);
  }

  override measure(axis: Axis, view: Component): void {
    const object = view.madePiece(this.child)!;
    const span = this.spans[axis];
    if (axis === ACROSS ? object.fixedWidth : object.fixedHeight) {
      // Least equals wanted, so a size set by code doesn't give way.
      span.wanted = span.least = (axis === ACROSS ? object.width : object.height) * this.scale;
      span.grow = 0;
      span.fixed = true;
      span.stretches = false;
    } else if (this.fixed(axis) !== undefined) this.want(axis, 0, 0);
    else if (axis === ACROSS) {
      const wanted = object.naturalWidth() * this.scale;
      this.want(axis, wanted, this.yields[axis] ? 0 : object.leastWidth() * this.scale);
      span.stretches = !object.firmWidth && !this.asWide;
    } else {
      // Back to the child's own units: 50 given at scale 0.5 is a width of 100 to the child.
      const width = this.spans[ACROSS].size / this.scale;
      const wanted = object.naturalHeight(width) * this.scale;
      this.want(axis, wanted, this.yields[axis] ? 0 : object.leastHeight(width) * this.scale);
      span.stretches = !object.firmHeight;
    }
  }

  override place(view: Component): void {
    const object = view.madePiece(this.child)!;
    const [across, down] = this.spans;
    if (this.scale === 1) {
      object.lay(across.start, down.start, across.size, down.size);
      return;
    }
    // A scaled child keeps its natural size and lies in the middle of its place: 100 by 100 at 0.5
    // in a place of 50 by 80 begins 15 below its top.
    const width = object.naturalWidth();
    const height = object.naturalHeight(width);
    const left = across.start + (across.size - width * this.scale) / 2;
    const top = down.start + (down.size - height * this.scale) / 2;
    object.lay(left, top, width, height, this.scale);
  }

  /** Its place or code has given it a size, whatever stands in it. */
  private holdsRoom({ fixedWidth, fixedHeight }: UIObject): boolean {
    const { width, height, grow } = this.sizes;
    const { minWidth, minHeight } = this.design;
    return fixedWidth || fixedHeight || !!grow || !!(width ?? height ?? minWidth ?? minHeight);
  }

  private scaleFor(object: UIObject): number {
    const { width, height, grow, pin } = this.sizes;
    if ((width === undefined && height === undefined) || !object.firmWidth || !object.firmHeight || grow) return 1;
    // Pinned at two opposite edges, it is stretched between them instead of scaled.
    if ((pin?.left !== undefined && pin.right !== undefined) || (pin?.top !== undefined && pin.bottom !== undefined)) return 1;
    const ownWidth = object.naturalWidth();
    const across = width === undefined ? Infinity : width / ownWidth;
    const down = height === undefined ? Infinity : height / object.naturalHeight(ownWidth);
    // The tighter side decides: 100 by 100 in 50 by 80 gives 0.5 and 0.8, so 0.5.
    const scale = Math.min(across, down);
    // A natural size of 0 leads to Infinity or NaN, which both fail this test and leave the scale
    // at 1.
    return scale > 0 && scale < Infinity ? scale : 1;
  }
}
