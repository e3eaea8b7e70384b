import { CmdBaseBuildingStatus, CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type { CmdBaseBuilding, CmdSoldier } from '../../../src/netProto/messages';
import type { Infos } from '../../../src/script/model/city/infos';
import { GoodsType2, type2Of } from '../../../src/script/ref/goodsTypes';
import type { Soldier } from '../../../src/script/ref/rows/army';
import type { BaseBuildingLevel, BaseBuildingType } from '../../../src/script/ref/rows/town';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { Refusal } from '../requests';
import type { Store } from '../Store';
import { newInfo } from './infos';

export const kinds = new Map(rowsOf<BaseBuildingType>('baseBuildingType').map((kind) => [kind.id, kind]));
export const soldiers = new Map(rowsOf<Soldier & Earned>('soldier').map((soldier) => [soldier.id, soldier]));
const levels = new Map(rowsOf<BaseBuildingLevel & Earned>('baseBuildingLevel').map((row) => [`${row.id}_${row.level}`, row]));
export const levelOf = (refId: number, level: number): (BaseBuildingLevel & Earned) | undefined =>
  levels.get(`${refId}_${level}`);

/** What merging or building one is worth to the player. */
interface Earned {
  readonly exp: number;
}

export interface Cell {
  readonly x: number;
  readonly y: number;
}

/** Of what is kept in a store. */
export const STORED: Cell = { x: -1, y: -1 };

const { CmdBaseBuildingStatus_Perfect: INTACT } = CmdBaseBuildingStatus;
/** Have rows of their own. */
const DECORATIONS = [GoodsType2.decoration, GoodsType2.floor];

// ---- Finding ----

export const keyOf = ({ refId }: CmdBaseBuilding): string | undefined => kinds.get(refId)?.key;

export const isIntact = (row: CmdBaseBuilding | undefined): row is CmdBaseBuilding => row?.status === INTACT;

/** The first intact one of a kind. */
export const findBuilding = (store: Store, key: string): CmdBaseBuilding | undefined =>
  store.rows('CmdBaseBuilding').find((row) => keyOf(row) === key && isIntact(row));

/** The one that a request names. It must stand and be intact. */
export function buildingOf(store: Store, id: number | bigint): CmdBaseBuilding {
  const row = store.get('CmdBaseBuilding', String(id));
  if (!isIntact(row)) throw new Refusal('');
  return row;
}

// ---- What they tell of themselves ----

/** The key says of which kind the building is. */
export const infoOf = <K extends keyof Infos>(store: Store, { cmdBaseBuildingInfo }: CmdBaseBuilding, _key: K): Infos[K] =>
  store.unpack(cmdBaseBuildingInfo!);

export function setInfo<K extends keyof Infos>(store: Store, row: CmdBaseBuilding, _key: K, info: Partial<Infos[K]>): void {
  const { clazz } = row.cmdBaseBuildingInfo!;
  const whole = { ...store.unpack(row.cmdBaseBuildingInfo!), ...info };
  store.put('CmdBaseBuilding', { cmdBaseBuildingInfo: store.pack(clazz, whole) }, row.id);
}

// ---- Building ----

/** Answers the id. Buildings, soldiers and decorations share their numbers. */
export function addBuilding(store: Store, refId: number, level: number, cell: Cell, status = INTACT): number {
  const all = [...store.rows('CmdBaseBuilding'), ...store.rows('CmdDecorateBuilding')];
  const id = 1 + Math.max(0, ...all.map((row) => Number(row.id)));
  const row = { refId, level, cmdBaseBuildingLocation: cell, cmdBaseBuildingInfo: newInfo(store, kinds.get(refId)?.key) };
  if (DECORATIONS.includes(type2Of(refId))) {
    // Those of festivals stand for a while only
    const lasts = kinds.get(refId)!.continueTime;
    store.put('CmdDecorateBuilding', { id, ...row, continueTime: lasts ? now() + lasts : 0 }, id);
  } else store.put('CmdBaseBuilding', { id: BigInt(id), ...row, status }, id);
  return id;
}

/** The same for a soldier. */
export function addSoldier(store: Store, refId: number, cell: Cell, state: Partial<CmdSoldier> = {}): number {
  const { level } = soldiers.get(refId)!;
  const id = addBuilding(store, refId, level, cell);
  const soldier = { id, refId, level, status: CmdSoldierStatus.remaining, fixTime: 0, startFixTime: 0, ...state };
  store.put('CmdSoldier', soldier, id);
  return id;
}
