/*
 * Shows the garden page: it asks the server for the station reached and the energy left, draws
 * both, and sends one request for each step. A step runs from step() to walkOn(), where Walker
 * moves the figure before the gains are shown. The flag isWalking guards both ways: while it is
 * set, further taps are dropped and updateView leaves the garden as drawn, so a refresh can't
 * spoil the animation. No step starts before the first answer has switched on 显示.
 */
import { FW } from '../../framework/FW';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { directionTo } from '../../script/controller/mainCity/system/npc/looks';
import { Game } from '../../script/Game';
import type { Answer } from '../../script/net/messages';
import { played } from '../../script/utils/played';
import type { Station } from './tables';
import { Walker } from './Walker';
import type { Spot } from './Walker';

const STATIONS = [1, 2, 3, 4, 5, 6, 7, 8] as const;
type Number = (typeof STATIONS)[number];

/** A walk through a garden with eight lanterns. Each step costs energy, and opens a chest. */
export class TabLanternCharpter extends TabActivityBase {
  static override readonly __cname: string = 'TabLanternCharpter';

  private walker!: Walker;
  private energy = 0;
  /** The station where the player is, 0 at the entrance. */
  private current = 0;
  /** A step has been asked for, or is being shown. */
  private isWalking = false;
  private isTipShown = false;
  /** What a step has brought, until it is shown. */
  private found: Answer<'CmdActivityLanternFestivalVisitReqMsg'>['cmdGoodsList'] | undefined;

  getPoolUrl() {
    return 'ui://activityLantern/组件_元宵活动_元宵游园' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    this.walker = new Walker(com);
    // Stays off until showGarden has drawn an answer from the server; step() reads it to know
    // whether energy and current mean anything yet.
    com.tmc('显示').isOn = false;
    com.tmc('表现中').isOn = false;
    com.tm('按钮_游园').setClick(this, this.step);
    com.tm('按钮_活力').setOn('press', this, this.showTip, [true]);
    com.tm('按钮_活力').setOn('release', this, this.showTip, [false]);
    com.tm('按钮_活力').setOn('out', this, this.showTip, [false]);
    for (const n of STATIONS) com.tm(`组件_元宵游园_项${n}`).setClick(this, this.showChest, [n]);
  }

  override release(): void {
    // A stopped walk never completes, so walkOn would hang at its await and never reach its own
    // showFound. That is why the gains are shown from here.
    this.walker.stop();
    this.showFound();
  }

  async updateView(): Promise<void> {
    const { activityId } = this;
    this.showTip(false);
    if (this.isWalking) return;
    if (!Game.ModelMgr.ModelLantern.getCmdActivity()) return Game.showTip(FW.G_W('活动已结束'));
    const told = await Game.AppNetwork.send('CmdActivityLanternFestivalVisitInfoReqMsg', { activityId }, this);
    // The wait may have outlasted the page, or a step may have begun, in which case this answer
    // can describe the station before it.
    if (!told || this.isDestroyed() || this.isWalking) return;
    this.energy = told.visitLife;
    this.current = told.curChapterId;
    this.showGarden();
    this.showEnergy();
  }

  private stationOf(id: number): Station | undefined {
    return Game.ModelMgr.ModelLantern.getRefData<Station>('lanternCharpter', 'id')?.get(id);
  }

  private get cost(): number {
    // Price of the next station: at station 4 the row with id 5 is read. Without such a row it is
    // 0.
    return this.stationOf(this.current + 1)?.consume ?? 0;
  }

  // ---- What there is to see ----

  private showGarden(): void {
    const { com, current } = this;
    const figure = com.tm('当前');
    com.tmc('显示').isOn = true;
    // At station 4 this lights lanterns 1 to 4 and leaves 5 to 8 dark.
    for (const n of STATIONS) {
      com.tm(`组件_元宵游园_项${n}`).tmc('通过表现').isOn = false;
      com.tm(`组件_元宵游园_项${n}`).tmc('通过').isOn = current >= n;
    }
    this.walker.stand(this.restAt(current), this.directionAt(current));
    figure.tmc('特效').isOn = !current;
    if (!current) figure.getTransition('t0').play();
  }

  private showEnergy(): void {
    const { com, cost, current, energy } = this;
    const isDone = current >= STATIONS.length;
    com.tm('文本_数量').text = energy;
    com.tm('按钮_游园').tm('文本_消耗').fill({ num: cost });
    com.tmc('通关').isOn = isDone;
    if (isDone) com.getTransition('t2').play();
  }

