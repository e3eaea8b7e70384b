interface Point {
  readonly x: number;
  readonly y: number;
}

/** Stage pixels from an edge, and what each of them adds to the speed. */
const REACH = 125;
const SPEED = 0.2;

/** How deep a point lies in the strip along an edge; below 0 outside. */
const depth = (at: number, size: number): number => REACH - Math.min(at, size - at);

/** By how much the map moves in a frame while something is held at this point of the stage. In a corner both edges drive both ways. */
export function edgeScroll({ x, y }: Point, width: number, height: number): Point | undefined {
  const [besides, above] = [depth(x, width), depth(y, height)];
  if (besides < 0 && above < 0) return undefined;
  const speed = SPEED * (Math.max(besides, 0) + Math.max(above, 0));
  const towards = (strip: number, at: number, size: number): number => (strip < 0 ? 0 : at < size / 2 ? speed : -speed);
  return { x: towards(besides, x, width), y: towards(above, y, height) };
}

/** Frames for which a finger must rest before the map moves, and the stage pixels by which it may drift meanwhile. */
const REST = 12;
const DRIFT = 20;

/** Whoever only passes an edge, or lets go there, means what lies under his finger. */
export class EdgeRest {
  private x = 0;
  private y = 0;
  private frames = 0;

  /** For each frame in which the finger holds something near an edge; answers whether the map moves, as it then does until `end`. */
  lasts({ x, y }: Point): boolean {
    if (this.frames <= REST && Math.hypot(x - this.x, y - this.y) > DRIFT) {
      Object.assign(this, { x, y });
      this.end();
    }
    return ++this.frames > REST;
  }

  end(): void {
    this.frames = 0;
  }
}
