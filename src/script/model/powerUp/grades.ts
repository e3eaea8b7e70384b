import type { Needed, TechLevel } from '../../ref/rows/technology';

export enum PowerUpLevel {
  S = 5,
  A = 4,
  B = 3,
  C = 2,
  D = 1,
  NULL = 0,
  Lock = -1,
}

/** What each grade but the lowest one takes, from the highest one on. */
type Steps = readonly [number, number, number, number];

/** Levels that are missing. */
const MISSING: Steps = [0, 2, 4, 6];
const STARS: Steps = [9, 7, 5, 3];
/** Levels of books and parts, and full talents. */
const GROWN: Steps = [8, 6, 4, 2];
/** Pieces that two heroes wear, each of at least this quality. */
const WORN: readonly { readonly quality: number; readonly count: number }[] = [
  { quality: 5, count: 8 },
  { quality: 4, count: 6 },
  { quality: 3, count: 4 },
  { quality: 2, count: 4 },
];

/** `reached` is the place of the best grade that holds, -1 for none of them. */
const gradeAt = (reached: number): PowerUpLevel => (reached < 0 ? PowerUpLevel.D : PowerUpLevel.S - reached);

const atLeast =
  (steps: Steps) =>
  (value: number): PowerUpLevel =>
    gradeAt(steps.findIndex((step) => value >= step));

export const gradeOfGap = (missing: number): PowerUpLevel => gradeAt(MISSING.findIndex((step) => missing <= step));
export const gradeOfStars = atLeast(STARS);
export const gradeOfGrowth = atLeast(GROWN);
export const gradeOfEquipment = (qualities: readonly number[]): PowerUpLevel =>
  gradeAt(WORN.findIndex(({ count, quality }) => qualities.filter((each) => each >= quality).length >= count));

export const sum = (numbers: readonly number[]): number => numbers.reduce((before, each) => before + each, 0);

/** Of a group: the mean of those that have a grade. Nothing if none has and none is locked. */
export function meanGrade(grades: readonly (PowerUpLevel | undefined)[]): PowerUpLevel | undefined {
  const graded = grades.flatMap((grade = PowerUpLevel.NULL) => (grade >= PowerUpLevel.D ? grade : []));
  if (graded.length) return Math.floor(sum(graded) / graded.length);
  return grades.includes(PowerUpLevel.Lock) ? PowerUpLevel.Lock : undefined;
}

// ---- Heroes, who are judged by twos ----

/** Those with the best two numbers of steps, the best first; the best two of them if they have as many. */
export function strongest<T extends { readonly starRefId: number }>(heroes: readonly T[]): T[] {
  const sorted = [...heroes].sort((a, b) => b.starRefId - a.starRefId);
  const best = new Set(sorted.slice(0, 2).map(({ starRefId }) => starRefId));
  return sorted.filter(({ starRefId }) => best.has(starRefId));
}

export const pairsOf = <T>(heroes: readonly T[]): (readonly T[])[] =>
  heroes.length <= 2 ? [heroes] : heroes.flatMap((first, i) => heroes.slice(i + 1).map((second) => [first, second]));

export interface Score {
  readonly value: number;
  /** Nothing where there is nothing to judge. */
  readonly grade: PowerUpLevel | undefined;
}

/** The best grade and the highest value, which may come from different pairs. */
export function bestScore(scores: readonly Score[]): Score {
  const grades = scores.flatMap(({ grade }) => grade ?? []);
  return { value: Math.max(...scores.map(({ value }) => value)), grade: grades.length ? Math.max(...grades) : undefined };
}

// ---- Technologies ----

type Step = Pick<TechLevel, 'id' | 'level' | 'needPlayerLevel' | 'needPlayerTechLevel'>;

/** The highest of a technology's levels that a player can come to, if he does all that leads there. */
export function reachableLevel(
  steps: readonly Step[],
  playerLevel: number,
  stepOf: (needed: Needed) => Step | undefined,
): number | undefined {
  const isReachable = (step: Step, seen: Set<number>): boolean =>
    step.needPlayerLevel <= playerLevel &&
    (step.needPlayerTechLevel ?? []).every((needed) => {
      const other = stepOf(needed);
      if (!other || seen.has(other.id)) return !!other;
      seen.add(other.id);
      return isReachable(other, seen);
    });
  let reached: number | undefined;
  for (const step of steps) {
    if (!isReachable(step, new Set([step.id]))) break;
    reached = step.level;
  }
  return reached;
}
