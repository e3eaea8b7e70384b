import { Container } from 'pixi.js';
import { fonts, Painted } from '../../engine';
import type { Painter } from '../../engine';
import type { ChildBase, TextChild } from '../format';
import type { Placed } from '../Placed';
import { services } from '../services';
import { settle, unsettle } from '../settle';
import { fitSize } from './fit';
import { placeGlyphs, setGlyphs } from './glyphs';
import type { GlyphLines } from './glyphs';
import { setLines, SLACK } from './lines';
import type { Lines } from './lines';
import type { Span } from './markup';
import { announce, paintLines, shareOf } from './painting';
import { Pending } from './Pending';
import { Styled } from './Styled';
import { fillTemplate } from './template';

/** What gives way when the words don't fit: the font size, or the text's width and height, or its height. */
export type AutoSize = 'none' | 'shrink' | 'both' | 'height';

/** What fills the variables of designed words; words without any take nothing. */
export type Values<V extends string, W = string | number> = [V] extends [never] ? never : Readonly<Record<V, W>>;

/** Words in one style. `V` names the variables in its designed words. */
export class Text<V extends string = string> extends Styled implements Painter {
  protected readonly picture: Painted;

  private words = '';
  private template = '';
  private values: Map<string, string> | undefined;
  private _singleLine = true;
  private _autoSize: AutoSize = 'none';
  private mostLines: number | undefined;

  /** Font size that was asked for; the words may have to be smaller. */
  private size = 20;
  /** Font size that each new text begins with, where the font shrinks. */
  private firstSize: number | undefined;
  /** Font size at which the words fit, once that is known. */
  private fitted: number | undefined;
  /** What the layout has asked for, so that it may ask again when something beside the text has changed. */
  private wantedWidth: number | undefined;
  private wantedHeight = 0;
  private wantedFor = -1;

  /** The words in lines, and what these were set for. */
  private lines: Lines | GlyphLines | undefined;
  private linesSize = 0;
  private linesRoom = 0;
  private linesVersion = 0;
  private pending: Pending | undefined;
  private glyphs: Container | undefined;

  constructor(picture = new Painted()) {
    super(picture);
    this.picture = picture;
    picture.painter = this;
  }

  override get text(): string {
    return this.words;
  }
  override set text(text: string | number) {
    const words = String(text ?? '');
    const size = this.shrinks ? (this.firstSize ??= this.size) : this.size;
    const loosened = this.loosen();
    if (words === this.words && size === this.size && !loosened) return;
    this.words = words;
    this.size = size;
    this.reset();
  }

  /** Fills a variable of the designed words; `flushVars` shows it. */
  setVar(name: V, value: string | number): this {
    (this.values ??= new Map()).set(name, String(value ?? ''));
    return this;
  }

  /** Shows the designed words with their variables, whatever text was set meanwhile. */
  flushVars(): void {
    if (this.template) this.text = fillTemplate(this.template, this.values);
  }

  /** Fills all variables of the designed words and shows them. */
  fill(values: Values<V>): void {
    for (const [name, value] of Object.entries<string | number>(values)) this.setVar(name as V, value);
    this.flushVars();
  }

  protected override design(words: string): void {
    this.template = services.translate(words);
    this.text = fillTemplate(this.template, this.values);
  }

  /** The size that the words have now. What is set holds until the next text, where the font shrinks. */
  get fontSize(): number {
    settle();
    return this.fittedSize();
  }
  set fontSize(size: number) {
    if (size === this.size) return;
    this.size = size;
    this.reset();
  }

  /** Breaks only where the text itself does. */
  get singleLine(): boolean {
    return this._singleLine;
  }
  set singleLine(single: boolean) {
    if (single === this._singleLine) return;
    this._singleLine = single;
    this.reset();
  }

  get autoSize(): AutoSize {
    return this._autoSize;
  }
  set autoSize(auto: AutoSize) {
    if (auto === this._autoSize) return;
    this._autoSize = auto;
    this.loosen();
    this.reset();
  }

  /** Width and height of the words as they stand now. */
  get textWidth(): number {
    settle();
    return this.laidOut().width;
  }
  get textHeight(): number {
    settle();
    return this.laidOut().height;
  }

  override get isEmpty(): boolean {
    return !this.words;
  }

  override naturalWidth(): number {
    return (this.wantedWidth ??= Math.ceil(this.setIn(this.size, Infinity).width));
  }

  override naturalHeight(width: number): number {
    const room = this._singleLine ? Infinity : width;
    if (room !== this.wantedFor) {
      this.wantedFor = room;
      this.wantedHeight = this.setIn(this.size, room).height;
    }
    return this.wantedHeight;
  }

