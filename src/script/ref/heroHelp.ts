import type { CmdEquip, CmdHero } from '../../netProto/messages';
import { addTo } from '../utils/addTo';
import { FOR_ALL } from './books';
import type { HeroEquip, HeroEquipLevel } from './rows/equipment';
import type {
  AttributeValue,
  HeroAttribute,
  HeroQuality,
  HeroTalent,
  HeroTalentQuality,
  SkillBook,
  SkillEffect,
  SkillEffectParam,
} from './rows/heroes';
import { suiteOf } from './suites';

/** By ids of soldiers' attributes; shares are in thousandths. */
export type Amounts = ReadonlyMap<number, number>;

/** What somebody does for all soldiers, and for those of one type alone. */
export interface SoldierHelp {
  readonly helps: Amounts;
  readonly helpsType: ReadonlyMap<number, Amounts>;
}

export type Leader = Pick<CmdHero, 'refId' | 'level' | 'tlCmdHeroAttribute' | 'tlCmdHeroSkill' | 'tlCmdHeroTalent'>;
export type Worn = Pick<CmdEquip, 'refId' | 'level' | 'cmdEquipRefine'>;

/** Where the rows are found that say what heroes bring. */
export interface HeroTables {
  quality(hero: number): HeroQuality | undefined;
  attribute(id: number): HeroAttribute | undefined;
  book(id: number): SkillBook | undefined;
  skillEffect(id: number): SkillEffect | undefined;
  talent(id: number): HeroTalent | undefined;
  talentSpan(hero: number, talent: number): HeroTalentQuality | undefined;
  piece(id: number): HeroEquip | undefined;
  /** In their order. */
  pieceLevels(type: number): readonly HeroEquipLevel[];
  refinement(id: number): { readonly attribute: readonly AttributeValue[] } | undefined;
  pieceSkill(id: number): AttributeValue | undefined;
  suiteSkills(suite: number, count: number): readonly number[];
}

/** What he adds to each soldier's attack and life by his level: no row of the table has such ids. */
export const BASE_ATTACK = -2;
export const BASE_LIFE = -1;

/** Talents are told in hundredths of a percent. */
const TALENT_UNIT = 10;
/** Effects of a skill have its id and two digits, which count from 1. */
const EFFECTS = 100;
export const firstEffect = (skill: number): number => skill * EFFECTS + 1;

/** All that a hero brings: his values, his skills and talents, and what he wears. */
export function helpOfHero(hero: Leader, worn: readonly Worn[], tables: HeroTables): SoldierHelp {
  const { level, refId, tlCmdHeroAttribute, tlCmdHeroSkill, tlCmdHeroTalent } = hero;
  const helps = new Map<number, number>();
  const helpsType = new Map<number, Map<number, number>>();
  const helpsOf = (type: number): Map<number, number> => {
    const own = helpsType.get(type) ?? new Map<number, number>();
    helpsType.set(type, own);
    return own;
  };

  const growth = tables.quality(refId);
  addTo(helps, BASE_ATTACK, Number(growth?.['atk'] ?? 0) + Number(growth?.['atkGrowth'] ?? 0) * level);
  addTo(helps, BASE_LIFE, Number(growth?.['life'] ?? 0) + Number(growth?.['lifeGrowth'] ?? 0) * level);

  const own = new Map(tlCmdHeroAttribute.map(({ attributeRefId, value }) => [attributeRefId, value]));
  for (const [id, amount] of own) {
    const { effect = [], fightPower = 0 } = tables.attribute(id) ?? {};
    // Some only sum up the others
    if (fightPower) for (const { attribute, value } of effect) addTo(helps, attribute, amount * value);
  }

  for (const { itemRefId } of tlCmdHeroSkill) {
    const { skillRefId = 0, type = 0 } = tables.book(itemRefId) ?? {};
    const meant = type < FOR_ALL ? helpsOf(type) : helps;
    for (const change of changesOf(skillRefId, tables))
      addTo(meant, change.attribute, grown(change.value, own.get(change.heroAttribute ?? 0), change));
  }

  for (const { addValue, refId: id } of tlCmdHeroTalent) {
    const value = ((tables.talentSpan(refId, id)?.realizeInit ?? 0) + addValue) / TALENT_UNIT;
    const { skillRefId = 0, soldierType } = tables.talent(id) ?? {};
    for (const { attribute } of changesOf(skillRefId, tables))
      addTo(soldierType ? helpsOf(soldierType) : helps, attribute, value);
  }
  for (const { attribute, value } of helpOfPieces(worn, tables)) addTo(helps, attribute, value);
  return { helps, helpsType };
}

/** All that a skill changes, for whoever it is. */
function changesOf(skill: number, tables: HeroTables): SkillEffectParam[] {
  const changes: SkillEffectParam[] = [];
  for (let id = firstEffect(skill), effect; (effect = tables.skillEffect(id)); id++)
    changes.push(
      ...(effect.effectParam ?? []),
      ...(effect.systemEffect ?? []).map((change) => ({ ...change, value: change.number })),
    );
  return changes;
}

/** What an effect comes to for a hero who has so much of the attribute with which it grows. */
export function grown(amount = 0, ofHero = 0, { calcType, factor = 0, heroAttributeRatio = 0 }: SkillEffectParam): number {
  const growth = ofHero * heroAttributeRatio;
  return calcType ? (amount || 1) * (factor + growth) : amount + growth;
}

/** What pieces do for the soldiers of whoever wears them together. */
function helpOfPieces(worn: readonly Worn[], tables: HeroTables): AttributeValue[] {
  const rows = worn.map(({ refId }) => tables.piece(refId));
  const { actCount = 0, suite = 0 } = suiteOf(rows) ?? {};
  const skills = [...rows.flatMap((row) => row?.skillBase ?? []), ...tables.suiteSkills(suite, actCount)];
  const own = worn.flatMap(({ cmdEquipRefine, level }, i) => {
    const steps = tables.pieceLevels(rows[i]?.type ?? 0).filter((step) => step.level <= level);
    const refined = cmdEquipRefine.cur.flatMap((id) => tables.refinement(id)?.attribute ?? []);
    // The last step tells what all of them bring; what some of them add stays
    return [...(steps.at(-1)?.attributeBase ?? []), ...steps.flatMap(({ attributeHigh }) => attributeHigh), ...refined];
  });
  return [...skills.flatMap((id) => tables.pieceSkill(id) ?? []), ...own];
}
