/*
 * Shows the damage ranking page by page with the player's own place beside it. `init` builds the
 * list, connects it to a `ListPages` and asks for the first page. Each request goes through `ask`,
 * which updates the own row and returns the rows and the total for the list. A click on a row
 * opens the information about that player.
 */
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import type { CmdExercisePersonalRankItem } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { ListPages } from '../../../script/controller/common/lists/ListPages';
import type { Question } from '../../../script/controller/common/lists/ListPages';
import { Game } from '../../../script/Game';
import { renews } from '../../../script/utils/renews';
import type { ViewAt } from '../../../uikit';
import { showOwnRank, showRank } from './rows';

const PAGE_SIZE = 10;

/** Who has hit the dragon hardest today. */
export class PanelWarExercisePersonalRank extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelWarExercisePersonalRank';

  getPoolUrl() {
    return 'ui://warHall/组件_战争演习_个人排行榜' as const;
  }

  init(): void {
    const list = this.com.tm('list');
    const show = list
      .initVirtualList(this, this.renderRow, this.onClickRow)
      .keyedBy(({ cmdRankingListPlayerLevelInfo: { cmdRankPlayerInfo } }) => cmdRankPlayerInfo.id);
    show([]);
    // Place -1 and damage 0 are shown until an answer brings the real figures.
    showOwnRank(this.com.tm('组件_排行榜_当前玩家'), -1, 0);
    // Needs no field: the closure given to `renews` keeps the pages within reach for later
    // reloads.
    const pages = new ListPages<CmdExercisePersonalRankItem>(list, {
      turns: true,
      pageSize: PAGE_SIZE,
      ask: this.ask,
      // A page replaces the rows of the one before, so the list returns to its first row.
      show: (rows) => {
        show(rows);
        list.scrollToView(0);
      },
    });
    // Sent from here, as this class has no `becomeTop` to do it.
    void pages.reload();
    renews(this, () => pages.reload());
  }

  private readonly ask = async (question: Question) => {
    const answer = await Game.AppNetwork.send('CmdExercisePersonalRankReqMsg', question, this);
    // Returns before touching the own row if the request failed or the panel was closed meanwhile.
    if (!answer || this.isDestroyed()) return undefined;
    const { myDamage, myRanking, tlCmdExercisePersonalRankItem: rows, totalSize } = answer;
    // The player's own figures come with every page, so turning pages refreshes them as well.
    showOwnRank(this.com.tm('组件_排行榜_当前玩家'), myRanking, BigNumberUtil.shotNumber(myDamage));
    return { rows, totalSize };
  };

  private renderRow(_index: number, row: ViewAt<'ui://warHall/组件_战争演习_伤害_行'>, item: CmdExercisePersonalRankItem): void {
    // `showRank` is shared with the national ranking, which passes points where this one passes
    // shortened damage.
    showRank(row, item.cmdRankingListPlayerLevelInfo, BigNumberUtil.shotNumber(item.damage));
  }

  private onClickRow(_row: object, _index: number, { cmdRankingListPlayerLevelInfo }: CmdExercisePersonalRankItem): void {
    void Game.CtrlMgr.CtrlPlayerInfo.showPanel(cmdRankingListPlayerLevelInfo.cmdRankPlayerInfo.id);
  }
}
