import { lists, table } from '../table';
import type { Tables } from '../table';

/** One step of what a skill shows. */
export interface SkillStep {
  readonly effectType: string;
  readonly effectParam: readonly Readonly<Record<string, unknown>>[];
}

/** What the steps of a template differ in from one skill to the next. */
interface TemplateParam {
  readonly key: string;
  readonly effectParam: {
    readonly url?: readonly string[];
    readonly sound?: readonly string[];
    readonly time?: readonly number[];
  };
}

interface HeroSkillEffectInfo {
  readonly id: number;
  /** 1: the fight begins with its pictures loaded. */
  readonly needLoadFirst: number;
  readonly skillEffectTemplateKey?: string;
  readonly skillEffectTemplateParamKey?: string;
  // While those aren't loaded
  readonly templateKeyDefault: string;
  readonly templateParamKeyDefault?: string;
}

interface SoldierSkill {
  /** The soldier's. */
  readonly id: number;
  readonly skillId: number;
  readonly skillEffectTemplateKey?: string;
  readonly skillEffectTemplateParamKey?: string;
}

export const tables = {
  RefHeroSkillBuffEffect: table<{ id: number; effectParam: Readonly<Record<string, unknown>>; effectTipUrl?: string }>('id'),
  RefHeroSkillEffectInfo: table<HeroSkillEffectInfo>('id'),
  RefHeroSkillEffectTemplate: lists<SkillStep & { readonly key: string }>('key'),
  RefHeroSkillEffectTemplateParam: table<TemplateParam>('key'),
  RefSoldierSkill: table<SoldierSkill>('id'),
  RefSoldierSkillEffect: lists<SkillStep & { readonly id: number }>('id'),
  RefSoldierSkillEffectCommmon: lists<SkillStep & { readonly id: number }>('id'),
  RefSoldierSkillEffectTemplate: lists<SkillStep & { readonly key: string }>('key'),
  RefSoldierSkillEffectTemplateParam: table<TemplateParam>('key'),
  RefSoldierSkillInfo: table<{ id: number; skillEffectCommmonId: number }>('id'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
