import { wrap } from './cells';

/** 0 below `from`, 1 above `to`, a soft step between. */
export function smooth(from: number, to: number, value: number): number {
  const t = Math.min(Math.max((value - from) / (to - from), 0), 1);
  return t * t * (3 - 2 * t);
}

/** Looks random and is always the same for the same numbers. */
export function chance(a: number, b: number, seed: number): number {
  let hash = Math.imul(a, 374_761_393) + Math.imul(b, 668_265_263) + Math.imul(seed, 1_442_695_041);
  hash = Math.imul(hash ^ (hash >>> 13), 1_274_126_177);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}

/** Soft hills from 0 to 1, `count` along each side of a square from 0 to 1, which goes on at its opposite side. */
export function hills(x: number, y: number, count: number, seed: number): number {
  // Bent, or the sides of the lumps would show
  const bend = (angle: number): number =>
    (Math.sin(2 * Math.PI * (3 * x + 2 * y + angle)) + Math.sin(2 * Math.PI * (x - 3 * y))) / 60;
  const [bentX, bentY] = [x + bend(0.3), y + bend(0.8)];
  return (
    0.6 * lumps(bentX, bentY, count, seed) +
    0.28 * lumps(bentX, bentY, count * 2, seed) +
    0.12 * lumps(bentX, bentY, count * 4, seed)
  );
}

function lumps(x: number, y: number, count: number, seed: number): number {
  const [left, top] = [Math.floor(x * count), Math.floor(y * count)];
  const at = (dx: number, dy: number): number => chance(wrap(left + dx, count), wrap(top + dy, count), seed + count);
  const [fx, fy] = [smooth(0, 1, x * count - left), smooth(0, 1, y * count - top)];
  return (at(0, 0) * (1 - fx) + at(1, 0) * fx) * (1 - fy) + (at(0, 1) * (1 - fx) + at(1, 1) * fx) * fy;
}
