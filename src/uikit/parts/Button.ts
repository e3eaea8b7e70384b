import { clock } from '../../engine';
import type { StageEvent } from '../../engine';
import type { ButtonData, ComponentData } from '../format';
import { Label } from './Label';

const PRESSED_SCALE = 0.92;
/** How long a press without a finger is seen, in milliseconds. */
const SHOWN_PRESS = 100;

/**
 * A label that can be pressed and selected. Its look follows from the pages of its controller "button": "up", "down"
 * while it is held, "selected" (without that page "down") and "disabled" while it is greyed.
 */
// oxlint-disable-next-line typescript/no-explicit-any
export class Button<V = any> extends Label<V> {
  private mode: ButtonData['mode'] = 'push';
  private shrinks = false;
  private held = false;
  private _selected = false;
  private before: { scaleX: number; scaleY: number; pressed: number } | undefined;

  get selected(): boolean {
    return this._selected;
  }
  set selected(selected: boolean) {
    this._selected = selected;
    this.showState();
  }

  /** Takes touches on its rectangle, whoever listens. */
  override get takesTouches(): boolean {
    return true;
  }

  /** Shows the press as a tap does. The click is an event of its own: whoever fires dispatches that too. */
  fireClick(): void {
    this.hold(true);
    clock.once(SHOWN_PRESS, this, this.letGo);
  }

  override touched(event: StageEvent): void {
    if (event.type === 'press') this.hold(true);
    else if (event.type === 'release' || event.type === 'out') this.hold(false);
    else if (event.type === 'click') this.choose();
    super.touched(event);
  }

  override left(recursive?: boolean): void {
    this.letGo();
    super.left(recursive);
  }

  protected override built(data: ComponentData): void {
    super.built(data);
    if (data.as?.kind !== 'button') return;
    this.mode = data.as.mode;
    this.shrinks = data.as.shrinks ?? false;
    if (this.shrinks && !data.pivot) this.designPivot(0.5, 0.5, false);
    this.showState();
  }

  protected override greyedChanged(): void {
    if (this.getController('button')?.hasPage('disabled')) this.showState();
    else super.greyedChanged();
  }

  private choose(): void {
    if (this.mode === 'check') this.selected = !this._selected;
    else if (this.mode === 'radio' && !this._selected) this.selected = true;
    else return;
    this.emit('change');
  }

  private letGo(): void {
    clock.clear(this, this.letGo);
    this.hold(false);
  }

  private hold(held: boolean): void {
    if (held === this.held) return;
    this.held = held;
    if (held && this.shrinks) this.shrink();
    else this.grow();
    this.showState();
  }

  private shrink(): void {
    const { scaleX, scaleY } = this;
    this.setScale(scaleX * PRESSED_SCALE, scaleY * PRESSED_SCALE);
    this.before = { scaleX, scaleY, pressed: this.scaleX };
  }

  /** Unless somebody else has scaled it meanwhile. */
  private grow(): void {
    if (this.before?.pressed === this.scaleX) this.setScale(this.before.scaleX, this.before.scaleY);
    this.before = undefined;
  }

  private showState(): void {
    const look = this.getController('button');
    if (!look) return;
    let page = this.held ? 'down' : 'up';
    if (this._selected && !this.held) page = look.hasPage('selected') ? 'selected' : 'down';
    if (this.greyed && look.hasPage('disabled')) page = 'disabled';
    if (look.hasPage(page)) look.selectedPage = page;
  }
}
