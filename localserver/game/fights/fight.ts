import { randomUUID } from 'node:crypto';
import { CmdBattleEffectEnum } from '../../../src/netProto/CmdInterface';
import type {
  CmdBattleAction,
  CmdBattleBuff,
  CmdBattleHero,
  CmdBattleSiteEffect,
  CmdBattleWrap,
} from '../../../src/netProto/messages';
import { now } from '../../protocol';
import { soldiers } from '../city/buildings';
import { randomFrom } from '../world/random';
import { ARMOUR, ATTACK, CRIT, DODGE, LIFE } from './captains';
import type { Captain } from './captains';
import type { Force, Wave } from './forces';

/** `group` of those who attack and of the others. */
export const ATTACKERS = 1n;
export const DEFENDERS = 2n;

/** On each side. */
const PLACES = [1, 2, 3, 4, 5, 6, 7, 8, 9];
/** The sites of defenders are numbered from 1001 on. */
export const DEFENCE = 1000;
export const isDefender = (site: number): boolean => site > DEFENCE;

// In thousandths: what attributes are counted in, and how much a blow differs from the usual
const WHOLE = 1000;
const SPREAD = 100;

const CRITICAL = 1.5;

// A hero acts in every so many rounds. He hits several sites with a share of all that his side could, or covers his own for
// some rounds with so much armour
const RHYTHM = 3;
const TARGETS = 3;
const STRIKE = 0.25;
const COVER_TIME = 2;
const COVER = 250;

/** After so many rounds those who defend have held out. */
const PATIENCE = 60;

const { common_damage, enter_buff } = CmdBattleEffectEnum;

interface Army {
  readonly id: number;
  readonly playerId: bigint;
  readonly soldierId: number;
  readonly soldierRefId: number;
  readonly site: number;
  readonly tier: number;
  readonly batchIndex: number;
  readonly attack: number;
  readonly crit: number;
  readonly dodge: number;
  readonly armour: number;
  readonly entry: number;
  life: number;
}

interface Leader {
  readonly id: number;
  readonly captain: Captain;
  readonly playerId: bigint;
  readonly batchIndex: number;
}

interface Cover {
  readonly buff: Omit<CmdBattleBuff, 'status'>;
  readonly until: number;
}

type Round = {
  roundIndex: number;
  tlCmdBattleCombat: { tlCmdBattleAction: CmdBattleAction[] }[];
  tlCmdBattleSiteEffect: CmdBattleSiteEffect[];
};

/** How a fight has ended. */
export interface Outcome {
  readonly report: CmdBattleWrap;
  /** Whether the attackers have won. */
  readonly isWon: boolean;
  /** Ids of the soldiers who are wounded, by the players whose they are. */
  readonly wounded: ReadonlyMap<bigint, readonly number[]>;
}

/** One side: its forces come one after the other, each in waves, as long as there are any. */
class Side {
  /** All who have ever come. */
  readonly armies: Army[] = [];
  readonly leaders: Leader[] = [];
  readonly covers = new Map<number, Cover>();
  private readonly waiting: { readonly force: Force; readonly wave: Wave }[];

  constructor(
    readonly forces: readonly Force[],
    readonly isAttack: boolean,
  ) {
    this.waiting = forces.flatMap((force) => force.waves.map((wave) => ({ force, wave })));
  }

  get living(): Army[] {
    return this.armies.filter(({ life }) => life > 0);
  }

  /** Sites where somebody lives. */
  get sites(): number[] {
    return [...new Set(this.living.map(({ site }) => site))].toSorted((a, b) => a - b);
  }

  at(site: number): Army[] {
    return this.living.filter((army) => army.site === site);
  }

  siteOf(place: number): number {
    return this.isAttack ? place : DEFENCE + place;
  }

  /** Answers whether anybody is there to fight. */
  come(batchIndex: number, nextId: () => number): boolean {
    while (!this.living.length) {
      const next = this.waiting.shift();
      if (!next) return false;
      const { force, wave } = next;
      const playerId = force.player.id;
      this.covers.clear();
      for (const captain of wave.captains) this.leaders.push({ id: nextId(), captain, playerId, batchIndex });
      const helpers = [...wave.captains, ...(wave.helpers ?? [])];
      const help = (attribute: number): number => helpers.reduce((sum, { helps }) => sum + (helps.get(attribute) ?? 0), 0);
      for (const [place, recruits] of wave.sites)
        recruits.forEach(({ id, refId }, tier) => {
          const kind = soldiers.get(refId)!;
          const life = Math.round(kind.life * (1 + help(LIFE) / WHOLE));
          this.armies.push({
            id: nextId(),
            playerId,
            soldierId: id,
            soldierRefId: refId,
            site: this.siteOf(place),
            tier,
            batchIndex,
            attack: kind.attack * (1 + help(ATTACK) / WHOLE),
            crit: kind.crit + help(CRIT),
            dodge: kind.dodge + help(DODGE),
            armour: help(ARMOUR),
            entry: life,
            life,
          });
        });
    }
    return true;
  }
}

