/*
 * Offers a fund that pays diamonds for player levels and lists its steps for claiming. The
 * server's info answer fills what is bought and taken; the list and the click on a step read both.
 * The list is built once in init and refilled after each answer or claim, while enter and exit
 * bracket the listening for payment results. The exported check puts the same question to the
 * server on its own, apart from the tab's state.
 */
import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';

interface Step {
  readonly id: number;
  readonly level: number;
  readonly reward: readonly { readonly number: number }[];
}

/**
 * Only the first reward of a step counts, and a step without rewards adds 0: first rewards of 100
 * and 200 give 300.
 */
const diamondsOf = (steps: readonly Step[]): number => steps.reduce((sum, { reward }) => sum + (reward[0]?.number ?? 0), 0);
const stepsOf = (): Step[] => Game.RefMgr.RefFinancialCentreFund.getTlRef().map(({ data }) => data);

/** Whether the fund still has something for the player. Without an answer it has. */
export async function hasFund(): Promise<boolean> {
  const answer = await Game.AppNetwork.sendQuiet('CmdFinancialFundInfoReqMsg', {});
  // With 5 steps, 4 taken ones leave something to get and 5 don't.
  return !answer || answer.tlId.length < stepsOf().length;
}

/** Diamonds for levels, once it is bought. */
export class TabFund extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabFund';

  private readonly taken = new Set<number>();
  private isBought = false;
  /**
   * Set by the first answer. Until then enter must not fill the list, as every step would look
   * untaken.
   */
  private isKnown = false;
  private showSteps!: ShowRows<Step>;

  getPoolUrl() {
    return 'ui://shopFund/组件_商店_成长基金' as const;
  }

  /**
   * The fund's own row stands in when the pay channels have none under its key, so callers can
   * read key and rmb either way.
   */
  private get product() {
    const fund = Game.RefMgr.RefRechargeFund.getData(1)!;
    return Game.RefMgr.RefPayChannel.getData(fund.key, false) ?? fund;
  }

  init(): void {
    const { com } = this;
    this.showSteps = com
      .tm('list')
      .initVirtualList(this, this.renderListItem)
      .keyedBy(({ id }) => id);
    com.tm('文本_钻石').text = diamondsOf(stepsOf());
    com.tm('按钮_购买').text = FW.G_W('￥{0}', this.product.rmb);
    com.tm('按钮_购买').setClick(this, this.buy);
    // Holds until the first answer; updateView then sets the same controller from isBuy.
    com.tmc('是否购买').selectedPage = '是';
    void this.updateView();
  }

  override enter(): void {
    NetSocket.msgEventProxy.addListener('CmdPayResultBroMsg', this, this.updateView);
    // The player may have risen meanwhile
    if (this.isKnown) this.updateList();
  }

  override exit(): void {
    NetSocket.msgEventProxy.removeCallerListener(this);
  }

  private async updateView(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdFinancialFundInfoReqMsg', {}, this);
    // A failed request leaves the former state on show.
    if (!answer) return;
    this.isKnown = true;
    this.isBought = answer.isBuy;
    // Rebuilt instead of added to, so that ids the server no longer lists drop out.
    this.taken.clear();
    for (const id of answer.tlId) this.taken.add(id);
    this.com.tmc('是否购买').isOn = answer.isBuy;
    this.updateList();
  }

  /** What is taken comes last. */
  private updateList(): void {
    // Pairs are compared by taken first, then by id: steps 1, 2, 3 with 1 taken come as 2, 3, 1.
    this.showSteps(sortBy(stepsOf(), ({ id }) => [this.taken.has(id) ? 1 : 0, id]));
  }

  private isReached({ level }: Step): boolean {
    return Game.ModelMgr.ModelPlayer.isPropertyOKByKey(level, 'level');
  }

  private renderListItem(_index: number, row: ViewAt<'ui://shopFund/组件_等级'>, step: Step): void {
    row.tm('文本_等级').fill({ level: step.level });
    row.tm('文本_钻石').text = diamondsOf([step]);
    // Taken is asked first, since a taken step can be a reached one as well and would then look
    // claimable.
    row.tmc('状态').selectedPage = this.taken.has(step.id) ? '已领取' : this.isReached(step) ? '已到等级' : '未到等级';
    row.tm('按钮_确定').setClick(this, this.claim, [step.id]);
  }

  private async claim(id: number): Promise<void> {
    // Also true before the first answer, so an early click leads to the offer and not to a claim.
    if (!this.isBought) {
      this.offer();
      return;
    }
    const answer = await Game.AppNetwork.send('CmdFinancialFundReqMsg', { id }, this);
    if (!answer) return;
    // Noted here so that the step moves to the end without another info request.
    this.taken.add(id);
    this.updateList();
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList?.tlCmdGoods);
  }

  /** Tells how much the purchase brings at once. */
  private offer(): void {
    void Game.CtrlMgr.CtrlTip.showPanelTipBuyDiamond({
      title: FW.G_W('购买基金'),
      intro: FW.G_W('购买基金后立即可以领取！'),
      num: diamondsOf(stepsOf().filter((step) => this.isReached(step))),
      callback: () => this.buy(),
    });
  }

  private buy(): void {
    const { key, rmb } = this.product;
    const name = Game.ModelMgr.ModelRecharge.getRechargeName('TabFund');
    const extra = JSON.stringify({ fromType: 'rechargeFund', id: 0 });
    // Not awaited: the payment result arrives as CmdPayResultBroMsg, on which updateView asks the
    // server again.
    void Game.AppSdk.pay(key, name, FW.G_W('是否花费{0}元购买基金', rmb), extra);
    void Game.CtrlMgr.CtrlTip.hidePanelTipBuyDiamond();
  }
}
