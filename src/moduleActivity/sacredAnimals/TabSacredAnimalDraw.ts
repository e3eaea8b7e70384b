/*
 * Runs the board of nine tiles: the server decides which animals lie where and which lines pay,
 * and the page turns tiles, lights lines and shows prizes accordingly. `board` mirrors what is
 * face up, and `ask` brings it in line with the server. Draws and resets go through `play`, so
 * that taps on the board wait until the last prize has been closed. Within a draw the tiles turn
 * first, then each line is lit and its prize shown before the next one starts.
 */
import { clock } from '../../engine';
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import type { CmdSacredAnimalDraw, CmdSacredAnimalDrawLine } from '../../netProto/messages';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { askToSpend } from '../../script/controller/tip/askToSpend';
import { TabDraw } from '../draws/TabDraw';
import { setting, showAnimal, showPattern } from './animals';
import { PanelSacredAnimalDrawBuy } from './PanelSacredAnimalDrawBuy';
import { PanelSacredAnimalDrawRewardShow } from './PanelSacredAnimalDrawRewardShow';
import { PanelSacredAnimalDrawTask } from './PanelSacredAnimalDrawTask';

const CELLS = [1, 2, 3, 4, 5, 6, 7, 8, 9] as const;
type Cell = (typeof CELLS)[number];

/** By their cells, in the order of their views. */
const LINES = ['123', '456', '789', '147', '258', '369', '159', '357'];
/**
 * The position in `LINES` is also the number of the beam: cells 1, 4, 7 make '147' and so 3. Cells
 * in another order, such as 7, 4, 1, give -1, for which `beam` returns nothing and `celebrate`
 * skips the line.
 */
const lineOf = ({ tlIndex }: CmdSacredAnimalDrawLine): number => LINES.indexOf(tlIndex.join(''));

/** Milliseconds for which the finger points to the board. */
const GUIDE = 5000;

/** Under nine tiles lie animals, and each line of them that is complete may pay. */
export class TabSacredAnimalDraw extends TabDraw {
  static override readonly __cname: string = 'TabSacredAnimalDraw';

  override _explainKey = 'shenshoupintu';

  /** Animals by their cells, as far as they have been uncovered. */
  private readonly board = new Map<number, number>();
  /**
   * Paid resets that are left, as last told by the server. `askReset` refuses at 0.
   */
  private resets = 0;
  /**
   * Keeps the finger to one appearance per visit, since `ask` may run several times during it.
   */
  private isGuided = false;
  /** Goes on without waiting for the light on a line. */
  private skipLine: (() => void) | undefined;

  private readonly showTasks = opens(PanelSacredAnimalDrawTask);
  private readonly showShop = opens(PanelSacredAnimalDrawBuy);

  getPoolUrl() {
    return 'ui://activitySacredAnimalDraw/组件_活动_神兽拼图' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    const { ModelSacredAnimalDraw } = Game.ModelMgr;
    const { timeEnd, timeStart } = ModelSacredAnimalDraw.getTimeStartEnd();
    this.showPeriod({ startTime: timeStart / 1000, endTime: timeEnd / 1000 });
    showPattern(com.tm('list'), ModelSacredAnimalDraw.getRewardRef0()?.bonusFlag ?? []);
    com.tm('组件_通用_物品').updateByRefId(ModelSacredAnimalDraw.itemRefId);
    com.tm('按钮_重置', '组件_通用_资源').updateByKey(RefGame.keyDiamond);
    com.tm('按钮_重置', '文本_需要数量').text = setting('resetConsume');
    for (const cell of CELLS) this.tile(cell).setClick(this, () => this.uncover(cell));
    com.tm('按钮_全部开启').setClick(this, () => this.uncover());
    com.tm('按钮_重置').setClick(this, this.askReset);
    com.tm('按钮_免费重置').setClick(this, () => this.reset(false));
    com.tm('按钮_获取弹药').setClick(this, () => this.showTasks());
    com.tm('按钮_购买').setClick(this, () => this.showShop());
    com.tm('按钮_奖励预览').setClick(this, opens(PanelSacredAnimalDrawRewardShow));
    const { eventProxy } = Game.CtrlMgr.CtrlRedDot;
    // The count of badges and the red dot of the task button change independently of each other,
    // so either event redraws both.
    eventProxy.addListener(RedDotType.RDSacredAnimalDrawTask, this, this.showBadges);
    GameCacheMgr.instance.getCache('CmdItem').eventProxy.addListener(EventType.onChange, this, this.showBadges);
  }

