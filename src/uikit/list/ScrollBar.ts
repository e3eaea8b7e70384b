/*
 * Draws a track and a thumb along one edge of a scrolled view. Both pictures join the given
 * container once, and each call of `show` lays them out afresh from the glide, so nothing about
 * the place is kept here.
 */
import type { Container } from 'pixi.js';
import { Picture } from '../parts/Picture';
import type { Glide } from './Glide';

const THICKNESS = 8;
const MARGIN = 4;
const SHORTEST = 40;

/** Shows which part of the content is in view, at the right edge or at the bottom. */
export class ScrollBar {
  private readonly track = new Picture();
  private readonly thumb = new Picture();

  constructor(
    display: Container,
    private readonly across: boolean,
  ) {
    this.track.skin = 'scroll.track';
    this.thumb.skin = 'scroll.thumb';
    display.addChild(this.track.displayObject!, this.thumb.displayObject!);
  }

  /** Follows what scrolls in a view of this size. */
  show(glide: Glide, width: number, height: number): void {
    const range = glide.max - glide.min;
    this.track.visible = this.thumb.visible = range > 0;
    // Leaves before `range` divides below; both pictures are hidden by then.
    if (range <= 0) return;
    const length = (this.across ? width : height) - 2 * MARGIN;
    // With 10 rows of 100 in a view of 400, `length` is 392 and the thumb 392 * 400 / 1000 =
    // 156.8.
    const thumb = Math.max(SHORTEST, (length * glide.view) / (glide.view + range));
    // Counted from `min`, which is below 0 while a header is held open.
    const place = MARGIN + ((length - thumb) * (glide.within(glide.position) - glide.min)) / range;
    const side = (this.across ? height : width) - THICKNESS - MARGIN;
    if (this.across) {
      this.track.lay(MARGIN, side, length, THICKNESS);
      this.thumb.lay(place, side, thumb, THICKNESS);
    } else {
      this.track.lay(side, MARGIN, THICKNESS, length);
      this.thumb.lay(side, place, THICKNESS, thumb);
    }
  }

  dispose(): void {
    this.track.dispose();
    this.thumb.dispose();
  }
}
