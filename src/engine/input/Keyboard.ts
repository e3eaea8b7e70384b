import type { Matrix } from 'pixi.js';

/** How the letters of a field look, so that nothing changes when the player begins to write. Sizes are design pixels. */
export interface FieldLook {
  readonly width: number;
  readonly height: number;
  /** Weight, size and family as CSS has them. */
  readonly font: string;
  readonly lineHeight: number;
  /** From the middle of a line down to where its letters stand. */
  readonly base: number;
  readonly letterSpacing: number;
  readonly align: 'left' | 'center' | 'right';
  readonly color: string;
  readonly promptColor: string;
}

/** A text that the player writes. */
export interface Field {
  readonly text: string;
  /** Shown while there is no text. */
  readonly prompt: string;
  readonly multiline: boolean;
  /** Breaks lines that are too long; else they run on beyond the edge. */
  readonly wordWrap: boolean;
  readonly password: boolean;
  /** Most characters, 0 for any number. */
  readonly maxLength: number;
  fieldLook(): FieldLook;
  /** Writes into `matrix` what leads from the field's own pixels to those of the stage. */
  fieldPlace(matrix: Matrix): void;
  /** The player has written. Many phones compose every word, so that counts at once. The field may keep another text. */
  typed(text: string): void;
  /** The player is done: he has closed the keyboard or turned to something else. */
  closed(): void;
}

/** Lets the player write into one field at a time. Hosts without a page bring their own. */
export interface Keyboard {
  /** Whether it shows the letters in their place itself, so that nobody else should draw them. */
  readonly drawsText: boolean;
  /** The last word isn't finished. Chinese ones are longer until then. */
  readonly composing?: boolean;
  /** Runs within the tap on the field, as phones demand. */
  open(field: Field): void;
  /** Code has changed the text of the open field, or its look. */
  refresh(): void;
  /** Ends writing; the field hears of it. */
  close(): void;
}
