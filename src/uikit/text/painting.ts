import { textWidth } from '../../engine';
import type { Painted } from '../../engine';
import type { Lines, Part, Setting } from './lines';

export interface Ink {
  readonly color: string;
  /** Colours within the text give way to it, since the text is greyed. */
  readonly only: boolean;
  /** Colour of the line around the letters, or nothing. */
  readonly outline: string;
  /** Half of it shows. */
  readonly outlineWidth: number;
  /** How far the outline is drawn down. */
  readonly shadow: number;
}

export type Align = 'left' | 'center' | 'right';
export type VerticalAlign = 'top' | 'middle' | 'bottom';

/** How words are set in their room. */
export interface Alignment extends Setting {
  readonly align: Align;
}

/** Letters reach a little beyond the width that is measured. */
const OVERHANG = 2;

export const shareOf = (align: Align | VerticalAlign): number =>
  align === 'left' || align === 'top' ? 0 : align === 'center' || align === 'middle' ? 0.5 : 1;

const colorOf = ({ span }: Part, ink: Ink): string => (ink.only ? ink.color : (span.color ?? ink.color));

const edge = (ink: Ink): number => OVERHANG + (ink.outline ? ink.outlineWidth / 2 : 0);

/** Tells a picture what it will show: words whose upper left corner lies at `left`, `top`. */
export function announce(
  picture: Painted,
  set: Lines,
  ink: Ink,
  { align, letterSpacing }: Alignment,
  left: number,
  top: number,
): void {
  let key = `${ink.color} ${ink.outline} ${ink.outlineWidth} ${ink.shadow} ${letterSpacing} ${align}`;
  for (const line of set.lines) {
    key += `\n${line.base}`;
    for (const part of line.parts) {
      if (part.span.picture) key += `\t${part.width}`;
      else key += `\t${part.font} ${colorOf(part, ink)}\t${part.words}`;
    }
  }
  const around = edge(ink);
  const below = ink.outline ? ink.shadow : 0;
  picture.show(key, left - around, top - around, set.width + 2 * around, set.height + 2 * around + below);
}

/** Paints all outlines first, so that none covers a letter beside it. */
export function paintLines(context: CanvasRenderingContext2D, set: Lines, ink: Ink, { align, letterSpacing }: Alignment): void {
  const around = edge(ink);
  context.textBaseline = 'alphabetic';
  context.textAlign = 'left';
  if (ink.outline && ink.outlineWidth > 0) {
    context.lineJoin = 'round';
    context.lineWidth = ink.outlineWidth;
    context.strokeStyle = ink.outline;
    eachPart(set, align, (part, x, base) => {
      for (let drop = ink.shadow; drop >= 0; drop--)
        write(context, 'strokeText', part, x + around, base + around + drop, letterSpacing);
    });
  }
  eachPart(set, align, (part, x, base) => {
    context.fillStyle = colorOf(part, ink);
    write(context, 'fillText', part, x + around, base + around, letterSpacing);
  });
}

function eachPart(set: Lines, align: Align, each: (part: Part, x: number, base: number) => void): void {
  for (const line of set.lines) {
    const left = (set.width - line.width) * shareOf(align);
    for (const part of line.parts) if (!part.span.picture && part.words) each(part, left + part.x, line.base);
  }
}

function write(
  context: CanvasRenderingContext2D,
  way: 'strokeText' | 'fillText',
  { words, font }: Part,
  x: number,
  y: number,
  letterSpacing: number,
): void {
  context.font = font;
  if (!letterSpacing) {
    context[way](words, x, y);
    return;
  }
  let left = x;
  for (const letter of words) {
    context[way](letter, left, y);
    left += textWidth(letter, font) + letterSpacing;
  }
}
