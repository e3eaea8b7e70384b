import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { CmdBaseBuildingStatus } from '../../../netProto/CmdInterface';
import type { CmdBaseBuilding, CmdDwellingsInfo, CmdHarvesterInfo } from '../../../netProto/messages';
import { EventCenterEventType } from '../../controller/EventCenter';
import { Game } from '../../Game';
import { CityRules } from './CityRules';
import type { Id } from './CityRows';
import { assignWork, goldOfPeriod, periodOf, periodsOf } from './work';
import type { WorkPlace } from './work';

declare module '../../controller/EventCenter' {
  interface Payloads {
    /** The harvester's stock has changed; what dwellings have delivered, if that is why. */
    [EventCenterEventType.harvesterHarvest]: [
      harvest?: { readonly cmdBaseBuilding: CmdBaseBuilding; readonly tlCmdBaseBuilding: readonly CmdBaseBuilding[] },
    ];
  }
}

/** Corrections in a row that the server may find wrong. */
const MOST_CORRECTIONS = 6;

/**
 * Dwellings yield gold in a few places, and the harvester collects it. The client keeps the time of both: it tells the server
 * who works whenever dwellings merge or go, and what the harvester holds is the client's figure until the player takes it.
 */
export abstract class CityWork extends CityRules {
  static override readonly __cname: string = 'CityWork';

  private places: readonly WorkPlace[] = [];
  private corrections = 0;
  /** Decimal text; nothing until the first harvest. */
  private stock: string | undefined;
  /** Nothing could be harvested: each dwelling has one period ready, however long that has lasted. */
  private isHeldUp = false;

  protected resetWork(): void {
    this.corrections = 0;
    this.places = [];
    this.resetBuildSgjLastNum();
  }

  // ---- Who works ----

  get tlCmdBaseDwellings(): readonly WorkPlace[] {
    return this.places;
  }

  updateWorkDwelling(places: readonly WorkPlace[]): void {
    this.places = places;
  }

  getWorkDwellingById(id: Id): WorkPlace | undefined {
    const own = Number(id);
    return this.places.find(({ baseBuildingId }) => baseBuildingId === own);
  }

  getWorkDwellingByIndex(index: number): WorkPlace | undefined {
    return this.places.find((place) => place.index === index);
  }

  checkWorkDwelling(row: CmdBaseBuilding): WorkPlace | undefined {
    return row.refId === this.getBaseBuildingRefIdByKey('minju') ? this.getWorkDwellingById(row.id) : undefined;
  }

  getDwellingInfoByCmdBaseBuilding(row: CmdBaseBuilding): WorkPlace | undefined {
    return this.checkWorkDwelling(row);
  }

  /** Highest first. */
  private dwellings(levelOf = ({ level }: CmdBaseBuilding): number => level): CmdBaseBuilding[] {
    return this.getTlCmdBaseBuildingByKey('minju').sort((a, b) => levelOf(b) - levelOf(a));
  }

  private assign(dwellings: readonly CmdBaseBuilding[], gone: readonly Id[] = []): void {
    const lost = new Set(gone.map(Number));
    const ids = dwellings.map(({ id }) => Number(id)).filter((id) => !lost.has(id) && !this.isBuildingDamageIng(id));
    const most = Game.RefMgr.RefGameConfig.setting('validHouseBuild') ?? 0;
    this.places = assignWork(ids.slice(0, most), this.places, this.now, (id) =>
      periodOf(this.getBuildingInfo<CmdDwellingsInfo>(id) ?? {}),
    );
  }

  assembleWorkDwelling(): void {
    this.assign(this.dwellings());
  }

  /** As it will be after a merge, which takes those that stay to the next level. */
  tryDeleteDwelline(staying: readonly Id[], gone: readonly Id[]): void {
    const rising = new Set(staying.map(Number));
    this.assign(
      this.dwellings(({ id, level }) => (rising.has(Number(id)) ? level + 1 : level)),
      gone,
    );
  }

  /** As it will be without one; false if it doesn't work anyway. */
  tryDeleteWorkDwelling(id: Id): boolean {
    if (!this.getWorkDwellingById(id)) return false;
    this.assign(this.dwellings(), [id]);
    return true;
  }

  /**
   * As the server has it, unless it asks the client to find out. It notes new periods only when it pays: what the harvester has
   * got here since then mustn't come again.
   */
  updateCmdBaseOfCmdBaseDwellings(): void {
    const former = this.places;
    this.places = [];
    const base = Game.ModelMgr.ModelBaseMass.getCmdBase();
    if (base?.needReCal) void this.reUploadCmdBaseDwellings();
    else
      this.places = (base?.tlCmdBaseDwellings ?? [])
        .map(({ index, baseBuildingId, ...times }) => {
          const own = former.find((place) => place.baseBuildingId === baseBuildingId);
          const isLater = (own?.startTime ?? 0) > times.startTime;
          return { index, baseBuildingId, ...periodOf(isLater ? own! : times) };
        })
        .sort((a, b) => a.index - b.index);
  }

