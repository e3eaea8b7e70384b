import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdActivitySelectGiftbagRecharge, CmdActivityTime, CmdPayResult } from '../../netProto/messages';
import { showTimes } from '../../script/controller/ActivityCommon/showTimes';
import { TabActivityPacks } from '../../script/controller/ActivityCommon/TabActivityPacks';
import type { ActivityPack } from '../../script/controller/ActivityCommon/TabActivityPacks';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import type { RefActivityData } from '../../script/model/activity/RefActivityData';
import { RefGame } from '../../script/ref/RefGame';
import { countdown } from '../../script/utils/countdown';
import type { ShowRows, ViewAt } from '../../uikit';

const SETTINGS = 'selectGiftbagConfig';
/** More packs than that don't stand side by side. */
const IN_VIEW = 4;

interface Pack extends ActivityPack {
  /** Purchases a day. */
  readonly limit: number;
  readonly icon: string;
}

interface Setting {
  readonly value: string;
  readonly value2?: string;
}

/** Packs of which players can buy some each day. */
export class TabSeasonGift extends TabActivityPacks<Pack> {
  static override readonly __cname: string = 'TabSeasonGift';

  protected readonly packTable = 'selectGiftbagRecharge';
  private tables: RefActivityData | undefined;
  private bought: readonly CmdActivitySelectGiftbagRecharge[] = [];
  private selected: Pack | undefined;
  private showPacks!: ShowRows<Pack>;

  getPoolUrl() {
    return 'ui://activitySeasonGift/组件_精选礼包' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const strip = this.com.tm('list2');
    this.showPacks = strip.initVirtualList(this, this.renderPack, this.choose);
    strip.setOn('scroll', this, this.showMore);
    this.com.tm('按钮_购买').setClick(this, this.onBuy);
    this.awaitStock();
  }

  protected override showPeriod(time: CmdActivityTime): void {
    showTimes(this.com, time);
  }

  override release(): void {
    this.tables?.destroy();
  }

  /** None comes on the last day. */
  private awaitStock(): void {
    const next = Game.ModelMgr.ModelTime.getNextResetTime();
    const isComing = next <= (this.endTime ?? 0) + 1;
    this.com.tmc('倒计时').isOn = isComing;
    countdown(this, {
      until: () => (isComing ? next : undefined),
      tick: (seconds) => (this.com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
  }

  protected override beginDay(): void {
    this.awaitStock();
    super.beginDay();
  }

  override async updateView(): Promise<void> {
    const { activityId } = this;
    this.tables ??= await Game.ModelMgr.ModelActivity.getActivityTables(activityId, [this.packTable, SETTINGS]);
    if (this.isDestroyed()) return;
    this.showLook();
    const answer = await Game.AppNetwork.sendQuiet('CmdActivitySelectGiftbagReqMsg', { activityId }, this);
    if (!answer) return;
    this.bought = answer.tlCmdActivitySelectGiftbagRecharge;
    this.showAll();
  }

  private showLook(): void {
    const { com } = this;
    const settings = this.tables?.getData<Setting>(SETTINGS, 'key');
    const name = settings?.get('name');
    const backdrop = settings?.get('imgbg')?.value;
    com.tm('文本_活动').text = name?.value2 || name?.value || '';
    com.tm('icon_bg').url = RefGame.urlOf(backdrop);
    com.tm('effect').url = settings?.get('effect')?.value ?? '';
  }

  private get packs(): readonly Pack[] {
    return this.tables?.getData<Pack>(this.packTable) ?? [];
  }

  private leftOf({ id, limit }: Pack): number {
    return Math.max(0, limit - (this.bought.find(({ refId }) => refId === id)?.num ?? 0));
  }

  /** The chosen pack stays chosen until it is sold out. Then the first one that is left comes into view. */
  private showAll(): void {
    const { packs, selected } = this;
    const next = selected && this.leftOf(selected) ? selected : packs.find((pack) => this.leftOf(pack) > 0);
    this.selected = next ?? selected ?? packs[0];
    this.showPacks(packs);
    if (next) this.com.tm('list2').scrollToView(packs.indexOf(next));
    this.showMore();
    this.showSelected();
  }

  private choose(_item: unknown, _index: number, pack: Pack): void {
    this.selected = pack;
    this.com.tm('list2').refreshVirtualList();
    this.showSelected();
    this.com.getTransition('t0').play();
  }

  private renderPack(_index: number, item: ViewAt<'ui://activitySeasonGift/组件_礼包'>, pack: Pack): void {
    item.tmc('选中').isOn = pack === this.selected;
    item.tmc('售罄').isOn = !this.leftOf(pack);
    item.tm('文本_名字').text = pack.name ?? '';
    item.tm('icon').url = RefGame.urlOf(pack.icon);
  }

  private showSelected(): void {
    const { com, selected: pack } = this;
    if (!pack) return;
    const left = this.leftOf(pack);
    com.tm('icon').url = RefGame.urlOf(pack.icon);
    com.tm('文本_礼包').text = pack.name ?? '';
    com.tm('文本_限购').text = left ? FW.G_W('限购{0}/{1}次', left, pack.limit) : FW.G_W('礼包已售罄，次日刷新');
    com.tm('按钮_购买').text = this.priceOf(pack);
    com.tmc('购买').isOn = left > 0;
    Game.CtrlMgr.CtrlCommon.loadListItemReward(com, pack.rewards);
  }

  private onBuy(): void {
    const { selected } = this;
    if (!selected) return void this.untilLoaded();
    if (this.leftOf(selected)) this.buy(selected);
    else Game.showTip(FW.G_W('礼包已售罄'));
  }

  protected override sold(pack: Pack, result: CmdPayResult): void {
    super.sold(pack, result);
    void this.updateView();
  }

  protected override nameOf({ name }: Pack): string {
    return name ?? '';
  }

  /** On which sides the strip goes on. */
  private showMore(): void {
    const { com, packs } = this;
    const pane = com.tm('list2').scrollPane!;
    const hasMore = packs.length > IN_VIEW;
    com.tmc('左').selectedPage = hasMore && !pane.atLeft ? '亮' : '灭';
    com.tmc('右').selectedPage = hasMore && !pane.atRight ? '亮' : '灭';
  }
}
