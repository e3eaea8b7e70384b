import { CmdMarchStatus, CmdMarchType } from '../../../../src/netProto/CmdInterface';
import type { CmdMarch } from '../../../../src/netProto/messages';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import type { Role } from '../../../accounts';
import { settingsIn } from '../../../tables';
import { canFightBoss, isBossThere } from '../../contests/boss';
import { checkPrice, STAMINA } from '../../goods';
import { checkHunt } from '../../leagueGoods/beast';
import { leagueOf } from '../../people/leagues';
import { keyed, Refusal } from '../../requests';
import type { Player } from '../../Session';
import { GUESTS, whyNothing } from '../guests';
import { isFriendly } from '../homes';
import { levelFor } from '../strength';
import { BOSS, isShielded, kindOf, LEAGUE_FORT, onlyFor, playerOf, STRONGHOLD_TYPE } from '../things';
import type { Thing } from '../things';
import { holdersOf, isOpenTo } from '../works';
import { CONTRIBUTE, phaseNow } from '../../war/serverWar';
import { SUPPLIES } from '../../war/FortWar';
import { worldOf } from '../World';
import type { World } from '../World';
import { canBeHeld } from './Guards';

const { march_back } = CmdMarchStatus;
const { march_aid, march_battle_fort_aid, march_halloween_collect, march_major_city_aid } = CmdMarchType;

/** What the player has in mind. */
export interface Wish {
  readonly toX: number;
  readonly toY: number;
  readonly worldType: number;
  readonly cmdMarchType?: number | undefined;
  /** Of an army that he wants to rob. */
  readonly targetMarchId?: number | undefined;
  readonly isLeagueMass?: boolean | undefined;
  readonly leagueMassId?: number | undefined;
  /** He has only said where to: he may want to join a rally. */
  readonly isFirstStep?: boolean;
  /** Supplies that he brings to a fort. */
  readonly contribution?: number;
  /** For which friends may come to his rally, in seconds. */
  readonly waitTime?: number;
}

/** What a march needs and costs. */
export interface Terms {
  readonly home: Thing;
  readonly target: Thing;
  /** Carries a treasure there, which he wants to have. */
  readonly carrier?: CmdMarch | undefined;
  /** Of the rally that he joins. */
  readonly leader: CmdMarch | undefined;
  /** He only looks for sweets: nobody fights there or has to go along. */
  readonly isSearch: boolean;
  /** He helps friends, who own the place. */
  readonly isHelp: boolean;
  readonly price: GoodsList;
  /** He gives them to a fort of his server. */
  readonly supplies: GoodsList;
  /** His own city isn't protected any longer. */
  readonly endsShield: boolean;
}

/** Of a lucky lion, for whoever calls a rally against it. */
const LION = 1401;
const { attackConsume } = settingsIn<{ attackConsume: GoodsList }>('mythBenevolentConfig');

/** Whoever calls a rally pays with what its target likes, and all who march with their stamina. */
function priceOf({ worldType }: Thing, { isFirstStep, leagueMassId }: Wish): GoodsList {
  const { consumeItem = [], consumeStamina = 0 } = kindOf(worldType) ?? {};
  const items = worldType === LION ? attackConsume : consumeItem;
  return [{ refId: STAMINA, number: consumeStamina }, ...(isFirstStep || leagueMassId ? [] : items)].filter(
    ({ number }) => number,
  );
}

/** Of winter guests, to whom a player's armies are on their way. */
const comingGifts = (world: World, role: Role): number =>
  world.marches.ownOf(role).filter(({ cmdMarchStatus, toType }) => toType === GUESTS.winterGuest && cmdMarchStatus !== march_back)
    .length;

/** He comes at some hours, and each player can attack him some times a day. */
function checkBoss(world: World, { role, store }: Player): void {
  if (!isBossThere()) throw new Refusal(keyed('closed'));
  if (!canFightBoss(store, world.marches.ownOf(role!))) throw new Refusal(keyed('limit_today'));
}

