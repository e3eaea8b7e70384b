import { CmdMarchStatus } from '../../../../src/netProto/CmdInterface';
import type { CmdMarch, CmdMarchFormation } from '../../../../src/netProto/messages';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import type { TreasureConfig } from '../../../../src/script/ref/rows/activities';
import type { Role } from '../../../accounts';
import { now } from '../../../protocol';
import { settingsIn } from '../../../tables';
import type { Helper } from '../../fights/captains';
import { isAlly } from '../../people/leagues';
import { keyed, Refusal } from '../../requests';
import { giftOf, GUESTS, newGuest } from '../guests';
import { isFriendly } from '../homes';
import { wayBetween } from '../land';
import type { Cell } from '../land';
import { enemyOf } from '../raids';
import { CITY, playerOf, STRONGHOLD_TYPE } from '../things';
import type { Thing } from '../things';
import { doesPay, shareTreasure } from '../treasureShares';
import type { World } from '../World';
import type { Marches } from './Marches';
import { covered, FIGHTING, marchHelpers, wayTime } from './ways';
import type { Owner } from './ways';

const { battle, march_back, treasure_back_major_city } = CmdMarchStatus;

/** Robbers who may get something of one treasure. */
const ROBBERS = settingsIn<TreasureConfig>('treasureConfig').plunderTimes;
/** Widths of a cell to the furthest stronghold to which anybody carries a treasure. */
const FAR = 60;
/** Parts of a carrier's way at whose ends others can lie in wait. */
const STAGES = 20;
/** How much longer strangers take who carry one past a player's city, so that he can catch them. */
const SLOW = 2;
/** The chance in a second that somebody made up goes after a player's treasure. */
const GREED = 1 / 200;

/** What a player names who wants to rob somebody. Before he chooses an army, he only says where that one goes. */
interface Aim {
  readonly toX: number;
  readonly toY: number;
  readonly worldType: number;
  readonly targetMarchId?: number | undefined;
}

/** Where an army would meet a carrier, and how long it takes there. */
interface Ambush extends Cell {
  readonly seconds: number;
  readonly isInTime: boolean;
}

/** Armies that carry treasures, and those who would like to have them. */
export class Treasures {
  constructor(private readonly world: World) {}

  private get marches(): Marches {
    return this.world.marches;
  }

  // ---- Carriers ----

  /** Whoever wins one brings it to his league. Those who have come along go home. */
  take(march: CmdMarch, treasure: Thing): void {
    this.world.remove(treasure);
    this.marches.load(march, giftOf(treasure)!);
    if (march.leaguemassId) this.world.rallies.leave(march);
    this.carry(march, treasure);
  }

  private carry(march: CmdMarch, from: Cell): void {
    const goal = this.goalOf(march, from);
    const time = wayTime(from, goal, marchHelpers(this.marches.ownerOf(march).store, march.tlCmdMarchFormation));
    this.marches.alter(march, {
      cmdMarchStatus: treasure_back_major_city,
      fromX: from.x,
      fromY: from.y,
      toX: goal.x,
      toY: goal.y,
      toType: goal.worldType,
      startTime: now(),
      endTime: now() + time,
      massMarchId: 0,
      leaguemassId: 0,
      tlCmdMarchMassPlayer: [],
    });
  }

  /** The nearest stronghold of his league, or his home if that has none around. */
  private goalOf({ playerId }: CmdMarch, from: Cell): Thing {
    const league = this.world.rallies.leagueAt(playerId);
    const [nearest] = (league ? this.world.strongholds.heldBy(league) : [])
      .filter((stronghold) => wayBetween(from, stronghold) <= FAR)
      .sort((a, b) => wayBetween(from, a) - wayBetween(from, b));
    return (nearest && this.world.at(nearest.x, nearest.y)) ?? this.world.homeOf({ id: playerId })!;
  }

  /** Somebody else may hold the stronghold by now. */
  arrive(owner: Owner, march: CmdMarch): void {
    const { id, playerId, toType, toX, toY } = march;
    if (toType !== STRONGHOLD_TYPE) return this.marches.comeHome(owner, march);
    const place = { x: toX, y: toY };
    const goal = this.goalOf(march, place);
    if (goal.x !== toX || goal.y !== toY) return this.carry(march, place);
    this.marches.hand(owner, this.deliver(march), 'event_treasure');
    const home = this.world.homeOf({ id: playerId })!;
    const time = wayTime(place, home, marchHelpers(owner.store, march.tlCmdMarchFormation));
    const way = { fromX: home.x, fromY: home.y, startTime: now(), endTime: now() + time };
    owner.store.put('CmdMarch', { cmdMarchStatus: march_back, ...way }, id);
  }

  /** The league has its part of it. Answers that of the carrier. */
  deliver(march: CmdMarch): GoodsList {
    return shareTreasure(this.world, march.playerId, this.marches.unload(march));
  }

