import { lists, table } from '../table';
import type { Tables } from '../table';

/** Whose place an effect has: the acting army's or that of those it is meant for. */
type Target = 'atk' | 'attacker' | 'def' | 'target' | 'effect';

/** An effect of a skill and how it is shown. All times are milliseconds, all lengths pixels of the field. */
export interface EffectParam {
  /** Nothing is shown without one. A template has an empty one where its parameters bring it. */
  readonly url?: string;
  /** Picture for its child "icon". */
  readonly icon?: string;
  /** Layer that it lies on. */
  readonly zorderType?: string;
  /** Side to which the soldiers in it belong. */
  readonly soldierType?: 'def' | 'atk';
  readonly flyTime?: number;
  /** Degrees. */
  readonly flyRotation?: number;
  /** For so long it stays where it has flown to. */
  readonly delayRemove?: number;
  /** Only for one of the sides; else for both. */
  readonly playerType?: 'atk' | 'def';
  readonly target?: Target;
  /** 1: on the line between the armies. */
  readonly centerPos?: number;
  readonly offsetX?: number;
  readonly offsetY?: number;
  readonly flyToType?: 'def' | 'upDown';
  readonly endOffsetX?: number;
  readonly endOffsetY?: number;
}

/** What a step works with; each kind of step reads some of it. */
export interface StepParam extends EffectParam {
  readonly clsType?: 'beattack' | 'commonattack' | 'buff' | 'colorattack' | 'beatAndColorattack';
  readonly costTime?: number;
  /** Filled from the parameters of a template, as `soundKey` is. */
  readonly costTimeKey?: number;
  readonly key?: string;
  readonly soundKey?: string;
  // 1 for yes
  readonly toAtk?: number;
  readonly playOne?: number;
  readonly visible?: number;
  readonly actionType?: string;
  /** "0": it stays where it is. */
  readonly jumpTo?: string;
  readonly battleicon?: string;
  readonly nameUrl?: string;
}

/** One step of what a skill shows. */
export interface SkillStep {
  readonly effectType: string;
  /** Steps that need nothing may have an empty one. */
  readonly effectParam: readonly (StepParam | null)[];
}

/** Shown as long as a buff lasts. */
interface BuffParam extends EffectParam {
  /** Of several effects of the skill only this one shows it. */
  readonly skillEffectId?: number;
  /** 1: once on each site. */
  readonly only?: number;
}

/** What the steps of a template differ in from one skill to the next. */
interface TemplateParam {
  readonly key: string;
  readonly effectParam?: {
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
  /** What tells of a skill without targets ("effect") or without an acting army ("atk"). */
  readonly heroShowFaceParam?: {
    readonly effectType?: 'effect' | 'atk';
    readonly templateKey?: string;
    readonly templateParamKey?: string;
  };
  /** Told at each site that it reaches, or with 1 where it gives a buff. `url` is its picture. */
  readonly effectInfo?: { readonly isBuffTip?: number; readonly effectParam?: EffectParam; readonly url?: string };
}

interface SoldierSkill {
  /** The soldier's. */
  readonly id: number;
  readonly skillId: number;
  readonly skillEffectTemplateKey?: string;
  readonly skillEffectTemplateParamKey?: string;
}

export const tables = {
  RefHeroSkillBuffEffect: table<{ id: number; effectParam?: BuffParam; effectTipUrl?: string }>('id'),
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
