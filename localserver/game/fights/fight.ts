import { randomUUID } from 'node:crypto';
import { CmdBattleEffectEnum } from '../../../src/netProto/CmdInterface';
import type {
  CmdBattleAction,
  CmdBattleBuff,
  CmdBattleHero,
  CmdBattleSiteEffect,
  CmdBattleWrap,
} from '../../../src/netProto/messages';
import { DEFENCE } from '../../../src/script/model/battle/report';
import { sortBy } from '../../../src/script/utils/sortBy';
import { now } from '../../protocol';
import { soldiers } from '../city/buildings';
import { randomFrom } from '../world/random';
import type { Captain } from './captains';
import { CRITICAL, fighterOf, WHOLE } from './fighters';
import type { Fighter } from './fighters';
import type { Force, Wave } from './forces';
import { powerOf } from './troops';

/** `group` of those who attack and of the others. */
const ATTACKERS = 1n;
const DEFENDERS = 2n;

/** How much a blow differs from the usual, at most. */
const SPREAD = 0.1;

/** Share of a blow that is worth another one. */
const LEAST = 0.1;

/** Sites on both sides for which soldiers strike as hard as they can. More strike harder, so that no fight takes long. */
const USUAL = 7;
/** They do so from round to round, too: by this factor. */
const FURY = 1.12;

// A hero acts in every so many rounds, on some sites. Either he leads a share of his side's blows of that round himself, or his
// soldiers stand behind their shields for a time: they take less damage, and do less by the same share. So neither makes an army
// stronger than its power tells
const RHYTHM = 3;
const TARGETS = 3;
const LED = 0.4;
const COVER_TIME = 2;
const COVER = 0.25;

// Some heroes set fire. At the end of so many rounds it takes this share of what their hit has taken. Half of that comes too late
// to matter, so they hit less hard by one share
const EMBERS = 0.25;
const BURN_TIME = 2;

/** Blows after which those who defend have held out. */
const PATIENCE = 160;

const { common_damage, enter_buff, persist_buff } = CmdBattleEffectEnum;

interface Army extends Omit<Fighter, 'life'> {
  readonly id: number;
  /** With whom it has come: a player may have sent several. */
  readonly force: Force;
  readonly playerId: bigint;
  readonly soldierId: number;
  readonly soldierRefId: number;
  readonly site: number;
  readonly tier: number;
  readonly batchIndex: number;
  readonly entry: number;
  life: number;
}

interface Leader {
  readonly id: number;
  readonly force: Force;
  readonly captain: Captain;
  readonly playerId: bigint;
  readonly batchIndex: number;
}

/** Something that stays at a site for some rounds. */
interface Lasting {
  readonly buff: Omit<CmdBattleBuff, 'status'>;
  readonly until: number;
}

interface Fire extends Lasting {
  readonly leader: Leader;
  /** What it takes in a round. */
  readonly harm: number;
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

/** A soldier strikes as hard as he is well: so many weak ones are worth as much as few strong ones. */
const forceOf = (armies: readonly Army[]): number =>
  armies.reduce((sum, { attack, entry, life }) => sum + (attack * life) / entry, 0);

const lifeOf = (armies: readonly Army[]): number => armies.reduce((sum, { life }) => sum + life, 0);

/** Takes so much from the lives of some, one after the other. Answers whom it has hit. */
function wear(armies: readonly Army[], number: number): Army[] {
  let left = number;
  return armies.filter((army) => {
    const taken = Math.min(left, army.life);
    army.life -= taken;
    left -= taken;
    return taken > 0;
  });
}

/** One side: all forces fight together, and each may send more waves once nobody is left. */
class Side {
  /** All who have ever come. */
  readonly armies: Army[] = [];
  readonly leaders: Leader[] = [];
  // By sites
  readonly covers = new Map<number, Lasting>();
  readonly fires = new Map<number, Fire>();
  /** Share of this round's blows that soldiers strike without their heroes. */
  alone = 1;
  private next = 0;

  constructor(
    readonly forces: readonly Force[],
    readonly isAttack: boolean,
  ) {}

  get living(): Army[] {
    return this.armies.filter(({ life }) => life > 0);
  }

  /** Sites where somebody lives. */
  get sites(): number[] {
    return [...new Set(this.living.map(({ site }) => site))].toSorted((a, b) => a - b);
  }

