/*
 * Holds a range and passes it on to whichever of the known children the design contains. The
 * children and the designed range are taken over in built, which does not draw; subclasses call
 * draw when there is something to show. A changed limit is stored first and then told through
 * rangeChanged.
 */
import { Component } from '../Component';
import type { ComponentData, ProgressData } from '../format';
import type { UIObject } from '../UIObject';
import { Clip } from './Clip';
import { Picture } from './Picture';

/**
 * What progress bars and sliders have in common: a value within a range, written by the child "title" and shown by
 * others as a share of their own length: "fill" grows to the right, "fillUp" upwards, "frames" has a hundred frames.
 */
// oxlint-disable-next-line typescript/no-explicit-any
export abstract class Bar<V = any> extends Component<V> {
  protected readonly range = { value: 0, min: 0, max: 100 };
  protected title: UIObject | undefined;
  protected fill: Picture | undefined;
  protected fillUp: Picture | undefined;
  private frames: Clip | undefined;
  private writes: ProgressData['title'];
  private reversed = false;

  get max(): number {
    return this.range.max;
  }
  set max(max: number) {
    // An equal value ends here, so rangeChanged hears of real changes only.
    if (max === this.range.max) return;
    this.range.max = max;
    this.rangeChanged();
  }

  get min(): number {
    return this.range.min;
  }
  set min(min: number) {
    if (min === this.range.min) return;
    this.range.min = min;
    this.rangeChanged();
  }

  protected abstract rangeChanged(): void;

  /** The value's place in the range, from 0 to 1. */
  protected get share(): number {
    // With 20 to 60, a value of 30 gives 0.25 and one of 90 is capped at 1. An empty or inverted
    // range gives 0, which also keeps NaN from 0 / 0 away from the children.
    const { value, min, max } = this.range;
    const share = (value - min) / (max - min);
    return share > 0 && max > min ? Math.min(share, 1) : 0;
  }

  protected override built(data: ComponentData): void {
    super.built(data);
    // A child of that name that is no Picture counts as missing, and draw passes over it.
    const picture = (name: string): Picture | undefined => {
      const child = this.getChild(name);
      return child instanceof Picture ? child : undefined;
    };
    this.title = this.getChild('title');
    this.fill = picture('fill');
    this.fillUp = picture('fillUp');
    const frames = this.getChild('frames');
    if (frames instanceof Clip) this.frames = frames;
    // Other data leaves the range at 0 to 100 and the text a percentage.
    if (data.as?.kind !== 'progress' && data.as?.kind !== 'slider') return;
    const { value = 0, min = 0, max = 100, title } = data.as;
    Object.assign(this.range, { value, min, max });
    this.writes = title;
    this.reversed = data.as.kind === 'progress' && !!data.as.reversed;
  }

  /**
   * A share passed in moves the pictures and frames only; the text still follows the range.
   */
  protected draw(share = this.share): void {
    if (this.title) this.title.text = this.words();
    this.fill?.grow(share, 'horizontal', this.reversed);
    this.fillUp?.grow(share, 'vertical', this.reversed);
    // A full bar asks for frame 100, for which Clip shows its last picture if it has a hundred.
    if (this.frames) this.frames.frame = Math.round(100 * share);
  }

  private words(): string {
    const value = Math.round(this.range.value);
    const max = Math.round(this.range.max);
    switch (this.writes) {
      case 'valueAndMax':
        return `${value}/${max}`;
      case 'value':
        return `${value}`;
      case 'max':
        return `${max}`;
      default:
        // Made from the capped share: 150 of 100 reads "100%" here, but "150/100" as valueAndMax.
        return `${Math.round(100 * this.share)}%`;
    }
  }
}
