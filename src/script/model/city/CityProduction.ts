/*
 * Measures how far camps, dwellings and the bank have got, and claims finished soldiers and bank
 * supplies from the server. A camp's training time is calculated from its soldier and the buffs,
 * then kept by camp object until a change in the buff cache discards the whole map. A claim pass
 * compares that time with the seconds trained: the first camp with a new start is claimed alone,
 * later ones with the same start are gathered into a batch. Soldier claims hold productLock at
 * false while they wait, and a pass begins only while it is true.
 */
import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { StringUtil } from '../../../framework/utils/StringUtil';
import type { CmdBuffSystem, CmdCampInfo, CmdFinancialInfo } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { Soldier } from '../../ref/rows/army';
import type { Id } from './CityRows';
import { CityWork } from './CityWork';
import { trainingBuffs, trainingSeconds, trainingTime } from './training';

/** Seconds. */
interface Progress {
  /**
   * Between 0 and maxProgress; while that is undefined, only the lower bound holds.
   */
  progress: number;
  /** Nothing while the soldier in training isn't known. */
  maxProgress: number | undefined;
}

/**
 * Filled by position in getSoldiercheckParam: {4}, the resulting time, comes first in the text but
 * fifth among the arguments. A new value must be appended there, or the numbers shift.
 */
const CHECK_TEXT =
  '生产时间<{4}>=(初始时间<{0}>-招募整值减少时间<{1}>)*[训练加速科技等级加快效果<{2}>]*[1/（1+VIP赋予加快+联盟科技加快+装饰加快+皇城官职加快<{3}>）]，====开始时间：{5},=======道具减少时间：{6}======陆军加速：{7}';

const buffType = (key: string): number | undefined => Game.RefMgr.RefSystemBuff.getData(key)?.type;

/** What buildings are at work on, and claiming it from the server once its time has passed. */
export abstract class CityProduction extends CityWork {
  static override readonly __cname: string = 'CityProduction';

  /** The next call overwrites it. */
  private readonly progressInfo: Progress = { progress: 0, maxProgress: 0 };
  /** Seconds by queue: the city asks all the time. */
  private trainingTimes = new WeakMap<CmdCampInfo, number>();
  /** Start of the last soldier who was claimed alone. Those who started with him are claimed together. */
  private claimedStart: number | undefined;

  /**
   * Also clears once at the start, since buffs that changed while nothing listened would leave
   * outdated times in the map.
   */
  protected watchBuffs(): void {
    const { eventProxy } = GameCacheMgr.instance.getCache('CmdBuffSystem');
    for (const type of [EventType.onAdd, EventType.onUpdate, EventType.onRemove] as const)
      eventProxy.addListener(type, this, this.forgetTrainingTimes);
    this.forgetTrainingTimes();
  }

  protected unwatchBuffs(): void {
    GameCacheMgr.instance.getCache('CmdBuffSystem').eventProxy.removeCallerListener(this);
  }

  /**
   * A WeakMap has no way to be emptied, so a new one takes its place.
   */
  private forgetTrainingTimes(): void {
    this.trainingTimes = new WeakMap();
  }

  // ---- Training ----

  private soldierInTraining({ tlSoldierId }: CmdCampInfo): Soldier | undefined {
    const { ModelSoldier } = Game.ModelMgr;
    // Rows of some soldiers may be absent; the first id that has one decides. With ids 7 and 8 and
    // a row for 8 only, 8 sets the training time.
    const known = tlSoldierId.map((id) => ModelSoldier.getCmdSoldier(id)).find((row) => row !== undefined);
    return known && Game.RefMgr.RefSoldier.getData(known.refId);
  }

  /** Those of the building come last, and count. */
  private buffsOf({ tlCmdBuffSystem }: CmdCampInfo): CmdBuffSystem[] {
    return [...(GameCacheMgr.instance.getValues('CmdBuffSystem') ?? []), ...tlCmdBuffSystem];
  }

