import { clock, stage } from '../../engine';
import type { StageEvent } from '../../engine';
import { FingerWatch } from '../../uikit';
import type { UIObject } from '../../uikit';

/** Milliseconds after which a tap has become a hold, and between two steps of that. */
const HOLD = 1000;
const STEP = 500;

/**
 * A finger on a book: a tap uses one, a hold uses more and more. What counts is where the finger is, since the veil that each request
 * brings lies over the book.
 */
export class BookHold {
  private readonly watch: FingerWatch;
  private isHeld = false;
  private count = 0;

  /** `use` tells whether a request has gone out. */
  constructor(
    private readonly book: UIObject,
    { touchId }: StageEvent,
    private readonly use: (count: number) => boolean,
  ) {
    this.watch = new FingerWatch(
      touchId,
      (event) => this.moved(event),
      (event) => this.lifted(event),
    );
    stage.on('blur', this, this.end);
    clock.once(HOLD, this, this.begin);
  }

  end(): void {
    this.watch.stop();
    stage.offAll(this);
    clock.clearAll(this);
  }

  private begin(): void {
    this.isHeld = true;
    if (this.isDown && this.use(1)) clock.loop(STEP, this, this.step);
    else this.end();
  }

  private step(): void {
    if (!this.isDown || !this.use(++this.count)) this.end();
  }

  /** Somebody may have kept its release from the stage. */
  private get isDown(): boolean {
    return !!stage.fingers.find(this.watch.id);
  }

  private moved({ x, y }: StageEvent): void {
    if (!this.isOver(x, y)) this.end();
  }

  private lifted({ type, x, y }: StageEvent): void {
    this.end();
    if (!this.isHeld && type === 'release' && this.isOver(x, y)) this.use(1);
  }

  private isOver(x: number, y: number): boolean {
    const { book } = this;
    const place = book.globalToLocal(x, y);
    return book.onStage && place.x >= 0 && place.y >= 0 && place.x < book.width && place.y < book.height;
  }
}
