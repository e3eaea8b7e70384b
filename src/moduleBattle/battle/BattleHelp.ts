import { logSink } from '../../framework/base/log';
import type { Point } from '../../framework/utils/DiamondMap';
import type {
  CmdBattleArmy,
  CmdBattleBuff,
  CmdBattleHero,
  CmdBattlePlayer,
  CmdBattleSiteEffect,
  CmdBattleWrap,
} from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { Battle } from './Battle';
import { BattlePlaces } from './BattlePlaces';

export { isDefenceSite } from './BattlePlaces';

/** Types of soldiers that are bosses of the world. */
const WORLD_BOSSES = [4, 5, 9];

/** What a buff's record tells when the buff ends. */
const REMOVED = 2;

/** Who fights in a battle, where everybody stands, and who is left. Waves count from 0 here, other than in reports. */
export class BattleHelp extends BattlePlaces {
  static isWorldBoss(soldierRefId: number): boolean {
    return WORLD_BOSSES.includes(Game.RefMgr.RefSoldier.getData(soldierRefId)?.type ?? 0);
  }

  /** Numbers of the waves, from 1, with which each side has last brought armies. */
  atkPlayingBatchIndex: number | undefined;
  defPlayingBatchIndex: number | undefined;

  private readonly armies = new Map<number, CmdBattleArmy>();
  private readonly lives = new Map<number, bigint>();
  private readonly heroes = new Map<number, CmdBattleHero>();
  private readonly buffs = new Map<number, CmdBattleBuff>();
  private readonly removals = new Map<number, CmdBattleBuff>();
  /** By wave, then by site. */
  private readonly places = new Map<number, Map<number, Readonly<Point>>>();
  /** Who stands on each site in this wave, by id, and who stands in front there. */
  private readonly sites = new Map<number, CmdBattleArmy[]>();
  private readonly fronts = new Map<number, CmdBattleArmy>();

  constructor(readonly battle: Battle) {
    super();
  }

  // ---- The report ----

  init({ cmdBattleField, tlCmdBattleBatch }: CmdBattleWrap): void {
    for (const player of cmdBattleField.tlCmdBattlePlayer) {
      for (const army of player.tlCmdBattleArmy) this.enlist(army, player);
      for (const hero of player.tlCmdBattleHero) this.heroes.set(hero.id, hero);
    }
    for (const { tlCmdBattleRound } of tlCmdBattleBatch)
      for (const round of tlCmdBattleRound) {
        this.fileBuffs(round.tlCmdBattleSiteEffect);
        for (const { tlCmdBattleAction } of round.tlCmdBattleCombat)
          for (const action of tlCmdBattleAction) this.fileBuffs(action.tlCmdBattleSiteEffect);
      }
  }

  releaseToPool(): void {
    const { armies, buffs, fronts, heroes, lives, places, removals, sites } = this;
    for (const table of [armies, buffs, fronts, heroes, lives, places, removals, sites]) table.clear();
    this.atkPlayingBatchIndex = this.defPlayingBatchIndex = undefined;
  }

  /** The first army of a wave on a site has chosen the place for all that share it. */
  private enlist(army: CmdBattleArmy, { attack, formationSite }: CmdBattlePlayer): void {
    const { batchIndex, id, site, soldierLife } = army;
    this.armies.set(id, army);
    this.lives.set(id, soldierLife);
    const wave = batchIndex - 1;
    const places = this.places.get(wave) ?? new Map<number, Readonly<Point>>();
    this.places.set(wave, places);
    const place = places.has(site) ? undefined : BattlePlaces.getSoldierPlaceByIdx(formationSite, site, attack);
    if (place) places.set(site, place);
  }

  private fileBuffs(effects: readonly CmdBattleSiteEffect[]): void {
    for (const { tlCmdBattleBuff } of effects)
      for (const buff of tlCmdBattleBuff) {
        const table = buff.status === REMOVED ? this.removals : this.buffs;
        if (!buff.id) logSink.write('warn', 'BattleHelp', 'cmdBattleBuff id null', buff);
        else {
          if (table.has(buff.id))
            logSink.write('warn', 'BattleHelp', `cmdBattleBuff exist: ${buff.id}`, table.get(buff.id), buff);
          table.set(buff.id, buff);
        }
      }
  }

  // ---- Who is who ----

  getCmdBattleArmyById(id: number): CmdBattleArmy | undefined {
    return this.armies.get(id);
  }

  getCmdBattleHeroById(id: number): CmdBattleHero | undefined {
    return this.heroes.get(id);
  }

  /** Those that come with a wave. */
  getTlBatchAddCmdBattleArmy(wave: number): readonly CmdBattleArmy[] {
    return [...this.armies.values()].filter(({ batchIndex }) => batchIndex === wave + 1);
  }

  getTlBatchCmdBattleHero(wave: number): readonly CmdBattleHero[] {
    return [...this.heroes.values()].filter(({ batchIndex }) => batchIndex === wave + 1);
  }

  getCmdBattleBuff(id: number, isRemove = false): CmdBattleBuff | undefined {
    return (isRemove ? this.removals : this.buffs).get(id);
  }

  /** Whoever survives a wave stays where he has stood in it. */
  getBattleSitePos(site: number, wave: number): Readonly<Point> | undefined {
    for (let each = wave; each >= 0; each--) {
      const place = this.places.get(each)?.get(site);
      if (place) return place;
    }
    return undefined;
  }

  // ---- The current wave ----

  /** A player whose earlier armies have all fallen starts again with those of this wave. */
  updateBatchSiteCmdBattleArmy(wave: number): void {
    const present = [...this.armies.values()].filter(({ batchIndex }) => batchIndex > 0 && batchIndex <= wave + 1);
    present.sort((a, b) => a.id - b.id);
    const firstWaves = new Map<bigint, number>();
    for (const army of present) {
      const { batchIndex, playerId } = army;
      if (this.isAlive(army)) firstWaves.set(playerId, Math.min(batchIndex, firstWaves.get(playerId) ?? batchIndex));
    }
    this.sites.clear();
    for (const army of present) {
      const { batchIndex, playerId, site } = army;
      if (batchIndex < (firstWaves.get(playerId) ?? Infinity)) continue;
      const others = this.sites.get(site);
      if (others) others.push(army);
      else this.sites.set(site, [army]);
    }
  }

  /** Of those left on a site, the one of the lowest tier stands in front. */
  updateBatchPlacePlayingTier(): void {
    this.fronts.clear();
    for (const [site, armies] of this.sites)
      for (const army of armies)
        if (this.isAlive(army) && army.tier < (this.fronts.get(site)?.tier ?? Infinity)) this.fronts.set(site, army);
  }

  /** The army in front on a site. */
  getPlacePlayingCmdBattleArmy(site: number): CmdBattleArmy | undefined {
    return this.fronts.get(site);
  }

  getBatchSiteCmdBattleArmyCount(site: number): number {
    return this.sites.get(site)?.length ?? 0;
  }

  /** The army in front and those behind it. */
  getBatchSiteAliveCount(site: number): number {
    const front = this.fronts.get(site);
    return front ? Math.max(0, this.getBatchSiteCmdBattleArmyCount(site) - front.tier) : 0;
  }

  isBatchSiteOverAll(site: number): boolean {
    return !this.sites.get(site)?.some((army) => this.isAlive(army));
  }

  setCmdBattleArmySoldierLife(armyId: number, life: bigint): void {
    this.lives.set(armyId, life);
  }

  private isAlive({ id }: CmdBattleArmy): boolean {
    return (this.lives.get(id) ?? 0n) > 0n;
  }
}
