import { CanvasTextMetrics, DOMAdapter } from 'pixi.js';
import type { ICanvasRenderingContext2D } from 'pixi.js';
import { fonts } from './fonts';

export const measuring = {
  /** By these letters the height of a font is measured. */
  sample: CanvasTextMetrics.METRICS_STRING + CanvasTextMetrics.BASELINE_SYMBOL,
};

let context: ICanvasRenderingContext2D | undefined;
/** What the context is set to: reading a font costs as much as measuring a word. */
let setFont = '';
let setVersion = 0;

/** How wide a line of text is in a font, written as CSS has it: "800 22px Sansita". */
export function textWidth(text: string, font: string): number {
  context ??= DOMAdapter.get().createCanvas(1, 1).getContext('2d')!;
  if (font !== setFont || fonts.version !== setVersion) {
    context.font = setFont = font;
    setVersion = fonts.version;
  }
  return context.measureText(text).width;
}

/** The same with the height of the font's letters, from the top of the highest to the bottom of the lowest. */
export function measureText(text: string, font: string): { width: number; height: number } {
  return { width: textWidth(text, font), height: CanvasTextMetrics.measureFont(font).fontSize };
}
