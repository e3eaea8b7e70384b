import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { CmdBaseBuildingStatus } from '../../../netProto/CmdInterface';
import type { CmdBaseBuilding, CmdHarvesterInfo } from '../../../netProto/messages';
import { EventCenterEventType } from '../../controller/EventCenter';
import { Game } from '../../Game';
import { serverNow } from '../../utils/serverCalendar';
import { dwellings, getWorkDwellingById, resetDwellingProgress } from './dwellings';
import { harvesterInfo, setHarvesterStock } from './infos';
import { getCmdBaseBuildingByKey } from './rows';
import { isBuildingDamageIng } from './rules';
import { goldOfPeriod, periodsOf } from './work';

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

const harvest = (): Harvest => Game.ModelMgr.ModelBaseBuilding.harvest;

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

/** Percent. */
export function getZidongshougejiGetGoldRate(level = getCmdBaseBuildingByKey('zidongshougeji')?.level ?? 1): number {
  const rates = Game.RefMgr.RefGameConfig.setting('harvesterLevelDoubleRate') ?? [];
  return rates[Math.min(level, rates.length) - 1] ?? 0;
}

/** Takes the gold of all finished periods. */
export function updateBuildHarvesterHarvest(): boolean {
  const harvester = getCmdBaseBuildingByKey('zidongshougeji');
  const info = getCmdHarvesterInfo();
  const isDamaged = harvester?.status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Damage;
  if (!harvester || isDamaged || !info || isMaxSgjStock()) {
    harvest().isHeldUp = true;
    return false;
  }
  const now = serverNow();
  const { isHeldUp } = harvest();
  harvest().isHeldUp = false;
  const finished = dwellings().filter(({ id }) => {
    const endTime = getWorkDwellingById(id)?.endTime;
    return endTime !== undefined && endTime <= now && !isBuildingDamageIng(id);
  });
  const periods = ({ id }: CmdBaseBuilding): number => (isHeldUp ? 1 : periodsOf(getWorkDwellingById(id)!, now));
  const gold = finished.map((dwelling) => goldOf(dwelling) * periods(dwelling));
  keep(BigNumberUtil.sum(info.num, ...gold));
  if (!finished.length) return false;
  for (const dwelling of finished) {
    // What has passed of the next period isn't lost, as on the server
    const { endTime = now, startTime = now } = getWorkDwellingById(dwelling.id)!;
    const next = startTime + periods(dwelling) * (endTime - startTime);
    resetDwellingProgress(dwelling.id, isHeldUp ? now : next);
  }
  Game.dispatchEvent(EventCenterEventType.harvesterHarvest, { cmdBaseBuilding: harvester, tlCmdBaseBuilding: finished });
  return true;
}

function goldOf({ refId, level }: CmdBaseBuilding): number {
  const total = Game.RefMgr.RefBaseBuildingLevel.getData({ id: refId, level })?.totalProduct ?? 0;
  return goldOfPeriod(total, GameCacheMgr.instance.get('CmdEffect')?.baseGoldAdd ?? 0);
}
