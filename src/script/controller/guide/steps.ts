import { clock } from '../../../engine';
import type { GuideSection, GuideStep } from '../../ref/rows/guide';
import { Game } from '../../Game';
import { FINISHED } from '../../model/ModelGuide';
import { allHold, firstOfAny, lastOfAll, noPanel } from './conditions';
import { reportOnce } from './reports';
import type { Command, Commands, Run, Steps } from './Run';
import { timeNow } from './waits';

/** Each file has those of a theme, and exports them by this name. */
const files = import.meta.glob<Commands>(['./commands/*.ts', '!./commands/*.test.ts'], { eager: true, import: 'commands' });
export const COMMANDS: ReadonlyMap<string, Command> = new Map(Object.values(files).flatMap((each) => Object.entries(each)));

/** Milliseconds for which a section that a button has started waits for one of its steps. */
const PATIENCE = 5000;
/** The same for one that the player must follow, while he has nothing to do for it. */
const AT_A_LOSS = 30_000;

/** Whether a section or a step needn't be played any more: answers the condition that says so. */
export const isOver = ({ finishCondition, finishOrCondition }: GuideSection | GuideStep): ReturnType<typeof lastOfAll> =>
  lastOfAll(finishCondition) ?? firstOfAny(finishOrCondition);

/** Plays steps one after the other. */
export function* playSteps(run: Run, steps: readonly GuideStep[]): Steps {
  for (const step of steps) {
    run.step = step;
    if (isOver(step)) return void Game.ModelMgr.ModelGuide.saveGuide(run.section.id, FINISHED);
    if (lastOfAll(step.skipCondition) ?? firstOfAny(step.skipOrCondition)) continue;
    yield* begin(run);
    if (!run.hasGivenUp) yield* playLines(run);
    if (run.hasGivenUp) return;
  }
}

/** Waits for what a step needs. Where the section has a help for that, the player may take as long as he likes. */
function* begin(run: Run): Steps {
  const { section, step } = run;
  const hasHelp = section.help === 1 && !!step.condition;
  const end = hasHelp || section.triggerType !== 1 ? Infinity : timeNow() + PATIENCE;
  while (true) {
    const isMet = allHold(step.condition);
    if (hasHelp) Game.ModelMgr.ModelGuideHelp.updateGuideStepCondition(section, step, isMet);
    if (isMet) return;
    if (timeNow() > end) run.hasGivenUp = true;
    if (run.hasGivenUp) return;
    yield;
  }
}

function* playLines(run: Run): Steps {
  run.isStepOver = false;
  for (const line of run.step.script ?? []) {
    const command = COMMANDS.get(line.type);
    if (!command) reportOnce(`引导脚本还没处理: ${line.type}`);
    const steps = command?.((line.params ?? {}) as never, run, line);
    if (steps) yield* run.isForced(line.params ?? {}) ? watched(steps, run) : steps;
    if (run.hasGivenUp || run.isStepOver) return;
  }
}

/** What a line waits for may have been refused, or done without it: then others shall have their turn. */
function* watched(steps: Steps, run: Run): Steps {
  // By frames: the time for which the app was away doesn't count
  let idle = 0;
  for (const frame of steps) {
    idle = isLed(run) || isBusy() ? 0 : idle + clock.unscaledDelta;
    if (idle >= AT_A_LOSS) return void (run.hasGivenUp = run.isLost = true);
    yield frame;
  }
}

/** He waits for the server, or for his connection. */
const isBusy = (): boolean => Game.CtrlMgr.CtrlLoading.isShowLoading() || Game.AppNetwork.isShowingReconnect();

/** Whether the player has something to tap, to read, to merge or to see. */
function isLed({ hasTarget }: Run): boolean {
  const { CtrlGuide, CtrlMainCity } = Game.CtrlMgr;
  const { isReminder, isShowHeChengGuide } = CtrlMainCity.hint;
  const isPointing = hasTarget || !!CtrlGuide.getCustomGuideComParent() || (isShowHeChengGuide && !isReminder);
  return isPointing || Game.ModelMgr.ModelGuideHelp.isHaveWait || !noPanel() || !(Game.onMainCity || Game.onWorld);
}
