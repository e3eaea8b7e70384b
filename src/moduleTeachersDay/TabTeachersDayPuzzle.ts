/*
 * Shows the festival's tasks as a picture that is uncovered piece by piece. `updateView` fetches
 * the tables and the server's state together, keeps both in fields, and then draws pieces, chests
 * and the share button from them, so the fields must be set before anything is drawn. Opening a
 * chest and sharing both end in `showGain`, which shows the reward and runs `updateView` again;
 * the view thus follows the server's answer and isn't changed ahead of it.
 */
import { EngineUtil } from '../framework/EngineUtil';
import { FW } from '../framework/FW';
import { CmdTaskStatusEnum } from '../netProto/CmdInterface';
import type { CmdActivityTask, CmdActivityTeachersDayTaskInfoRspMsg, CmdGoodsList } from '../netProto/messages';
import type { HubButton } from '../script/controller/ActivityCommon/hubButtons';
import { TabActivityBase } from '../script/controller/ActivityCommon/TabActivityBase';
import { Game } from '../script/Game';
import type { RefActivityData } from '../script/model/activity/RefActivityData';
import type { GoodsList } from '../script/ref/rows/goods';
import type { TaskCondition } from '../script/ref/rows/tasks';
import { ShareType } from '../script/sdk/AppSdk';

type Line = 1 | 2 | 3;

interface PieceTask {
  readonly id: number;
  /** Row and column of its piece, from 1. */
  readonly pos: readonly [Line, Line];
  readonly detail: string;
  readonly completeCondition: readonly TaskCondition[];
}

interface PictureChest {
  readonly id: number;
  readonly needTask: readonly number[];
  readonly reward: GoodsList;
}

const TASKS = 'teachersDayTask';
const CHESTS = 'teachersDayTaskBox';
/** Pieces of a line. */
const LINE = 3;
/** Asks for days in the game: there is nowhere to go for it. */
const LOGIN = 'player_login_accum';

/**
 * An exact match: a task in the state `TaskStatus_reward` still covers its piece and counts for no
 * chest.
 */
const isDone = ({ cmdTaskStatusEnum }: CmdActivityTask): boolean => cmdTaskStatusEnum === CmdTaskStatusEnum.TaskStatus_complete;

/** A picture under nine pieces: each task takes one away, and lines of the picture open chests. */
export class TabTeachersDayPuzzle extends TabActivityBase {
  static override readonly __cname: string = 'TabTeachersDayPuzzle';

  override _explainKey = 'jiaoshijiepintu';
  private tables: RefActivityData | undefined;
  private state: CmdActivityTeachersDayTaskInfoRspMsg = { tlCmdActivityTask: [], tlBoxId: [], shareReward: false };

  getPoolUrl() {
    return 'ui://activityTeacherDay/组件_教师节_拼图' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    this.com.tm('按钮_分享').setClick(this, this.onShare);
  }

  override async updateView(): Promise<void> {
    const { activityId } = this;
    const [tables, state] = await Promise.all([
      Game.ModelMgr.ModelActivity.getActivityTables(activityId, [TASKS, CHESTS]),
      Game.AppNetwork.sendQuiet('CmdActivityTeachersDayTaskInfoReqMsg', { activityId }, this),
    ]);
    // The tab may be closed while the requests are under way, and an answer may be missing.
    // Leaving before any field changes keeps the earlier picture as it was.
    if (!tables || !state || this.isDestroyed()) return;
    this.tables = tables;
    const ids = (tables.getData<PieceTask>(TASKS) ?? []).map(({ id }) => id);
    // The server may leave out tasks that have not begun, so its list is matched with the ids of
    // the table first. `isWhole` and `isOfAll` go by the entries of this list: with only three
    // done tasks in it, the picture would pass for whole and a row's chest for the big one.
    const tlCmdActivityTask = Game.CtrlMgr.CtrlCommon.tasksOf(ids, state.tlCmdActivityTask);
    this.state = { ...state, tlCmdActivityTask };
    for (const task of tlCmdActivityTask) this.showPiece(task);
    for (const chest of tables.getData<PictureChest>(CHESTS) ?? []) this.showChest(chest);
    this.com.tmc('分享').isOn = EngineUtil.onQQOrWxGame && !state.shareReward && this.isWhole;
  }

  // ---- Pieces ----

  private rowOf(id: number): PieceTask | undefined {
    return this.tables?.getData<PieceTask>(TASKS, 'id')?.get(id);
  }

  /**
   * The check of the length is needed because `every` is true for an empty list, which would make
   * a picture without tasks whole.
   */
  private get isWhole(): boolean {
    const { tlCmdActivityTask } = this.state;
    return tlCmdActivityTask.length > 0 && tlCmdActivityTask.every(isDone);
  }

