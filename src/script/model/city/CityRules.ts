/*
 * Judges on the client whether something may be merged, moved or built, using cached rows,
 * reference tables and other models. Soldiers and buildings arrive through the same refId
 * parameters, so several checks first find out which it is and then read different tables. Merging
 * has two separate checks, one for the present state of the thing and one for the technology its
 * next level needs. Refusals that have a text go through one helper, which shows it only if the
 * caller wants tips.
 */
import { FW } from '../../../framework/FW';
import { CmdBaseBuildingStatus, CmdSoldierStatus } from '../../../netProto/CmdInterface';
import type { CmdBaseBuilding } from '../../../netProto/messages';
import type { EventCenterEventType, Payloads } from '../../controller/EventCenter';
import { Game } from '../../Game';

import type { GoodsList } from '../../ref/rows/goods';
import type { BaseBuildingType } from '../../ref/rows/town';
import { CityInfos } from './CityInfos';
import type { Id } from './CityRows';

/** Rows and marks of what stands on a cell. */
interface BuildData {
  id: Id;
  refId: number;
  level: number;
  gx: number;
  gy: number;
}

/** What may be merged, moved and built. The server decides; this spares the player its refusals. */
export abstract class CityRules extends CityInfos {
  static override readonly __cname: string = 'CityRules';

  private readonly buildData: BuildData = { id: 0, refId: 0, level: 0, gx: 0, gy: 0 };
  /** Part of a request that hasn't been answered yet. Only in the game. */
  protected awaited: Set<number> | undefined;

  // ---- State of one of them ----

  pushAwaitBuidleId(id: Id): void {
    // Ids are stored as plain numbers because a Set tells 5n from 5; removing and asking must
    // convert in the same way. While there is no set, nothing is recorded and nothing counts as
    // awaited.
    this.awaited?.add(Number(id));
  }

  removeAwaitBuidleId(id: Id): void {
    this.awaited?.delete(Number(id));
  }

  isAwaitBuidle(id: Id): boolean {
    return !!this.awaited?.has(Number(id));
  }

  get isHaveAwaitbuildle(): boolean {
    return !!this.awaited?.size;
  }

  /** Of a soldier; nothing for all else. */
  private soldierStatus(row: CmdBaseBuilding | undefined): CmdSoldierStatus | undefined {
    // Soldiers stand in the city as building rows too; what marks them is that their refId has a
    // soldier row. The soldier model then knows the status under the same id.
    if (!row || !Game.RefMgr.RefSoldier.getData(row.refId, false)) return undefined;
    return Game.ModelMgr.ModelSoldier.getCmdSoldier(row.id)?.status;
  }

  isBuildWaitingFix(row: CmdBaseBuilding): boolean {
    return this.soldierStatus(row) === CmdSoldierStatus.waitingFix;
  }

  isBuildWaitingFixOrFixingById(id: Id): boolean {
    const status = this.soldierStatus(this.getCmdBaseBuilding(id));
    return status === CmdSoldierStatus.waitingFix || status === CmdSoldierStatus.fixing;
  }

  isBuildDamagingById(id: Id): boolean {
    return this.soldierStatus(this.getCmdBaseBuilding(id)) === CmdSoldierStatus.damaging;
  }

  /**
   * Either sign is enough: the damaged status of the row, or repair progress that the soldier
   * model reports for this id.
   */
  isBuildingDamageIng(id: Id): boolean {
    const isDamaged = this.getCmdBaseBuilding(id)?.status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Damage;
    return isDamaged || !!Game.ModelMgr.ModelSoldier.getSoldierFixProgressInfo(id);
  }

  /** In a soldier store. */
  isInCarportByCmd({ cmdBaseBuildingLocation: { x, y } }: CmdBaseBuilding): boolean {
    // Both coordinates at -1 mean that it stands on no cell of the map.
    return x === -1 && y === -1;
  }