  private restAt(station: number): Spot {
    return station ? this.com.tm(`组件_元宵游园_项_站${station as Number}`) : this.com.tm('默认位置');
  }

  /** She looks away from the lantern that she has come from. */
  private directionAt(station: number): number | undefined {
    // Undefined lets Walker.stand use its default direction, left, at the entrance.
    if (!station) return undefined;
    const from = this.com.tm(`组件_元宵游园_项${station as Number}`);
    const to = this.restAt(station);
    // With the lantern at (100, 50) and the resting spot at (130, 50), the vector is (30, 0),
    // which points away from the lantern.
    return directionTo(to.x - from.x, to.y - from.y);
  }

  private showTip(isShown: boolean): void {
    // Both release and out report false; without this check the hiding transition would play
    // twice.
    if (isShown === this.isTipShown) return;
    this.isTipShown = isShown;
    this.com.getTransition(isShown ? 't0' : 't1').play();
  }

  private showChest(station: Number): void {
    const { rewards = [] } = this.stationOf(station) ?? {};
    if (this.current >= station) Game.showTip(FW.G_W('宝箱已被领取'));
    else if (rewards.length) void Game.CtrlMgr.CtrlTip.showPanelGoodsReward(rewards, FW.G_W('奖励预览'));
  }

  // ---- A step ----

  private async step(): Promise<void> {
    if (this.isWalking) return;
    // Before the first answer energy and current are both 0, so the comparison below would reject
    // a player who has enough.
    if (!this.com.tmc('显示').isOn) return void this.untilLoaded();
    if (this.energy < this.cost) return this.offerRiddles();
    // Set before the first await, so that a second tap straight after the first finds it.
    this.isWalking = true;
    this.com.tmc('表现中').isOn = true;
    try {
      await this.walkOn();
    } finally {
      this.isWalking = false;
      if (!this.isDestroyed()) this.com.tmc('表现中').isOn = false;
    }
  }

  private async walkOn(): Promise<void> {
    const { activityId, com } = this;
    const answer = await Game.AppNetwork.send('CmdActivityLanternFestivalVisitReqMsg', { activityId });
    if (!answer) return;
    const { cmdGoodsList, curChapterId: station, visitLife } = answer;
    // Kept before anything is drawn. If the page closes during the walk, release() shows it; if it
    // closed before the answer came, the call at the end does.
    this.found = cmdGoodsList;
    if (!this.isDestroyed()) {
      this.energy = visitLife;
      this.current = station;
      com.tm('文本_数量').text = visitLife;
      com.tm('当前').tmc('特效').isOn = false;
      const lantern = com.tm(`组件_元宵游园_项${station as Number}`);
      // The way leads along the members of the group for this station, up to the lantern, and then
      // aside to the resting spot.
      await this.walker.walk([...com.getGroup(`移动${station}`), lantern, this.restAt(station)]);
      this.walker.stand(this.restAt(station), this.directionAt(station));
      lantern.tmc('通过表现').isOn = true;
      Game.CtrlMgr.CtrlMusic.playSound('dianliang');
      await played(lantern.getTransition('t0'));
      lantern.tmc('通过表现').isOn = false;
      lantern.tmc('通过').isOn = true;
    }
    // The next cost is shown when the player comes back from it
    this.showFound();
  }

  /** Also to whoever has closed the garden during a step. */
  private showFound(): void {
    if (this.found) void Game.CtrlMgr.CtrlTip.showPanelShowReward(this.found.tlCmdGoods);
    // Cleared so that release() after a finished step doesn't show the same gains again.
    this.found = undefined;
  }

  private offerRiddles(): void {
    const { ModelItem, ModelLantern } = Game.ModelMgr;
    const tickets = ModelItem.getItemCountById(ModelLantern.getItemRefId());
    // Without tickets there is only a hint; with some, the player is offered the riddles.
    if (!tickets) return Game.showTip(FW.G_W('活力值不足，请答题或限时购买获取'));
    void Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: FW.G_W('背包拥有{0}个答题卷，是否使用获取活力值', tickets),
      btn2Text: FW.G_W('使用'),
      rightCallback: async () => (await Game.CtrlMgr.getCtrlActivityLantern())?.showPanelLanternAnswer(),
    });
  }
}
