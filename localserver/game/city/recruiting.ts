/*
 * Trains soldiers for one or more buildings as a single request. Every order is first resolved to
 * the soldier its building trains, then queue places, store places and map cells are checked, and
 * only then is the price paid and each soldier enlisted. The checks change nothing, so an order
 * refused there leaves the queues and the store as they were. Enlisting writes the soldier, the
 * building's queue and, for a stored one, his page in the store.
 */
import { CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type { Soldier } from '../../../src/script/ref/rows/army';
import { now } from '../../protocol';
import { addProperty, pay } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { addSoldier, buildingOf, infoOf, levelOf, setInfo, soldiers, STORED } from './buildings';
import type { Cell } from './buildings';
import { roomFor } from './ground';
import { keep, pageOf } from './soldierStore';
import { readyAt } from './training';

/** One soldier more for a building, and where he will stand. */
export interface Order {
  readonly baseBuildingId: number;
  readonly cell: Cell;
}

interface Recruit extends Order {
  readonly soldier: Soldier & { readonly exp: number };
}

/**
 * The cell STORED marks a soldier who goes into the store instead of onto the map.
 */
const isStored = ({ cell }: Order): boolean => cell.x === STORED.x && cell.y === STORED.y;

/** Each cell must be free for what is to stand there, and no two may share one. */
export function checkCells(store: Store, places: readonly (Cell & { readonly refId: number })[]): void {
  // Cells are compared by name: two places at 3,4 both give "3_4", so the set has one entry for
  // two places and the request is refused.
  const names = new Set(places.map(({ x, y }) => `${x}_${y}`));
  // The test for room is prepared once for each kind, however many of that kind are to be placed.
  const rooms = new Map([...new Set(places.map(({ refId }) => refId))].map((refId) => [refId, roomFor(store, refId)]));
  if (names.size < places.length || !places.every((place) => rooms.get(place.refId)!(place))) throw new Refusal(keyed('no_room'));
}

/** Whom the building trains at its level. */
function recruitOf(store: Store, order: Order): Recruit {
  const { cmdBaseBuildingInfo, level, refId } = buildingOf(store, order.baseBuildingId);
  const soldier = soldiers.get(levelOf(refId, level)?.product?.[0]?.refId ?? 0);
  if (!soldier || cmdBaseBuildingInfo?.clazz !== 'CmdCampInfo') throw new Refusal(keyed('no_such'));
  return { ...order, soldier };
}

/** The building takes him on. */
function enlist(store: Store, recruit: Recruit): void {
  const { baseBuildingId, cell, soldier } = recruit;
  // The row is read anew for each recruit, as the one before him may have changed this building's
  // queue.
  const row = buildingOf(store, baseBuildingId);
  const camp = infoOf(store, row, 'bingying');
  const id = addSoldier(store, soldier.id, cell, { status: CmdSoldierStatus.building });
  // The start belongs to the soldier at the head of the queue, so a newcomer behind him must not
  // reset it. Only an empty queue starts now.
  const startTime = camp.tlSoldierId.length ? camp.startTime : now();
  const busy = { ...camp, startTime, tlSoldierId: [...camp.tlSoldierId, id] };
  setInfo(store, row, 'bingying', { ...busy, endTime: readyAt(store, busy) ?? 0 });
  if (isStored(recruit)) keep(store, soldier.type, [id]);
  addProperty(store, 'exp', soldier.exp);
}

/** Has all of them trained, or none. */
export function train(store: Store, orders: readonly Order[]): void {
  const recruits = orders.map((order) => recruitOf(store, order));
  if (!recruits.length) throw new Refusal(keyed('no_such'));
  for (const { baseBuildingId } of recruits) {
    const row = buildingOf(store, baseBuildingId);
    // All orders for the same building count together. With 3 in the queue, 3 ordered and room for
    // 5, 6 > 5 refuses them, though each alone would fit.
    const added = recruits.filter((each) => each.baseBuildingId === baseBuildingId).length;
    const { tlSoldierId } = infoOf(store, row, 'bingying');
    if (tlSoldierId.length + added > levelOf(row.refId, row.level)!.totalProduct!) throw new Refusal(keyed('busy'));
  }
  // Stored recruits all name the same cell, so checkCells would take them for duplicates. They are
  // counted against their page instead.
  const [stored, standing] = [recruits.filter(isStored), recruits.filter((each) => !isStored(each))];
  for (const { soldier } of stored) {
    const page = pageOf(store, soldier.type);
    const added = stored.filter((each) => each.soldier.type === soldier.type).length;
    if (!page.autoJoinIn || page.tlSoldierId.length + added > page.num) throw new Refusal(keyed('no_room'));
  }
  checkCells(
    store,
    standing.map(({ cell, soldier }) => ({ ...cell, refId: soldier.id })),
  );
  // The price of all recruits is paid in one call, after the last check and before the first
  // soldier exists.
  pay(
    store,
    recruits.flatMap(({ soldier }) => soldier.consume),
  );
  for (const recruit of recruits) enlist(store, recruit);
}
