/*
 * Takes buildings and soldiers out of the city for good, be it by dismissal or by cancelled
 * training. Both ways check the whole request before they change anything and end in the same
 * removal, which also clears the ids from the soldier store and the Repair Works. An id left in
 * one of those lists would go on holding a place there.
 */
import { CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type { CmdBaseBuilding } from '../../../src/netProto/messages';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { buildingOf, infoOf } from './buildings';
import { leaveStore } from './soldierStore';
import { cancel } from './training';
import { leaveWorks } from './wounded';

const { building, damaging, remaining, waitingFix } = CmdSoldierStatus;

/** Buildings or soldiers, wherever they are. */
export function remove(store: Store, rows: readonly CmdBaseBuilding[]): void {
  leaveStore(store, rows);
  leaveWorks(
    store,
    rows.map(({ id }) => Number(id)),
  );
  for (const id of rows.map((row) => Number(row.id))) {
    store.remove('CmdBaseBuilding', { id }, id);
    // Buildings and soldiers share the table above, but only a soldier has this second row.
    if (store.get('CmdSoldier', String(id))) store.remove('CmdSoldier', { id }, id);
  }
}

/** Only soldiers who have nothing to do may go. */
export function checkDismissal(store: Store, rows: readonly CmdBaseBuilding[]): void {
  const statuses = rows.map(({ id }) => store.get('CmdSoldier', String(id))?.status);
  // An id without a soldier has no status and is refused as well, so a building can't be dismissed
  // this way.
  if (!statuses.every((status) => status && [remaining, damaging, waitingFix].includes(status))) throw new Refusal(keyed('busy'));
}

export function dismiss(store: Store, rows: readonly CmdBaseBuilding[]): void {
  checkDismissal(store, rows);
  remove(store, rows);
}

/** A soldier in the queue of a building. */
interface Trainee {
  readonly baseBuildingId: number;
  readonly soldierId: number;
}

/** Their gold is lost. */
export function cancelTraining(store: Store, trainees: readonly Trainee[]): void {
  // The loop below changes nothing, so it would let the same soldier pass twice. He has to be
  // caught here.
  if (new Set(trainees.map(({ soldierId }) => soldierId)).size < trainees.length) throw new Refusal(keyed('no_such'));
  for (const { baseBuildingId, soldierId } of trainees) {
    const camp = buildingOf(store, baseBuildingId);
    const isThere =
      camp.cmdBaseBuildingInfo?.clazz === 'CmdCampInfo' && infoOf(store, camp, 'bingying').tlSoldierId.includes(soldierId);
    if (!isThere || store.get('CmdSoldier', String(soldierId))?.status !== building) throw new Refusal(keyed('no_such'));
  }
  for (const { baseBuildingId, soldierId } of trainees) {
    // The camp is read again for each trainee, because cancelling the one before may have
    // rewritten its queue.
    cancel(store, buildingOf(store, baseBuildingId), soldierId);
    remove(store, [buildingOf(store, soldierId)]);
  }
}
