import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdActivityLaunchTownReward } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { setExplain } from '../../script/base/panelView';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import type { ViewAt } from '../../uikit';

const { TaskStatus_complete: REACHED, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: OPEN } = CmdTaskStatusEnum;

/** In this order rows are listed. */
const PAGES = new Map([
  [REACHED, '领取'],
  [OPEN, '未完成'],
  [REWARDED, '已领取'],
] as const);
const ORDER = [...PAGES.keys()];

/** What a player gets for his own part in the war for the launch towers. */
export class PanelLaunchTownPersonReward extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLaunchTownPersonReward';

  private points = 0;
  private readonly states = new Map<number, CmdTaskStatusEnum>();

  getPoolUrl() {
    return 'ui://activityLaunchTown/组件_发射塔争夺战_个人奖励' as const;
  }

  /** `until` is when they can't be claimed any more, in seconds. */
  init(until: number): void {
    const { com } = this;
    setExplain(com, 'paotagerenjifen');
    countdown<PanelLaunchTownPersonReward>(this, {
      until: () => until,
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      end: () => this.closePanel(),
    });
    void this.load();
  }

  private async load(): Promise<void> {
    const told = await Game.AppNetwork.send('CmdActivityLaunchTownRewardInfoReqMsg', {}, this);
    if (!told || this.isDestroyed()) return;
    this.points = told.point;
    this.com.tm('文本_积分').text = told.point;
    told.tlCmdActivityLaunchTownReward.forEach((each) => this.note(each));
    const rows = Game.RefMgr.RefLaunchTownReward.getTlRef().map(({ data }) => data);
    const place = ({ id }: { id: number }): number => ORDER.indexOf(this.stateOf(id));
    this.com
      .tm('list')
      .initVirtualList(this, this.renderReward)
      .keyedBy(({ id }) => id)(rows.toSorted((a, b) => place(a) - place(b)));
  }

  private note({ cmdTaskStatusEnum, refId }: CmdActivityLaunchTownReward): void {
    this.states.set(refId, cmdTaskStatusEnum);
  }

  private stateOf(id: number): CmdTaskStatusEnum {
    return this.states.get(id) ?? OPEN;
  }

  private renderReward(
    _index: number,
    row: ViewAt<'ui://activityLaunchTown/组件_发射塔争夺战_个人奖励_行'>,
    { id, point, reward }: { id: number; point: number; reward: readonly { refId: number; number: number }[] },
  ): void {
    row.tmc('领取状态').selectedPage = PAGES.get(this.stateOf(id))!;
    row.tm('文本_标题').fill({ num: point });
    row.tm('文本_进度').fill({ num: Math.min(this.points, point), max: point });
    Game.CtrlMgr.CtrlCommon.loadListItemReward(row, reward);
    row.tm('按钮_前往').setClick(this, this.goToWorld);
    row.tm('按钮_领取').setClick(this, this.claim, [id]);
    row.tm('按钮_透明').setClick(this, this.tellClaimed, [id]);
  }

  private async goToWorld(): Promise<void> {
    (await Game.CtrlMgr.getCtrlWorld())?.doGoWorldScene(0, 0);
  }

  private tellClaimed(refId: number): void {
    if (this.stateOf(refId) === REWARDED) Game.showTip(FW.G_W('您已经领取过奖励了'));
  }

  private async claim(refId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdActivityLaunchTownRewardTakeReqMsg', { refId }, this);
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (this.isDestroyed()) return;
    this.note(answer.cmdActivityLaunchTownReward);
    this.com.tm('list').refreshVirtualList();
  }
}
