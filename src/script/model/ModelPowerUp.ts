/*
 * Builds a tree of grades: categories hold parts, and parts hold items, one for each row of the
 * reference tables. Only items are measured; parts and categories get the mean of what is below
 * them. Each level can also be asked for by itself. No result is kept, so a call reads the tables
 * and the player's cached state anew and awaits the condition of one item after the other.
 */
import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { CmdHero } from '../../netProto/messages';
import { Game } from '../Game';
import { RefGame } from '../ref/RefGame';
import type { Measured } from '../ref/rows/technology';
import type { Limit } from '../ref/rows/screens';
import { ModelImpl } from './ModelImpl';
import {
  bestScore,
  gradeOfEquipment,
  gradeOfGap,
  gradeOfGrowth,
  gradeOfStars,
  meanGrade,
  pairsOf,
  PowerUpLevel,
  reachableLevel,
  strongest,
  sum,
} from './powerUp/grades';
import type { Score } from './powerUp/grades';

/** What is graded. */
export enum PowerUpType {
  /**
   * Rows of the tables carry these numbers as their `type`, so they can't be changed here alone.
   */
  tech = 0,
  hero = 1,
  soldier = 2,
  build = 3,
}

/** What heroes are measured by. */
export enum HeroMeasure {
  /**
   * A hero row names its measure by this number in `value`; for the other types `value` is the id
   * of the thing itself.
   */
  stars = 1,
  equipment = 2,
  skills = 3,
  talents = 4,
}

export interface PowerUpItem {
  /**
   * Lock means that the condition isn't met; undefined means that there is nothing to grade.
   */
  readonly powerUpLevel: PowerUpLevel | undefined;
  /** Heroes have none. */
  readonly name?: string | undefined;
  readonly icon: string;
  /** May have fractions; -1 for talents that no hero has yet. */
  readonly curValue: number;
  /**
   * 0 for what is locked or ungraded, except that locked heroes still show the 8 or 10 of their
   * measure.
   */
  readonly maxValue: number;
  readonly ref: Measured;
}

/** Of a category, or of a part of one. */
export interface PowerUpGroup<T> {
  readonly type: number;
  readonly powerUpLevel: PowerUpLevel | undefined;
  readonly sub: readonly T[];
}
export type PowerUpPart = PowerUpGroup<PowerUpItem>;
export type PowerUpCategory = PowerUpGroup<PowerUpPart>;

type Graded = Omit<PowerUpItem, 'icon' | 'ref'>;

/**
 * Buildings are listed by name only, except the one with this key, which is graded by the player's
 * talents.
 */
const COLLEGE = 'zhanzhengxueyuan';
/** Stars with which heroes have talents. */
const TALENTED = 5;
/**
 * Kept apart from 0, which says that there are heroes with talents but none of these is full.
 */
const NO_TALENTS = -1;

const locked = (maxValue = 0, name?: string): Graded => ({ powerUpLevel: PowerUpLevel.Lock, name, curValue: 0, maxValue });
const ungraded = (name?: string): Graded => ({ powerUpLevel: undefined, name, curValue: 0, maxValue: 0 });

const playerLevel = (): number => Game.ModelMgr.ModelPlayer.getNumPropertyByKey('level');

/** Grades how far the player has come in all that makes him stronger, as it stands when somebody asks. */
export class ModelPowerUp extends ModelImpl {
  static override readonly __cname: string = 'ModelPowerUp';

  static get instance(): ModelPowerUp {
    return only(ModelPowerUp);
  }

  async getData(): Promise<PowerUpCategory[]> {
    // The set keeps a type once, however many rows carry it, in the order in which the types first
    // appear.
    const types = new Set(Game.RefMgr.RefPowerUp.getTlRef().map(({ data }) => data.type));
    const categories: PowerUpCategory[] = [];
    for (const type of types) categories.push(await this.getDataByType(type));
    return categories;
  }

  async getDataByType(type: PowerUpType): Promise<PowerUpCategory> {
    const parts: PowerUpPart[] = [];
    for (const { data } of Game.RefMgr.RefPowerUpSub.getTlRef())
      if (data.type === type) parts.push(this.parseData(data.subType, await this.getDataSubType(type, data.subType)));
    return this.parseData(type, parts);
  }

  async getDataSubType(type: PowerUpType, subType: number): Promise<PowerUpItem[]> {
    const items: PowerUpItem[] = [];
    // Without rows the part stays in the tree with an empty list.
    for (const { data: ref } of Game.RefMgr.RefPowerUpSubList.get({ type, subType }, false) ?? [])
      items.push({ ...(await this.grade(ref)), icon: RefGame.urlOf(ref.icon), ref });
    return items;
  }

