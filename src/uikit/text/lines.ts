import { fonts, textWidth } from '../../engine';
import { PICTURE, pieces } from './breaking';
import type { Span } from './markup';

/** How words are set. Sizes are design pixels. */
export interface Setting {
  readonly family: string;
  readonly weight: number;
  readonly letterSpacing: number;
  readonly lineSpacing: number;
}

/** Words of one look within a line, or a picture. */
export interface Part {
  readonly span: Span;
  words: string;
  readonly size: number;
  readonly font: string;
  x: number;
  width: number;
}

export interface Line {
  readonly parts: Part[];
  width: number;
  top: number;
  height: number;
  /** Where the letters stand, from the top of all lines. */
  base: number;
}

export interface Lines {
  readonly lines: readonly Line[];
  readonly width: number;
  readonly height: number;
}

/** Words may be this much too wide: sums of widths are never exact. */
export const SLACK = 0.05;
/** From the middle of a line down to where the letters stand, in parts of their size. */
export const BASE = 0.34;
const DOTS = '…';
/** Goes where dots need its room: a word, or a letter of a language without spaces. */
const LAST = / [\w'’-]+$|.$/su;
/** Isn't followed by dots. */
const STOP = /[\s.,;:。，、；：]+$/u;
/** Free pixels above and below a picture that is higher than its line. */
const PICTURE_GAP = 2;

export const lineHeight = (size: number): number => Math.round(size * 1.32);

export const fontOf = (setting: Setting, size: number): string => `${setting.weight} ${size}px ${setting.family}`;

/** A picture that doesn't tell its size is a square, as high as the line. */
export function pictureSize({ span, size }: Pick<Part, 'span' | 'size'>): { width: number; height: number } {
  const { width, height } = span.picture!;
  const side = width ?? height ?? lineHeight(size) - 2 * PICTURE_GAP;
  return { width: width ?? side, height: height ?? side };
}

/** Sets spans in lines no wider than `room`, one below the other. Dots stand for what would need more lines than `most`. */
export function setLines(spans: readonly Span[], setting: Setting, size: number, room: number, most = Infinity): Lines {
  const text = spans.length === 1 ? spans[0]!.words : spans.map((span) => span.words).join('');
  const composer = new Composer(spans, setting, size, room);
  for (const piece of room === Infinity ? text.split(/(\n)/) : pieces(text)) {
    composer.addPiece(piece);
    if (composer.count > most) return composer.cut(most);
  }
  return composer.finish();
}

/** Puts pieces of the text into lines. A piece may reach over several spans. */
class Composer {
  private readonly lines: Line[] = [];
  private parts: Part[] = [];
  /** Width of the line so far, with the spaces at its end; only counted where lines wrap. */
  private x = 0;
  private top = 0;
  private widest = 0;
  /** The span that goes on, and how much of it is placed. */
  private index = 0;
  private placed = 0;
  private readonly wraps: boolean;

  constructor(
    private readonly spans: readonly Span[],
    private readonly setting: Setting,
    private readonly size: number,
    private readonly room: number,
  ) {
    this.wraps = room !== Infinity;
  }

  addPiece(piece: string): void {
    if (piece === '\n') {
      this.advance(1);
      this.close();
    } else if (!this.wraps || this.fits(piece)) this.add(piece);
    else {
      if (this.parts.length) this.close();
      if (this.fits(piece)) this.add(piece);
      else this.addLetters(piece);
    }
  }

  add(words: string): void {
    let left = words;
    while (left) {
      const span = this.spans[this.index]!;
      const taken = left.slice(0, span.words.length - this.placed);
      const last = this.parts.at(-1);
      if (last?.span === span) last.words += taken;
      else this.parts.push(this.partOf(span, taken));
      if (this.wraps) this.x += this.spanWidth(span, taken);
      this.advance(taken.length);
      left = left.slice(taken.length);
    }
  }

  get count(): number {
    return this.lines.length + Number(this.parts.length > 0);
  }

  /** Only the first lines. */
  cut(most: number): Lines {
    this.lines.length = most;
    const last = this.lines.at(-1)!;
    const part = last.parts.at(-1);
    if (part) {
      const widthOf = (words: string): number => measure(words + DOTS, part.font, this.setting);
      let { words } = part;
      while (words && part.x + widthOf(words) > this.room + SLACK) words = words.replace(LAST, '');
      part.words = words.replace(STOP, '') + DOTS;
      part.width = measure(part.words, part.font, this.setting);
      last.width = part.x + part.width;
    }
    return { lines: this.lines, width: Math.max(...this.lines.map(({ width }) => width)), height: last.top + last.height };
  }

  finish(): Lines {
    // A break at the very end begins one more line
    this.close();
    const last = this.lines.at(-1)!;
    return { lines: this.lines, width: this.widest, height: last.top + last.height };
  }

  /** A word too long for any line breaks anywhere. */
  private addLetters(piece: string): void {
    for (const letter of piece) {
      if (this.parts.length && !this.fits(letter)) this.close();
      this.add(letter);
    }
  }

  private fits(piece: string): boolean {
    return this.x + this.widthOf(piece.replace(/ +$/, '')) <= this.room + SLACK;
  }

  private advance(count: number): void {
    this.placed += count;
    while (this.index < this.spans.length && this.placed >= this.spans[this.index]!.words.length) {
      this.placed -= this.spans[this.index]!.words.length;
      this.index++;
    }
  }

  private partOf(span: Span, words: string): Part {
    const size = span.size ?? this.size;
    return { span, words, size, font: fontOf(this.setting, size), x: 0, width: 0 };
  }

  private close(): void {
    const last = this.parts.at(-1);
    if (last && this.wraps) last.words = last.words.replace(/ +$/, '');
    let x = 0;
    let size = 0;
    let height = 0;
    for (const part of this.parts) {
      part.x = x;
      part.width = part.span.picture ? this.spanWidth(part.span, PICTURE) : measure(part.words, part.font, this.setting);
      x += part.width;
      size = Math.max(size, part.size);
      if (part.span.picture) height = Math.max(height, pictureSize(part).height + 2 * PICTURE_GAP);
    }
    if (!size) ({ size } = this);
    height = Math.max(height, lineHeight(size));
    if (this.lines.length) this.top += this.setting.lineSpacing;
    this.lines.push({ parts: this.parts, width: x, top: this.top, height, base: this.top + height / 2 + size * BASE });
    this.top += height;
    this.widest = Math.max(this.widest, x);
    this.parts = [];
    this.x = 0;
  }

  /** Width of a piece that begins where the text goes on. */
  private widthOf(piece: string): number {
    let width = 0;
    let left = piece;
    for (let { index, placed } = this; left; index++, placed = 0) {
      const span = this.spans[index]!;
      const taken = left.slice(0, span.words.length - placed);
      width += this.spanWidth(span, taken);
      left = left.slice(taken.length);
    }
    return width;
  }

  private spanWidth(span: Span, words: string): number {
    const size = span.size ?? this.size;
    if (span.picture) return pictureSize({ span, size }).width;
    return pieceWidth(words, fontOf(this.setting, size), this.setting);
  }
}

/** Widths of pieces and lines by font: most come again. */
const known = new Map<string, Map<string, number>>();
let knownVersion = 0;
let knownCount = 0;
const MOST_KNOWN = 5000;

function knownWidth(piece: string, font: string): number {
  if (knownVersion !== fonts.version || knownCount > MOST_KNOWN) {
    known.clear();
    knownCount = 0;
    knownVersion = fonts.version;
  }
  let widths = known.get(font);
  if (!widths) known.set(font, (widths = new Map()));
  let width = widths.get(piece);
  if (width === undefined) {
    width = textWidth(piece, font);
    widths.set(piece, width);
    knownCount++;
  }
  return width;
}

const pieceWidth = (piece: string, font: string, { letterSpacing }: Setting): number =>
  knownWidth(piece, font) + piece.length * letterSpacing;

const measure = (words: string, font: string, { letterSpacing }: Setting): number =>
  knownWidth(words, font) + (letterSpacing && Math.max(0, Array.from(words).length - 1) * letterSpacing);
