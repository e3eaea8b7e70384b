import { of, settings, table } from '../table';
import type { Tables } from '../table';
import type { GoodsList } from './goods';

/** A state of the game by which the tutorial goes. `controller/guide/conditions` has the types, and what each asks for. */
export interface GuideCondition {
  readonly type?: string;
  readonly params?: ConditionParams;
}

export interface ConditionParams {
  /** 1: it must not be so. */
  readonly isNot?: number;
  // What a number must be: exactly that, or else at least, or else at most
  readonly value?: number;
  readonly minValue?: number;
  readonly maxValue?: number;
  /** 1: the section that ends by this counts as finished. */
  readonly beFinish?: number;
  readonly [field: string]: unknown;
}

/** A line of a step. `controller/guide/commands` has the types, and what each does. */
export interface GuideCommand {
  readonly type: string;
  readonly params?: object;
  /** Of "changeScene". */
  readonly sceneName?: string;
}

/** A part of the tutorial. */
export interface GuideSection {
  readonly id: number;
  readonly key?: string;
  readonly name?: string;
  /** Of those that can begin, the one with the lowest does. */
  readonly order?: number;
  /** 0: begins by itself, 1: when it is asked for, 2: never. */
  readonly triggerType: number;
  /** 2 leaves all touches to the game; 1 also holds back what opens by itself. */
  readonly force?: number;
  /** 1: begins with its first step each time. */
  readonly taskType?: number;
  /** 1: whoever doesn't get on is shown where to. */
  readonly help?: number;
  /** 1: is never over. */
  readonly noSaveGuild?: number;
  /** What must be so for it to begin. */
  readonly condition?: readonly GuideCondition[];
  /** All or one of these: it needn't begin any more. */
  readonly finishCondition?: readonly GuideCondition[];
  readonly finishOrCondition?: readonly GuideCondition[];
  /** Table of its steps. */
  readonly stepJsonName?: string;
  /** Steps name theirs by its index. */
  readonly stepRewards?: readonly GoodsList[];
  /** Plot, by its first cell, to which the camera of the city goes. */
  readonly mainCityCameraPos?: { readonly gx: number; readonly gy: number };
}

export interface GuideStep {
  /** From 1 on, in the order of the table. */
  readonly id: number;
  readonly guideSectionRefId: number;
  readonly script?: readonly GuideCommand[];
  /** For what it waits before it begins. */
  readonly condition?: readonly GuideCondition[];
  // All or one of these: the section is finished
  readonly finishCondition?: readonly GuideCondition[];
  readonly finishOrCondition?: readonly GuideCondition[];
  // All or one of these: the next step follows at once
  readonly skipCondition?: readonly GuideCondition[];
  readonly skipOrCondition?: readonly GuideCondition[];
  /** Else that of its section. */
  readonly force?: number;
  /** Index in `stepRewards` of its section. */
  readonly rewards?: number;
  /** Lists of conditions that commands name. */
  readonly [conditions: string]: unknown;
}

export const tables = {
  /** Damaged buildings that the tutorial has repaired. */
  RefGuideBuildConfig: table<{ buildId: number; text: string }>('buildId'),
  /** Events for statistics. */
  RefGuideCollect: table<{ key: string; id: number }>('key'),
  RefGuideConfig: settings<{
    firstGuideOpenMassId: number;
    /** Section after which the witch lives in the city. */
    witchGuide: number;
    guideGirlIcon: string;
    guideBoyIcon: string;
  }>(),
  /** What people say, by keys that steps name. For somebody's name, his face goes with it. */
  RefGuideText: of('guideConfig', table<{ key: string; text?: string; value?: string }>('key')),
  RefGuideSection: table<GuideSection>('id'),
  RefGuideSectionKey: of('guideSection', table<GuideSection>('key')),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