  parseData<T extends { readonly powerUpLevel: PowerUpLevel | undefined }>(type: number, sub: readonly T[]): PowerUpGroup<T> {
    // Asks no more of its entries than a grade, and so serves both for items in a part and for
    // parts in a category.
    return { type, powerUpLevel: meanGrade(sub.map(({ powerUpLevel }) => powerUpLevel)), sub };
  }

  /** Whether something can't be improved yet. */
  private checkLimit(condition: readonly Limit[] | undefined): Promise<boolean> {
    return Game.CtrlMgr.CtrlCondition.checkLimitByCondition(condition);
  }

  private async grade(ref: Measured): Promise<Graded> {
    const { condition, subType, type, value } = ref;
    const { RefBaseBuildingType, RefSoldierType, RefTech } = Game.RefMgr;
    // Checked before the type is looked at, but a measure or building that the tables don't
    // resolve comes out as ungraded even when it is locked.
    const isLocked = await this.checkLimit(condition);
    switch (type as PowerUpType) {
      case PowerUpType.tech: {
        const name = RefTech.getData(value)?.name;
        return isLocked ? locked(0, name) : { name, ...gradeTech(value) };
      }
      case PowerUpType.hero: {
        const most = value === HeroMeasure.talents ? 8 : 10;
        // The number comes from data and may be none of the enum's, so the cast brings back the
        // undefined that the Record type hides.
        const measure = MEASURES[value as HeroMeasure] as (typeof MEASURES)[HeroMeasure] | undefined;
        if (!measure) return ungraded();
        if (isLocked) return locked(most);
        // In hero rows `subType` is the profession whose heroes are measured.
        const score = measure(strongest(ownHeroes(subType)));
        return { powerUpLevel: score.grade, curValue: score.value, maxValue: most };
      }
      case PowerUpType.soldier: {
        const name = RefSoldierType.getData(value)?.name;
        return isLocked ? locked(0, name) : { name, ...gradeParts(value) };
      }
      case PowerUpType.build: {
        const building = RefBaseBuildingType.getData(value);
        if (!building) return ungraded();
        if (isLocked) return locked(0, building.name);
        // For other buildings, or without talents to judge, nothing is spread and the ungraded
        // values stay. Otherwise grade and amounts are replaced, while the name remains.
        return { ...ungraded(building.name), ...(building.key === COLLEGE && gradeTalents()) };
      }
    }
  }
}

// ---- Technologies, parts of soldiers, talents of the player ----

function gradeTech(id: number): Graded {
  const { RefTechLevel, RefTechLevelList } = Game.RefMgr;
  const steps = (RefTechLevelList.get(id, false) ?? []).map(({ data }) => data);
  // A step only refers to its level row, which is found by the step's refId together with its
  // level.
  const reachable = reachableLevel(steps, playerLevel(), ({ level, refId }) => RefTechLevel.getData({ id: refId, level }, false));
  const curValue = Game.ModelMgr.ModelTech.levelOf(id);
  // D is given outright when no step is within reach or the player has no entry for the
  // technology. Otherwise the gap decides: reachable 10 at level 7 hands 3 to gradeOfGap.
  const isJudged = reachable !== undefined && !!Game.ModelMgr.ModelTech.getCmdTech(id);
  const powerUpLevel = isJudged ? gradeOfGap(reachable - curValue) : PowerUpLevel.D;
  // Without a reachable step the current level is its own maximum.
  return { powerUpLevel, curValue, maxValue: reachable ?? curValue };
}

/** Those that soldiers of a type carry. */
function gradeParts(type: number): Graded {
  const sites = (Game.RefMgr.RefSoldierCompomentSiteList.get(type, false) ?? []).map(({ data }) => data);
  if (!sites.length) return ungraded();
  // Sites that open at a higher player level must not pull the mean down.
  const open = sites.filter(({ level }) => level <= playerLevel());
  const levels = open.map(({ site }) => {
    const part = GameCacheMgr.instance.get('CmdSoldierCompomentSite', site)?.refId;
    // An empty site counts as level 0 and stays in the mean: levels 4, 2 and an empty site give 6
    // / 3 = 2.
    return (part && Game.RefMgr.RefSoldierCompoment.getData(part, false)?.level) || 0;
  });
  // With no open site the division would give NaN.
  const curValue = open.length ? sum(levels) / open.length : 0;
  // Taken from all parts for this type of soldier, whatever the player's level. The 0 in Math.max
  // keeps an empty list from giving -Infinity.
  const highest = Game.RefMgr.RefSoldierCompoment.getTlRef().flatMap(({ data }) => (data.soldierType === type ? data.level : []));
  return { powerUpLevel: gradeOfGrowth(curValue), curValue, maxValue: Math.max(0, ...highest) };
}

