import { now } from '../../protocol';

/** `status` of a place for so many seconds each, over and over. */
export type Round = readonly (readonly [status: number, seconds: number])[];

export interface Phase {
  readonly status: number;
  /** When it began, and when the next one does. In seconds. */
  readonly since: number;
  readonly time: number;
}

/** `shift` are the seconds by which one is ahead of others with the same round. */
export interface Rounded {
  readonly round: Round;
  readonly shift: number;
}

export function phaseOf({ round, shift }: Rounded, time = now()): Phase {
  const length = round.reduce((sum, [, seconds]) => sum + seconds, 0);
  let since = time - ((time + shift) % length);
  for (const [status, seconds] of round) {
    if (since + seconds > time) return { status, since, time: since + seconds };
    since += seconds;
  }
  throw new Error('A round has no end');
}
