import type { CmdPlayerActivityMagicDragon, CmdWorldMagicDragonOrderInfo } from '../../../src/netProto/messages';
import { now } from '../../protocol';
import type { Store } from '../Store';
import { powerAt } from '../world/strength';
import type { Run } from './contest';

/** Seconds between the waves of a dragon. */
const WAVE = 20 * 60;
const WAVES = 10;
export const RAID = WAVES * WAVE;
/** Levels by which each wave is stronger than the one before. */
const STRONGER = 5;

interface Raid {
  readonly startTime: number;
  /** Of the waves that have arrived: whether the city has held out. */
  readonly results: boolean[];
  /** Rewards for points. */
  readonly taken: number[];
}

const noteOf = (store: Store): { last?: Raid } => store.note('dragon raid', () => ({}));

export const beginRaid = (store: Store, startTime: number): unknown =>
  (noteOf(store).last = { startTime, results: [], taken: [] });

/** Those that the dragon has sent so far; the last one may still be on its way. */
export function wavesFor(store: Store): CmdWorldMagicDragonOrderInfo[] {
  const { last } = noteOf(store);
  if (!last) return [];
  const { results, startTime } = last;
  return Array.from({ length: Math.min(WAVES, results.length + 1) }, (_, i) => ({
    order: i + 1,
    time: startTime + (i + 1) * WAVE,
    level: STRONGER * (i + 1),
    fightPower: String(powerAt(STRONGER * (i + 1))),
    addPoint: results[i] === false ? 0 : 100 * (i + 1),
    isSuccess: results[i] ?? true,
  }));
}

/** The first one that has come and hasn't been fought yet. */
export function arrivedWave(store: Store): CmdWorldMagicDragonOrderInfo | undefined {
  const wave = wavesFor(store)[noteOf(store).last?.results.length ?? 0];
  return wave && wave.time <= now() ? wave : undefined;
}

/** How that has ended. */
export const noteWave = (store: Store, hasHeldOut: boolean): unknown => noteOf(store).last!.results.push(hasHeldOut);

/** That of the player in a run, if he has called the dragon. */
function raidIn(store: Store, { endTime, startTime }: Run): Raid | undefined {
  const { last } = noteOf(store);
  return last && startTime <= last.startTime && last.startTime < endTime ? last : undefined;
}

export function pointsIn(store: Store, run: Run): number {
  const raid = raidIn(store, run);
  if (!raid) return 0;
  return wavesFor(store)
    .slice(0, raid.results.length)
    .reduce((sum, { addPoint }) => sum + addPoint, 0);
}

export const ownRaid = (store: Store, run: Run): CmdPlayerActivityMagicDragon => ({
  isOpen: !!raidIn(store, run),
  point: pointsIn(store, run),
  tlRewardId: raidIn(store, run)?.taken ?? [],
});

export const takeFromRaid = (store: Store, reward: number): unknown => noteOf(store).last!.taken.push(reward);

export const isRaided = (store: Store): boolean => (noteOf(store).last?.startTime ?? 0) + RAID > now();

/** What others see of it at the player's city: until when the dragon comes, and when it has last won. Times are in seconds. */
export function tracesOf(store: Store): { readonly MagicDragonEndTime: number; readonly lastMagicDragonDieTime: number } {
  const { last } = noteOf(store);
  if (!last) return { MagicDragonEndTime: 0, lastMagicDragonDieTime: 0 };
  const lost = last.results.lastIndexOf(false) + 1;
  return { MagicDragonEndTime: last.startTime + RAID, lastMagicDragonDieTime: lost && last.startTime + lost * WAVE };
}
