import { FW } from '../../framework/FW';
import { CmdDrawcardTypeEnum } from '../../netProto/CmdInterface';
import type { CmdDrawcardBase, CmdDrawcardTypeValue } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { FREE_DRAWS, GIFT_POINTS } from '../../script/model/hero/draws';
import { countdown } from '../../script/utils/countdown';
import type { UIObject } from '../../uikit';
import { drawChances, poolRows } from './pools';
import { RecruitTab, TEN, timeLeft } from './RecruitTab';
import type { Drawn } from './RecruitTab';
import { RecruitType } from './RecruitType';

const { CommonOnce, CommonTen, HightOnce, HightTen } = RecruitType;
const { common: COMMON, high: HIGH } = CmdDrawcardTypeEnum;
type Kind = typeof COMMON | typeof HIGH;

/** Who invites the player to draw. */
const [SAIYARA, OKORU] = [1_200_014, 1_200_003];

/** Common draws, and high ones for better heroes. */
export class TabHeroCommonRecruit extends RecruitTab {
  static override readonly __cname: string = 'TabHeroCommonRecruit';

  private recruitInfo: CmdDrawcardBase | undefined;

  getPoolUrl() {
    return 'ui://herozhaomuCommon/组件_英雄_普通招募' as const;
  }

  override init(): void {
    super.init();
    const { com } = this;
    const { CtrlHero } = Game.CtrlMgr;
    com.tm('组件_英雄_普通招募免费').setClick(this, this.clickRecruit, [CommonOnce]);
    com.tm('组件_英雄_高级招募免费').setClick(this, this.clickRecruit, [HightOnce]);
    for (const [name, id] of [
      ['组件_英雄_普通招募一次', CommonOnce],
      ['组件_英雄_普通招募十次', CommonTen],
      ['组件_英雄_高级招募一次', HightOnce],
      ['组件_英雄_高级招募十次', HightTen],
    ] as const) {
      const button = com.tm(name);
      button.text = FW.G_W('招募{0}次', id === CommonTen || id === HightTen ? TEN : 1);
      button.setClick(this, this.clickRecruit, [id]);
      this.showDraw(button, id);
    }
    com.tm('普通招募概率').setClick(this, () => CtrlHero!.showPanelProbability(drawChances(COMMON, poolRows('putongzhaomu'))));
    com.tm('高级招募概率').setClick(this, () => CtrlHero!.showPanelProbability(drawChances(HIGH, poolRows('gaojizhaomu'))));
    com.tm('普通招募预览').setClick(this, () => CtrlHero!.showPanelHeroRecruitRead('putongzhaomu'));
    com.tm('高级招募预览').setClick(this, () => CtrlHero!.showPanelHeroRecruitRead('gaojizhaomu'));
    com.tm('礼物').setClick(this, this.sendGetGif);
    com.tm('组件_英雄半身像1', '组件_英雄半身像').updateByRefId(SAIYARA);
    com.tm('组件_英雄半身像2').updateByRefId(OKORU);
    this.initButtonSat();
    void this.askInfo();
  }

  override becomeTop(): void {
    this.initButtonSat();
  }

  protected async askInfo(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdDrawcardBaseInfoReqMsg', {}, this);
    if (answer) this.updateView(answer);
  }

  protected updateView({ cmdDrawcardBase }: Drawn): void {
    if (cmdDrawcardBase) this.recruitInfo = cmdDrawcardBase;
    this.initButtonSat();
    countdown(this, {
      until: () => Math.max(this.freeFrom(COMMON), this.freeFrom(HIGH)),
      tick: this._updateLoop,
    });
  }

  // ---- Free draws ----

  private lastFree(kind: Kind): number | undefined {
    return valueOf(this.recruitInfo?.tlTypeFreeLastTime, kind);
  }

  /** In seconds of the server; 0 without a free draw before. */
  private freeFrom(kind: Kind): number {
    const last = this.lastFree(kind);
    return last ? last + (Game.ModelMgr.ModelHero.getDrawcardTypeByHeroIndex(kind)?.cdTime ?? 0) : 0;
  }