  override enter(): void {
    // Cleared before the base class enters, so that whatever it starts already finds a new visit.
    this.isGuided = false;
    super.enter();
  }

  override exit(): void {
    // A draw may be waiting for a light that nobody sees any more. Resolving it lets the draw go
    // on to its prize; if the light is already over, the second resolve does nothing.
    this.skipLine?.();
    this.hideGuide();
  }

  protected isOpen(): boolean {
    return Game.ModelMgr.ModelSacredAnimalDraw.checkIsOpen();
  }

  protected showPlaying(isPlaying: boolean): void {
    this.com.tmc('表现中').isOn = isPlaying;
  }

  protected async ask(): Promise<void> {
    this.showBadges();
    const told = await Game.AppNetwork.sendQuiet('CmdSacredAnimalDrawInfoReqMsg', {}, this);
    if (!told || this.isDestroyed()) return;
    // Covered tiles may be told or not
    const animals = new Map(told.tlCmdSacredAnimalDraw.map(({ animal, index }) => [index, animal]));
    // One tile that differs from the server's is enough to cover the whole board: with animal 1 on
    // cell 5 and an empty answer, `undefined` is not 1. Tiles that the server has in addition
    // don't matter here, as `turnOver` adds them.
    if ([...this.board].some(([cell, animal]) => animals.get(cell) !== animal)) this.cover();
    this.turnOver(told.tlCmdSacredAnimalDraw);
    for (const line of told.tlCmdSacredAnimalDrawLine) this.beam(lineOf(line))?.getTransition('t1').play();
    this.showResets(told.canResetTimes);
    this.guide();
  }

  // ---- What the page shows ----

  private tile(cell: Cell) {
    return this.com.tm(`组件_神兽拼图_项${cell}`);
  }

  private beam(line: number) {
    return line < 0 ? undefined : this.com.tm(`line${line as 0 | 1 | 2 | 3 | 4 | 5 | 6 | 7}`);
  }

  private get badges(): number {
    const { ModelItem, ModelSacredAnimalDraw } = Game.ModelMgr;
    return ModelItem.getItemCountById(ModelSacredAnimalDraw.itemRefId);
  }

