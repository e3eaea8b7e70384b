import { FW } from '../../../framework/FW';
import type { ViewAt } from '../../../uikit';
import type { GuideCommand, GuideCondition, GuideSection, GuideStep } from '../../ref/rows/guide';
import type { Guidance, TaskCondition } from '../../ref/rows/tasks';
import { allHold } from './conditions';

/** A task or a screen that has sent the player to a section. */
export interface Way extends Partial<Guidance> {
  /** What the task asks for. */
  readonly condition?: TaskCondition | undefined;
  /** Type of soldiers, from 1 on. */
  readonly soliderType?: number;
  /** Kinds of fields on the map. */
  readonly type?: readonly number[];
}

/** What all commands may say. */
export interface CommonParams {
  readonly cname?: string;
  /** 2: the player may do something else. Otherwise the step and the section say so. */
  readonly force?: number;
  /** Of a "click" that opens a treasure box: what that is to hold. */
  readonly resultId?: number;
  /** Of a "click" on a plot, 1: the battle for it begins at once. */
  readonly clickMass?: number;
  // When to give up
  /** 1: as soon as the section couldn't begin any more. */
  readonly quickSectionCondition?: number;
  /** As soon as the step's conditions of this name hold, or with `isNot` 1 when they don't. */
  readonly quickConditionKey?: string;
  readonly isNot?: number;
  /** Not because of this panel. */
  readonly ignoreQuitPanelName?: string;
}

/** Lies over all panels. A section goes on once it is closed. */
const REWARD = 'PanelShowReward';

/** One run of a section, from its first step to its last, or until it is stopped. */
export class Run {
  /** The one that is played. */
  step!: GuideStep;
  /** Over the whole screen, while the player must follow. It lets touches through until a command has it catch them. */
  layer: ViewAt<'ui://guide/组件_新手引导'> | undefined;
  /** The last "click", and whether what it has led to went well. */
  click: { readonly params: CommonParams; result?: boolean } | undefined;
  damagedBuilding: number | bigint | undefined;
  /** Take away the frames on the screen, by the view in which they are. */
  readonly frames = new Map<string, () => void>();
  /** The section ends here, and begins again with the last step that was saved. */
  hasGivenUp = false;
  /** With `hasGivenUp`: not before some seconds have passed, since the server has refused something. */
  needsRest = false;
  /** With `hasGivenUp`: the player could do nothing for it. Each time that this happens it rests longer. */
  isLost = false;
  /** Something on the screen waits for the player's tap. */
  hasTarget = false;
  /** The rest of the step's commands is left out. */
  isStepOver = false;

  constructor(
    readonly section: GuideSection,
    readonly way?: Way,
  ) {}

  /** Whether a command leaves the player no choice. */
  isForced({ force }: CommonParams): boolean {
    return (force ?? this.step.force ?? this.section.force) !== 2;
  }

  /** For commands that wait: what they wait for can't come any more. */
  mustGiveUp(params: CommonParams): boolean {
    const { cname, ignoreQuitPanelName, isNot, quickConditionKey, quickSectionCondition } = params;
    if (this.hasGivenUp) return true;
    if (cname !== REWARD && ignoreQuitPanelName !== REWARD && FW.GamePanelMgr.getGamePanelByClassName(REWARD)) return true;
    if (quickSectionCondition === 1 && !allHold(this.section.condition)) return true;
    if (!quickConditionKey) return false;
    return allHold(this.step[quickConditionKey] as readonly GuideCondition[] | undefined) !== (isNot === 1);
  }
}

/** What takes time: each `yield` waits for the next frame, and `finally` runs also when the section is stopped. */
export type Steps<T = void> = Generator<undefined, T, undefined>;

/**
 * Does what a line of a step says. The next line follows when it is done. It may set `hasGivenUp` and `isStepOver` of the run.
 * What the player may not find there (a panel, a building) it waits for, does without, or gives up.
 */
export type Command = (params: never, run: Run, line: GuideCommand) => Steps | void;

/** By their types. Each file in `commands` exports some as `commands`. */
export type Commands = Readonly<Record<string, Command>>;
