import type { CmdEquip, CmdHero } from '../../../src/netProto/messages';
import { firstEffect, helpOfHero } from '../../../src/script/ref/heroHelp';
import type { Amounts, HeroTables } from '../../../src/script/ref/heroHelp';
import type { HeroEquipLevel } from '../../../src/script/ref/rows/equipment';
import type { AttributeValue, HeroAttribute, HeroQuality, SkillEffect } from '../../../src/script/ref/rows/heroes';
import { rowsOf } from '../../tables';
import { lines, pieces } from '../equipment';
import { attributesOf, heroes, skillBooks, talents, talentSpanOf, wornBy } from '../heroes';
import type { Store } from '../Store';
import type { Kit } from './kits';

/** Whatever strengthens soldiers. */
export interface Helper {
  /** What it adds to their attributes, by ids; shares are in thousandths. */
  readonly helps: Amounts;
  /** The same for soldiers of one type alone. */
  readonly helpsType?: ReadonlyMap<number, Amounts>;
  /** What soldiers of a type do more to those of another one. */
  readonly against?: ReadonlyMap<number, Amounts>;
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
  /** What his skill hits goes on burning. */
  readonly burns: boolean;
  readonly kit: Kit;
}

// Attributes of soldiers that heroes raise
export const CRIT = 3;
export const DODGE = 4;
export const ARMOUR = 5;
export const ATTACK = 1001;
export const LIFE = 1002;
export const MARCH_SPEED = 1011;

const GUARDING = [LIFE, DODGE, ARMOUR];

const attributes = new Map(rowsOf<HeroAttribute>('heroAttribute').map((row) => [row.id, row]));
const qualities = new Map(rowsOf<HeroQuality>('heroQuality').map((row) => [row.quality, row]));
const effects = new Map(rowsOf<SkillEffect>('skillEffect').map((row) => [row.id, row]));
const pieceSkills = new Map(rowsOf<AttributeValue & { readonly id: number }>('heroEquipSkill').map((row) => [row.id, row]));
const suites = rowsOf<{ id: number; number: number; skill: readonly number[] }>('heroEquipSameType');
const pieceLevels = rowsOf<HeroEquipLevel>('heroEquipLevel');

const tables: HeroTables = {
  quality: (hero) => qualities.get(heroes.get(hero)!.quality),
  attribute: (id) => attributes.get(id),
  book: (id) => skillBooks.get(id),
  skillEffect: (id) => effects.get(id),
  talent: (id) => talents.get(id),
  talentSpan: talentSpanOf,
  piece: (id) => pieces.get(id),
  pieceLevels: (type) => pieceLevels.filter((step) => step.type === type),
  refinement: (id) => lines.get(id),
  pieceSkill: (id) => pieceSkills.get(id),
  suiteSkills: (suite, count) => suites.find(({ id, number }) => id === suite && number === count)?.skill ?? [],
};

/** Skills of which something stays around those whom they are for, or whom they hit. */
const lasting = new Set(rowsOf<{ id: number }>('heroSkillBuffEffect').map(({ id }) => id));

type Hero = Pick<CmdHero, 'refId' | 'level' | 'starRefId' | 'tlCmdHeroAttribute' | 'tlCmdHeroSkill' | 'tlCmdHeroTalent'>;

/** All that a hero brings: his values, his skills and talents, and what he wears. */
export function captain(hero: Hero, worn: readonly CmdEquip[] = []): Captain {
  const { level, refId, starRefId } = hero;
  const { skillRefId } = skillBooks.get(heroes.get(refId)!.book)!;
  const effect = effects.get(firstEffect(skillRefId));
  const isGuard = GUARDING.includes(effect?.effectParam?.[0]?.attribute ?? 0);
  return {
    refId,
    level,
    star: starRefId,
    ...helpOfHero(hero, worn, tables),
    skillRefId,
    skillEffectId: effect?.id ?? 0,
    isGuard,
    burns: !isGuard && lasting.has(skillRefId),
    kit: { hero, worn },
  };
}

/** Heroes of a player, as they are now. */
export const captainsNamed = (store: Store, ids: readonly number[]): Captain[] =>
  ids.flatMap((id) => store.get('CmdHero', String(id)) ?? []).map((hero) => captain(hero, wornBy(store, hero.refId)));

/** One who has learnt nothing but his own skill. */
export function strangerAt(refId: number, level: number): Captain {
  const tlCmdHeroSkill = [{ site: 1, itemRefId: heroes.get(refId)!.book }];
  const hero = { refId, level, starRefId: 0, tlCmdHeroSkill, tlCmdHeroTalent: [] };
  return captain({ ...hero, tlCmdHeroAttribute: attributesOf(hero) });
}
