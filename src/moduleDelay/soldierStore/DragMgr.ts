import { clock, stage } from '../../engine';
import type { StageEvent } from '../../engine';
import { dragAgent, FingerWatch } from '../../uikit';
import type { UIObject } from '../../uikit';

/** Milliseconds for which a finger rests on a row. */
const LONG_PRESS = 1000;
/** Design pixels within which it rests. */
const SHAKE = 10;

/** `T` is what a row stands for. */
interface Gestures<T> {
  down(thing: T): void;
  long(thing: T): void;
  /** The finger has carried the picture of one thing onto another row. */
  drop(thing: T, onto: T): void;
}

/**
 * Tells what a finger does with the rows of a list beyond tapping and scrolling, which are the list's own: sideways it takes a
 * row's picture along. Lists show something else in their rows at any time, so a gesture keeps the thing, not the row.
 */
export class DragMgr<T> {
  private readonly rows = new Set<UIObject>();
  /** From the press until the finger is lifted or lost, wherever that is. */
  private watch: FingerWatch | undefined;
  private dragged: T | undefined;

  constructor(private readonly gestures: Gestures<T>) {}

  setClickEx(row: UIObject, thing: T, picture: string): void {
    this.rows.add(row);
    row.setOn('press', this, this.onDown, [thing, picture]);
    row.setOn('release', this, this.onUp, [thing]);
  }

  removeClickEx(row: UIObject): void {
    this.rows.delete(row);
    row.removeOn('press');
    row.removeOn('release');
  }

  relaseAllEx(): void {
    if (this.dragged !== undefined) dragAgent.stop();
    this.end();
    for (const row of this.rows) this.removeClickEx(row);
  }

  private onDown(thing: T, picture: string, { touchId, x, y }: StageEvent): void {
    if (this.watch) return;
    let rests = true;
    const follow = (event: StageEvent): void => {
      const [dx, dy] = [Math.abs(event.x - x), Math.abs(event.y - y)];
      if (!rests || Math.max(dx, dy) <= SHAKE) return;
      rests = false;
      clock.clear(this, this.timeToLong);
      stage.fingers.cancelClick(touchId);
      if (dx > dy) this.drag(thing, picture, touchId);
    };
    this.watch = new FingerWatch(touchId, follow, () => this.end());
    clock.once(LONG_PRESS, this, this.timeToLong, [thing, touchId]);
    this.gestures.down(thing);
  }

  private timeToLong(thing: T, touchId: number): void {
    this.end();
    stage.fingers.cancelClick(touchId);
    this.gestures.long(thing);
  }

  private drag(thing: T, picture: string, touchId: number): void {
    this.dragged = thing;
    dragAgent.start(undefined, picture, undefined, touchId);
  }

  /** Rows hear of it before the watch does. */
  private onUp(onto: T): void {
    if (this.dragged !== undefined) this.gestures.drop(this.dragged, onto);
  }

  private end(): void {
    clock.clear(this, this.timeToLong);
    this.watch?.stop();
    this.watch = undefined;
    this.dragged = undefined;
  }
}
