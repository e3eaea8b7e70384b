import { CmdHeroStateEnum, CmdMarchStatus, CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type { CmdMarch, CmdMarchFormation } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Role } from '../../people';
import { now } from '../../protocol';
import { sweets } from '../activities/halloween';
import { noteFightWithBoss } from '../contests/boss';
import { HOUR } from '../calendar';
import { dwellersOf, garrisonOf, wound } from '../fights/defence';
import { MARCH_SPEED } from '../fights/captains';
import type { Captain } from '../fights/captains';
import { foe, forceWorth } from '../fights/foes';
import { captainsOf, forceOf } from '../fights/forces';
import type { Force } from '../fights/forces';
import { reportFight } from '../fights/letters';
import type { Fought } from '../fights/letters';
import { fightOut } from '../fights/reports';
import { helpOf } from '../fights/fighters';
import { gathering } from '../fights/troops';
import { grant } from '../goods';
import { keyed } from '../requests';
import type { Session } from '../Session';
import { Store } from '../Store';
import { followOutcome } from '../tasks/tasks';
import { isFriendly } from './homes';
import { wayBetween, zoneAt } from './land';
import type { Cell } from './land';
import { noteWin } from './finding';
import { giftOf, takeGift } from './guests';
import { pick } from './random';
import { GATHERING, harvestOf, levelFor, loadAt, powerAt, preyOf, soldiersOf } from './strength';
import { endHolding } from './spoils';
import { BOSS, CITY, isMonster, isShielded, kindOf, playerOf, STRONGHOLD_TYPE } from './things';
import type { Thing } from './things';
import { clear, extraYield, holdersOf, isFinished, isOpenTo, worksOn } from './works';
import { beaten, setWalls, wallsOf } from './walls';
import type { World } from './World';

const {
  aid_defend,
  battle,
  collect,
  collect_defend,
  halloween_collect,
  join_mass,
  major_city_defend,
  march_back,
  march_mass,
  march_to,
  wait_mass,
} = CmdMarchStatus;

// Seconds for which an army fights, and that it takes for the width of a cell
export const FIGHTING = 2;
/** And for which it guards a friend's city. */
const GUARDING = 8 * 3600;
const PACE = 8;
/** For which what an army was sent to still waits for it. */
const MEETING = 60;

const ON_THE_WAY: readonly number[] = [halloween_collect, join_mass, march_mass, march_to];

/** How armies stay at a place. */
export const STATIONED: readonly number[] = [aid_defend, collect, collect_defend, major_city_defend];

/** Ids below are free for what developers put on the map. */
const FIRST_ID = 1000;

/** Armies of made-up players around each player who looks at the map, and the chance of another one in a second. */
const WANDERERS = 4;
const CHANCE = 0.2;
/** Widths of a cell that they go at most. */
const FAR = 12;

/** Armies that are remembered after they have come to help. */
const HELPERS = 200;

// How others see an army
const ENEMY = 2;
const ALLY = 3;
const STRANGER = 4;

/** Whose army it is: nobody's who plays here, if there is no role. */
export interface Owner {
  readonly store: Store;
  readonly role?: Role;
}

/** Some heroes make their soldiers march faster. */
export const wayTime = (from: Cell, to: Cell, captains: readonly Captain[] = []): number =>
  Math.max(1, Math.ceil((wayBetween(from, to) * PACE) / helpOf(captains, MARCH_SPEED)));

export const leadersOf = (store: Store, formations: readonly CmdMarchFormation[] | undefined): Captain[] =>
  (formations ?? []).flatMap((formation) => captainsOf(store, formation));

/** Share of its way that an army has behind it. */
export function covered({ cmdMarchLastSpeed: last, endTime, startTime }: CmdMarch): number {
  const { speedLineRatio, speedTime } = last && last.speedTime > startTime ? last : { speedTime: startTime, speedLineRatio: 0 };
  const share = (now() - speedTime) / Math.max(1, endTime - speedTime);
  return speedLineRatio + (1 - speedLineRatio) * Math.min(1, share);
}

const guards = ({ cmdMarchStatus, toX, toY }: CmdMarch, { x, y }: Cell): boolean =>
  cmdMarchStatus === aid_defend && toX === x && toY === y;

/** Armies on the map. Those of a player lie among his own rows; others who look at the map have copies. */
export class Marches {
  /** Those of made-up players. */
  readonly wanderers: Owner;
  private readonly loot = new Map<number, GoodsList>();
  /** Armies that have come to help, the last ones, with the cities that they have come to. */
  readonly helpers: { readonly city: bigint; readonly march: CmdMarch }[] = [];
  /** What each player has been shown of others. */
  private readonly shown = new Map<Session, Map<number, CmdMarch>>();
  private lastId = FIRST_ID;

