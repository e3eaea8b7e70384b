import { Func } from '../../../../framework/Func';
import type { Point, Rect } from '../../../../framework/utils/DiamondMap';
import { CmdMarchStatus } from '../../../../netProto/CmdInterface';
import type { CmdMarch } from '../../../../netProto/messages';
import type { World } from '../../World';

/** The straight way of an army over the map, in pixels of that. */
export interface Route {
  readonly x: number;
  readonly y: number;
  readonly dx: number;
  readonly dy: number;
  readonly length: number;
  /** Clockwise from the right. */
  readonly degrees: number;
}

/** Shares of a route. None of it when the last one is smaller. */
export interface Span {
  first: number;
  last: number;
}

export function routeBetween({ x, y }: Point, to: Point): Route {
  const [dx, dy] = [to.x - x, to.y - y];
  return { x, y, dx, dy, length: Math.hypot(dx, dy), degrees: Func.getVectorAngel(dx, dy) };
}

/** Whoever returns goes the same way back. */
export function routeOf({ cmdMarchStatus, fromX, fromY, toType, toX, toY }: CmdMarch, world: World): Route {
  const from = { ...world.getMapPosByGridPos(fromX, fromY) };
  const to = { ...world.getBuildingCenterPos(toX, toY, toType) };
  return cmdMarchStatus === CmdMarchStatus.march_back ? routeBetween(to, from) : routeBetween(from, to);
}

/** Degrees from one direction in which soldiers can look to the next. */
const STEP = 45;

/** Where soldiers look: clockwise from 1, down the screen, to 8. */
export const directionOf = ({ degrees }: Route): number => ((Math.round(degrees / STEP) + 6) % 8) + 1;

/** By how much they go to the right of where they look. */
export const leanOf = ({ degrees }: Route): number => degrees - Math.round(degrees / STEP) * STEP;

const span: Span = { first: 0, last: 0 };

/** The part that lies in a rectangle. Each call answers the same object. */
export function partWithin({ dx, dy, x, y }: Route, rect: Readonly<Rect>): Readonly<Span> {
  span.first = 0;
  span.last = 1;
  cut(x, dx, rect.x, rect.x + rect.width);
  cut(y, dy, rect.y, rect.y + rect.height);
  return span;
}

function cut(start: number, way: number, low: number, high: number): void {
  if (!way) {
    if (start < low || start > high) span.last = -1;
    return;
  }
  const [atLow, atHigh] = [(low - start) / way, (high - start) / way];
  span.first = Math.max(span.first, Math.min(atLow, atHigh));
  span.last = Math.min(span.last, Math.max(atLow, atHigh));
}