/** Nothing before he has an office and can learn something. */
function gradeTalents(): Graded | undefined {
  const { ModelCommandCollege } = Game.ModelMgr;
  const job = ModelCommandCollege.getJob();
  const talents = ((job && Game.RefMgr.RefConductTalentList.get(job, false)) || [])
    .map(({ data }) => data)
    .filter(({ needLevel }) => needLevel <= playerLevel());
  if (!talents.length) return undefined;
  // Only talents open at the player's level count, with unlearned ones at 0: limits 5 and 3 with
  // levels 4 and none leave a gap of 8 - 4 = 4.
  const maxValue = sum(talents.map(({ levelLimit }) => levelLimit));
  const curValue = sum(talents.map(({ id }) => ModelCommandCollege.getCmdConductTalent(id)?.level ?? 0));
  return { powerUpLevel: gradeOfGap(maxValue - curValue), curValue, maxValue };
}

// ---- Heroes ----

const ownHeroes = (profession: number): CmdHero[] =>
  (Game.RefMgr.RefHeroZhiye.get(profession, false) ?? []).flatMap(
    ({ data }) => Game.ModelMgr.ModelHero.getCmdHero(data.id) ?? [],
  );

const starsOf = (hero: CmdHero): number => Game.ModelMgr.ModelHero.getRefHeroStarConsumeByCmdHero(hero)?.starNumber ?? 0;

/**
 * Lets a measure see one group from pairsOf at a time and keeps the best score, so value and grade
 * come from the same heroes.
 */
const inPairs =
  (score: (heroes: readonly CmdHero[]) => Score) =>
  (heroes: readonly CmdHero[]): Score =>
    bestScore(pairsOf(heroes).map(score));

const MEASURES: Readonly<Record<HeroMeasure, (heroes: readonly CmdHero[]) => Score>> = {
  [HeroMeasure.stars](heroes) {
    // The first two count as they stand, so the order that the caller hands over decides. Stars of
    // 4 and 3 give 7.
    const value = sum(heroes.slice(0, 2).map(starsOf));
    return { value, grade: gradeOfStars(value) };
  },

  [HeroMeasure.equipment]: inPairs((heroes) => {
    const worn = heroes.flatMap(({ refId }) => Game.ModelMgr.ModelHero.getHeroEquipByHeroId(refId));
    const qualities = worn.map(({ refId }) => Game.RefMgr.RefHeroEquip.getData(refId, false)?.quality ?? 0);
    // The value counts only pieces of quality 5 and above, but the grade is drawn from all
    // qualities, with 0 for a piece that the table doesn't know.
    return { value: qualities.filter((quality) => quality >= 5).length, grade: gradeOfEquipment(qualities) };
  }),

  [HeroMeasure.skills]: inPairs((heroes) => {
    const places = sum(heroes.map((hero) => Game.ModelMgr.ModelHero.getCountSkillByHero(hero)));
    // Without places for skills there is nothing to judge, and the division below would fail.
    if (!places) return { value: 0, grade: undefined };
    const books = heroes.flatMap(({ tlCmdHeroSkill }) => tlCmdHeroSkill);
    // Divided by places, not by books, so empty places lower the mean: two books of level 3 in
    // four places give 1.5.
    const value = sum(books.map(({ itemRefId }) => Game.RefMgr.RefGoods.getRef(itemRefId)?.level ?? 0)) / places;
    return { value, grade: gradeOfGrowth(value) };
  }),

  [HeroMeasure.talents]: inPairs((heroes) => {
    const talented = heroes.filter((hero) => starsOf(hero) >= TALENTED);
    if (!talented.length) return { value: NO_TALENTS, grade: PowerUpLevel.D };
    const isFull = (talent: CmdHero['tlCmdHeroTalent'][number], hero: number): boolean => {
      const progress = Game.ModelMgr.ModelHero.getDataHeroTalentPrg(talent, hero);
      // Both amounts add up to the progress: 60 and 40 fill a talent with a maximum of 100.
      // Without progress data it isn't full.
      return !!progress && progress.max <= progress.prgcur0 + progress.value;
    };
    const value = sum(
      talented.map(({ refId, tlCmdHeroTalent }) => tlCmdHeroTalent.filter((talent) => isFull(talent, refId)).length),
    );
    return { value, grade: gradeOfGrowth(value) };
  }),
};

export const model = ModelPowerUp;

/**
 * Adds to the type of ModelMgr only; nothing is created here at run time.
 */
declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelPowerUp: ModelPowerUp;
  }
}
