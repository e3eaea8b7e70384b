import { clock, guarded } from '../../../engine';
import { only } from '../../../framework/base/only';
import { FW } from '../../../framework/FW';
import type { Component } from '../../../uikit';
import { Game } from '../../Game';
import type { GuideCommand } from '../../ref/rows/guide';
import { CtrlImpl } from '../CtrlImpl';
import { GuideFinger } from './GuideFinger';
import type { Way } from './Run';
import { SectionRunner } from './SectionRunner';

/** What it opens: panels of the tutorial. Each file of a theme exports its functions by this name, and makes their types known here. */
const openers = import.meta.glob<object>(['./openers/*.ts', '!./openers/*.test.ts'], { eager: true, import: 'openers' });

/** Pixels by which its tip reaches over an edge. */
const EDGE = 14;

/** Section after which the world shows its HUD. */
const WORLD = 1100;

/** Plays the tutorial: one section at a time, and beside it at most one hint of a screen. */
export class CtrlGuide extends CtrlImpl {
  static override readonly __cname: string = 'CtrlGuide';

  static get instance(): CtrlGuide {
    return only(CtrlGuide);
  }

  /** The player is led to a place for a fort of his league; sections wait until he is there. */
  isLeagueManorFortAwait = false;
  isStart = false;

  /** In the order in which they begin. */
  private runners: readonly SectionRunner[] = [];
  private once: SectionRunner | undefined;
  /** The server is telling the client anew how far the player has come. */
  private isRenewing = false;

  constructor() {
    super(openers);
  }

  // ---- Life ----

  start(): void {
    if (this.isStart) return this.log('引导已经开始了...');
    this.log('引导开始');
    const sections = Game.RefMgr.RefGuideSection.getTlRef().map(({ data }) => data);
    this.runners = sections
      .filter(({ triggerType }) => triggerType !== 2)
      .sort((a, b) => (a.order ?? 0) - (b.order ?? 0))
      .map((section) => new SectionRunner(section));
    this.isStart = true;
    this.isRenewing = false;
    this.update();
    clock.frameLoop(1, this, this.update);
  }

  stop(): void {
    this.isStart = false;
    clock.clear(this, this.update);
    for (const runner of this.runners) runner.stop();
  }

  onExitGame(): void {
    this.isLeagueManorFortAwait = false;
    this.removeCustomGuideCom();
    this.stop();
    this.stopGuideOnce();
  }

  onReconnectStart(): void {
    this.isRenewing = true;
  }

  onReconnectEnd(success: boolean): void {
    if (success) this.isRenewing = false;
  }

  override destroy(): void {
    this.stop();
    super.destroy();
  }

  private update(): void {
    const wasForced = this.isForced;
    for (const runner of this.runners) {
      const { running } = this;
      if (runner.run || !this.isRenewing) guarded(runner.update, runner, running);
      // One of its steps may have brought the player out of the game
      if (!this.isStart) return;
    }
    if (this.once) guarded(this.once.update, this.once, undefined);
    if (!wasForced) this.checkTempAwaitPanelList();
  }

  /** Lets popups come that a section has held back. */
  private checkTempAwaitPanelList(): void {
    if (!this.isForced) FW.GamePanelMgr.recoverAwaitListPanel();
  }

  // ---- Sections ----

  private get running(): SectionRunner | undefined {
    return this.runners.find(({ run }) => run);
  }

  /** The player must follow the section that runs. */
  get isForced(): boolean {
    return this.running?.section.force === 1;
  }

  get isGuideRunning(): boolean {
    return !!this.running;
  }

  getRunningGuideSectionMgr(): SectionRunner | undefined {
    return this.running;
  }

  getGuideSectionMgr(id: number): SectionRunner | undefined {
    return this.runners.find(({ section }) => section.id === id);
  }

  /** Tells a lesson whether what the player was to tap has led to anything. */
  setClickReslut(isOK: boolean): void {
    const click = this.running?.run?.click;
    if (click) click.result = isOK;
  }

  /** The section that runs ends; it begins again as soon as it can. */
  stopSection(): void {
    this.running?.stop();
  }

  /** Leads the player somewhere, whatever section runs. False if that can't be now. */
  triggerGuideSection(way: Way): boolean {
    this.stopSection();
    const runner = this.getGuideSectionMgr(way.guildId ?? 0);
    if (!runner) {
      this.error(`not found guild id = ${way.guildId}`);
      return false;
    }
    this.removeCustomGuideCom();
    return runner.start(way);
  }

  /** The same in the city, wherever the player is. */
  async leadInCity(way: Way): Promise<boolean> {
    // Whoever has left the game on the way there looks for no other one
    return !(await Game.CtrlMgr.CtrlMainCity.checkLoadSceneMainCity()) || this.triggerGuideSection(way);
  }

  /** Plays lines that a screen has made up. The player may do something else. */
  showGuideOnce(script: readonly GuideCommand[]): void {
    this.stopGuideOnce();
    const step = { id: 1, guideSectionRefId: 0, script };
    this.once = new SectionRunner({ id: 0, force: 2, taskType: 1, triggerType: 1 }, [step]);
    this.once.start();
  }

  stopGuideOnce(): void {
    this.once?.stop();
    this.once = undefined;
  }

  // ---- The one finger that points at something ----

  /** At the lower edge of a view, whose words stay legible, or at a place in it. */
  addCustomGuideCom(
    parent: Component,
    x = parent.width / 2,
    y = Math.max(parent.height / 2, parent.height - EDGE),
    isFromAbove = false,
  ): void {
    GuideFinger.instance.pointAt(parent, x, y, isFromAbove);
  }

  getCustomGuideComParent(): Component | undefined {
    return GuideFinger.instance.parent;
  }

  removeCustomGuideCom(): void {
    GuideFinger.instance.remove();
  }

  // ---- The world ----

  /** Hides its HUD until the player has been led through it. */
  chekWorldGuid(): void {
    void Game.CtrlMgr.CtrlUI.setWorldUIVisible(Game.ModelMgr.ModelGuide.getIsFinish(WORLD));
  }
}
