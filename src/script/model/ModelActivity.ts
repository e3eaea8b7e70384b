/* oxlint-disable typescript/no-unsafe-declaration-merging -- the constructor takes over what the themes have */
import { storage } from '../../engine';
import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { TDic } from '../../framework/collection/TDic';
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type {
  CmdActivitySimple,
  CmdActivityTreasureInfoRspMsg,
  CmdBasePlayer,
  CmdGameActivity,
  CmdRechargeAccumInfoRspMsg,
} from '../../netProto/messages';
import type { Component, Loader } from '../../uikit';
import { RedDotType } from '../controller/redDot/RedDotType';
import { Game } from '../Game';
import { RefGame } from '../ref/RefGame';
import { DAY, NO_DAY, dayMark, isToday, midnight, serverNow, wallClock, weekday } from '../utils/serverCalendar';
import { runOf } from './activity/week';
import * as festivals from './activity/festivals';
import * as halloween from './activity/halloween';
import * as list from './activity/list';
import { ModelImpl } from './ModelImpl';

const themes = { ...festivals, ...halloween, ...list };
type Themes = typeof themes;

/** The screen of activities that last for a time, among those of `RefActivityTypeTab`. */
const LIMITED = 3;
/** Such as are no use where nothing is sold. */
const PAID: readonly number[] = [CmdActivityTypeEnum.recharge_seven, CmdActivityTypeEnum.selected_giftbag];
/** As dates count the days of a week. */
const TUESDAY = 2;

/** Days of the spring festival on which a part of it begins and ends, counted from its start. */
interface FestivalPart {
  readonly key: string;
  readonly startTime: number;
  readonly endTime: number;
}

/** Days of a week that follow each other: in milliseconds, and as texts of their dates. */
export interface DaysRun {
  readonly timeStart: number;
  readonly timeEnd: number;
  readonly strTimeStart: string;
  readonly strTimeEnd: string;
}

/** Invitations that the player has shared, and his rewards for them. */
export interface ShareCount {
  readonly shareTimes: number;
  readonly shareRewardTimes: number;
  readonly shareLastTime: number;
}

/** What the server's players choose the time of. */
export type VotedKind = 'capital' | 'treasure';
const VOTES = {
  capital: { badge: RedDotType.RDActivityWicketCapital, tab: 'TabCapital' },
  treasure: { badge: RedDotType.RDActivityWicketTreasure, tab: 'TabDragonTreasure' },
} as const;

type VoteTab = (typeof VOTES)[VotedKind]['tab'];

/** Which activities the server has, and what is open to the player now. */
export class ModelActivity extends ModelImpl {
  static override readonly __cname: string = 'ModelActivity';

  static get instance(): ModelActivity {
    return only(ModelActivity);
  }

  /** Those for newcomers that he takes part in. */
  cmdGameActivity: CmdGameActivity | undefined;
  /** The race of new servers runs. */
  isOpenNewServerFight = false;
  /** He has seen the badge of the packs for VIPs. */
  isReadrdVipGift = false;

  /** What is waited for to begin or end. */
  readonly awaited: festivals.Awaited = new Map();
  /** Settings of Halloween, by their keys. */
  readonly halloween = this.asks(halloween.askSettings);
  /** Heaps of its rubbish that have no place in the city yet. */
  heaps = 0;
  /** The server is being told where they lie. */
  isPlacingHeaps = false;

  private readonly springParts = this.asks(async () => {
    const festival = this.getCmdAcivityByType(CmdActivityTypeEnum.spring_festival);
    const tables = festival && (await this.getActivityTables(festival.id, ['springFestivalTagTime']));
    return tables?.getData<FestivalPart>('springFestivalTagTime', 'key');
  });

  private readonly totalRecharge = this.asks<Partial<CmdRechargeAccumInfoRspMsg>>(async () =>
    Game.AppSdk.isShowPayBtn() ? Game.AppNetwork.sendQuiet('CmdRechargeAccumInfoReqMsg', {}, this) : undefined,
  );

  constructor() {
    super();
    Object.assign(this, themes);
  }

  async onEnterGame(): Promise<void> {
    this.isReadrdVipGift = false;
    this.clearActivityOpenTimer();
    this.heaps = 0;
    await this.checkOpenTotalRecharge();
  }

  onExitGame(): void {
    this.clearActivityOpenTimer();
  }

  get tlCmdActivity(): CmdActivitySimple[] {
    return GameCacheMgr.instance.getValues('CmdActivitySimple') ?? [];
  }

  // ---- What lasts for a time ----

  /** Whether the screen of such activities has anything to show. */
  isHaveActivity2(): boolean {
    if (Game.ModelMgr.ModelHeroLimitTimeRecruit.checkIsOpen()) return true;
    const now = serverNow();
    const isSold = Game.AppSdk.isShowPayBtn();
    return Game.RefMgr.RefActivityTypeTab.getTlRef().some(
      ({ data: { tab, type } }) =>
        tab === LIMITED &&
        (isSold || !PAID.includes(type)) &&
        this.ofType(type).some(({ cmdActivityTime: { startTime, endTime } }) => startTime <= now && now <= endTime),
    );
  }