  /** A stranger has found one near a player's city. It is heavy: for so many seconds at least he is on his way home with it. */
  carryPast(role: Role, home: Thing, seconds: number): void {
    const { marches, world } = this;
    const { wanderers } = marches;
    const abroad = new Set(wanderers.store.rows('CmdMarch').map(({ playerId }) => playerId));
    const isStranger = (thing: Thing): boolean =>
      thing.worldType === CITY && !abroad.has(thing.id) && !world.roleOf(thing.id) && !isFriendly(thing, role);
    const stranger = world.nearest(home, isStranger);
    const chest = stranger && world.bring(newGuest(GUESTS.treasure), home);
    if (!chest) return;
    const march = marches.send(wanderers, stranger, chest);
    this.take(march, chest);
    const time = Math.max(seconds, SLOW * wayTime(chest, stranger));
    marches.alter(march, { toX: stranger.x, toY: stranger.y, toType: CITY, endTime: now() + time });
  }

  // ---- Robbers ----

  /** The carrier whom a player means; refuses those of his friends. */
  preyOf(role: Role, { targetMarchId, toX, toY, worldType }: Aim): CmdMarch | undefined {
    if (worldType !== GUESTS.treasure) return undefined;
    const isMeant = (march: CmdMarch): boolean =>
      targetMarchId ? march.id === targetMarchId : march.toX === toX && march.toY === toY;
    const carriers = [...this.marches.all().values()].filter(
      (march) => march.cmdMarchStatus === treasure_back_major_city && isMeant(march),
    );
    const isFoe = ({ playerId }: CmdMarch): boolean =>
      playerId !== role.id && !isAlly(role, this.world.ownerOf(playerId)?.cmdPlayerLeagueInfo?.leagueId);
    const prey = carriers.find(isFoe);
    if (!prey && (carriers.length || targetMarchId)) throw new Refusal(keyed('no_such'));
    if (prey && prey.bePlunderTimes >= ROBBERS) throw new Refusal(keyed('robbed_out'));
    return prey;
  }

  /** As a robber finds him on the map. */
  placeOf({ playerId, toX: x, toY: y }: CmdMarch): Thing {
    const extension = ['CmdWorldPlayerExtend', this.world.ownerOf(playerId)!] as const;
    return { id: playerId, worldType: GUESTS.treasure, level: 1, x, y, extension };
  }

  /** Where an army comes before the carrier does, or else where he goes. */
  meet(home: Cell, carrier: CmdMarch, helpers?: readonly Helper[]): Ambush {
    const { endTime, fromX, fromY, toX, toY } = carrier;
    const done = covered(carrier);
    const stages = Array.from({ length: STAGES }, (_, i) => {
      const share = (i + 1) / STAGES;
      const part = done + (1 - done) * share;
      const cell = { x: Math.round(fromX + (toX - fromX) * part), y: Math.round(fromY + (toY - fromY) * part) };
      const seconds = wayTime(home, cell, helpers);
      return { ...cell, seconds, isInTime: seconds + FIGHTING < (endTime - now()) * share };
    });
    return stages.find(({ isInTime }) => isInTime) ?? stages.at(-1)!;
  }

  /** Sends an army after a carrier. */
  chase(owner: Owner, home: Thing, carrier: CmdMarch, { x, y }: Cell, army: CmdMarchFormation[] = []): void {
    const { id } = this.marches.send(owner, home, { ...this.placeOf(carrier), x, y }, army);
    owner.store.put('CmdMarch', { targetMarchId: carrier.id }, id);
  }

  /** Who is chased, unless he has arrived. */
  private chasedBy({ targetMarchId }: CmdMarch): CmdMarch | undefined {
    const carrier = this.marches.all().get(targetMarchId);
    return carrier?.cmdMarchStatus === treasure_back_major_city && carrier.bePlunderTimes < ROBBERS ? carrier : undefined;
  }

  attack({ store }: Owner, robber: CmdMarch): void {
    if (this.chasedBy(robber)) this.marches.engage(store, robber, battle, FIGHTING);
  }

  /** Whoever wins takes his share; the carrier goes on with all that is left. */
  rob(robber: CmdMarch): void {
    const carrier = this.chasedBy(robber);
    if (!carrier) return;
    const place = { ...this.placeOf(carrier), x: robber.toX, y: robber.toY };
    const isWon = this.world.attacks.ambush(robber, carrier, place, () => {
      if (!doesPay(this.world, robber.playerId)) return;
      const share = giftOf(place)!.map(({ number, refId }) => ({ refId, number: Math.floor(number / (ROBBERS + 1)) }));
      const left = this.marches.loadOf(carrier).map((goods, i) => ({ ...goods, number: goods.number - share[i]!.number }));
      this.marches.load(robber, share);
      this.marches.load(carrier, left);
    });
    if (isWon) this.marches.alter(carrier, { bePlunderTimes: carrier.bePlunderTimes + 1 });
  }

  /** Now and then a made-up neighbour goes after what a player carries. */
  step(): void {
    const { random, roles } = this.world;
    for (const role of roles) {
      const session = this.world.sessionOf(role);
      const carriers = this.marches.ownOf(role).filter(({ cmdMarchStatus }) => cmdMarchStatus === treasure_back_major_city);
      for (const carrier of session ? carriers : []) {
        const enemy = random() < GREED && enemyOf(this.world, role, { x: carrier.toX, y: carrier.toY });
        const ambush = enemy && this.meet(enemy, carrier);
        if (!ambush || !ambush.isInTime) continue;
        this.chase(this.marches.wanderers, enemy, carrier, ambush);
        session!.announce(keyed('event_player_robber', playerOf(enemy)!.cmdBasePlayer!.name!));
      }
    }
  }
}
