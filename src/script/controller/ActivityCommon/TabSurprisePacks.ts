/*
 * Sells the packs of an activity, each up to its own limit, and keeps the page in step with what
 * has been bought. A refresh loads the tables and the player's state side by side, stores both and
 * then has the subclass draw them. Purchase counts are read from that stored state, so a finished
 * payment has to refresh first and can then pass the new count to an open details panel.
 */
import { FW } from '../../../framework/FW';
import type { CmdActivityGoods, CmdPayResult } from '../../../netProto/messages';
import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import type { RefActivityData } from '../../model/activity/RefActivityData';
import { RefGame } from '../../ref/RefGame';
import { localHour } from '../../utils/localHour';
import type { HubButton } from './hubButtons';
import { PanelActivityTypeSupriseGifBuy } from './PanelActivityTypeSupriseGifBuy';
import type { Bonus } from './PanelActivityTypeSupriseGifBuy';
import { TabActivityPacks } from './TabActivityPacks';
import type { ActivityPack } from './TabActivityPacks';

export interface SurprisePack extends ActivityPack {
  readonly name: string;
  readonly icon: string;
  /** How often a player may buy it; below 0 without a limit. */
  readonly limitTimes: number;
}

export interface SurpriseState {
  readonly tlCmdActivityGoods: readonly CmdActivityGoods[];
}

type PackView = ViewAt<'ui://common/组件_通用_惊喜礼包'>;

/** Of the packs that such pages sell. */
const KIND = 1;

/** Base of pages that sell packs a few times each, and reward whoever has a privilege. */
export abstract class TabSurprisePacks<Pack extends SurprisePack, State extends SurpriseState> extends TabActivityPacks<Pack> {
  static override readonly __cname: string = 'TabSurprisePacks';

  /** Of the activity, if the page needs it. */
  protected readonly settingsTable?: string;
  /** Whether what the player has bought counts for a day only. */
  protected readonly isDaily: boolean = true;
  /** What the player has bought, and what his privilege is. */
  protected abstract ask(): Promise<State | undefined>;
  /**
   * Runs once the tables are there; the state may still be undefined if it couldn't be had.
   */
  protected abstract show(): void;

  protected tables: RefActivityData | undefined;
  protected state: State | undefined;

  override init(button: HubButton): void {
    super.init(button);
    const hint = (this.com as ViewAt<'ui://activityTypeSuprise/组件_活动类型_惊喜特权'>).tm('文本_刷新时间');
    hint.fill({ time: localHour() });
    hint.visible = this.isDaily;
  }

  override async updateView(): Promise<void> {
    const { activityId, packTable, settingsTable } = this;
    const [tables, state] = await Promise.all([
      Game.ModelMgr.ModelActivity.getActivityTables(activityId, settingsTable ? [packTable, settingsTable] : [packTable]),
      this.ask(),
    ]);
    // The page may have been closed during the wait, and its views must not be filled then.
    if (this.isDestroyed()) return;
    // After a failure what is known stays
    this.tables = tables ?? this.tables;
    this.state = state ?? this.state;
    if (this.tables) this.show();
  }

  protected override nameOf({ name }: Pack): string {
    return name;
  }

  protected get packs(): readonly Pack[] {
    return (this.tables?.getData<Pack>(this.packTable) ?? []).filter(({ type }) => type === KIND);
  }

  protected boughtOf(id: number): number {
    return this.state?.tlCmdActivityGoods.find(({ refId }) => refId === id)?.buyTimes ?? 0;
  }

  /**
   * A limit of 0 is sold out from the start, as 0 >= 0; with -1 the first test fails and the pack
   * never runs out.
   */
  protected isSoldOut({ id, limitTimes }: Pack): boolean {
    return limitTimes >= 0 && this.boughtOf(id) >= limitTimes;
  }

  protected showPack(view: PackView, pack: Pack): void {
    const isSoldOut = this.isSoldOut(pack);
    view.tm('文本_名字').text = pack.name;
    view.tm('icon').url = RefGame.urlOf(pack.icon);
    view.tmc('次数限制').isOn = pack.limitTimes >= 0;
    // A limit of 5 with 2 bought leaves 3. Without a limit the sum is negative and is raised to 0.
    view.tm('文本_次数').fill({ count: Math.max(0, pack.limitTimes - this.boughtOf(pack.id)) });
    view.tm('按钮_购买').text = isSoldOut ? FW.G_W('已售罄') : this.priceOf(pack);
    view.tm('按钮_购买').tmc('变灰').isOn = isSoldOut;
    // Set for a sold-out pack too: the button only looks grey, and buy then tells why nothing is
    // sold.
    view.tm('按钮_购买').setClick(this, this.buy, [pack]);
  }

  protected override buy(pack: Pack): void {
    if (this.isSoldOut(pack)) Game.showTip(FW.G_W('购买次数已用完'));
    else super.buy(pack);
  }

  /** Tells what is in a pack. */
  protected showDetails(pack: Pack, bonus?: Bonus): void {
    if (this.isOver) return Game.showTip(FW.G_W('活动已结束'));
    void Game.CtrlMgr.CtrlActivityCommon.showPanelSupriseGifBuy({
      pack,
      bonus,
      bought: this.boughtOf(pack.id),
      price: this.priceOf(pack),
      // Goes through this page's buy, so the limit is tested against the current state and not
      // against the count handed over above.
      buy: () => this.buy(pack),
    });
  }

  protected override sold(pack: Pack, result: CmdPayResult): void {
    super.sold(pack, result);
    void this.updateSold(pack);
  }

  /**
   * The order matters: boughtOf reads the state that updateView replaces. The details panel was
   * given its count as a plain number, so it has to be told the new one.
   */
  private async updateSold(pack: Pack): Promise<void> {
    await this.updateView();
    FW.GamePanelMgr.getGamePanelByClass(PanelActivityTypeSupriseGifBuy)?.showBought(pack.id, this.boughtOf(pack.id));
  }
}
