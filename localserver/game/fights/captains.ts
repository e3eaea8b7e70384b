import type { CmdEquip, CmdHero } from '../../../src/netProto/messages';
import { FOR_ALL } from '../../../src/script/ref/books';
import type { HeroAttribute, HeroQuality, SkillEffect } from '../../../src/script/ref/rows/heroes';
import { rowsOf } from '../../tables';
import { bonusesOf } from '../equipment';
import { attributesOf, heroes, skillBooks, talents, talentSpanOf, wornBy } from '../heroes';
import type { Store } from '../Store';
import type { Kit } from './kits';
import { addTo } from '../../../src/script/utils/addTo';

type Amounts = ReadonlyMap<number, number>;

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
export const BASE_ATTACK = 1;
export const BASE_LIFE = 2;
export const CRIT = 3;
export const DODGE = 4;
export const ARMOUR = 5;
export const ATTACK = 1001;
export const LIFE = 1002;
export const MARCH_SPEED = 1011;

const GUARDING = [LIFE, DODGE, ARMOUR];

const attributes = new Map(rowsOf<HeroAttribute>('heroAttribute').map((row) => [row.id, row]));
const qualities = new Map(rowsOf<HeroQuality>('heroQuality').map((row) => [row.quality, row]));
/** By the skills that have them. */
const effects = new Map<number, SkillEffect[]>();
for (const effect of rowsOf<SkillEffect>('skillEffect')) {
  const skill = Math.floor(effect.id / 100);
  effects.set(skill, [...(effects.get(skill) ?? []), effect]);
}

/** Skills of which something stays around those whom they are for, or whom they hit. */
const lasting = new Set(rowsOf<{ id: number }>('heroSkillBuffEffect').map(({ id }) => id));

/** All that a skill changes, for whoever it is. */
const changesOf = (skill: number) =>
  (effects.get(skill) ?? []).flatMap(({ effectParam = [], systemEffect = [] }) => [...effectParam, ...systemEffect]);

/** Talents are told in hundredths of a percent. */
const TALENT_UNIT = 10;

type Hero = Pick<CmdHero, 'refId' | 'level' | 'starRefId' | 'tlCmdHeroAttribute' | 'tlCmdHeroSkill' | 'tlCmdHeroTalent'>;

/** All that a hero brings: his values, his skills and talents, and what he wears. */
export function captain(hero: Hero, worn: readonly CmdEquip[] = []): Captain {
  const { level, refId, starRefId, tlCmdHeroAttribute, tlCmdHeroSkill, tlCmdHeroTalent } = hero;
  const { book, quality } = heroes.get(refId)!;
  const helps = new Map<number, number>();
  const helpsType = new Map<number, Map<number, number>>();
  const helpsOf = (type: number): Map<number, number> => {
    const own = helpsType.get(type) ?? new Map<number, number>();
    helpsType.set(type, own);
    return own;
  };

  const growth = qualities.get(quality)!;
  addTo(helps, BASE_ATTACK, Number(growth['atk']) + Number(growth['atkGrowth']) * level);
  addTo(helps, BASE_LIFE, Number(growth['life']) + Number(growth['lifeGrowth']) * level);

  const own = new Map(tlCmdHeroAttribute.map(({ attributeRefId, value }) => [attributeRefId, value]));
  for (const [id, amount] of own)
    for (const { attribute, value } of attributes.get(id)!.effect) addTo(helps, attribute, amount * value);

  for (const { itemRefId } of tlCmdHeroSkill) {
    const { skillRefId = 0, type = 0 } = skillBooks.get(itemRefId) ?? {};
    const meant = type < FOR_ALL ? helpsOf(type) : helps;
    for (const { attribute, heroAttribute, heroAttributeRatio, value } of changesOf(skillRefId))
      addTo(meant, attribute, value + (own.get(heroAttribute) ?? 0) * heroAttributeRatio);
  }

  for (const talent of tlCmdHeroTalent) {
    const value = (talentSpanOf(refId, talent.refId).realizeInit + talent.addValue) / TALENT_UNIT;
    const { skillRefId, soldierType } = talents.get(talent.refId)!;
    for (const { attribute } of changesOf(skillRefId)) addTo(soldierType ? helpsOf(soldierType) : helps, attribute, value);
  }
  for (const { attribute, value } of bonusesOf(worn)) addTo(helps, attribute, value);

  const { skillRefId } = skillBooks.get(book)!;
  const [effect] = effects.get(skillRefId) ?? [];
  const isGuard = GUARDING.includes(effect?.effectParam?.[0]?.attribute ?? 0);
  return {
    refId,
    level,
    star: starRefId,
    helps,
    helpsType,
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
