/*
 * Moves soldiers into and out of the store, merges them there or in the city as well, and
 * dismisses them. Where a request lists soldiers who must all be inside or all outside,
 * `soldiersOf` checks them before anything changes; the city functions then do the work.
 */
import type { CmdBaseBuilding } from '../../../../src/netProto/messages';
import { buildingOf, soldiers, STORED } from '../../city/buildings';
import { merge, mergeAll } from '../../city/merging';
import { cancelTraining, checkDismissal, dismiss } from '../../city/removing';
import { changePage, isStored, keep, pageOf, release } from '../../city/soldierStore';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

/** Different soldiers, all of them inside or all outside. */
function soldiersOf(store: Store, ids: readonly number[], type: number, areInside: boolean): CmdBaseBuilding[] {
  const rows = ids.map((id) => buildingOf(store, id));
  const areThere = rows.every((row) => soldiers.get(row.refId)?.type === type && isStored(row) === areInside);
  // Duplicates show in the size: [7, 7] makes a set of 1, which is less than 2. Otherwise one
  // soldier could be counted twice in a merge. An empty list passes, as `every` holds for no rows.
  if (!areThere || new Set(ids).size < ids.length) throw new Refusal(keyed('no_such'));
  return rows;
}

/** Where soldiers wait who would otherwise stand in the city. */
export const answers: Handlers = {
  CmdBaseSoldierStoreAllReqMsg({ soldierType, tlSoldierId }, { store }) {
    const rows = soldiersOf(store, tlSoldierId, soldierType, false);
    keep(store, soldierType, tlSoldierId);
    for (const { id } of rows) store.put('CmdBaseBuilding', { cmdBaseBuildingLocation: STORED }, id);
    return {};
  },

  CmdBaseBuildingMoveBatchReqMsg({ tlCmdBaseStoreSoldierMove }, { store }) {
    release(store, tlCmdBaseStoreSoldierMove);
    return {};
  },

  CmdBaseSoldierStoreComposeReqMsg({ soldierType, tlCmdSoldierId }, { store }) {
    // Called for its checks alone; the rows it returns aren't needed.
    soldiersOf(store, tlCmdSoldierId, soldierType, true);
    merge(store, tlCmdSoldierId);
    return {};
  },

  /** Those in the city, too. */
  CmdBaseSoldierTypeComposeReqMsg({ soldType }, { store }) {
    mergeAll(store, soldType);
    return {};
  },

  CmdBaseBuildingDestroyBatchReqMsg({ soldierType, tlBaseBuildingId, tlCmdBaseStoreSoldierCreating }, { store }) {
    const rows = soldiersOf(store, tlBaseBuildingId, soldierType, true);
    // Comes before the training is cancelled, so that a dismissal it refuses by throwing leaves
    // both untouched.
    checkDismissal(store, rows);
    cancelTraining(store, tlCmdBaseStoreSoldierCreating);
    dismiss(store, rows);
    return {};
  },

  CmdBaseSoldierStoreAutoJoinReqMsg({ autoJoinIn, soldierType }, { store }) {
    pageOf(store, soldierType);
    changePage(store, soldierType, { autoJoinIn });
    return {};
  },
};
