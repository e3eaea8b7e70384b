/*
 * Lets the player put together a weekly card from three pools of goods, buy it and claim the day's
 * gifts. A click on a cell or a filled slot changes the local choice at once, redraws and sends it
 * to the server; the cached row is adopted again when no request is pending. Which pools are open
 * depends on the card that runs or, without one, on the tier on show. Changes of tier, choice and
 * row all end in updateView, which redraws every slot and cell.
 */
import { clock } from '../../engine';
import type { StageEvent } from '../../engine';
import { EventType } from '../../framework/cache/GameCache';
import type { CacheOf } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CacheSubEnum } from '../../netProto/CmdInterface';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import type { Goods, GoodsList } from '../../script/ref/rows/goods';
import { countdown } from '../../script/utils/countdown';
import { renews } from '../../script/utils/renews';
import { DAY, serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';

type Cell = ViewAt<'ui://shopRechargeWeekCard/组件_选择'>;

/** What the player chooses from: `most` things, with cards from a tier on, whose row has them. */
const POOLS = [
  { pool: 'props3', most: 3, tier: 1, cells: ['选择1', '选择2', '选择3', '选择4', '选择5', '选择6'] },
  { pool: 'props1', most: 1, tier: 2, cells: ['附加选择1_1', '附加选择1_2', '附加选择1_3'] },
  { pool: 'props2', most: 1, tier: 3, cells: ['附加选择2_1', '附加选择2_2', '附加选择2_3'] },
] as const;
type Pool = (typeof POOLS)[number];
type Choice = Readonly<Record<Pool['pool'], readonly number[]>>;

/**
 * Shared as the starting value. This holds because toggle builds a new object and new arrays
 * instead of changing the present ones.
 */
const NOTHING: Choice = { props1: [], props2: [], props3: [] };

/** Places of chosen things, in the order of their pools. */
const SLOTS = POOLS.flatMap((from) => Array.from({ length: from.most }, (_, place) => ({ from, place })));
/**
 * The position plus 1 is the tier, both for the click handlers and for the mark on the selected
 * button.
 */
const TIERS = ['按钮_定制3', '按钮_定制3+1', '按钮_定制3+2'] as const;

/** Milliseconds after which a finger that rests on something is told what it is. */
const LONG = 500;

/** A card for a week with daily gifts of the player's choice. */
export class TabRechargeWeekCardShop extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabRechargeWeekCardShop';

  /**
   * Undefined until subscribe has fetched the cache; up to then the view is that of a player
   * without a card.
   */
  private cards: CacheOf<'CmdRechargeWeekCard'> | undefined;
  /** Places in the pools. */
  private chosen: Choice = NOTHING;
  /** Choices that the server hasn't answered yet. Its row is behind them. */
  private pending = 0;
  /** Which one is on show, as long as the player has none. */
  private tier = 1;
  /** The press on a cell was a question, not a choice. */
  private isTold = false;

  getPoolUrl() {
    return 'ui://shopRechargeWeekCard/组件_商城_定制周卡' as const;
  }

  init(): void {
    const { com } = this;
    com.tm('按钮_购买').setClick(this, this.buy);
    com.tm('按钮_领取').setClick(this, this.claim);
    com.tm('按钮_通用_问号').setClick(null, () => Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey('dingzhizhouka'));
    for (const [i, button] of TIERS.entries()) com.tm(button).setClick(this, this.showTier, [i + 1]);
    // Draws the tab right away, before the cache has arrived.
    this.showTier(1);
    renews(this, this.updateView);
    void this.subscribe();
  }

  /** The first purchase adds the row, and all later changes are made in it. */
  private async subscribe(): Promise<void> {
    const cards = await Game.AppGameCacheMgr.getSubCache(CacheSubEnum.Sub_CmdRechargeWeekCardEnum, true);
    // The tab may be gone by the time the cache is there, and must not be registered as a listener
    // then.
    if (this.isDestroyed()) return;
    this.cards = cards;
    for (const event of [EventType.onAdd, EventType.onUpdate]) cards.eventProxy.addListener(event, this, this.updateView);
    // A row that was in the cache already raises no event here, so it has to be drawn by hand.
    this.updateView();
  }

  private get card() {
    return this.cards?.getValues()[0];
  }

  /** Tier of the card that runs; 0 without one. */
  private get ownTier(): number {
    // A missing row gets the end 0 and thus counts as expired. An expired row gives 0 too,
    // although its buyId is still set.
    const { buyId = 0, expireTime = 0n } = this.card ?? {};
    return serverNow() < Number(expireTime) ? buyId : 0;
  }

  private isOpen({ tier }: Pool): boolean {
    // A running card outweighs the tier on show: with own tier 2 and tier 3 selected, props1 is
    // open and props2 stays locked.
    return tier <= (this.ownTier || this.tier);
  }

  private showTier(tier: number): void {
    // Has to be set first, as product and updateView below read it.
    this.tier = tier;
    for (const [i, button] of TIERS.entries()) this.com.tm(button).tmc('选中').isOn = i + 1 === tier;
    this.com.tm('按钮_购买').text = FW.G_W('￥{0}', this.product.rmb);
    this.updateView();
  }

  private updateView(): void {
    const { card, com } = this;
    const isOwned = this.ownTier > 0;
    const isTaken = isOwned && !!card?.recevie;
    // While a request is under way the row still holds the old choice, and adopting it would undo
    // the click on screen. Once none is pending the row wins, which also drops what was refused.
    if (!this.pending) this.chosen = card?.weekCardSelect ?? NOTHING;
    com.tmc('已购买').isOn = isOwned;
    com.tmc('倒计时').isOn = isTaken;
    // The running day isn't counted: 6.3 days left give 7 - 1 = 6, and half a day gives 0. A card
    // that is owned has a row, hence the assertion.
    com.tm('文本_剩余天数').fill({ day: isOwned ? Math.ceil((Number(card!.expireTime) - serverNow()) / DAY) - 1 : 0 });
    countdown(this, {
      until: () => (isTaken ? Game.ModelMgr.ModelTime.getNextResetTime() : undefined),
      tick: (seconds) => void (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
    // The slots are 3 + 1 + 1 = 5, and the views are numbered from 1: index 3 is the first place
    // of props1 and goes to the fourth view.
    for (const [i, { from, place }] of SLOTS.entries())
      this.showSlot(com.tm(`组件_物品${(i + 1) as 1 | 2 | 3 | 4 | 5}`), from, this.chosen[from.pool][place]);
    for (const from of POOLS) for (const [i, name] of from.cells.entries()) this.showCell(com.tm(`组件_物品_${name}`), from, i);
  }

  private offered({ pool, tier }: Pool): GoodsList {
    // Goods come from the row of the tier that opens the pool, not of the tier owned: props1 is
    // read from row 2 even with a card of tier 3.
    return Game.RefMgr.RefRechargeWeekCard.getData(tier)?.[pool] ?? [];
  }

  private showSlot(cell: Cell, from: Pool, index: number | undefined): void {
    const goods = index === undefined ? undefined : this.offered(from)[index];
    const isShown = !!goods && this.isOpen(from);
    cell.tmc('状态').selectedPage = isShown ? '物品' : this.isOpen(from) ? '空' : '锁';
    // Cells are drawn again and again; a slot that has become empty must not keep the click that
    // toggled its former goods.
    cell.removeClick();
    if (!isShown) return;
    showGoods(cell, goods);
    // What lies in a slot is chosen already, so toggling takes it out.
    cell.setClick(this, this.toggle, [from, index!]);
  }

  private showCell(cell: Cell, from: Pool, index: number): void {
    const goods = this.offered(from)[index];
    const isOpen = this.isOpen(from);
    // Going back to a lower tier keeps the choices in the higher pools; they just don't show as
    // chosen while their pool is closed.
    const isChosen = isOpen && this.chosen[from.pool].includes(index);
    // A pool may offer fewer goods than it has cells.
    cell.visible = !!goods;
    if (!goods) return;
    showGoods(cell, goods);
    cell.tmc('状态').selectedPage = '物品';
    cell.tmc('选中').isOn = isChosen;
    cell.tmc('不可用').isOn = !isOpen || (isChosen && this.ownTier > 0);
    cell.setOn('press', this, this.press, [goods.refId]);
    cell.setOn('out', this, this.leave);
    cell.setClick(this, this.choose, [from, index]);
  }

  // ---- Choosing ----

  private press(refId: number, { x, y }: StageEvent): void {
    // Reset with each press, or one long press would swallow the clicks that follow it.
    this.isTold = false;
    clock.once(LONG, this, this.tell, [refId, x, y]);
  }

  private tell(refId: number, x: number, y: number): void {
    this.isTold = true;
    void Game.CtrlMgr.CtrlTip.showPanelItemInfo(refId, x, y);
  }

  private leave(): void {
    clock.clear(this, this.tell);
  }

  private choose(from: Pool, index: number): void {
    // Stops the timer of a short press, whose information would otherwise pop up after the choice.
    // Released after 300 ms, the press chooses; after 700 ms it has already told, and the next
    // line ends it.
    this.leave();
    if (this.isTold) return;
    if (this.isOpen(from)) void this.toggle(from, index);
    else if (this.ownTier) Game.showTip(FW.G_W('未开通对应档位周卡'));
  }

  /** What the server refuses is taken back. */
  private async toggle({ most, pool }: Pool, index: number): Promise<void> {
    const chosen = this.chosen[pool];
    const isChosen = chosen.includes(index);
    // A full pool ignores further goods instead of replacing one: with 0, 2 and 5 in props3, a
    // click on 1 does nothing until one of them is taken out.
    if (!isChosen && chosen.length >= most) return;
    // New goods go to the end and later ones move up: taking 2 out of [0, 2, 5] leaves [0, 5] and
    // empties the third slot.
    this.chosen = { ...this.chosen, [pool]: isChosen ? chosen.filter((each) => each !== index) : [...chosen, index] };
    const weekCardSelect = this.chosen;
    // Must come before updateView, which would otherwise put the row's old choice back. It is a
    // count because several clicks can be under way, and the first answer must not undo the later
    // ones.
    this.pending++;
    this.updateView();
    try {
      await Game.AppNetwork.sendQuiet('CmdRechargeWeekCardInfoReqMsg', { weekCardSelect, recevie: false });
    } finally {
      // Also lowered when the request throws; a count stuck above 0 would keep the row from ever
      // being adopted again.
      this.pending--;
    }
    if (!this.isDestroyed()) this.updateView();
  }

  // ---- Rewards and purchase ----

  private async claim(): Promise<void> {
    if (this.card?.recevie) {
      Game.showTip(FW.G_W('今日奖励已领取'));
      return;
    }
    const open = POOLS.filter((from) => this.isOpen(from));
    const gifts = open.flatMap((from) => this.chosen[from.pool].map((index) => this.offered(from)[index]!));
    // Every place of the open pools must be filled: tier 2 needs 3 + 1 = 4 gifts. Choices in
    // closed pools don't count.
    if (gifts.length < open.reduce((sum, { most }) => sum + most, 0)) {
      Game.showTip(FW.G_W('还有订制空格，请勾选满道具后在领取'));
      return;
    }
    const weekCardSelect = this.chosen;
    // The same message as in toggle; the flag makes it a claim. The reward panel then shows the
    // gifts gathered here, not goods from the answer.
    const answer = await Game.AppNetwork.send('CmdRechargeWeekCardInfoReqMsg', { weekCardSelect, recevie: true }, this);
    if (answer) await Game.CtrlMgr.CtrlTip.showPanelShowReward(gifts);
  }

  private get product() {
    const { RefPayChannel, RefRechargeWeekCard } = Game.RefMgr;
    // Goes by the tier on show, whatever card runs.
    return RefPayChannel.getData(RefRechargeWeekCard.getData(this.tier)!.payChannelKey)!;
  }

  private buy(): void {
    const { key, rmb } = this.product;
    const name = Game.ModelMgr.ModelRecharge.getRechargeName('TabWeekCard');
    const extra = JSON.stringify({ fromType: 'rechargeWeekCard', id: this.tier });
    void Game.AppSdk.pay(key, name, FW.G_W('是否花费{0}元购买周卡', rmb), extra);
  }
}

function showGoods(cell: Cell, { number, refId }: Goods): void {
  const goods = cell.tm('组件_通用_物品');
  goods.notShowTips = true;
  goods.updateByRefId(refId, number);
}