  override setup(design: ChildBase): void {
    const { wrap, auto, lines } = design as TextChild;
    this._singleLine = !wrap;
    this.mostLines = lines;
    if (auto) this._autoSize = auto;
    super.setup(design);
  }

  // ---- For the kit ----

  /** Takes the size that the words need where no layout gives one, and places what isn't painted. */
  placeContent(): void {
    if (!this.displayObject) return;
    if (!this.placed && this._autoSize === 'both') this.ownSize(Math.ceil(this.laidOut().width), this.laidOut().height);
    if (!this.placed && this._autoSize === 'height' && this.width > 0) this.ownSize(this.width, this.laidOut().height);
    const font = this.glyphFont();
    if (this.glyphs) this.glyphs.visible = !!font;
    if (!font) return;
    this.glyphs ??= this.picture.addChild(new Container());
    this.glyphs.tint = this.tintColor();
    const lines = this.laidOut() as GlyphLines;
    placeGlyphs(this.glyphs, lines, font, this, this.fittedSize(), this.leftOf(lines), this.topOf(lines));
  }

  arrange(picture: Painted): void {
    if (!this.shownWords || this.glyphFont()) {
      picture.showNothing();
      return;
    }
    picture.scaled = 1;
    // What code makes larger stays so, what is smaller may be about to grow
    for (let each: Placed | undefined = this; each; each = each.parent)
      picture.scaled *= each.laidScale * Math.max(1, each.scaleX);
    const lines = this.laidOut() as Lines;
    announce(picture, lines, this.ink(), this, this.leftOf(lines), this.topOf(lines));
  }

  paint(context: CanvasRenderingContext2D): void {
    paintLines(context, this.laidOut() as Lines, this.ink(), this);
  }

  /** What is there to read. */
  protected get shownWords(): string {
    return this.words;
  }

  /** The same in its looks. */
  protected spans(): readonly Span[] {
    return [{ words: this.shownWords }];
  }

  protected override designSize(size: number): void {
    if (this.firstSize !== undefined) this.firstSize = size;
    this.fontSize = size;
  }

  protected override repaint(): void {
    this.picture.changed();
    if (this.placesContent()) unsettle((this.pending ??= new Pending(this)));
  }

  protected override reset(): void {
    this.lines = undefined;
    this.fitted = undefined;
    this.wantedWidth = undefined;
    this.wantedFor = -1;
    this.contentChanged();
    this.repaint();
  }

  protected override sizeChanged(): void {
    this.fitted = undefined;
    this.repaint();
  }

  /** Whether there is more to it than what is painted when it comes into sight. */
  protected placesContent(): boolean {
    return this.font.startsWith('ui:') || !!this.glyphs || (!this.placed && this.follows);
  }

  /** Whether the font gets smaller where the words don't fit. */
  protected get shrinks(): boolean {
    return !this.follows;
  }

  /** Whether the size follows the words. */
  private get follows(): boolean {
    return this._autoSize === 'both' || this._autoSize === 'height';
  }

  /** Where the size follows the words, one that code has set ends with the next text. */
  private loosen(): boolean {
    const height = this.follows && this.fixedHeight;
    const width = this._autoSize === 'both' && this.fixedWidth;
    if (height) this.fixedHeight = false;
    if (width) this.fixedWidth = false;
    return height || width;
  }

  private fittedSize(): number {
    return (this.fitted ??= this.fit());
  }

  private fit(): number {
    const room = this._singleLine ? this.width : this.height;
    if (!this.shrinks || !room || !this.width || (this._singleLine && this.naturalWidth() <= room)) return this.size;
    const width = this._singleLine ? Infinity : this.width;
    return fitSize(this.size, room, !this._singleLine, (size) => this.setIn(size, width));
  }

  protected laidOut(): Lines | GlyphLines {
    const wraps = !this._singleLine && this._autoSize !== 'both';
    return this.setIn(this.fittedSize(), wraps ? this.width : Infinity);
  }

  private setIn(size: number, width: number): Lines | GlyphLines {
    // Nobody has given it a width yet
    const room = width || Infinity;
    const known = this.lines;
    if (known && size === this.linesSize && fonts.version === this.linesVersion) {
      if (room === this.linesRoom || (room < this.linesRoom && known.width <= room + SLACK)) return known;
    }
    const font = this.glyphFont();
    this.linesSize = size;
    this.linesRoom = room;
    this.linesVersion = fonts.version;
    return (this.lines = font
      ? setGlyphs(this.shownWords, font, this, size, room)
      : setLines(this.spans(), this, size, room, this.mostLines));
  }

  protected leftOf(lines: { readonly width: number }): number {
    return (this.width - lines.width) * shareOf(this.align);
  }

  protected topOf(lines: { readonly height: number }): number {
    return (this.height - lines.height) * shareOf(this.valign ?? (this._singleLine ? 'middle' : 'top'));
  }
}
