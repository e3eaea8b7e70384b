/*
 * Shows one technology at its current and next level and lets the player research it over time, at
 * once for diamonds, or speed it up while it runs. updateView redraws the panel from the caches;
 * it runs on init, when the panel comes to the top and on CmdTech changes, and each run sets up
 * the countdown again. That countdown gets tick for the time left, and stopAsking and finish for
 * the end. refId has to be set before any of this, and price is shared between the drawing methods
 * and the question put to the player.
 */
import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdTech } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { EventCenterEventType } from '../../../script/controller/EventCenter';
import { askToSpend } from '../../../script/controller/tip/askToSpend';
import { Game } from '../../../script/Game';
import { SpeedUpType } from '../../../script/model/ModelSpeedUp';
import { RefGame } from '../../../script/ref/RefGame';
import { countdown } from '../../../script/utils/countdown';
import { showNeed } from '../centre/showNeed';
import { nextOf, obstacleTo, stepOf } from '../centre/standing';

const nameOf = (id: number): string => Game.RefMgr.RefTech.getData(id)?.name ?? '';
const iconOf = (id: number): string => RefGame.urlOf(Game.RefMgr.RefTech.getData(id)?.icon);

/** Diamonds for the rest of some research. */
const priceOf = (seconds: number): number =>
  Game.ModelMgr.ModelSpeedUp.calcSpeedUpCostDiamond(Math.max(0, seconds), SpeedUpType.research);

