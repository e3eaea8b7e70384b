/*
 * Shows one technology of the league and takes gifts of gold or diamonds for it. `record` holds
 * its state; answers from the server replace it, and `updateView` then draws everything again. The
 * member's own counts lie in ModelLeague, which the trees fill as well. Drawing a full technology
 * also asks the server to raise it, and countdowns ask again when a time is up. Without a record
 * the technology is locked and drawn as level 0.
 */
import { clock } from '../../engine';
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdLeagueTechType } from '../../netProto/CmdInterface';
import type { CmdLeagueMemberTechInfo, CmdLeagueTechInfo } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { closedTo, hasGold, isSlow } from '../../script/ref/leagueGifts';
import type { Closed } from '../../script/ref/leagueGifts';
import type { LeagueTech, LeagueTechLevel } from '../../script/ref/rows/league';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import { followLeague } from '../followLeague';
import { effectText } from './effects';
import { showTechnology } from './showTechnology';

/** Milliseconds between two questions whether a full technology rises. */
const PAUSE = 1000;

/**
 * Counts as long as the server hasn't told the member's own numbers: no times left and nothing
 * given.
 */
const NOBODY: CmdLeagueMemberTechInfo = { restTimes: 0, todayContribution: 0, diamondContributeTimes: 0, refreshTime: 0 };

interface Given {
  /** Its id alone where the league hasn't opened it. */
  readonly given: CmdLeagueTechInfo | number;
  readonly kind: CmdLeagueTechType;
}

