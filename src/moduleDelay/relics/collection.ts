import type { CmdStore } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { StoreBuilding } from '../../script/ref/rows/town';

/** Relics on the page of an era. */
const PLACES = 4;

/** Of a new player. */
export const EMPTY: CmdStore = { tlCmdStoreBuildingRecord: [], tlTimeReward: [] };

/** What the server tells of the collection, without relics that the player has lost again. */
export function collectionOf(store: CmdStore | null | undefined): CmdStore {
  const { tlCmdStoreBuildingRecord, tlTimeReward } = store ?? EMPTY;
  const isOwned = ({ refId }: { refId: number }): boolean => Game.ModelMgr.ModelItem.checkHasBaozangItem(refId);
  return { tlCmdStoreBuildingRecord: tlCmdStoreBuildingRecord.filter(isOwned), tlTimeReward };
}

export const allRelics = (): StoreBuilding[] => Game.RefMgr.RefStoreBuilding.getTlRef().map(({ data }) => data);

export const relicsOf = (era: number): StoreBuilding[] => allRelics().filter(({ timeRefId }) => timeRefId === era);

export const isCollected = (collection: CmdStore, { id }: StoreBuilding): boolean =>
  collection.tlCmdStoreBuildingRecord.some(({ refId }) => refId === id);

export const isComplete = (collection: CmdStore, era: number): boolean =>
  relicsOf(era).filter((relic) => isCollected(collection, relic)).length >= PLACES;

export const progressOf = (collection: CmdStore): string => `${collection.tlCmdStoreBuildingRecord.length}/${allRelics().length}`;

/** The page on which the book opens: where a reward waits, where the newest relic is, or where one is missing. */
export function eraToOpen(collection: CmdStore): number {
  const { ModelMgr, RefMgr } = Game;
  const eras = RefMgr.RefStoreTime.getTlRef().map(({ data }) => data.id);
  const rewarding = eras.find((era) => isComplete(collection, era) && !collection.tlTimeReward.includes(era));
  if (rewarding !== undefined) return rewarding;
  const { newBaozangRefId } = ModelMgr.ModelItem;
  ModelMgr.ModelItem.newBaozangRefId = undefined;
  const found = newBaozangRefId && RefMgr.RefStoreBuilding.getData(newBaozangRefId, false)?.timeRefId;
  return found || (eras.find((era) => !isComplete(collection, era)) ?? 1);
}