  constructor(private readonly world: World) {
    this.wanderers = { store: new Store(world.game.schema) };
  }

  // ---- Orders ----

  send(
    { role, store }: Owner,
    from: Thing,
    to: Thing,
    tlCmdMarchFormation: CmdMarchFormation[] = [],
    cmdMarchStatus = march_to,
  ): CmdMarch {
    const id = ++this.lastId;
    const places = { fromX: from.x, fromY: from.y, toX: to.x, toY: to.y, toType: to.worldType };
    const times = { startTime: now(), endTime: now() + wayTime(from, to, leadersOf(store, tlCmdMarchFormation)) };
    const more = { speedUpTimes: 0, marchSkin: 0, relationType: 1, tlCmdMarchFormation };
    store.put('CmdMarch', { id, playerId: from.id, cmdMarchStatus, ...places, ...times, ...more }, id);
    const march = store.get('CmdMarch', String(id))!;
    if (role) this.setStatus(store, march, CmdSoldierStatus.march);
    this.detain(to, march.endTime);
    return march;
  }

  /** What an army comes for doesn't go just before that. */
  detain({ x, y }: Cell, arrival: number): void {
    const thing = this.world.at(x, y);
    if (thing?.until && thing.until < arrival + MEETING) this.world.change(thing, { until: arrival + MEETING });
  }

  /** Among whose rows it lies. */
  ownerOf({ id, playerId }: CmdMarch): Owner {
    const role = this.playerAt({ id: playerId });
    return role?.store.get('CmdMarch', String(id)) ? { role, store: role.store } : this.wanderers;
  }

  /** Whoever's army it is. */
  alter(march: CmdMarch, changes: Partial<CmdMarch>): void {
    const { role, store } = this.ownerOf(march);
    const change = (): unknown => store.put('CmdMarch', changes, march.id);
    if (role) this.world.game.change(role, change);
    else change();
  }

  /** From where it is now, which may be on its way. A returning army goes from `to` to `from`. */
  turnBack(store: Store, march: CmdMarch): void {
    const { cmdMarchStatus, fromX, fromY, id, tlCmdMarchFormation } = march;
    if (cmdMarchStatus === march_back) return;
    if (cmdMarchStatus === collect) this.leaveField(march, covered(march));
    if (cmdMarchStatus === collect_defend) this.leaveWorks(march, covered(march));
    if (cmdMarchStatus === major_city_defend) this.leaveStronghold(store, march);
    const turn = this.placeOf(march);
    if (march.leaguemassId) this.world.rallies.leave(march);
    const time = wayTime(turn, { x: fromX, y: fromY }, leadersOf(store, tlCmdMarchFormation));
    const times = { startTime: now(), endTime: now() + time };
    const alone = { worldZoneId: 0, massMarchId: 0, leaguemassId: 0, tlCmdMarchMassPlayer: [] };
    store.put('CmdMarch', { toX: turn.x, toY: turn.y, ...times, cmdMarchStatus: march_back, ...alone }, id);
  }

  /** Where it is now. Those who march together are where their leader is, who waits for them at home. */
  private placeOf(march: CmdMarch): Cell {
    const { cmdMarchStatus: status, fromX, fromY, id, massMarchId, toX, toY } = march;
    const leader = status === march_mass && massMarchId !== id ? this.all().get(massMarchId) : undefined;
    if (leader?.cmdMarchStatus === march_mass) return this.placeOf(leader);
    const isAtHome = status === wait_mass && massMarchId === id;
    const share = isAtHome ? 0 : ON_THE_WAY.includes(status) ? covered(march) : 1;
    return { x: Math.round(fromX + (toX - fromX) * share), y: Math.round(fromY + (toY - fromY) * share) };
  }

  /** Those who have to be mended stay as they are. Heroes go along. */
  private setStatus(store: Store, march: CmdMarch, status: CmdSoldierStatus): void {
    const { HeroState_idle, HeroState_march } = CmdHeroStateEnum;
    const cmdHeroStateEnum = status === CmdSoldierStatus.march ? HeroState_march : HeroState_idle;
    for (const { cmdHeroFormation } of march.tlCmdMarchFormation ?? [])
      for (const id of cmdHeroFormation?.tlHeroRefId ?? []) store.put('CmdHero', { cmdHeroStateEnum }, id);
    for (const id of soldiersOf(march)) {
      const soldier = store.get('CmdSoldier', String(id));
      if (soldier && soldier.status !== CmdSoldierStatus.damaging) store.put('CmdSoldier', { status }, id);
    }
  }