  private showPiece(task: CmdActivityTask): void {
    const row = this.rowOf(task.refId);
    if (!row) return;
    const [line, place] = row.pos;
    const piece = this.com.tm(`拼图_${line}_${place}`);
    // Progress goes by the first condition alone, and a missing one counts as 0.
    const done = task.tlCmdTaskCondition[0]?.number ?? 0;
    const words = this.com.tm(`文本_描述${line}_${place}`);
    words.text = `${row.detail}\n(${done}/${row.completeCondition[0]?.number ?? 0})`;
    words.visible = !isDone(task);
    // Set before the transition below, so a piece that is on its way out takes no more taps.
    piece.touchable = !isDone(task);
    piece.setClick(this, this.clockGoTo, [row]);
    // A visible piece hides its part of the picture, so done and visible are opposites once it is
    // settled. Done and hidden, or open and visible, needs no change; done and still visible plays
    // `t0` and hides the piece at its end.
    if (isDone(task) !== piece.visible) return;
    if (piece.visible) return piece.getTransition('t0').play(() => (piece.visible = false));
    // Another player's picture may have had it off
    piece.visible = true;
    piece.getTransition('t1').play();
  }

  private clockGoTo({ completeCondition }: PieceTask): void {
    const [condition] = completeCondition;
    if (!condition || Game.RefMgr.RefCondition.getData(condition.type, false)?.key === LOGIN) return;
    void Game.CtrlMgr.CtrlCondition.onClickGo(TabTeachersDayPuzzle.__cname, completeCondition);
  }

  // ---- Chests ----

  private showChest(chest: PictureChest): void {
    const { tlBoxId } = this.state;
    const view = this.viewOf(chest);
    if (!view) return;
    // Taken comes first, because the tasks of a taken chest are still done and would show it as
    // ready again.
    const page = tlBoxId.includes(chest.id) ? '已领取' : this.canOpen(chest) ? '是' : '否';
    view.tmc('可领取').selectedPage = page;
    // The click acts on the page drawn here. After a reward `updateView` draws the chest again and
    // sets a new click with the new page.
    view.setClick(null, () => {
      if (page === '是') void this.openChest(chest.id);
      else if (page === '已领取') Game.showTip(FW.G_W('您已经领取过奖励'));
      else void Game.CtrlMgr.CtrlTip.showPanelShowRewardMiddleTips(chest.reward, FW.G_W('宝箱奖励'));
    });
  }

  /**
   * With nine tasks, a chest that needs nine is the one for the whole picture, and one that needs
   * three belongs to a line.
   */
  private isOfAll({ needTask }: PictureChest): boolean {
    return needTask.length >= this.state.tlCmdActivityTask.length;
  }

  private canOpen(chest: PictureChest): boolean {
    if (this.isOfAll(chest)) return this.isWhole;
    // For a line only the first three ids count: if 21 and 22 are done and 23 is not, the chest
    // stays shut.
    const done = new Set(this.state.tlCmdActivityTask.filter(isDone).map(({ refId }) => refId));
    return chest.needTask.slice(0, LINE).every((id) => done.has(id));
  }

  /** It stands at the end of its line. */
  private viewOf(chest: PictureChest) {
    const { com } = this;
    if (this.isOfAll(chest)) return com.tm('box_all');
    if (chest.needTask.length < LINE) {
      this.warn('====每个宝箱领取所需完成的任务不能少于3个');
      return undefined;
    }
    const places = chest.needTask.slice(0, LINE).flatMap((id) => this.rowOf(id)?.pos ?? []);
    // An id without a row adds no position, so there are fewer than six numbers and `showChest`
    // skips the chest.
    if (places.length < 2 * LINE) return undefined;
    // Rows and columns alternate in the flat list. Pieces 21, 22, 23 give 2,1,2,2,2,3: the numbers
    // at 0, 2 and 4 agree, so it is `box_row2`. Pieces 13, 23, 33 give 1,3,2,3,3,3: the rows
    // differ, so the column of the first piece decides, `box_col3`.
    const [line, place, secondLine, , thirdLine] = places as [Line, Line, Line, Line, Line];
    return line === secondLine && line === thirdLine ? com.tm(`box_row${line}`) : com.tm(`box_col${place}`);
  }

  private async openChest(refId: number): Promise<void> {
    const { activityId } = this;
    this.showGain(await Game.AppNetwork.send('CmdActivityTeachersDayTaskBoxRewardReqMsg', { refId, activityId }));
  }

  private async onShare(): Promise<void> {
    const { activityId } = this;
    Game.AppSdk.shareAppMessage(ShareType.friend);
    this.showGain(await Game.AppNetwork.send('CmdActivityTeachersDayShareRewardReqMsg', { activityId }));
  }

  /**
   * Without an answer nothing is shown or asked again. A reward is shown even if the tab has been
   * closed meanwhile; only the redraw needs a living tab.
   */
  private showGain(answer: { readonly cmdGoodsList: CmdGoodsList } | undefined): void {
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (!this.isDestroyed()) void this.updateView();
  }
}
