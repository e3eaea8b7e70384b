import type { Component, ProgressBar } from '../../uikit';

/** Pixels that a label has beside it. */
const MARGIN = 8;

/**
 * Two bars that fill from the ends of one track: what each side has of both together, but at least as much as its label needs.
 * The smaller one is widened at the cost of the other.
 */
export function setProgress2Value(duel: Component, left: number, right: number): void {
  const bars = (['进度1', '进度2'] as const).map((name) => duel.getChild(name) as ProgressBar);
  const labels = (['数值1', '数值2'] as const).map((name) => duel.getChild(name)!);
  [left, right].forEach((value, i) => (labels[i]!.text = String(value)));
  const sum = left + right;
  const show = (max: number, values: readonly [number, number]): void =>
    bars.forEach((bar, i) => Object.assign(bar, { max, value: Math.ceil(values[i]!) }));
  if (!sum) return show(2, [1, 1]);
  const shares = [left, right].map((value) => Math.ceil((value * 100) / sum)) as [number, number];
  const needs = labels.map((label) => ((label.width + MARGIN) / bars[0]!.width) * 100) as [number, number];
  if (shares[0] < needs[0]) show(100, [needs[0], 100 - needs[0]]);
  else if (shares[1] < needs[1]) show(100, [100 - needs[1], needs[1]]);
  else show(100, shares);
}
