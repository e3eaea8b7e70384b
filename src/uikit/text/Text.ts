import type { SkinData } from '../format';
import { UIObject } from '../UIObject';

/** Words in one style. */
export class Text extends UIObject {
  /** Width and height of the laid-out words. */
  get textWidth(): number {
    throw new Error('not built yet');
  }
  get textHeight(): number {
    throw new Error('not built yet');
  }

  fontSize = 0;
  /** "#rrggbb"; takes the place of the ink that the skin below gives. */
  color = '';
  /** Outline colour, or nothing. */
  outline = '';
  align: 'left' | 'center' | 'right' = 'left';
  singleLine = true;
  autoSize: 'none' | 'shrink' | 'both' | 'height' = 'none';

  /** Fills a variable of the designed template; `flushVars` shows it. */
  setVar(_name: string, _value: string | number): this {
    throw new Error('not built yet');
  }

  flushVars(): void {
    throw new Error('not built yet');
  }

  /** Its view tells on which skin it stands, and again when that changes. */
  standOn(_skin: SkinData | undefined): void {}
}
