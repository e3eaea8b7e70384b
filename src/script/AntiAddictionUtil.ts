import { clock, storage } from '../engine';
import { BaseImpl } from '../framework/base/BaseImpl';
import { only } from '../framework/base/only';
import { Func } from '../framework/Func';
import { FW } from '../framework/FW';
import type { CmdIdentityCard, CmdUserRecharge } from '../netProto/accounts';
import { Game } from './Game';
import type { AccountAnswer, AccountData, AccountRequestName } from './net/messages';

/** Hours between which minors may not play, and under which keys the device keeps others. */
const NIGHT = { notCanLoginTime1: 22, notCanLoginTime2: 8 };
const KEYS = { notCanLoginTime1: 'antiAddictionNotCanLoginTime1', notCanLoginTime2: 'antiAddictionNotCanLoginTime2' };

/** Seconds that minors may play a day. */
const DAILY_TIME = 5400;
const WEEKEND_TIME = 10_800;

const ADULT = 18;
/** From this age on a minor may pay, so many yuan at once and in a month. */
const PAYING_AGE = 8;
const MOST_AT_ONCE = 50;
const MOST_A_MONTH = 200;
const NO_CAP = -1;

/** Milliseconds between two looks at how long the player has been in the game. */
const UPDATE_INTERVAL = 60_000;

/**
 * Protects minors where the channel asks for it: whoever hasn't shown that he is an adult may neither play at night nor for
 * long, and may pay little or nothing. The account server knows the player's papers, and counts time and payments.
 */
export class AntiAddictionUtil extends BaseImpl {
  static override readonly __cname: string = 'AntiAddictionUtil';

  static get instance(): AntiAddictionUtil {
    return only(AntiAddictionUtil);
  }

  static notCanLoginTime1 = NIGHT.notCanLoginTime1;
  static notCanLoginTime2 = NIGHT.notCanLoginTime2;
  private static hasReadHours = false;

  /** In this login the player has shown his papers, or has chosen not to. */
  isAntiAddictionOK = false;
  /** Yuan, as the account server counts them for the month. */
  rechargeTotal = 0;

  private card: CmdIdentityCard | undefined;
  private played: { userId?: bigint; seconds: number } = { seconds: 0 };

  // ---- The player ----

  get cmdIdentityCard(): CmdIdentityCard | undefined {
    return this.card;
  }
  set cmdIdentityCard(card: CmdIdentityCard | undefined) {
    this.card = card;
    if (card) this.onlineTime = card.onlineTime;
  }

  /** Seconds that the account has been played today. */
  get onlineTime(): number {
    return this.played.userId === this.userId ? this.played.seconds : 0;
  }
  set onlineTime(seconds: number) {
    this.played = { userId: this.userId, seconds };
  }

  private get userId(): bigint | undefined {
    return Game.ModelMgr.ModelServer.cmdUser?.id;
  }

  /** Seconds, also before the player is in the game. */
  private get serverTime(): number | undefined {
    return Game.ModelMgr.ModelTime.serverTime ?? Game.AppNetwork.serverTime;
  }

  /** Milliseconds, by the device's clock if need be. */
  private get now(): number {
    return this.serverTime === undefined ? Date.now() : this.serverTime * 1000;
  }

  isNeedAntiAddiction(): boolean {
    return Game.AppSdk.sdk.isNeedAntiAddiction();
  }

  /** Somebody else's service checks the papers. */
  isOtherAntiAddiction(): boolean {
    return Game.AppSdk.sdk.isOtherAntiAddiction();
  }

  isHadCheckAntiAddiction(): boolean {
    return !!this.card?.identity;
  }

  /** Whether the player is known to be so many years old. */
  isUserTimeOK(years: number): boolean {
    return !!this.card && Func.isTimeOK(this.card.birthTime * 1000, years, this.now);
  }

  private get isAdult(): boolean {
    return this.isHadCheckAntiAddiction() && this.isUserTimeOK(ADULT);
  }

  /** Asks who the player is. */
  showAntiAddiction(): void {
    if (this.isNeedAntiAddiction() && !Game.AppSdk.sdk.showAntiAddiction()) void Game.CtrlMgr.CtrlLogin.showPanelAntiAddiction();
  }

  /** Completes with null, or with the failure. */
  async checkUserIdentityCard(identity: string, name: string): Promise<string | null> {
    const verify = this.isOtherAntiAddiction();
    const answer = await this.ask('CmdUserIdentityCardUpadateReqMsg', { identity, name, verify });
    if (!answer?.success || !answer.cmdIdentityCard) {
      Game.showTip(FW.G_W('请输入正确的身份证和名字'));
      return 'fail, checkUserIdentityCard';
    }
    this.cmdIdentityCard = answer.cmdIdentityCard;
    Game.showTip(FW.G_W('验证成功'));
    return null;
  }

  /** Asks the account server about the player. What comes when another account is logged in counts for nothing. */
  private async ask<N extends AccountRequestName>(
    name: N,
    data?: Omit<AccountData<N>, 'userId'>,
  ): Promise<AccountAnswer<N> | undefined> {
    const { userId } = this;
    const answer = await Game.AppNetwork.sendHttp(name, { ...data, userId } as AccountData<N>);
    return userId === this.userId ? answer : undefined;
  }

  // ---- When he may play ----

  /** Tells the player why not. */
  antiAddictionCanLogin(): boolean {
    const refusal = this.refusal;
    if (refusal) Game.showTip(refusal);
    return !refusal;
  }

  /** Why the player may not play now. */
  private get refusal(): string | undefined {
    if (!this.isNeedAntiAddiction() || this.isAdult) return undefined;
    return this.isAntiAddictionCanLoginTime() ?? this.isAntiAddictionCanLoginOnlineTime();
  }

