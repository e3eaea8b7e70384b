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
