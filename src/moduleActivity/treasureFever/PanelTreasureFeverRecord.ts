/*
 * Loads the list of wins for one activity and shows it. `init` loads at once and also hands the
 * same load to `renews`, so `load` must be fit to run again: it sets the empty mark and the whole
 * list anew each time. Rewards are named from the tables that the activity page has left in
 * `ModelTreasureFever`.
 */
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdMysticalTreasuresRecord } from '../../netProto/accounts';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { plainText } from '../../uikit';
import type { ViewAt } from '../../uikit';
import { renews } from '../../script/utils/renews';

/** Who has won much of the pool lately, on any server. */
export class PanelTreasureFeverRecord extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTreasureFeverRecord';

  getPoolUrl() {
    return 'ui://activityTreasureFever/组件_神秘宝藏_宝藏记录' as const;
  }

  init(activityId: number): void {
    void this.load(activityId);
    renews(this, () => this.load(activityId), activityId);
  }

  private async load(activityId: number): Promise<void> {
    const answer = await Game.AppNetwork.sendHttp('CmdActivityMysticalTreasuresRecordReqMsg', { activityId }, this);
    // The panel may have been closed during the request, and its views must not be touched then. A
    // failed request leaves what was shown before.
    if (!answer || this.isDestroyed()) return;
    this.com.tmc('空').isOn = !answer.tlCmdMysticalTreasuresRecord.length;
    this.com.tm('list').initVirtualList(this, this.renderRecord)(answer.tlCmdMysticalTreasuresRecord);
  }

  private renderRecord(
    _index: number,
    row: ViewAt<'ui://activityTreasureFever/组件_神秘宝藏_宝藏记录_行'>,
    { code, name, rewardDiamond, rewardLevel, server, time }: CmdMysticalTreasuresRecord,
  ): void {
    const { ModelLeague, ModelMultiLanguage, ModelTreasureFever } = Game.ModelMgr;
    // Players write the names of themselves and of their leagues
    const [league, player] = [ModelLeague.getStringCode1(code), name].map(plainText) as [string, string];
    row.tm('文本_时间').text = TimeUtil.time2String2(time * 1000);
    // The space belongs to the league, so a player without one gets no gap before his name.
    row.tm('文本_名字').fill({ server, league: league && `${league} `, name: player });
    row.tm('文本_描述').fill({
      level: ModelMultiLanguage.getLanguageContent(rewardLevel, ModelTreasureFever.tables),
      num: rewardDiamond,
    });
  }
}
