import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { EngineUtil } from '../../framework/EngineUtil';
import type { CmdRechargeBargainRecommendGift } from '../../netProto/messages';
import { Game } from '../Game';
import type { Answer } from '../net/messages';
import type { Offer } from '../ref/rows/shop';
import { openingAt } from '../ref/shopHours';
import type { Opening } from '../ref/shopHours';
import { DAY, NO_DAY, dayMark, isToday, midnight, serverNow } from '../utils/serverCalendar';
import { ModelImpl } from './ModelImpl';
import type { MonthCard } from './ModelRecharge';

const EVERY_DAY = '_everydayBuyDay_';
/** `type` of packs that are offered for a time. */
const LIMITED = 1;
/** `id` while no pack for a level is offered. */
const NO_PACK = -1;

/** In place of the end of packs that wait in the shop for good: no window comes up for them. */
export const ENDLESS = -1;
export const isOffered = (end: number): boolean => end === ENDLESS || end > serverNow();

type Gift = CmdRechargeBargainRecommendGift;

/** Which offers of the shop the player is shown now. */
export class ModelShop extends ModelImpl {
  static override readonly __cname: string = 'ModelShop';

  static get instance(): ModelShop {
    return only(ModelShop);
  }

  /** Packs show what was in them once they are paid; a page that does so itself switches it off. */
  isShowTaxPaySucceed = true;
  /** Packs of taxes, as their page has got them. */
  rechargeTax: unknown;

  onExitInApp(): void {
    this.rechargeTax = undefined;
  }

  private isSold(): boolean {
    return Game.AppSdk.isShowPayBtn();
  }

  // ---- Goods for diamonds ----

  /** The first offer that has an item, or the first that has enough of it, or else the largest. */
  getShopRefDataByRefId(refId: number, count?: number): Offer | undefined {
    const offers = Game.RefMgr.RefShopDiamond.getTlRef()
      .map(({ data }) => data)
      .filter(({ goods }) => goods[0]?.refId === refId);
    if (!count) return offers[0];
    const sizeOf = ({ goods }: Offer): number => goods[0]!.number;
    const largest = Math.max(...offers.map(sizeOf));
    return offers.find((offer) => sizeOf(offer) >= Math.min(count, largest));
  }

  /** By the row of the offer. */
  sendBuyShopItem(refId: number, number: number): Promise<Answer<'CmdShopDiamondBuyReqMsg'> | undefined> {
    return Game.AppNetwork.send('CmdShopDiamondBuyReqMsg', { refId, number });
  }

  // ---- The shop that opens some times a day ----

  /** Its present or its next opening, in seconds. */
  initTabLimitTimeShopDate(): Opening {
    const { RefShopConfig } = Game.RefMgr;
    return openingAt(serverNow(), midnight(), {
      first: RefShopConfig.setting('timeLimitShopFristOpenTime') ?? 0,
      interval: RefShopConfig.setting('timeLimitShopIntervalTime') ?? 0,
      length: RefShopConfig.setting('timeLimitShopContinueTime') ?? 0,
    });
  }

  isOpenTabLimitTimeShop(): boolean {
    const { startTime, endTime } = this.initTabLimitTimeShopDate();
    const now = serverNow();
    return startTime < now && now < endTime;
  }

  // ---- Month card ----

  getMonthCardRed(): boolean {
    return this.getMonthCardRedByData(Game.ModelMgr.ModelRecharge.getCmdRecharge());
  }

  /** Whether the day's reward of a card waits. */
  getMonthCardRedByData(card: MonthCard | undefined): boolean {
    return !!card && serverNow() <= card.cardMonthEndTime && !isToday(card.cardMonthTakeTime);
  }

  // ---- The tip about the day's purchases, which the player may close until tomorrow ----

  get isCloseEveryDayBuyTips(): boolean {
    return Game.ModelMgr.ModelLocalGameCache.getLocalGameCache(EVERY_DAY) === dayMark();
  }
  set isCloseEveryDayBuyTips(isClosed: boolean) {
    void Game.ModelMgr.ModelLocalGameCache.saveLocalGameCache(EVERY_DAY, isClosed ? dayMark() : NO_DAY);
  }

  isShowPanelEverydayBuy(): boolean {
    return this.isSold() && !this.isCloseEveryDayBuyTips;
  }

  // ---- Packs for a time ----

  checkRecharLevel(): boolean {
    const pack = GameCacheMgr.instance.get('CmdRechargeLevel');
    return this.isSold() && !!pack && pack.id !== NO_PACK && pack.buyLimitTime > serverNow();
  }

