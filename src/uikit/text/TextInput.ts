import { clock, complain, Painted, stage, typing } from '../../engine';
import type { Field, FieldLook, StageEvent, Ticking } from '../../engine';
import type { Matrix } from 'pixi.js';
import type { ChildBase, InputChild } from '../format';
import { look } from '../look';
import { Picture } from '../parts/Picture';
import { services } from '../services';
import type { UIObject } from '../UIObject';
import { BASE, fontOf, lineHeight } from './lines';
import type { Span } from './markup';
import { Text } from './Text';

/** Display object of an input, on which views set how it takes lines. */
class FieldPicture extends Painted {
  input!: TextInput;

  get multiline(): boolean {
    return this.input.multiline;
  }
  set multiline(multiline: boolean) {
    this.input.multiline = multiline;
  }

  get wordWrap(): boolean {
    return this.input.wordWrap;
  }
  set wordWrap(wraps: boolean) {
    this.input.wordWrap = wraps;
  }
}

/** A field that the player writes in. It opens the keyboard when it is tapped. */
export class TextInput extends Text implements Field, Ticking {
  /** The same as the display object. */
  readonly nativeInput: FieldPicture;
  /** Takes more than one line. */
  multiline = false;
  /** Most characters, 0 for any number. */
  maxLength = 0;
  focused = false;

  private _prompt = '';
  private _password = false;
  private forbidden: RegExp | undefined;

  constructor() {
    const picture = new FieldPicture();
    super(picture);
    picture.input = this;
    this.nativeInput = picture;
    this.opaque = true;
  }

  override get text(): string {
    return super.text;
  }
  override set text(text: string | number) {
    super.text = text;
    if (this.focused) typing.keyboard.refresh();
  }

  /** What was written, without emoji. */
  getText(): string {
    return services.withoutEmoji(this.text);
  }

  /** Shown while it is empty. */
  get prompt(): string {
    return this._prompt;
  }
  set prompt(prompt: string) {
    this._prompt = prompt;
    this.reset();
  }

  /** Shows a dot for each character. */
  get password(): boolean {
    return this._password;
  }
  set password(hidden: boolean) {
    this._password = hidden;
    this.reset();
  }

  get wordWrap(): boolean {
    return !this.singleLine;
  }
  set wordWrap(wraps: boolean) {
    this.singleLine = !wraps;
  }

  /** Characters that may be written, as the inside of a regular expression's brackets; '' for all. */
  set restrict(allowed: string) {
    try {
      this.forbidden = allowed ? new RegExp(`[^${allowed}]`, 'gu') : undefined;
    } catch {
      complain(`Input "${this.name}" can't restrict its characters to ${allowed}`);
    }
  }

  focus(): void {
    if (this.focused || !this.displayObject) return;
    this.focused = true;
    typing.keyboard.open(this);
    this.repaint();
    clock.add(this);
    stage.on('press', this, this.pressedElsewhere);
    this.emit('focus');
  }

  blur(): void {
    if (!this.focused) return;
    typing.keyboard.close();
    this.closed();
  }

  override setup(design: ChildBase): void {
    const { prompt, multiline, password, maxLength, restrict } = design as InputChild;
    this._prompt = prompt ? services.translate(prompt) : '';
    this._password = password ?? false;
    this.maxLength = maxLength ?? 0;
    this.multiline = multiline ?? false;
    super.setup(design);
    this.wordWrap = this.multiline;
    if (restrict) this.restrict = restrict;
  }

  /** Takes the touches on its frame, too, which is much larger than its lines. */
  override standOn(skin: string, picture?: UIObject): void {
    super.standOn(skin);
    if (picture instanceof Picture) picture.field = this;
  }

  override touched(event: StageEvent): void {
    super.touched(event);
    if (event.type === 'click') this.focus();
  }

  override left(recursive?: boolean): void {
    this.blur();
    super.left(recursive);
  }

  override dispose(): void {
    this.blur();
    super.dispose();
  }

  /** Stops when something has come over it or it is no longer on show. */
  tick(): void {
    const { x, y } = this.localToGlobal(this.width / 2, this.height / 2);
    if (!this.reallyShown || stage.hit(x, y) !== this) this.blur();
  }

  // ---- For the keyboard ----

  fieldLook(): FieldLook {
    const size = this.fontSize;
    return {
      width: this.width,
      height: this.height,
      font: fontOf(this, size),
      lineHeight: lineHeight(size) + this.lineSpacing,
      base: size * BASE,
      letterSpacing: this.letterSpacing,
      align: this.align,
      color: this.ink().color,
      promptColor: this.promptColor(),
    };
  }

  fieldPlace(matrix: Matrix): void {
    this.displayObject?.getGlobalTransform(matrix, false);
  }

  typed(text: string): void {
    let words = this.forbidden ? text.replace(this.forbidden, '') : text;
    if (!this.multiline) words = words.replace(/[\r\n]+/g, ' ');
    if (this.maxLength && words.length > this.maxLength) words = words.slice(0, this.maxLength).replace(/[\ud800-\udbff]$/, '');
    if (words === this.text) return;
    this.text = words;
    this.emit('input');
  }

  closed(): void {
    if (!this.focused) return;
    this.focused = false;
    clock.remove(this);
    stage.offAll(this);
    this.repaint();
    this.emit('blur');
  }

  // ---- How it shows ----

  override get isEmpty(): boolean {
    return false;
  }

  override naturalWidth(): number {
    return this.width;
  }

  override arrange(picture: Painted): void {
    if (this.focused && typing.keyboard.drawsText) {
      picture.showNothing();
      return;
    }
    super.arrange(picture);
    // What is too long ends at the edges
    const width = Math.min(picture.pictureWidth, this.width - picture.left);
    const height = Math.min(picture.pictureHeight, this.height - picture.top);
    if (picture.key && (width < picture.pictureWidth || height < picture.pictureHeight))
      picture.show(`${picture.key}\n${width} ${height}`, picture.left, picture.top, width, height);
  }

  protected override get shownWords(): string {
    if (!this.text) return this._prompt;
    return this._password ? '•'.repeat(Array.from(this.text).length) : this.text;
  }

  protected override spans(): readonly Span[] {
    return [{ words: this.shownWords, color: this.text ? undefined : this.promptColor() }];
  }

  protected override get shrinks(): boolean {
    return false;
  }

  protected override leftOf(lines: { readonly width: number }): number {
    return Math.max(0, super.leftOf(lines));
  }

  protected override topOf(lines: { readonly height: number }): number {
    return this.multiline ? 0 : super.topOf(lines);
  }

  private promptColor(): string {
    return look.theme.color.inkSoft ?? this.ink().color;
  }

  /**
   * A field of the page closes with the release: some phones move the page back then, and what the finger is on would slip
   * away. Hosts tell late that their keyboard has gone, which mustn't close the field that is tapped.
   */
  private pressedElsewhere(event: StageEvent): void {
    if (event.target === this) return;
    if (typing.keyboard.drawsText) stage.on('release', this, this.blur).on('out', this, this.blur);
    else this.blur();
  }
}
