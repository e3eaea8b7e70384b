/*
 * Shows the national ranking page by page, the player's own place and the time until the period
 * changes. `init` builds the list and starts the countdown, while `becomeTop` asks for the rows.
 * Each answer also stores the `type` of the week, which the screens opened from here and `defend`
 * read later. The buttons to challenge and to defend pass through `whileOpen`, but records, help
 * and rewards can be opened at any time.
 */
import { FW } from '../../../framework/FW';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdExerciseNationalRankItem } from '../../../netProto/messages';
import { PanelFullBase } from '../../../script/controller/common/PanelFullBase';
import { TAB_WARHALL } from '../../../script/controller/CtrlUtil';
import { RedDotType } from '../../../script/controller/redDot/RedDotType';
import { ListPages } from '../../../script/controller/common/lists/ListPages';
import type { Question } from '../../../script/controller/common/lists/ListPages';
import { Game } from '../../../script/Game';
import { countdown } from '../../../script/utils/countdown';
import { renews } from '../../../script/utils/renews';
import type { ViewAt } from '../../../uikit';
import { periodAt } from './period';
import { showOwnRank, showRank } from './rows';

/** `exerciseType` for which everybody gets the same heroes. */
const LENT_HEROES = 2;

const PAGE_SIZE = 10;

/** How players stand who exercise against each other on some days of the week. */
export class PanelWarExerciseNational extends PanelFullBase {
  static override readonly __cname: string = 'PanelWarExerciseNational';

  /** Whose heroes fight this week. Screens that this one opens look here. */
  type = 1;
  /**
   * Set by `updatePeriod` alone and read at the click, so buttons follow a change of period
   * without being wired again.
   */
  private isOpen = false;
  private pages!: ListPages<CmdExerciseNationalRankItem>;

  getPoolUrl() {
    return 'ui://warHall/组件_战争大厅_全民演习' as const;
  }

  init(): void {
    const { com } = this;
    const { CtrlTip } = Game.CtrlMgr;
    const CtrlWarHall = Game.CtrlMgr.CtrlWarHall!;
    const list = com.tm('list');
    const show = list
      .initVirtualList(this, this.renderRow)
      .keyedBy(({ cmdRankingListPlayerLevelInfo: { cmdRankPlayerInfo } }) => cmdRankPlayerInfo.id);
    show([]);
    this.pages = new ListPages(list, {
      turns: true,
      pageSize: PAGE_SIZE,
      ask: this.ask,
      // Scrolling back to row 0 lets a new page start at its top and not where the last one was
      // left.
      show: (rows) => {
        show(rows);
        list.scrollToView(0);
      },
    });
    com.tmc('空').selectedPage = '否';
    // The method goes along as an argument, without its panel; `whileOpen` restores `this` when it
    // calls it.
    com.tm('按钮_挑战').setClick(this, this.whileOpen, [this.challenge]);
    com.tm('按钮_防守').setClick(this, this.whileOpen, [this.defend]);
    // The panel passes itself as the theme, so the opened screen sees a `type` that changes later.
    com.tm('按钮_记录').setClick(this, () => CtrlWarHall.showPanelWarExeRecordNational(this));
    com.tm('按钮_通用_问号').setClick(CtrlTip, CtrlTip.showPanelShowHelpByKey, ['quanminyanxi']);
    com.tm('iconReward').setClick(CtrlWarHall, CtrlWarHall.showPanelNationalWarExeRankReward);
    // Until the first answer, the own row is drawn with place -1 and 0 points.
    showOwnRank(com.tm('组件_自己'), -1, 0);
    this.updatePeriod();
    renews(this, () => this.pages.reload());
  }

  override becomeTop(): void {
    void this.pages.reload();
  }

  // ---- The period ----

  private updatePeriod(): void {
    // Without the setting, the period is worked out from an empty list of days.
    const days = Game.RefMgr.RefExerciseConfig.setting('exerciseNationalOpenTime') ?? [];
    const { isOpen, until } = periodAt(days);
    this.isOpen = isOpen;
    this.com.tmc('开启').isOn = isOpen;
    // When the countdown ends, the period is computed anew, which also starts the next countdown,
    // and the ranking is asked for again. The buttons thus open or close while the screen stays
    // up.
    countdown<PanelWarExerciseNational>(this, {
      until: () => until,
      tick: (seconds) => (this.com.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(seconds)),
      end: () => {
        this.updatePeriod();
        void this.pages.reload();
      },
    });
  }

  private whileOpen(step: () => unknown): void {
    if (this.isOpen) void step.call(this);
    else Game.showTip(FW.G_W('本轮演习已结束'));
  }

  // ---- The ladder ----

  private readonly ask = async (question: Question) => {
    // An arrow function, because `ListPages` receives it detached from the panel.
    const answer = await Game.AppNetwork.send('CmdExerciseNationalRankReqMsg', question, this);
    // The panel may be closed while the request runs, so nothing on it is touched after that.
    if (!answer || this.isDestroyed()) return undefined;
    const { com } = this;
    const { exerciseType, myPoint, myRanking, tlCmdExerciseNationalRankItem: rows, totalSize } = answer;
    const badge = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDFunctionList);
    // Has to be stored before the player opens a fight: `duel` picks its formation key by it, and
    // `defend` its last argument.
    this.type = exerciseType;
    com.tmc('红点').isOn = !!badge.getExerciseNationalRD();
    // Turns the hint on for a total of 0, and for a missing one too, since comparing `undefined`
    // with 0 gives false.
    com.tmc('空').isOn = !(totalSize > 0);
    com.tm('文本_主题').fill({ title: Game.RefMgr.RefExerciseNationalType.getData(exerciseType)?.name ?? '' });
    showOwnRank(com.tm('组件_自己'), myRanking, myPoint);
    return { rows, totalSize };
  };

  private renderRow(_index: number, row: ViewAt<'ui://warHall/组件_战争演习_积分_行'>, item: CmdExerciseNationalRankItem): void {
    const { cmdRankingListPlayerLevelInfo: player, point } = item;
    showRank(row, player, point);
    row.tm('组件_通用_头像').setClick(this, () => Game.CtrlMgr.CtrlWarHall!.showPanelExercisePlayerFomation(player));
  }

  // ---- Steps ----

  private challenge(): Promise<unknown> {
    return Game.CtrlMgr.CtrlWarHall!.showPanelWarExeNationalChallengeList(this);
  }

  private async defend(): Promise<void> {
    // The request made for other players is sent with the player's own id, which yields his own
    // defence.
    const targetPlayerId = Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id;
    const answer = await Game.AppNetwork.send('CmdExerciseNationalOtherPlayerInfoReqMsg', { targetPlayerId }, this);
    // The battle controller is fetched only if there is an answer. Two waits lie behind the next
    // line, so it checks once for both that the panel still exists.
    const CtrlBattle = answer && (await Game.CtrlMgr.getCtrlBattle());
    if (!CtrlBattle || this.isDestroyed()) return;
    // Takes the first batch and leaves the others aside.
    const [batch] = answer.cmdFormation.tlCmdFormationBatch;
    await CtrlBattle.showPanelWarHallDefMarch(batch, TAB_WARHALL.WAR, 0, this.type === LENT_HEROES);
  }
}
