import { hasGold, isSlow } from '../../../src/script/ref/leagueGifts';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { CmdLeagueMemberTechInfo } from '../../../src/netProto/messages';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { HOUR } from '../calendar';
import { daily, lasting } from '../daily';
import { addProperty, DIAMOND, GOLD, pay } from '../goods';
import { contribute } from '../people/leagueContributions';
import { keyed, Refusal } from '../requests';
import type { Player } from '../Session';
import type { Store } from '../Store';
import type { Holdings } from './holdings';
import { technologies, wanted } from './research';

const {
  battleSpeedTechContributeRefreshTime: slowHours,
  leagueTechContributeDiamondList: diamonds,
  leagueTechContributionPerTime: earned,
  leagueTechDailyMaxContribution: mostEarned,
  leagueZoneContributeMaxTimes: mostForForts,
  leagueZoneDiamondContributeList: fortDiamonds,
} = settingsIn<{
  battleSpeedTechContributeRefreshTime: number;
  leagueTechContributeDiamondList: readonly number[];
  leagueTechContributionPerTime: number;
  leagueTechDailyMaxContribution: number;
  leagueZoneContributeMaxTimes: number;
  leagueZoneDiamondContributeList: readonly number[];
}>('leagueConfig');
const golds = rowsOf<{ level: number; contributeGold: number; zoneContributedGold: number }>('leagueContribution');

/** Gifts of gold to research until they come anew, and the seconds that this takes from the first one on. */
const TIMES = 10;
const REFILL = 2 * HOUR;

/** `isWanted`: some technology of the league takes gifts. */
const left = lasting(() => ({ times: TIMES, refill: 0, slow: 0, isWanted: true }));
const given = daily(() => ({ contribution: 0, diamonds: 0, fortGold: 0, fortDiamonds: 0 }));

const leftOf = (store: Store): ReturnType<typeof left> => {
  const own = left(store);
  if (own.refill && own.refill <= now()) Object.assign(own, { times: TIMES, refill: 0 });
  return own;
};

export const noteResearch = (store: Store, holdings: Holdings): unknown =>
  (left(store).isWanted = wanted(holdings) !== undefined);

/** Nothing has been given yet since gifts came anew, though it could be. */
export function canGive(store: Store): boolean {
  const { isWanted, times } = leftOf(store);
  return isWanted && times >= TIMES;
}

export function memberInfo(store: Store): CmdLeagueMemberTechInfo {
  const { refill, times } = leftOf(store);
  const { contribution, diamonds: diamondContributeTimes } = given(store);
  return { restTimes: times, todayContribution: contribution, diamondContributeTimes, refreshTime: refill };
}

const diamondPrice = (prices: readonly number[], times: number): GoodsList => [
  { refId: DIAMOND, number: prices[times] ?? prices.at(-1)! },
];
const goldPrice = (store: Store, kind: 'contributeGold' | 'zoneContributedGold'): GoodsList => {
  const { level } = store.get('CmdPlayer')!;
  return [{ refId: GOLD, number: (golds.find((row) => row.level === level) ?? golds.at(-1)!)[kind] }];
};

/** Gifts bring a little experience, and what the league's shop takes. */
export function thank({ game, role, store }: Player, contribution = earned): void {
  addProperty(store, 'exp', store.get('CmdPlayer')!.level);
  contribute(game, role!.id, contribution);
}

/** A player pays for a gift to research. The slow technology takes one in a while, and brings no contribution. */
export function payForResearch(player: Player, id: number, isDiamond: boolean): void {
  const { store } = player;
  const own = leftOf(store);
  const today = given(store);
  const technology = technologies.get(id)!;
  const takesFew = isSlow(technology);
  if (takesFew && own.slow > now()) throw new Refusal(keyed('league_gift_later'));
  if (!isDiamond && !hasGold(technology, memberInfo(store))) throw new Refusal(keyed('league_gift_later'));
  pay(store, isDiamond ? diamondPrice(diamonds, today.diamonds) : goldPrice(store, 'contributeGold'));
  if (isDiamond) today.diamonds++;
  if (takesFew) {
    own.slow = now() + slowHours * HOUR;
    return thank(player, 0);
  }
  if (!isDiamond) {
    own.times--;
    own.refill ||= now() + REFILL;
  }
  const contribution = Math.min(earned, mostEarned - today.contribution);
  today.contribution += contribution;
  thank(player, contribution);
}

export function payForFort(player: Player, isDiamond: boolean): void {
  const today = given(player.store);
  if (!isDiamond && today.fortGold >= mostForForts) throw new Refusal(keyed('limit_today'));
  pay(player.store, isDiamond ? diamondPrice(fortDiamonds, today.fortDiamonds) : goldPrice(player.store, 'zoneContributedGold'));
  if (isDiamond) today.fortDiamonds++;
  else today.fortGold++;
  thank(player);
}

export function fortGifts(store: Store) {
  const { fortDiamonds: diamondContributeTimes, fortGold: goldContributeTimes } = given(store);
  return { diamondContributeTimes, goldContributeTimes };
}