  private showBadges(): void {
    const { com } = this;
    com.tm('文本_拥有').fill({ count: this.badges });
    com.tm('按钮_获取弹药').tmc('红点').isOn = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDSacredAnimalDrawTask).getIsActive();
  }

  private showResets(resets: number): void {
    this.resets = resets;
    this.com.tm('文本_重置次数').fill({ count: resets });
  }

  private cover(): void {
    // The tiles to turn back are read from `board`, so it may be cleared only after this loop.
    for (const cell of CELLS) if (this.board.has(cell)) this.tile(cell).getTransition('t1').play();
    for (const line of LINES.keys()) this.beam(line)?.getTransition('t2').play();
    this.board.clear();
    this.com.tmc('免费重置').isOn = false;
  }

  private turnOver(records: readonly CmdSacredAnimalDraw[]): void {
    for (const { animal, index } of records) {
      const cell = CELLS.find((each) => each === index);
      // Skips unknown cells, records without an animal and tiles that are already open. That is
      // why answers may repeat the whole board without any tile turning twice.
      if (!cell || !animal || this.board.has(cell)) continue;
      this.board.set(cell, animal);
      showAnimal(this.tile(cell).tm('正面', 'icon'), animal);
      this.tile(cell).getTransition('t0').play();
    }
    // The free reset is offered only when all nine tiles are open.
    this.com.tmc('免费重置').isOn = this.board.size === CELLS.length;
  }

  /** Whoever has badges and a fresh board is shown what to do. */
  private guide(): void {
    if (this.isGuided || !this.badges || this.board.size) return;
    this.isGuided = true;
    this.com.tmc('引导').isOn = true;
    clock.once(GUIDE, this, this.hideGuide);
  }

  private hideGuide(): void {
    // Taking the timer away matters when a tap hides the finger early: otherwise the old timer
    // could cut short the finger of a later visit.
    clock.clear(this, this.hideGuide);
    this.com.tmc('引导').isOn = false;
  }

  // ---- Draws ----

  /** Without a cell all that are still covered. */
  private async uncover(cell?: Cell): Promise<void> {
    if (this.isPlaying) return;
    this.hideGuide();
    // Each tile costs one badge. A single cell counts 1; without a cell and with two tiles open it
    // is 9 - 2 = 7, so 6 badges lead to the offer and 7 to the draw.
    const count = cell ? 1 : CELLS.length - this.board.size;
    if (cell && this.board.has(cell)) return;
    if (!count) Game.showTip(FW.G_W('已经没有空位了'));
    else if (count > this.badges) this.offerBadges();
    else await this.play(() => this.uncoverNow(cell));
  }

  private async uncoverNow(index: Cell | undefined): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdSacredAnimalDrawOpenReqMsg', index ? { index } : {});
    if (!answer) return;
    // Only the work on the page depends on the page. The lines are gone through even after it has
    // been destroyed, so the player still sees what he has won.
    if (!this.isDestroyed()) {
      this.turnOver(answer.tlCmdSacredAnimalDraw);
      this.showBadges();
      Game.CtrlMgr.CtrlMusic.playSound('huodejiangli');
    }
    // Waiting inside the loop keeps two prizes from opening over each other.
    for (const line of answer.tlCmdSacredAnimalDrawLine) await this.celebrate(line);
  }

  /** Completes once the player has seen what the line has brought. */
  private async celebrate(line: CmdSacredAnimalDrawLine): Promise<void> {
    const prize = Game.RefMgr.RefSacredAnimal.getData(line.rewardId ?? 0);
    // A line without a known place or without a row in the reference table is passed over, and the
    // draw goes on with the next.
    if (lineOf(line) < 0 || !prize) return;
    await this.lightUp(lineOf(line));
    const panel = await Game.CtrlMgr.CtrlActivity?.showPanelSacredAnimalDrawReward(prize);
    // The draw stays unfinished until this panel closes. A panel that is already gone isn't waited
    // for.
    if (panel && !panel.isDestroyed()) await new Promise<void>((resolve) => panel.setCloseCallback(resolve));
  }

  /** Twice, unless nobody is there to see it. */
  private async lightUp(line: number): Promise<void> {
    if (this.isDestroyed()) return;
    const beam = this.beam(line)!;
    if (this.isEnter)
      await new Promise<void>((resolve) => {
        // Kept for `exit`, which may end the wait before the transition has run twice.
        this.skipLine = resolve;
        beam.getTransition('t0').play(resolve, 2);
      });
    // The page may have been destroyed during the wait, hence the second check.
    if (!this.isDestroyed()) beam.getTransition('t1').play();
  }

  private offerBadges(): void {
    void Game.CtrlMgr.CtrlTip.showPanelTip({
      title: FW.G_W('徽章不足'),
      tip: FW.G_W('神兽徽章不足,请选择获取徽章的方式'),
      isDouble: true,
      btn1Text: FW.G_W('购买徽章'),
      btn2Text: FW.G_W('任务获取'),
      leftCallback: () => void this.showShop(),
      leftCallbackCaller: this,
      rightCallback: () => void this.showTasks(),
    });
  }

  /**
   * The checks run from the simplest reason to the price: with an empty board and no resets left
   * the player is told that there is nothing to reset. Only after all of them is he asked to pay.
   */
  private askReset(): void {
    const price = setting('resetConsume');
    if (this.isPlaying) return;
    if (!this.board.size) Game.showTip(FW.G_W('还没有开启图案，不用重置'));
    else if (this.resets <= 0) Game.showTip(FW.G_W('没有重置次数了'));
    else askToSpend(this.className, FW.G_W('确认花费{0}钻石重置图案吗？', price), () => this.reset(true), price);
  }

  private async reset(isConsumeDiamond: boolean): Promise<void> {
    // The confirmation may come after the page has gone.
    if (this.isDestroyed()) return;
    await this.play(async () => {
      const answer = await Game.AppNetwork.send('CmdSacredAnimalDrawResetReqMsg', { isConsumeDiamond }, this);
      if (!answer || this.isDestroyed()) return;
      this.cover();
      // A free reset leaves the number of paid resets on the page as it is.
      if (isConsumeDiamond) this.showResets(answer.canResetTimes);
    });
  }
}
