import { ProtoCoder } from '../../../framework/net/ProtoCoder';
import { CmdBaseBuildingStatus } from '../../../netProto/CmdInterface';
import type {
  CmdBaseBuilding,
  CmdBaseBuildingInfo,
  CmdBaseEquip,
  CmdBaseExpedition,
  CmdBaseGemMineInfo,
  CmdBaseMoneyTree,
  CmdBaseSoldierStore,
  CmdBaseSoldierStorePage,
  CmdBaseTower,
  CmdBaseWarHall,
  CmdCampInfo,
  CmdDwellingsInfo,
  CmdFinancialInfo,
  CmdHarvesterInfo,
  CmdMaintenanceFactoryInfo,
} from '../../../netProto/messages';
import { Game } from '../../Game';
import {
  getBaseBuildingRefIdByKey,
  getCmdBaseBuilding,
  getCmdBaseBuildingByKey,
  getCmdBaseBuildingSoldierStore,
  getTlCmdSodlierBuilding,
} from './rows';
import type { Id } from './rows';

/** What buildings tell of themselves beyond their rows, by the keys of their kinds. */
export interface Infos {
  bingying: CmdCampInfo;
  jixiegongchang: CmdCampInfo;
  kongjunjidi: CmdCampInfo;
  minju: CmdDwellingsInfo;
  zidongshougeji: CmdHarvesterInfo;
  jinrongzhongxin: CmdFinancialInfo;
  xiuligongchang: CmdMaintenanceFactoryInfo;
  baoshikuangchang: CmdBaseGemMineInfo;
  junying: CmdBaseSoldierStore;
  cheku: CmdBaseSoldierStore;
  jichang: CmdBaseSoldierStore;
  yaoqianshu: CmdBaseMoneyTree;
  tongtianta: CmdBaseTower;
  zanzhengdating: CmdBaseWarHall;
  duanzaochang: CmdBaseEquip;
  yaunzhengjidi: CmdBaseExpedition;
}

export type Info = Infos[keyof Infos];

/** A soldier in a queue. */
export interface Trainee {
  readonly soldierId: number;
  /** He is the one who trains now. */
  readonly isProduct: boolean;
  readonly cmdCampInfo: CmdCampInfo;
  readonly buildId: Id;
}

const STORE_PAGES = [1, 2, 3];

/** By the ids of the buildings. It comes with their rows in bytes, and is read once for each change. */
const known = (): Map<number, Info> => Game.ModelMgr.ModelBaseBuilding.infos;

// ---- Upkeep ----

export function takeInfo(row: CmdBaseBuilding): void {
  if (!row.cmdBaseBuildingInfo) return;
  const id = Number(row.id);
  // With a harvester, the client itself keeps the time of dwellings
  const isKept = known().has(id) && row.refId === getBaseBuildingRefIdByKey('minju') && harvesterInfo();
  if (isKept) return;
  const info = decodeBuildingInfo(row.cmdBaseBuildingInfo);
  if (info) known().set(id, info);
  else known().delete(id);
}

export function dropInfo({ id }: CmdBaseBuilding): void {
  known().delete(Number(id));
}

export function harvesterInfo(): CmdHarvesterInfo | undefined {
  const row = getCmdBaseBuildingByKey('zidongshougeji');
  return row && getCmdBaseBuildingInfo(row);
}

export function setHarvesterStock(num: string): void {
  const row = getCmdBaseBuildingByKey('zidongshougeji');
  const info = harvesterInfo();
  if (row && info && info.num !== num) known().set(Number(row.id), { ...info, num });
}

// ---- Reading ----

export function decodeBuildingInfo<T extends Info>(info: CmdBaseBuildingInfo | null | undefined): T | undefined {
  return ProtoCoder.payloadOf(info);
}

/** The type says what the caller expects of a building of this kind. */
export function getCmdBaseBuildingInfo<T extends Info>({ id }: CmdBaseBuilding): T | undefined {
  return known().get(Number(id)) as T | undefined;
}

export function getBuildingInfoByCmdBaseBuilding<T extends Info>(row: CmdBaseBuilding): T | undefined {
  return getCmdBaseBuildingInfo(row);
}

export function getBuildingInfo<T extends Info = CmdCampInfo>(id: Id): T | undefined {
  const row = getCmdBaseBuilding(id);
  return row && getCmdBaseBuildingInfo(row);
}

export function getBuildingInfoByKey<K extends keyof Infos>(key: K): Infos[K] | undefined {
  const row = getCmdBaseBuildingByKey(key);
  if (row) return getCmdBaseBuildingInfo(row);
  Game.ModelMgr.ModelBaseBuilding.error('没有需要的建筑');
  return undefined;
}

/** The first of a kind, unless it is damaged. */
export function getCmdBaseBuildingOKByKey(key: string): CmdBaseBuilding | undefined {
  const row = getCmdBaseBuildingByKey(key);
  return row?.status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Damage ? undefined : row;
}

function infoOfIntact<K extends keyof Infos>(key: K): Infos[K] | undefined {
  const row = getCmdBaseBuildingOKByKey(key);
  return row && getCmdBaseBuildingInfo(row);
}

export function getCmdMaintenanceFactoryInfo(): CmdMaintenanceFactoryInfo | undefined {
  return infoOfIntact('xiuligongchang');
}

export function getCmdBaseGemMineInfo(): CmdBaseGemMineInfo | undefined {
  return infoOfIntact('baoshikuangchang');
}

export function getCmdCmdBaseWarHall(): CmdBaseWarHall | undefined {
  return infoOfIntact('zanzhengdating');
}

export function getCmdCmdBaseMoneyTree(): CmdBaseMoneyTree | undefined {
  return infoOfIntact('yaoqianshu');
}

export function getCmdCmdBaseTower(): CmdBaseTower | undefined {
  return infoOfIntact('tongtianta');
}

// ---- Soldiers in training ----

export function getTlBuildingSoldierId(id: Id): readonly number[] {
  return getBuildingInfo(id)?.tlSoldierId ?? [];
}

export function getBuildingSoldierCount(id: Id): number {
  return getTlBuildingSoldierId(id).length;
}

export function getProductSodlierIdList(): Trainee[] {
  return getTlCmdSodlierBuilding().flatMap((row) => {
    const cmdCampInfo = getCmdBaseBuildingInfo<CmdCampInfo>(row);
    if (!cmdCampInfo) return [];
    return cmdCampInfo.tlSoldierId.map((soldierId, i) => ({ soldierId, isProduct: i === 0, cmdCampInfo, buildId: row.id }));
  });
}

// ---- The soldier store: a page for each type of soldiers ----

function storePage(row: CmdBaseBuilding | undefined, index: number): CmdBaseSoldierStorePage | undefined {
  return row && getCmdBaseBuildingInfo<CmdBaseSoldierStore>(row)?.tlCmdBaseSoldierStorePage[index];
}

/** Whether new soldiers go there at once. Pages are counted from 0. */
export function isCmdBuildSoldierStoreAuto(row: CmdBaseBuilding, page: number): boolean {
  return storePage(row, page)?.autoJoinIn ?? false;
}

/** How many new soldiers of a type find a place there. */
export function getBuildSoldierStoreAutoCount(type: number): number {
  const page = storePage(getCmdBaseBuildingSoldierStore(), type - 1);
  return page?.autoJoinIn ? Math.max(0, page.num - page.tlSoldierId.length) : 0;
}

/** The same by type. */
export function getTmBuildSoldierStoreAuto(): Record<number, number> {
  return Object.fromEntries(STORE_PAGES.map((type) => [type, getBuildSoldierStoreAutoCount(type)]));
}
