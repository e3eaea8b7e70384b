/*
 * Shows and logs text measures; the two buttons share one size.
 */
import { fonts as engineFonts, measureText } from '../../../../../engine';
import { logSink } from '../../../../../framework/base/log';
import { Game } from '../../../../Game';
import type { GmButton } from './button';

function tell(text: string): void {
  logSink.write('log', text);
  Game.showTip(text);
}

/** How large a text is, in pixels, at the size that was typed before. */
export const fonts = (): GmButton[] => {
  // Kept as typed: `parseFloat` makes 24 of "24px", and words without a number at their start
  // count as 0.
  let size = '24';
  return [
    {
      name: 'fontSize',
      run: (text) => {
        size = text;
        tell(text);
      },
    },
    {
      name: 'fontInfo',
      run: (text) => {
        const { width, height } = measureText(text, `${parseFloat(size) || 0}px ${engineFonts.family}`);
        tell(`width: ${width} height: ${height}`);
      },
    },
  ];
};
