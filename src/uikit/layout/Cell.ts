import { stage } from '../../engine';
import type { Component } from '../Component';
import type { Condition } from '../conditions';
import type { PlaceData, SizeChange } from '../format';
import { services } from '../services';

/** The two directions: across the screen and down. */
export type Axis = 0 | 1;
export const ACROSS = 0;
export const DOWN = 1;

/** What a cell wants in one direction, and what it gets. */
export interface Span {
  wanted: number;
  /** What stands in it needs this much, whatever its own size is. */
  content: number;
  /** It can't be made smaller than this. */
  least: number;
  /** Its share of the room that is left, if the box around it places its content in this direction. */
  grow: number;
  /** Has a size by its place or by code, which nothing changes. */
  fixed: boolean;
  /** Fills a box that stretches its content; what has a size by its own design doesn't. */
  stretches: boolean;
  start: number;
  size: number;
}

/** What pages change; later ones win. */
export type SizeChanges = readonly (readonly [Condition, SizeChange])[];

/**
 * A place in a layout, for a child or for a box with further places. Widths are settled first and heights after them,
 * since texts are as high as their width makes them. All components of one design use the same cells, one after another.
 */
export abstract class Cell {
  readonly spans: readonly [Span, Span] = [newSpan(), newSpan()];
  /** Takes no room. */
  absent = false;
  /** The designed sizes, with what the pages on show change. */
  sizes: SizeChange;

  constructor(
    readonly design: PlaceData,
    private readonly changes: SizeChanges,
  ) {
    this.sizes = design;
  }

  /** Looks at what stands in it, and at the pages on show. */
  prepare(view: Component): void {
    if (!this.changes.length) return;
    this.sizes = { ...this.design };
    for (const [holds, change] of this.changes) if (holds(view.controllers)) Object.assign(this.sizes, change);
  }

  /** Finds out what it wants. Heights come after the widths have been given. */
  abstract measure(axis: Axis, view: Component): void;

  give(axis: Axis, start: number, size: number): void {
    const span = this.spans[axis];
    span.start = start;
    span.size = size;
  }

  /** Hands places and sizes on to the children. */
  abstract place(view: Component): void;

  /** Keeps a size between the designed limits. */
  limit(axis: Axis, size: number): number {
    const { minWidth, maxWidth, minHeight, maxHeight } = this.design;
    const least = axis === ACROSS ? minWidth : minHeight;
    const most = axis === ACROSS ? maxWidth : this.heightened(maxHeight);
    if (most !== undefined && size > most) size = most;
    return least !== undefined && size < least ? least : size;
  }

  /** Notes what it wants: the designed size if there is one, else what its content needs. */
  protected want(axis: Axis, content: number, least: number): void {
    const span = this.spans[axis];
    const fixed = this.fixed(axis);
    span.content = content;
    span.wanted = fixed ?? this.limit(axis, content);
    span.least = fixed ?? this.limit(axis, least);
    span.grow = this.sizes.grow ?? 0;
    span.fixed = fixed !== undefined;
    span.stretches = !span.fixed;
  }

  protected fixed(axis: Axis): number | undefined {
    return axis === ACROSS ? this.sizes.width : this.heightened(this.sizes.height);
  }

  private heightened(height: number | undefined): number | undefined {
    return height !== undefined && this.design.tall ? height + spareHeight() : height;
  }
}

/** How much higher the screen is than designed, without what its notch takes. */
const spareHeight = (): number => stage.height - stage.designHeight - services.notchHeight();

const newSpan = (): Span => ({ wanted: 0, content: 0, least: 0, grow: 0, fixed: false, stretches: false, start: 0, size: 0 });
