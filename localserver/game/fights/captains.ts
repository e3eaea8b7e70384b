import type { CmdHero } from '../../../src/netProto/messages';
import type { HeroAttribute, SkillEffect } from '../../../src/script/ref/rows/heroes';
import { rowsOf } from '../../tables';
import { attributesOf, heroes, skillBooks, talentSkills, talentSpanOf } from '../heroes';

/** Whatever strengthens soldiers. */
export interface Helper {
  /** What it adds to their attributes, by ids, in thousandths. */
  readonly helps: ReadonlyMap<number, number>;
}

/** A hero who leads soldiers, and what he is worth to them. */
export interface Captain extends Helper {
  readonly refId: number;
  readonly level: number;
  readonly star: number;
  /** Of the book that is his alone. */
  readonly skillRefId: number;
  readonly skillEffectId: number;
  /** His skill covers his own side; others strike the enemy. */
  readonly isGuard: boolean;
}

// Attributes of soldiers that heroes raise
export const ATTACK = 1001;
export const LIFE = 1002;
export const CRIT = 3;
export const DODGE = 4;
export const ARMOUR = 5;
export const MARCH_SPEED = 1011;

const GUARDING = [LIFE, DODGE, ARMOUR];

const attributes = new Map(rowsOf<HeroAttribute>('heroAttribute').map((row) => [row.id, row]));
/** Each skill has one effect. */
const effects = new Map(rowsOf<SkillEffect>('skillEffect').map((effect) => [Math.floor(effect.id / 100), effect]));

/** Talents are told in hundredths of a percent. */
const TALENT_UNIT = 10;

type Hero = Pick<CmdHero, 'refId' | 'level' | 'starRefId' | 'tlCmdHeroAttribute' | 'tlCmdHeroSkill' | 'tlCmdHeroTalent'>;

export function captain(hero: Hero): Captain {
  const { level, refId, starRefId, tlCmdHeroAttribute, tlCmdHeroSkill, tlCmdHeroTalent } = hero;
  const own = new Map(tlCmdHeroAttribute.map(({ attributeRefId, value }) => [attributeRefId, value]));
  const helps = new Map<number, number>();
  const help = (attribute: number, value: number): unknown => helps.set(attribute, (helps.get(attribute) ?? 0) + value);
  for (const [id, amount] of own) for (const { attribute, value } of attributes.get(id)!.effect) help(attribute, amount * value);
  for (const { itemRefId } of tlCmdHeroSkill)
    for (const each of effects.get(skillBooks.get(itemRefId)?.skillRefId ?? 0)?.effectParam ?? []) {
      const { attribute, heroAttribute, heroAttributeRatio, value } = each;
      help(attribute, value + (own.get(heroAttribute) ?? 0) * heroAttributeRatio);
    }
  for (const talent of tlCmdHeroTalent) {
    const { effectParam = [], systemEffect = [] } = effects.get(talentSkills.get(talent.refId)!)!;
    const value = (talentSpanOf(refId, talent.refId).realizeInit + talent.addValue) / TALENT_UNIT;
    for (const { attribute } of [...effectParam, ...systemEffect]) help(attribute, value);
  }
  const { skillRefId } = skillBooks.get(heroes.get(refId)!.book)!;
  const effect = effects.get(skillRefId);
  const isGuard = GUARDING.includes(effect?.effectParam?.[0]?.attribute ?? 0);
  return { refId, level, star: starRefId, helps, skillRefId, skillEffectId: effect?.id ?? 0, isGuard };
}

/** One who has learnt nothing but his own skill. */
export function strangerAt(refId: number, level: number): Captain {
  const tlCmdHeroSkill = [{ site: 1, itemRefId: heroes.get(refId)!.book }];
  const hero = { refId, level, starRefId: 0, tlCmdHeroSkill, tlCmdHeroTalent: [] };
  return captain({ ...hero, tlCmdHeroAttribute: attributesOf(hero) });
}