  /** Seconds in all for the soldier in training; may be below 0. */
  getSoldierProductTime(camp: CmdCampInfo): number | undefined {
    // The key is the camp object itself, so a new object for the same building is calculated
    // afresh. The test is against undefined because 0 is a valid time.
    const known = this.trainingTimes.get(camp);
    if (known !== undefined) return known;
    const soldier = this.soldierInTraining(camp);
    // Not stored, so the next call tries again and succeeds once the soldier's row is there.
    if (!soldier) return undefined;
    const seconds = trainingSeconds(soldier, this.buffsOf(camp), buffType);
    this.trainingTimes.set(camp, seconds);
    return seconds;
  }

  /** Seconds that items have saved him. */
  getSoldierProductItemTime({ tlCmdBuffSystem }: CmdCampInfo): number {
    const type = buffType('soldier_time_inc_extra');
    // Searches the camp's own buffs only, not the shared ones. The last of this type counts, and
    // without one nothing has been saved.
    return Number(tlCmdBuffSystem.findLast((buff) => buff.buffType === type)?.value ?? 0);
  }

  /** Seconds that he has trained. */
  trained(camp: CmdCampInfo): number {
    // Saved seconds are added to the elapsed time instead of being taken off the total. With start
    // 1000, now 1060 and 30 saved he has trained 90, enough for a soldier who needs 90.
    return this.now + this.getSoldierProductItemTime(camp) - camp.startTime;
  }

  /** For the operator, who looks for the reason when server and client disagree. */
  getSoldiercheckParam(camp: CmdCampInfo): string {
    const productTime = this.soldierInTraining(camp)?.productTime ?? 0;
    const values = trainingBuffs(this.buffsOf(camp), buffType);
    const { soldier_time_inc: off, soldier_time_add: factor, soldier_time_add_extra: extra } = values;
    const { soldier_army_time_add_extra: army, soldier_air_time_add_extra: air } = values;
    // Calculated from the very parts that are printed, not read from the map of times. The three
    // extra values enter as one sum, though the text shows two of them separately.
    const time = trainingTime(productTime, off, factor, BigNumberUtil.sum(extra, army, air));
    const itemTime = this.getSoldierProductItemTime(camp);
    return StringUtil.format(CHECK_TEXT, productTime, off, factor, extra, time, camp.startTime, itemTime, army);
  }

  // ---- Progress ----

  /** Nothing for buildings that are at work on nothing. The next call overwrites it. */
  getBuildingProgressInfo(id: Id): Readonly<Progress> | undefined {
    const row = this.getCmdBaseBuilding(id);
    const info = row && this.getCmdBaseBuildingInfo(row);
    const type = row && Game.RefMgr.RefBaseBuildingType.get(row.refId, false);
    if (!info || !type) return undefined;
    if (type.isSoldierBuild()) {
      const camp = info as CmdCampInfo;
      // An empty camp gives 0 of 0, while undefined is left for buildings that have no progress at
      // all.
      if (!camp.tlSoldierId.length) return this.progress(0, 0, '');
      return this.progress(this.trained(camp), this.getSoldierProductTime(camp), '兵营');
    }
    if (type.isMinju()) {
      const { startTime, endTime } = this.getWorkDwellingById(id) ?? {};
      if (startTime === undefined || endTime === undefined) return undefined;
      // Runs one second behind the clock: start 100, end 160 and now 130 give 29 of 60. At 100
      // itself the -1 is raised to 0.
      return this.progress(this.now - 1 - startTime, endTime - startTime, '民居');
    }
    if (!type.isJinrongzhongxin()) return undefined;
    const { startTime, endTime } = info as CmdFinancialInfo;
    return this.progress(this.now - startTime, endTime - startTime, '金融中心');
  }

  /**
   * Fills the shared object. 75 of 60 becomes 60 of 60; a total of -5 is logged and becomes 0 of
   * 0; an undefined total leaves the progress without an upper bound.
   */
  private progress(done: number, most: number | undefined, name: string): Progress {
    if (most !== undefined && most < 0) this.warn(`${name}进度 maxProgress < 0: ${most}`);
    const { progressInfo } = this;
    progressInfo.maxProgress = most === undefined ? undefined : Math.max(0, most);
    progressInfo.progress = Math.max(0, Math.min(done, progressInfo.maxProgress ?? done));
    return progressInfo;
  }