  /** Those that a button of their own leads to, or the shop. */
  hasLevelPack(): boolean {
    const pack = GameCacheMgr.instance.get('CmdRechargeLevel');
    return this.isSold() && !!pack && pack.id !== NO_PACK && isOffered(pack.buyLimitTime);
  }

  hasParts(): boolean {
    const pack = GameCacheMgr.instance.get('CmdRechargeSoldierCompoment');
    return this.isSold() && !!pack && pack.id > 0 && isOffered(pack.buyLimitTime);
  }

  hasSkills(): boolean {
    const { heroSkillOpenTime = 0, heroSkillTime = 0 } = Game.ModelMgr.ModelRecharge.getCmdRecharge() ?? {};
    return this.isShowHeroSkillGift() || (this.isSold() && heroSkillOpenTime === ENDLESS && !heroSkillTime);
  }

  isShowHeroGift(): boolean {
    const pack = GameCacheMgr.instance.get('CmdGiftBag');
    if (!pack || !this.isSold()) return false;
    const { heroGiftId, heroGiftIsShow, heroGiftTime } = pack;
    // Some never end
    return heroGiftId > 0 ? heroGiftTime < 0 || heroGiftTime >= serverNow() : heroGiftIsShow;
  }

  isShowSoldierGift(): boolean {
    const pack = GameCacheMgr.instance.get('CmdRechargeSoldierCompoment');
    return this.isSold() && !!pack && pack.id > 0 && serverNow() <= pack.buyLimitTime;
  }

  /** 0 when it isn't offered. */
  getHeroSkillGiftEndTime(): number {
    const { heroSkillOpenTime = 0, heroSkillTime = 0 } = Game.ModelMgr.ModelRecharge.getCmdRecharge() ?? {};
    if (heroSkillTime || heroSkillOpenTime <= 0) return 0;
    return heroSkillOpenTime + (Game.RefMgr.RefHeroConfig.setting('heroSkillTime') ?? 0);
  }

  isShowHeroSkillGift(): boolean {
    return this.isSold() && this.getHeroSkillGiftEndTime() > serverNow();
  }

  // ---- Packs that the server chooses for the player ----

  private get offersSpecials(): boolean {
    return !(EngineUtil.onMiniGame && EngineUtil.onIOS);
  }

  isShowSpecialGift(): boolean {
    return this.offersSpecials && this.isSold();
  }

  /** Until when one of a limited time is offered, in seconds. */
  getSpecialGiftEndTime({ refId, time }: Pick<Gift, 'refId' | 'time'>): number {
    const isOfDay = Game.RefMgr.RefRechargeBargainGift.getData(refId, false)?.recommend === 0;
    return isOfDay ? Game.ModelMgr.ModelTime.getNextResetTime(time) : time + DAY;
  }

  /** Those that can still be bought, and whether they have been presented. */
  limitedGifts(isClosed: boolean): Gift[] {
    const gifts = GameCacheMgr.instance.get('CmdRechargeBargainRecommend')?.tlCmdRechargeBargainRecommendGift ?? [];
    return gifts.filter((gift) => {
      const times = Game.RefMgr.RefRechargeBargainGift.getData(gift.refId, false)?.times ?? 0;
      const isOffered = gift.type === LIMITED && gift.buyTimes < times && this.getSpecialGiftEndTime(gift) > serverNow();
      return isOffered && (gift.close !== 0) === isClosed;
    });
  }

  isShowLimitSpecialGift(): boolean {
    return this.offersSpecials && this.limitedGifts(true).length > 0;
  }

  /** When the last of them ends; 0 without any. */
  limitSpecialGiftMaxTime(): number {
    return Math.max(0, ...this.limitedGifts(true).map((gift) => this.getSpecialGiftEndTime(gift)));
  }

  /** Those whose popups come next. */
  checkPushSpecialGift(): number[] {
    return this.limitedGifts(false).map(({ refId }) => refId);
  }

  /** Whether a lack of this item makes the server offer a pack. */
  isPushId(refId: number): boolean {
    return Game.RefMgr.RefRechargeBargainRecommend.getTlRef().some(({ data }) =>
      data.condition.some(({ refIdList, type }) => type === 'unenough' && refIdList.includes(refId)),
    );
  }

  async sendRechargeBargainGiftUnenough(refId: number): Promise<void> {
    if (this.isPushId(refId)) await Game.AppNetwork.sendQuiet('CmdRechargeBargainGiftUnenoughReqMsg', { tlRefId: [refId] }, this);
  }
}

export const model = ModelShop;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelShop: ModelShop;
  }
}
