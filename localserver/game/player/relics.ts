import type { CmdStore } from '../../../src/netProto/messages';
import type { StoreBuilding, StoreTime } from '../../../src/script/ref/rows/town';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { lasting } from '../daily';
import type { Store } from '../Store';

export const relics = rowsOf<StoreBuilding>('storeBuilding');
export const eras = rowsOf<StoreTime>('storeTime');

interface Collection {
  /** When each relic was opened, in seconds. */
  readonly found: Map<number, number>;
  readonly claimed: Set<number>;
}

const collectionOf = lasting((): Collection => ({ found: new Map(), claimed: new Set() }));

/** It counts as found from then on, also while it lies in the bag. */
export function noteRelic(store: Store, refId: number, time = now()): void {
  const { found } = collectionOf(store);
  if (!found.has(refId)) found.set(refId, time);
}

/** False unless the player has found all relics of an era and waits for his reward. */
export function claimEra(store: Store, era: number): boolean {
  const { claimed, found } = collectionOf(store);
  const all = relics.filter(({ timeRefId }) => timeRefId === era);
  if (!all.length || claimed.has(era) || !all.every(({ id }) => found.has(id))) return false;
  claimed.add(era);
  return true;
}

export function toldOf(store: Store): CmdStore {
  const { claimed, found } = collectionOf(store);
  return { tlCmdStoreBuildingRecord: [...found].map(([refId, time]) => ({ refId, time })), tlTimeReward: [...claimed] };
}
