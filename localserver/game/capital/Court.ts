import type { CmdCapitalOfficer } from '../../../src/netProto/messages';
import type { CapitalBuff, CapitalGiftBag } from '../../../src/script/ref/rows/activities';
import type { Effect } from '../../../src/script/ref/rows/effects';
import type { Role } from '../../accounts';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { DAY } from '../calendar';
import type { GameServer } from '../GameServer';
import { leaguesOf } from '../people/LeagueBook';
import { offerGift } from '../people/flowMessages';
import type { Person } from '../people/persons';
import { sendPresent } from '../people/presents';
import { registerOf } from '../people/register';
import { armyHelp } from '../player/effects';
import { notePower } from '../player/power';
import { applyResearch } from '../player/research';
import { setSupport } from '../player/support';
import { lend } from '../player/wardrobe';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { HEIGHT, originOf, WIDTH } from '../world/land';
import { randomFrom } from '../world/random';
import type { World } from '../world/World';
import { payForKills } from './kills';
import { KING, officeOf, offices } from './offices';

const { officerCdTime: fresh } = settingsIn<{ officerCdTime: number }>('capitalConfig');
const buffs = new Map(rowsOf<CapitalBuff & { effect: readonly Effect[] }>('capitalBuff').map((buff) => [buff.id, buff]));
const gifts = new Map(rowsOf<CapitalGiftBag>('capitalGiftBag').map((gift) => [gift.id, gift]));
/** Such gifts aren't given by hand. */
const AUTOMATIC = 1;

/** Kings before the first one who is known, and seconds for which each has ruled. */
const FORMER = 13;
const REIGN = 7 * DAY;

/** Offices that a made-up king gives to his best, and to his worst. */
const FRIENDS = [2, 3, 4];
const OTHERS = [1001];

/** How the city of a king may look. */
const SEAT = 1_030_010;

interface Reign {
  readonly king: Person;
  readonly since: number;
}

interface Appointment {
  readonly person: Person;
  readonly since: number;
}

/** What somebody has of his office and of the boost for all, to see whether that has changed. */
const known = new WeakMap<Store, string>();

/** Of the kings whom nobody plays. */
export const NOTICE = 'The roof leaks, the soup is hot. Whoever keeps the peace may come in.';

/** Whoever rules, those who help him, and what they do for others. All but the notice begins anew with the next king. */
export class Court {
  notice = NOTICE;
  serverName = '';
  renamings = 0;
  private readonly reigns: Reign[];
  private readonly posts = new Map<number, Appointment>();
  /** Who has got a gift, by their ids. */
  private readonly given = new Map<number, bigint[]>();
  private boost: { readonly id: number; readonly since: number } | undefined;

  constructor(private readonly world: World) {
    const { game } = world;
    const leaders = registerOf(game).residents.filter(({ league }) => league);
    const random = randomFrom(game.id);
    this.reigns = Array.from({ length: FORMER }, (_, i) => ({
      king: leaders[Math.floor(random() * leaders.length)]!,
      since: now() - (FORMER - i) * REIGN,
    }));
  }

  /** Time passes there: whoever holds the capital is crowned, and all players have what they are due. */
  step(): void {
    this.followSiege();
    payForKills(this.world);
    this.endBoost();
    for (const role of this.game.roles) this.dress(role);
    for (const [type, { person }] of this.posts) this.showOffice(person.player.id, type);
  }

  private get game(): GameServer {
    return this.world.game;
  }

  // ---- Kings ----

  private followSiege(): void {
    const { cmdBasePlayer, occupyTime = now() } = this.world.sieges.holderOf();
    const king = registerOf(this.game).find(cmdBasePlayer?.id ?? 0n);
    if (king && king.player.id !== this.posts.get(KING)?.person.player.id) this.crown(king, occupyTime);
  }

  private crown(king: Person, since: number): void {
    const former = [...this.posts.values()].map(({ person }) => person.player.id);
    this.posts.clear();
    this.given.clear();
    for (const id of former) this.showOffice(id, 0);
    // Nobody has ruled after him
    while ((this.reigns.at(-1)?.since ?? 0) > since) this.reigns.pop();
    this.reigns.push({ king, since });
    this.posts.set(KING, { person: king, since });
    const isPlayed = this.game.roles.some(({ id }) => id === king.player.id);
    const members = isPlayed ? [] : this.world.sieges.membersOf(king.league?.leagueId ?? 0n);
    const court = members.filter(({ player }) => player.id !== king.player.id);
    for (const [i, type] of FRIENDS.entries()) if (court[i]) this.posts.set(type, { person: court[i], since });
    for (const [i, type] of OTHERS.entries())
      if (court.length > FRIENDS.length + i) this.posts.set(type, { person: court.at(-1 - i)!, since });
  }

  /** The last one first. */
  get kings(): { readonly id: number; readonly king: Person; readonly since: number }[] {
    return this.reigns.map((reign, i) => ({ id: i + 1, ...reign })).toReversed();
  }

  // ---- Offices ----

  rowOf(type: number): Partial<CmdCapitalOfficer> & { readonly type: number } {
    const post = this.posts.get(type);
    if (!post) return { type };
    const { league, player: cmdBasePlayer } = registerOf(this.game).find(post.person.player.id) ?? post.person;
    const {
      code: leaguecCode = '',
      icon: leaguecIcon = '',
      id: leagueId,
      name: leagueName = '',
    } = leaguesOf(this.game).find(league?.leagueId) ?? {};
    const cmdLeagueSimpleInfo = leagueId ? { leagueId, leagueName, leaguecCode, leaguecIcon } : null;
    return { type, cmdBasePlayer, lastTime: post.since, cmdLeagueSimpleInfo };
  }

  get rows() {
    return [...this.posts.keys()].map((type) => this.rowOf(type));
  }

