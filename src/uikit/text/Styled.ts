import { complain, fonts } from '../../engine';
import type { ChildBase, FontItem, Look, TextChild, TextStyle } from '../format';
import { look } from '../look';
import { itemAt } from '../Package';
import { UIObject } from '../UIObject';
import type { Setting } from './lines';
import type { Align, Ink, VerticalAlign } from './painting';

const PLAIN: TextStyle = { size: 20, weight: 700, outline: 4, shadow: 0 };
const WHITE = '#ffffff';
const BLACK = '#000000';
const GREY = '#aaaaaa';

/**
 * What has a text style of the theme. Colour and outline are those of the skin that it stands on, unless code or the
 * design say otherwise.
 */
export abstract class Styled extends UIObject implements Setting {
  private style = PLAIN;
  private sizeOfDesign: number | undefined;
  private skinBelow = '';
  private inkName = '';
  private _color = '';
  private _outline = '';
  private _outlineWidth: number | undefined;
  private _font = '';
  private _align: Align = 'left';
  private _valign: VerticalAlign | undefined;
  private _letterSpacing = 0;
  private _lineSpacing = 0;

  /** "#rrggbb"; without one the ink or the skin below decide. */
  override get color(): string {
    return this._color;
  }
  override set color(color: string) {
    if (color === this._color) return;
    this._color = color;
    this.repaint();
  }

  /** Colour of the line around the letters in place of that which the skin below gives. */
  get outline(): string {
    return this._outline;
  }
  set outline(outline: string) {
    if (outline === this._outline) return;
    this._outline = outline;
    this.repaint();
  }

  /** Width of that line, half of which shows; 0 takes it away. */
  get outlineWidth(): number {
    return this._outlineWidth ?? this.style.outline;
  }
  set outlineWidth(pixels: number) {
    if (pixels === this._outlineWidth) return;
    this._outlineWidth = pixels;
    this.repaint();
  }

  /** Address of a bitmap font, or a font family in place of the theme's. */
  get font(): string {
    return this._font;
  }
  set font(font: string) {
    if (font === this._font) return;
    this._font = font;
    this.reset();
  }

  get align(): Align {
    return this._align;
  }
  set align(align: Align) {
    if (align === this._align) return;
    this._align = align;
    this.repaint();
  }

  /** Without one, a single line stands in the middle and others begin at the top. */
  get valign(): VerticalAlign | undefined {
    return this._valign;
  }
  set valign(valign: VerticalAlign | undefined) {
    if (valign === this._valign) return;
    this._valign = valign;
    this.repaint();
  }

  get letterSpacing(): number {
    return this._letterSpacing;
  }
  set letterSpacing(pixels: number) {
    if (pixels === this._letterSpacing) return;
    this._letterSpacing = pixels;
    this.reset();
  }

  get lineSpacing(): number {
    return this._lineSpacing;
  }
  set lineSpacing(pixels: number) {
    if (pixels === this._lineSpacing) return;
    this._lineSpacing = pixels;
    this.reset();
  }

  get weight(): number {
    return this.style.weight;
  }

  /** The font list that its words are set in. */
  get family(): string {
    return !this._font || this._font.startsWith('ui:') ? fonts.family : `${this._font}, ${fonts.family}`;
  }

  override setup(design: ChildBase): void {
    const { align, valign, font, letterSpacing, lineSpacing, on } = design as TextChild;
    if (align) this._align = align;
    if (valign) this._valign = valign;
    if (font) this._font = font;
    if (letterSpacing) this._letterSpacing = letterSpacing;
    if (lineSpacing) this._lineSpacing = lineSpacing;
    if (typeof on === 'string') this.standOn(on);
    super.setup(design);
  }

  override apply(design: Look): void {
    if ('style' in design) {
      const former = this.style;
      this.style = (design.style && look.style(design.style)) || PLAIN;
      if (former !== this.style) this.reset();
    }
    if ('size' in design) this.sizeOfDesign = design.size || undefined;
    if ('style' in design || 'size' in design) this.designSize(this.sizeOfDesign ?? this.style.size);
    if ('ink' in design) {
      this.inkName = design.ink ?? '';
      this.repaint();
    }
    if ('color' in design) this.color = design.color ?? '';
    super.apply(design);
  }

  override standOn(skin: string): void {
    if (skin === this.skinBelow) return;
    this.skinBelow = skin;
    this.repaint();
  }

  protected override greyedChanged(): void {
    this.repaint();
  }

  /** Takes over a font size that the design gives. */
  protected abstract designSize(size: number): void;
  /** Only the look has changed, or where the words stand. */
  protected abstract repaint(): void;
  /** The words may need another room. */
  protected abstract reset(): void;

  protected glyphFont(): FontItem | undefined {
    if (!this._font.startsWith('ui:')) return undefined;
    const item = itemAt(this._font)?.data;
    if (item?.kind === 'font') return item;
    complain(`No package has the font ${this._font}`);
    return undefined;
  }

  protected ink(): Ink {
    const below = this.skinBelow ? look.skin(this.skinBelow)?.text : undefined;
    const inks = look.theme.color;
    const color = this._color || inks[this.inkName] || below?.color || inks.ink || BLACK;
    const outline = this._outline || below?.outline || '';
    return {
      color: this.greyed ? GREY : color,
      only: this.greyed,
      outline: this.greyed && outline ? greyOf(outline) : outline,
      outlineWidth: this.outlineWidth,
      shadow: this.style.shadow,
    };
  }

  /** Glyphs of a bitmap font have colours of their own, which a colour only tints. */
  protected tintColor(): string {
    return this.greyed ? GREY : this._color || look.theme.color[this.inkName] || WHITE;
  }
}

/** As light as a colour "#rrggbb". */
function greyOf(color: string): string {
  const value = Number.parseInt(color.slice(1, 7), 16);
  if (Number.isNaN(value)) return color;
  const light = Math.round(0.3 * (value >> 16) + 0.59 * ((value >> 8) & 255) + 0.11 * (value & 255));
  return `#${light.toString(16).padStart(2, '0').repeat(3)}`;
}
