import { FW } from '../../framework/FW';
import type { CmdPayResult } from '../../netProto/messages';
import { TabActivityPacks } from '../../script/controller/ActivityCommon/TabActivityPacks';
import type { ActivityPack } from '../../script/controller/ActivityCommon/TabActivityPacks';
import { Game } from '../../script/Game';
import type { PayChannel } from '../../script/ref/rows/payment';
import type { ViewAt } from '../../uikit';
import type { LanternPack } from './tables';
import { withEnergy } from './withEnergy';

interface Pack extends ActivityPack {
  readonly buyTimes: number;
  /** Energy that comes along. The server counts it apart from goods. */
  readonly visitLife: number | undefined;
}

/** Sells packs with goods and energy, each of them a few times. */
export class TabLanternBuy extends TabActivityPacks<Pack> {
  static override readonly __cname: string = 'TabLanternBuy';

  protected readonly packTable = 'lanternRecharge';
  /** How often the player has had each. */
  private bought: ReadonlyMap<number, number> = new Map();

  getPoolUrl() {
    return 'ui://activityLantern/组件_元宵活动_限时购买' as const;
  }

  override async updateView(): Promise<void> {
    const { activityId } = this;
    if (!this.getActivityCmd()) return Game.showTip(FW.G_W('活动已结束'));
    const told = await Game.AppNetwork.send('CmdActivityLanternFestivalRechargeInfoReqMsg', { activityId }, this);
    const rows = Game.ModelMgr.ModelLantern.getRefData<LanternPack>(this.packTable);
    if (!told || !rows || this.isDestroyed()) return;
    this.bought = new Map(told.tlCmdLanternFestivalRecharge.map(({ buyTimes, id }) => [id, buyTimes]));
    const packs = rows.map(({ payChannelId: payChannelKey, rewards, visitLife, ...row }) => ({
      ...row,
      visitLife,
      payChannelKey,
      rewards: withEnergy(rewards, visitLife),
    }));
    this.com.tm('list').initVirtualList(this, this.renderPack)(packs);
  }

  protected override productOf({ payChannelKey }: Pack): PayChannel | undefined {
    return Game.RefMgr.RefPayChannelId.getData(payChannelKey);
  }

  private boughtOf({ id }: Pack): number {
    return this.bought.get(id) ?? 0;
  }

  private renderPack(_index: number, card: ViewAt<'ui://activityLantern/组件_元宵购买_礼包'>, pack: Pack): void {
    const isLeft = this.boughtOf(pack) < pack.buyTimes;
    Game.CtrlMgr.CtrlCommon.loadListItemReward(card, pack.rewards);
    card.tm('文本_条件').fill({ number: this.boughtOf(pack), count: pack.buyTimes });
    card.tmc('可购买').isOn = isLeft;
    card.tm('按钮_购买').text = this.priceOf(pack);
    card.tm('按钮_购买').tmc('变灰').isOn = !isLeft;
    card.tm('按钮_购买').setClick(this, this.buy, [pack]);
  }

  protected override buy(pack: Pack): void {
    if (this.boughtOf(pack) >= pack.buyTimes) Game.showTip(FW.G_W('购买次数已用完'));
    else super.buy(pack);
  }

  protected override sold(pack: Pack, result: CmdPayResult): void {
    const goods = result.cmdGoodsList?.tlCmdGoods ?? [];
    if (goods.length) void Game.CtrlMgr.CtrlTip.showPanelShowReward(withEnergy(goods, pack.visitLife));
    else super.sold(pack, result);
    void this.updateView();
  }
}