  // ---- Time ----

  /** What the last second has brought. */
  step(): void {
    const isOver = ({ endTime }: CmdMarch): boolean => endTime <= now();
    const goOn = (owner: Owner, ended: readonly CmdMarch[]): void => {
      for (const { id } of ended) {
        // One that has gone on before may have sent it home
        const march = owner.store.get('CmdMarch', String(id));
        if (march && isOver(march)) this.goOn(owner, march);
      }
    };
    for (const role of this.world.roles) {
      const ended = this.ownOf(role).filter(isOver);
      if (ended.length) this.world.game.change(role, () => goOn({ role, store: role.store }, ended));
    }
    goOn(this.wanderers, this.wanderers.store.rows('CmdMarch').filter(isOver));
    this.wander();
    this.world.rallies.step();
    this.show();
  }

  ownOf({ id, store }: Role): CmdMarch[] {
    return store.rows('CmdMarch').filter(({ playerId }) => playerId === id);
  }

  /** What it was about has ended: the way there, the work or the way back. */
  private goOn(owner: Owner, march: CmdMarch): void {
    const { cmdMarchStatus: status, id, toType } = march;
    const { store } = owner;
    if (status === march_back) return this.comeHome(owner, march);
    if (march.leaguemassId && this.world.rallies.goOn(march)) return;
    if (status === march_to && this.meet(owner, march)) return;
    if (status === march_to) {
      const isField = kindOf(toType)?.key === 'resfield';
      const target = this.targetOf(march);
      // Those who aren't played march to cities for nothing else
      if (target && (owner.role ? isFriendly(target, owner.role) : toType === CITY)) return this.guard(owner, march, target);
      if (isField ? target && this.takeField(target, march) : target) {
        const seconds = isField ? this.gatheringTime(march, target!) : FIGHTING;
        store.put('CmdMarch', { cmdMarchStatus: isField ? collect : battle, startTime: now(), endTime: now() + seconds }, id);
        return;
      }
    } else if (status === battle) this.fight(owner, march);
    else if (status === halloween_collect) this.loot.set(id, sweets);
    // It may have taken a stronghold
    if (status !== battle || store.get('CmdMarch', String(id))?.cmdMarchStatus === battle) this.turnBack(store, march);
  }

  /** It stays with friends for a time. */
  private guard({ store }: Owner, { id }: CmdMarch, city: Thing): void {
    store.put('CmdMarch', { cmdMarchStatus: aid_defend, startTime: now(), endTime: now() + GUARDING }, id);
    this.helpers.push({ city: city.id, march: store.get('CmdMarch', String(id))! });
    if (this.helpers.length > HELPERS) this.helpers.shift();
  }

  /** Somebody who isn't played helps a friend. He may have been there for a while. */
  help(from: Thing, friend: Thing, isThere = false): void {
    const march = this.send(this.wanderers, from, friend);
    if (isThere) this.guard(this.wanderers, march, friend);
  }

  /** What it was sent to, unless that is gone. */
  targetOf({ toType, toX, toY }: CmdMarch): Thing | undefined {
    const thing = this.world.at(toX, toY);
    return thing?.worldType === toType ? thing : undefined;
  }

  private comeHome({ role, store }: Owner, march: CmdMarch): void {
    const { id } = march;
    store.remove('CmdMarch', { id }, id);
    const loot = this.loot.get(id);
    this.loot.delete(id);
    if (!role) return;
    this.setStatus(store, march, CmdSoldierStatus.remaining);
    if (!loot?.length) return;
    grant(store, loot);
    if (kindOf(march.toType)?.key === 'resfield') followOutcome(store, 'resfield_collect');
    const msg = keyed('event_gather', { fileName: 'resType', key: loot[0]!.refId });
    this.world.sessionOf(role)?.announce(msg);
  }

  // ---- Fields ----

  /** The army that holds a field or a stronghold. */
  gathererAt({ x, y }: Cell): CmdMarch | undefined {
    return [...this.all().values()].find(
      ({ cmdMarchStatus, toX, toY }) => [collect, major_city_defend].includes(cmdMarchStatus) && toX === x && toY === y,
    );
  }

