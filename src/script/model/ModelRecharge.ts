import { isGone } from '../../framework/base/destroyable';
import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { EngineUtil } from '../../framework/EngineUtil';
import { FW } from '../../framework/FW';
import type { CmdRecharge, CmdRechargeAccumInfoRspMsg } from '../../netProto/messages';
import { Game } from '../Game';
import type { RechargeFirst } from '../ref/rows/payment';
import { DAY, serverNow } from '../utils/serverCalendar';
import { ModelImpl } from './ModelImpl';

/** The month cards, by their rows in `RefRechargeCardType`. */
export enum EMonthCardType {
  card1 = 2,
  card2,
}

/** A product that the operator sells on this channel. */
export interface Recharge {
  /** As the platform's store knows it. */
  readonly linkId: string;
  /** `id`: the key of its row in `RefPayChannel`. */
  readonly payConfig: { readonly id: number | string; readonly price: string };
}

/** A month card, whichever of the two. */
export type MonthCard = Pick<CmdRecharge, 'cardMonthEndTime' | 'cardMonthTakeTime'>;

/** What the first purchase brings on a day. Days count from 1. */
export interface FirstPayInfo {
  readonly data: RechargeFirst | undefined;
  readonly isHavePay: boolean;
  readonly dayIndex: number;
  readonly nowDay: number;
  readonly isCanDraw: boolean;
  readonly totalDay: number;
}

const FIRST_OFFER = 'goods_6';

/** `activeStatus` of the permanent card. */
enum Permanent {
  none,
  /** The reward for it waits. */
  new,
  active,
}

/** What the player has bought with real money, and what he may buy. */
export class ModelRecharge extends ModelImpl {
  static override readonly __cname: string = 'ModelRecharge';

  static get instance(): ModelRecharge {
    return only(ModelRecharge);
  }

  /** Nothing until it has been loaded. */
  tlRechargeInfo: readonly Recharge[] | undefined;

  private accumInfo: CmdRechargeAccumInfoRspMsg | undefined;

  onExitGame(): void {
    this.accumInfo = undefined;
  }

  getCmdRecharge(): CmdRecharge | undefined {
    return GameCacheMgr.instance.get('CmdRecharge') ?? undefined;
  }

  getTlCmdRecharge(): CmdRecharge[] {
    return GameCacheMgr.instance.getValues('CmdRecharge') ?? [];
  }

  private isSold(): boolean {
    return Game.AppSdk.isShowPayBtn();
  }

  // ---- Products ----

  /** Loads them once. Answers what failed; the next who asks tries again. */
  async loadRecharge<T extends object>(caller?: T, callback?: (this: T) => unknown): Promise<string | undefined> {
    if (this.tlRechargeInfo) return undefined;
    const address = FW.SdkConfig.getIapProduceIdsUrl();
    const list = address ? await askForProducts(address) : undefined;
    // Some proxies answer with a page of their own
    if (!Array.isArray(list)) {
      const failure = address ? FW.G_W('网络略卡,请稍候') : FW.G_W('没有充值连接');
      this.error(failure);
      return failure;
    }
    this.tlRechargeInfo = list.map((entry) => this.readProduct(entry)).filter((entry) => entry !== undefined);
    if (callback && !isGone(caller)) callback.call(caller as T);
    return undefined;
  }

  /** One that can't be read costs no other. */
  private readProduct(entry: Product): Recharge | undefined {
    try {
      const { linkId, payConfig: written } = entry;
      const payConfig = (typeof written === 'string' ? JSON.parse(written) : written) as Recharge['payConfig'];
      // Throws for what is no record
      return 'id' in payConfig ? { ...entry, linkId: String(linkId ?? ''), payConfig } : undefined;
    } catch (error) {
      this.error(`payConfig: ${entry?.linkId}`, error);
      return undefined;
    }
  }

  getRechargeObj(key: number): Recharge | undefined {
    return this.tlRechargeInfo?.find(({ payConfig }) => String(payConfig.id) === String(key));
  }

  getlinkId(key: number): string {
    return this.getRechargeObj(key)?.linkId ?? '';
  }

  /** Whether the store of the device's system sells. */
  get isOpenIap(): boolean {
    const { SdkConfig } = FW;
    if (EngineUtil.onIOS) return SdkConfig.isOpenIosIap();
    return EngineUtil.onAndroid && SdkConfig.isOpenAndroidIap();
  }

  /** Of an offer, by the screen that shows it. */
  getRechargeName(key: string): string | undefined {
    return Game.RefMgr.RefRechargeName.getData(key, false)?.name;
  }

  // ---- Month cards ----

  /** The second card as the first one is read. */
  getCmdRechargeMonthCard2({ cardMonth2EndTime, cardMonth2TakeTime }: CmdRecharge): MonthCard {
    return { cardMonthEndTime: cardMonth2EndTime, cardMonthTakeTime: cardMonth2TakeTime };
  }

  isHaveMonthCardByData(card: MonthCard | undefined): boolean {
    return !!card && serverNow() <= card.cardMonthEndTime;
  }

  isHaveMonthCard1(): boolean {
    return this.isHaveMonthCardByData(this.getCmdRecharge());
  }

  getHaveMonthCard(): boolean {
    return this.isHaveMonthCard1();
  }

  isHaveMonthCard2(): boolean {
    const recharge = this.getCmdRecharge();
    return !!recharge && this.isHaveMonthCardByData(this.getCmdRechargeMonthCard2(recharge));
  }