  /** Answers a text when minors may not play at a time, in milliseconds. */
  isAntiAddictionCanLoginTime(time?: number): string | undefined {
    this.initNotCanLoginTime();
    const { notCanLoginTime1: start, notCanLoginTime2: end } = AntiAddictionUtil;
    const hour = new Date(time ?? this.now).getHours();
    const isForbidden = end < start ? hour >= start || hour < end : hour >= start && hour < end;
    return isForbidden ? FW.G_W('防沉迷规则,晚间22:00到早上8:00禁止登录游戏') : undefined;
  }

  /** Answers a text when a minor has played long enough today. */
  isAntiAddictionCanLoginOnlineTime(): string | undefined {
    if (this.serverTime === undefined) return undefined;
    const isWeekend = [0, 6].includes(new Date(this.serverTime * 1000).getDay());
    if (this.onlineTime <= (isWeekend ? WEEKEND_TIME : DAILY_TIME)) return undefined;
    if (isWeekend) return FW.G_W('防沉迷规则,周末每日累计游戏时长不可超过3小时');
    return FW.G_W('防沉迷规则,每日累计游戏时长不可超过1.5小时');
  }

  /** Shuts the game for whoever may not play any longer. */
  checkAndShowPanelAntiAddictionTip(): string | undefined {
    if (!this.isNeedAntiAddiction()) return undefined;
    const tip = this.refusal;
    if (tip) Game.CtrlMgr.CtrlLogin.showPanelAntiAddictionTip({ tip });
    else Game.CtrlMgr.CtrlLogin.removePanelAntiAddictionTip();
    return tip;
  }

  // ---- The hours of the night ----

  setNotCanLoginTime1(hour: number | undefined): void {
    this.setHour('notCanLoginTime1', hour);
  }

  setNotCanLoginTime2(hour: number | undefined): void {
    this.setHour('notCanLoginTime2', hour);
  }

  private setHour(end: keyof typeof KEYS, hour: number | undefined): void {
    if (hour === undefined) return;
    this.warn(`${KEYS[end]}: ${hour}`);
    AntiAddictionUtil[end] = hour;
    storage.set(KEYS[end], String(hour));
  }

  /** Takes the hours that the device has kept, once. */
  initNotCanLoginTime(): void {
    if (AntiAddictionUtil.hasReadHours) return;
    AntiAddictionUtil.hasReadHours = true;
    const notCanLoginTime1 = Func.toNum(storage.get(KEYS.notCanLoginTime1));
    const notCanLoginTime2 = Func.toNum(storage.get(KEYS.notCanLoginTime2));
    if (notCanLoginTime1 !== undefined && notCanLoginTime2 !== undefined)
      Object.assign(AntiAddictionUtil, { notCanLoginTime1, notCanLoginTime2 });
  }

  removeNotCanLoginTime(): void {
    Object.assign(AntiAddictionUtil, NIGHT);
    for (const key of Object.values(KEYS)) storage.remove(key);
  }

  // ---- How long he has played ----

  /** Milliseconds between two updates. */
  startUserOnlineUpadate(interval = UPDATE_INTERVAL): void {
    if (this.isNeedAntiAddiction()) clock.loop(interval, this, this.userOnlineUpadate);
  }

  stoptUserOnlineUpadate(): void {
    clock.clear(this, this.userOnlineUpadate);
  }

  async userOnlineUpadate(): Promise<void> {
    if (!this.isNeedAntiAddiction() || this.userId === undefined || !Game.AppNetwork.isCanSendUnimportance()) return;
    const answer = await this.ask('CmdUserOnlineUpadateReqMsg');
    if (!answer) return;
    this.onlineTime = answer.onlineTime;
    this.warn(`onlineTime: ${answer.onlineTime}`);
    this.checkAndShowPanelAntiAddictionTip();
  }

  // ---- What he may pay ----

  getPayMaxOneTime(): number {
    return MOST_AT_ONCE;
  }

  /** Yuan that the player may pay in a month: 0 when this amount is forbidden, of which he is told, and -1 for no limit. */
  antiAddictionCanPayMax(amount: number): number {
    if (!this.isNeedAntiAddiction() || this.isAdult) return NO_CAP;
    const refusal = this.payRefusal(amount);
    if (refusal) Game.showTip(refusal);
    return refusal ? 0 : MOST_A_MONTH;
  }

  private payRefusal(amount: number): string | undefined {
    if (!this.isHadCheckAntiAddiction()) return FW.G_W('防沉迷规则,没实名认证,不能充值');
    if (!this.isUserTimeOK(PAYING_AGE)) return FW.G_W('防沉迷规则,年龄少于8岁,不能充值');
    return amount > MOST_AT_ONCE ? FW.G_W('防沉迷规则,8到18岁单次最多50元') : undefined;
  }

  /** What has been paid this month may reach the cap; only then the next payment is refused. */
  async antiAddictionCanPay(amount: number): Promise<boolean> {
    const cap = this.antiAddictionCanPayMax(amount);
    if (cap <= 0) return cap === NO_CAP;
    const recharge = await this.userRechargeInfoReqMsg();
    if (!recharge) Game.showTip(FW.G_W('获取充值数据异常'));
    else if (recharge.rechargeTotal >= cap) Game.showTip(FW.G_W('防沉迷规则,8到18岁每月最多{0}元', cap));
    else return true;
    return false;
  }

  async userRechargeInfoReqMsg(): Promise<CmdUserRecharge | undefined> {
    const recharge = (await this.ask('CmdUserRechargeInfoReqMsg'))?.cmdUserRecharge ?? undefined;
    if (recharge) this.rechargeTotal = recharge.rechargeTotal;
    return recharge;
  }
}
