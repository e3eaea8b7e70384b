import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { CmdBaseBuildingStatus } from '../../../netProto/CmdInterface';
import type { CmdBaseBuilding, CmdHarvesterInfo } from '../../../netProto/messages';
import { EventCenterEventType } from '../../controller/EventCenter';
import { Game } from '../../Game';
import { serverNow } from '../../utils/serverCalendar';
import type { ModelBaseBuilding } from '../ModelBaseBuilding';
import { dwellings, updateCmdBaseOfCmdBaseDwellings, updateWorkDwelling } from './dwellings';
import { decodeBuildingInfo, harvesterInfo, setHarvesterStock } from './infos';
import { getCmdBaseBuilding, getCmdBaseBuildingByKey } from './rows';
import { isBuildingDamageIng } from './rules';
import { fetchGold, goldOfPeriod, stopped } from './work';
import type { WorkPlace } from './work';

// The harvester collects the gold of dwellings. What it holds is the client's figure until the player takes it.

declare module '../../controller/EventCenter' {
  interface Payloads {
    /** The harvester's stock has changed; what dwellings have delivered, if that is why. */
    [EventCenterEventType.harvesterHarvest]: [
      harvest?: { readonly cmdBaseBuilding: CmdBaseBuilding; readonly tlCmdBaseBuilding: readonly CmdBaseBuilding[] },
    ];
  }
}

/** What the client reckons. */
export interface Harvest {
  /** Decimal text; nothing until the first harvest. */
  stock: string | undefined;
  /** Nothing could be harvested: each dwelling has one period ready, however long that has lasted. */
  isHeldUp: boolean;
}

const city = (): ModelBaseBuilding => Game.ModelMgr.ModelBaseBuilding;
const harvest = (): Harvest => city().harvest;

export function getCmdHarvesterInfo(): CmdHarvesterInfo | undefined {
  const { stock } = harvest();
  if (stock !== undefined) setHarvesterStock(stock);
  return harvesterInfo();
}

/** The harvester's gold has been taken, or nothing is known of it yet. */
export function resetBuildSgjLastNum(): void {
  harvest().stock = undefined;
  setHarvesterStock('0');
}

/** It hasn't been taken after all. What has come in meanwhile stays. */
export function restoreBuildSgjNum(num: string): void {
  keep(BigNumberUtil.sum(harvest().stock, num));
}

/** As much of it as there is room for. */
function keep(stock: string): void {
  harvest().stock = stock;
  if (isMaxSgjStock()) harvest().stock = harvesterInfo()?.maxNum;
  setHarvesterStock(harvest().stock ?? stock);
}

export function takeHarvesterStock(): void {
  harvest().stock ??= harvesterInfo()?.num;
}

export function isMaxSgjStock(): boolean {
  const { level } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? { level: 1 };
  const capacity = harvesterInfo()?.maxNum ?? Game.RefMgr.RefPlayerLevel.getData(level)?.moneyCapacity;
  return BigNumberUtil.isGreaterThanOrEqualTo(harvest().stock, capacity);
}

/** Whether dwellings leave their gold to it. While it is damaged or full, players take that themselves. */
export function isHarvesterAtWork(): boolean {
  const harvester = getCmdBaseBuildingByKey('zidongshougeji');
  const isDamaged = harvester?.status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Damage;
  return !isDamaged && !!harvesterInfo() && !isMaxSgjStock();
}

/** Percent. */
export function getZidongshougejiGetGoldRate(level = getCmdBaseBuildingByKey('zidongshougeji')?.level ?? 1): number {
  const rates = Game.RefMgr.RefGameConfig.setting('harvesterLevelDoubleRate') ?? [];
  return rates[Math.min(level, rates.length) - 1] ?? 0;
}

/** Takes the gold of all finished periods. */
export function updateBuildHarvesterHarvest(): boolean {
  const harvester = getCmdBaseBuildingByKey('zidongshougeji');
  const info = getCmdHarvesterInfo();
  if (!harvester || !info || !isHarvesterAtWork()) {
    harvest().isHeldUp = true;
    return false;
  }
  const now = serverNow();
  const { tlCmdBaseDwellings } = city();
  const former = harvest().isHeldUp ? stopped(tlCmdBaseDwellings, now) : tlCmdBaseDwellings;
  const { gold, places } = fetchGold(former, goldOf, Number(BigNumberUtil.minus(info.maxNum, info.num)), now);
  updateWorkDwelling(places);
  keep(BigNumberUtil.sum(info.num, gold));
  harvest().isHeldUp = isMaxSgjStock();
  const visited = new Set(places.flatMap((place, i) => (place === former[i] ? [] : place.baseBuildingId)));
  if (!visited.size) return false;
  const tlCmdBaseBuilding = dwellings().filter(({ id }) => visited.has(Number(id)));
  Game.dispatchEvent(EventCenterEventType.harvesterHarvest, { cmdBaseBuilding: harvester, tlCmdBaseBuilding });
  return true;
}

/** Who works since when, as the server has told it last: to be compared with what it tells later. */
export const workTold = (): string => JSON.stringify(Game.ModelMgr.ModelBaseMass.getCmdBase()?.tlCmdBaseDwellings ?? []);

/**
 * Once the server has paid, it knows what is left, and what dwellings work on since. If it hasn't told anything but what was known
 * before, the client counts on: only what has come in meanwhile is left. Some servers tell of work only later.
 */
export function takeHarvest(before: CmdBaseBuilding['cmdBaseBuildingInfo'] | undefined, work: string): void {
  const told = getCmdBaseBuildingByKey('zidongshougeji')?.cmdBaseBuildingInfo;
  const info = decodeBuildingInfo<CmdHarvesterInfo>(told);
  if (!info || told === before) return;
  harvest().stock = info.num;
  if (workTold() === work && !Game.ModelMgr.ModelBaseMass.getCmdBase()?.needReCal) return;
  harvest().isHeldUp = false;
  updateWorkDwelling([]);
  updateCmdBaseOfCmdBaseDwellings();
}

function goldOf({ baseBuildingId }: WorkPlace): number | undefined {
  const row = getCmdBaseBuilding(baseBuildingId);
  if (!row || isBuildingDamageIng(row.id)) return undefined;
  const total = Game.RefMgr.RefBaseBuildingLevel.getData({ id: row.refId, level: row.level })?.totalProduct ?? 0;
  return goldOfPeriod(total, GameCacheMgr.instance.get('CmdEffect')?.baseGoldAdd ?? 0);
}
