/*
 * Ranks leagues by power in a tab, with the player's own league in a row apart. All leagues come
 * with one request, and their places follow from the order in which they are sorted here. `init`
 * fills the player's row as unranked, and `request` fills the list and that row again from the
 * same sorted leagues. Both kinds of row end in `show`.
 */
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdLeagueFPInfo } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { isMyLeague } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';
import { numbered } from './places';

type Row = ViewAt<'ui://rank/组件_排行榜_联盟'>;

/** Which league is the strongest. */
export class TabRankLeague extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabRankLeague';

  /**
   * Set in `init`, which has to happen before `request` uses it.
   */
  private showLeagues!: ShowRows<CmdLeagueFPInfo>;

  getPoolUrl() {
    return 'ui://rank/组件_排行榜_联盟排行分页' as const;
  }

  init(): void {
    this.showLeagues = this.com
      .tm('list')
      .initVirtualList(this, this.renderListItem, this.onClickItem)
      .keyedBy(({ leagueId }) => leagueId);
    // There are no leagues yet, so the row tells of no place until the answer comes, and keeps
    // doing so if none comes.
    this.myRankInfo([]);
    void this.request();
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueFPInfoListReqMsg', {}, this);
    if (!answer) return;
    // Sorts a copy and leaves the answer as it was. The negated power puts the strongest first,
    // and the lower id wins a tie: ids 9 and 3 with 500 each and 5 with 12000 end as 5, 3, 9.
    const leagues = sortBy([...answer.tlCmdLeagueFPInfo], ({ fightPower, leagueId }) => [-Number(fightPower), Number(leagueId)]);
    this.showLeagues(leagues);
    this.myRankInfo(leagues);
  }

  private myRankInfo(leagues: readonly CmdLeagueFPInfo[]): void {
    const row = this.com.tm('组件_排行榜_联盟列表单项');
    const index = leagues.findIndex(({ leagueId }) => isMyLeague(leagueId));
    // The index in the sorted list gives the place, so this row shows the same number as the one
    // in the list.
    if (index >= 0) return this.renderListItem(index, row, leagues[index]!);
    // His league isn't listed, or he has none. The row is made up from the cached league then,
    // with an id of 0 standing for no league and bringing the text for no ranking.
    const { leagueId = 0n, leagueName = '' } = GameCacheMgr.instance.get('CmdPlayerLeagueInfo') ?? {};
    const name = leagueId ? leagueName : FW.G_W('暂无排名');
    this.show(row, 0, { leagueId, leagueName: name, leaderName: '', icon: '', fightPower: '0' });
    // These follow `show`, so that they have the last word on a row that it also fills.
    row.tmc('排名').selectedPage = '其他';
    row.tm('文本_排名').text = 0;
    row.tmc('自己').isOn = true;
  }

  private renderListItem(index: number, row: Row, league: CmdLeagueFPInfo): void {
    // Rows count from 0 and places from 1: the row with index 0 has place 1.
    this.show(row, index + 1, league);
  }

  private show(row: Row, ranking: number, { fightPower, icon, leaderName, leagueId, leagueName }: CmdLeagueFPInfo): void {
    const { CtrlCommon } = Game.CtrlMgr;
    CtrlCommon.loadRankItemBg(row, isMyLeague(leagueId));
    CtrlCommon.loadRankItemRank(row, numbered(ranking));
    row.tm('icon').url = RefGame.urlOf(icon);
    row.tm('文本_名字').text = leagueName;
    row.tm('文本_描述').text = leaderName;
    row.tm('文本_数值').text = BigNumberUtil.shotNumber(fightPower);
  }

  /** His own league opens as a whole, others introduce themselves. */
  private onClickItem(_row: object, _index: number, { leagueId }: CmdLeagueFPInfo): void {
    void this.showLeague(leagueId);
  }

  private async showLeague(id: bigint): Promise<void> {
    const CtrlLeague = await Game.CtrlMgr.getCtrlLeague();
    if (isMyLeague(id)) await CtrlLeague?.showPanelLeague();
    else await CtrlLeague?.showPanelLeagueDeclar({ id });
  }
}