  /** Unless somebody else was faster. */
  takeField(field: Thing, { playerId }: CmdMarch): boolean {
    if (holdersOf(field)) return false;
    const leagueId = this.world.ownerOf(playerId)?.cmdPlayerLeagueInfo?.leagueId ?? 0n;
    this.world.change(field, { extension: ['CmdWorldResFieldExtend', { playerId, leagueId }] });
    return true;
  }

  private gatheringTime(march: CmdMarch, field: Thing): number {
    const { number, refId } = harvestOf(field);
    const store = this.world.roles.find(({ id }) => id === march.playerId)?.store;
    const captains = store ? leadersOf(store, march.tlCmdMarchFormation) : [];
    return Math.ceil((GATHERING * this.loadOf(march, field)) / number / helpOf(captains, gathering.get(refId)!));
  }

  /** All that an army can carry of a field. Nobody knows the soldiers of made-up players: they take everything. */
  loadOf(march: CmdMarch, field: Thing): number {
    const store = this.world.roles.find(({ id }) => id === march.playerId)?.store;
    const levels = soldiersOf(march).flatMap((id) => store?.get('CmdSoldier', String(id))?.level ?? []);
    return levels.length ? loadAt(field, levels) : harvestOf(field).number;
  }

  /** What a field yields in an hour: to an army that gathers there, or to one that could empty it. */
  hourlyAt(field: Thing, march?: CmdMarch): number {
    const [load, seconds] = march
      ? [this.loadOf(march, field), Math.max(1, march.endTime - march.startTime)]
      : [harvestOf(field).number, GATHERING];
    return Math.round((load * HOUR) / seconds);
  }

  /** With a share of its load; an empty field is gone. */
  private leaveField(march: CmdMarch, share: number): void {
    const field = this.targetOf(march);
    if (!field) return;
    const { number, refId } = harvestOf(field);
    const load = Math.floor(this.loadOf(march, field) * share);
    this.loot.set(march.id, [{ refId, number: load }]);
    if (load >= number) this.world.remove(field);
    else this.world.change(field, { extension: ['CmdWorldResFieldExtend', {}] });
  }

  /** On a field that others hold an army has to fight, unless they are friends: it can use their works, and else goes home. */
  private meet(owner: Owner, march: CmdMarch): boolean {
    const { role, store } = owner;
    const target = role && this.targetOf(march);
    const holders = target && holdersOf(target);
    if (!holders) return false;
    const isFriend = isOpenTo(holders, role);
    if (isFriend && !(worksOn(target) && isFinished(holders))) this.turnBack(store, march);
    else {
      const [cmdMarchStatus, seconds] = isFriend ? [collect_defend, this.gatheringTime(march, target)] : [battle, FIGHTING];
      store.put('CmdMarch', { cmdMarchStatus, startTime: now(), endTime: now() + seconds }, march.id);
    }
    return true;
  }

  /** Whoever stays to the end finds something more than the harvest. */
  private leaveWorks(march: CmdMarch, share: number): void {
    const field = this.targetOf(march);
    if (!field) return;
    const { refId } = harvestOf(field);
    const number = this.loadOf(march, field);
    this.loot.set(march.id, [{ refId, number: Math.floor(number * share) }, ...(share >= 1 ? extraYield : [])]);
  }

  /** Whoever's it is. */
  sendHome(march: CmdMarch): void {
    const { role, store } = this.ownerOf(march);
    if (role) this.world.game.change(role, () => this.turnBack(store, march));
    else this.turnBack(store, march);
  }

  /** All who gather on a field, or guard a stronghold, go home. */
  sendHomeFrom({ x, y }: Cell): CmdMarch[] {
    const there = [...this.all().values()].filter(
      ({ cmdMarchStatus, toX, toY }) => STATIONED.includes(cmdMarchStatus) && toX === x && toY === y,
    );
    for (const march of there) this.sendHome(march);
    return there;
  }

  /** Whoever wins there takes what the others have gathered, and nothing stays of what they have built. */
  private raid(field: Thing, raider: CmdMarch): void {
    const works = worksOn(field);
    const builder = works && this.world.roles.find(({ id }) => id === works.buildPlayerId);
    const prey = this.sendHomeFrom(field).flatMap(({ id }) => {
      const load = this.loot.get(id) ?? [];
      this.loot.delete(id);
      return load;
    });
    this.loot.set(raider.id, prey);
    if (works) clear(this.world, field, builder && (this.world.sessionOf(builder) ?? builder.store));
  }

  // ---- Strongholds ----

