import type { CmdHero } from '../../../src/netProto/messages';
import type { SkillBook, SkillEffect } from '../../../src/script/ref/rows/heroes';
import { rowsOf } from '../../tables';
import { attributesAt, heroes } from '../heroes';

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

const GUARDING = [LIFE, DODGE, ARMOUR];

// Attributes of heroes that soldiers gain from as they are
const MIGHT = 1;
const GUARD = 2;

const books = new Map(rowsOf<SkillBook>('skillBook').map((book) => [book.id, book]));
/** Each skill has one effect. */
const effects = new Map(rowsOf<SkillEffect>('skillEffect').map((effect) => [Math.floor(effect.id / 100), effect]));

type Hero = Pick<CmdHero, 'refId' | 'level' | 'starRefId' | 'tlCmdHeroAttribute' | 'tlCmdHeroSkill'>;

export function captain({ level, refId, starRefId, tlCmdHeroAttribute, tlCmdHeroSkill }: Hero): Captain {
  const own = new Map(tlCmdHeroAttribute.map(({ attributeRefId, value }) => [attributeRefId, value]));
  const helps = new Map([
    [ATTACK, own.get(MIGHT) ?? 0],
    [LIFE, own.get(GUARD) ?? 0],
  ]);
  for (const { itemRefId } of tlCmdHeroSkill)
    for (const each of effects.get(books.get(itemRefId)?.skillRefId ?? 0)?.effectParam ?? []) {
      const { attribute, heroAttribute, heroAttributeRatio, value } = each;
      helps.set(attribute, (helps.get(attribute) ?? 0) + value + (own.get(heroAttribute) ?? 0) * heroAttributeRatio);
    }
  const { skillRefId } = books.get(heroes.get(refId)!.book)!;
  const effect = effects.get(skillRefId);
  const isGuard = GUARDING.includes(effect?.effectParam?.[0]?.attribute ?? 0);
  return { refId, level, star: starRefId, helps, skillRefId, skillEffectId: effect?.id ?? 0, isGuard };
}

/** One who has learnt nothing but his own skill. */
export const strangerAt = (refId: number, level: number): Captain =>
  captain({
    refId,
    level,
    starRefId: 0,
    tlCmdHeroAttribute: attributesAt(refId, level),
    tlCmdHeroSkill: [{ site: 1, itemRefId: heroes.get(refId)!.book }],
  });
