import { CmdMarchStatus } from '../../../src/netProto/CmdInterface';
import type { TreasureConfig } from '../../../src/script/ref/rows/activities';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Role } from '../../accounts';
import { settingsIn } from '../../tables';
import { daily, lasting } from '../daily';
import { isAlly } from '../people/leagues';
import { sendPresent } from '../people/presents';
import { keyed, Refusal } from '../requests';
import { GUESTS, newGuest } from './guests';
import { pick } from './random';
import type { Thing } from './things';
import type { World } from './World';

const { dailyFinds, dailyShares, treasureRewardPlayerRatio: ownShare } = settingsIn<TreasureConfig>('treasureConfig');

/** Now and then one of these lies below a treasure, for its finder alone. */
const { randomReward: FINDS, randomRewardChance } = settingsIn<{ randomReward: GoodsList; randomRewardChance: number }>(
  'lostLandConfig',
);

/** Treasures that have paid a player today: those that he has brought home or robbed, and those of his league. */
const paidToday = daily(() => ({ finds: 0, shares: 0 }));

/** Treasures that can still pay a player today, beside those that he is carrying. */
export function findsLeft(world: World, role: Role): number {
  const carried = world.marches
    .ownOf(role)
    .filter(({ cmdMarchStatus }) => cmdMarchStatus === CmdMarchStatus.treasure_back_major_city).length;
  return Math.max(0, dailyFinds - paidToday(role.store).finds - carried);
}

/** Those to which a player's maps have led, as long as nobody has taken them. */
const mapped = lasting((): { chests: readonly Thing[] } => ({ chests: [] }));

/** A map leads to one near the player's city, unless that could bring him nothing once he has fetched those of his other maps. */
export function callTreasure(world: World, role: Role): Thing | undefined {
  const own = mapped(role.store);
  own.chests = own.chests.filter((chest) => world.known(chest)?.id === chest.id);
  if (findsLeft(world, role) <= own.chests.length) throw new Refusal(keyed('treasure_enough', dailyFinds));
  const chest = world.bring(newGuest(GUESTS.treasure), world.homeOf(role)!);
  if (chest) own.chests = [...own.chests, chest];
  return chest;
}

/** Counts one that somebody has brought home or robbed. Whoever has had enough today hears that it brings him nothing. */
export function doesPay(world: World, player: bigint): boolean {
  const role = world.roleOf(player);
  if (!role || paidToday(role.store).finds++ < dailyFinds) return true;
  world.sessionOf(role)?.announce(keyed('event_treasure_enough', dailyFinds));
  return false;
}

/** The league of whoever has brought it home gets its part by mail, which is no ally's share for him. Answers his own. */
export function shareTreasure(world: World, finder: bigint, treasure: GoodsList): GoodsList {
  const { cmdBasePlayer, cmdPlayerLeagueInfo } = world.ownerOf(finder) ?? {};
  const league = cmdPlayerLeagueInfo?.leagueId ?? 0n;
  const isPaid = doesPay(world, finder);
  for (const member of world.roles) {
    const today = paidToday(member.store);
    const isFinder = member.id === finder;
    if (!isAlly(member, league) || !(isFinder ? isPaid : today.shares < dailyShares)) continue;
    const reason = isFinder
      ? keyed('mail_treasure_own', today.finds, dailyFinds)
      : keyed('mail_treasure', cmdBasePlayer?.name ?? '', ++today.shares, dailyShares);
    sendPresent(world.game, member, treasure, reason);
  }
  if (!isPaid) return [];
  const own = treasure.map(({ number, refId }) => ({ refId, number: Math.floor((number * ownShare) / 1000) }));
  return world.random() * 10_000 < randomRewardChance ? [...own, pick(FINDS, world.random)] : own;
}
