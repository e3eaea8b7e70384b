/*
 * Keeps the soldiers who are in the store instead of on the map. Such a soldier has the location
 * STORED, and his id is on the page for his type. The pages are held in the info of each building
 * that leads to the store: reading uses the first such building, while writing goes to all of
 * them, so that they stay alike. Location and page have to change together.
 */
import type { CmdBaseBuilding, CmdBaseSoldierStorePage as Page } from '../../../src/netProto/messages';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { buildingOf, infoOf, setInfo, STORED } from './buildings';
import type { Cell } from './buildings';
import { roomFor } from './ground';

const leadsThere = ({ cmdBaseBuildingInfo }: CmdBaseBuilding): boolean => cmdBaseBuildingInfo?.clazz === 'CmdBaseSoldierStore';

export const isStored = ({ cmdBaseBuildingLocation: { x, y } }: CmdBaseBuilding): boolean => x === STORED.x && y === STORED.y;

/** Places for soldiers of a type. Without a building that leads to the store there are none. */
export function pageOf(store: Store, type: number): Page {
  const building = store.rows('CmdBaseBuilding').find(leadsThere);
  const page = building && infoOf(store, building, 'junying').tlCmdBaseSoldierStorePage.find((each) => each.soldierType === type);
  if (!page) throw new Refusal(keyed('no_such'));
  return page;
}

/** In all buildings that lead there. */
function changePages(store: Store, change: (page: Page) => Partial<Page>): void {
  for (const building of store.rows('CmdBaseBuilding').filter(leadsThere)) {
    const pages = infoOf(store, building, 'junying').tlCmdBaseSoldierStorePage;
    // The change gives only the fields that differ; the rest of each page is carried over.
    setInfo(store, building, 'junying', { tlCmdBaseSoldierStorePage: pages.map((page) => ({ ...page, ...change(page) })) });
  }
}

/**
 * Pages of other types get an empty change and keep what they have.
 */
export const changePage = (store: Store, type: number, changes: Partial<Page>): void =>
  changePages(store, ({ soldierType }) => (soldierType === type ? changes : {}));

/** Takes soldiers of a type in, if there are places for all of them. */
export function keep(store: Store, type: number, ids: readonly number[]): void {
  const { num, tlSoldierId } = pageOf(store, type);
  // The newcomers are counted as a whole: with 8 of 10 places taken, 2 more fit, but 3 are refused
  // and none of them enters.
  if (tlSoldierId.length + ids.length > num) throw new Refusal(keyed('no_room'));
  changePage(store, type, { tlSoldierId: [...tlSoldierId, ...ids] });
}

/** Lets those go who are there. */
export function leaveStore(store: Store, rows: readonly CmdBaseBuilding[]): void {
  // Rows that aren't stored are passed over, so callers may hand in buildings and soldiers on the
  // map too. If nobody is left, no page is written.
  const ids = new Set(rows.filter(isStored).map(({ id }) => Number(id)));
  if (ids.size) changePages(store, ({ tlSoldierId }) => ({ tlSoldierId: tlSoldierId.filter((id) => !ids.has(id)) }));
}

interface Move {
  readonly baseBuildingId: number;
  readonly cmdBaseBuildingLocation: Cell;
}

/** Stored soldiers step out into the city, all or none. */
export function release(store: Store, moves: readonly Move[]): void {
  const rows = moves.map(({ baseBuildingId }) => buildingOf(store, baseBuildingId));
  // An empty request is refused too, since every() alone would let it pass.
  if (!rows.length || !rows.every(isStored)) throw new Refusal(keyed('no_such'));
  const cells = new Set(moves.map(({ cmdBaseBuildingLocation: { x, y } }) => `${x}_${y}`));
  // Each cell is tested against the city as it is now, which can't show two soldiers stepping onto
  // the same one. That is what the set of cells is for.
  const isRoom = moves.every(({ cmdBaseBuildingLocation }, i) => roomFor(store, rows[i]!.refId)(cmdBaseBuildingLocation));
  if (cells.size < moves.length || !isRoom) throw new Refusal(keyed('no_room'));
  // leaveStore picks soldiers by the location in the rows it is given, so it gets those read
  // before the move.
  leaveStore(store, rows);
  for (const { baseBuildingId, cmdBaseBuildingLocation } of moves)
    store.put('CmdBaseBuilding', { cmdBaseBuildingLocation }, baseBuildingId);
}