  // ---- Claims ----

  /** Soldiers who started in the same second come with one request, but for the first of them. */
  updateBuildSoldier(): void {
    const { AppNetwork } = Game;
    // Here true means free: claim sets productLock to false while a request is out.
    if (!AppNetwork.isCanSendUnimportance() || !Game.ModelMgr.ModelSoldier.productLock) return;
    const together: number[] = [];
    for (const row of this.getTlCmdSodlierBuilding()) {
      const camp = this.getCmdBaseBuildingInfo<CmdCampInfo>(row);
      if (!camp?.tlSoldierId.length) continue;
      const time = this.getSoldierProductTime(camp);
      // An unknown time counts as unfinished; having trained exactly the required seconds counts
      // as finished.
      if (time === undefined || this.trained(camp) < time) continue;
      const baseBuildingId = Number(row.id);
      // Only the latest start is remembered. From a fresh state, camps with starts 500, 500, 700
      // and 500 give three single claims and one batched, the second.
      if (camp.startTime === this.claimedStart) together.push(baseBuildingId);
      else {
        // Must be set before the next camp is compared. It also outlives the pass, so a camp still
        // unclaimed at the next one joins the batch.
        this.claimedStart = camp.startTime;
        Game.CtrlMgr.CtrlPlayer.setListenPropertyKey('fightPower');
        // Spreading false adds nothing, so the request has the field only when isGM is set.
        const request = { baseBuildingId, ...(FW.isGM && { checkParam: this.checkParam(row.id, camp) }) };
        // Not awaited, and the lock isn't looked at again within the loop, so camps with other
        // starts still go out in this pass.
        void claim(() => AppNetwork.sendNow('CmdBaseBuildingProductGetReqMsg', request));
      }
    }
    if (together.length) void this.claimTogether(together);
  }

  private async claimTogether(baseBuildingId: readonly number[]): Promise<void> {
    const answer = await claim(() => Game.AppNetwork.sendNow('CmdBaseBuildingProductBatchGetReqMsg', { baseBuildingId }));
    // Without an answer claimedStart stays as it is, so these camps can be batched again.
    if (!answer) return;
    Game.CtrlMgr.CtrlMainCity.mainCity?.building?.harvests.onCmdBaseBuildingProductGetRspMsg(answer);
    this.claimedStart = undefined;
  }

  private checkParam(id: Id, camp: CmdCampInfo): string {
    // Both numbers are copied out at once, before another call can overwrite the shared object.
    // The assertion relies on the camp's building having its row and type.
    const { maxProgress, progress } = this.getBuildingProgressInfo(id)!;
    this.log(`claim: ${[this.getSoldierProductItemTime(camp), maxProgress, camp.startTime].join(' ')}`);
    const times = `======maxProgress:${maxProgress}====progress:${progress}=====serverTime:${this.now}`;
    return this.getSoldiercheckParam(camp) + times;
  }

  /** What the bank has ready. */
  async getFinancialReward(): Promise<void> {
    const row = this.getFinancialCmdBaseBuilding();
    const info = row && this.getCmdBaseBuildingInfo<CmdFinancialInfo>(row);
    if (!info) return;
    // Supplies whose endTime equals the current second are ready.
    if (info.endTime > this.now) {
      Game.showTip(FW.G_W('补给还未准备好，请耐心等待'));
      return;
    }
    const answer = await Game.AppNetwork.send('CmdFinancialRewardReqMsg', { id: Number(row.id) });
    if (answer?.cmdGoodsList) void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  }
}

/** Until it is answered, nobody claims or recruits soldiers. */
async function claim<A>(send: () => Promise<A>): Promise<A> {
  const { ModelSoldier } = Game.ModelMgr;
  ModelSoldier.productLock = false;
  try {
    // The await matters: with a plain return the finally block would run as soon as the request
    // was sent, not when it is answered.
    return await send();
  } finally {
    // Runs on a rejected request too; otherwise one failure would block all later passes.
    ModelSoldier.productLock = true;
  }
}
