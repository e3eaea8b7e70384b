import type { HeroTalentQuality } from './rows/heroes';

/** Experience within the level. */
export interface Grown {
  readonly level: number;
  readonly exp: number;
}

/**
 * How high some experience takes a hero, by what the step to each level takes, and how much of it that needs. What comes after the
 * last level that he may reach is lost.
 */
export function grow(
  { exp, level }: Grown,
  given: number,
  limit: number,
  stepTo: (level: number) => number | undefined,
): Grown & { readonly used: number } {
  let reached = level;
  let rest = exp + given;
  for (let step; reached < limit && (step = stepTo(reached + 1)) !== undefined && rest >= step; reached++) rest -= step;
  if (reached < limit && stepTo(reached + 1) !== undefined) return { level: reached, exp: rest, used: given };
  return reached > level ? { level: reached, exp: 0, used: given - rest } : { level, exp, used: 0 };
}

/** Fragments of the hero for each try to raise one of his talents. */
export const TALENT_TRY = 2;

type Span = Pick<HeroTalentQuality, 'realizeInit' | 'realizeMax'>;

/** How much of what one talent has gained another one keeps that takes its place: the same part of its way. */
export function carryOver(gained: number, from: Span | undefined, to: Span | undefined): number {
  if (!gained || !from || !to) return 0;
  const [before, after] = [from, to].map(({ realizeInit, realizeMax }) => realizeMax - realizeInit) as [number, number];
  return before === after ? gained : Math.floor((gained / before) * after);
}
