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

const leagueOf = ({ leagueCode: code, leagueName }: CmdLaunchTownRankItem): string =>
  Game.ModelMgr.ModelLeague.getStringLeagueNameAndCodeByLeague({ code, leagueName });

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
    this.com
      .tm('list')
      .initVirtualList(this, this.renderLeague)
      .keyedBy(({ index, leagueId }) => leagueId || index)(places);
    const own = this.com.tm('组件_排行榜项');
    const ours = leagues.find(({ leagueId }) => isMyLeague(leagueId));
    const player = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    Game.CtrlMgr.CtrlCommon.renderItemRank1(own, player, ours?.index ?? -1, ours ? leagueOf(ours) : '', leaguePoint);
    own.visible = true;
  }

  private renderLeague(_index: number, row: Row, league: CmdLaunchTownRankItem): void {
    const { index, leagueId, tlCmdLaunchTownRankItemTime: times, value } = league;
    const { CtrlCommon } = Game.CtrlMgr;
    CtrlCommon.loadRankItemRank(row, index);
    CtrlCommon.loadRankItemBg(row, isMyLeague(leagueId));
    row.tm('文本_名字').text = leagueId ? leagueOf(league) : FW.G_W('暂无');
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
