/*
 * Builds up the veteran's city in the store: first the land, then buildings, then soldiers on free
 * cells. After that, some soldiers are put into training, repair and storage, whose buildings
 * refer to them by id. The order matters, since each step looks for free cells, buildings or
 * soldiers that earlier ones have left. Work and levels are settled last, when the city is
 * complete.
 */
import { CmdBaseBuildingStatus, CmdSoldierStatus } from '../../src/netProto/CmdInterface';
import type { CmdSoldier } from '../../src/netProto/messages';
import { GoodsType2, type2Of } from '../../src/script/ref/goodsTypes';
import { addBuilding, addSoldier, findBuilding, infoOf, keyOf, kinds, setInfo, STORED } from '../game/city/buildings';
import { noteLevels } from '../game/city/found';
import { freeCell, masses } from '../game/city/ground';
import { keep } from '../game/city/soldierStore';
import { employBest } from '../game/city/work';
import type { Store } from '../game/Store';
import { now } from '../protocol';
import type { Equip } from '../veteran';

const HOUR = 3600;

const { CmdBaseBuildingStatus_Perfect: INTACT, CmdBaseBuildingStatus_Damage: DAMAGED } = CmdBaseBuildingStatus;

/** Of what can be merged, some more of these levels. */
const MORE: Readonly<Record<string, readonly number[]>> = {
  bingying: [12, 12, 11],
  jixiegongchang: [9, 9],
  kongjunjidi: [7],
  minju: [17, 17, 16, 12, 12],
  zidongshougeji: [14],
};

/** Soldiers with their numbers: they can beat the monsters around him. */
const ARMY = [
  [200_012, 5],
  [201_012, 2],
  [202_012, 2],
  [200_011, 4],
  [201_011, 3],
  [202_011, 3],
  [200_010, 2],
  [200_009, 3],
  [201_009, 2],
  [202_008, 2],
  [200_006, 1],
  [201_007, 1],
  [202_005, 1],
] as const;

/** The last plot of the army can be unlocked, that of the air force is fought for. */
const CLOSED = { army: 29, airForce: 38 };

/** All land but two plots, a building of every kind, and soldiers in every state. */
export const equip: Equip = ({ store }) => {
  const countOf = (type: number): number => masses.filter(({ massType }) => massType === type).length;
  const airForce = countOf(2);
  // Plots 29 and 38 stay out of the open ones, and 38 is listed as fought for instead. The index
  // for land is one less than the number of its plots, because one of them is still closed.
  store.put('CmdBase', {
    tlOpenMassId: masses.map(({ id }) => id).filter((id) => !Object.values(CLOSED).includes(id)),
    tlCmdBattlingMass: [{ baseMassId: CLOSED.airForce, progress: 3, index: airForce }],
    openLandIndex: countOf(1) - 1,
    openAirIndex: airForce,
  });
  // Raises what stands already to the first of its levels in MORE, and keeps the level of other
  // kinds.
  for (const row of store.rows('CmdBaseBuilding'))
    store.put('CmdBaseBuilding', { status: INTACT, level: MORE[keyOf(row) ?? '']?.[0] ?? row.level }, row.id);
  for (const { id, key } of kinds.values()) {
    // The levels in MORE come on top of what stands already: a single barracks, raised to 12, is
    // joined by 12, 12 and 11. Other kinds get one building of level 1, and only if there is none
    // yet. The key shibing stands for soldiers, so it gets no building.
    const levels = MORE[key] ?? (key === 'shibing' || findBuilding(store, key) ? [] : [1]);
    // The cell is asked for anew each time, as the building before has taken one.
    for (const level of levels) addBuilding(store, id, level, freeCell(store, id), isSealed(id) ? DAMAGED : INTACT);
  }
  for (const [refId, count] of ARMY) for (let i = 0; i < count; i++) addSoldier(store, refId, freeCell(store, refId));
  // Has to come before storeSoldiers, which takes a trainee out of the list that is written here.
  train(store);
  repair(store);
  storeSoldiers(store);
  employBest(store);
  noteLevels(store);
};

/** Relics of later eras wait for a key. */
const isSealed = (refId: number): boolean => type2Of(refId) === GoodsType2.relic && refId > 150_006;

const enlist = (store: Store, refId: number, status: CmdSoldierStatus, state: Partial<CmdSoldier> = {}): number =>
  addSoldier(store, refId, freeCell(store, refId), { status, ...state });

function train(store: Store): void {
  const tlSoldierId = [200_011, 200_010, 200_010].map((refId) => enlist(store, refId, CmdSoldierStatus.building));
  setInfo(store, findBuilding(store, 'bingying')!, 'bingying', { tlSoldierId, startTime: now() });
}

function repair(store: Store): void {
  const { damaging, fixing, waitingFix } = CmdSoldierStatus;
  for (const refId of [200_008, 201_006]) enlist(store, refId, damaging);
  const times = { startFixTime: now(), fixTime: now() + HOUR };
  // Only the first is being repaired, with an hour to go. The second waits and has no times yet.
  const tlSoldierId = [enlist(store, 200_009, fixing, times), enlist(store, 202_006, waitingFix)];
  setInfo(store, findBuilding(store, 'xiuligongchang')!, 'xiuligongchang', { tlSoldierId });
}

function storeSoldiers(store: Store): void {
  for (const type of [1, 2, 3]) {
    // Gives 200_004, 201_004 and 202_004 for the three types. Each type stores four idle soldiers
    // and a damaged one.
    const refId = 199_004 + 1000 * type;
    const idle = [refId, refId, refId + 1, refId + 2].map((each) => addSoldier(store, each, STORED));
    keep(store, type, [...idle, addSoldier(store, refId + 1, STORED, { status: CmdSoldierStatus.damaging })]);
  }
  // The first trainee moves into the store as well, but his id stays in the list of the barracks.
  // He is a 200_011, so he is kept with type 1.
  const [trainee] = infoOf(store, findBuilding(store, 'bingying')!, 'bingying').tlSoldierId;
  store.put('CmdBaseBuilding', { cmdBaseBuildingLocation: STORED }, trainee);
  keep(store, 1, [trainee!]);
}
