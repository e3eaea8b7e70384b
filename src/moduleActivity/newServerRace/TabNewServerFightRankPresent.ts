/*
 * Shows the current ranking of the day or of the period, with the time left and the player's own
 * place. Entering, choosing a kind and the renewal set up in init all lead to updateView, which
 * draws what is known at once and the rows after the server has answered. kind is shared by the
 * request, the prizes and the drawing of rows, so an answer counts only while its kind is still
 * chosen.
 */
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdCommonRankItem } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { renews } from '../../script/utils/renews';
import { DAY, midnight } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { toldRewards } from '../commander/places';
import { periodLength, periodNow, placesOf, RANK_TYPES, showRank, startDate } from './ranks';
import type { Kind } from './ranks';

/** Who leads today, and in the period that lasts. */
export class TabNewServerFightRankPresent extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabNewServerFightRankPresent';

  private kind: Kind = 'day';
  /** When the ranking on show ends, in seconds. */
  private end = 0;

  getPoolUrl() {
    return 'ui://newServerFight/组件_新区备战_排行榜分页_当日' as const;
  }

  init(): void {
    const { com } = this;
    com.tm('按钮_今日排行榜').setClick(null, () => this.choose('day'));
    com.tm('按钮_竞赛排行榜').setClick(null, () => this.choose('period'));
    com.tm('按钮_奖励预览').setClick(this, this.showPrizes);
    renews(this, () => this.isEnter && this.updateView());
  }

  override enter(): void {
    void this.updateView();
  }

  private choose(kind: Kind): void {
    this.kind = kind;
    void this.updateView();
  }

  /**
   * Daily prizes are the same for each period. Those of a period are numbered from 1 in the table,
   * so placesOf looks for period 1 when periodNow gives 0.
   */
  private get places() {
    return placesOf(this.kind, periodNow());
  }

  private async updateView(): Promise<void> {
    const { com, kind } = this;
    com.tm('按钮_今日排行榜').tmc('选中').isOn = kind === 'day';
    com.tm('按钮_竞赛排行榜').tmc('选中').isOn = kind === 'period';
    // Today ends a day after its midnight; a period ends where the next begins. With periods of 7
    // days and periodNow at 1, that is startDate plus 14 days.
    this.end = kind === 'day' ? midnight() + DAY : startDate() + (periodNow() + 1) * periodLength();
    countdown<TabNewServerFightRankPresent>(this, {
      until: () => this.end,
      tick: (seconds) => (com.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
    const own = com.tm('组件_排行榜_当前玩家');
    // Hidden until the answer is there, or the player's place in the other ranking would stand
    // under the new heading.
    own.visible = false;
    const answer = await Game.AppNetwork.send('CmdTaskPrepareRankReqMsg', { cmdRankType: RANK_TYPES[kind] }, this);
    // Drops an answer that comes after the page has closed or after the player has changed to the
    // other kind. On a failed request the own row stays hidden.
    if (!answer || this.isDestroyed() || kind !== this.kind) return;
    const { cmdCommonRankMyItem, tlCmdCommonRankItem: rows } = answer;
    com.tmc('空').isOn = !rows.length;
    com
      .tm('list')
      .initVirtualList(this, this.renderItem, this.onClickItem)
      .keyedBy(({ cmdBasePlayer }) => cmdBasePlayer.id)(rows);
    const player = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    // The server's own entry comes first, then the player's row in the list. Failing both, index
    // -1 and value '0' stand for a player without a place.
    const { index, value } = cmdCommonRankMyItem ??
      rows.find((row) => row.cmdBasePlayer.id === player.id) ?? { index: -1, value: '0' };
    // The own row is put together from the local player, since the server's entry is used only for
    // index and value.
    showRank(own, this.places, kind, {
      cmdBasePlayer: { ...player, headFrameRefId: 0 },
      index,
      value,
      worldZoneRefId: player.zoneId,
    });
    own.visible = true;
  }

  private renderItem(_index: number, row: ViewAt<'ui://newServerFight/组件_新区备战_名次'>, rank: CmdCommonRankItem): void {
    // Rows are drawn by the list when it needs them, so kind and places are read at that moment.
    showRank(row, this.places, this.kind, rank);
  }

  private onClickItem(_row: object, _index: number, { cmdBasePlayer }: CmdCommonRankItem): void {
    void Game.CtrlMgr.CtrlPlayerInfo.showPanel(cmdBasePlayer.id);
  }

  private showPrizes(): void {
    void Game.CtrlMgr.CtrlCommon.showPanelRewardList({ title: FW.G_W('奖励预览'), tlRewards: toldRewards(this.places) });
  }
}
