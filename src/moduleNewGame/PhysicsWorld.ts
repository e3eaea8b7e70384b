import { FW } from '../framework/FW';
import { Game } from '../script/Game';
import { EventCenterEventType } from '../script/controller/EventCenter';
import { PanelFullBase } from '../script/controller/common/PanelFullBase';
import type { Component } from '../uikit';
import { isFinished } from '../script/utils/puzzleChapters';
import { Level } from './Level';
import { PanelNewGameFinishFail } from './PanelNewGameFinishFail';
import { PanelNewGameFinishWin } from './PanelNewGameFinishWin';
import type { Danger } from './pieces/Role';

/** Milliseconds for which the player sees how it has ended. */
const LAST_LOOK = 1000;

/** Plays a chapter of the puzzle. */
export class PhysicsWorld extends PanelFullBase {
  static override readonly __cname: string = 'PhysicsWorld';

  private chapterId = 0;
  private level: Level | undefined;
  /** Counts the beginnings: what belongs to an earlier one comes too late. */
  private attempt = 0;

  getPoolUrl() {
    return 'ui://newGame/组件_游戏_窗口' as const;
  }

  init({ chapterid }: { chapterid: number }): void {
    this.chapterId = chapterid;
    this.setTitle(FW.G_W('秘境 {0}', chapterid));
    Game.addListener(EventCenterEventType.newGameWin, this, this.winGame);
    Game.addListener(EventCenterEventType.newGameFail, this, this.failGame);
    this.com.tm('按钮_重玩').setClick(this, this.initCustomsPass);
    void this.initCustomsPass();
  }

  override release(): void {
    this.clearGame();
  }

  /** Begins anew, with each piece where it was. */
  async initCustomsPass(): Promise<void> {
    this.clearGame();
    const { attempt } = this;
    const hasEngine = await Game.ModuleMgr.loadModuleByName('matter');
    const view = hasEngine ? await this.makeView() : undefined;
    if (attempt !== this.attempt) view?.dispose();
    else if (view) this.level = new Level(this.com.tm('组件_关卡_节点').addChild(view));
    else Game.showTip(FW.G_W('关卡加载失败，请重试'));
  }

  private makeView(): Promise<Component | undefined> {
    return FW.PackageMgr.createObject(`ui://newGamePassLevel${this.chapterId}/组件_关卡`);
  }

  private clearGame(): void {
    this.attempt++;
    this.level?.dispose();
    this.level?.com.dispose();
    this.level = undefined;
  }

  /** A piece of the level, for the tutorial. */
  getGuideCom({ touchBody }: { touchBody: string }) {
    return this.level?.com.getChild(touchBody);
  }

  /** The first time it brings a reward. */
  private async winGame(): Promise<void> {
    const { chapterId } = this;
    const look = FW.Task.delay(LAST_LOOK);
    const isNew = !isFinished(chapterId);
    const answer = isNew ? await Game.AppNetwork.send('CmdPuzzleChapterFinishReqMsg', { chapterId }, this) : undefined;
    await look;
    if ((isNew && !answer) || this.destroying) return;
    const goods = answer?.cmdGoodsList?.tlCmdGoods;
    await FW.GamePanelMgr.addGamePanel(PanelNewGameFinishWin, { chapterId, goods, leave: () => this.closePanel() });
  }

  private async failGame(danger: Danger): Promise<void> {
    const { attempt } = this;
    Game.CtrlMgr.CtrlMusic.playSound('shouji');
    await FW.Task.delay(LAST_LOOK);
    if (attempt !== this.attempt) return;
    await FW.GamePanelMgr.addGamePanel(PanelNewGameFinishFail, {
      danger,
      again: () => this.initCustomsPass(),
      leave: () => this.closePanel(),
    });
  }
}
