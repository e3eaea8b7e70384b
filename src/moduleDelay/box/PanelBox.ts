/*
 * Lets the player pick a kind of box, buy more and open those he has. Opening runs through `open`,
 * which asks the server and keeps the goods in `won`; `openFew` then spreads them over `hidden`
 * for `revealNext` to show tap by tap, while `openAll` goes straight to the rewards. `isPlaying`
 * is shared by the whole panel: while it is set, answers that arrive late, taps on the list and a
 * return to the top leave the opening scene alone. `showRewards` and `leaveBoxes` are the two ways
 * out, and both clear it.
 */
import { FW } from '../../framework/FW';
import { Func } from '../../framework/Func';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { autoFitLiuHai } from '../../script/base/panelView';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { showBoxChances } from '../../script/controller/common/chances';
import { priceOf, showPrice, vipPurchases } from '../../script/controller/common/prices';
import type { VipPurchases } from '../../script/controller/common/prices';
import { Game } from '../../script/Game';
import { itemDesc } from '../../script/ref/descriptions';
import type { GoodsList } from '../../script/ref/rows/goods';
import { sumOf } from '../../script/ref/sumOf';
import { countdown } from '../../script/utils/countdown';
import type { ShowRows, ViewAt } from '../../uikit';
import { buyBoxes } from './buying';
import { boxKinds } from './kinds';
import type { BoxKind } from './kinds';
import { ALL, FEW, fewOf, nameOpeners } from './opening';

/** From this quality on it is celebrated. */
const RARE = 4;

/** Boxes with decorations for the city: what is in them is revealed box by box, or all at once. */
export class PanelBox extends PanelFullBase {
  static override readonly __cname: string = 'PanelBox';

  override isShowDiamond = true;

  private readonly kinds = boxKinds();
  /**
   * One of the objects in `kinds`, since `renderItem` finds the selected row by identity.
   */
  private chosen = this.kinds[0]!;
  /** When the next free box comes; 0 while none is on its way. */
  private time = 0;
  /** From opening boxes until all that was in them has been shown. */
  private isPlaying = false;
  /** What was in them; nothing until the server answers. */
  private won: GoodsList | undefined;
  /** What of it is still to be revealed, one by one. */
  private readonly hidden: number[] = [];
  /**
   * Stays undefined until the first answer; prices are worked out without it until then.
   */
  private bought: VipPurchases | undefined;
  private showKinds!: ShowRows<BoxKind>;

  getPoolUrl() {
    return 'ui://box/组件_宝箱_主界面' as const;
  }

  init(): void {
    const { com } = this;
    const box = () => Game.CtrlMgr.getCtrlBox();
    autoFitLiuHai(com.tm('按钮_宝箱_图标'));
    this.showKinds = com.tm('list').initVirtualList(this, this.renderItem, this.choose);
    com.tm('按钮_确定').setClick(this, this.openFew);
    com.tm('按钮_全部打开').setClick(this, this.openAll);
    com.tm('按钮_购买一个').setClick(this, this.buy, [1]);
    com.tm('按钮_购买十个').setClick(this, this.buy, [FEW]);
    com.tm('按钮_宝箱_图标').setClick(this, this.revealNext);
    // This button lies inside the one that reveals the next item, so the event is stopped lest the
    // same tap do both. Without `won` there is no opening to leave: the answer is still awaited,
    // or the rewards have already taken over.
    com.tm('按钮_宝箱_图标', '按钮_关闭开箱').setClick(this, (event) => {
      event.stop();
      if (this.won) this.leaveBoxes();
    });
    com.tm('按钮_概率').setClick(this, () => void showBoxChances([{ refId: this.chosen.refId, number: 1 }]));
    com.tm('按钮_图鉴').setClick(this, async () => (await box())?.showPanelTujian());
    com.tm('按钮_buff').setClick(this, async () => (await box())?.showPanelBuff());
    com.tm('按钮_背包').setClick(this, async () => (await Game.CtrlMgr.getCtrlBag())?.showPanelBag());
    com.tm('文本_tip_初级').fill({ count: Game.RefMgr.RefItemTreasureConfig.setting('boxAacquireLimit') ?? 0 });
    // Last, because it draws at once through `showKinds`, which is set above; the answers of the
    // server redraw later.
    void this.refresh();
  }

  override becomeTop(opened: boolean): void {
    // On opening, `init` has refreshed already. During an opening a refresh would turn the page of
    // `开宝箱` back to the list of boxes.
    if (!opened && !this.isPlaying) void this.refresh();
  }

