/*
 * Lists the rallies of the league and keeps the list fresh without flooding the server. Loading
 * goes through request, which drops calls that come within PAUSE of the last question, whereas
 * onNews postpones them, so that news isn't lost. load keeps the end time of automatic joining in
 * ModelLeague and draws the rows. While isTop is false news is ignored, and becomeTop makes up for
 * it by asking again.
 */
import { clock } from '../../engine';
import { NetSocket } from '../../framework/net/NetSocket';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdLeagueMassInfo } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { isSelf } from '../../script/controller/common/rows/players';
import { SystemMsgEventEnum } from '../../script/controller/event/CtrlEvent';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { goToTarget, showTarget } from './target';

type Row = ViewAt<'ui://league/组件_联盟_战斗入口_队伍'>;

/** Milliseconds in which the server is asked only once. */
const PAUSE = 800;
/** For which whoever finds no rally can call one. */
const PREY = 'primitive_monster';

/** All for which the player's league gathers, and the way to its records and to joining by oneself. */
export class PanelLeagueBattleEnter extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueBattleEnter';

  /**
   * Lets the first request pass whatever the clock shows, since no time lies before -Infinity plus
   * the pause.
   */
  private asked = -Infinity;
  /** Nothing lies above the list that leads back to it with news. */
  private isTop = true;

  getPoolUrl() {
    return 'ui://league/组件_联盟_战斗入口' as const;
  }

  init(): void {
    const { com } = this;
    // Hidden until an answer has come, so the panel doesn't claim that there are no rallies before
    // it knows.
    com.tmc('空').isOn = false;
    com.tm('按钮_刷新').setClick(this, this.request);
    com.tm('按钮_战争记录').setClick(this, () => this.leaveFor(Game.CtrlMgr.CtrlLeague!.showPanelLeagueBattleRecords()));
    // Doesn't go through leaveFor, so isTop stays true and the list keeps taking news while that
    // panel is open.
    com.tm('按钮_自动加入').setClick(this, () => Game.CtrlMgr.CtrlLeague!.showPanelLeagueBattleAutoJoin());
    com.tm('按钮_前往搜索').setClick(this, this.search);
    NetSocket.msgEventProxy.addListener('CmdLeagueMassChangeBroMsg', this, this.onNews);
    Game.CtrlMgr.CtrlEvent.msgEventProxy.addListener(SystemMsgEventEnum.systemMsgEvent, this, (event) => {
      // Of the system events, those without a massId don't concern rallies and are passed over.
      if (Game.ModelMgr.ModelMultiLanguage.getCmdEvent(event).massId) this.onNews();
    });
    this.setAutoJoinTime();
    this.request();
  }

  override becomeTop(opened: boolean): void {
    if (opened) return;
    this.isTop = true;
    this.request();
  }

  override release(): void {
    // A postponed onNews may still be waiting in the clock, and would ask on behalf of a closed
    // panel.
    clock.clearAll(this);
    Game.CtrlMgr.CtrlEvent.msgEventProxy.removeCallerListener(this);
  }

  private leaveFor(_panel: Promise<unknown>): void {
    this.isTop = false;
  }

  // ---- Asking ----

  private request(): void {
    if (clock.now < this.asked + PAUSE) return;
    this.asked = clock.now;
    void this.load();
  }

  /** What has changed just after a question is asked for a little later. */
  private onNews(): void {
    if (!this.isTop) return;
    // For a question asked at 1000, news at 1300 waits 500 and runs again at 1800, when request
    // lets it through. If something else has asked meanwhile, the wait is worked out anew.
    const wait = this.asked + PAUSE - clock.now;
    if (wait > 0) clock.once(wait, this, this.onNews);
    else this.request();
  }

  private async load(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdLeagueMassListReqMsg', {}, this);
    if (!answer) return;
    Game.ModelMgr.ModelLeague.battleAutoJoinEndTime = answer.autoJoinEndTime;
    this.show(answer.tlCmdLeagueMassInfo);
    this.setAutoJoinTime();
  }

  // ---- What is shown ----

  /** While servers are at war, only those that the player can reach. */
  private show(all: readonly CmdLeagueMassInfo[]): void {
    const { ModelCrossService: war } = Game.ModelMgr;
    // A rally without a serverId counts as within reach.
    const isNear = ({ serverId }: CmdLeagueMassInfo): boolean => !serverId || war.checkServerSameMyWorldBuild(serverId);
    const rallies = war.isStateFight() ? all.filter(isNear) : all;
    // Judged after the filter, so the note also appears when the league has rallies but the player
    // can reach none of them.
    this.com.tmc('空').isOn = !rallies.length;
    this.com
      .tm('列表_队伍')
      .initVirtualList(this, this.renderItem, this.onClickItem)
      .keyedBy(({ leagueMassId }) => leagueMassId)(rallies);
  }

  private renderItem(_index: number, row: Row, rally: CmdLeagueMassInfo): void {
    const { cmdLeagueTargetPlayerInfo: player, endTime, isMassing, maxJoinNum, tlCmdBasePlayer: members } = rally;
    showTarget(row, rally);
    row.tmc('目标').selectedPage = player ? '玩家' : '世界';
    row.tm('组件_目标头像').updateHead(player?.img, 1, false);
    row.tmc('已加入').isOn = members.some(({ id }) => isSelf(id));
    row.tmc('进攻状态').selectedPage = isMassing ? '集结中' : '行军中';
    row.tm('文本_名字').text = members[0]?.name ?? '';
    row.tm('按钮_坐标').setClick(this, (event) => {
      // Keeps the tap from also reaching the row, which would open the rally.
      event.stop();
      void goToTarget(rally);
    });
    row.tm('列表_头像').itemRenderer = (i, place: ViewAt<'ui://league/组件_联盟_战斗入口_成员'>) => {
      const member = members[i];
      place.tmc('头像状态').selectedPage = member ? '友方' : '无';
      if (member) place.tm('组件_通用_头像').updateHead(member.img, member.gender, false);
    };
    // Draws free places as well: with 2 members and a maximum of 5, the places 2 to 4 have no
    // member and show '无'.
    row.tm('列表_头像').numItems = maxJoinNum;
    row.tm('列表_头像').scrollToView(0);
    countdown(row, {
      until: () => endTime,
      tick: (seconds) => (row.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(seconds)),
      // They have set out, or are back
      ask: () => this.request(),
    });
  }

  /** Until when the player joins rallies by himself. */
  setAutoJoinTime(): void {
    // Fixed for this countdown, so whoever changes the end time in ModelLeague must call this
    // method again, as load here and keepTime of the settings panel do.
    const until = Game.ModelMgr.ModelLeague.battleAutoJoinEndTime ?? 0;
    const show = (seconds: number): void => {
      this.com.tmc('自动加入').isOn = seconds > 0;
      this.com.tm('文本_倒计时').fill({ time: TimeUtil.timeSec2HMSStr(seconds) });
    };
    show(Math.max(0, until - serverNow()));
    countdown(this, { until: () => until, tick: show });
  }

  // ---- Taps ----

  private onClickItem(_row: Row, _index: number, { leagueMassId: id }: CmdLeagueMassInfo): void {
    this.leaveFor(Game.CtrlMgr.CtrlLeague!.showPanelLeagueBattleJoin({ id }));
  }

  private async search(): Promise<void> {
    // Without an entry in the table the tap does nothing.
    const prey = Game.RefMgr.RefWorldTypeKey.getData(PREY);
    if (prey) await Game.CtrlMgr.CtrlExplorer.showPanelExplorer(prey.id);
  }
}
