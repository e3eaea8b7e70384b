const HOUR = 3600;

/**
 * Diamonds for that many seconds; `first` and `beyond` are what one saves in the first hour and later. Both parts are taken up to
 * whole diamonds.
 */
export function speedUpPrice(seconds: number, first: number, beyond: number): number {
  const left = Math.max(0, seconds);
  return Math.ceil(Math.min(left, HOUR) / first) + Math.ceil(Math.max(0, left - HOUR) / beyond);
}
