/*
 * Lists the player's own attacks with damage and time, newest first, and opens the report of each.
 * `init` draws the list, asks for the records at once and has `renews` repeat that request. Both
 * requests fill the same list through the `show` function handed to `ask`, so the class keeps no
 * state of its own.
 */
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import { CmdExerciseRecordType } from '../../../netProto/CmdInterface';
import type { CmdExercisePersonalRecord } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import { renews } from '../../../script/utils/renews';
import { sortBy } from '../../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../../uikit';
import { showReport } from './rows';

/** The player's attacks on the dragon. */
export class PanelWarExeRecordPersonal extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelWarExeRecordPersonal';

  getPoolUrl() {
    return 'ui://warHall/组件_战争演习_记录' as const;
  }

  init(): void {
    const show = this.com
      .tm('list')
      .initVirtualList(this, this.renderRow)
      .keyedBy(({ id }) => id);
    this.com.tmc('空').isOn = false;
    show();
    // The first request starts here because this class has no `becomeTop` that would send it.
    void this.ask(show);
    renews(this, () => this.ask(show));
  }

  private async ask(show: ShowRows<CmdExercisePersonalRecord>): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdExercisePersonalRecordInfoReqMsg', {}, this);
    // A failed request leaves the rows and the hint for an empty list as they were.
    if (!answer) return;
    const records = answer.tlCmdExercisePersonalRecord;
    this.com.tmc('空').isOn = !records.length;
    // Negated times put the latest record first; the copy keeps the order of the answer itself.
    show(sortBy([...records], ({ recordTime }) => [-recordTime]));
  }

  private renderRow(_index: number, row: ViewAt<'ui://warHall/组件_战争演习_记录_行'>, record: CmdExercisePersonalRecord): void {
    row.tm('文本_伤害').text = BigNumberUtil.shotNumber(record.damage);
    row.tm('文本_时间').text = TimeUtil.time2String2(record.recordTime * 1000);
    // The record type goes along with the id, as `showReport` also serves the national records.
    row.tm('iconMail').setClick(null, showReport, [this, CmdExerciseRecordType.personal, record.id]);
  }
}
