import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdCapitalKingHistory } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { ListPages } from '../../script/controller/common/lists/ListPages';
import type { Page, Question } from '../../script/controller/common/lists/ListPages';
import { isSelf } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';

const PAGE = 6;

/** Who has ruled, the last one first. */
export class PanelCapitalHistory extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCapitalHistory';

  getPoolUrl() {
    return 'ui://activityCapital/组件_活动_皇城争夺战_历任首领' as const;
  }

  init(): void {
    const list = this.com.tm('list');
    const show = list.initVirtualList(this, this.renderReign, this.tapReign).keyedBy(({ id }) => id);
    void new ListPages<CmdCapitalKingHistory>(list, { pageSize: PAGE, ask: this.ask, show }).restart();
  }

  private readonly ask = async (
    { page, pageSize }: Question,
    total: number,
  ): Promise<Page<CmdCapitalKingHistory> | undefined> => {
    const range = { startIndex: (page - 1) * pageSize + 1, endIndex: Math.min(page * pageSize, total) };
    const told = await Game.AppNetwork.send('CmdCapitalKingHistoryReqMsg', range, this);
    return told && !this.isDestroyed() ? { rows: told.tlCmdCapitalKingHistory, totalSize: told.totalIndex } : undefined;
  };

  private renderReign(
    _index: number,
    row: ViewAt<'ui://activityCapital/组件_活动_皇城争夺战_历任首领_项'>,
    { cmdBasePlayer: king, id, startTime }: CmdCapitalKingHistory,
  ): void {
    row.tm('文本_名次').text = id;
    row.tmc('有人').isOn = !!king;
    row.tm('文本_时间').fill({ time: TimeUtil.time2String(startTime * 1000, false) });
    Game.CtrlMgr.CtrlCommon.loadPlayer(row, king);
    Game.CtrlMgr.CtrlCommon.loadRankItemBg(row, !!king && isSelf(king.id));
  }

  private tapReign(_row: object, _index: number, { cmdBasePlayer }: CmdCapitalKingHistory): void {
    if (cmdBasePlayer) void Game.CtrlMgr.CtrlPlayerInfo.showPanel(cmdBasePlayer.id);
  }
}