  /** For tutorials: something has been revealed, and waits for the next tap. */
  isFinishAnimation(): boolean {
    const { com } = this;
    // The page alone isn't enough: it is set before the first item appears and stays through all
    // of them, so the transition must have ended too.
    return com.tmc('开宝箱').selectedPage === '是' && !com.tm('按钮_宝箱_图标').getTransition('开箱_动效').playing;
  }

  // ---- The boxes that the player has ----

  private get held(): number {
    return heldOf(this.chosen);
  }

  private async refresh(): Promise<void> {
    this.showBoxes();
    // Neither request waits for the other, and the boxes are already on the screen with what is
    // known locally.
    await Promise.all([this.askTime(), this.askPurchases()]);
  }

  private async askPurchases(): Promise<void> {
    this.bought = await vipPurchases();
    if (!this.isDestroyed() && !this.isPlaying) this.showChosen();
  }

  /** The answer also brings the free boxes that have come meanwhile. */
  private async askTime(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdBoxInfoReqMsg', {}, this);
    if (!answer) return;
    this.time = answer.time;
    // The new time is kept even during an opening, but drawing waits: `showBoxes` would close the
    // scene. The refresh or redraw that comes afterwards picks the time up.
    if (!this.isPlaying) this.showBoxes();
    // The method hands itself over as `ask`, so that the countdown can fetch the time anew.
    countdown(this, {
      until: () => this.time,
      tick: (seconds) => (this.com.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(seconds)),
      ask: this.askTime,
    });
  }

  private showBoxes(): void {
    this.com.tmc('开宝箱').selectedPage = '否';
    this.showKinds(this.kinds);
    this.showChosen();
  }

  private renderItem(_index: number, item: ViewAt<'ui://box/组件_宝箱_种类'>, kind: BoxKind): void {
    const held = heldOf(kind);
    item.tmc('宝箱等级').selectedPage = kind.grade;
    // Compares objects, so the rows must come from `kinds` and not from copies.
    item.tmc('是否选中').isOn = kind === this.chosen;
    item.tmc('显示数量').isOn = !!held;
    item.tm('title').text = kind.name;
    item.tm('文本_数量').text = held;
  }

  private choose(_item: object, _index: number, kind: BoxKind): void {
    if (this.isPlaying) return;
    this.chosen = kind;
    // Redraws the visible rows, as both the old and the new choice have to change their mark.
    this.com.tm('list').updateShowItem();
    this.showChosen();
  }

  private showChosen(): void {
    const { chosen, com, held } = this;
    com.tmc('宝箱_类型').selectedPage = chosen.page;
    // With none left, the panel offers to buy instead of to open. The button for opening all needs
    // at least `FEW` boxes.
    com.tmc('类型').selectedPage = held ? '开宝箱' : '买宝箱';
    com.tmc('显示全开按钮').isOn = held >= FEW;
    // The countdown belongs to the kind with page '0', and a time of 0 hides it.
    com.tmc('显示倒计时').isOn = chosen.page === '0' && this.time > 0;
    com.tm('组件_宝箱个数1').text = held;
    nameOpeners(com.tm('按钮_确定'), com.tm('按钮_全部打开'), held);
    for (const [button, count] of [[com.tm('按钮_购买一个'), 1] as const, [com.tm('按钮_购买十个'), FEW] as const]) {
      button.text = FW.G_W('购买{0}个', count);
      const price = priceOf(chosen.offer, this.bought, count);
      if (price) showPrice(button, price, count);
    }
    this.showPromise();
  }

  /** How soon the best is certain. */
  private showPromise(): void {
    // Undefined for the other kinds, and compared with undefined below, so that a count of 0 would
    // still be shown.
    const left = this.chosen.page === '2' ? Game.ModelMgr.ModelItem.getNumberBox3TimesGet() : undefined;
    this.com.tmc('宝箱_tip').isOn = left !== undefined;
    if (left !== undefined) this.com.tm('文本_tip').text = FW.G_W('再开{0}个必得紫色装饰', left);
  }

  private buy(count: number): void {
    const price = priceOf(this.chosen.offer, this.bought, count);
    // The price is worked out again at the tap, from the latest purchases known, and without one
    // the tap does nothing.
    if (price) buyBoxes(this, price, count, () => this.refresh());
  }

  // ---- Opening them ----

