import { FW } from '../../framework/FW';
import type { CmdLeagueHelpInfo, CmdLeagueHelpListRspMsg } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { isSelf } from '../../script/controller/common/rows/players';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { renews } from '../../script/utils/renews';
import type { ShowRows, ViewAt } from '../../uikit';

type Told = Pick<CmdLeagueHelpListRspMsg, 'tlCmdLeagueHelpInfo' | 'todayContribution'>;

/** Members who wait for help, the player among them. He helps all others at once. */
export class PanelLeagueHelp extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueHelp';

  private areOthersWaiting = false;
  private showOwn!: ShowRows<CmdLeagueHelpInfo>;
  private showOthers!: ShowRows<CmdLeagueHelpInfo>;

  getPoolUrl() {
    return 'ui://league/组件_联盟_帮助' as const;
  }

  init(): void {
    const { com } = this;
    this.showOwn = com
      .tm('列表_自己')
      .initVirtualList(this, this.renderItem)
      .keyedBy(({ cmdBasePlayer }) => cmdBasePlayer.id);
    this.showOthers = com
      .tm('列表_盟友')
      .initVirtualList(this, this.renderItem)
      .keyedBy(({ cmdBasePlayer }) => cmdBasePlayer.id);
    com.tm('按钮_全部帮助').setClick(this, this.onHelp);
    com.tm('按钮_说明').setClick(null, () => Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey('lianmengbangzhu'));
    Game.addListener(EventCenterEventType.leagueHelpTips, this, this.follow);
    Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(RedDotType.RDLeagueHelp, this, this.follow);
    this.show({ tlCmdLeagueHelpInfo: [], todayContribution: 0 });
    void this.request();
    renews(this, this.follow);
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueHelpListReqMsg', {}, this);
    if (answer) this.show(answer);
  }

  /** Somebody has helped the player, or needs help himself. */
  private async follow(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdLeagueHelpListReqMsg', {}, this);
    if (answer) this.show(answer);
  }

  private show({ tlCmdLeagueHelpInfo: all, todayContribution: today }: Told): void {
    const { com } = this;
    const most = Game.RefMgr.RefLeagueConfig.setting('leagueHelpDailyMaxContribution') ?? 0;
    const isOwn = ({ cmdBasePlayer }: CmdLeagueHelpInfo): boolean => isSelf(cmdBasePlayer.id);
    const [own, others] = [all.filter(isOwn), all.filter((each) => !isOwn(each))];
    // Those whom he has helped may still stand there
    this.areOthersWaiting = others.length > 0;
    com.tm('文本_总贡献').text = Game.ModelMgr.ModelLeague.getCmdPlayerLeagueInfo()?.leagueContribution ?? 0;
    com.tm('文本_今日贡献').text = `${today}/${most}`;
    com.tm('进度条').max = most;
    com.tm('进度条').value = today;
    com.tmc('我的').selectedPage = own.length ? '有' : '无';
    com.tmc('盟友').selectedPage = others.length ? '有' : '无';
    com.tm('按钮_全部帮助').tmc('变灰').isOn = !this.areOthersWaiting;
    this.showOwn(own);
    this.showOthers(others);
  }

  private renderItem(_index: number, row: ViewAt<'ui://league/组件_联盟_帮助_行'>, wish: CmdLeagueHelpInfo): void {
    const { cmdBasePlayer: player, condition, helpCondition } = wish;
    const isOwn = isSelf(player.id);
    Game.CtrlMgr.CtrlCommon.loadPlayer(row, player, !isOwn);
    row.tm('文本_等级').text = `Lv. ${player.level}`;
    row.tmc('性别').selectedPage = player.gender === 1 ? '男' : '女';
    row.tmc('自己').isOn = isOwn;
    row.tm('进度条').max = condition;
    row.tm('进度条').value = helpCondition;
    row.tm('文本_进度').text = `${helpCondition}/${condition}`;
    row.tm('按钮_取消').setClick(this, this.onCancel);
  }

  private async onCancel(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueHelpRevocationReqMsg', {}, this);
    if (answer) this.show(answer);
  }

  private async onHelp(): Promise<void> {
    if (!this.areOthersWaiting) return Game.showTip(FW.G_W('没有需要帮助的盟友'));
    const answer = await Game.AppNetwork.send('CmdLeagueHelpOtherReqMsg', {}, this);
    if (!answer) return;
    Game.showTip(answer.helpTimes > 0 ? FW.G_W('帮助成功') : FW.G_W('暂时没有需要帮助的盟友'));
    this.show(answer);
  }
}
