import { Container, Graphics } from 'pixi.js';
import type { GraphChild } from '../format';
import { UIObject } from '../UIObject';

export type Shape = Pick<GraphChild, 'fillColor' | 'fillAlpha' | 'line' | 'lineColor' | 'corner'>;

/** A rectangle with line and fill, or nothing at all that still takes touches. */
export class Graph extends UIObject {
  private shape: Shape = {};
  private drawn: Graphics | undefined;

  constructor() {
    super(new Container());
  }

  /** As large as the object, now and later. */
  draw(shape: Shape): void {
    this.shape = shape;
    this.redraw();
  }

  override setup(design: GraphChild): void {
    super.setup(design);
    // Drawn once it has its place
    this.shape = design;
    this.opaque = !design.fillColor && !design.line;
  }

  protected override sizeChanged(): void {
    this.redraw();
  }

  private redraw(): void {
    const { fillColor, fillAlpha = 1, line = 0, lineColor = '#000000', corner = 0 } = this.shape;
    if (!this.displayObject) return;
    this.drawn?.clear();
    if (!fillColor && !line) return;
    this.drawn ??= this.displayObject.addChild(new Graphics());
    if (corner) this.drawn.roundRect(0, 0, this.width, this.height, corner);
    else this.drawn.rect(0, 0, this.width, this.height);
    const inside = { color: fillColor, alpha: fillAlpha };
    if (fillColor) this.drawn.fill(inside);
    // Within the edges, so that a graph as large as the screen shows its line
    if (line) this.drawn.stroke({ color: lineColor, width: line, alignment: 1 });
  }
}
