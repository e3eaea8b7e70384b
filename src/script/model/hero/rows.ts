import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import type { CmdHero, CmdHeroSkill } from '../../../netProto/messages';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';
import type { DrawcardType, Hero, HeroStarConsume } from '../../ref/rows/heroes';

/** Places for skill books that open with a hero's level. His own skill has the first. */
const BOOK_SITES = [2, 3, 4, 5];
/** Steps that lie between two whole stars at most. */
const MOST_STEPS = 10;

export const heroOf = (id: number): Hero | undefined => Game.RefMgr.RefHero.getData(id);

/** A value of heroes of a quality: at level 0, what each level adds, and at the level asked for. */
export interface HeroValue {
  readonly sta: number;
  readonly per: number;
  readonly num: number;
}

// Heroes of the player, each by himself.

export function getCmdHero(id: number): CmdHero | undefined {
  return GameCacheMgr.instance.get('CmdHero', id) ?? undefined;
}

// ---- Fragments and stars ----

function fragments(id: number): number | undefined {
  const { fragmentRefId } = Game.RefMgr.RefGoods.getRef(id) ?? {};
  return fragmentRefId === undefined ? undefined : Game.ModelMgr.ModelItem.getBookFragment(fragmentRefId)?.number;
}

export function checkHeroCanCompose(id: number): boolean {
  const quality = heroOf(id)?.quality;
  const needed = quality === undefined ? undefined : Game.RefMgr.RefHeroQuality.getData(quality)?.resolveFragment;
  return needed !== undefined && (fragments(id) ?? 0) >= needed;
}

export function checkHeroCanStarUp(id: number): boolean {
  const next = getRefHeroStarConsumeNextByHeroId(id);
  const held = fragments(id);
  return !!next && held !== undefined && held >= next.consumeFragment;
}

function starStep({ starRefId, quality }: Pick<CmdHero, 'starRefId' | 'quality'>, ahead = 0): HeroStarConsume | undefined {
  return Game.RefMgr.RefHeroStarConsume.getData({ id: starRefId + ahead, quality }, false);
}

export function getRefHeroStarConsumeByCmdHero(hero: Pick<CmdHero, 'starRefId' | 'quality'>): HeroStarConsume | undefined {
  return starStep(hero);
}

export function getRefHeroStarConsumeByHeroId(id: number): HeroStarConsume | undefined {
  const hero = getCmdHero(id);
  return hero && starStep(hero);
}

export function getRefHeroStarConsumeNextByHeroId(id: number): HeroStarConsume | undefined {
  const hero = getCmdHero(id);
  return hero && starStep(hero, 1);
}

/** Fragments that an owned hero needs for his next whole star. */
export function getStarUpConsumeByHeroId(id: number): number | undefined {
  const hero = getCmdHero(id);
  if (!hero) return undefined;
  const star = (starStep(hero)?.starNumber ?? 0) + 1;
  let sum = 0;
  for (let ahead = 1; ahead <= MOST_STEPS; ahead++) {
    const step = starStep(hero, ahead);
    if (!step) break;
    sum += step.consumeFragment;
    if (step.starNumber === star) break;
  }
  return sum;
}

// ---- Levels, values and skills ----

/** The highest level that a hero's stars allow. */
export function getLevelLimit(hero: Pick<CmdHero, 'starRefId' | 'quality'>): number {
  const { RefGameConfig } = Game.RefMgr;
  const [start = 0, ofStar = 0] = (['heroLevelInitStarLimit', 'heroStarLevelRatio'] as const).map((key) =>
    RefGameConfig.setting(key),
  );
  return start + (starStep(hero)?.starNumber ?? 0) * ofStar;
}

/** With all that he wears and knows. */
export function getFightPower({ tlCmdHeroAttribute }: Pick<CmdHero, 'tlCmdHeroAttribute'>): number {
  const { RefHeroAttribute } = Game.RefMgr;
  const isPower = (id: number): boolean => RefHeroAttribute.getData(id, false)?.key === RefGame.keyFightPower;
  return tlCmdHeroAttribute.find(({ attributeRefId }) => isPower(attributeRefId))?.value ?? 0;
}

export function getAttrSByLevel(key: string, level: number, quality: number): HeroValue {
  const row = Game.RefMgr.RefHeroQuality.getData(quality);
  const sta = Number(row?.[key] ?? 0);
  const per = Number(row?.[`${key}Growth`] ?? 0);
  return { sta, per, num: sta + per * level };
}

export function checkIndexHaveSkill(id: number, site: number): CmdHeroSkill | false {
  return getCmdHero(id)?.tlCmdHeroSkill.find((skill) => skill.site === site) ?? false;
}

export function getCountSkillByHeroId(id: number): number {
  return getCountSkillByHero(getCmdHero(id));
}

/** How many skill books he can take. */
export function getCountSkillByHero(hero: Pick<CmdHero, 'level'> | undefined): number {
  if (!hero || !Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('hero_skill')) return 0;
  const { RefHeroBookAttr } = Game.RefMgr;
  return BOOK_SITES.filter((site) => (RefHeroBookAttr.getData(site)?.unLockLevel ?? Infinity) <= hero.level).length;
}

// ---- Recruiting ----

export function getDrawcardTypeByHeroIndex(index: number): DrawcardType | undefined {
  return Game.RefMgr.RefDrawcardType.getData(index);
}

/** Tickets for a draw. */
export function getDrawcardCountById(id: number): number {
  const ticket = Game.RefMgr.RefDrawcard.getData(id)?.itemConsume[0]?.refId;
  return ticket === undefined ? 0 : Game.ModelMgr.ModelItem.getItemCountById(ticket);
}

export function checkHeroOpen(showTip = false): boolean {
  return Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('hero', showTip);
}
