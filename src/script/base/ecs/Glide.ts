import { clock } from '../../../engine';

interface Point {
  readonly x: number;
  readonly y: number;
}

/** Frames for which the map glides, and those that a finger may rest before it lets go. */
const LENGTH = 40;
const REST = 5;
/** Slower than this nothing moves. Stage pixels a frame. */
const SLOWEST = 0.4;

const isSlow = ({ x, y }: Point): boolean => Math.abs(x) < SLOWEST && Math.abs(y) < SLOWEST;

/** The map goes on for a while after a flick. */
export class Glide {
  private last: Point | undefined;
  private movedAt = 0;
  private releasedAt: number | undefined;

  /** The finger has moved the map. */
  follow(x: number, y: number): void {
    this.last = { x, y };
    this.movedAt = clock.frame;
  }

  start(): void {
    this.releasedAt = clock.frame;
  }

  stop(): void {
    this.releasedAt = this.last = undefined;
  }

  /** The same, and whether the map was still gliding. */
  catch(): boolean {
    const isGliding = !!this.next();
    this.stop();
    return isGliding;
  }

  /** Way of the map in this frame. */
  next(): Point | undefined {
    const { last, releasedAt } = this;
    if (releasedAt === undefined) return undefined;
    const frames = clock.frame - releasedAt;
    if (frames === 0) return undefined;
    if (last && !isSlow(last) && releasedAt - this.movedAt <= REST && frames < LENGTH) {
      const way = { x: last.x / (SLOWEST * frames), y: last.y / (SLOWEST * frames) };
      if (!isSlow(way)) return way;
    }
    this.stop();
    return undefined;
  }
}
