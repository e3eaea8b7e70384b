import type { CmdStore } from '../../../src/netProto/messages';
import { CmdBaseBuildingStatus } from '../../../src/netProto/CmdInterface';
import type { Effect } from '../../../src/script/ref/rows/effects';
import type { BaseBuildingLevel, StoreBuilding, StoreTime } from '../../../src/script/ref/rows/town';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import type { Store } from '../Store';

export const relics = rowsOf<StoreBuilding>('storeBuilding');
export const eras = rowsOf<StoreTime>('storeTime');
/** What relics do by themselves. */
const own = new Map(
  rowsOf<BaseBuildingLevel>('baseBuildingLevel')
    .filter(({ level }) => level === 1)
    .map(({ effect = [], id }) => [id, effect.slice(0, 1)]),
);

interface Collection {
  /** When each relic was opened, in seconds. */
  readonly found: Map<number, number>;
  readonly claimed: Set<number>;
}

const collectionOf = (store: Store): Collection => store.note('relics', () => ({ found: new Map(), claimed: new Set() }));

/** It counts as found from then on, also while it lies in the bag. */
export function noteRelic(store: Store, refId: number, time = now()): void {
  const { found } = collectionOf(store);
  if (!found.has(refId)) found.set(refId, time);
}

const isWhole = ({ found }: Collection, era: number): boolean => {
  const all = relics.filter(({ timeRefId }) => timeRefId === era);
  return all.length > 0 && all.every(({ id }) => found.has(id));
};

/** Relics in the bag rest, but count for the wisdom of their era. */
export function relicEffects(store: Store): Effect[] {
  const collection = collectionOf(store);
  if (!collection.found.size) return [];
  const standing = new Set(
    store
      .rows('CmdBaseBuilding')
      .filter(({ status }) => status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Perfect)
      .map(({ refId }) => refId),
  );
  return [
    ...[...collection.found.keys()].flatMap((id) => (standing.has(id) ? (own.get(id) ?? []) : [])),
    ...eras.flatMap(({ effect, id }) => (isWhole(collection, id) ? effect : [])),
  ];
}

/** False unless the player has found all relics of an era and waits for his reward. */
export function claimEra(store: Store, era: number): boolean {
  const collection = collectionOf(store);
  if (collection.claimed.has(era) || !isWhole(collection, era)) return false;
  collection.claimed.add(era);
  return true;
}

export function toldOf(store: Store): CmdStore {
  const { claimed, found } = collectionOf(store);
  return { tlCmdStoreBuildingRecord: [...found].map(([refId, time]) => ({ refId, time })), tlTimeReward: [...claimed] };
}
