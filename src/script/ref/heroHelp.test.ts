/*
 * Checks what a single skill book adds to soldiers' attack, by running the whole sum for a hero
 * with no talents and nothing worn.
 */
import { expect, it } from 'vitest';
import { helpOfHero } from './heroHelp';
import type { HeroTables } from './heroHelp';
import type { SkillBook, SkillEffect } from './rows/heroes';

const [ATTACK, MIGHT] = [1001, 1];

// With might at 100, the first gives 20 + 100 × 0.5 = 70, the second 3 × (5 + 0) = 15.
it.each<[what: string, effect: Partial<SkillEffect>, attack: number]>([
  ['grows with the hero', { effectParam: [{ attribute: ATTACK, value: 20, heroAttribute: MIGHT, heroAttributeRatio: 0.5 }] }, 70],
  ['grows by a factor', { effectParam: [{ attribute: ATTACK, value: 3, calcType: 1, factor: 5 }] }, 15],
  ['stays as it is', { effectParam: [{ attribute: ATTACK, value: 20 }] }, 20],
  ['is of the other kind', { systemEffect: [{ attribute: ATTACK, number: 30 }] }, 30],
])('counts a skill that %s', (_, effect, attack) => {
  // Only the lookups that such a hero reaches are here; calling another would throw.
  const tables: Partial<HeroTables> = {
    quality: () => undefined,
    attribute: () => undefined,
    // Type 4 is for all soldiers, so the amount lands in `helps`, not `helpsType`.
    book: () => ({ skillRefId: 77, type: 4 }) as SkillBook,
    // Effects are read from 7701 upwards until one is missing, so 7702 must give undefined or the
    // loop never ends.
    skillEffect: (id) => (id === 7701 ? { id, ...effect } : undefined),
    suiteSkills: () => [],
  };
  const hero = {
    refId: 3,
    level: 1,
    tlCmdHeroAttribute: [{ attributeRefId: MIGHT, value: 100 }],
    tlCmdHeroSkill: [{ site: 1, itemRefId: 5 }],
    tlCmdHeroTalent: [],
  };
  expect(helpOfHero(hero, [], tables as HeroTables).helps.get(ATTACK)).toBe(attack);
});