  /** Whether the pack is offered that the server has chosen for the player. */
  checkRecommendLimit(): boolean {
    const activity = this.ofType(CmdActivityTypeEnum.recommend_limit)[0];
    if (!activity?.showByPlayer) return false;
    const { startTime, endTime } = activity.cmdActivityTime;
    const now = serverNow();
    return startTime < now && now < endTime;
  }

  /** Of those that offer stamina now the one that began first. */
  getActivityStaminaGift(): CmdActivitySimple | undefined {
    return this.tlCmdActivity
      .filter((each) => each.staminaRechargeJson && this.isActivityTlTimeOpen(each))
      .reduce<CmdActivitySimple | undefined>(
        (first, each) => (first && first.cmdActivityTime.startTime <= each.cmdActivityTime.startTime ? first : each),
        undefined,
      );
  }

  async getRefActivityLimitTime(): Promise<void> {
    if (this.checkSpringFestivalBtn()) await this.springParts.get();
  }

  /** Parts of the spring festival, by their keys. */
  get refActivityLimitTime(): TDic<FestivalPart> | undefined {
    return this.springParts.told;
  }

  // ---- Days, from 1, Monday, to 7 ----

  /** A day as dates count it, which begin with 0, Sunday. */
  getRefDay(day: number): number {
    return day <= 0 ? day + 7 : day;
  }

  checkIsOpen(days: readonly number[] | undefined): boolean {
    return !!days?.includes(weekday());
  }

  getTimeStartEnd(days: readonly number[] | undefined): DaysRun {
    if (!days?.length) return { timeStart: 0, timeEnd: 0, strTimeStart: '', strTimeEnd: '' };
    const { start, end } = runOf(days);
    const [timeStart, timeEnd] = [start * 1000, end * 1000];
    const [strTimeStart, strTimeEnd] = [TimeUtil.time2String2Year(timeStart), TimeUtil.time2String2Year(timeEnd)];
    return { timeStart, timeEnd, strTimeStart, strTimeEnd };
  }

  /** When the day begins that lies so many days after a time, or the one after it. In seconds. */
  getTargetTime(start: number, days: number, nextDay = false): number {
    return midnight(start) + (days + (nextDay ? 1 : 0)) * DAY;
  }

  // ---- Rewards for all that was ever bought ----

  /** Whether any is left. */
  async checkOpenTotalRecharge(): Promise<boolean> {
    await this.totalRecharge.get();
    return Game.AppSdk.isShowPayBtn() && this.isOpenTotalRecharge();
  }

  setDataTotalRecharge(told: CmdRechargeAccumInfoRspMsg | undefined): void {
    this.totalRecharge.told = told;
  }

  /** After a reward was taken. */
  updateDataTotalRecharge(told: Pick<CmdRechargeAccumInfoRspMsg, 'tlId'> | undefined): void {
    const { totalRecharge } = this;
    if (told && totalRecharge.told) totalRecharge.told = { ...totalRecharge.told, tlId: told.tlId };
  }

  isOpenTotalRecharge(): boolean {
    const { told } = this.totalRecharge;
    const taken = told?.tlId?.length ?? 0;
    return !!told && (!taken || Game.RefMgr.RefRechargeAccum.getTlRef().length > taken);
  }

  // ---- Packs for VIPs ----

  isShowVipGift(): boolean {
    return !FW.SdkConfig.isCloseVIPPkg() && !!GameCacheMgr.instance.get('CmdShopVipExclusive')?.isShow;
  }

