import { stage } from '../../engine';
import type { StageEvent } from '../../engine';
import { dragAgent, FingerWatch } from '../../uikit';
import type { UIObject } from '../../uikit';

/** Design pixels until a touch counts as a drag. */
const START = 14;

/** Lets a finger carry a soldier's picture to where it lets go. Touches that don't are taps, or scroll the list. */
export class Carrying<T> {
  private watch: FingerWatch | undefined;

  constructor(private readonly drop: (carried: T, x: number, y: number) => unknown) {}

  /** From a list that scrolls sideways a soldier is lifted `upwards`. */
  allow(source: UIObject, pictureOf: () => string, carried: T, upwards = false): void {
    source.setOn('press', this, this.press, [pictureOf, carried, upwards]);
  }

  release(): void {
    this.watch?.stop();
    dragAgent.removeOn('dragEnd');
    dragAgent.stop();
  }

  private press(pictureOf: () => string, carried: T, upwards: boolean, { touchId, x, y }: StageEvent): void {
    this.watch?.stop();
    const follow = (event: StageEvent): void => {
      const [dx, dy] = [event.x - x, event.y - y];
      if (Math.hypot(dx, dy) < START) return;
      this.watch?.stop();
      const picture = upwards && -dy < Math.abs(dx) / 2 ? '' : pictureOf();
      if (!picture) return;
      stage.fingers.cancelClick(touchId);
      dragAgent.setOn('dragEnd', this, (end: StageEvent) => this.drop(carried, end.x, end.y));
      dragAgent.start(undefined, picture, undefined, touchId);
    };
    this.watch = new FingerWatch(touchId, follow, () => {});
  }
}
