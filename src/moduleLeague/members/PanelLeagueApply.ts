import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { FW } from '../../framework/FW';
import type { CmdLeagueApplyInfo } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { ShowRows, ViewAt } from '../../uikit';

/** Those who want to join the league. */
export class PanelLeagueApply extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueApply';

  private showApplications!: ShowRows<CmdLeagueApplyInfo>;

  getPoolUrl() {
    return 'ui://league/组件_联盟_申请' as const;
  }

  init(): void {
    this.showApplications = this.com
      .tm('列表')
      .initVirtualList(this, this.renderItem)
      .keyedBy(({ cmdBasePlayer }) => cmdBasePlayer.id);
    this.com.tmc('有').isOn = true;
    // Somebody else has come, or an officer has answered one
    Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(RedDotType.RDLeagueMember, this, this.follow);
    void this.request();
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueApplyInfoReqMsg', {}, this);
    if (answer) this.show(answer.tlCmdLeagueApplyInfo);
  }

  private async follow(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdLeagueApplyInfoReqMsg', {}, this);
    if (answer) this.show(answer.tlCmdLeagueApplyInfo);
  }

  private show(applications: readonly CmdLeagueApplyInfo[]): void {
    this.com.tmc('有').isOn = applications.length > 0;
    this.showApplications(Game.ModelMgr.ModelLeague.getSortedTlCmdCmdLeagueApplyInfo([...applications]));
  }

  private renderItem(_index: number, row: ViewAt<'ui://league/组件_联盟_申请_行'>, application: CmdLeagueApplyInfo): void {
    const { cmdBasePlayer: player, fightPower, zoneId } = application;
    Game.CtrlMgr.CtrlCommon.loadPlayer(row, player, true);
    row.tmc('性别').selectedPage = player.gender === 1 ? '男' : '女';
    row.tm('文本_等级').text = FW.G_W('等级 {0}', player.level);
    row.tm('文本_战力').text = FW.G_W('战力 {0}', BigNumberUtil.shotNumber(fightPower));
    // Whoever hasn't been on the map lives nowhere
    row.tm('文本_地区').text = zoneId ? Game.ModelMgr.ModelPlayer.getStringAreaName(zoneId) : '';
    row.tm('按钮_同意').setClick(this, this.answer, [player.id, true]);
    row.tm('按钮_拒绝').setClick(this, this.answer, [player.id, false]);
  }

  private async answer(playerId: bigint, isAllow: boolean): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueAllowApplyReqMsg', { playerId, isAllow }, this);
    if (answer) this.show(answer.tlCmdLeagueApplyInfo);
  }
}
