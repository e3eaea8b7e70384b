import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { StringUtil } from '../../../framework/utils/StringUtil';
import type { CmdBuffSystem, CmdCampInfo, CmdFinancialInfo } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { Soldier } from '../../ref/rows/army';
import { serverNow } from '../../utils/serverCalendar';
import { getWorkDwellingById } from './dwellings';
import { getCmdBaseBuildingInfo } from './infos';
import { getCmdBaseBuilding } from './rows';
import type { Id } from './rows';
import { trainingBuffs, trainingSeconds, trainingTime } from './training';

// What buildings are at work on, and how far they have come.

/** Seconds. */
interface Progress {
  readonly progress: number;
  /** Nothing while the soldier in training isn't known. */
  readonly maxProgress: number | undefined;
}

const CHECK_TEXT =
  '生产时间<{4}>=(初始时间<{0}>-招募整值减少时间<{1}>)*[训练加速科技等级加快效果<{2}>]*[1/（1+VIP赋予加快+联盟科技加快+装饰加快+皇城官职加快<{3}>）]，====开始时间：{5},=======道具减少时间：{6}======陆军加速：{7}';

const buffType = (key: string): number | undefined => Game.RefMgr.RefSystemBuff.getData(key)?.type;

// ---- Training ----

function soldierInTraining({ tlSoldierId }: CmdCampInfo): Soldier | undefined {
  const { ModelSoldier } = Game.ModelMgr;
  const known = tlSoldierId.map((id) => ModelSoldier.getCmdSoldier(id)).find((row) => row !== undefined);
  return known && Game.RefMgr.RefSoldier.getData(known.refId);
}

/** Those of the building come last, and count. */
function buffsOf({ tlCmdBuffSystem }: CmdCampInfo): CmdBuffSystem[] {
  return [...(GameCacheMgr.instance.getValues('CmdBuffSystem') ?? []), ...tlCmdBuffSystem];
}

/** Seconds in all for the soldier in training; may be below 0. */
export function getSoldierProductTime(camp: CmdCampInfo): number | undefined {
  const { trainingTimes } = Game.ModelMgr.ModelBaseBuilding;
  const known = trainingTimes.get(camp);
  if (known !== undefined) return known;
  const soldier = soldierInTraining(camp);
  if (!soldier) return undefined;
  const seconds = trainingSeconds(soldier, buffsOf(camp), buffType);
  trainingTimes.set(camp, seconds);
  return seconds;
}

/** Seconds that items have saved him. */
export function getSoldierProductItemTime({ tlCmdBuffSystem }: CmdCampInfo): number {
  const type = buffType('soldier_time_inc_extra');
  return Number(tlCmdBuffSystem.findLast((buff) => buff.buffType === type)?.value ?? 0);
}

/** Seconds that he has trained. */
export function trained(camp: CmdCampInfo): number {
  return serverNow() + getSoldierProductItemTime(camp) - camp.startTime;
}

/** For the operator, who looks for the reason when server and client disagree. */
export function getSoldiercheckParam(camp: CmdCampInfo): string {
  const productTime = soldierInTraining(camp)?.productTime ?? 0;
  const values = trainingBuffs(buffsOf(camp), buffType);
  const { soldier_time_inc: off, soldier_time_add: factor, soldier_time_add_extra: extra } = values;
  const { soldier_army_time_add_extra: army, soldier_air_time_add_extra: air } = values;
  const time = trainingTime(productTime, off, factor, BigNumberUtil.sum(extra, army, air));
  const itemTime = getSoldierProductItemTime(camp);
  return StringUtil.format(CHECK_TEXT, productTime, off, factor, extra, time, camp.startTime, itemTime, army);
}

// ---- Progress ----

/** Nothing for buildings that are at work on nothing. */
export function getBuildingProgressInfo(id: Id): Progress | undefined {
  const row = getCmdBaseBuilding(id);
  const info = row && getCmdBaseBuildingInfo(row);
  const type = row && Game.RefMgr.RefBaseBuildingType.get(row.refId, false);
  if (!info || !type) return undefined;
  if (type.isSoldierBuild()) {
    const camp = info as CmdCampInfo;
    if (!camp.tlSoldierId.length) return progressOf(0, 0, '');
    return progressOf(trained(camp), getSoldierProductTime(camp), '兵营');
  }
  if (type.isMinju()) {
    const { startTime, endTime } = getWorkDwellingById(id) ?? {};
    if (startTime === undefined || endTime === undefined) return undefined;
    return progressOf(serverNow() - 1 - startTime, endTime - startTime, '民居');
  }
  if (!type.isJinrongzhongxin()) return undefined;
  const { startTime, endTime } = info as CmdFinancialInfo;
  return progressOf(serverNow() - startTime, endTime - startTime, '金融中心');
}

function progressOf(done: number, most: number | undefined, name: string): Progress {
  if (most !== undefined && most < 0) Game.ModelMgr.ModelBaseBuilding.warn(`${name}进度 maxProgress < 0: ${most}`);
  const maxProgress = most === undefined ? undefined : Math.max(0, most);
  return { progress: Math.max(0, Math.min(done, maxProgress ?? done)), maxProgress };
}