  private getLastFreeTimes(kind: Kind): number {
    return Math.max(0, FREE_DRAWS[kind] - (valueOf(this.recruitInfo?.tlTypeTodayFreeTimes, kind) ?? 0));
  }

  protected override isFree(kind: Kind): boolean {
    return !!this.recruitInfo && !this.waitFor(kind, this.lastFree(kind)) && this.getLastFreeTimes(kind) > 0;
  }

  private _updateLoop(): void {
    const { com } = this;
    const common = this.waitFor(COMMON, this.lastFree(COMMON));
    const high = this.waitFor(HIGH, this.lastFree(HIGH));
    const free = this.getLastFreeTimes(COMMON);
    com.tm('免费剩余次数').text = common && free ? timeLeft(common) : FW.G_W('当前免费次数:{0}/5', free);
    com.tm('高级剩余时间').visible = high > 0;
    com.tm('高级剩余时间').text = timeLeft(high);
    for (const [kind, once] of [
      [COMMON, '组件_英雄_普通招募一次'],
      [HIGH, '组件_英雄_高级招募一次'],
    ] as const) {
      const isFree = this.isFree(kind);
      com.tmc(`free${kind}`).isOn = isFree;
      com.tm(once, '文本_需要数量').text = isFree ? FW.G_W('免费') : 1;
    }
  }

  /** Tickets, points and free draws. */
  private initButtonSat(): void {
    const { com, points } = this;
    com.tm('当前拥有').text = FW.G_W('当前拥有:') + this.heldFor(CommonOnce);
    com.tm('高级当前拥有').text = FW.G_W('当前拥有:') + this.heldFor(HightOnce);
    com.tm('组件_进度条').value = points;
    com.tmc('领取').isOn = points >= GIFT_POINTS;
    this._updateLoop();
  }

  // ---- Draws ----

  clickRecruit(id: RecruitType): void {
    this.recruit(id);
  }

  protected override openTipsPanel(missing: number, each: number): void {
    const ticket = Game.RefMgr.RefDrawcard.getData(this.lastRecruitId)?.itemConsume[0]?.refId;
    if (ticket) void Game.ModelMgr.ModelShop.sendRechargeBargainGiftUnenough(ticket);
    super.openTipsPanel(missing, each);
  }

  protected question(price: number, missing: number): string {
    const ticket = this.lastRecruitId <= CommonTen ? FW.G_W('低级招募券') : FW.G_W('高级招募券');
    return FW.G_W('是否花费{0}钻石，购买{1}个{2}', price, missing, ticket);
  }

  // ---- The gift for high draws ----

  private get points(): number {
    const { highRewardTimes = 0, highTotalTimes = 0 } = this.recruitInfo ?? {};
    return highTotalTimes - GIFT_POINTS * highRewardTimes;
  }

  private async sendGetGif(): Promise<void> {
    if (this.points < GIFT_POINTS) return Game.showTip(FW.G_W('不足100点，无法兑换'));
    const answer = await Game.AppNetwork.send('CmdDrawcardHighRewardReqMsg', {}, this);
    if (!answer) return;
    const { cmdGoodsList, highRewardTimes, highTotalTimes } = answer;
    Object.assign(this.recruitInfo!, { highRewardTimes, highTotalTimes });
    this.initButtonSat();
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(cmdGoodsList.tlCmdGoods);
  }

  // ---- Tutorial ----

  /** One draw has two buttons, of which one is there: where lessons name the other one, that is meant. */
  getGuideCom({ btnName }: { readonly btnName: string }): UIObject | undefined {
    const named = this.com.getChild(btnName);
    if (named?.shownByPage) return named;
    return this.com.getChild(btnName.replace(/免费$|一次$/, (which) => (which === '免费' ? '一次' : '免费')));
  }
}

const valueOf = (counts: readonly CmdDrawcardTypeValue[] | undefined, kind: Kind): number | undefined =>
  counts?.find(({ cmdDrawcardTypeEnum }) => cmdDrawcardTypeEnum === kind)?.value;
