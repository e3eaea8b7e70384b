import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdTaskPermitReward, CmdTaskPermitTake, CmdTaskPlayerPermit } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { showRewards } from '../../script/controller/common/rows/goods';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import type { PassReward } from '../../script/ref/rows/tasks';
import type { ShowRows, ViewAt } from '../../uikit';
import { challengePoints } from './challenges';

type Row = ViewAt<'ui://permit/组件_挑战通信证_行'>;

const { TaskStatus_complete: WAITING, TaskStatus_reward: TAKEN } = CmdTaskStatusEnum;
const LOW = 1;
const HIGH = 2;

/** What so many points bring. */
export class TabPermitReward extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabPermitReward';

  private states = new Map<number, CmdTaskPermitReward>();
  private player: CmdTaskPlayerPermit | undefined;
  private chosen: number | undefined;
  private showTiers!: ShowRows<PassReward>;

  getPoolUrl() {
    return 'ui://permit/组件_挑战通信证_分页_奖励' as const;
  }

  init(): void {
    this.showTiers = this.com.tm('list').initVirtualList(this, this.renderListItem, this.onClickItem);
    this.com.tm('按钮_一键领取').setClick(this, this.takeRewardAll);
    this.com.tm('按钮_充值').setClick(this, this.onClickBuy);
    Game.addListener(EventCenterEventType.theNextDay, this, this.request);
  }

  override enter(): void {
    NetSocket.msgEventProxy.addListener('CmdPayResultBroMsg', this, () => void this.request());
    void this.request();
  }

  override exit(): void {
    NetSocket.msgEventProxy.removeCallerListener(this);
  }

  override becomeTop(opened: boolean): void {
    if (!opened) this.updateView();
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdTaskPermitRewardInfoReqMsg', {}, this);
    if (!answer) return;
    this.states = new Map(answer.tlCmdTaskPermitReward.map((state) => [state.refId, state]));
    this.player = answer.cmdTaskPlayerPermit;
    this.updateView();
  }

  private updateView(): void {
    const { com, player } = this;
    if (!player) return;
    const tiers = Game.RefMgr.RefTaskPermitReward.getTlRef().map(({ data }) => data);
    const taken = [...this.states.values()].reduce(
      (sum, state) => sum + Number(low(state) === TAKEN) + Number(high(state) === TAKEN),
      0,
    );
    this.chosen ??= tiers[0]?.id;
    this.showTiers(tiers);
    com.tmc('是否购买').isOn = player.buy || !Game.AppSdk.isShowPayBtn();
    com.tm('按钮_充值').text = FW.G_W('￥{0}', this.product?.rmb ?? '');
    com.tm('文本_进度').text = `${taken}/${tiers.length * (player.buy ? 2 : 1)}`;
    com.tm('文本_时间').text = FW.G_W('{0}天', player.leftDays);
    com.tm('按钮_一键领取').greyed = !this.waiting.length;
    void this.showPoints();
  }

  private async showPoints(): Promise<void> {
    const num = await challengePoints();
    if (!this.isDestroyed()) this.com.tm('文本_当前积分').fill({ num });
  }

  private renderListItem(_index: number, row: Row, { highReward, id, lowReward, point }: PassReward): void {
    const state = this.states.get(id);
    row.tmc('选中').isOn = id === this.chosen;
    row.tm('文本_标题').text = FW.G_W('{0}挑战积分', point);
    showRewards(row, 'list_初阶', lowReward);
    showRewards(row, 'list_高阶', highReward);
    row.tmc('初阶状态').selectedPage = pageOf(state && low(state));
    row.tmc('高阶状态').selectedPage = pageOf(state && high(state));
    row.tm('按钮_初阶奖励').setClick(this, this.takeRewards, [[{ refId: id, type: LOW }]]);
    row.tm('按钮_高阶奖励').setClick(this, this.takeRewards, [[{ refId: id, type: HIGH }]]);
  }

  private onClickItem(_row: Row, _index: number, { id }: PassReward): void {
    this.chosen = id;
    this.com.tm('list').refreshVirtualList();
  }

  // ---- Steps ----

  private get waiting(): readonly CmdTaskPermitTake[] {
    return [...this.states.values()].flatMap((state) => [
      ...(low(state) === WAITING ? [{ refId: state.refId, type: LOW }] : []),
      ...(high(state) === WAITING ? [{ refId: state.refId, type: HIGH }] : []),
    ]);
  }

  private takeRewardAll(): void {
    if (this.waiting.length) void this.takeRewards(this.waiting);
    else Game.showTip(FW.G_W('积分不足'));
  }

  private async takeRewards(tlCmdTaskPermitTake: readonly CmdTaskPermitTake[]): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTaskPermitRewardTakeRewardReqMsg', { tlCmdTaskPermitTake }, this);
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    for (const state of answer.cmdTaskPermitReward) this.states.set(state.refId, state);
    this.updateView();
  }

  private get product() {
    return Game.RefMgr.RefPayChannel.getTlRef().find(({ data }) => data.taskPermit === 1)?.data;
  }

  private onClickBuy(): void {
    const { product } = this;
    const extra = JSON.stringify({ fromType: 'rechargeTaskPermit', id: 0 });
    if (product) void Game.AppSdk.pay(product.key, '', FW.G_W('是否花费{0}元提升品质', product.rmb), extra);
  }
}

const low = ({ lowRewardCmdTaskStatusEnum }: CmdTaskPermitReward): number => lowRewardCmdTaskStatusEnum;
const high = ({ highRewardCmdTaskStatusEnum }: CmdTaskPermitReward): number => highRewardCmdTaskStatusEnum;

const pageOf = (status: number | undefined): '不可领取' | '可领取' | '已领取' =>
  status === TAKEN ? '已领取' : status === WAITING ? '可领取' : '不可领取';
