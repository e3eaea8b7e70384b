import { CmdHeroStateEnum } from '../../src/netProto/CmdInterface';
import type { CmdEquip, CmdEquipRefine, CmdHero, CmdHeroTalent } from '../../src/netProto/messages';
import type {
  Hero,
  HeroAttribute,
  HeroQuality,
  HeroTalent,
  HeroTalentQuality,
  Skill,
  SkillBook,
} from '../../src/script/ref/rows/heroes';
import { rowsOf } from '../tables';
import { keyed, Refusal } from './requests';
import type { Store } from './Store';

const POWER = 'fightPower';

/** A step of stars is worth as much as so many levels. */
const STEP = 2;

/** Of a piece of equipment that was never refined. */
export const UNREFINED: CmdEquipRefine = { cur: [], refine: [], tlLockId: [], lockColor: 0 };

export const heroes = new Map(rowsOf<Hero>('hero').map((hero) => [hero.id, hero]));
/** Whom players find only while he is offered. */
export const limitedHero = [...heroes.values()].find(({ limitShow }) => limitShow)!.id;
export const skillBooks = new Map(rowsOf<SkillBook>('skillBook').map((book) => [book.id, book]));
export const talents = new Map(rowsOf<HeroTalent>('heroTalent').map((talent) => [talent.id, talent]));
const qualities = new Map(rowsOf<HeroQuality>('heroQuality').map((row) => [row.quality, row]));
const attributes = rowsOf<HeroAttribute>('heroAttribute');
const skillPowers = new Map(rowsOf<Skill>('skill').map(({ fightPower, id }) => [id, fightPower]));
const talentSpans = new Map(
  rowsOf<HeroTalentQuality>('heroTalentQuality').map((row) => [`${row.talentRefId} ${row.quality}`, row]),
);

export const talentSpanOf = (hero: number, talent: number): HeroTalentQuality =>
  talentSpans.get(`${talent} ${heroes.get(hero)!.quality}`)!;

/** One of the player's own. */
export function heroOf(store: Store, id: number): CmdHero {
  const hero = store.get('CmdHero', String(id));
  if (!hero) throw new Refusal(keyed('no_such'));
  return hero;
}

/** All that one of them wears. */
export const wornBy = (store: Store, id: number): CmdEquip[] => store.rows('CmdEquip').filter(({ heroId }) => heroId === id);

/** Gives a player a hero, or changes one that he has. What the hero is worth follows. */
export function putHero(store: Store, id: number, change: Partial<CmdHero> = {}): void {
  const { quality, book } = heroes.get(id)!;
  const before = store.get('CmdHero', String(id));
  const hero = {
    refId: id,
    quality,
    level: 1,
    exp: 0,
    starRefId: 0,
    cmdHeroStateEnum: CmdHeroStateEnum.HeroState_idle,
    tlCmdHeroSkill: [{ site: 1, itemRefId: book }],
    tlCmdHeroTalent: [],
    ...before,
    ...change,
  };
  const tlCmdHeroAttribute = attributesOf(hero, wornBy(store, id));
  store.put('CmdHero', { ...hero, tlCmdHeroAttribute }, id);
}

const { id: powerId } = attributes.find(({ key }) => key === POWER)!;

type Known = Pick<CmdHero, 'refId' | 'level' | 'starRefId' | 'tlCmdHeroSkill' | 'tlCmdHeroTalent'>;

/** What a hero is worth, and the power that comes of it, of all that he knows and of what he wears. */
export function attributesOf(
  { level, refId, starRefId, tlCmdHeroSkill, tlCmdHeroTalent }: Known,
  worn: readonly CmdEquip[] = [],
): CmdHero['tlCmdHeroAttribute'] {
  const hero = heroes.get(refId) as unknown as Readonly<Record<string, number>>;
  const growth = qualities.get(hero.quality!)!;
  const values = attributes
    .filter(({ key }) => key !== POWER)
    .map((row) => ({ ...row, value: hero[row.key]! + Number(growth[`${row.key}Growth`]) * (level + STEP * starRefId) }));
  const power = [
    ...values.map(({ fightPower, value }) => value * fightPower),
    ...tlCmdHeroSkill.map(({ itemRefId }) => skillPowers.get(skillBooks.get(itemRefId)?.skillRefId ?? 0) ?? 0),
    ...tlCmdHeroTalent.map((talent) => talentPower(refId, talent)),
    ...worn.map(({ fightPower }) => fightPower),
  ].reduce((sum, each) => sum + each, 0);
  return [...values, { id: powerId, value: Math.round(power) }].map(({ id: attributeRefId, value }) => ({
    attributeRefId,
    value,
  }));
}

/** As the client counts it. */
export const powerOfHero = ({ tlCmdHeroAttribute }: Pick<CmdHero, 'tlCmdHeroAttribute'>): number =>
  tlCmdHeroAttribute.find(({ attributeRefId }) => attributeRefId === powerId)?.value ?? 0;

/** The more of its way a talent has gone, the more of its skill it brings. */
const talentPower = (hero: number, { addValue, refId }: CmdHeroTalent): number => {
  const { realizeInit, realizeMax } = talentSpanOf(hero, refId);
  return (skillPowers.get(talents.get(refId)!.skillRefId)! * (realizeInit + addValue)) / realizeMax;
};
