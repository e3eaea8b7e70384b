import type { Blueprint } from '../Blueprint';
import type { Component } from '../Component';
import type { Box } from './Box';
import { ACROSS, DOWN } from './Cell';

/** Places the children of one component and knows what size they want together. */
export class Layout {
  /** Whether the wanted sizes are known; they are kept until something changes. */
  measured = false;
  /** Size of the component as it was arranged last, and of its content, which may be larger where it scrolls. */
  viewWidth = 0;
  viewHeight = 0;
  contentWidth = 0;
  contentHeight = 0;

  private width = 0;
  private leastWidth = 0;
  /** Heights belong to a width. */
  private at = NaN;
  private height = 0;
  private leastHeight = 0;

  constructor(
    private readonly view: Component,
    private readonly blueprint: Blueprint,
  ) {}

  wantedWidth(least = false): number {
    if (!this.measured) this.blueprint.returnLayout(this.measureAcross());
    return least ? this.leastWidth : this.width;
  }

  wantedHeight(width: number, least = false): number {
    if (!this.measured || this.at !== width) {
      const box = this.measureAcross();
      const [, down] = box.spans;
      box.give(ACROSS, 0, width);
      box.measure(DOWN, this.view);
      this.at = width;
      this.height = down.wanted;
      this.leastHeight = down.least;
      this.blueprint.returnLayout(box);
    }
    return least ? this.leastHeight : this.height;
  }

  /** Places the children in a width and height; what isn't given follows from the content. */
  arrange(width?: number, height?: number): void {
    const { overflow } = this.blueprint.data;
    const way = typeof overflow === 'object' ? overflow.way : undefined;
    const box = this.measureAcross();
    const [across, down] = box.spans;
    this.viewWidth = width ?? across.wanted;
    box.give(ACROSS, 0, way && way !== 'vertical' ? Math.max(this.viewWidth, across.content) : this.viewWidth);
    box.measure(DOWN, this.view);
    this.viewHeight = height ?? down.wanted;
    box.give(DOWN, 0, way && way !== 'horizontal' ? Math.max(this.viewHeight, down.content) : this.viewHeight);
    box.place(this.view);
    this.contentWidth = across.size;
    this.contentHeight = down.size;
    this.blueprint.returnLayout(box);
  }

  private measureAcross(): Box {
    const box = this.blueprint.takeLayout();
    const [across] = box.spans;
    box.prepare(this.view);
    box.measure(ACROSS, this.view);
    this.measured = true;
    this.at = NaN;
    this.width = across.wanted;
    this.leastWidth = across.least;
    return box;
  }
}
