/*
 * Lets the player study the next level of a talent, buy it at once, or shorten a study that is
 * running. The view is drawn from the college's model, again whenever the talent cache changes,
 * the panel comes back to the top or a request has succeeded. In between, a countdown moves the
 * bar and lowers the price. That price is shared: drawing and ticking write it, and the question
 * before a purchase reads it, so the player is asked for what the button shows.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { GoodsType } from '../../script/ref/goodsTypes';
import type { Goods } from '../../script/ref/rows/goods';
import type { ConductTalent, ConductTalentLevel } from '../../script/ref/rows/technology';
import { priceOfTime } from '../../script/ref/talentWorth';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { lessonOf, showInfo } from './talentViews';

/** Learns the next level of a talent, for some time or for diamonds. */
export class PanelCommandCollegeTalentLevelUp extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCommandCollegeTalentLevelUp';

  private talent!: ConductTalent;
  /**
   * In diamonds, as last shown on the button.
   */
  private price = 0;

  getPoolUrl() {
    return 'ui://commandCollege/组件_指挥学院_研究天赋' as const;
  }

  init(talent: ConductTalent): void {
    const { com } = this;
    this.talent = talent;
    com.tm('组件_通用_弹窗').text = talent.name;
    com.tm('按钮_研究').setClick(this, () => this.study(false));
    com.tm('按钮_立即研究').setClick(this, this.buy);
    com.tm('按钮_立即研究', '组件_通用_资源').updateByKey('diamond');
    com.tm('按钮_加速').setClick(this, this.speedUp);
    // The cache can change without any tap in this panel, for instance when a study ends.
    GameCacheMgr.instance.getCache('CmdConductTalent').eventProxy.addListener(EventType.onChange, this, this.updateView);
    this.updateView();
  }

  override becomeTop(opened: boolean): void {
    if (!opened) this.updateView();
  }

  /** When the next level of this talent is learned. */
  private get endTime(): number | undefined {
    // Undefined while nothing or another talent is studied; the other methods take this as the
    // sign that this one isn't running.
    const { ModelCommandCollege } = Game.ModelMgr;
    const isRunning = ModelCommandCollege.getTalentLevelUpIng()?.refId === this.talent.id;
    return isRunning ? ModelCommandCollege.getCmdConductTalent(this.talent.id)!.levelUpEndTime : undefined;
  }

  /** Seconds. */
  private get left(): number {
    // Part of a second counts as a whole one, so 4.2 shows as 5 and 0 appears only at the end.
    // With no study running the difference is negative and becomes 0.
    return Math.max(0, Math.ceil((this.endTime ?? 0) - serverNow()));
  }

  private get next(): ConductTalentLevel | undefined {
    const { isMax, prgCur } = Game.ModelMgr.ModelCommandCollege.getTalentPrgInfo(this.talent);
    // The lesson belongs to the level it leads to: at level 3 this is the one for 4. At the
    // highest level there is none.
    return isMax ? undefined : lessonOf(this.talent.id, prgCur + 1);
  }

  private updateView(): void {
    const { com, endTime, next, talent } = this;
    const running = Game.ModelMgr.ModelCommandCollege.getTalentLevelUpIng();
    showInfo(com.tm('组件_信息'), talent);
    com.tmc('满级').isOn = !next;
    // This talent is being studied, another one is, or none.
    com.tmc('状态').selectedPage = endTime !== undefined ? '升级中' : running ? '其他升级' : '空';
    com.tm('list').initVirtualList(this, this.renderCost)(next?.consume);
    // Set before the countdown starts, as each tick works out the bar from this maximum.
    if (running) com.tm('进度条').max = running.timeAll;
    if (next) {
      com.tm('按钮_研究', '文本_时间').fill({ time: TimeUtil.timeSec2HMSStr(next.consumeTime) });
      // The price for the whole time; while this talent is studied, the ticks replace it with that
      // for the time left.
      this.showPrice(next.consumeTime);
    }
    countdown(this, {
      // A function, so that an end moved forward by items is read anew.
      until: () => this.endTime,
      tick: this.tick,
      ask: () => Game.ModelMgr.ModelCommandCollege.sendLevelUpOK(talent.id),
    });
  }

  private tick(left: number): void {
    const { com } = this;
    com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(left);
    // The bar shows the time that has passed: of 600 seconds with 150 left, 450.
    com.tm('进度条').value = com.tm('进度条').max - left;
    this.showPrice(left);
  }

  private priceOf(seconds: number): number {
    const { RefConductConfig } = Game.RefMgr;
    // Without settings, the step counts as one second and its price as 0.
    const step = RefConductConfig.setting('talentAccelerateTime') ?? 1;
    return priceOfTime(seconds, step, RefConductConfig.setting('talentAccelerateConsume') ?? 0);
  }

  private showPrice(seconds: number): void {
    this.price = this.priceOf(seconds);
    this.com.tm('按钮_立即研究', '文本_需要数量').text = this.price;
  }

  private renderCost(_index: number, row: ViewAt<'ui://commandCollege/组件_指挥学院_消耗'>, { number, refId }: Goods): void {
    const held = Game.ModelMgr.ModelItem.getCountByRefId(refId);
    row.tm('组件_通用_物品').updateByRefId(refId);
    row.tm('title').text = Game.RefMgr.RefGoods.getRef(refId)?.name ?? '';
    row.tm('文本_拥有').text = BigNumberUtil.shotNumber(held);
    row.tm('文本_需要').text = `/${BigNumberUtil.shotNumber(number)}`;
    // Exactly enough isn't short: 5 held of 5 needed leaves the mark off.
    row.tmc('不足').isOn = held < number;
    row.tm('按钮_获取').setClick(this, () => {
      const { CtrlCommon } = Game.CtrlMgr;
      // Properties have a panel of their own, which is also told how many are lacking.
      const isProperty = Game.RefMgr.RefGoods.getGoodsType(refId) === GoodsType.property;
      if (isProperty) void CtrlCommon.showPanelPropertyGetWay({ id: refId, needCount: number - held });
      else void CtrlCommon.showPanelGetWay({ key: refId });
    });
  }

  // ---- What the player does ----

  private async study(useDiamond: boolean): Promise<void> {
    const talentRefId = this.talent.id;
    if (await Game.AppNetwork.send('CmdConductTalentLevelUpReqMsg', { talentRefId, useDiamond }, this)) this.updateView();
  }

  private async buy(): Promise<void> {
    // Remembers what the question is about. If the study ends before the player agrees, his yes
    // would otherwise start and pay for the next level.
    const isRunning = this.endTime !== undefined;
    await this.ask(isRunning ? '是否消耗{0}钻石立即完成？' : '是否消耗{0}钻石立即研究？', () => {
      // It may have ended while he was asked
      if (isRunning !== (this.endTime !== undefined) || this.isDestroyed()) return undefined;
      return isRunning ? this.hurry() : this.study(true);
    });
  }

  private async ask(question: string, goOn: () => unknown): Promise<void> {
    // Read once, so that the check and the question use the same number even if a tick lowers the
    // price in between.
    const { price } = this;
    if (!Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(price, 'diamond', true)) return;
    await Game.CtrlMgr.CtrlTip.showPanelTip({ tip: FW.G_W(question, price), rightCallback: goOn });
  }

  private speedUp(): void {
    const { next } = this;
    const tlItemId = Game.ModelMgr.ModelCommandCollege.getTlSpeedUpItemRefId();
    // One item of any kind is enough to open the panel.
    if (!tlItemId.some((id) => Game.ModelMgr.ModelItem.getItemCountById(id) > 0)) return Game.showTip(FW.G_W('没有加速道具'));
    void Game.CtrlMgr.CtrlUI.showPanelSpeedUpByItemBase({
      allTime: next?.consumeTime ?? 0,
      // Asked again as time goes by: the whole time less what is left, so 450 of 600 seconds when
      // 150 remain.
      passTime: () => (next?.consumeTime ?? 0) - this.left,
      tlItemId,
      getConsumeCallback: () => this.priceOf(this.left),
      // Items go straight into the request, while diamonds take the way through the question.
      requestSpeedUpCallback: (useItem, refId, num) => (useItem ? this.hurry({ refId, num }) : this.buy()),
    });
  }

  private async hurry(items: { refId?: number | undefined; num?: number | undefined } = {}): Promise<void> {
    const talentRefId = this.talent.id;
    // Called without items, this is the purchase with diamonds, and the request names just the
    // talent. If it fails, the panel for items stays open.
    if (!(await Game.AppNetwork.send('CmdConductTalentLevelUpSpeedReqMsg', { talentRefId, ...items }, this))) return;
    Game.CtrlMgr.CtrlUI.hidePanelSpeedUpByItemBase();
    this.updateView();
  }
}
