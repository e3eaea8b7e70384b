/*
 * Sells the daily packs of whichever activity runs, one pack at a time. The activity and its table
 * are found once in init; the server then names the pack on offer, which is looked up in the table
 * parsed from the same answer and drawn. The pack and whether another follows are kept for the
 * moment when a payment is reported. A new day asks again, and without an activity or a pack the
 * panel closes.
 */
import { FW } from '../../framework/FW';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { CmdPayResult } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { showDelivery } from '../../script/controller/common/purchases';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { RefActivityData } from '../../script/model/activity/RefActivityData';
import { RefGame } from '../../script/ref/RefGame';
import type { GoodsList } from '../../script/ref/rows/goods';
import type { PayChannel } from '../../script/ref/rows/payment';
import { showContents } from './showContents';
import { showEnd } from './showEnd';

/** A pack of an activity. The next one is offered once this has been bought. */
interface Tier {
  readonly id: number;
  /**
   * Id of the pack before this one; it links the packs into a chain.
   */
  readonly preRefId?: number;
  /** 1: may stand there when all are bought. */
  readonly isStaminaTax?: number;
  readonly payChannelKey?: number;
  readonly payChannelId?: number;
  readonly icon4: string;
  /** Tenths of the usual price. */
  readonly discout?: number;
  /**
   * Read only if the other spelling is missing or 0.
   */
  readonly discount?: number;
  readonly title?: string;
  readonly rewards: GoodsList;
  /**
   * Only the first entry is shown, as the gift for the alliance.
   */
  readonly extraReward?: GoodsList;
  readonly name: string;
}

interface Source {
  readonly activityId: number;
  readonly table: string;
  readonly fromType: string;
}

const { halloween, new_year, new_year_2021, stamina, thanksgiving } = CmdActivityTypeEnum;
/** Activities that have daily packs, the first that runs counts, and their tables. */
const TABLES: readonly (readonly [CmdActivityTypeEnum, string])[] = [
  [new_year, 'newYearRecharge'],
  [stamina, 'staminaRecharge'],
  [halloween, 'halloweenRecharge'],
  [thanksgiving, 'thanksgivingRecharge'],
  [new_year_2021, 'newYear2021Recharge'],
];
const FULL_PRICE = 10;

/** A pack a day, of whichever activity runs. */
export class PanelDailyGift extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelDailyGift';

  private source: Source | undefined;
  private tier: Tier | undefined;
  private hasNext = false;

  getPoolUrl() {
    return 'ui://shopRecommend/组件_商店_每日' as const;
  }

  init(): void {
    this.source = findSource();
    // Leaves before any listener is added, so offer can rely on source being set.
    if (!this.source) return void this.closePanel();
    Game.addListener(EventCenterEventType.activityPayOk, this, this.finish);
    Game.addListener(EventCenterEventType.theNextDay, this, this.offer);
    this.offer();
  }

  /** What there is until the next day begins. */
  private offer(): void {
    showEnd(this, this.com, Game.ModelMgr.ModelTime.getNextResetTime());
    void this.ask(this.source!);
  }

  private async ask({ activityId, table }: Source): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityStaminaTaxInfoReqMsg', { activityId }, this);
    if (!answer) return;
    const { content, refId } = answer;
    const tiers = RefActivityData.parseActivityData(content).getData<Tier>(table) ?? [];
    // Without a positive refId nothing is for sale, and the last pack flagged with 1 is shown
    // instead: with packs 2 and 3 flagged, that is 3.
    const isOffered = refId > 0;
    const tier = isOffered ? tiers.find(({ id }) => id === refId) : tiers.findLast(({ isStaminaTax }) => isStaminaTax === 1);
    if (!tier) return void this.closePanel();
    this.tier = tier;
    // If pack 2 names 1 as its predecessor, refId 1 has a next one and refId 2 has none unless
    // another pack names it.
    this.hasNext = isOffered && tiers.some(({ preRefId }) => preRefId === refId);
    this.show(tier, isOffered);
  }

  private show(tier: Tier, isOffered: boolean): void {
    const { com } = this;
    const { discount, discout, extraReward, icon4, rewards, title = '' } = tier;
    // A price of 0 counts as missing, which is why this isn't done with ??. The values 0 and 6
    // give 6; with neither there is 10, and no discount is shown.
    const price = discout || discount || FULL_PRICE;
    const product = productOf(tier);
    com.tm('icon4').url = RefGame.urlOf(icon4);
    com.tmc('折扣').isOn = price < FULL_PRICE;
    com.tm('文本_标题').text = title.replace('{0}', String(price));
    showContents(com.tm('list'), rewards);
    const [forAllies] = extraReward ?? [];
    com.tmc('联盟礼物').isOn = !!forAllies;
    const cell = com.tm('组件_通用_物品', '组件_通用_物品');
    if (forAllies) cell.updateByRefId(forAllies.refId, forAllies.number);
    // The pack that stands there after all are bought has no purchase part, nor has one without a
    // product.
    com.tmc('购买').isOn = isOffered && !!product;
    if (!product) return;
    com.tm('按钮_购买').text = FW.G_W('￥{0}', product.rmb);
    // Set anew with each drawing, so a click buys the pack on show and not one from an earlier
    // answer.
    com.tm('按钮_购买').setClick(this, () => this.buy(tier, product));
  }

  private buy({ id: contentId, name }: Tier, { key, rmb }: PayChannel): void {
    const { activityId: id, fromType } = this.source!;
    // Names the activity and the pack; finish compares the same two ids with those of the reported
    // payment.
    const offer = JSON.stringify({ fromType, id, contentId });
    void Game.AppSdk.pay(key, name, FW.G_W('是否花费{0}元购买礼包', rmb), offer);
  }

  /** Something of an activity has been paid for. */
  private finish(activityId: number, contentId: number, result: CmdPayResult): void {
    const { hasNext, source, tier } = this;
    // Runs after the delivery and opens the panel afresh, which asks the server for the next pack.
    const callback = async (): Promise<unknown> => (await Game.CtrlMgr.getCtrlShopl())?.showPanelDailyGift();
    // The event is raised for other activities and packs as well, whose goods aren't shown here.
    if (activityId === source?.activityId && contentId === tier?.id)
      void showDelivery(result, hasNext ? { callback } : undefined);
    void this.closePanel();
  }
}

/**
 * The key takes precedence over the id. Undefined if no row matches, upon which show leaves out
 * the purchase.
 */
function productOf({ payChannelId = 0, payChannelKey }: Tier): PayChannel | undefined {
  const { RefPayChannel, RefPayChannelId } = Game.RefMgr;
  return payChannelKey ? RefPayChannel.getData(payChannelKey, false) : RefPayChannelId.getData(payChannelId, false);
}

function findSource(): Source | undefined {
  const { ModelActivity } = Game.ModelMgr;
  const own = ModelActivity.getActivityStaminaGift();
  if (own) return { activityId: own.id, table: own.staminaRechargeJson, fromType: 'rechargeActivitySpecial' };
  // The order decides when several run: with new_year and halloween both active, the packs come
  // from newYearRecharge. A type without an activity gives an empty list and is passed over.
  for (const [type, table] of TABLES) {
    const [activityId] = ModelActivity.getActivityId(type, [], 0);
    if (activityId !== undefined) return { activityId, table, fromType: 'activity' };
  }
  return undefined;
}
