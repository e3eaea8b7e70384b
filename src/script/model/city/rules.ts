/*
 * Answers whether buildings, soldiers and decorations of the city may be merged, moved or built.
 * The answers come from the city's rows, the reference tables and the models of soldiers,
 * technology and the player. Status and level checks feed the merge check, while the condition of
 * the next level names the technology that it needs. No state is kept between calls, so an answer
 * holds only for the rows of that moment. Refusals that have a text go through one helper, which
 * shows it only if tips are wanted.
 */
import { FW } from '../../../framework/FW';
import { CmdBaseBuildingStatus, CmdSoldierStatus } from '../../../netProto/CmdInterface';
import type { CmdBaseBuilding } from '../../../netProto/messages';
import type { EventCenterEventType, Payloads } from '../../controller/EventCenter';
import { Game } from '../../Game';
import type { GoodsList } from '../../ref/rows/goods';
import type { BaseBuildingType } from '../../ref/rows/town';
import { getBuildingSoldierCount } from './infos';
import { getCmdBaseBuilding, getCmdBaseBuildingByKey, getCmdBaseBuildingCountByType, getCmdDecorateBuilding } from './rows';
import type { Id } from './rows';

// What may be merged, moved and built. The server decides; this spares the player its refusals.

/** Rows and marks of what stands on a cell. */
interface BuildData {
  readonly id: Id;
  readonly refId: number;
  readonly level: number;
  readonly gx: number;
  readonly gy: number;
}

// ---- State of one of them ----

/** Of a soldier; nothing for all else. */
function soldierStatus(row: CmdBaseBuilding | undefined): CmdSoldierStatus | undefined {
  if (!row || !Game.RefMgr.RefSoldier.getData(row.refId, false)) return undefined;
  return Game.ModelMgr.ModelSoldier.getCmdSoldier(row.id)?.status;
}

export function isBuildWaitingFix(row: CmdBaseBuilding): boolean {
  return soldierStatus(row) === CmdSoldierStatus.waitingFix;
}

export function isBuildWaitingFixOrFixingById(id: Id): boolean {
  // An unknown id or a building has no status here, which equals neither value, so the answer is
  // false.
  const status = soldierStatus(getCmdBaseBuilding(id));
  return status === CmdSoldierStatus.waitingFix || status === CmdSoldierStatus.fixing;
}

export function isBuildDamagingById(id: Id): boolean {
  return soldierStatus(getCmdBaseBuilding(id)) === CmdSoldierStatus.damaging;
}

export function isBuildingDamageIng(id: Id): boolean {
  const isDamaged = getCmdBaseBuilding(id)?.status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Damage;
  // The row's own status tells of damage; a soldier under repair is found by his repair progress
  // instead, so either one is enough.
  return isDamaged || !!Game.ModelMgr.ModelSoldier.getSoldierFixProgressInfo(id);
}

/** In a soldier store. */
export function isInCarportByCmd({ cmdBaseBuildingLocation: { x, y } }: CmdBaseBuilding): boolean {
  // Both coordinates must be -1; a soldier in a store keeps his row but has no cell.
  return x === -1 && y === -1;
}

export function isInCarport(id: Id): boolean {
  const row = getCmdBaseBuilding(id);
  return !!row && isInCarportByCmd(row);
}

export function getBuildData(id: Id, refId: number): BuildData | undefined {
  // Decorations have rows of their own, so the kind must be known from `refId` before the id is
  // looked up.
  const isDecoration = Game.RefMgr.RefGoods.isBuildDecorate(refId);
  const row = isDecoration ? getCmdDecorateBuilding(id) : getCmdBaseBuilding(id);
  if (!row) return undefined;
  const { x: gx, y: gy } = row.cmdBaseBuildingLocation;
  return { id: row.id, refId: row.refId, level: row.level, gx, gy };
}

// ---- Merging ----

export function isCanComposeBuilding(refId: number, id: Id, showTip = false): boolean {
  if (!Game.RefMgr.isBuildCanCompose(refId)) return false;
  const row = getCmdBaseBuilding(id);
  // Without a row the level is unknown, and this check is skipped rather than failed.
  if (row && isMaxLevel(refId, row.level)) return refuse(FW.G_W('已满级'), showTip);
  if (Game.ModelMgr.ModelBaseBuilding.isAwaitBuidle(id)) return false;
  // For soldiers, being idle settles it, so the checks for damage and training below concern
  // buildings only.
  if (Game.RefMgr.RefGoods.isBuildSoldier(refId)) return Game.ModelMgr.ModelSoldier.isSoldierIdle(id);
  if (isBuildingDamageIng(id)) return false;
  // Only a camp that still has soldiers in training is held back; an empty camp may merge.
  const isTraining = row?.cmdBaseBuildingInfo?.clazz === 'CmdCampInfo' && getBuildingSoldierCount(id) > 0;
  return !isTraining || refuse(FW.G_W('还在训练中,请完成训练后合成'), showTip);
}

