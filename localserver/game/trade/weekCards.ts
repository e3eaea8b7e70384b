import type { CmdRechargeWeekCardSelect } from '../../../src/netProto/messages';
import type { Goods, GoodsList } from '../../../src/script/ref/rows/goods';
import type { RechargeWeekCard } from '../../../src/script/ref/rows/payment';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { DAY, dayOf } from '../calendar';
import { beginOfToday, today } from '../daily';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import type { DailyGift } from './missedGifts';

const tiers = rowsOf<RechargeWeekCard>('rechargeWeekCard');
const WEEK = 7 * DAY;

/** How many things the player chooses from each pool, the tier that opens it, and the row that has it. */
const POOLS = [
  { pool: 'props3', most: 3, tier: 1 },
  { pool: 'props1', most: 1, tier: 2 },
  { pool: 'props2', most: 1, tier: 3 },
] as const;

/** The day of the player's last reward. */
const taken = (store: Store): { day: number } => store.note('ownWeekCard', () => ({ day: 0 }));

const runs = (store: Store): boolean => Number(store.get('CmdRechargeWeekCard')?.expireTime ?? 0) > now();

export const isTierOf = (id: number, product: number): boolean =>
  tiers.some((tier) => tier.id === id && tier.payChannelKey === product);

/** A running card lasts a week longer; a better one takes its place. */
export function buyTier(store: Store, id: number): void {
  const { buyId = 0, expireTime = 0n } = store.get('CmdRechargeWeekCard') ?? {};
  const isRunning = runs(store);
  store.put('CmdRechargeWeekCard', {
    buyId: isRunning ? Math.max(buyId, id) : id,
    expireTime: BigInt((isRunning ? Number(expireTime) : beginOfToday()) + WEEK),
    recevie: taken(store).day === today(),
  });
}

/** Notes what the player wants each day. */
export function choose(store: Store, choice: CmdRechargeWeekCardSelect): void {
  const isValid = POOLS.every(({ most, pool, tier }) => {
    const chosen = choice[pool];
    const offered = tiers[tier - 1]![pool].length;
    return chosen.length <= most && new Set(chosen).size === chosen.length && chosen.every((i) => i >= 0 && i < offered);
  });
  if (!isValid) throw new Refusal(keyed('no_such'));
  const { props1, props2, props3 } = choice;
  store.put('CmdRechargeWeekCard', { weekCardSelect: { props1, props2, props3 } });
}

/** What the card brings each day: what the player has chosen, or else the first things on offer. */
function chosenBy(store: Store): GoodsList {
  const { buyId = 0, weekCardSelect } = store.get('CmdRechargeWeekCard') ?? {};
  return POOLS.filter(({ tier }) => tier <= buyId).flatMap(({ most, pool, tier }) => {
    const offered = tiers[tier - 1]![pool];
    const wanted = new Set([...(weekCardSelect?.[pool] ?? []), ...offered.keys()]);
    return [...wanted].slice(0, most).map((i): Goods => offered[i]!);
  });
}

export function takeChosen(store: Store, choice?: CmdRechargeWeekCardSelect | null): GoodsList {
  if (!runs(store)) throw new Refusal(keyed('no_such'));
  if (taken(store).day === today()) throw new Refusal(keyed('limit_today'));
  if (choice) choose(store, choice);
  taken(store).day = today();
  store.put('CmdRechargeWeekCard', { recevie: true });
  return chosenBy(store);
}

export const ownCard = (store: Store): DailyGift => ({
  giftOn: () => chosenBy(store),
  taken: taken(store).day,
  last: dayOf(Number(store.get('CmdRechargeWeekCard')?.expireTime ?? 0) - 1),
});

/** Another day has begun. */
export function renewWeekCard(store: Store): void {
  if (store.get('CmdRechargeWeekCard')?.recevie && taken(store).day !== today())
    store.put('CmdRechargeWeekCard', { recevie: false });
}