  /** The army stays there until its time is over, unless somebody drives it out. */
  private takeStronghold(stronghold: Thing, role: Role, { id }: CmdMarch): void {
    const worldZoneId = zoneAt(stronghold.x, stronghold.y);
    const endTime = this.world.strongholds.take(worldZoneId, role);
    this.sendHomeFrom(stronghold);
    role.store.put('CmdMarch', { cmdMarchStatus: major_city_defend, startTime: now(), endTime, worldZoneId }, id);
  }

  private leaveStronghold(store: Store, { endTime, id, playerId, worldZoneId }: CmdMarch): void {
    const role = this.playerAt({ id: playerId });
    if (role && this.world.strongholds.leave(worldZoneId, role))
      this.loot.set(id, endHolding(store, worldZoneId, endTime > now()));
  }

  // ---- Fights ----

  /** Made-up players know whom they can beat, unless somebody who plays comes along. */
  private fight(owner: Owner, march: CmdMarch): void {
    const target = this.targetOf(march);
    if (!target || isShielded(target)) return;
    const { role } = owner;
    if (giftOf(target)) {
      if (role) this.loot.set(march.id, takeGift(this.world, role, target));
      return;
    }
    const party = march.leaguemassId ? this.world.rallies.of(march.leaguemassId) : [march];
    const fought = party.some((each) => this.ownerOf(each).role) ? this.clash(target, party) : undefined;
    if (role && fought && target.worldType === BOSS) noteFightWithBoss(role.store, fought.outcome.report);
    if (!fought || fought.outcome.isWon) this.conquer(target, owner, party);
    if (!fought) return;
    const tell = (to: Role | undefined, { id }: CmdMarch): void => {
      if (to) reportFight(to, this.world.sessionOf(to), { ...fought, prey: this.loot.get(id) ?? [] });
    };
    for (const each of party) tell(this.ownerOf(each).role, each);
    tell(this.playerAt(fought.defender.player), march);
  }

  /** What a won fight changes. */
  private conquer(target: Thing, { role }: Owner, party: readonly CmdMarch[]): void {
    const [march] = party as [CmdMarch];
    if (kindOf(target.worldType)?.key === 'resfield') return this.raid(target, march);
    if (role && target.worldType === STRONGHOLD_TYPE) return this.takeStronghold(target, role, march);
    // Nobody can take other land yet
    if (target.worldType !== CITY && !target.until) return;
    const loser = this.playerAt(target);
    for (const each of party) this.takePrey(target, each);
    if (target.worldType !== CITY) this.world.remove(target);
    else if (loser) setWalls(loser, beaten(wallsOf(loser)));
    else this.world.change(target, { extension: ['CmdWorldPlayerExtend', { ...playerOf(target), ...beaten(playerOf(target)) }] });
  }

  /** Each player has the prey of his own level. */
  private takePrey(target: Thing, march: CmdMarch): void {
    const { role, store } = this.ownerOf(march);
    if (!role) return;
    if (isMonster(target)) followOutcome(store, 'jungle_win');
    const level = levelFor(store, target);
    this.loot.set(march.id, preyOf(target.worldType, level, !!march.massMarchId && march.massMarchId !== march.id));
    if (noteWin(role, target, level))
      this.world.sessionOf(role)?.push('CmdWorldSearchNpcLevelBroMsg', { worldBigType: kindOf(target.worldType)!.id, level });
  }

  private playerAt({ id }: Pick<Thing, 'id'>): Role | undefined {
    return this.world.roles.find((role) => role.id === id);
  }

  /** Those at home defend themselves. Whoever falls, on either side, has to be mended. */
  private clash(target: Thing, party: readonly CmdMarch[]): Omit<Fought, 'prey'> {
    const [{ fromX, fromY }] = party as [CmdMarch];
    const players = party.flatMap((march) => this.ownerOf(march).role ?? []);
    const gatherers = this.gathererAt(target);
    const defender = this.playerAt(gatherers ? { id: gatherers.playerId } : target);
    const guards = gatherers?.tlCmdMarchFormation;
    const atHome = (): Force => (defender ? garrisonOf(defender) : dwellersOf(players[0]!.store, target));
    const defence = defender && guards ? forceOf(defender, guards) : atHome();
    const [attacker, ...comrades] = party.map((march) => this.forceIn(march)) as [Force, ...Force[]];
    const friends = this.guardsOf(target);
    const allies = friends.map(([friend, army]) => forceOf(friend, army.tlCmdMarchFormation));
    const outcome = fightOut(this.world.game, [attacker, ...comrades], [defence, ...allies, ...this.strangersAt(target)]);
    const { wounded } = outcome;
    for (const each of [...players, defender, ...friends.map(([friend]) => friend)])
      if (each) this.world.game.change(each, () => wound(each.store, wounded.get(each.id)));
    return { attacker, comrades, defender: defence, from: { x: fromX, y: fromY }, at: target, outcome };
  }

