/*
 * Lists players by power in a tab, ten to a page, with the player's own place in a row apart.
 * `init` fills that row without a place and starts a `ListPages`. For each page `request` renews
 * the own row from the answer before it returns the rows. Both kinds of row are drawn by the
 * helpers in `places`.
 */
import type { CmdRankingListPlayerInfo } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { ListPages } from '../../script/controller/common/lists/ListPages';
import type { Page, Question } from '../../script/controller/common/lists/ListPages';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { showOwnPlace, showPlace } from './places';
import { showPlayer } from './taps';

const PAGE_SIZE = 10;

/** Who is the strongest. */
export class TabRankPlayer extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabRankPlayer';

  getPoolUrl() {
    return 'ui://rank/组件_排行榜_战力排行分页' as const;
  }

  init(): void {
    const list = this.com.tm('list');
    const show = list.initVirtualList(this, this.renderListItem, this.onClickItem).keyedBy(({ id }) => id);
    // His ranking isn't known yet. `numbered` changes only what is above 9999, so -1 passes
    // through it and counts as no place.
    this.myRankInfo(-1);
    void new ListPages<CmdRankingListPlayerInfo>(list, { pageSize: PAGE_SIZE, ask: this.request, show }).restart();
  }

  /**
   * Bound to the tab as an arrow, since `init` passes it on bare.
   */
  private readonly request = async (question: Question): Promise<Page<CmdRankingListPlayerInfo> | undefined> => {
    const answer = await Game.AppNetwork.send('CmdRankPlayerFPListReqMsg', question, this);
    if (!answer) return undefined;
    this.myRankInfo(answer.myRanking);
    return { rows: answer.tlcmdRankingListPlayerInfo };
  };

  private myRankInfo(ranking: number): void {
    // Power and level are the player's own data, so they show before any answer; that data has to
    // be there when the tab opens.
    const { fightPower, level } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    showOwnPlace(this.com.tm('组件_排行榜_当前玩家'), ranking, fightPower, level);
  }

  private renderListItem(_index: number, row: ViewAt<'ui://rank/组件_排行榜_玩家'>, player: CmdRankingListPlayerInfo): void {
    showPlace(row, player, player.fightPower, player.level);
  }

  private onClickItem(_row: object, _index: number, { id }: CmdRankingListPlayerInfo): void {
    showPlayer(id);
  }
}
