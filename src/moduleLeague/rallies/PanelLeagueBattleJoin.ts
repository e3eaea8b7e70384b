/*
 * Shows one rally with its members and offers what the player's place in it allows: to join,
 * leave, dissolve, hurry or send members home. request loads the rally by its id and show keeps it
 * in the rally field, from which members, own, isLeader and step are derived. A countdown then
 * calls tick for the times and progress bars, and asks again when a time has run out. News of this
 * rally leads back to request, and a question without an answer closes the panel.
 */
import { clock } from '../../engine';
import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdLeagueMass, CmdLeagueMassMarchInfo, CmdLeagueMassPlayer } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { isSelf } from '../../script/controller/common/rows/players';
import { askUnlessTold } from '../../script/controller/tip/askUnlessTold';
import { showProgress, timeLeft } from '../../script/controller/hud/showTime';
import { OpenArmy } from '../../script/controller/worldCommon/garrison/OpenArmy';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import { joinRally } from '../../script/controller/worldCommon/joinRally';
import type { StageEvent } from '../../engine';
import type { ShowRows, ViewAt } from '../../uikit';
import { goToTarget, showTarget } from './target';

export interface ShownRally {
  readonly id: number;
}

type Row = ViewAt<'ui://league/组件_联盟_加入战斗_成员'>;
type Member = CmdLeagueMassPlayer;

/** Milliseconds in which the server is asked only once: its news come in flocks. */
const PAUSE = 5;
/** In which it is asked only once by itself what has become of a time that is over. */
const LATE_PAUSE = 1000;

