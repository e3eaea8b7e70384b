import { UIObject } from '../UIObject';

/** A field that the player writes in. */
export class TextInput extends UIObject {
  prompt = '';
  maxLength = 0;

  /** What was written, without emoji. */
  getText(): string {
    throw new Error('not built yet');
  }
}