  /** 0 for none. */
  officeOf(player: bigint): number {
    return [...this.posts].find(([, { person }]) => person.player.id === player)?.[0] ?? 0;
  }

  appointedAt(player: bigint): number {
    return this.posts.get(this.officeOf(player))?.since ?? 0;
  }

  /** One office for each player, and one player for each office. */
  appoint(type: number, player: bigint, since = now()): void {
    const person = registerOf(this.game).find(player);
    if (!person || !offices.has(type) || type === KING) throw new Refusal(keyed('no_such'));
    if (this.posts.has(type)) throw new Refusal(keyed('office_taken'));
    if (this.officeOf(player)) throw new Refusal(keyed('has_office', person.player.name));
    this.posts.set(type, { person, since });
    this.tell(player, 'event_capital_office', type);
  }

  dismiss(type: number): void {
    const post = this.posts.get(type);
    if (!post || type === KING) throw new Refusal(keyed('no_such'));
    if (post.since + fresh > now()) throw new Refusal(keyed('office_fresh'));
    this.posts.delete(type);
    this.tell(post.person.player.id, 'event_capital_dismissed', type);
  }

  private tell(player: bigint, event: string, type: number): void {
    const { game } = this;
    this.showOffice(player, this.officeOf(player));
    const role = game.roles.find(({ id }) => id === player);
    if (!role) return;
    this.dress(role);
    game.sessionOf(role)?.announce(keyed(event, { fileName: 'capitalOfficer', key: type }));
  }

  /** Others see it on the city of whoever isn't played, once somebody has looked there. */
  private showOffice(player: bigint, officer: number): void {
    const { world } = this;
    const extension = world.ownerOf(player);
    if (!extension || (extension.officer ?? 0) === officer || world.roleOf(player)) return;
    const { x: minX, y: minY } = originOf(registerOf(this.game).find(player)!.zone);
    const zone = { minX, minY, maxX: minX + WIDTH - 1, maxY: minY + HEIGHT - 1 };
    const city = world.within(zone).find(({ id }) => id === player);
    if (city) world.change(city, { extension: ['CmdWorldPlayerExtend', { ...extension, officer }] });
  }

  /** Gives a player what his office and the boost for all do, or takes it away. */
  private dress(role: Role): void {
    const { store } = role;
    const type = this.officeOf(role.id);
    const news = [type, this.boost?.id, this.boost?.since].join(' ');
    const isNobody = !known.has(store) && !type && !officeOf(store) && !this.boost && !store.rows('CmdCapitalBuff').length;
    if (isNobody || known.get(store) === news) return;
    known.set(store, news);
    this.game.change(role, () => {
      if (officeOf(store) !== type) store.put('CmdCapitalOfficerPlayer', { type });
      lend(store, SEAT, type === KING);
      this.showBoost(store);
      const effects = [...(offices.get(type)?.effect ?? []), ...(buffs.get(this.boost?.id ?? 0)?.effect ?? [])];
      setSupport(store, 'capital', { effects, army: armyHelp(effects) });
      applyResearch(store);
      notePower(store);
    });
  }

  // ---- The boost for all ----

  private boostLeft(): number {
    const { id, since } = this.boost ?? { id: 0, since: 0 };
    return Math.max(0, since + (buffs.get(id)?.cdTime ?? 0) - now());
  }

  /** Also while nobody is there: dwellings go on. */
  endBoost(): void {
    if (!this.boost || this.boostLeft()) return;
    this.boost = undefined;
    for (const role of this.game.roles) this.dress(role);
  }

  /** There is one at a time. */
  proclaim(id: number, since = now()): void {
    if (!buffs.has(id)) throw new Refusal(keyed('no_such'));
    if (this.boostLeft()) throw new Refusal(keyed('busy'));
    this.boost = { id, since };
    for (const role of this.game.roles) this.dress(role);
  }

  private showBoost(store: Store): void {
    const { boost } = this;
    for (const { buffRefId } of store.rows('CmdCapitalBuff'))
      if (buffRefId !== boost?.id) store.remove('CmdCapitalBuff', { buffRefId }, buffRefId);
    if (boost) store.put('CmdCapitalBuff', { buffRefId: boost.id, startTime: boost.since }, boost.id);
  }

  // ---- Gifts ----

  get giftRows() {
    return [...this.given].map(([refId, players]) => ({ refId, useTimes: players.length }));
  }

  receiversOf(refId: number): Person[] {
    return (this.given.get(refId) ?? []).flatMap((id) => registerOf(this.game).find(id) ?? []);
  }

  /** Each player gets one at most from a king. */
  give(refId: number, player: bigint): void {
    const gift = gifts.get(refId);
    const person = registerOf(this.game).find(player);
    const receivers = this.given.get(refId) ?? [];
    if (!gift || gift.type === AUTOMATIC || !person) throw new Refusal(keyed('no_such'));
    if (receivers.length >= gift.limitNumber) throw new Refusal(keyed('sold_out'));
    if ([...this.given.values()].flat().includes(player)) throw new Refusal(keyed('has_gift', person.player.name));
    this.given.set(refId, [...receivers, player]);
    const role = this.game.roles.find(({ id }) => id === player);
    const king = this.posts.get(KING)?.person;
    if (!role || !king) return;
    let isThere = false;
    this.game.change(role, () => (isThere = offerGift(role.store, king, gift.reward)));
    // That of a former king still waits
    if (!isThere)
      sendPresent(this.game, role, gift.reward, keyed('mail_capital_gift', { fileName: 'capitalGiftBag', key: refId }));
  }
}

const courts = new WeakMap<World, Court>();

export function courtOf(world: World): Court {
  const court = courts.get(world) ?? new Court(world);
  courts.set(world, court);
  return court;
}
