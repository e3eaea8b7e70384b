import { FW } from '../../framework/FW';
import type { CmdHero } from '../../netProto/messages';
import { takesBook } from '../../script/ref/books';
import type { SkillBook } from '../../script/ref/rows/heroes';
import { Game } from '../../script/Game';

/** Places for the skills of a hero. The first is that of his own, which stays. */
export enum HeroSkillIndex {
  HeroList1 = 1,
  HeroList2,
  HeroList3,
  HeroList4,
  HeroList5,
}

/** Those for books. */
export const BOOK_SITES = [2, 3, 4, 5] as const;

export const learnedAt = (hero: Pick<CmdHero, 'tlCmdHeroSkill'> | undefined, site: number): number | undefined =>
  hero?.tlCmdHeroSkill.find((skill) => skill.site === site)?.itemRefId;

/** Tells why a hero can't learn a book on one of his places; nothing if he can. He may study his own skill once more. */
export function whyNot(hero: CmdHero | undefined, site: number, book: SkillBook): string | undefined {
  const { RefHeroBookAttr, RefSkillBook } = Game.RefMgr;
  const knows = hero?.tlCmdHeroSkill.some(
    (skill) =>
      ![HeroSkillIndex.HeroList1, site].includes(skill.site) &&
      RefSkillBook.getData(skill.itemRefId)?.skillType === book.skillType,
  );
  if (knows) return FW.G_W('已装备同类型技能');
  const place = RefHeroBookAttr.getData(site);
  return place && hero && takesBook(place, book, hero.refId) ? undefined : FW.G_W('当前位置不能上阵该技能');
}
