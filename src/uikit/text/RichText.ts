/*
 * Draws words with markup and places loaders for the pictures among them. Parsing yields spans,
 * the layout turns them into lines, and placeContent then puts the loaders where those lines have
 * left room. The loaders live in a container of which only the display object is attached to the
 * text, so the text itself passes on its parent, its entering and leaving and its disposal.
 */
import { redrawCached, setCached } from '../../engine';
import { Component } from '../Component';
import { creators } from '../creators';
import { look } from '../look';
import { pictureSize } from './lines';
import type { Lines } from './lines';
import { parseMarkup } from './markup';
import type { Span } from './markup';
import { shareOf } from './painting';
import { Text } from './Text';

/** The pictures between the words of a text. */
class Pictures extends Component {
  constructor(private readonly around: RichText) {
    super();
  }

  protected override get laysAll(): boolean {
    return true;
  }

  /** One of them has arrived. */
  override relayout(): void {
    // Places come from the text's lines, so a picture that arrives needs no new layout here, only
    // a new cached drawing.
    this.around.redraw();
  }
}

/** Words with markup, tags and pictures between them. What players wrote goes in through `plainText`. */
export class RichText<V extends string = string> extends Text<V> {
  private parsed: readonly Span[] = [];
  private parsedText = '';
  private hasPictures = false;
  private pictures: Pictures | undefined;
  private _cached = false;

  /** Draws words and pictures as one, which is cheaper for long texts that stay as they are. */
  get cached(): boolean {
    return this._cached;
  }
  set cached(cached: boolean) {
    this._cached = cached;
    if (this.displayObject) setCached(this.displayObject, cached);
  }

  redraw(): void {
    if (this._cached && this.displayObject) redrawCached(this.displayObject);
  }

  override placeContent(): void {
    super.placeContent();
    if (!this.displayObject) return;
    const lines = this.laidOut() as Lines;
    // Loaders are reused in order: the second picture of the text takes the second loader,
    // whatever that one showed before.
    let used = 0;
    if (this.hasPictures && !this.glyphFont())
      for (const line of lines.lines)
        for (const part of line.parts) {
          if (!part.span.picture) continue;
          const picture = this.pictures?.getChildAt(used) ?? this.addPicture();
          used++;
          const { width, height } = pictureSize(part);
          // With a share of 0.5, a line of 60 in a block of 100 starts 20 further right.
          const left = this.leftOf(lines) + (lines.width - line.width) * shareOf(this.align) + part.x;
          picture.icon = part.span.picture.address;
          picture.setSize(width, height);
          picture.setXY(left, this.topOf(lines) + line.top + (line.height - height) / 2);
        }
    // Goes from the end, so that the remaining indices hold. With a glyph font none is used, and
    // all of them go.
    for (let i = this.pictures?.numChildren ?? 0; i > used; i--) this.pictures!.removeChildAt(i - 1, true);
  }

  override entered(): void {
    super.entered();
    if (!this.pictures) return;
    this.pictures.parent = this.parent;
    this.pictures.entered();
    // Files have gone with the last parent
    this.repaint();
  }

  override left(recursive?: boolean): void {
    super.left(recursive);
    this.pictures?.left(recursive);
  }

  override dispose(): void {
    this.pictures?.dispose();
    super.dispose();
  }

  protected override spans(): readonly Span[] {
    const text = this.shownWords;
    if (text !== this.parsedText) {
      const inks = look.theme.color;
      this.parsed = parseMarkup(text).map((span) =>
        span.color && inks[span.color] ? { ...span, color: inks[span.color] } : span,
      );
      this.parsedText = text;
      this.hasPictures = this.parsed.some((span) => span.picture);
    }
    return this.parsed;
  }

  protected override placesContent(): boolean {
    // Parsing sets hasPictures, so it must come first. An existing container counts too, or
    // pictures of the former words could stay behind.
    this.spans();
    return this.hasPictures || !!this.pictures || super.placesContent();
  }

  protected override repaint(): void {
    super.repaint();
    this.redraw();
  }

  private addPicture(): Component {
    if (!this.pictures) {
      this.pictures = new Pictures(this);
      this.picture.addChild(this.pictures.displayObject!);
      this.pictures.parent = this.parent;
      // While the text has no parent, this is left to its own entered().
      if (this.parent) this.pictures.entered();
    }
    return this.pictures.addChild(creators.child.loader({ kind: 'loader' }) as Component);
  }
}
