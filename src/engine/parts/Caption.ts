import { Text } from 'pixi.js';
import { fonts } from '../text/fonts';

export interface CaptionLook {
  size: number;
  color?: string;
  outline?: string;
  /** Pixels of the outline around the letters. */
  outlineWidth?: number;
  /** Which of its points lies at its place. */
  align?: 'left' | 'center' | 'right';
  valign?: 'top' | 'middle' | 'bottom';
}

const SHARES = { left: 0, center: 0.5, right: 1, top: 0, middle: 0.5, bottom: 1 };

/** Plain words for what shows before any view can be made, and for the tools of developers. */
export class Caption extends Text {
  constructor(text: string, { size, color = '#ffffff', outline, outlineWidth = 1, align = 'left', valign = 'top' }: CaptionLook) {
    super({
      text,
      anchor: { x: SHARES[align], y: SHARES[valign] },
      style: {
        fontFamily: fonts.family,
        fontSize: size,
        fill: color,
        align,
        // Half of a line lies below the letters
        stroke: outline ? { color: outline, width: 2 * outlineWidth, join: 'round' } : undefined,
      },
    });
  }
}
