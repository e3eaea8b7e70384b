import { ViewContainer } from 'pixi.js';
import './PaintedPipe';
import type { PaintedElement } from './PaintedPipe';
import type { Sheet } from './Sheets';

/** Paints what a `Painted` shows. */
export interface Painter {
  /** Says what there is to paint and where, with `show` or `showNothing`. Asked before drawing, once after `changed`. */
  arrange(picture: Painted): void;
  /** Paints in design pixels, from the picture's upper left corner. */
  paint(context: CanvasRenderingContext2D): void;
}

/**
 * Shows what its painter draws on a canvas, as sharp as the screen is. It is painted when it first comes into sight, and
 * what has an equal key is painted once.
 */
export class Painted extends ViewContainer<PaintedElement> {
  override readonly renderPipeId = 'painted';
  override batched = true;

  /** What is painted, in words that no other picture has; empty when there is nothing to see. */
  key = '';
  left = 0;
  top = 0;
  /** Design pixels, with all that reaches beyond the letters. */
  pictureWidth = 0;
  pictureHeight = 0;
  /** By how much all around it is scaled for good: it is painted in the size that it has then. */
  scaled = 1;

  /** The texture it is shown with, while it has one. */
  sheet: Sheet | undefined;
  /** How often in a row it has become something that had to be painted. */
  changes = 0;
  painter: Painter | undefined;
  private stale = true;

  constructor() {
    super({});
    this.allowChildren = true;
    this.roundPixels = true;
  }

  /** To be called when something has changed that the picture depends on. */
  changed(): void {
    if (this.stale && this.didViewUpdate) return;
    this.stale = true;
    this.onViewUpdate();
  }

  show(key: string, left: number, top: number, width: number, height: number): void {
    this.key = key;
    this.left = left;
    this.top = top;
    this.pictureWidth = width;
    this.pictureHeight = height;
  }

  showNothing(): void {
    this.show('', 0, 0, 0, 0);
  }

  /** Has its painter arrange what was changed. */
  arrange(): void {
    if (!this.stale) return;
    this.stale = false;
    this.painter?.arrange(this);
  }

  paint(context: CanvasRenderingContext2D): void {
    this.painter?.paint(context);
  }

  protected override updateBounds(): void {
    this.arrange();
    this._bounds.set(this.left, this.top, this.left + this.pictureWidth, this.top + this.pictureHeight);
  }
}
