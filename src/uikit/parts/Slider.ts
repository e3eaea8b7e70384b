import type { StageEvent } from '../../engine';
import { FingerWatch } from '../drag/FingerWatch';
import type { ComponentData } from '../format';
import { takeFinger } from '../list/fingers';
import type { UIObject } from '../UIObject';
import { Bar } from './Bar';

/**
 * Lets the player choose a value by dragging its child "knob", which is designed to stand where the least value is.
 * Only the player's own changes are told.
 */
// oxlint-disable-next-line typescript/no-explicit-any
export class Slider<V = any> extends Bar<V> {
  private useMin: number | undefined;
  private useMax: number | undefined;
  private whole = false;
  private knob: UIObject | undefined;
  /** The finger that drags the knob. */
  private finger: FingerWatch | undefined;
  /** How far from the value the finger took hold of the knob, in shares of the way. */
  private offset = 0;

  /** Always one that may be chosen. */
  get value(): number {
    return this.range.value;
  }
  set value(value: number) {
    const wanted = this.whole ? Math.round(value) : value;
    // Where the limits cross the upper one holds: nobody can choose more than there is
    this.range.value = Math.min(Math.max(wanted, this.getUseMin()), this.getUseMax());
    this.update();
  }

  /** Limits of what may be chosen, within the range that is drawn. */
  setUseMin(least: number): void {
    this.useMin = least;
    this.rangeChanged();
  }

  setUseMax(most: number): void {
    this.useMax = most;
    this.rangeChanged();
  }

  getUseMin(): number {
    return this.useMin ?? this.min;
  }

  getUseMax(): number {
    return this.useMax ?? this.max;
  }

  override get takesTouches(): boolean {
    return true;
  }

  override touched(event: StageEvent): void {
    if (event.type === 'press') this.grasp(event);
    super.touched(event);
  }

  override left(recursive?: boolean): void {
    this.letGo();
    super.left(recursive);
  }

  protected override built(data: ComponentData): void {
    super.built(data);
    this.whole = data.as?.kind === 'slider' && !!data.as.whole;
    this.knob = this.getChild('knob');
    // It reaches beyond the slider's ends
    if (this.knob) this.knob.opaque = true;
    this.track?.on('resize', this, this.update);
    this.rangeChanged();
  }

  protected override rangeChanged(): void {
    this.value = this.range.value;
  }

  /** What the knob moves along. */
  private get track(): UIObject | undefined {
    return this.fill ?? this.fillUp;
  }

  private update(): void {
    this.draw();
    if (this.fill) this.knob?.shift(this.share * this.fill.width, 0);
    else if (this.fillUp) this.knob?.shift(0, -this.share * this.fillUp.height);
  }

  /** Takes hold of the knob, or brings it to the finger. */
  private grasp(event: StageEvent): void {
    this.letGo();
    takeFinger(event.touchId);
    this.finger = new FingerWatch(event.touchId, this.follow.bind(this), this.letGo.bind(this));
    this.offset = event.target === this.knob ? this.shareAt(event) - this.share : 0;
    this.follow(event);
  }

  private letGo(): void {
    this.finger?.stop();
    this.finger = undefined;
  }

  private follow(event: StageEvent): void {
    const former = this.value;
    const share = Math.min(Math.max(this.shareAt(event) - this.offset, 0), 1);
    this.value = this.min + share * (this.max - this.min);
    if (this.value !== former) this.emit('change');
  }

  private shareAt(event: StageEvent): number {
    const { track } = this;
    if (!track) return 0;
    const place = track.globalToLocal(event.x, event.y);
    return track === this.fill ? place.x / track.width : 1 - place.y / track.height;
  }
}
