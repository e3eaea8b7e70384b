/*
 * Lists the ticket packs of the current hero event with the number of purchases made, and sells
 * them. updateView asks the server and takes both the tables and the counts from its answer;
 * renderItem joins them by pack id. After a purchase, sold raises the count here and refreshes the
 * list without asking again.
 */
import { TabActivityPacks } from '../../script/controller/ActivityCommon/TabActivityPacks';
import type { ActivityPack } from '../../script/controller/ActivityCommon/TabActivityPacks';
import type { CmdPayResult } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { RefActivityData } from '../../script/model/activity/RefActivityData';
import type { GoodsList } from '../../script/ref/rows/goods';
import type { ViewAt } from '../../uikit';
import { checkOpen, eventId } from './event';

interface Pack extends ActivityPack {
  readonly reward: GoodsList;
  /** Purchases while the event lasts. */
  readonly limitTimes: number;
}

/** Sells tickets for a hero who is there for a time. */
export class TabActivityHeroLimitBuy extends TabActivityPacks<Pack> {
  static override readonly __cname: string = 'TabActivityHeroLimitBuy';

  protected readonly packTable = 'Gift';
  /**
   * Handed back to parseActivityInfoRef at each update and destroyed in release.
   */
  private tables: RefActivityData | undefined;
  /**
   * Purchases by pack id. Packs that are not in it count as never bought.
   */
  private readonly bought = new Map<number, number>();

  getPoolUrl() {
    return 'ui://activityZhaomu/组件_限时招募活动_限时购买' as const;
  }

  override get activityId(): number {
    return eventId();
  }

  override release(): void {
    this.tables?.destroy();
  }

  override async updateView(): Promise<void> {
    if (!checkOpen(this.button)) return;
    const { activityId, bought } = this;
    const answer = await Game.AppNetwork.send('CmdActivityDrawcardLimitGiftInfoReqMsg', { activityId }, this);
    if (!answer || this.isDestroyed()) return;
    const { ModelActivity, ModelHeroLimitTimeRecruit } = Game.ModelMgr;
    this.tables = ModelActivity.parseActivityInfoRef(this.tables, answer.content);
    // The same map is filled again, so entries from an earlier answer must go first.
    bought.clear();
    for (const { buyTimes, refId } of answer.tlCmdPlayerActivityDrawcardGift) bought.set(refId, buyTimes);
    const rows = ModelHeroLimitTimeRecruit.getActivityInfoRef<Pack>(this.tables, this.packTable) ?? [];
    // The rows bring their goods as reward, while renderItem reads rewards, so each row is copied
    // with both and the table stays as it is.
    this.com.tm('list').initVirtualList(this, this.renderItem)(rows.map((row) => ({ ...row, rewards: row.reward })));
  }

  private renderItem(_index: number, row: ViewAt<'ui://activityZhaomu/组件_限时招募活动_礼包'>, pack: Pack): void {
    const number = this.bought.get(pack.id) ?? 0;
    row.tm('文本_名字').text = pack.name ?? '';
    row.tm('文本_条件').fill({ number, count: pack.limitTimes });
    row.tm('按钮_购买').text = this.priceOf(pack);
    // Checked again at the click, because the event can end while the list is on show.
    row.tm('按钮_购买').setClick(null, () => checkOpen(this.button) && this.buy(pack));
    // With limitTimes 3 this is on for 0, 1 and 2 purchases and off from the third on.
    row.tmc('可购买').isOn = number < pack.limitTimes;
    Game.CtrlMgr.CtrlCommon.loadListItemReward(row, pack.rewards);
  }

  protected override sold(pack: Pack, result: CmdPayResult): void {
    super.sold(pack, result);
    // Counted up here so that the refresh below shows it: a pack without an entry goes from 0 to
    // 1.
    this.bought.set(pack.id, (this.bought.get(pack.id) ?? 0) + 1);
    this.com.tm('list').refreshVirtualList();
  }
}