  getRDVIPGiftUIUp(): boolean {
    return (
      Game.AppSdk.isShowPayBtn() &&
      this.isOpenTotalRecharge() &&
      this.isShowVipGift() &&
      Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDVIPExclusive).getIsActive() &&
      !this.isReadrdVipGift
    );
  }

  setRDVIPGiftReadrd(isRead: boolean): void {
    this.isReadrdVipGift = isRead;
  }

  // ---- Votes on the time of battles ----

  /** Whether the player may vote at his level. */
  checkOpenTimeMyCan(): boolean {
    const level = Game.RefMgr.RefWicketConfig.setting('openLevel', false);
    return !level || level <= Number(Game.ModelMgr.ModelPlayer.getPropertyByKey(RefGame.keyLevel));
  }

  checkOpenTimeCanSel(kind: VotedKind): boolean {
    return Game.ModelMgr.ModelRedDot.getRD(VOTES[kind].badge).getIsActive();
  }

  checkOpenTime_capital(): VoteTab | undefined {
    return this.checkOpenTimeCanSel('capital') ? VOTES.capital.tab : undefined;
  }

  checkOpenTime_treasure(): VoteTab | undefined {
    return this.checkOpenTimeCanSel('treasure') ? VOTES.treasure.tab : undefined;
  }

  /** The page with a vote that waits for the player. */
  getOpenTimeTab(): VoteTab | undefined {
    return this.checkOpenTimeMyCan() ? (this.checkOpenTime_capital() ?? this.checkOpenTime_treasure()) : undefined;
  }

  isHaveOpenTime(): boolean {
    return !!this.getOpenTimeTab();
  }

  /** Whether players fight for the dragon's treasure now. */
  async isOpenDaragonTreasure(): Promise<boolean> {
    const told = await Game.AppNetwork.sendQuiet('CmdActivityTreasureInfoReqMsg', {}, this);
    if (!told) return false;
    Game.ModelMgr.ModelActivityOpenTime.checkOpenTimeNew_treasure(told);
    return isTreasureDay(told) && isTreasureHour();
  }

  // ---- Newcomers ----

  checkActivityNewServerFight(): boolean {
    const { RefTaskPrepareConfig } = Game.RefMgr;
    const days = RefTaskPrepareConfig.setting('periodDays') ?? 0;
    const periods = RefTaskPrepareConfig.setting('periodTotal') ?? 0;
    return this.isOpenNewServerFight && serverNow() < Game.ModelMgr.ModelTime.startDate + days * periods * DAY;
  }

  checkShowStartWelfareOnCalendar(): boolean {
    const { ModelFunctionLimit, ModelTime } = Game.ModelMgr;
    if (!Game.RefMgr.RefFunctionLimit.getData('start_welfare', false)) return true;
    const firstDay = ModelFunctionLimit.getFunctionLimitValueByType('start_welfare', 'serverStartDate') ?? 0;
    const age = Math.trunc((serverNow() - ModelTime.startDate) / DAY);
    const isLate = age === firstDay - 1 && wallClock().getUTCDay() === TUESDAY;
    return !isLate && ModelFunctionLimit.isFunctionLimitByKey('start_welfare');
  }

  checkIsOpenStartWelfare(): boolean {
    const days = Game.RefMgr.RefStartWelfareConfig.setting('startWelfareOpenDay');
    return !!days?.includes(wallClock().getUTCDay()) && this.checkShowStartWelfareOnCalendar();
  }

  // ---- Invitations ----

  isOpenConvene(): boolean {
    return Game.AppSdk.isOpenActivityConvene();
  }

  /** Seconds until an invitation brings a reward again; 0 when one can be had, -1 when no more are left today. */
  getConveneCD({ shareTimes, shareRewardTimes, shareLastTime }: ShareCount): number {
    const { RefShareConfig } = Game.RefMgr;
    const limit = RefShareConfig.setting('shareRewardLimit') ?? 0;
    if (shareRewardTimes < Math.min(shareTimes, limit)) return 0;
    if (shareRewardTimes >= limit) return -1;
    if (shareRewardTimes <= 0) return 0;
    const interval = RefShareConfig.setting('shareIntervalTime') ?? 0;
    return Math.max(0, interval - Math.max(0, serverNow() - shareLastTime));
  }

  // ---- The tips of the commander, which the player may close for a day ----

  private get tipsEntry(): string {
    return `_commanderTips_${Game.ModelMgr.ModelPlayer.getCmdPlayer()?.id}`;
  }

  get isCloseCommanderTips(): boolean {
    return storage.get(this.tipsEntry) === dayMark();
  }
  set isCloseCommanderTips(isClosed: boolean) {
    storage.set(this.tipsEntry, isClosed ? dayMark() : NO_DAY);
  }

  // ---- Views ----

  loadComOfficerIcon(view: Component<OfficerView> | undefined, officer: { readonly icon: string } | undefined): void {
    if (view && officer) view.tm('icon').url = RefGame.urlOf(officer.icon);
  }

  loadComOfficerIconById(view: Component<OfficerView> | undefined, id: number): void {
    this.loadComOfficerIcon(view, Game.RefMgr.RefCapitalOfficer.getData(id));
  }

  /** An empty place without a player. */
  loadPlayer(view: Component | undefined, record: { readonly cmdBasePlayer: CmdBasePlayer | null } | undefined): void {
    if (view) Game.CtrlMgr.CtrlCommon.loadPlayer(view, record?.cmdBasePlayer ?? undefined);
  }
}

export interface ModelActivity extends Themes {}

interface OfficerView {
  children: { icon: Loader };
  controllers: object;
  moves: string;
}

function isTreasureDay({ cmdActivityTime, end, vote }: CmdActivityTreasureInfoRspMsg): boolean {
  const { startTime, endTime } = cmdActivityTime;
  return !vote && !end && !!startTime && !!endTime && isToday(startTime);
}

/** Those hours are the server's. */
function isTreasureHour(): boolean {
  const [begin, end] = Game.ModelMgr.ModelActivityOpenTime.getTreasureTime();
  return begin <= serverNow() && serverNow() < end;
}

export const model = ModelActivity;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelActivity: ModelActivity;
  }
}
