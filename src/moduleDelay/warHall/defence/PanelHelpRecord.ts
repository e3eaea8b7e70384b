import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdBaseAidRecord } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import { sortBy } from '../../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../../uikit';

const SHOWN = 20;

/** Who has come to guard the city, the last ones first. */
export class PanelHelpRecord extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHelpRecord';

  getPoolUrl() {
    return 'ui://warHall/组件_战争大厅_援助记录' as const;
  }

  init(): void {
    const show = this.com.tm('list').initVirtualList(this, this.renderRow);
    show();
    void this.ask(show);
  }

  private async ask(show: ShowRows<CmdBaseAidRecord>): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdBaseAidRecordListReqMsg', {}, this);
    if (!answer) return;
    show(sortBy([...answer.tlCmdBaseAidRecord], ({ arriveTime }) => [-arriveTime]).slice(0, SHOWN));
  }

  private renderRow(_index: number, row: ViewAt<'ui://warHall/组件_战争大厅_援助记录_行'>, record: CmdBaseAidRecord): void {
    const { arriveTime, cmdBasePlayer, soldierNum } = record;
    Game.CtrlMgr.CtrlCommon.loadPlayer(row, cmdBasePlayer);
    row.tm('文本_数量').text = soldierNum;
    row.tm('文本_日期').text = TimeUtil.time2String4(arriveTime * 1000, true);
    row.tm('文本_时间').text = TimeUtil.time2String4(arriveTime * 1000);
  }
}