  private async openFew(): Promise<void> {
    // While a step of the tutorial is running, it may name the result that the boxes should give;
    // otherwise this is undefined and is left out of the request.
    const result = Game.CtrlMgr.CtrlGuide.getRunningGuideSectionMgr()?.run?.click?.params.resultId;
    // False means that another opening is under way, the panel is gone or no goods came; `open`
    // has then cleaned up as far as needed.
    if (!(await this.open(fewOf(this.held), result))) return;
    this.com.tmc('开宝箱').selectedPage = '是';
    this.won = sumOf(this.won!);
    // Unrolls amounts into single items, each put in at a random place. Goods of 3 of item A and 1
    // of item B give four entries, such as A, B, A, A, and so four reveals.
    for (const { number, refId } of this.won)
      for (let i = 0; i < number; i++) this.hidden.splice(Func.random(0, this.hidden.length), 0, refId);
    // The first item comes without a tap; the later ones wait for one.
    this.revealNext();
  }

  private async openAll(): Promise<void> {
    // `hidden` stays empty here, as nothing is revealed one by one.
    if (await this.open(Math.min(this.held, ALL))) this.showRewards();
  }

  private async open(num: number, firstResultId?: number): Promise<boolean> {
    // The flag is set before the request goes out, so a second tap on either button during the
    // wait ends here and sends nothing.
    if (this.isPlaying) return false;
    const { page, refId } = this.chosen;
    this.isPlaying = true;
    this.hidden.length = 0;
    this.won = undefined;
    const answer = await Game.AppNetwork.send('CmdBoxUseReqMsg', { refId, num, ...(firstResultId && { firstResultId }) });
    // Comes before the check for a closed panel: the boxes are used up on the server either way,
    // and the count lives in the model, which outlasts the panel.
    if (answer && page === '2') Game.ModelMgr.ModelItem.changeNumberBox3TimesGet(num);
    if (this.isDestroyed()) return false;
    this.won = answer?.cmdGoodsList?.tlCmdGoods;
    // Without goods the flag has to be cleared again, or no box could be opened any more in this
    // panel.
    if (!this.won) this.leaveBoxes();
    return !!this.won;
  }

  private revealNext(): void {
    // Takes from the front. The tap after the last item finds the list empty and leads on to the
    // rewards.
    const refId = this.hidden.shift();
    if (refId === undefined) {
      this.showRewards();
      return;
    }
    const { com, hidden } = this;
    const scene = com.tm('按钮_宝箱_图标');
    const item = Game.RefMgr.RefItem.getData(refId);
    const isRare = (item?.quality ?? 0) >= RARE;
    scene.tmc('稀有').isOn = isRare;
    // Counts what is left after this item: the first of three shows 2, and the last hides the
    // number.
    scene.tmc('显示开宝箱数量').isOn = !!hidden.length;
    scene.tm('组件_宝箱个数2').text = hidden.length;
    scene.tm('组件_通用_物品').updateByRefId(refId);
    scene.tm('组件_通用_物品').setLevel();
    scene.tm('文本_名称').text = item?.name ?? '';
    scene.tm('文本_等级').text = item?.level ? `Lv. ${item.level}` : '';
    scene.tm('文本_描述').text = item ? itemDesc(item) : '';
    scene.getTransition('turn').play();
    scene.getTransition('开箱_动效').play();
    Game.CtrlMgr.CtrlMusic.playSound(isRare ? 'yanhua' : 'wupinshiyong');
  }

  /** Once, also when the player taps on while they come. */
  private showRewards(): void {
    // `held` is read now, after the boxes were used, so the reward panel offers what really
    // remains.
    const { chosen, held, won } = this;
    if (!won) return;
    // Cleared before the controller is awaited, so that another tap in the meantime returns above.
    // `isPlaying` has to be off as well, since the callbacks below lead to `open`, which refuses
    // while it is set.
    this.won = undefined;
    this.isPlaying = false;
    void Game.CtrlMgr.getCtrlBox().then((box) => {
      if (this.isDestroyed()) return undefined;
      const more = { num: held, btn1Callback: () => this.openFew(), btn2Callback: () => this.openAll() };
      return box?.showPanelBoxReward(chosen.offer, won, chosen.page, more);
    });
  }

  /** What hasn't been revealed lies in the bag all the same. */
  private leaveBoxes(): void {
    this.hidden.length = 0;
    this.won = undefined;
    this.isPlaying = false;
    void this.refresh();
  }
}

/**
 * A constant below the class is fine here: it is read when methods run, by which time the module
 * has been evaluated.
 */
const heldOf = ({ refId }: BoxKind): number => Game.ModelMgr.ModelItem.getItemCountById(refId);