  isInCarport(id: Id): boolean {
    const row = this.getCmdBaseBuilding(id);
    return !!row && this.isInCarportByCmd(row);
  }

  /** The next call overwrites it. */
  getBuildData(id: Id, refId: number): Readonly<BuildData> | undefined {
    // The refId picks the cache, since the id alone doesn't say whether it belongs to a building
    // or a decoration.
    const isDecoration = Game.RefMgr.RefGoods.isBuildDecorate(refId);
    const row = isDecoration ? this.getCmdDecorateBuilding(id) : this.getCmdBaseBuilding(id);
    if (!row) return undefined;
    const { buildData } = this;
    buildData.id = row.id;
    buildData.refId = row.refId;
    buildData.level = row.level;
    buildData.gx = row.cmdBaseBuildingLocation.x;
    buildData.gy = row.cmdBaseBuildingLocation.y;
    return buildData;
  }

  // ---- Merging ----

  isCanComposeBuilding(refId: number, id: Id, showTip = false): boolean {
    if (!Game.RefMgr.isBuildCanCompose(refId)) return false;
    const row = this.getCmdBaseBuilding(id);
    // Without a row the level is unknown, and this check is passed over.
    if (row && this.isMaxLevel(refId, row.level)) return refuse(FW.G_W('已满级'), showTip);
    if (this.isAwaitBuidle(id)) return false;
    // For soldiers being idle settles it; the checks below are for buildings only.
    if (Game.RefMgr.RefGoods.isBuildSoldier(refId)) return Game.ModelMgr.ModelSoldier.isSoldierIdle(id);
    if (this.isBuildingDamageIng(id)) return false;
    // The info object differs by kind of building, and clazz tells which one it is. Only a camp
    // with soldiers counts as training.
    const isTraining = row?.cmdBaseBuildingInfo?.clazz === 'CmdCampInfo' && this.getBuildingSoldierCount(id) > 0;
    return !isTraining || refuse(FW.G_W('还在训练中,请完成训练后合成'), showTip);
  }

  isMaxLevel(refId: number, level: number): boolean {
    const { RefBaseBuildingType, RefGoods, RefSoldier, RefSoldierType } = Game.RefMgr;
    // A building without a type row has no limit, so it never counts as full.
    if (!RefGoods.isBuildSoldier(refId)) return level >= (RefBaseBuildingType.getData(refId)?.maxLevel ?? Infinity);
    const soldier = RefSoldier.getData(refId);
    const type = soldier && RefSoldierType.getData(soldier.type);
    // Technology raises the limit of soldiers: with maxLevel 10 and 2 added, level 11 may still
    // rise and 12 is full. Without a type row the answer is false.
    return !!type && level >= type.maxLevel + Game.ModelMgr.ModelTech.getTechEffectAddLevelSoldierCompose();
  }

  /** Technologies with the levels that something of this level needs. Only the first of them counts. */
  getConditionByBuildRefid(refId: number, level: number, showTip = false): GoodsList | undefined {
    const { RefBaseBuildingLevel, RefGoods, RefSoldier, RefSoldierTypeLevel } = Game.RefMgr;
    let row: { readonly condition?: GoodsList } | undefined;
    if (RefGoods.isBuildSoldier(refId)) {
      const soldier = RefSoldier.getData(refId);
      if (!soldier) return undefined;
      row = RefSoldierTypeLevel.getData({ type: soldier.type, level }, false);
      // No row for the level means that the limit is reached. The helper is called just for its
      // tip, and its result is dropped.
      if (!row) refuse(FW.G_W('兵种等级达到上限不能合成'), showTip);
    } else {
      row = RefBaseBuildingLevel.getData({ id: refId, level }, false);
      if (!row) refuse(FW.G_W('建筑等级达到上限不能合成'), showTip);
    }
    // An empty list becomes undefined, so callers have a single case to check.
    return row?.condition?.length ? row.condition : undefined;
  }