/** Researches something against a kind of soldiers, which takes its time or diamonds. */
export class PanelTechKeZhiLevelUp extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTechKeZhiLevelUp';

  private refId = 0;
  /**
   * Diamonds quoted by ask. updateView sets it for the full time of the next step; while this very
   * technology is being researched, tick sets it for the time left instead.
   */
  private price = 0;
  /** Asks whether to spend diamonds on research that is under way. */
  private isAsking = false;

  getPoolUrl() {
    return 'ui://techKeZhi/组件_科技_克制强化' as const;
  }

  init({ refId }: { readonly refId: number }): void {
    const { com } = this;
    this.refId = refId;
    com.tm('按钮_立即研究').setClick(this, this.buy);
    com.tm('按钮_研究').setClick(this, () => this.research(false));
    com.tm('按钮_加速').setClick(this, this.speedUp);
    com.tm('组件_消耗', '按钮_获取').setClick(this, this.getMore);
    GameCacheMgr.instance.getCache('CmdTech').eventProxy.addListener(EventType.onChange, this, this.updateView);
    this.updateView();
  }

  override becomeTop(): void {
    this.updateView();
  }

  /** Whatever is researched, of this technology or another one. */
  private get running(): CmdTech | undefined {
    return Game.ModelMgr.ModelTech.getCurrentLevelUpCmdTech();
  }

  /** Of what the server hasn't finished yet, even if its time is over. It hears of the end a second early. */
  private get endTime(): number | undefined {
    // The search finds an entry with levelUpTime above 0 that running leaves out, so its end can
    // still be reported. With no such entry the result is undefined.
    const unfinished = this.running ?? Game.ModelMgr.ModelTech.getTlCmdTech().find(({ levelUpTime }) => levelUpTime > 0);
    return unfinished && unfinished.levelUpTime - 1;
  }

  private updateView(): void {
    const { com, refId, running } = this;
    const level = Game.ModelMgr.ModelTech.levelOf(refId);
    const next = nextOf(refId);
    com.tm('组件_通用_弹窗').text = nameOf(refId);
    com.tmc('满级').isOn = !next;
    // On at both ends: level 0 has nothing learned yet, and the top has no next level. At the top
    // showLevel gets the same level for both cards.
    com.tmc('首次').isOn = !next || !level;
    this.showLevel('组件_当前', level);
    this.showLevel('组件_下一级', next ? level + 1 : level);
    const isOwn = running?.refId === refId;
    com.tmc('可研究').isOn = !isOwn;
    if (next) this.showCost();
    // Skipped while this technology is running, because price then belongs to tick. Writing it
    // here would quote the full 600 seconds of a step when perhaps 100 are left.
    if (next && !isOwn) {
      this.price = priceOf(next.consumeTime);
      com.tm('按钮_立即研究', '组件_通用_资源').updateByKey('diamond');
      com.tm('按钮_立即研究', '文本_需要数量').text = this.price;
      com.tm('按钮_研究').text = TimeUtil.timeSec2HMSStr(next.consumeTime);
      // Greyed buttons still take clicks: buy and research ask refusal again and show its text as
      // a tip.
      com.tm('按钮_立即研究').greyed = !!this.refusal(true);
      com.tm('按钮_研究').greyed = !!this.refusal(false);
    }
    com.tmc('进行中').isOn = !!running;
    if (running) {
      com.tm('图片_进行中').url = iconOf(running.refId);
      com.tm('文本_进行中').text = nameOf(running.refId);
      com.tm('文本_进行中等级').text = `Lv. ${running.level + 1}`;
    }
    // until is a function, so the end time is read from the cache whenever countdown calls it. The
    // callbacks are passed unbound, with this as their caller.
    countdown(this, {
      until: () => this.endTime,
      tick: this.tick,
      end: this.stopAsking,
      ask: this.finish,
    });
  }

  private showLevel(name: '组件_当前' | '组件_下一级', level: number): void {
    const card = this.com.tm(name);
    card.tm('icon').url = iconOf(this.refId);
    card.tm('文本_等级').text = `Lv. ${level}`;
    card.tm('文本_描述').text = stepOf(this.refId, level)?.desc ?? '';
  }

  private showCost(): void {
    const { com } = this;
    const [cost] = nextOf(this.refId)?.consume ?? [];
    if (!cost) return;
    const held = Game.ModelMgr.ModelPlayer.getPropertyById(cost.refId);
    showNeed(com.tm('组件_消耗'), cost.refId, held, cost.number);
  }

  private tick(left: number): void {
    const { com, running } = this;
    if (!running) return;
    // level is the one already reached, so the step under way is level + 1. With a consumeTime of
    // 600 and 150 left, the bar stands at 450 of 600.
    const whole = stepOf(running.refId, running.level + 1)?.consumeTime ?? 0;
    com.tm('进度条').max = whole;
    com.tm('进度条').value = whole - left;
    com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(left);
    // Another technology moves the bar too, but must not touch price, which then stands for this
    // panel's own next step.
    if (running.refId !== this.refId) return;
    this.price = priceOf(left);
    com.tm('按钮_加速', '组件_通用_资源').updateByKey('diamond');
    com.tm('按钮_加速', '文本_需要数量').text = this.price;
  }

  /** It is over by itself. */
  private stopAsking(): void {
    // Withdraws the question that speedUp has put. buy leaves isAsking as it is, since its offer
    // doesn't depend on the research that is running.
    if (this.isAsking) Game.dispatchEvent(EventCenterEventType.closeTip3);
    this.isAsking = false;
  }

  private async finish(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdTechLevelUpIsFinishReqMsg', {}, this);
    // The answer may come after the panel is gone or other research has begun; neither is to be
    // celebrated. Otherwise a missing answer leads to updateView, which sets up a new countdown
    // for the entry that endTime still finds.
    if (this.isDestroyed() || this.running) return;
    if (answer) this.celebrate();
    else this.updateView();
  }

  private celebrate(): void {
    Game.CtrlMgr.CtrlMusic.playSound('bingzhogkezhiyinxiao');
    this.updateView();
  }

  // ---- What the player does ----

  private ask(refId: number, goOn: () => unknown): void {
    // The level that would be reached: at level 2 the question speaks of 3.
    const level = Game.ModelMgr.ModelTech.levelOf(refId) + 1;
    const tip = FW.G_W('是否花费{0}钻石\n立即完成等级{1}的（{2}）', this.price, level, nameOf(refId));
    askToSpend(this.className, tip, () => {
      // Cleared before goOn, so that the end of the countdown no longer sends closeTip3 for a
      // question already answered.
      this.isAsking = false;
      return goOn();
    });
  }

  /** Why this can't be researched now, if that is so. For diamonds it needn't wait for what is under way. */
  private refusal(isInstant: boolean): string {
    const isBusy = !isInstant && !!this.running;
    // An obstacle of the step itself goes before the busy research, so the tip names that one
    // first.
    return obstacleTo(nextOf(this.refId)) || (isBusy ? FW.G_W('已有其他科技正在研究') : '');
  }

  private async research(isInstant: boolean): Promise<void> {
    const { price, refId } = this;
    // buy has checked this before its question, but things can change until the player answers.
    const refusal = this.refusal(isInstant);
    if (refusal) return Game.showTip(refusal);
    // A price of 0 skips the check of the diamonds held.
    if (isInstant && price && !Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(price, 'diamond', true)) return;
    if (await Game.AppNetwork.send('CmdTechRestrictLevelUpReqMsg', { refId, consumeDiamond: isInstant }, this)) this.celebrate();
  }

  private buy(): void {
    const refusal = this.refusal(true);
    if (refusal) Game.showTip(refusal);
    else this.ask(this.refId, () => this.research(true));
  }

  /** Nothing is paid for once it is over: the next level would begin. */
  private speedUp(): void {
    const { refId } = this;
    // Set before the question opens, so that stopAsking can withdraw it if the research ends
    // meanwhile.
    this.isAsking = true;
    this.ask(refId, async () => {
      if (this.running?.refId !== refId) return;
      if (await Game.AppNetwork.send('CmdTechRestrictLevelUpReqMsg', { refId, consumeDiamond: true }, this)) this.celebrate();
    });
  }

  private getMore(): void {
    const [cost] = nextOf(this.refId)?.consume ?? [];
    if (!cost) return;
    // What is still lacking: with 500 needed and 320 held it asks for 180.
    const needCount = cost.number - Game.ModelMgr.ModelPlayer.getNumPropertyById(cost.refId);
    void Game.CtrlMgr.CtrlCommon.showPanelPropertyGetWay({ id: cost.refId, needCount });
  }
}
