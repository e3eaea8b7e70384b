/*
 * Sells packs with a daily limit, one of them chosen and shown in full beside a list of all. A
 * refresh loads the packs and the numbers bought, settles which pack is chosen and draws
 * everything from that. Choosing a pack draws the list again, and a sale or a new day leads back
 * to fresh numbers or a new countdown.
 */
import { FW } from '../../../framework/FW';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdPayResult } from '../../../netProto/messages';
import type { HubButton } from '../../../script/controller/ActivityCommon/hubButtons';
import { TabActivityPacks } from '../../../script/controller/ActivityCommon/TabActivityPacks';
import type { ActivityPack } from '../../../script/controller/ActivityCommon/TabActivityPacks';
import { Game } from '../../../script/Game';
import { RefGame } from '../../../script/ref/RefGame';
import { countdown } from '../../../script/utils/countdown';
import type { ViewAt } from '../../../uikit';

interface Deal extends ActivityPack {
  readonly name: string;
  readonly icon: string;
  /** Purchases a day. */
  readonly limit: number;
}

/** Of the packs that it sells. */
const DEALS = 3;

/** Sells a few things each day. */
export class TabDuanwuSummer extends TabActivityPacks<Deal> {
  static override readonly __cname: string = 'TabDuanwuSummer';

  protected readonly packTable = 'dragonBoatRecharge';

  private deals: readonly Deal[] = [];
  /**
   * Purchases by pack id. A pack that is missing here has not been bought.
   */
  private bought: ReadonlyMap<number, number> = new Map();
  private chosen: Deal | undefined;
  private reset = 0;

  getPoolUrl() {
    return 'ui://activityDuanwu/组件_端午节_夏日特惠' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    this.awaitReset();
  }

  /** They are sold as long as the activity itself lasts. */
  protected override get endTime(): number | undefined {
    return this.getActivityCmd()?.cmdActivityTime.endTime;
  }

  /** Counts down to the next day, if the activity sees it. */
  private awaitReset(): void {
    this.reset = Game.ModelMgr.ModelTime.getNextResetTime();
    // One second of grace: with an end at 1000, a reset at 1001 still counts as within the
    // activity, one at 1002 does not. On the last day there is no countdown.
    const isLast = this.reset > (this.endTime ?? 0) + 1;
    this.com.tmc('刷新').selectedPage = isLast ? '无' : '有';
    countdown(this, {
      until: () => (isLast ? undefined : this.reset),
      tick: (seconds) => (this.com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
  }

  protected override beginDay(): void {
    // The old reset time has passed, so the next one is taken before the base class goes on.
    this.awaitReset();
    super.beginDay();
  }

  override async updateView(): Promise<void> {
    const { activityId, packTable } = this;
    const [tables, state] = await Promise.all([
      Game.ModelMgr.ModelActivity.getActivityTables(activityId, [packTable]),
      Game.AppNetwork.sendQuiet('CmdActivityDragonBoatHappyReqMsg', { activityId }, this),
    ]);
    if (!tables || !state || this.isDestroyed()) return;
    this.bought = new Map(state.tlCmdActivityDragonBoatRecharge.map(({ num, refId }) => [refId, num]));
    this.deals = (tables.getData<Deal>(packTable) ?? []).filter(({ type }) => type === DEALS);
    // A choice stays while some of it is left; otherwise the first pack with any left takes over.
    // If packs A and B are on sale and B has just sold out, A is chosen. When all are sold out,
    // the old choice stays, or the first pack if there was none.
    const choice = this.chosen && this.leftOf(this.chosen) ? this.chosen : this.deals.find((deal) => this.leftOf(deal));
    this.choose(choice ?? this.chosen ?? this.deals[0]);
    // Compared by id, since the packs have been read anew and the chosen one may be an older
    // object.
    const place = this.deals.findIndex(({ id }) => id === this.chosen?.id);
    if (place > 0) this.com.tm('list2').scrollToView(place);
  }

  private leftOf({ id, limit }: Deal): number {
    // Never below 0: a limit of 2 with 3 bought leaves 0.
    return Math.max(0, limit - (this.bought.get(id) ?? 0));
  }

  private choose(deal: Deal | undefined): void {
    // Happens when the table has no packs of this type.
    if (!deal) return;
    const { com } = this;
    const left = this.leftOf(deal);
    // Set before the list is drawn, because each row compares itself with it to show the mark.
    this.chosen = deal;
    com.tm('list2').initVirtualList(this, this.renderDeal)(this.deals);
    com.tm('文本_名字').text = deal.name;
    Game.CtrlMgr.CtrlCommon.loadListItemReward(com, deal.rewards);
    com.tm('文本_限购').text = left ? FW.G_W('限购{0}/{1}次', left, deal.limit) : FW.G_W('礼包已售罄，次日刷新');
    com.tm('按钮_购买').text = this.priceOf(deal);
    com.tm('按钮_购买').tmc('变灰').isOn = !left;
    com.tm('按钮_购买').setClick(this, this.buy, [deal]);
  }

  private renderDeal(_index: number, view: ViewAt<'ui://activityDuanwu/组件_端午节_特惠'>, deal: Deal): void {
    view.tm('icon').url = RefGame.urlOf(deal.icon);
    view.tm('文本_名字').text = deal.name;
    view.tmc('选中').isOn = deal.id === this.chosen?.id;
    view.tmc('售罄').isOn = !this.leftOf(deal);
    view.setClick(this, this.choose, [deal]);
  }

  protected override buy(deal: Deal): void {
    // The grey button still takes taps, so a sold-out pack is turned away here.
    if (this.leftOf(deal)) super.buy(deal);
    else Game.showTip(FW.G_W('礼包已售罄'));
  }

  protected override sold(deal: Deal, result: CmdPayResult): void {
    super.sold(deal, result);
    // Fetches the new counts, which can also move the choice on to another pack.
    void this.updateView();
  }
}
