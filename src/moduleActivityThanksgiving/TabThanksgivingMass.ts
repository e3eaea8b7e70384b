/*
 * Runs a field of sixteen plots that are dug up for shovels, one by one or all together, and
 * renewed afterwards. The state is the field and the prices, loaded once and then replaced by the
 * server's answers. A click passes isReady and canDig, then dig plays the effect, sends the
 * request and redraws. The spade marks a dig under way: it blocks further clicks and keeps show
 * from touching the plots. Leaving the page drops it only while nothing has been sent.
 */
import { FW } from '../framework/FW';
import { TabActivityBase } from '../script/controller/ActivityCommon/TabActivityBase';
import type { CmdActivityThanksgivingExcavateRspMsg } from '../netProto/messages';
import type { HubButton } from '../script/controller/ActivityCommon/hubButtons';
import { Game } from '../script/Game';
import type { Goods, GoodsList } from '../script/ref/rows/goods';
import { played } from '../script/utils/played';

interface Field {
  /** Plots that are dug up. */
  readonly tlMassId: readonly number[];
  /** What was in them. */
  readonly cornNum: number;
}

interface Prices {
  readonly plot: Goods;
  readonly field: Goods;
}

/**
 * The numbers name the plot components of the view and are sent to the server as ids, so they
 * start at 1.
 */
const PLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16] as const;
type Plot = (typeof PLOTS)[number];
/** A finger shows there how it is done. */
const FIRST: Plot = 4;
const SETTINGS = 'thanksgivingConfig';
const CORN = 500_778;

/** A field of corn, which players dig up with shovels. */
export class TabThanksgivingMass extends TabActivityBase {
  static override readonly __cname: string = 'TabThanksgivingMass';

  override _explainKey = 'kaixinwayumi';
  private field: Field | undefined;
  private prices: Prices | undefined;
  /** At work; only one is. */
  private spade: object | undefined;
  /**
   * True from sending a dig until its answer; during that time exit must not drop the spade.
   */
  private isSent = false;

  getPoolUrl() {
    return 'ui://activityThanksgiving/组件_感恩节_挖玉米' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    com.tm('按钮_兑换奖励').setClick(this, this.showExchange);
    com.tm('按钮_刷新土地').setClick(this, this.onRenew);
    com.tm('按钮_一键挖掘').setClick(this, this.onDigAll);
    for (const plot of PLOTS) com.tm(`地块${plot}`).tm('按钮_挖掘').setClick(this, this.onDig, [plot]);
  }

  /** Once it is known, only the player changes it. */
  async updateView(): Promise<void> {
    // Coming back to the page costs no request unless the field or the prices are missing.
    if (!this.field || !this.prices) await this.load();
    if (!this.isDestroyed()) this.show();
  }

  /** A new round has a new field. */
  protected override beginDay(): void {
    // During a dig the old field stays, because show draws nothing without one and a refused dig
    // would leave its plots in the effect state.
    if (!this.spade) this.field = undefined;
    super.beginDay();
  }

  override exit(): void {
    // Before sending, this cancels the dig: the check after the effect finds another spade and
    // stops. After sending, the server may already have dug, so the spade stays until the answer.
    if (!this.isSent) this.spade = undefined;
  }

  private async load(): Promise<void> {
    const { activityId } = this;
    const [tables, field] = await Promise.all([
      Game.ModelMgr.ModelActivity.getActivityTables(activityId, [SETTINGS]),
      Game.AppNetwork.sendQuiet('CmdActivityThanksgivingMassInfoReqMsg', { activityId }, this),
    ]);
    const settings = tables?.getData<{ readonly key: string; readonly value: GoodsList }>(SETTINGS, 'key');
    const plot = settings?.get('excavateConsume')?.value[0];
    const whole = settings?.get('refreshMassConsume')?.value[0];
    // Prices are set only as a pair; if either is missing, earlier ones are kept.
    if (plot && whole) this.prices = { plot, field: whole };
    // A failed request leaves this undefined, which makes the next updateView load again.
    this.field = field;
  }

  private show(): void {
    const { com, field, prices } = this;
    if (!field || !prices) return;
    const { ModelItem } = Game.ModelMgr;
    com.tm('组件_铲子').updateByRefId(prices.plot.refId);
    com.tm('组件_玉米').updateByRefId(CORN);
    com.tm('文本_铲子').text = ModelItem.getItemCountById(prices.plot.refId);
    com.tm('文本_玉米').text = ModelItem.getItemCountById(CORN);
    com.tm('文本_本轮玉米').text = `x${field.cornNum}`;
    com.tm('按钮_刷新土地').tm('文本_钻石').text = prices.field.number;
    // Tells whether a renewal has a price: it has one as long as plots are left undug.
    com.tm('按钮_刷新土地').tmc('刷新消耗').selectedPage = this.left.length ? '有' : '无';
    // Redrawing the plots during a dig would end their effect early, so then only the counts above
    // are brought up to date.
    if (!this.spade) for (const plot of PLOTS) this.showPlot(plot);
  }

