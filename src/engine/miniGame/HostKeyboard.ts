import type { Field, Keyboard } from '../input/Keyboard';
import { api } from './api';

/** Without a limit of its own a field takes this many letters. */
const LONGEST = 1000;

/** The host's own keyboard, which shows what is written in a line above it. */
export class HostKeyboard implements Keyboard {
  readonly drawsText = false;
  private field: Field | undefined;

  constructor() {
    api.onKeyboardInput(({ value }) => this.take(value));
    api.onKeyboardConfirm(({ value }) => this.take(value));
    api.onKeyboardComplete(({ value }) => {
      this.take(value);
      this.finish();
    });
  }

  open(field: Field): void {
    this.close();
    this.field = field;
    api.showKeyboard({
      defaultValue: field.text,
      maxLength: field.maxLength || LONGEST,
      multiple: field.multiline,
      confirmHold: false,
      confirmType: 'done',
      keyboardType: 'text',
      fail: () => this.finish(),
    });
  }

  refresh(): void {
    if (this.field) api.updateKeyboard?.({ value: this.field.text });
  }

  close(): void {
    if (!this.field) return;
    this.finish();
    api.hideKeyboard({});
  }

  private take(text: string): void {
    const { field } = this;
    if (!field || text === field.text) return;
    field.typed(text);
    if (field.text !== text) this.refresh();
  }

  private finish(): void {
    const { field } = this;
    this.field = undefined;
    field?.closed();
  }
}