  /** Nobody knows the soldiers of made-up players. */
  private forceIn(march: CmdMarch): Force {
    const { role } = this.ownerOf(march);
    if (role) return forceOf(role, march.tlCmdMarchFormation);
    const { img = '', level = 1, name = '' } = this.world.ownerOf(march.playerId)?.cmdBasePlayer ?? {};
    return forceWorth({ ...foe(name, level, img), id: march.playerId }, powerAt(level));
  }

  /** Friends who have sent their armies to a city. */
  private guardsOf(city: Cell): [Role, CmdMarch][] {
    return this.world.roles.flatMap((role) =>
      this.ownOf(role)
        .filter((march) => guards(march, city))
        .map((march): [Role, CmdMarch] => [role, march]),
    );
  }

  // ---- Made-up players ----

  /** The same for friends whom nobody plays. */
  private strangersAt(city: Cell): Force[] {
    const armies = this.wanderers.store.rows('CmdMarch').filter((march) => guards(march, city));
    return armies.map((march) => this.forceIn(march));
  }

  /** Now and then one of them sends an army where somebody looks. */
  private wander(): void {
    const { random, watching } = this.world;
    const areas = [...watching.values()];
    const abroad = this.wanderers.store.rows('CmdMarch').filter(({ leaguemassId, toType }) => toType !== CITY && !leaguemassId);
    if (!areas.length || abroad.length >= WANDERERS * areas.length || random() > CHANCE) return;
    const things = this.world.within(pick(areas, random));
    const cities = things.filter((thing) => thing.worldType === CITY && !this.world.roles.some(({ id }) => id === thing.id));
    if (!cities.length) return;
    const from = pick(cities, random);
    const isTarget = (thing: Thing): boolean =>
      ['jungle', 'resfield'].includes(kindOf(thing.worldType)!.key) && wayBetween(from, thing) < FAR;
    const targets = things.filter(isTarget);
    if (targets.length) this.send(this.wanderers, from, pick(targets, random));
  }

  // ---- Copies ----

  /** From now on a player sees all armies. Their copies lie among his rows then. */
  watch(session: Session): void {
    const { role, store } = session;
    const old = store.rows('CmdMarch').filter(({ playerId }) => playerId !== role!.id);
    const seen = new Map(old.map((march) => [march.id, march]));
    this.shown.set(session, seen);
    store.watch(() => this.copy(this.all(), role!, seen, store));
  }

  /** He has left the map. */
  leave(session: Session): void {
    const seen = this.shown.get(session);
    this.shown.delete(session);
    if (seen) session.store.watch(() => this.copy(new Map(), session.role!, seen, session.store));
  }

  private show(): void {
    const all = this.all();
    for (const [session, seen] of this.shown)
      if (!this.world.game.sessions.has(session)) this.shown.delete(session);
      else this.copy(all, session.role!, seen, session);
  }

  /** Those of everybody, by their ids. */
  all(): ReadonlyMap<number, CmdMarch> {
    const marches = [...this.world.roles.flatMap((role) => this.ownOf(role)), ...this.wanderers.store.rows('CmdMarch')];
    return new Map(marches.map((march) => [march.id, march]));
  }

  private copy(
    all: ReadonlyMap<number, CmdMarch>,
    role: Role,
    seen: Map<number, CmdMarch>,
    to: Pick<Session | Store, 'put' | 'remove'>,
  ): void {
    for (const [id, march] of all) {
      if (march.playerId === role.id || seen.get(id) === march) continue;
      seen.set(id, march);
      to.put('CmdMarch', { ...march, relationType: this.relationOf(march, role) }, id);
    }
    for (const id of seen.keys()) {
      if (all.has(id)) continue;
      seen.delete(id);
      to.remove('CmdMarch', { id }, id);
    }
  }

  private relationOf({ fromX, fromY, toX, toY }: CmdMarch, role: Role): number {
    const home = this.world.at(fromX, fromY);
    if (home && isFriendly(home, role)) return ALLY;
    return this.world.at(toX, toY)?.id === role.id ? ENEMY : STRANGER;
  }
}