  isHaveMonthCardAll(): boolean {
    return this.isHaveMonthCard1() && this.isHaveMonthCard2();
  }

  isHaveMonthCardOne(): boolean {
    return this.isHaveMonthCard1() || this.isHaveMonthCard2();
  }

  // ---- The first purchase, which brings something on several days ----

  isHavePay(recharge: CmdRecharge | undefined): boolean {
    return !!recharge && recharge.firstRechargeDayTime > 0;
  }

  hasFirstPay(): boolean {
    return this.isSold() && this.isHavePay(this.getCmdRecharge());
  }

  /** Whether it still has something to give. */
  isHaveFirstPay(): boolean {
    const taken = this.getCmdRecharge()?.firstRechargeDayReward.length;
    const days = Game.RefMgr.RefRechargeFirst.getTlRef().reduce((sum, { data }) => sum + data.dayReward.length, 0);
    return this.isSold() && taken !== undefined && taken < days;
  }

  /** The next day begins with the server's, however late the purchase was. */
  getFirstPayNowDay(): number {
    const first = this.getCmdRecharge()?.firstRechargeDayTime;
    const { ModelTime } = Game.ModelMgr;
    return first ? Math.max(1, 1 + (ModelTime.getNextResetTime() - ModelTime.getNextResetTime(first)) / DAY) : 1;
  }

  /** Whether a day's reward waits. */
  isHasFirstPayToday(): boolean {
    const recharge = this.getCmdRecharge();
    if (!recharge || !this.hasFirstPay()) return false;
    const { firstRechargeDayReward: taken } = recharge;
    const days = firstOffer()?.dayReward.length ?? 0;
    return firstMissing(taken, Math.min(this.getFirstPayNowDay(), days)) !== undefined;
  }

  /** Without a day that of the next reward. The page plays no part. */
  getFirstPayInfo(_page?: number, day?: number): FirstPayInfo | undefined {
    const recharge = this.getCmdRecharge();
    if (!recharge) return undefined;
    const data = firstOffer();
    const totalDay = data?.dayReward.length ?? 0;
    const isHavePay = this.isHavePay(recharge);
    if (!isHavePay) return { data, isHavePay, dayIndex: day || 1, nowDay: 1, isCanDraw: false, totalDay };
    const { firstRechargeDayReward: taken } = recharge;
    const nowDay = this.getFirstPayNowDay();
    const shared = { data, isHavePay, nowDay, totalDay };
    if (day) return { ...shared, dayIndex: day, isCanDraw: day <= nowDay && !taken.includes(day) };
    if (taken.length >= totalDay) return { ...shared, dayIndex: 1, isCanDraw: false };
    const next = firstMissing(taken, nowDay);
    return { ...shared, dayIndex: next ?? nowDay, isCanDraw: next !== undefined };
  }

  // ---- The permanent card, which comes with enough purchases ----

  isPermanentActive(): boolean {
    return (this.getCmdRecharge()?.activeStatus ?? Permanent.none) !== Permanent.none;
  }

  /** How many of its rewards wait. */
  getPremanetGiftRedNum(): number {
    const recharge = this.getCmdRecharge();
    if (!recharge || !this.isSold()) return 0;
    const { activeStatus, dailyRewardStatus } = recharge;
    return (activeStatus === Permanent.new ? 1 : 0) + (activeStatus !== Permanent.none && dailyRewardStatus ? 1 : 0);
  }

  getPermanentInfo() {
    const recharge = this.getCmdRecharge();
    const { RefRechargePermanentGift: table } = Game.RefMgr;
    if (!recharge || !table.getTlRef().length) return undefined;
    const { activeStatus, dailyRewardStatus, days, rechargeAccumNum } = recharge;
    return {
      payLimit: table.setting('payLimit'),
      activeReward: table.setting('activeReward'),
      dailyReward: table.setting('dailyReward'),
      activeCondicion: table.setting('activeCondicion'),
      desc: table.setting('desc'),
      hasActive: activeStatus !== Permanent.none,
      activeStatus,
      dailyRewardStatus,
      days,
      rechargeAccumNum,
    };
  }

  // ---- All that was ever bought ----

  async getRechargeAccumInfo(): Promise<CmdRechargeAccumInfoRspMsg | undefined> {
    this.accumInfo = (await Game.AppNetwork.sendQuiet('CmdRechargeAccumInfoReqMsg', {}, this)) ?? this.accumInfo;
    return this.accumInfo;
  }
}

/** As the operator publishes it. */
interface Product {
  readonly linkId?: string | number | bigint;
  /** As a rule its JSON. */
  readonly payConfig: string | Recharge['payConfig'];
}

function askForProducts(address: string): Promise<Product[] | undefined> {
  const { Http, SdkConfig } = FW;
  const channel = SdkConfig.getSmallChannel() ?? '';
  // The list is the same for all servers
  if (SdkConfig.isMergeBackground()) return Http.get(`${address}${channel}_0.json`);
  return Http.post(address, { serverId: 0, channelKey: channel });
}

const firstOffer = (): FirstPayInfo['data'] => Game.RefMgr.RefRechargeFirst.getData(FIRST_OFFER);

/** The first day until the last one that isn't among those taken. */
function firstMissing(taken: readonly number[], last: number): number | undefined {
  for (let day = 1; day <= last; day++) if (!taken.includes(day)) return day;
  return undefined;
}

export const model = ModelRecharge;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelRecharge: ModelRecharge;
  }
}
