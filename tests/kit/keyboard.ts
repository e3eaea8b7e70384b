import { typing } from '../../src/engine';
import type { Field, Keyboard } from '../../src/engine';

/** Lets a test write into the field that has the focus. */
export class TestKeyboard implements Keyboard {
  drawsText = false;
  field: Field | undefined;

  open(field: Field): void {
    this.close();
    this.field = field;
  }

  refresh(): void {}

  close(): void {
    const { field } = this;
    this.field = undefined;
    field?.closed();
  }

  /** Writes one character after the other behind the text. */
  type(words: string): void {
    if (!this.field) throw new Error('No field has the focus');
    for (const letter of words) this.field.typed(this.field.text + letter);
  }
}

export const keyboard = new TestKeyboard();
typing.keyboard = keyboard;
