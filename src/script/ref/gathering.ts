const MINUTE = 60;

export interface FieldWork {
  /** That all soldiers can carry, with the help of their heroes. */
  readonly carried: number;
  /** That they gather with that help: gold in a minute, all else in a second. */
  readonly pace: number;
  readonly isGold: boolean;
  /** That lies there. */
  readonly amount: number;
  /** Seconds for which anybody stays at most. */
  readonly longest: number;
}

/** What an army brings home from a field, and the seconds for which it gathers. Gold is gathered by the minute. */
export function gatheringOf({ amount, carried, isGold, longest, pace }: FieldWork): {
  readonly load: number;
  readonly seconds: number;
} {
  const load = Math.round(Math.min(amount, carried));
  if (!load) return { load, seconds: 0 };
  // Without the last digits, in which the quotient may lie above or below what it is
  const time = Number((load / pace).toFixed(6));
  return { load, seconds: Math.min(longest, isGold ? MINUTE * Math.ceil(time) : Math.floor(time)) };
}
