import { clock, guarded } from '../../../engine';
import { BaseImpl } from '../../../framework/base/BaseImpl';
import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import { FINISHED } from '../../model/ModelGuide';
import type { GuideSection, GuideStep } from '../../ref/rows/guide';
import { allHold } from './conditions';
import { openLayer } from './Marker';
import { reportOnce } from './reports';
import { Run } from './Run';
import type { Steps, Way } from './Run';
import { isOver, playSteps } from './steps';
import { timeNow } from './waits';

interface Playing {
  readonly run: Run;
  readonly steps: Steps;
  /** One of its steps is at work: a generator can't be ended meanwhile. */
  isAtWork: boolean;
  isStopped: boolean;
  /** In which it began. */
  readonly frame: number;
}

/** Milliseconds until a section that the server has refused something begins again. */
const REST = 10_000;
/** The same for one that has given up at once: it would do so in every frame. */
const BREATH = 500;

/** Plays a section of the tutorial when its time has come, again and again until it is finished. */
export class SectionRunner extends BaseImpl {
  static override readonly __cname: string = 'SectionRunner';

  private playing: Playing | undefined;
  /** It has failed, and would do so in every frame until the player enters again. */
  private isBroken = false;
  private restsUntil = 0;
  /** It has given up at once. */
  private isVain = false;
  /** How often the player could do nothing for it. */
  private losses = 0;

  constructor(
    readonly section: GuideSection,
    private readonly steps?: readonly GuideStep[],
  ) {
    super();
  }

  get run(): Run | undefined {
    return this.playing?.run;
  }

  /** Begins by itself, and not when it is asked for. */
  get isAutomatic(): boolean {
    return this.section.triggerType !== 1;
  }

  /** Once a frame, with the section that is being played. */
  update(running: SectionRunner | undefined): void {
    try {
      if (this.playing) this.advance(this.playing);
      else if (this.isAutomatic && !this.isBroken) this.beginInTime(running);
    } catch (error) {
      this.isBroken = true;
      throw error;
    }
  }

  private beginInTime(running: SectionRunner | undefined): void {
    const { section } = this;
    const { ModelGuide } = Game.ModelMgr;
    if (running?.isAutomatic || ModelGuide.getIsFinish(section.id) || timeNow() < this.restsUntil) return;
    const reason = isOver(section);
    if (reason) {
      const isNews = reason.params?.beFinish === 1 && ModelGuide.getStep(section.id) !== FINISHED;
      if (isNews) void ModelGuide.saveGuide(section.id, FINISHED);
    } else if (allHold(section.condition)) this.play(undefined, running);
  }

  /** Whether its conditions let it begin now, and it has found what it needs. */
  start(way?: Way): boolean {
    if (!allHold(this.section.condition)) return false;
    this.isVain = false;
    guarded(() => this.play(way), null);
    return !this.isVain;
  }

  private play(way: Way | undefined, running?: SectionRunner): void {
    const { section } = this;
    const steps = this.remaining();
    if (!steps.length) return;
    running?.stop();
    this.log(`开始引导:${section.name ?? section.id}`);
    const run = new Run(section, way);
    if (section.force !== 2) run.layer = openLayer();
    this.playing = { run, steps: playSteps(run, steps), isAtWork: false, isStopped: false, frame: clock.frame };
    this.advance(this.playing);
  }

  /** A task is shown from the beginning each time. */
  private remaining(): readonly GuideStep[] {
    const { id, stepJsonName, taskType } = this.section;
    const steps = this.steps ?? Game.RefMgr.getRefGuideStepByName(stepJsonName ?? '').map(({ data }) => data);
    if (this.steps || taskType) return steps;
    const done = Math.max(0, Game.ModelMgr.ModelGuide.getStep(id));
    if (done > steps.length)
      reportOnce(`引导步骤数据错误,服务器步骤大于引导配置 section:${id} server:${done} config:${steps.length}`);
    return steps.slice(done);
  }

  private advance(playing: Playing): void {
    let isDone: boolean | undefined = true;
    playing.isAtWork = true;
    try {
      isDone = playing.steps.next().done;
    } finally {
      playing.isAtWork = false;
      if (isDone || playing.isStopped) this.end(playing);
    }
  }

  /** Nothing is saved. It may be asked for by one of its own steps. */
  stop(): void {
    const { playing } = this;
    if (!playing) return;
    this.playing = undefined;
    playing.isStopped = true;
    playing.run.hasGivenUp = true;
    if (!playing.isAtWork) this.end(playing);
  }

  private end(playing: Playing): void {
    const { run, steps } = playing;
    if (this.playing === playing) this.playing = undefined;
    this.log(`完成引导:${this.section.name ?? this.section.id}`);
    this.isVain = run.hasGivenUp && !playing.isStopped && playing.frame === clock.frame;
    if (run.isLost) this.restsUntil = timeNow() + REST * 2 ** this.losses++;
    else if (run.needsRest || this.isVain) this.restsUntil = timeNow() + (run.needsRest ? REST : BREATH);
    guarded(() => steps.return(), null);
    for (const remove of run.frames.values()) guarded(remove, null);
    Game.ModelMgr.ModelGuideHelp.end(this.section);
    if (run.layer) closeLayer(run.layer);
  }
}

function closeLayer(layer: NonNullable<Run['layer']>): void {
  if (!layer.destroyed) FW.PackageMgr.returnToPool2(layer);
}
