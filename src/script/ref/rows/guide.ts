import { of, settings, table } from '../table';
import type { Tables } from '../table';
import type { GoodsList } from './goods';

/** A part of the tutorial. */
export interface GuideSection {
  readonly id: number;
  readonly key?: string;
  readonly name: string;
  readonly order: number;
  readonly triggerType: number;
  /** Table of its steps. */
  readonly stepJsonName: string;
  /** Steps name theirs by its index. */
  readonly stepRewards: readonly GoodsList[];
  /** Cell to which the city's camera goes. */
  readonly mainCityCameraPos?: { readonly gx: number; readonly gy: number };
}

export interface GuideStep {
  readonly id: number;
  readonly guideSectionRefId: number;
  /** Index in `stepRewards` of its section. */
  readonly rewards?: number;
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
  RefGuideSection: table<GuideSection>('id'),
  RefGuideSectionKey: of('guideSection', table<GuideSection>('key')),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