  /** When the server finds it wrong again and again, the client goes on with its own. */
  async reUploadCmdBaseDwellings(): Promise<void> {
    this.assembleWorkDwelling();
    if (this.corrections >= MOST_CORRECTIONS) return;
    this.corrections++;
    const answer = await Game.AppNetwork.sendQuiet('CmdBaseDwellingsCorrectReqMsg', { tlCmdBaseDwellings: this.places }, this);
    if (!answer || Game.ModelMgr.ModelBaseMass.getCmdBase()?.needReCal) return;
    this.corrections = 0;
    this.updateCmdBaseOfCmdBaseDwellings();
  }

  /** Its gold is taken, and a new period of the same length begins, or has begun. */
  resetDwellingProgress(id: Id, startTime = this.now): void {
    const place = this.getWorkDwellingById(id);
    const period = place && periodOf(place);
    if (!period) return;
    const renewed = { ...place, startTime, endTime: startTime + period.endTime - period.startTime };
    this.places = this.places.map((each) => (each === place ? renewed : each));
  }

  // ---- The harvester ----

  getCmdHarvesterInfo(): CmdHarvesterInfo | undefined {
    if (this.stock !== undefined) this.setHarvesterStock(this.stock);
    return this.harvesterInfo;
  }

  /** The harvester's gold has been taken, or nothing is known of it yet. */
  resetBuildSgjLastNum(): void {
    this.stock = undefined;
    this.setHarvesterStock('0');
  }

  /** It hasn't been taken after all. What has come in meanwhile stays. */
  restoreBuildSgjNum(num: string): void {
    this.stock = BigNumberUtil.sum(this.stock, num);
    if (this.isMaxSgjStock()) this.stock = this.harvesterInfo?.maxNum;
    this.setHarvesterStock(this.stock ?? num);
  }

  protected takeHarvesterStock(): void {
    this.stock ??= this.harvesterInfo?.num;
  }

  isMaxSgjStock(): boolean {
    const { level } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? { level: 1 };
    const capacity = this.harvesterInfo?.maxNum ?? Game.RefMgr.RefPlayerLevel.getData(level)?.moneyCapacity;
    return BigNumberUtil.isGreaterThanOrEqualTo(this.stock, capacity);
  }

  /** Percent. */
  getZidongshougejiGetGoldRate(level = this.getCmdBaseBuildingByKey('zidongshougeji')?.level ?? 1): number {
    const rates = Game.RefMgr.RefGameConfig.setting('harvesterLevelDoubleRate') ?? [];
    return rates[Math.min(level, rates.length) - 1] ?? 0;
  }

  /** Takes the gold of all finished periods. */
  updateBuildHarvesterHarvest(): boolean {
    const harvester = this.getCmdBaseBuildingByKey('zidongshougeji');
    const info = this.getCmdHarvesterInfo();
    const isDamaged = harvester?.status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Damage;
    if (!harvester || isDamaged || !info || this.isMaxSgjStock()) {
      this.isHeldUp = true;
      return false;
    }
    const { isHeldUp, now } = this;
    this.isHeldUp = false;
    const finished = this.dwellings().filter(({ id }) => {
      const endTime = this.getWorkDwellingById(id)?.endTime;
      return endTime !== undefined && endTime <= now && !this.isBuildingDamageIng(id);
    });
    const periods = ({ id }: CmdBaseBuilding): number => (isHeldUp ? 1 : periodsOf(this.getWorkDwellingById(id)!, now));
    const gold = finished.map((dwelling) => this.goldOf(dwelling) * periods(dwelling));
    this.stock = BigNumberUtil.sum(info.num, ...gold);
    if (this.isMaxSgjStock()) this.stock = info.maxNum;
    this.setHarvesterStock(this.stock);
    if (!finished.length) return false;
    for (const dwelling of finished) {
      // What has passed of the next period isn't lost, as on the server
      const { endTime = now, startTime = now } = this.getWorkDwellingById(dwelling.id)!;
      const next = startTime + periods(dwelling) * (endTime - startTime);
      this.resetDwellingProgress(dwelling.id, isHeldUp ? now : next);
    }
    Game.dispatchEvent(EventCenterEventType.harvesterHarvest, { cmdBaseBuilding: harvester, tlCmdBaseBuilding: finished });
    return true;
  }

  private goldOf({ refId, level }: CmdBaseBuilding): number {
    const total = Game.RefMgr.RefBaseBuildingLevel.getData({ id: refId, level })?.totalProduct ?? 0;
    return goldOfPeriod(total, GameCacheMgr.instance.get('CmdEffect')?.baseGoldAdd ?? 0);
  }
}
