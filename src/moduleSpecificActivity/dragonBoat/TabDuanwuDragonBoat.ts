/*
 * Shows how the player's races stand and takes him to the world map to start or rejoin one. A
 * refresh loads the tables once and the race info every time, and keeps both for the buttons and
 * chests to read. Starting and rejoining go through one gate, whose flag turns away a second
 * attempt and holds back refreshes until the first has ended. That gate then refreshes the page
 * itself if it is still there.
 */
import { FW } from '../../framework/FW';
import type { CmdActivityDragonBoat, CmdActivityDragonBoatInfoRspMsg } from '../../netProto/messages';
import { showChestStep } from '../../script/controller/ActivityCommon/chestSteps';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import { statusOf } from '../../script/controller/ActivityCommon/TabGoals';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import type { ActivitySetting, RefActivityData } from '../../script/model/activity/RefActivityData';
import { RefGame } from '../../script/ref/RefGame';
import type { Goods, GoodsList } from '../../script/ref/rows/goods';
import type { ShowRows, ViewAt } from '../../uikit';
import { CHEER } from './PanelDragonBoatAddSpeed';

/** For races that the player has finished. */
interface Chest {
  readonly id: number;
  /**
   * The chest can be claimed once the count of races has reached this number.
   */
  readonly minTimes: number;
  readonly reward: GoodsList;
}

/** Sends the player's boat around the map, and the player back to one that is on its way. */
export class TabDuanwuDragonBoat extends TabActivityBase {
  static override readonly __cname: string = 'TabDuanwuDragonBoat';

  private tables: RefActivityData | undefined;
  /**
   * The info shown last, undefined until the first has arrived. Chests are drawn only after it is
   * set, which is why they read it without a check.
   */
  private own: CmdActivityDragonBoatInfoRspMsg | undefined;
  private showChests!: ShowRows<Chest>;
  /** The player is on his way to his boat. */
  private isLeaving = false;

  getPoolUrl() {
    return 'ui://dragonBoatRace/组件_端午节_龙舟竞速' as const;
  }

  private get page(): ViewAt<'ui://dragonBoatRace/组件_端午节_龙舟竞速'> {
    return this.com;
  }
  private get chests(): readonly Chest[] {
    return this.tables?.getData<Chest>('dragonBoatCountReward') ?? [];
  }

  override init(button: HubButton): void {
    super.init(button);
    const { page } = this;
    // News that comes while the tab is not entered is passed over.
    Game.addListener(EventCenterEventType.updateDragonBoatData, this, () => this.isEnter && this.updateView());
    this.showChests = page.tm('list').initVirtualList(this, this.renderChest);
    page.tm('按钮_竞速规则').setClick(null, () => Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey('activity_dragonboat_speed'));
    page.tm('按钮_竞速鼓舞').setClick(this, this.cheer);
    page.tm('按钮_开始竞速').setClick(this, this.leaveFor, [() => this.start()]);
    page.tm('按钮_正在进行').setClick(this, this.leaveFor, [() => this.rejoin()]);
    page.tm('按钮_重置').setClick(this, this.reset);
    page.tm('按钮_排行榜').setClick(null, () => Game.CtrlMgr.CtrlActivityDuanwu?.showPanelDuanwuRank(this.activityId));
  }

  override release(): void {
    this.tables?.destroy();
  }

  // ---- What it shows ----

  override async updateView(): Promise<void> {
    const { activityId } = this;
    if (this.isLeaving) return;
    // Tables already held are used again, while the info is asked for on every call. Both requests
    // run side by side.
    const [tables, info] = await Promise.all([
      this.tables ?? Game.ModelMgr.ModelActivity.getActivityTables(activityId, ['dragonBoatConfig', 'dragonBoatCountReward']),
      Game.AppNetwork.sendQuiet('CmdActivityDragonBoatInfoReqMsg', { activityId }, this),
    ]);
    if (this.isDestroyed()) return;
    // A refresh that overlapped this one may have stored its tables during the wait; those stay.
    this.tables ??= tables;
    if (this.tables && info) this.show(info);
  }

  private show(info: CmdActivityDragonBoatInfoRspMsg): void {
    const { chests, page } = this;
    // Has to come before the chests are drawn, since each of them reads the count and the claimed
    // ids from here.
    this.own = info;
    page.tm('文本_次数').fill({ count: info.countTimes });
    page.tm('文本_鼓舞').fill({ count: CHEER * info.cheerTimes });
    this.showButtons(info);
    this.showChests(chests);
    // The first unclaimed chest, whether or not it can be opened yet. With chests 1 to 4 and 1 and
    // 2 claimed, that is index 2. Once all are claimed the result is -1 and the list stays where
    // it is.
    const next = chests.findIndex(({ id }) => !info.rewardIdList.includes(id));
    if (next >= 0) page.tm('list').scrollToView(next);
  }

  private setting<V>(key: string): V | undefined {
    return this.tables?.getData<ActivitySetting<V>>('dragonBoatConfig', 'key')?.get(key)?.value;
  }

  private get resetPrice(): Goods | undefined {
    // Only the first entry of the price list counts. Undefined until the tables are there.
    return this.setting<GoodsList>('resetTimesConsume')?.[0];
  }

