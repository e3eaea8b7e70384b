import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdCapitalKillRank } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { isSelf } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import { renews } from '../../script/utils/renews';
import type { ViewAt } from '../../uikit';

/** Who has beaten the most in the last siege. */
export class TabCapitalRankKill extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabCapitalRankKill';

  getPoolUrl() {
    return 'ui://activityCapital/组件_活动_皇城争夺战_杀敌排名' as const;
  }

  init(): void {
    void this.request();
    renews(this, this.request);
  }

  private async request(): Promise<void> {
    const told = await Game.AppNetwork.send('CmdCapitalKillRankReqMsg', {}, this);
    if (!told || this.isDestroyed()) return;
    const ranks = told.tlCmdCapitalKillRank;
    this.com
      .tm('list')
      .initVirtualList(this, this.renderRank, this.tapRank)
      .keyedBy(({ cmdBasePlayer }) => cmdBasePlayer?.id)(ranks);
    const own = this.com.tm('组件_排行榜项');
    this.renderRank(0, own, ranks.find(({ cmdBasePlayer }) => isSelf(cmdBasePlayer?.id ?? 0n)) ?? this.nowhere());
    own.visible = true;
  }

  private nowhere(): CmdCapitalKillRank {
    const player = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    return { cmdBasePlayer: { ...player, headFrameRefId: 0 }, point: '0', index: 0, worldZoneId: player.zoneId };
  }

  private renderRank(
    _index: number,
    row: ViewAt<'ui://async/组件_排行榜_行'>,
    { cmdBasePlayer: player, index, point, worldZoneId }: CmdCapitalKillRank,
  ): void {
    const area = Game.ModelMgr.ModelPlayer.getStringAreaName(worldZoneId);
    if (player) Game.CtrlMgr.CtrlCommon.renderItemRank(row, player, index, area, BigNumberUtil.shotNumber(point), worldZoneId);
  }

  private tapRank(_row: object, _index: number, { cmdBasePlayer }: CmdCapitalKillRank): void {
    if (cmdBasePlayer) void Game.CtrlMgr.CtrlPlayerInfo.showPanel(cmdBasePlayer.id);
  }
}
