/** What a small window points at: its edges on the screen. */
export interface Target {
  readonly minX: number;
  readonly minY: number;
  readonly maxX: number;
  readonly maxY: number;
  /** How far it rises above that. */
  readonly rise?: number;
}

export interface Size {
  readonly width: number;
  readonly height: number;
}

/** `top` is where it begins below the notch. */
export interface Screen extends Size {
  readonly top: number;
}

interface Point {
  readonly x: number;
  readonly y: number;
}

export interface Placed {
  readonly body: Point;
  /** `rotation` 0 points down. Nothing is pointed at where the body covers it. */
  readonly pointer: Point & { readonly rotation: number; readonly isCovered?: true };
}

/** Room for the pointer, above or below the body and at its sides. */
const ROOM = { width: 16, height: 25 };
/** How far the pointer reaches from the edge of the target to its middle. */
const LEFT = 35;
const RIGHT = 50;

const middleOf = ({ minX, minY, maxX, maxY }: Target): Point => ({ x: (minX + maxX) / 2, y: (minY + maxY) / 2 });
const within = (place: number, least: number, most: number): number => Math.max(least, Math.min(place, most));

/**
 * Places a body above or below a target, where there is more room, or beside one that reaches to an edge of the screen. With
 * `staysInside` it goes beside the target, too, if it had to leave the screen otherwise.
 */
export function placeBeside(target: Target, area: Size, screen: Screen, pointerWidth: number, staysInside = false): Placed {
  const { minX, minY, maxX, maxY, rise = 0 } = target;
  const width = area.width + ROOM.width;
  const height = area.height + ROOM.height;
  const middle = middleOf(target);
  const beside = within(middle.y - height / 2, screen.top, screen.height - height);
  if (minX <= 0) return { body: { x: maxX, y: beside }, pointer: { x: maxX - RIGHT, y: minY, rotation: 90 } };
  if (maxX >= screen.width) return { body: { x: minX - width, y: beside }, pointer: { x: minX - LEFT, y: minY, rotation: 270 } };
  const isAbove = screen.height / 2 < middle.y;
  // Above it, as much of it stays in sight as there is room for
  const top = minY - within(minY - height - screen.top, 0, rise);
  const pointer = {
    x: middle.x - pointerWidth / 2,
    y: (isAbove ? top : maxY) - ROOM.height,
    rotation: isAbove ? 0 : 180,
  };
  const x = within(middle.x - width / 2, 0, screen.width - width);
  const y = isAbove ? top - height : maxY;
  if (!staysInside || (y >= screen.top && y + height <= screen.height)) return { body: { x, y }, pointer };
  // It may cover half of the target there
  const half = (maxX - minX) / 2;
  if (maxX + width < screen.width + half) return { body: { x: Math.min(maxX, screen.width - width), y: beside }, pointer };
  if (minX - width > -half) return { body: { x: Math.max(0, minX - width), y: beside }, pointer };
  return { body: { x, y: within(y, screen.top, screen.height - height) }, pointer: { ...pointer, isCovered: true } };
}

/** Places a body above the middle of a target if there is room, else below the target. */
export function placeOver(target: Target, area: Size, screen: Screen, pointerHeight: number): Placed {
  const { x, y } = middleOf(target);
  const above = y - area.height - pointerHeight;
  const isAbove = above > screen.top;
  return {
    body: { x: within(x - area.width / 2, 0, screen.width - area.width), y: isAbove ? above : y + pointerHeight },
    pointer: { x, y, rotation: isAbove ? 0 : 180 },
  };
}
