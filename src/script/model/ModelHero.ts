/* oxlint-disable typescript/no-unsafe-declaration-merging -- the constructor takes over what the themes have */
import { only } from '../../framework/base/only';
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { CmdHeroStateEnum } from '../../netProto/CmdInterface';
import type { CmdEquip, CmdHero } from '../../netProto/messages';
import { Game } from '../Game';
import type { Hero } from '../ref/rows/heroes';
import { sortBy } from '../utils/sortBy';
import * as rows from './hero/rows';
import * as talents from './hero/talents';
import { ModelImpl } from './ModelImpl';

const themes = { ...rows, ...talents };
type Themes = typeof themes;

/** Milliseconds for which a hero who has just come may still count as one that the player didn't have. */
const NEW = 10_000;

/** What heroes are ordered by. */
type Ranked = Pick<CmdHero, 'refId' | 'quality' | 'starRefId' | 'level'>;

/** A hero of a fight for which all players get the same ones. */
export interface ExerciseHero extends Ranked {
  readonly star: number;
}

/** The player's heroes, and those that he may still find. */
export class ModelHero extends ModelImpl {
  static override readonly __cname: string = 'ModelHero';

  static get instance(): ModelHero {
    return only(ModelHero);
  }

  /** Heroes who have just come, with the time of the device until which they are new. */
  private readonly newUntil = new WeakMap<CmdHero, number>();

  constructor() {
    super();
    Object.assign(this, themes);
  }

  onEnterGame(): void {
    GameCacheMgr.instance.getCache('CmdHero').eventProxy.addListener(EventType.onAdd, this, this.onAddCmdHero);
  }

  onExitGame(): void {
    GameCacheMgr.instance.removeCallerListenerAll(this);
  }

  // ---- Lists ----

  getTlCmdHero(sorted = false): CmdHero[] {
    const heroes = GameCacheMgr.instance.getValues('CmdHero') ?? [];
    return sorted ? this.sortTlCmdHero(heroes) : heroes;
  }

  /** Those who lead soldiers of a type and aren't on a march. */
  getTlCmdHeroBy(type: number): CmdHero[] {
    return this.getTlCmdHero(true).filter(
      ({ refId, cmdHeroStateEnum }) => rows.heroOf(refId)?.type === type && cmdHeroStateEnum === CmdHeroStateEnum.HeroState_idle,
    );
  }

  getTlHaveNotHero(): Hero[] {
    return allHeroes().filter(({ id }) => !this.getCmdHero(id));
  }

  /** All heroes of a profession, or of each, without those whom the player can't find yet. */
  getSortRefHeroList(profession = 0): Hero[] {
    const now = Game.ModelMgr.ModelTime.serverTime ?? 0;
    const offered = new Set(
      Game.ModelMgr.ModelHeroLimitTimeRecruit.getTlCmdHeroConfig()
        .filter(({ time }) => time <= now)
        .map(({ refId }) => refId),
    );
    const isShown = ({ id, zhiye, limitShow }: Hero): boolean =>
      (!profession || zhiye === profession) && (!limitShow || !!this.getCmdHero(id) || offered.has(id));
    return this.sortRefHero(allHeroes().filter(isShown));
  }

  /** In place: who can be recruited now, then the player's own, those ready for a star first, then all others. */
  sortRefHero(heroes: Hero[]): Hero[] {
    return sortBy(heroes, ({ id, quality, order }) => {
      const own = this.getCmdHero(id);
      if (own) return [1, this.checkHeroCanStarUp(id) ? 0 : 1, -own.quality, -own.starRefId, -own.level, order];
      return [this.checkHeroCanCompose(id) ? 0 : 2, -quality, order];
    });
  }

  /** In place. */
  sortTlCmdHero<T extends Ranked>(heroes: T[]): T[] {
    return sortBy(heroes, ({ refId, quality, starRefId, level }) => [
      -quality,
      -starRefId,
      -level,
      rows.heroOf(refId)?.order ?? 0,
    ]);
  }

  getTlCmdHeroConfigByKey(key: string): ExerciseHero[] {
    if (key !== 'exerciseHeroLimit') return [];
    const heroes = Game.RefMgr.RefExerciseNationalHeroPool.getTlRef().map(({ data: { hero } }) => {
      const { refId, level, star: starRefId } = hero;
      const quality = rows.heroOf(refId)?.quality ?? 0;
      const star = this.getRefHeroStarConsumeByCmdHero({ starRefId, quality })?.starNumber ?? 0;
      return { refId, level, star, quality, starRefId };
    });
    return this.sortTlCmdHero(heroes);
  }

  // ---- Newcomers ----

  private onAddCmdHero(hero: CmdHero): void {
    this.newUntil.set(hero, Date.now() + NEW);
  }

  /**
   * Whether the player had a hero before he was last asked about: one who has just come is shown as himself, a second one as the
   * fragments that he turns into.
   */
  isHaveHero(id: number): boolean {
    const hero = this.getCmdHero(id);
    if (!hero) return false;
    const until = this.newUntil.get(hero);
    this.newUntil.delete(hero);
    return until === undefined || Date.now() >= until;
  }

  // ---- Equipment ----

  getHeroEquipByHeroId(id: number): CmdEquip[] {
    return Game.ModelMgr.ModelItem.getTlCmdEquip().filter(({ heroId }) => heroId === id);
  }

  doUpHeroEquip(heroRefId: number, piece: number): Promise<boolean> {
    return this.doUpHeroEquipNew(heroRefId, [piece]);
  }

  doDownHeroEquip(heroRefId: number, piece: number): Promise<boolean> {
    return this.doDownHeroEquipNew(heroRefId, [piece]);
  }

  async doUpHeroEquipNew(heroRefId: number, tlEquipId: readonly number[]): Promise<boolean> {
    return !!(await Game.AppNetwork.send('CmdHeroEquipUpReqMsg', { heroRefId, equipId: 0, tlEquipId }, this));
  }

  async doDownHeroEquipNew(heroRefId: number, tlEquipId: readonly number[]): Promise<boolean> {
    return !!(await Game.AppNetwork.send('CmdHeroEquipDownReqMsg', { heroRefId, equipId: 0, tlEquipId }, this));
  }
}

export interface ModelHero extends Themes {}

const allHeroes = (): Hero[] => Game.RefMgr.RefHero.getTlRef().map(({ data }) => data);

export const model = ModelHero;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelHero: ModelHero;
  }
}
