import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdLaunchTownRankItem, CmdLaunchTownRankItemTime } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { isMyLeague } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { inOrder, nameOf, NEVER_HELD } from './towers';

type Row = ViewAt<'ui://activityLaunchTown/组件_发射塔争夺战_排行榜_联盟积分_行'>;

/** A place that no league has come to yet. */
const free = (index: number): CmdLaunchTownRankItem => ({
  index,
  leagueId: 0n,
  leagueCode: '',
  leagueName: '',
  value: 0,
  tlCmdLaunchTownRankItemTime: NEVER_HELD,
});

/** Points of leagues, and how long each has held the towers. */
export class TabLaunchTownRankLeague extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabLaunchTownRankLeague';

  getPoolUrl() {
    return 'ui://activityLaunchTown/组件_发射塔争夺战_排行榜_联盟积分' as const;
  }

  init(): void {
    this.com.tm('组件_排行榜项').visible = false;
  }

  override enter(): void {
    void this.updateView();
  }

  private async updateView(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdActivityLaunchTownRankReqMsg', {}, this);
    if (!answer || this.isDestroyed()) return;
    const { leaguePoint, tlCmdLaunchTownRankItem: leagues } = answer;
    const rewarded = Game.RefMgr.RefLaunchTownRank.getTlRef().at(-1)?.data.endIndex ?? 0;
    const places = Array.from({ length: Math.max(leagues.length, rewarded) }, (_, i) => leagues[i] ?? free(i + 1));
    this.com.tm('list').initVirtualList(this, this.renderLeague)(places);
    const own = this.com.tm('组件_排行榜项');
    const place = leagues.find(({ leagueId }) => isMyLeague(leagueId))?.index ?? -1;
    const player = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    Game.CtrlMgr.CtrlCommon.renderItemRank1(own, player, place, FW.G_W('联盟积分：'), leaguePoint);
    own.visible = true;
  }

  private renderLeague(_index: number, row: Row, league: CmdLaunchTownRankItem): void {
    const { index, leagueCode: code, leagueId, leagueName, tlCmdLaunchTownRankItemTime: times, value } = league;
    const { CtrlCommon } = Game.CtrlMgr;
    CtrlCommon.loadRankItemRank(row, index);
    CtrlCommon.loadRankItemBg(row, isMyLeague(leagueId));
    row.tm('文本_名字').text = leagueId
      ? Game.ModelMgr.ModelLeague.getStringLeagueNameAndCodeByLeague({ code, leagueName })
      : FW.G_W('暂无');
    row.tm('文本_数值').text = value;
    row.tm('列表_时间').initVirtualList(this, this.renderTime)(inOrder(times));
  }

  private renderTime(
    _index: number,
    item: ViewAt<'ui://activityLaunchTown/组件_发射塔_占领时间'>,
    { time, worldType }: CmdLaunchTownRankItemTime,
  ): void {
    item.tm('文本_名字').text = nameOf(worldType);
    item.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(time);
  }
}
