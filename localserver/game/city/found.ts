import { CmdBaseBuildingStatus } from '../../../src/netProto/CmdInterface';
import type { BaseMassOpen } from '../../../src/script/ref/rows/town';
import { rowsOf } from '../../tables';
import type { Store } from '../Store';
import { addBuilding, addSoldier, soldiers } from './buildings';
import { freeCell, masses } from './ground';
import { buffTypes } from './training';
import { employBest, ripen } from './work';

const BARRACKS = 100_001;
const DWELLING = 110_002;
const LAD = 200_001;

/** Stand beside the plots from the beginning, and want to be repaired. */
const fixed = rowsOf<{ buildId: number; pos: { gx: number; gy: number } }>('baseBuildingFixation');
/** Open from the beginning: the common plots, and what the first steps bring. */
const firstSteps = ['baseMassOpen', 'baseMassOpenAirForce'].map((table) => rowsOf<BaseMassOpen>(table)[0]!.openMassId);
const common = masses.filter(({ massType }) => massType === 0).map(({ id }) => id);

export const openAtFirst = [...common, ...firstSteps];

/** Gives a new role its city. */
export function foundCity(store: Store): void {
  store.put('CmdBase', { tlOpenMassId: openAtFirst, openLandIndex: 1, openAirIndex: 1, needReCal: false });
  store.put('CmdEffect', { baseGoldAdd: 0 });
  store.put('CmdBaseMoneyTree', { hasFreeTimes: true });
  // Without it, soldiers would be trained at once
  const buffType = buffTypes.get('soldier_time_add')!;
  store.put('CmdBuffSystem', { buffType, value: '1' }, buffType);
  const { CmdBaseBuildingStatus_Damage: damaged } = CmdBaseBuildingStatus;
  for (const { buildId, pos } of fixed) addBuilding(store, buildId, 1, { x: pos.gx, y: pos.gy }, damaged);
  for (const refId of [BARRACKS, BARRACKS, DWELLING, DWELLING]) addBuilding(store, refId, 1, freeCell(store, refId));
  for (const refId of [LAD, LAD]) addSoldier(store, refId, freeCell(store, refId));
  employBest(store);
  ripen(store);
  noteLevels(store);
}

/** Which kinds the player has, and the highest level that he has reached with each. */
export function noteLevels(store: Store): void {
  const buildings = new Map<number, number>();
  const types = new Map<number, number>();
  const raise = (levels: Map<number, number>, key: number, level: number): void =>
    void levels.set(key, Math.max(level, levels.get(key) ?? 0));
  const base = store.get('CmdBase');
  for (const { refId, maxLevel } of base?.tlCmdBaseBuildingTypeLevel ?? []) raise(buildings, refId, maxLevel);
  for (const { type, maxLevel } of base?.tlCmdSoldierTypeLevel ?? []) raise(types, type, maxLevel);
  for (const { refId, level } of store.rows('CmdBaseBuilding')) {
    const soldier = soldiers.get(refId);
    if (soldier) raise(types, soldier.type, level);
    else raise(buildings, refId, level);
  }
  store.put('CmdBase', {
    tlCmdBaseBuildingTypeLevel: [...buildings].map(([refId, maxLevel]) => ({ refId, maxLevel })),
    tlCmdSoldierTypeLevel: [...types].map(([type, maxLevel]) => ({ type, maxLevel })),
    unlockBaseBuildingRefId: [...buildings.keys()],
  });
}
