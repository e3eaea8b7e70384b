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

/** A wave is weighed against the player's power when somebody first asks for it after its arrival. */
function settle(store: Store, { results, startTime }: Raid): void {
  const arrived = Math.min(WAVES, Math.floor((now() - startTime) / WAVE));
  const power = Number(store.get('CmdPlayer')!.fightPower);
  while (results.length < arrived) results.push(power >= powerAt(STRONGER * (results.length + 1)));
}

/** Those that the dragon has sent so far; the last one may still be on its way. */
export function wavesFor(store: Store): CmdWorldMagicDragonOrderInfo[] {
  const { last } = noteOf(store);
  if (!last) return [];
  settle(store, last);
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