/** Column of a site: they stand in rows of three. */
const columnOf = (site: number): number => (site % DEFENCE) % 3;

class Fight {
  private readonly attackers: Side;
  private readonly defenders: Side;
  private readonly random: () => number;
  private lastId = 0;
  private lastBuff = 0;

  constructor(attackers: readonly Force[], defenders: readonly Force[], seed: number) {
    this.attackers = new Side(attackers, true);
    this.defenders = new Side(defenders, false);
    this.random = randomFrom(seed);
  }

  run(battleId: string): Outcome {
    const { attackers, defenders } = this;
    const tlCmdBattleBatch: { batchIndex: number; tlCmdBattleRound: Round[] }[] = [];
    const nextId = (): number => ++this.lastId;
    let rounds = 0;
    for (;;) {
      const batchIndex = tlCmdBattleBatch.length + 1;
      // Both sides see who comes
      const isAttacked = attackers.come(batchIndex, nextId);
      const isDefended = defenders.come(batchIndex, nextId);
      if (!isAttacked || !isDefended || rounds >= PATIENCE) break;
      const tlCmdBattleRound: Round[] = [];
      while (attackers.living.length && defenders.living.length && rounds < PATIENCE) tlCmdBattleRound.push(this.round(++rounds));
      tlCmdBattleBatch.push({ batchIndex, tlCmdBattleRound });
    }
    const isWon = !defenders.living.length && !!attackers.living.length;
    const players = [...this.playersOf(attackers), ...this.playersOf(defenders)];
    return {
      report: {
        cmdBattleField: { battleId, tlCmdBattlePlayer: players, startTime: now(), mapRefId: 0 },
        tlCmdBattleBatch,
        cmdBattleFinish: { winGroup: isWon ? ATTACKERS : DEFENDERS },
      },
      isWon,
      wounded: woundedOf([...attackers.armies, ...defenders.armies]),
    };
  }

  // ---- Rounds ----

  private round(roundIndex: number): Round {
    const { attackers, defenders } = this;
    // Whoever strikes first gains much, so they take turns
    const order = roundIndex % 2 ? [attackers, defenders] : [defenders, attackers];
    const tlCmdBattleSiteEffect = order.flatMap((side) => uncover(side, roundIndex));
    const enemyOf = (side: Side): Side => (side === attackers ? defenders : attackers);
    const heroic = order.flatMap((side) => this.lead(side, enemyOf(side), roundIndex));
    const actions = PLACES.flatMap((place) => order.flatMap((side) => this.strike(side, enemyOf(side), side.siteOf(place))));
    const combats = [heroic, actions].filter(({ length }) => length).map((tlCmdBattleAction) => ({ tlCmdBattleAction }));
    return { roundIndex, tlCmdBattleCombat: combats, tlCmdBattleSiteEffect };
  }

  /** All on a site hit those opposite, or else the first whom they reach. */
  private strike(own: Side, others: Side, site: number): CmdBattleAction[] {
    const armies = own.at(site);
    const { sites } = others;
    const target = sites.find((each) => columnOf(each) === columnOf(site)) ?? sites[0];
    if (!armies.length || !target) return [];
    const [first] = armies;
    const force = armies.reduce((sum, { attack }) => sum + attack, 0);
    const effect = this.hit(others, target, force, first!.crit);
    return [{ ...ACTION, site, playerId: first!.playerId, tlCmdBattleSiteEffect: [effect] }];
  }

  /** What goes beyond the life of the first hits those behind him. */
  private hit(side: Side, site: number, force: number, critical: number): CmdBattleSiteEffect {
    const armies = side.at(site);
    const [front] = armies;
    const dodge = this.chance(front!.dodge);
    const crit = !dodge && this.chance(critical);
    const armour = Math.min(WHOLE / 2, front!.armour + (side.covers.has(site) ? COVER : 0));
    const spread = WHOLE + (this.random() * 2 - 1) * SPREAD;
    const blow = Math.ceil((force * (crit ? CRITICAL : 1) * spread * (WHOLE - armour)) / WHOLE ** 2);
    let left = dodge ? 0 : blow;
    const hit: Army[] = [];
    for (const army of armies) {
      if (!left && hit.length) break;
      const taken = Math.min(left, army.life);
      army.life -= taken;
      left -= taken;
      hit.push(army);
    }
    return {
      ...EFFECT,
      site,
      dodge,
      crit,
      showNumber: BigInt(dodge ? 0 : blow),
      actualNumber: BigInt(dodge ? 0 : blow - left),
      tlCmdBattleEffectEntity: hit.map(({ id, life }) => ({ effecterId: id, soldierLife: BigInt(life) })),
    };
  }

  private chance(thousandths: number): boolean {
    return this.random() * WHOLE < thousandths;
  }