  /** Whether technology allows the next level. If not, the player may research it there and then; `extra` is for going on. */
  isCanComposeBuildTech(
    refId: number,
    level: number,
    showTip = false,
    extra?: Payloads[EventCenterEventType.techLevelUp][0],
  ): boolean {
    if (this.isMaxLevel(refId, level)) return refuse(FW.G_W('已满级'), showTip);
    // Asks for the level after the merge: something of level 4 needs the condition of level 5.
    const needed = this.getConditionByBuildRefid(refId, level + 1, showTip)?.[0];
    // A missing row and a row without a condition both end here, as a refusal.
    if (!needed?.refId) return false;
    const { ModelTech } = Game.ModelMgr;
    // A technology the player has no row for counts with its initial level, or else 0.
    const own = ModelTech.getCmdTech(needed.refId)?.level ?? Game.RefMgr.RefTech.getData(needed.refId)?.initLevel ?? 0;
    // Levels added by effects count as well: an own level of 3 with 1 added meets a needed 4.
    if (own + ModelTech.getTechEffectAddLevel(needed.refId) >= needed.number) return true;
    if (!showTip) return false;
    if (!this.canResearch()) return refuse(FW.G_W('合成等级已达上限，请先解锁科研中心'));
    // Opens later, without being waited for. The answer now is still false, and going on is left
    // to the panel through extra.
    void Game.CtrlMgr.getCtrlTech().then((techs) => techs?.showPanelTechLevelUp(needed.refId, extra));
    return false;
  }

  /** The academy comes with a plot, some time after its level. */
  canResearch(): boolean {
    // A true result is taken to mean that the function is open, whatever the method's name
    // suggests.
    const isOpen = Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('keyanzhongxin_guide');
    return isOpen && this.isOpenBuild('keyanzhongxin');
  }

  // ---- Moving and building ----

  /** Buildings always may. */
  isCanMoveBuild(refId: number, id: Id): boolean {
    if (!Game.RefMgr.RefSoldier.getData(refId, false)) return true;
    const status = Game.ModelMgr.ModelSoldier.getCmdSoldier(id)?.status;
    const { damaging, fixing, waitingFix } = CmdSoldierStatus;
    // A soldier whose row isn't known must stay where it is, as must one that is damaged or under
    // repair.
    return status !== undefined && ![damaging, fixing, waitingFix].includes(status);
  }

  isCanBuildByRefId(refId: number): boolean {
    const type = Game.RefMgr.RefBaseBuildingType.getData(refId);
    return !!type && this.isCanBuildByRef(type);
  }

  isCanBuildByRef({ id, maxCount }: BaseBuildingType): boolean {
    const placed = Game.CtrlMgr.CtrlMainCity.mainCity?.getTempBuildCount(id) ?? 0;
    // A negative maxCount means no limit. With a maxCount of 3, two rows and one counted by the
    // main city, 3 < 3 fails and no more may be built.
    return maxCount < 0 || this.getCmdBaseBuildingCountByType(id) + placed < maxCount;
  }

  isCanBuildBuilding(key: string): boolean {
    const type = Game.RefMgr.RefBaseBuildingTypeKey.getData(key);
    if (!type || !Game.ModelMgr.ModelPlayer.isPropertyOKByTlRef(type.condition)) return false;
    // A limit of -1 allows any number; with every other value one building of the kind rules out a
    // second.
    return type.limit === -1 || !this.getCmdBaseBuildingByKey(key);
  }

  isOpenBuild(key: string): boolean {
    // Looks at the first building of the kind only, and needs its status to be exactly Perfect.
    return this.getCmdBaseBuildingByKey(key)?.status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Perfect;
  }
}

/**
 * Its type is the literal false, so callers can return the call itself as their answer.
 */
function refuse(reason: string, showTip = true): false {
  if (showTip) Game.showTip(reason);
  return false;
}
