/*
 * Lists past fights, newest first, each with its change of points, its report and a button to
 * fight that opponent again. `init` prepares the list, and `updateView` fills it when the panel
 * becomes top or through `renews`. The same answer brings the used attempts, which a click later
 * passes to `duel` together with the id of the record.
 */
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import { CmdExerciseRecordType } from '../../../netProto/CmdInterface';
import type { CmdExerciseNationalRecord } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import type { Rival } from '../../../script/controller/worldCommon/marching';
import { Game } from '../../../script/Game';
import { renews } from '../../../script/utils/renews';
import { sortBy } from '../../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../../uikit';
import { duel } from './duel';
import type { Theme } from './duel';
import { showReport } from './rows';

/** Fights of the player, and of those who defend him. He can challenge each opponent again. */
export class PanelWarExeRecordNational extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelWarExeRecordNational';

  /**
   * Read at each click, since the opener's `type` may have changed since `init`.
   */
  private theme!: Theme;
  private attackTimes = 0;
  private showRecords!: ShowRows<CmdExerciseNationalRecord>;

  getPoolUrl() {
    return 'ui://warHall/组件_战争演习_挑战记录' as const;
  }

  init(theme: Theme): void {
    this.theme = theme;
    // The hint for an empty list stays off until an answer has shown that there are no records.
    this.com.tmc('空').isOn = false;
    this.showRecords = this.com
      .tm('list')
      .initVirtualList(this, this.renderRow)
      .keyedBy(({ id }) => id);
    this.showRecords();
    renews(this, this.updateView);
  }

  override becomeTop(): void {
    void this.updateView();
  }

  private async updateView(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdExerciseNationalRecordInfoReqMsg', {}, this);
    if (!answer) return;
    const { attackTimes, tlCmdExerciseNationalRecord: records } = answer;
    this.attackTimes = attackTimes;
    this.com.tmc('空').isOn = !records.length;
    // Sorted by negated time: 100 and 200 become -100 and -200, so 200 comes first. The spread
    // leaves the array of the answer untouched.
    this.showRecords(sortBy([...records], ({ recordTime }) => [-recordTime]));
  }

  private renderRow(
    _index: number,
    row: ViewAt<'ui://warHall/组件_战争演习_挑战记录_行'>,
    record: CmdExerciseNationalRecord,
  ): void {
    const { changePoint, cmdBasePlayer, id, recordTime } = record;
    // A record may lack its player. The defaults let the row still be drawn, and a frame of 0
    // counts as no frame.
    const { headFrameRefId = 0, id: opponent = 0n, img = '' } = cmdBasePlayer ?? {};
    const name = Game.ModelMgr.ModelMultiLanguage.getLanguageContent(cmdBasePlayer?.name ?? '');
    // Only a gain counts as a victory: 12 shows as a win with "+12", while 0 and -5 show as a
    // defeat with the bare number.
    row.tmc('结果').selectedPage = changePoint > 0 ? '胜利' : '失败';
    row.tm('文本_分数').text = changePoint > 0 ? `+${changePoint}` : changePoint;
    row.tm('文本_名称').text = name;
    row.tm('组件_通用_玩家头像').updateHead(img, 1, !!headFrameRefId, headFrameRefId);
    // `recordTime` is in seconds, hence the factor of 1000 for milliseconds.
    row.tm('文本_日期').text = TimeUtil.time2String5(recordTime * 1000);
    row.tm('文本_时间').text = TimeUtil.time2String4(recordTime * 1000);
    row.tm('mailIcon').setClick(null, showReport, [this, CmdExerciseRecordType.national, id]);
    // Two ids go along: `opponent` says whom to fight, `id` which record the fight answers.
    row.tm('按钮_挑战').setClick(this, this.challenge, [opponent, id, { name, icon: img, player: cmdBasePlayer }]);
  }

  /**
   * A `recordId` other than 0 makes `duel` blank the goods in the answer, which sets this fight
   * apart from one out of the challenge list.
   */
  private challenge(targetPlayerId: bigint, recordId: number, rival: Rival): Promise<void> {
    const { attackTimes, theme } = this;
    return duel(this, { type: theme.type, attackTimes, targetPlayerId, recordId, rival });
  }
}