/** Tells who gathers for a rally of the league, or marches with it. The player joins there, and leaves again. */
export class PanelLeagueBattleJoin extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueBattleJoin';

  private id = 0;
  private rally: CmdLeagueMass | undefined;
  /**
   * Goes back to -Infinity when the panel turns to another rally, so that the first question about
   * it isn't held back by the last one.
   */
  private asked = -Infinity;
  private readonly open = new OpenArmy();
  /** By the ids of marches, as far as the player has looked. */
  private readonly soldiers = new Map<number, readonly CmdLeagueMassMarchInfo[]>();
  private showMembers!: ShowRows<Member>;

  getPoolUrl() {
    return 'ui://league/组件_联盟_加入战斗' as const;
  }

  init({ id }: ShownRally): void {
    const { com } = this;
    this.id = id;
    // No action is offered before the first answer, because step reads the rally.
    com.tmc('按钮').selectedPage = '无';
    // The buttons are bound before the rally is loaded, so this handler and the next do nothing
    // until it is there.
    com.tm('按钮_坐标').setClick(this, () => this.rally && goToTarget(this.rally));
    com.tm('按钮_参与集结').setClick(this, () => this.rally && joinRally(this.rally));
    com.tm('按钮_撤回').setClick(this, () => this.ask('dissolve', FW.G_W('确定要撤回？'), this.dissolve));
    com.tm('按钮_召回').setClick(this, () => this.ask('leave', FW.G_W('确定要召回？'), this.leave));
    this.showMembers = com
      .tm('列表')
      .initVirtualList(this, this.renderItem)
      .keyedBy(({ marchId }) => marchId);
    NetSocket.msgEventProxy.addListener('CmdLeagueMassChangeBroMsg', this, ({ leagueMassId }) => {
      // The message may be about another rally, which doesn't concern this panel.
      if (leagueMassId === this.id) void this.request();
    });
    void this.request();
  }

  /** It may be opened for another rally. */
  override becomeTop(opened: boolean, { id }: Partial<ShownRally> = {}): void {
    if (opened) return;
    // The old rally is dropped along with its id, so taps can't act on it while the new one loads.
    // For the same id the old data stays on show until the answer comes.
    if (id !== undefined && id !== this.id) Object.assign(this, { id, rally: undefined, asked: -Infinity });
    void this.request();
  }

  override release(): void {
    NetSocket.msgEventProxy.removeCallerListener(this);
    this.open.close();
  }

  private async request(): Promise<void> {
    // After a question at 100, a call at 103 is dropped and one at 105 goes through.
    if (clock.now < this.asked + PAUSE) return;
    this.asked = clock.now;
    // Kept from before the wait: if the panel turns from rally 7 to rally 9 meanwhile, the answer
    // for 7 is neither shown nor allowed to close the panel.
    const { id } = this;
    const answer = await Game.AppNetwork.sendQuiet('CmdLeagueMassReqMsg', { leagueMassId: id }, this);
    if (this.isDestroyed() || id !== this.id) return;
    if (answer) this.show(answer.cmdLeagueMass);
    else await this.closePanel();
  }

  /** Each answer brings the next tick at once, and the server may be late. */
  private async askAgain(): Promise<void> {
    // After a question at 2000, a tick at 2400 asks nothing and one at 3000 asks again. Without
    // this pause, a server that is late would be asked at every tick.
    if (clock.now >= this.asked + LATE_PAUSE) await this.request();
  }

  // ---- What is shown ----

  private get members(): readonly Member[] {
    return this.rally?.tlCmdLeagueMassPlayer ?? [];
  }

  private get own(): Member | undefined {
    return this.members.find(isOwn);
  }

  private get isLeader(): boolean {
    // The first member is the leader. Comparing the objects works because own is taken from the
    // same array.
    return !!this.own && this.own === this.members[0];
  }

  private show(rally: CmdLeagueMass): void {
    const { com } = this;
    const { isMassing, maxJoinNum: max, soldierLimit, soldierNum } = rally;
    // Must be set before the lines below, since members, step and the rows all read it.
    this.rally = rally;
    showTarget(com, rally);
    com.tm('文本_玩家数量').fill({ num: this.members.length, max });
    com.tm('文本_士兵数量').fill({ num: soldierNum, max: soldierLimit });
    com.tmc('进攻状态').selectedPage = isMassing ? '集结中' : '行军中';
    com.tmc('按钮').selectedPage = this.step;
    // The rows may stand for other members after the new data, so the one that lies open is closed
    // first.
    this.open.close();
    this.showMembers(this.members);
    com.tm('列表').scrollToView(0);
    // When the time of a gathering runs out, the panel stays and asks for the next stage. When
    // that of a march runs out, it closes.
    countdown<PanelLeagueBattleJoin>(this, {
      until: () => this.rally?.endTime,
      tick: this.tick,
      // They set out, or have come to their target
      end: () => !this.rally?.isMassing && this.closePanel(),
      ask: this.askAgain,
    });
  }

  /** What the player may do. */
  private get step(): '无' | '自己的' | '已参加' | '没参加' {
    // Needs a loaded rally. The order matters: the leader keeps his page during the march too,
    // while others are offered nothing once the rally has set out. With a maximum of 5, a fourth
    // member leaves room to join and a fifth doesn't.
    const { isMassing, maxJoinNum } = this.rally!;
    if (this.isLeader) return '自己的';
    if (!isMassing) return '无';
    if (this.own) return '已参加';
    return this.members.length < maxJoinNum ? '没参加' : '无';
  }

  private tick(): void {
    const { com, members, rally } = this;
    com.tm('文本_时间').text = timeLeft(rally!);
    showProgress(com.tm('进度条'), rally!);
    com.tm('列表').updateShowItem(this, (index, row) => this.showWay(row, members[index]!));
    // A member whose time is over but who isn't marked as ready shows that the data is behind, so
    // the rally is asked for again.
    const isLate = ({ endTime, isReady }: Member): boolean => !isReady && endTime <= serverNow();
    if (rally!.isMassing && members.some(isLate)) void this.askAgain();
  }

  // ---- Members ----

  private renderItem(index: number, row: Row, member: Member): void {
    Game.CtrlMgr.CtrlCommon.loadPlayer(row, member.cmdBasePlayer);
    row.tm('文本_战力').text = BigNumberUtil.shotNumber(member.fightPower);
    row.tmc('头像类型').selectedPage = index ? '攻' : '队长';
    row.tmc('按钮').selectedPage = this.stepFor(member);
    // The row may have been opened for another member before.
    this.open.reset(row);
    row.setClick(this, this.onClickItem, [member]);
    row.tm('按钮_加速').setClick(this, this.hurry, [member]);
    row.tm('按钮_遣返').setClick(this, this.sendHome, [member]);
    this.showWay(row, member);
  }

  /** His way to the leader. */
  private showWay(row: Row, member: Member): void {
    const isOnTheWay = !member.isReady && !!this.rally?.isMassing;
    row.tmc('状态').selectedPage = member.isReady ? '已就位' : '行军中';
    // A member who is ready, or whose rally has already set out, gets an empty time and so loses
    // the bar of his own way.
    showProgress(row.tm('进度条'), isOnTheWay ? member : {});
    row.tm('文本_时间').text = isOnTheWay ? timeLeft(member) : '';
  }

  private stepFor(member: Member): '无' | '加速' | '遣返' | '遣返加速' {
    // Nothing can be changed once the rally marches. Before that, a player may hurry his own march
    // until it arrives, and the leader may send others home, or also hurry them while they are on
    // their way.
    if (!this.rally!.isMassing) return '无';
    if (isOwn(member)) return this.isLeader || member.isReady ? '无' : '加速';
    if (!this.isLeader) return '无';
    return member.isReady ? '遣返' : '遣返加速';
  }

  private async onClickItem({ marchId }: Member): Promise<void> {
    // Soldiers are asked for at the first tap on a march. Later taps use the stored list, even
    // after the rally itself has been loaded again.
    if (!this.soldiers.has(marchId)) {
      const question = { leagueMassId: this.id, marchId };
      const answer = await Game.AppNetwork.send('CmdLeagueMassMarchInfoReqMsg', question, this);
      if (!answer) return;
      this.soldiers.set(marchId, answer.tlCmdLeagueMassMarchInfo);
    }
    // He may stand elsewhere by now, or have left
    const index = this.members.findIndex((member) => member.marchId === marchId);
    const row = this.com.tm('列表').itemAt(index) as Row | undefined;
    if (!row) return;
    const soldiers = this.soldiers.get(marchId)!;
    row.tm('列表_士兵').itemRenderer = (i, cell: ViewAt<'ui://common/组件_通用_物品'>) => {
      cell.updateByRefId(soldiers[i]!.soldierRefId, soldiers[i]!.soldierNum);
      cell.notShowTips = true;
    };
    row.tm('列表_士兵').numItems = soldiers.length;
    this.open.toggle(row, soldiers.length);
  }

  // ---- Taps ----

  private ask(question: string, tip: string, goOn: () => unknown): void {
    // Leaving and dissolving have separate keys, so an answer remembered for one doesn't count for
    // the other. The panel may be closed by the time the player agrees, and goOn comes unbound,
    // hence the check and the call with this.
    void askUnlessTold(`rally ${question}`, tip, () => !this.isDestroyed() && goOn.call(this));
  }

  private async dissolve(): Promise<void> {
    // The answer isn't awaited, so the panel closes whether or not the server agrees.
    void Game.AppNetwork.send('CmdLeagueMassDissolveReqMsg', { leagueMassId: this.id });
    await this.closePanel();
  }

  private leave(): void {
    // The player may no longer be a member when he confirms. Then there is no march id and nothing
    // is sent.
    const { marchId } = this.own ?? {};
    if (marchId) void Game.AppNetwork.send('CmdLeagueMassCallBackReqMsg', { leagueMassId: this.id, marchId });
  }

  private hurry(member: Member, event: StageEvent): void {
    // Otherwise the tap would also open the row with the soldiers.
    event.stop();
    void Game.CtrlMgr.CtrlUI.showPanelMarchSpeedUp1(member);
  }

  private async sendHome({ marchId }: Member, event: StageEvent): Promise<void> {
    event.stop();
    const answer = await Game.AppNetwork.send('CmdLeagueMassRepatriateReqMsg', { leagueMassId: this.id, marchId }, this);
    // The answer carries the whole rally, so no further request is needed. Without one the list
    // stays as it was.
    if (answer) this.show(answer.cmdLeagueMass);
  }
}

const isOwn = ({ cmdBasePlayer }: Member): boolean => isSelf(cmdBasePlayer.id);