  // ---- Heroes ----

  private lead(own: Side, others: Side, round: number): CmdBattleAction[] {
    const wave = Math.max(...own.living.map(({ batchIndex }) => batchIndex));
    const leaders = own.leaders.filter(({ batchIndex }) => batchIndex === wave);
    return leaders.flatMap(({ captain, id, playerId }, i) => {
      if ((round - 1 - i) % RHYTHM || !own.living.length || !others.living.length) return [];
      const effects = captain.isGuard ? this.cover(own, captain, round) : this.storm(own, others);
      return [{ site: 0, skillRefId: captain.skillRefId, battleHeroId: id, playerId, tlCmdBattleSiteEffect: effects }];
    });
  }

  private storm(own: Side, others: Side): CmdBattleSiteEffect[] {
    const force = own.living.reduce((sum, { attack }) => sum + attack, 0) * STRIKE;
    return others.sites.slice(0, TARGETS).map((site) => this.hit(others, site, force, 0));
  }

  private cover(own: Side, { skillEffectId, skillRefId }: Captain, round: number): CmdBattleSiteEffect[] {
    const bare = own.sites.filter((site) => !own.covers.has(site)).slice(0, TARGETS);
    return bare.map((site) => {
      const buff = { site, id: ++this.lastBuff, skillRefId, skillEffectId };
      own.covers.set(site, { buff, until: round + COVER_TIME });
      return { ...EFFECT, site, cmdBattleEffectEnum: enter_buff, tlCmdBattleBuff: [{ ...buff, status: 1 }] };
    });
  }

  // ---- The field ----

  private playersOf(side: Side): CmdBattleWrap['cmdBattleField']['tlCmdBattlePlayer'] {
    return side.forces.map(({ player, waves }) => ({
      cmdBasePlayer: player,
      attack: side.isAttack,
      group: side.isAttack ? ATTACKERS : DEFENDERS,
      fightPower: String(
        waves
          .flatMap(({ sites }) => [...sites.values()].flat())
          .reduce((sum, { refId }) => sum + soldiers.get(refId)!.fightPower, 0),
      ),
      formationSite: Math.max(1, ...waves.flatMap(({ sites }) => [...sites.keys()])),
      tlCmdBattleArmy: side.armies
        .filter(({ playerId }) => playerId === player.id)
        .map(({ batchIndex, entry, id, playerId, site, soldierId, soldierRefId, tier }) => ({
          id,
          playerId,
          soldierId,
          soldierRefId,
          site,
          tier,
          batchIndex,
          soldierLife: BigInt(entry),
          tlCmdAttribute: [],
          soliderLiftRatio: 0,
        })),
      tlCmdBattleHero: side.leaders.filter(({ playerId }) => playerId === player.id).map(heroOf),
    }));
  }
}

const EFFECT: CmdBattleSiteEffect = {
  site: 0,
  cmdBattleEffectEnum: common_damage,
  tlCmdBattleEffectEntity: [],
  tlCmdBattleBuff: [],
  showNumber: 0n,
  actualNumber: 0n,
  dodge: false,
  crit: false,
  fromBuffId: 0,
};

const ACTION: CmdBattleAction = { site: 0, playerId: 0n, skillRefId: 0, battleHeroId: 0, tlCmdBattleSiteEffect: [] };

const heroOf = ({ batchIndex, captain, id, playerId }: Leader): CmdBattleHero => ({
  id,
  playerId,
  batchIndex,
  heroRefId: captain.refId,
  star: captain.star,
  level: captain.level,
});

/** Takes off what has lasted long enough. */
function uncover({ covers }: Side, round: number): CmdBattleSiteEffect[] {
  const ended = [...covers.values()].filter(({ until }) => until <= round);
  return ended.map(({ buff }) => {
    covers.delete(buff.site);
    return { ...EFFECT, site: buff.site, cmdBattleEffectEnum: enter_buff, tlCmdBattleBuff: [{ ...buff, status: 2 }] };
  });
}

/** Every other one of those without life has only fainted, so that whoever loses can fight on. */
function woundedOf(armies: readonly Army[]): Outcome['wounded'] {
  const fallen = armies.filter(({ life, soldierId }) => soldierId && life <= 0);
  const woundedAt = (id: bigint): number[] =>
    fallen.flatMap(({ playerId, soldierId }) => (playerId === id ? [soldierId] : [])).filter((_, i) => i % 2 === 0);
  return new Map(fallen.map(({ playerId }) => [playerId, woundedAt(playerId)]));
}

/** Has both sides fight until one has nobody left. The same seed lets it end alike. */
export const fight = (
  attackers: readonly Force[],
  defenders: readonly Force[],
  { battleId = randomUUID(), seed = Math.floor(Math.random() * 2 ** 31) }: { battleId?: string; seed?: number } = {},
): Outcome => new Fight(attackers, defenders, seed).run(battleId);