  private showButtons({ roundJoinTimes, start }: CmdActivityDragonBoatInfoRspMsg): void {
    const { page } = this;
    const races = this.setting<number>('maxCompeteTimes') ?? 0;
    // A reset is offered only between races and when the round is used up. With 3 races allowed
    // and 3 joined, the start button reads (0/3) and the reset shows; while the third is still
    // running, it does not.
    page.tmc('重置').isOn = !start && roundJoinTimes >= races;
    page.tmc('开始').isOn = start;
    page.tm('按钮_开始竞速').tm('文本_需要数量').text = `(${races - roundJoinTimes}/${races})`;
    const { resetPrice: price } = this;
    if (!price) return;
    page.tm('按钮_重置').tm('组件_通用_资源').updateByRefId(price.refId);
    page.tm('按钮_重置').tm('文本_需要数量').text = price.number;
  }

  private renderChest(index: number, view: ViewAt<'ui://async/组件_宝箱_阶段'>, chest: Chest): void {
    const { countTimes: count, rewardIdList } = this.own!;
    const { id, minTimes: to } = chest;
    const status = statusOf(rewardIdList.includes(id), to <= count);
    // Each step begins where the one before it ends, and the first at 0. For chests at 2 and 5
    // races and a count of 3, the second step runs from 2 to 5 and stands at 3.
    showChestStep(view, { from: this.chests[index - 1]?.minTimes ?? 0, to, count, status });
    view.tm('组件_宝箱').setClick(this, this.openChest, [chest]);
  }

  // ---- What the player does beside the river ----

  private async openChest({ id: refId, minTimes, reward }: Chest): Promise<void> {
    const { activityId, own } = this;
    if (own!.rewardIdList.includes(refId)) return Game.showTip(FW.G_W('宝箱已领取'));
    if (own!.countTimes < minTimes) {
      const cmdGoodsList = { tlCmdGoods: reward };
      return void Game.CtrlMgr.CtrlTip.showPanelShow({ title: FW.G_W('奖励预览'), tip: '', cmdGoodsList });
    }
    const answer = await Game.AppNetwork.send('CmdActivityDragonBoatCountRewardReqMsg', { activityId, refId });
    if (answer) void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  }

  private cheer(): void {
    const { activityId, own } = this;
    // Without the info there is no number of cheers to hand to the panel.
    if (!own) return void this.untilLoaded();
    void Game.CtrlMgr.CtrlActivityDuanwu?.showPanelDragonBoatAddSpeed(activityId, own.cheerTimes);
  }

  private async reset(): Promise<void> {
    const { activityId, resetPrice } = this;
    if (!resetPrice) return void this.untilLoaded();
    // The price is checked before the request, so a player who falls short sends nothing.
    if (!Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(resetPrice.number, RefGame.keyDiamond, true)) return;
    const answer = await Game.AppNetwork.send('CmdActivityDragonBoatResetReqMsg', { activityId }, this);
    // The answer is laid over the info held so far: fields that it carries replace the old ones,
    // and the rest keep their values.
    if (answer && !this.isDestroyed()) this.show({ ...this.own!, ...answer });
  }

  // ---- To the boat ----

  private async leaveFor(way: () => Promise<void>): Promise<void> {
    if (this.isLeaving) return Game.showTip(FW.G_W('正在加载世界请稍等'));
    // Comes before the flag is raised, so that turning back here leaves nothing to clear.
    if (!Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('world', true)) return;
    this.isLeaving = true;
    try {
      await way();
    } finally {
      // Lowered even if the way has thrown, or the buttons would stay blocked. It must also come
      // before the refresh, which returns at once while the flag is up.
      this.isLeaving = false;
      // Whatever has kept him here
      if (!this.isDestroyed()) void this.updateView();
    }
  }

  private async start(): Promise<void> {
    // Without the world's controller nothing is sent, so no race begins that could not be shown.
    if (!(await Game.CtrlMgr.getCtrlWorld())) return;
    const { activityId } = this;
    const answer = await Game.AppNetwork.send('CmdActivityDragonBoatStartReqMsg', { activityId });
    if (answer?.cmdActivityDragonBoat) await this.board(answer.cmdActivityDragonBoat);
  }

  /** Whoever has closed the page meanwhile stays where he is; his boat is under way nevertheless. */
  private async board(boat: CmdActivityDragonBoat): Promise<void> {
    const { ModelWorldDragonBoat: model } = Game.ModelMgr;
    // Noted before the panels are removed, because this page can go with them and would then look
    // as if the player had closed it.
    const isComing = !this.isDestroyed();
    if (isComing && Game.onWorld) await FW.GamePanelMgr.removeAllGamePanel();
    model.playerCmdActivityDragonBoat = boat;
    model.tlManualCmdActivityDragonBoatEvent = boat.tlCmdActivityDragonBoatEvent;
    model.isUpdatePlayerDragonBoat = true;
    if (!isComing) return;
    // Raised before the way to the world, and taken back below if the world was not reached.
    model.isOnDragonBoat = true;
    await this.goToWorld();
    if (!Game.onWorld) model.isOnDragonBoat = false;
  }

  private async rejoin(): Promise<void> {
    // Nothing has been started here, so unlike after a start, a closed page simply ends it.
    if (!(await Game.CtrlMgr.getCtrlWorld()) || this.isDestroyed()) return;
    if (Game.onWorld) await FW.GamePanelMgr.removeAllGamePanel();
    else await this.goToWorld();
    // Asked again, since the way to the world may have failed.
    if (Game.onWorld) Game.CtrlMgr.CtrlWorld?.world?.dragonBoat?.showPlayerDragonBoat();
  }

  private async goToWorld(): Promise<void> {
    if (!Game.onWorld) await Game.CtrlMgr.CtrlWorld?.checkLoadScene();
  }
}
