/*
 * Lays text out in the glyphs of a bitmap font and shows it with sprites. setGlyphs gathers pieces
 * of the text into lines and adds up their size, gutters included; placeGlyphs then walks the same
 * lines and moves sprites to match. Both take advances from one helper, so they need the same
 * font, size and letter spacing, or the sprites won't stand where the lines were measured. Between
 * calls only the container keeps anything: its sprites.
 */
import { Sprite } from 'pixi.js';
import type { Container } from 'pixi.js';
import type { FontItem } from '../format';
import { look } from '../look';
import type { Setting } from './lines';
import { shareOf } from './painting';
import type { Alignment } from './painting';

/** Free pixels around words of a bitmap font. */
const GUTTER = 2;

/** A text set in the glyphs of a bitmap font. */
export interface GlyphLines {
  readonly lines: readonly { readonly words: string; readonly width: number; readonly height: number }[];
  readonly width: number;
  readonly height: number;
}

/**
 * A resizable font of size 20 set at 26 is scaled by 1.3.
 */
const scaleOf = (font: FontItem, size: number): number => (font.resizable ? size / font.size : 1);

function advanceOf(letter: string, font: FontItem, size: number): number {
  const glyph = font.glyphs[letter];
  if (glyph) return Math.ceil(glyph.advance * scaleOf(font, size));
  return letter === ' ' ? Math.ceil(size / 2) : 0;
}

function heightOf(letter: string, font: FontItem, size: number): number {
  const glyph = font.glyphs[letter];
  if (glyph) return Math.ceil((glyph.lineHeight ?? font.lineHeight) * scaleOf(font, size));
  return letter === ' ' ? size : 0;
}

/** Runs of Latin letters stay together, all else may break anywhere. */
const PIECES = /[A-Za-z]+|[^A-Za-z]/gsu;

/** Breaks a text into lines no wider than `room`. */
export function setGlyphs(text: string, font: FontItem, setting: Setting, size: number, room: number): GlyphLines {
  const { letterSpacing, lineSpacing } = setting;
  const lines: { words: string; width: number; height: number }[] = [];
  let widest = 0;
  let height = 0;
  let line = { words: '', width: 0, height: 0 };
  const widthOf = (words: string): number => {
    let width = 0;
    // Every letter brings its spacing along, so an open line is one spacing too wide until close
    // takes it off.
    for (const letter of words) width += letterSpacing + advanceOf(letter, font, size);
    return width;
  };
  const close = (): void => {
    line.width = Math.max(0, line.width - letterSpacing);
    // A line in which nothing has a height, such as an empty one, is as high as the font's lines.
    line.height ||= Math.ceil(font.lineHeight * scaleOf(font, size));
    widest = Math.max(widest, line.width);
    // The line isn't in the list yet, so the first one adds no spacing.
    height += line.height + (lines.length ? lineSpacing : 0);
    lines.push(line);
    line = { words: '', width: 0, height: 0 };
  };
  const add = (words: string, width: number): void => {
    line.words += words;
    line.width += width;
    for (const letter of words) line.height = Math.max(line.height, heightOf(letter, font, size));
  };
  for (const [piece] of text.matchAll(PIECES)) {
    if (piece === '\n') {
      close();
      continue;
    }
    const width = widthOf(piece);
    // The spacing after the last letter may reach over the edge. With a room of 30 and a spacing
    // of 2 the limit is 28: four letters of 5 count as 28 and fit, as only 26 of that remain.
    const limit = room - 2 * GUTTER + letterSpacing;
    if (line.words && line.width + width > limit) close();
    if (width <= limit) add(piece, width);
    else
      for (const letter of piece) {
        const one = widthOf(letter);
        // A line takes at least one letter, however narrow the room is; otherwise empty lines
        // would be closed before letters that never fit.
        if (line.words && line.width + one > limit) close();
        add(letter, one);
      }
  }
  close();
  return { lines, width: widest + 2 * GUTTER, height: height + 2 * GUTTER };
}

/** Puts a sprite for each glyph into a container, and uses those again that are there. */
export function placeGlyphs(
  into: Container,
  set: GlyphLines,
  font: FontItem,
  { align, letterSpacing, lineSpacing }: Alignment,
  size: number,
  left: number,
  top: number,
): void {
  const scale = scaleOf(font, size);
  let used = 0;
  let y = top + GUTTER;
  for (const line of set.lines) {
    // Lines are aligned within the widest of them, not within the room: beside one of 40, a
    // centred line of 20 starts 10 further right.
    let x = left + GUTTER + (set.width - 2 * GUTTER - line.width) * shareOf(align);
    for (const letter of line.words) {
      const advance = advanceOf(letter, font, size);
      const glyph = font.glyphs[letter];
      const texture = glyph && look.picture(glyph.picture);
      if (texture) {
        // Counts sprites, not letters, so those in use stay together at the front. The container
        // must hold nothing but sprites.
        const sprite = (into.children[used] as Sprite | undefined) ?? into.addChild(new Sprite());
        used++;
        sprite.texture = texture;
        sprite.visible = true;
        sprite.scale.set(scale);
        // Outlines reach over the advance, on both sides alike
        sprite.position.set(x + (advance - texture.width * scale) / 2, y + (line.height - texture.height * scale) / 2);
      }
      x += advance + letterSpacing;
    }
    y += line.height + lineSpacing;
  }
  // Sprites left over from a longer text are hidden and kept for the next one.
  for (; used < into.children.length; used++) into.children[used]!.visible = false;
}