export function isMaxLevel(refId: number, level: number): boolean {
  const { RefBaseBuildingType, RefGoods, RefSoldier, RefSoldierType } = Game.RefMgr;
  // A building type without a row has no highest level: nothing reaches Infinity, so the answer is
  // false.
  if (!RefGoods.isBuildSoldier(refId)) return level >= (RefBaseBuildingType.getData(refId)?.maxLevel ?? Infinity);
  const soldier = RefSoldier.getData(refId);
  const type = soldier && RefSoldierType.getData(soldier.type);
  // Technology raises the limit of soldiers: with a `maxLevel` of 10 and 2 added levels, level 11
  // may still grow and level 12 is the highest.
  return !!type && level >= type.maxLevel + Game.ModelMgr.ModelTech.getTechEffectAddLevelSoldierCompose();
}

/** Technologies with the levels that something of this level needs. Only the first of them counts. */
export function getConditionByBuildRefid(refId: number, level: number, showTip = false): GoodsList | undefined {
  const { RefBaseBuildingLevel, RefGoods, RefSoldier, RefSoldierTypeLevel } = Game.RefMgr;
  let row: { readonly condition?: GoodsList } | undefined;
  if (RefGoods.isBuildSoldier(refId)) {
    const soldier = RefSoldier.getData(refId);
    if (!soldier) return undefined;
    // Levels of soldiers are listed by their type, not by `refId`, hence the detour through the
    // soldier's row.
    row = RefSoldierTypeLevel.getData({ type: soldier.type, level }, false);
    if (!row) refuse(FW.G_W('兵种等级达到上限不能合成'), showTip);
  } else {
    row = RefBaseBuildingLevel.getData({ id: refId, level }, false);
    if (!row) refuse(FW.G_W('建筑等级达到上限不能合成'), showTip);
  }
  // An empty list becomes undefined, so callers need to test only one case. The tip above is for a
  // missing level row, not for a level without conditions.
  return row?.condition?.length ? row.condition : undefined;
}

/** Whether technology allows the next level. If not, the player may research it there and then; `extra` is for going on. */
export function isCanComposeBuildTech(
  refId: number,
  level: number,
  showTip = false,
  extra?: Payloads[EventCenterEventType.techLevelUp][0],
): boolean {
  if (isMaxLevel(refId, level)) return refuse(FW.G_W('已满级'), showTip);
  // The condition is that of the level to be reached, so it is read at `level + 1`: merging two of
  // level 4 asks what level 5 needs.
  const needed = getConditionByBuildRefid(refId, level + 1, showTip)?.[0];
  if (!needed?.refId) return false;
  const { ModelTech } = Game.ModelMgr;
  // A technology that the player has no row for counts with its initial level, or 0 if there is
  // none.
  const own = ModelTech.getCmdTech(needed.refId)?.level ?? Game.RefMgr.RefTech.getData(needed.refId)?.initLevel ?? 0;
  // Added levels count as if researched: level 3 with 1 added meets a need of 4.
  if (own + ModelTech.getTechEffectAddLevel(needed.refId) >= needed.number) return true;
  if (!showTip) return false;
  if (!canResearch()) return refuse(FW.G_W('合成等级已达上限，请先解锁科研中心'));
  // The panel opens later and isn't waited for. The answer stays false for this call, and `extra`
  // is handed to the panel.
  void Game.CtrlMgr.getCtrlTech().then((techs) => techs?.showPanelTechLevelUp(needed.refId, extra));
  return false;
}

/** The academy comes with a plot, some time after its level. */
export function canResearch(): boolean {
  const isOpen = Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('keyanzhongxin_guide');
  return isOpen && isOpenBuild('keyanzhongxin');
}

// ---- Moving and building ----

/** Buildings always may. */
export function isCanMoveBuild(refId: number, id: Id): boolean {
  if (!Game.RefMgr.RefSoldier.getData(refId, false)) return true;
  const status = Game.ModelMgr.ModelSoldier.getCmdSoldier(id)?.status;
  const { damaging, fixing, waitingFix } = CmdSoldierStatus;
  // A soldier without a known status may not move either.
  return status !== undefined && ![damaging, fixing, waitingFix].includes(status);
}

export function isCanBuildByRefId(refId: number): boolean {
  const type = Game.RefMgr.RefBaseBuildingType.getData(refId);
  return !!type && isCanBuildByRef(type);
}

export function isCanBuildByRef({ id, maxCount }: BaseBuildingType): boolean {
  // Buildings that the city scene counts as temporary take up room too; without a scene there are
  // none.
  const placed = Game.CtrlMgr.CtrlMainCity.mainCity?.getTempBuildCount(id) ?? 0;
  // A negative `maxCount` means no limit. Otherwise one more must fit: with a limit of 3, 2 rows
  // and none placed pass, 2 rows and 1 placed don't.
  return maxCount < 0 || getCmdBaseBuildingCountByType(id) + placed < maxCount;
}

export function isCanBuildBuilding(key: string): boolean {
  const type = Game.RefMgr.RefBaseBuildingTypeKey.getData(key);
  if (!type || !Game.ModelMgr.ModelPlayer.isPropertyOKByTlRef(type.condition)) return false;
  // Any limit other than -1 allows a single one, whatever its number, so an existing row refuses
  // the next.
  return type.limit === -1 || !getCmdBaseBuildingByKey(key);
}

export function isOpenBuild(key: string): boolean {
  return getCmdBaseBuildingByKey(key)?.status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Perfect;
}

/**
 * Returns the literal false, so that callers can refuse and tell the reason in one expression.
 */
function refuse(reason: string, showTip = true): false {
  if (showTip) Game.showTip(reason);
  return false;
}