/** One technology of the league: members give to it here until its level rises. */
export class PanelLeagueDetailTech extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueDetailTech';
  override isIgnorePanel = true;

  private technology!: LeagueTech;
  /** Of its tree. */
  private kind!: CmdLeagueTechType;
  /** Missing as long as the league hasn't opened it. */
  private record: CmdLeagueTechInfo | undefined;
  /**
   * So early that the first request is never held back by the pause.
   */
  private asked = -Infinity;

  getPoolUrl() {
    return 'ui://league/组件_联盟_科技详细信息' as const;
  }

  init({ given, kind }: Given): void {
    const { com } = this;
    this.kind = kind;
    this.record = typeof given === 'number' ? undefined : given;
    // Has to be set before the lines below, as `isSlow` and `updateView` read it.
    this.technology = Game.RefMgr.RefLeagueTech.getData(typeof given === 'number' ? given : given.techId)!;
    com.tmc('是否解锁').isOn = !!this.record;
    com.tmc('快速作战').isOn = this.isSlow;
    com.tm('文本_快速作战提示').fill({ time: Game.RefMgr.RefLeagueConfig.setting('battleSpeedTechContributeRefreshTime') ?? 0 });
    com.tm('按钮_前往').setClick(this, this.closePanel);
    com.tm('按钮_推荐').setClick(this, this.onSetRecommend);
    com.tm('按钮_钻石捐献').setClick(this, this.onDonateByDiamond);
    com.tm('按钮_金币捐献').setClick(this, this.onDonateByGold);
    this.updateView();
    followLeague(this, this.renew);
    // Contribution is counted by the day, so the numbers shown are out of date when a new one
    // begins.
    Game.addListener(EventCenterEventType.theNextDay, this, this.renew);
  }

  /** Others have given, too, or the player can give again. */
  private async renew(): Promise<void> {
    const { id } = this.technology;
    const answer = await Game.AppNetwork.sendQuiet('CmdLeagueTechListReqMsg', { cmdLeagueTechType: this.kind }, this);
    const record = answer?.tlCmdLeagueTechInfo.find(({ techId }) => techId === id);
    // The answer may be missing or lack this technology. A panel opened for a locked one also
    // stays as it is, because 是否解锁 is set in `init` alone and the view would be half changed.
    if (!record || !this.record) return;
    Game.ModelMgr.ModelLeague.cmdLeagueMemberTechInfo = answer!.cmdLeagueMemberTechInfo;
    this.record = record;
    this.updateView();
  }

  /** Quick marches take a gift only once in a while. */
  private get isSlow(): boolean {
    return isSlow(this.technology);
  }

  private get member(): CmdLeagueMemberTechInfo {
    return Game.ModelMgr.ModelLeague.cmdLeagueMemberTechInfo ?? NOBODY;
  }

  /**
   * Levels above the limit give the row of the limit: where that is 10, level 11 reads the row of
   * 10. So the next level of a whole technology is its current one.
   */
  private levelAt(level: number): LeagueTechLevel {
    const { id, levelLimit } = this.technology;
    return Game.RefMgr.RefLeagueTechLevel.getData({ id, level: Math.min(level, levelLimit) })!;
  }

  // ---- What is shown ----

  private updateView(): void {
    const { com, record, technology } = this;
    // A locked technology has no record and counts as level 0 with no experience, so the table
    // needs a row for level 0, too.
    const { curExp = 0, curLevel = 0 } = record ?? {};
    const [current, next] = [this.levelAt(curLevel), this.levelAt(curLevel + 1)];
    this.setTitle(technology.name);
    showTechnology(com.tm('组件_科技'), technology, record);
    com.tm('文本_描述').text = technology.desc;
    com.tm('按钮_推荐').visible = !record?.isRecommanded;
    com.tm('文本_当前效果').text = effectText(current, current);
    com.tm('文本_下级效果').text = effectText(next, current);
    com.tm('文本_经验等级').text = FW.G_W('科技经验  Lv.') + curLevel;
    com.tm('文本_每次经验').fill({ num: current.leagueTechExpPerTime });
    this.showContribution();
    this.showPrices();
    this.showTimes();
    this.showCondition();
    // At the last level the experience no longer matters: the bar is drawn full, whatever `curExp`
    // says.
    const isWhole = curLevel >= technology.levelLimit;
    com.tm('进度条_经验').max = current.exp;
    com.tm('进度条_经验').value = isWhole ? current.exp : curExp;
    com.tm('文本_经验').text = isWhole ? FW.G_W('已满级') : `${curExp}/${current.exp}`;
    // Has to come after 文本_经验 is set above, because a running rise writes its remaining time into
    // the same text.
    this.showRise();
    com.tm('按钮_钻石捐献').greyed = !!this.refusal(true);
    com.tm('按钮_金币捐献').greyed = !!this.refusal(false);
    const isRising = (record?.levelUpEndTime ?? 0) > serverNow();
    // The answer to this request draws the view again and so may lead back here; the pause in
    // `requestLevelUp` keeps that from going round without end.
    if (record && !isWhole && !isRising && curExp >= current.exp) void this.requestLevelUp();
  }

  private showCondition(): void {
    // Only the first condition is told. Without one the text is emptied, since the view may still
    // hold that of another technology.
    const [condition] = this.technology.condition ?? [];
    const former = condition && Game.RefMgr.RefLeagueTech.getData(condition.refId);
    this.com.tm('文本_解锁条件').text = former ? FW.G_W('【{0}】达到{1}级后解锁此科技', former.name, condition.level) : '';
  }

  private showContribution(): void {
    const { RefLeagueConfig } = Game.RefMgr;
    const { com } = this;
    const { todayContribution } = this.member;
    const most = RefLeagueConfig.setting('leagueTechDailyMaxContribution') ?? 0;
    const each = RefLeagueConfig.setting('leagueTechContributionPerTime') ?? 0;
    com.tm('文本_每次贡献').fill({ num: todayContribution === most ? 0 : each });
    com.tm('进度条_贡献').max = most;
    com.tm('进度条_贡献').value = todayContribution;
    com.tm('文本_今日贡献').text = `${todayContribution}/${most}`;
    com.tm('文本_总贡献').text = Game.ModelMgr.ModelLeague.getCmdPlayerLeagueInfo()?.leagueContribution ?? 0;
  }

  /**
   * The number of diamond gifts so far picks the price, and past the end of the list the last one
   * holds. With [10, 20, 50] the first gift costs 10, the third 50 and the fifth 50 as well. An
   * entry of 0 also gives way to the last price, and an empty list makes it 0.
   */
  private get diamonds(): number {
    const prices = Game.RefMgr.RefLeagueConfig.setting('leagueTechContributeDiamondList') ?? [];
    return prices[this.member.diamondContributeTimes] || (prices.at(-1) ?? 0);
  }

  /**
   * The price in gold hangs on the player's level; level 1 counts while the player isn't known,
   * and a level without a row costs 0.
   */
  private get gold(): number {
    const { level = 1 } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? {};
    return Game.RefMgr.RefLeagueContribution.getData(level)?.contributeGold ?? 0;
  }

  private showPrices(): void {
    this.com.tm('按钮_钻石捐献', '文本_需要数量').text = this.diamonds;
    this.com.tm('按钮_金币捐献', '文本_需要数量').text = BigNumberUtil.shotNumber(this.gold);
  }

  /** How often he can still give. */
  private showTimes(): void {
    const { com, isSlow } = this;
    const { refreshTime, restTimes } = this.member;
    // Slow technologies show neither a number of times nor this countdown, whatever `restTimes`
    // says, and locked ones have nothing to wait for.
    const isEmpty = !!this.record && !isSlow && restTimes <= 0;
    com.tmc('是否显示倒计时').isOn = isEmpty;
    com.tm('文本_剩余次数').text = isSlow ? '' : FW.G_W('剩余次数:') + restTimes;
    countdown<PanelLeagueDetailTech>(this, {
      // There is an end only while no times are left; `renew` then fetches the new count.
      until: () => (isEmpty ? refreshTime : undefined),
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr2(seconds)),
      ask: this.renew,
    });
  }

  /** The way to the next level, once the technology is full. */
  private showRise(): void {
    const { com } = this;
    // Only a rising technology hands its times on. Otherwise both are 0, which turns 升级中 off and
    // leaves the countdown without an end.
    const { levelUpEndTime = 0, levelUpStartTime = 0 } = (this.closed === 'rising' && this.record) || {};
    com.tmc('升级中').isOn = levelUpEndTime > 0;
    const bar = com.tm('进度条_升级');
    // At least 1, so that the bar has a length even when nothing rises.
    bar.max = Math.max(1, levelUpEndTime - levelUpStartTime);
    // Bound to the bar, as the panel itself already carries the countdown of `showTimes`.
    countdown(bar, {
      until: () => levelUpEndTime || undefined,
      tick: (seconds) => {
        // The bar fills as time runs out: of 600 seconds with 150 left, it stands at 450.
        bar.value = bar.max - seconds;
        com.tm('文本_经验').text = TimeUtil.timeSec2HMSStr2(seconds);
      },
      ask: () => this.requestLevelUp(),
    });
  }

  // ---- Giving ----

  private get closed(): Closed | undefined {
    const { record, technology } = this;
    return record && closedTo(technology, record, this.levelAt(record.curLevel).exp, serverNow());
  }

  /** Why the player can't give now, if that is so. */
  private refusal(isDiamond: boolean): string {
    const { closed, member, technology } = this;
    if (closed) return closed === 'whole' ? FW.G_W('已满级') : FW.G_W('正在升级，完成后再来捐献');
    return isDiamond || hasGold(technology, member) ? '' : FW.G_W('金币捐献次数已用完');
  }

  private onDonateByDiamond(): void {
    // Worked out anew at the tap, since it depends on the server's clock and may have changed
    // after the button was drawn.
    const refusal = this.refusal(true);
    Game.CtrlMgr.CtrlMusic.playSound('xuanzhonganniu');
    if (refusal) Game.showTip(refusal);
    else if ((Game.ModelMgr.ModelPlayer.getCmdPlayer()?.diamond ?? 0) < this.diamonds) Game.showTipDiamond();
    else void this.requestDonate(true);
  }

  private onDonateByGold(): void {
    const refusal = this.refusal(false);
    if (refusal) Game.showTip(refusal);
    else if (Number(Game.ModelMgr.ModelPlayer.getCmdPlayer()?.gold ?? 0) < this.gold) Game.showTipGold();
    else void this.requestDonate(false);
  }

  private async requestDonate(isUseDiamond: boolean): Promise<void> {
    Game.CtrlMgr.CtrlPlayer.showPropertyChange('exp', { noShowFlyTo: true, noNeedDelay: true });
    const answer = await Game.AppNetwork.send(
      'CmdLeagueTechContributeReqMsg',
      { isUseDiamond, techId: this.technology.id },
      this,
    );
    // Without an answer everything stays as it was. Otherwise the member's counts and the record
    // are both replaced before drawing, because prices, times and refusals are read from them.
    if (!answer) return;
    Game.AppSdk.sendAdjustEvent('Alliance_Donate');
    Game.ModelMgr.ModelLeague.cmdLeagueMemberTechInfo = answer.cmdLeagueMemberTechInfo;
    this.record = answer.cmdLeagueTechInfo;
    this.updateView();
  }

  /** The league's server has to hear that a technology is full, and that it has risen for its time. */
  private async requestLevelUp(): Promise<void> {
    // Asked at 5000, it drops further calls until 6000.
    if (clock.now < this.asked + PAUSE) return;
    // Noted before the request goes out, so that calls made while the answer is on its way are
    // held back, too.
    this.asked = clock.now;
    const answer = await Game.AppNetwork.sendQuiet('CmdLeagueTechUpReqMsg', { techId: this.technology.id }, this);
    if (!answer) return;
    this.record = answer.cmdLeagueTechInfo;
    this.updateView();
  }

  private async onSetRecommend(): Promise<void> {
    if (!this.record) return Game.showTip(FW.G_W('请先解锁此科技'));
    const answer = await Game.AppNetwork.send('CmdLeagueTechRecommandReqMsg', { leagueTechId: this.technology.id }, this);
    if (!answer?.isSuccess || !this.record) return;
    // Makes a new object, because the tree that opened the panel may still hold the old one.
    this.record = { ...this.record, isRecommanded: true };
    this.updateView();
  }
}
