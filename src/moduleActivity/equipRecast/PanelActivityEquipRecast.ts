/*
 * Shows the components chosen in ModelActivityEquipRecast, what recasting them costs and which
 * soldiers they can go to, and sends the request for it. The choice lives in the model: the
 * selecting panel changes it there, and this one redraws from it on becoming the top panel again.
 * init sets activityId before load reads the price table, and updateView does nothing until the
 * prices are there. The start button leads through start, perhaps a confirming tip, to recast,
 * which empties the choice once the server has answered.
 */
import { FW } from '../../framework/FW';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { Game } from '../../script/Game';
import type { Stack } from '../../script/model/ModelActivityEquipRecast';
import { RefGame } from '../../script/ref/RefGame';
import type { ViewAt } from '../../uikit';
import { BRANCHES, levelOf, nameOf, priceOfChosen } from './recasting';
import type { Branch, Prices } from './recasting';

/** So many places are there at least. */
const PLACES = 5;

interface PriceRow {
  readonly level: number;
  readonly consume: number;
}

/** Components of one type of soldiers become those of another type. */
export class PanelActivityEquipRecast extends PanelFullBase {
  static override readonly __cname: string = 'PanelActivityEquipRecast';

  override defaultTitle = FW.G_W('装备重铸');
  private activityId = 0;
  /**
   * Cost by component level. It stays undefined until load is through, which updateView and choose
   * take as not ready.
   */
  private prices: Prices | undefined;
  /**
   * Kept so that choose can wait for the prices when the player taps early.
   */
  private loading: Promise<void> | undefined;
  /**
   * One of the branches in list_type; updateView picks another when it is no longer among them.
   */
  private target: Branch | undefined;
  /** Something is in the fire. */
  private isCasting = false;

  getPoolUrl() {
    return 'ui://activityEquipRecast/组件_装备重铸_主界面' as const;
  }

  init(activityId: number): void {
    const { com } = this;
    this.activityId = activityId;
    // Components may have been used up since they were chosen, so the choice is cut before
    // anything is drawn from it.
    this.model.cutToOwned();
    com.tm('按钮_选择装备').setClick(this, this.choose);
    com.tm('按钮_开始重铸').setClick(this, this.start);
    // The view starts out as for an empty choice, because updateView leaves it alone until the
    // prices have come.
    com.tmc('没有装备').isOn = true;
    com.tm('按钮_开始重铸').tmc('变灰').isOn = true;
    this.loading = this.load();
  }

  private get model() {
    return Game.ModelMgr.ModelActivityEquipRecast;
  }

  private async load(): Promise<void> {
    const table = 'soldierComponementRecast';
    const tables = await Game.ModelMgr.ModelActivity.getActivityTables(this.activityId, [table]);
    // The panel may have been closed while the tables were loading.
    if (this.isDestroyed()) return;
    const rows = tables?.getData<PriceRow>(table);
    if (!rows) return void this.closePanel();
    this.prices = new Map(rows.map(({ consume, level }) => [level, consume]));
    this.updateView();
  }

  /** Whichever way the player comes back from choosing. */
  override becomeTop(opened: boolean): void {
    if (!opened) this.updateView();
  }

  private updateView(): void {
    const { com, model, prices } = this;
    if (!prices) return;
    const { chosen, soldierType } = model;
    // Filled up with undefined to PLACES entries: 2 chosen stacks get 3 free places, while 7 get
    // none, as Math.max keeps the length from going below 0.
    const places = [...chosen, ...Array.from({ length: Math.max(0, PLACES - chosen.length) }, () => undefined)];
    // The type the components already have is no target: soldierType 1 leaves 2 and 3. A value
    // outside BRANCHES leaves all three, and an empty choice leaves none, so that target becomes
    // undefined.
    const targets = chosen.length ? BRANCHES.filter((branch) => branch !== soldierType) : [];
    if (!this.target || !targets.includes(this.target)) this.target = targets[0];
    com.tmc('没有装备').isOn = !chosen.length;
    com.tm('按钮_开始重铸').tmc('变灰').isOn = !chosen.length;
    com
      .tm('list_equip')
      .initVirtualList(this, this.renderPlace)
      .keyedBy((stack) => stack?.refId)(places);
    com
      .tm('list_type')
      .initVirtualList(this, this.renderTarget, this.aim)
      .keyedBy((branch) => branch)(targets);
    // Counts components, not stacks: stacks of 3 and 2 give 5.
    com.tm('文本_选中数量').fill({ count: chosen.reduce((sum, { number }) => sum + number, 0) });
    com.tm('文本_消耗').text = priceOfChosen(prices);
  }

