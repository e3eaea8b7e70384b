import { EngineUtil } from '../../../framework/EngineUtil';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdFriendInfo } from '../../../netProto/messages';
import type { ShowRows, ViewAt } from '../../../uikit';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import { ShareType } from '../../sdk/AppSdk';
import { serverNow } from '../../utils/serverCalendar';
import { sortBy } from '../../utils/sortBy';
import { RedDotType } from '../redDot/RedDotType';
import { showFace } from './showFace';

/** The player's friends: those who are there first. */
export class PanelFriend extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelFriend';

  private showRows!: ShowRows<CmdFriendInfo>;

  getPoolUrl() {
    return 'ui://friend/组件_好友_主界面' as const;
  }

  init(): void {
    const { com } = this;
    const { CtrlFriend, CtrlRedDot } = Game.CtrlMgr;
    com.tm('按钮_好友申请').setClick(this, () => CtrlFriend.showPanelAsk());
    com.tm('按钮_好友添加').setClick(this, () => CtrlFriend.showPanelAddFriendList());
    com.tm('按钮_邀请好友').setClick(this, () => Game.AppSdk.shareAppMessage(ShareType.friend));
    com.tmc('邀请').selectedPage = EngineUtil.onQQOrWxGame ? '显示' : '隐藏';
    this.showRows = com
      .tm('list')
      .initVirtualList(this, this.renderItem, this.onClickItem)
      .keyedBy(({ basePlayer }) => basePlayer.id);
    CtrlRedDot.eventProxy.addListener(RedDotType.RDFriendApply, this, this.updateRDFriendApply);
    this.updateRDFriendApply();
    this.showRows([]);
    // Nobody knows yet
    com.tmc('有好友').isOn = true;
    void this.request();
  }

  /** Some may have come or gone meanwhile. */
  override becomeTop(opened: boolean): void {
    if (!opened) void this.request();
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdFriendListReqMsg', {}, this);
    if (!answer) return;
    const friends = sortBy([...answer.tlCmdFriendInfo], ({ basePlayer: { level }, isOnline, lastLogoutTime }) =>
      isOnline ? [0, -level] : [1, -lastLogoutTime],
    );
    this.com.tmc('有好友').isOn = friends.length > 0;
    this.showRows(friends);
  }

  private renderItem(_index: number, row: ViewAt<'ui://friend/组件_好友_行'>, friend: CmdFriendInfo): void {
    const { basePlayer, isOnline, lastLogoutTime, worldZoneId } = friend;
    showFace(row.tm('组件_通用_玩家头像'), basePlayer);
    row.tm('文本_名字').text = basePlayer.name;
    row.tm('文本_等级').text = `Lv. ${basePlayer.level}`;
    row.tm('文本_区域').text = Game.ModelMgr.ModelPlayer.getStringAreaName(worldZoneId);
    row.tmc('在线').isOn = isOnline;
    row.tm('文本_离线时间').text = isOnline ? '' : TimeUtil.timeSec2HMSStr5(serverNow() - lastLogoutTime);
  }

  private onClickItem(_row: unknown, _index: number, { basePlayer }: CmdFriendInfo): void {
    void Game.CtrlMgr.CtrlPlayerInfo.showPanel(basePlayer.id);
  }

  private updateRDFriendApply(): void {
    const requests = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDFriendApply);
    this.com.tmc('红点').selectedPage = requests.getIsActive() ? 'yes' : 'no';
    this.com.tm('文本_请求数').text = requests.getNumber();
  }
}