  /** Its fires, by those who have set them. */
  get burning(): Fire[][] {
    const fires = [...this.fires.values()];
    return [...new Set(fires.map(({ leader }) => leader))].map((by) => fires.filter(({ leader }) => leader === by));
  }

  at(site: number): Army[] {
    return this.living.filter((army) => army.site === site);
  }

  /** Those who act in a round. */
  leadersIn(round: number): Leader[] {
    const wave = Math.max(...this.living.map(({ batchIndex }) => batchIndex));
    return this.leaders.filter(({ batchIndex }) => batchIndex === wave).filter((_, i) => (round - 1 - i) % RHYTHM === 0);
  }

  siteOf(place: number): number {
    return this.isAttack ? place : DEFENCE + place;
  }

  /** Answers whether anybody is there to fight. */
  come(batchIndex: number, nextId: () => number): boolean {
    while (!this.living.length) {
      const wave = this.next++;
      const coming = this.forces.filter(({ waves }) => wave < waves.length);
      if (!coming.length) return false;
      this.covers.clear();
      this.fires.clear();
      for (const force of coming) this.enter(force, force.waves[wave]!, batchIndex, nextId);
    }
    return true;
  }

  private enter(force: Force, { captains, helpers = [], sites }: Wave, batchIndex: number, nextId: () => number): void {
    const playerId = force.player.id;
    for (const captain of captains) this.leaders.push({ id: nextId(), force, captain, playerId, batchIndex });
    for (const [place, recruits] of sites) {
      const site = this.siteOf(place);
      for (const { id, refId } of recruits) {
        const fighter = fighterOf(refId, [...captains, ...helpers]);
        const life = Math.round(fighter.life);
        const tier = this.at(site).length;
        const army = { id: nextId(), force, playerId, soldierId: id, soldierRefId: refId, site, tier, batchIndex, entry: life };
        this.armies.push({ ...fighter, ...army, life });
      }
    }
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
  private blows = 0;
  /** By which everybody strikes harder than usual. */
  private haste = 1;

  constructor(
    attackers: readonly Force[],
    defenders: readonly Force[],
    seed: number,
    private readonly patience: number,
  ) {
    this.attackers = new Side(attackers, true);
    this.defenders = new Side(defenders, false);
    this.random = randomFrom(seed);
  }

  run(battleId: string): Outcome {
    const { attackers, defenders } = this;
    const tlCmdBattleBatch: { batchIndex: number; tlCmdBattleRound: Round[] }[] = [];
    const nextId = (): number => ++this.lastId;
    let rounds = 0;
    const isOver = (): boolean => this.blows >= this.patience;
    for (;;) {
      const batchIndex = tlCmdBattleBatch.length + 1;
      // Both sides see who comes
      const isAttacked = attackers.come(batchIndex, nextId);
      const isDefended = defenders.come(batchIndex, nextId);
      if (!isAttacked || !isDefended || isOver()) break;
      this.haste = Math.max(1, (attackers.sites.length + defenders.sites.length) / USUAL);
      const tlCmdBattleRound: Round[] = [];
      for (; attackers.living.length && defenders.living.length && !isOver(); this.haste *= FURY)
        tlCmdBattleRound.push(this.round(++rounds));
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
    const sides = [
      { own: attackers, others: defenders },
      { own: defenders, others: attackers },
    ];
    const tlCmdBattleSiteEffect = sides.flatMap(({ own }) => [
      ...endOf(own, own.covers, enter_buff, roundIndex),
      ...endOf(own, own.fires, persist_buff, roundIndex),
    ]);
    const turns = sides.flatMap(({ others, own }) => {
      const leaders = own.leadersIn(roundIndex);
      own.alone = (1 - LED) ** leaders.filter(({ captain }) => !captain.isGuard).length;
      return [
        ...leaders.map((leader) => () => this.lead(own, others, leader, roundIndex)),
        ...own.sites.map((site) => () => this.strike(own, others, site)),
      ];
    });
    // Whoever strikes first gains much: any fixed order would favour a side, or few sites or many
    const blows = this.shuffled(turns).flatMap((turn) => turn());
    this.blows += blows.length;
    // Whoever has just won isn't burnt any more
    const burns = sides.flatMap(({ others, own }) =>
      others.living.length ? own.burning.flatMap((fires) => burn(own, fires)) : [],
    );
    const tlCmdBattleAction = [...blows, ...burns];
    return { roundIndex, tlCmdBattleCombat: [{ tlCmdBattleAction }], tlCmdBattleSiteEffect };
  }

  private shuffled<T>(all: readonly T[]): T[] {
    return sortBy([...all], () => [this.random()]);
  }

  /** All on a site hit those opposite, or else the first whom they reach. What is too much for these hits others. */
  private strike(own: Side, others: Side, site: number): CmdBattleAction[] {
    const armies = own.at(site);
    const { sites } = others;
    const target = sites.find((each) => columnOf(each) === columnOf(site)) ?? sites[0];
    if (!armies.length || !target) return [];
    const [first] = armies;
    const force = forceOf(armies) * own.alone * (own.covers.has(site) ? 1 - COVER : 1);
    const effects = this.sweep(others, [target, ...sites.filter((each) => each !== target)], force, first!);
    return [{ ...ACTION, site, playerId: first!.playerId, tlCmdBattleSiteEffect: effects }];
  }

  /** Hits one site after the other, as long as much of the blow is left. */
  private sweep(side: Side, sites: readonly number[], force: number, striker: Army): CmdBattleSiteEffect[] {
    const effects: CmdBattleSiteEffect[] = [];
    let rest = 1;
    for (const site of sites) {
      const { effect, used } = this.hit(side, site, force * rest, striker);
      effects.push(effect);
      rest *= 1 - used;
      if (rest < LEAST) break;
    }
    return effects;
  }

  /** What goes beyond the life of the first hits those behind him. Answers also the share that all of them could take. */
  private hit(side: Side, site: number, force: number, striker: Army): { effect: CmdBattleSiteEffect; used: number } {
    const armies = side.at(site);
    const { armour, dodge: agility, soldierRefId } = armies[0]!;
    const dodge = this.chance(agility);
    const crit = !dodge && this.chance(striker.crit);
    const taken =
      (1 - armour / WHOLE) * (side.covers.has(site) ? 1 - COVER : 1) * striker.against(soldiers.get(soldierRefId)!.type);
    const spread = 1 + (this.random() * 2 - 1) * SPREAD;
    const blow = Math.ceil(force * this.haste * (crit ? 1 + CRITICAL : 1) * spread * taken);
    const number = Math.min(blow, lifeOf(armies));
    const hit = dodge ? armies.slice(0, 1) : wear(armies, number);
    const effect = {
      ...EFFECT,
      site,
      dodge,
      crit,
      showNumber: BigInt(dodge ? 0 : blow),
      actualNumber: BigInt(dodge ? 0 : number),
      tlCmdBattleEffectEntity: hit.map(({ id, life }) => ({ effecterId: id, soldierLife: BigInt(life) })),
    };
    return { effect, used: number / blow };
  }

  private chance(thousandths: number): boolean {
    return this.random() * WHOLE < thousandths;
  }

  // ---- Heroes ----

  private lead(own: Side, others: Side, leader: Leader, round: number): CmdBattleAction[] {
    if (!own.living.length || !others.living.length) return [];
    const { captain, id, playerId } = leader;
    const effects = captain.isGuard ? this.cover(own, captain, round) : this.storm(own, others, leader, round);
    return [{ site: 0, skillRefId: captain.skillRefId, battleHeroId: id, playerId, tlCmdBattleSiteEffect: effects }];
  }

  /** With what his soldiers don't strike alone. */
  private storm({ alone, living }: Side, others: Side, leader: Leader, round: number): CmdBattleSiteEffect[] {
    const { burns } = leader.captain;
    const targets = others.sites.slice(0, TARGETS);
    const force = (forceOf(living) * alone * LED) / (1 - LED) / targets.length / (burns ? 1 + EMBERS : 1);
    const hits = targets.map((site) => this.hit(others, site, force, living[0]!).effect);
    return burns ? [...hits, ...hits.flatMap((hit) => this.kindle(others, hit, leader, round))] : hits;
  }

  /** Sets fire to whoever has been hit and is still there. */
  private kindle(side: Side, { actualNumber, site }: CmdBattleSiteEffect, leader: Leader, round: number): CmdBattleSiteEffect[] {
    if (!actualNumber || !side.at(site).length || side.fires.has(site)) return [];
    const { skillEffectId, skillRefId } = leader.captain;
    const buff = { site, id: ++this.lastBuff, skillRefId, skillEffectId };
    const harm = Math.ceil(Number(actualNumber) * EMBERS);
    side.fires.set(site, { buff, leader, harm, until: round + BURN_TIME });
    return [{ ...EFFECT, site, cmdBattleEffectEnum: persist_buff, tlCmdBattleBuff: [{ ...buff, status: 1 }] }];
  }

  private cover(own: Side, { skillEffectId, skillRefId }: Captain, round: number): CmdBattleSiteEffect[] {
    const bare = this.shuffled(own.sites.filter((site) => !own.covers.has(site))).slice(0, TARGETS);
    return bare.map((site) => {
      const buff = { site, id: ++this.lastBuff, skillRefId, skillEffectId };
      own.covers.set(site, { buff, until: round + COVER_TIME });
      return { ...EFFECT, site, cmdBattleEffectEnum: enter_buff, tlCmdBattleBuff: [{ ...buff, status: 1 }] };
    });
  }

  // ---- The field ----

  private playersOf(side: Side): CmdBattleWrap['cmdBattleField']['tlCmdBattlePlayer'] {
    return side.forces.map((force) => ({
      cmdBasePlayer: force.player,
      attack: side.isAttack,
      group: side.isAttack ? ATTACKERS : DEFENDERS,
      fightPower: String(Math.round(powerOf(force))),
      formationSite: Math.max(1, ...side.forces.flatMap(({ waves }) => waves.flatMap(({ sites }) => [...sites.keys()]))),
      tlCmdBattleArmy: side.armies
        .filter((army) => army.force === force)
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
      tlCmdBattleHero: side.leaders.filter((leader) => leader.force === force).map(heroOf),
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

/** Takes off what has lasted long enough. With the last one on a site, all of it has gone. */
function endOf(
  side: Side,
  all: Map<number, Lasting>,
  cmdBattleEffectEnum: CmdBattleEffectEnum,
  round: number,
): CmdBattleSiteEffect[] {
  const ended = [...all.values()].filter(({ until }) => until <= round);
  return ended.flatMap(({ buff }) => {
    all.delete(buff.site);
    if (!side.at(buff.site).length) return [];
    return [{ ...EFFECT, site: buff.site, cmdBattleEffectEnum, tlCmdBattleBuff: [{ ...buff, status: 2 }] }];
  });
}

/** What one hero has set hurts whoever stands there, without being struck. */
function burn(side: Side, fires: readonly Fire[]): CmdBattleAction[] {
  const tlCmdBattleSiteEffect = fires.flatMap(({ buff: { id: fromBuffId, site }, harm }) => {
    const number = Math.min(harm, lifeOf(side.at(site)));
    if (!number) return [];
    const hurt = wear(side.at(site), number);
    const tlCmdBattleEffectEntity = hurt.map(({ id, life }) => ({ effecterId: id, soldierLife: BigInt(life) }));
    return [{ ...EFFECT, site, fromBuffId, showNumber: BigInt(harm), actualNumber: BigInt(number), tlCmdBattleEffectEntity }];
  });
  const [{ leader }] = fires as [Fire];
  const { captain, id: battleHeroId, playerId } = leader;
  return tlCmdBattleSiteEffect.length
    ? [{ site: 0, skillRefId: captain.skillRefId, battleHeroId, playerId, tlCmdBattleSiteEffect }]
    : [];
}

/** Every other one of those without life has only fainted, so that whoever loses can fight on. */
function woundedOf(armies: readonly Army[]): Outcome['wounded'] {
  const fallen = armies.filter(({ life, soldierId }) => soldierId && life <= 0);
  const woundedAt = (id: bigint): number[] =>
    fallen.flatMap(({ playerId, soldierId }) => (playerId === id ? [soldierId] : [])).filter((_, i) => i % 2 === 0);
  return new Map(fallen.map(({ playerId }) => [playerId, woundedAt(playerId)]));
}

/** How a fight goes. The same seed lets it end alike. */
export interface Terms {
  readonly battleId?: string;
  readonly seed?: number;
  /** Blows after which those who defend have held out. */
  readonly patience?: number;
}

/** Has both sides fight until one has nobody left. */
export const fight = (
  attackers: readonly Force[],
  defenders: readonly Force[],
  { battleId = randomUUID(), patience = PATIENCE, seed = Math.floor(Math.random() * 2 ** 31) }: Terms = {},
): Outcome => new Fight(attackers, defenders, seed, patience).run(battleId);
