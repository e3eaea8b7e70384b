import { FW } from '../framework/FW';
import type { CmdHero } from '../netProto/messages';
import { Game } from '../script/Game';
import { amountOf, forType } from '../script/ref/heroBonus';
import { BASE_ATTACK, BASE_LIFE, helpOfHero } from '../script/ref/heroHelp';
import type { HeroTables } from '../script/ref/heroHelp';
import { addTo } from '../script/utils/addTo';
import { sortBy } from '../script/utils/sortBy';

/** By attributes of soldiers; for those of one type alone, the type stands before the id. */
export type Help = ReadonlyMap<number, number>;
const TYPE = 10_000;

const tables: HeroTables = {
  quality: (hero) => Game.RefMgr.RefHeroQuality.getData(Game.RefMgr.RefHero.getData(hero)?.quality ?? 0),
  attribute: (id) => Game.RefMgr.RefHeroAttribute.getData(id),
  book: (id) => Game.RefMgr.RefSkillBook.getData(id),
  skillEffect: (id) => Game.RefMgr.RefSkillEffect.getData(id, false),
  talent: (id) => Game.RefMgr.RefHeroTalent.getData(id),
  talentSpan: (hero, talentRefId) =>
    Game.RefMgr.RefHeroTalentQuality.getData({ talentRefId, quality: Game.RefMgr.RefHero.getData(hero)?.quality ?? 0 }),
  piece: (id) => Game.RefMgr.RefHeroEquip.getData(id),
  pieceLevels: (type) => (Game.RefMgr.RefHeroEquipLevelByType.get(type) ?? []).map(({ data }) => data),
  refinement: (id) => Game.RefMgr.RefHeroEquipRefine.getData(id),
  pieceSkill: (id) => Game.RefMgr.RefHeroEquipSkill.getData(id),
  suiteSkills: (id, number) => Game.RefMgr.RefHeroEquipSameType.getData({ id, number }, false)?.skill ?? [],
};

/** What heroes do together. Those that are lent wear nothing. */
export function sumOfHelp(heroes: readonly (CmdHero | undefined)[], areLent = false): Help {
  const sums = new Map<number, number>();
  for (const hero of heroes) {
    if (!hero) continue;
    const worn = areLent ? [] : Game.ModelMgr.ModelHero.getHeroEquipByHeroId(hero.refId);
    const { helps, helpsType } = helpOfHero(hero, worn, tables);
    for (const [id, value] of helps) addTo(sums, id, value);
    for (const [type, amounts] of helpsType) for (const [id, value] of amounts) addTo(sums, type * TYPE + id, value);
  }
  return sums;
}

/** By level alone. */
const FIXED: Readonly<Record<number, string>> = { [BASE_ATTACK]: '固定攻击', [BASE_LIFE]: '固定生命' };

export function helpText(key: number, value: number): { readonly name: string; readonly amount: string } | undefined {
  const fixed = FIXED[key];
  if (fixed) return { name: FW.G_W(fixed), amount: amountOf({ isRate: 0 }, value) };
  const attribute = Game.RefMgr.RefAttribute.getData(key % TYPE);
  return attribute && { name: forType(attribute.name, Math.floor(key / TYPE)), amount: amountOf(attribute, value) };
}

/** What helps only some soldiers stands in lists alone. */
export const isForAll = ([key]: readonly [number, number]): boolean => key < TYPE;

/** Shares of attack and life come first, then what a level adds to each soldier, and what helps only some of them last. */
export const inOrder = (help: Help): (readonly [key: number, value: number])[] =>
  sortBy(
    [...help].filter(([, value]) => value),
    ([key]) => [FIRST.includes(key) ? FIRST.indexOf(key) : FIRST.length, key],
  );
const FIRST = [1001, 1002, BASE_ATTACK, BASE_LIFE];