/** What can be held isn't always open, nor to everybody. */
function checkHoldable(world: World, { store }: Player, place: Thing): void {
  const isStronghold = place.worldType === STRONGHOLD_TYPE;
  const isForLeagues = !isStronghold && kindOf(place.worldType)?.key !== 'battle_fort';
  if (isForLeagues && !leagueOf(store)) throw new Refusal(keyed('no_league'));
  if (world.attacks.isClosed(place)) throw new Refusal(keyed('closed'));
  const level = levelFor(store, place);
  if (isStronghold && store.get('CmdPlayer')!.level < level) throw new Refusal(keyed('need_level', level));
}

/** Forts take supplies before the battle, and soldiers from then on. */
function suppliesOf({ worldType }: Thing, isHelp: boolean, number: number): GoodsList {
  if (!number) return [];
  if (!isHelp || number < 0 || kindOf(worldType)?.key !== 'battle_fort' || phaseNow() !== CONTRIBUTE)
    throw new Refusal(keyed('closed'));
  return [{ refId: SUPPLIES, number }];
}

/** Players keep their shields where nobody minds them. `barrierMarchCanel` tells that of what is usual and of attacks. */
function endsShield(role: NonNullable<Player['role']>, target: Thing): boolean {
  const { barrierMarchCanel = [], key } = kindOf(target.worldType) ?? {};
  const { extension } = target;
  if (extension?.[0] === 'CmdWorldMajorCityExtend' && !extension[1].playerId) return false;
  const holders = key === 'resfield' ? holdersOf(target) : undefined;
  return !!barrierMarchCanel[holders && !isOpenTo(holders, role) ? 1 : 0];
}

/** Refuses what can't be done: before the player sets up an army, and again when he sends it. */
export function termsOf(player: Player, wish: Wish): Terms {
  const { game, role, store } = player;
  const world = worldOf(game);
  const { cmdMarchType, contribution = 0, isLeagueMass, leagueMassId, toX, toY, waitTime, worldType } = wish;
  const home = world.homeOf(role!);
  const carrier = home && world.treasures.preyOf(role!, wish);
  if (carrier) {
    const target = world.treasures.placeOf(carrier);
    const isFree = { isSearch: false, isHelp: false, price: [], supplies: [], endsShield: false };
    return { home, target, carrier, leader: undefined, ...isFree };
  }
  const target = world.at(toX, toY);
  const isThere = target?.worldType === worldType && target !== home && [undefined, role!.id].includes(onlyFor(target));
  if (!home || !isThere) throw new Refusal(keyed('no_such'));

  const isSearch = cmdMarchType === march_halloween_collect;
  const isHelp = isFriendly(target, role!) && !isSearch;
  const isMeantAsHelp = [march_aid, march_battle_fort_aid, march_major_city_aid].includes(cmdMarchType ?? 0);
  if ((isMeantAsHelp && !isHelp) || (isSearch && !playerOf(target))) throw new Refusal(keyed('no_such'));
  if (isShielded(target) && !isHelp && !isSearch) throw new Refusal(keyed('has_shield'));
  const refusal = whyNothing(role!, target, comingGifts(world, role!));
  if (refusal) throw new Refusal(keyed(refusal));
  if (target.worldType === BOSS) checkBoss(world, player);
  if (target.worldType === LEAGUE_FORT) checkHunt(player, target, world.marches.ownOf(role!));
  if (canBeHeld(target) && !isHelp) checkHoldable(world, player, target);
  const leader = leagueMassId ? world.rallies.checkJoin(role!, leagueMassId, target) : undefined;
  if (!leader && isLeagueMass) world.rallies.checkCall(role!, target, waitTime);

  const supplies = suppliesOf(target, isHelp, contribution);
  const price = isHelp ? [] : priceOf(target, wish);
  checkPrice(store, [...price, ...supplies]);
  return { home, target, leader, isSearch, isHelp, price, supplies, endsShield: !isSearch && endsShield(role!, target) };
}