  private renderPlace(
    _index: number,
    place: ViewAt<'ui://activityEquipRecast/组件_装备重铸_位置'>,
    stack: Stack | undefined,
  ): void {
    place.tmc('显示物品').isOn = !!stack;
    if (stack) place.tm('组件_通用_物品').updateByRefId(stack.refId, stack.number);
    place.tm('按钮_透明').setClick(this, this.choose);
  }

  private renderTarget(_index: number, row: ViewAt<'ui://activityEquipRecast/组件_装备重铸_类型'>, branch: Branch): void {
    row.tmc('勾选').isOn = branch === this.target;
    row.tm('title').text = nameOf(branch);
    row.tm('icon').url = RefGame.urlOf(Game.RefMgr.RefSoldierType.getData(branch)?.typeIcon);
  }

  private aim(_row: object, _index: number, branch: Branch): void {
    this.target = branch;
    this.updateView();
  }

  private async choose(): Promise<void> {
    await this.loading;
    const { prices } = this;
    // The prices are still missing if the table could not be had, and the panel may have closed
    // during the wait.
    if (prices && !this.isDestroyed()) await (await Game.CtrlMgr.getCtrlActivity())?.showPanelActivityEquipRecastSelect(prices);
  }

  private start(): void {
    const { chosen } = this.model;
    // Without the setting the limit is Infinity, which no level reaches, so the recast starts
    // without a question.
    const level = Game.RefMgr.RefGameConfig.setting('equipRecastTipsLevel') ?? Infinity;
    if (!chosen.length) Game.showTip(FW.G_W('未选择装备'));
    else if (!chosen.some(({ refId }) => levelOf(refId) >= level)) void this.recast();
    else
      void Game.CtrlMgr.CtrlTip.showPanelTip({
        tip: FW.G_W('重铸列表中包含{0}级或以上装备，是否确定重铸？', level),
        isDouble: true,
        rightCallback: () => this.recast(),
      });
  }

  private async recast(): Promise<void> {
    const { activityId, model, target: recastType } = this;
    // A second press is dropped while a request or its animation is running. The panel can also be
    // gone by the time the player confirms the tip.
    if (this.isCasting || this.isDestroyed() || !recastType) return;
    this.isCasting = true;
    try {
      const tlCmdSoldierCompomentItem = model.chosen.map(({ number: num, refId }) => ({ refId, num }));
      const request = { activityId, tlCmdSoldierCompomentItem, recastType };
      const answer = await Game.AppNetwork.send('CmdActivitySoldierCompomentRecastReqMsg', request);
      // Without an answer the choice stays as it was, and the player can start again.
      if (!answer) return;
      // The model is emptied at once, whereas showWork redraws the places only after the
      // animation.
      model.clear();
      Game.showTip(FW.G_W('装备重铸成功'));
      // Only the animation depends on the panel; the reward is shown even if it has been closed
      // meanwhile.
      if (!this.isDestroyed()) await this.showWork();
      void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    } finally {
      // Reached after a missing answer or an error too; otherwise the start button would stay
      // without effect.
      this.isCasting = false;
    }
  }

  /** The hammer falls, and the places are free again. */
  private async showWork(): Promise<void> {
    const work = this.com.tm('铁砧').getTransition('t0');
    work.play();
    Game.CtrlMgr.CtrlMusic.playSound('zhuangbeizhizuo');
    await FW.Task.delay(work.length);
    if (!this.isDestroyed()) this.updateView();
  }
}