  private showPlot(plot: Plot): void {
    const view = this.com.tm(`地块${plot}`);
    const { tlMassId } = this.field!;
    view.tmc('状态').selectedPage = tlMassId.includes(plot) ? '挖完' : '可挖';
    // The hint appears on a single plot and only while the whole field is untouched.
    view.tmc('浮标').selectedPage = plot === FIRST && !tlMassId.length ? '显示' : '隐藏';
  }

  private get left(): readonly Plot[] {
    // Needs a loaded field; show and the click handlers make sure of it first.
    return PLOTS.filter((plot) => !this.field!.tlMassId.includes(plot));
  }

  // ---- Digging ----

  private async isReady(): Promise<boolean> {
    const isKnown = (): boolean => !!this.field && !!this.prices;
    // The spade is looked at last, after any waiting, so a dig that began in the meantime still
    // blocks this click.
    return (isKnown() || ((await this.untilLoaded()) && isKnown())) && !this.spade;
  }

  private canDig(plots: number): boolean {
    const { number, refId } = this.prices!.plot;
    // The price is per plot: at 2 shovels each, five plots need 10. The player is told here, so
    // callers just stop.
    const isEnough = Game.ModelMgr.ModelItem.getItemCountById(refId) >= number * plots;
    if (!isEnough) Game.showTip(FW.G_W('铲子数量不足'));
    return isEnough;
  }

  private async onDig(plot: Plot): Promise<void> {
    if (!(await this.isReady())) return;
    if (!this.left.includes(plot)) return Game.showTip(FW.G_W('此地块已经被挖过啦！'));
    // A single dig names its plot, while digging everything sends no id and leaves the choice of
    // plots to the server.
    if (this.canDig(1)) await this.dig([plot], { refId: plot, allExcavate: false });
  }

  private async onDigAll(): Promise<void> {
    if (!(await this.isReady())) return;
    const { left } = this;
    if (!left.length) Game.showTip(FW.G_W('你已经挖完全部地块啦，快刷新看看吧！'));
    else if (this.canDig(left.length)) await this.dig(left, { allExcavate: true });
  }

  /** Whoever leaves before the spade is in has dug nothing, and what is refused is whole again. */
  private async dig(plots: readonly Plot[], request: { readonly refId?: number; readonly allExcavate: boolean }): Promise<void> {
    const spade = {};
    // Set before the first await, so a second click finds it and is turned away by isReady.
    this.spade = spade;
    await this.playDigging(plots);
    // Compares the object itself, not just whether one is set: if the player left and began
    // another dig meanwhile, this older one must not go on to send.
    if (this.spade !== spade || this.isDestroyed()) return;
    this.isSent = true;
    const { activityId } = this;
    const answer = await Game.AppNetwork.send('CmdActivityThanksgivingExcavateReqMsg', { ...request, activityId });
    this.isSent = false;
    // Cleared before show, which would otherwise skip the plots and leave them in the effect
    // state. This happens for a refused dig as well.
    this.spade = undefined;
    if (answer) this.tell(answer);
    if (!this.isDestroyed()) this.show();
  }

  private tell(answer: CmdActivityThanksgivingExcavateRspMsg): void {
    // The answer carries the dug plots and the corn of the round, so it serves as the new field as
    // it is.
    this.field = answer;
    const found = answer.cmdGoodsList?.tlCmdGoods ?? [];
    // Finding nothing is a normal result and gets a message of its own.
    if (found.length) void Game.CtrlMgr.CtrlTip.showPanelShowReward(found);
    else Game.showTip(FW.G_W('什么都没挖到哦'));
  }

  private async playDigging(plots: readonly Plot[]): Promise<void> {
    const views = plots.map((plot) => this.com.tm(`地块${plot}`));
    for (const view of views) {
      view.tmc('状态').selectedPage = '特效';
      view.tmc('浮标').selectedPage = '隐藏';
    }
    // The effects run side by side, so digging everything takes as long as the slowest plot, not
    // the sum of them.
    await Promise.all(views.map((view) => played(view.tm('组件_特效').getTransition('t0'))));
  }

  // ---- Another field ----

  private async onRenew(): Promise<void> {
    if (!(await this.isReady())) return;
    const { left } = this;
    const { field: price } = this.prices!;
    // Three cases by plots left: with all 16 there is nothing to renew, with 0 it goes ahead
    // without a question, and with 1 to 15 the player has to agree to the price first.
    if (left.length === PLOTS.length) Game.showTip(FW.G_W('所有地块都是新的，快去挖吧'));
    else if (!left.length) void this.renew();
    else
      void Game.CtrlMgr.CtrlTip.showPanelTip({
        tip: FW.G_W('是否花费{0}钻石刷新', price.number),
        isDouble: true,
        rightCallback: this.renew,
        rightCallbackCaller: this,
      });
  }

  private async renew(): Promise<void> {
    const { activityId } = this;
    if (!(await Game.AppNetwork.send('CmdActivityThanksgivingMassRefreshReqMsg', { activityId }, this))) return;
    // The answer is used only as a sign of success, so the empty field is built here.
    this.field = { tlMassId: [], cornNum: 0 };
    Game.showTip(FW.G_W('刷新成功'));
    this.show();
  }

  private async showExchange(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivityThanksgiving())?.showPanelThanksgivingExchange(this.activityId);
  }
}
