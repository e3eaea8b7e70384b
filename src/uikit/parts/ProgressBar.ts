import { tween } from '../../engine';
import type { Tween, TweenOptions } from '../../engine';
import type { ComponentData } from '../format';
import { services } from '../services';
import type { Amount } from '../services';
import { Bar } from './Bar';

/** Maximums of so many digits are drawn in per cent. */
const BIG_DIGITS = 9;
/** A circle that isn't filled at all can't be seen. */
const LEAST_CIRCLE = 0.01;

/** Shows a value as a bar. */
// oxlint-disable-next-line typescript/no-explicit-any
export class ProgressBar<V = any> extends Bar<V> {
  /** The value was given for the present range: the same one again changes nothing. */
  private settled = false;
  private bigMax: Amount | undefined;
  private running: Tween | undefined;

  get value(): number {
    return this.range.value;
  }
  set value(value: number) {
    if (this.settled && value === this.range.value) return;
    this.running?.stop();
    this.settled = true;
    this.shownValue = value;
  }

  /** Moves to a value within some milliseconds, unless another one is assigned meanwhile. */
  tweenValue(value: number, milliseconds: number, options?: Pick<TweenOptions, 'ease' | 'delay' | 'done'>): void {
    this.running?.stop();
    this.running = tween<ProgressBar>(this, { shownValue: value }, milliseconds, options);
  }

  /** For amounts of any size; `setUseValue` writes both in short. */
  setUseMax(max: Amount): void {
    this.bigMax = String(max).length >= BIG_DIGITS ? max : undefined;
    this.max = this.bigMax === undefined ? Number(max) : 100;
  }

  setUseValue(value: Amount): void {
    // The quotient has two decimals, so only its rounding error keeps the product from being whole
    this.value = this.bigMax === undefined ? Number(value) : Math.round(100 * services.quotient(value, this.bigMax));
    if (this.title) this.title.text = `${services.shortAmount(value)}/${services.shortAmount(this.bigMax ?? this.max)}`;
  }

  protected override built(data: ComponentData): void {
    super.built(data);
    this.update();
  }

  protected override rangeChanged(): void {
    this.settled = false;
    this.update();
  }

  /** What `tweenValue` moves: the value, but writing it stops no tween. */
  get shownValue(): number {
    return this.range.value;
  }
  set shownValue(value: number) {
    this.range.value = value;
    this.update();
  }

  private update(): void {
    this.draw(this.fill?.radial ? Math.max(this.share, LEAST_CIRCLE) : this.share);
  }
}
