import { Game } from '../../Game';

const HOUR = 3600;

/** Seconds from the start of a war to the beginning of a phase, and to its end. One that has no row comes after all others. */
export function spanOf(phase: number): readonly [begin: number, end: number] {
  const rows = Game.RefMgr.RefBattleCrossServerStatus.getTlRef().map(({ data }) => data);
  const index = rows.findIndex(({ id }) => id === phase);
  const before = (count: number): number => rows.slice(0, count).reduce((sum, { time }) => sum + time * HOUR, 0);
  return index < 0 ? [before(rows.length), before(rows.length)] : [before(index), before(index + 1)];
}
