import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import type { Accounts } from '../../../accounts';
import { now } from '../../../protocol';
import { deedsIn, scoreIn, weekAt } from '../contest';
import type { Contest, Run } from '../contest';
import { addTo } from '../../../../src/script/utils/addTo';
import { DIAMOND, ELITE_TICKET, GOLDEN_TICKET } from '../../goods';
import type { Store } from '../../Store';

/** `moods` for whoever is given most, `fans` for whoever gives most. */
export type CharmKind = 'moods' | 'fans';

/** By which players' shares are counted. */
export const DEEDS = { moods: 'charm_received', fans: 'charm_sent' } as const;

interface Reward {
  readonly startRank: number;
  readonly endRank: number;
  readonly reward: GoodsList;
}

/** Diamonds and tickets by the last place. */
const worthOf = (scale: number): Reward[] =>
  [
    [1, 1, 600, 8],
    [2, 2, 450, 6],
    [3, 3, 350, 5],
    [4, 10, 200, 3],
    [11, 50, 100, 1],
    [51, -1, 40, 0],
  ].map(([startRank, endRank, diamonds, tickets]) => ({
    startRank: startRank!,
    endRank: endRank!,
    reward: [
      { refId: DIAMOND, number: diamonds! * scale },
      ...(tickets ? [{ refId: scale > 1 ? ELITE_TICKET : GOLDEN_TICKET, number: tickets }] : []),
    ],
  }));

/** What places are worth, on one server and over all. */
export const tables = {
  charmMoodsOneRank: worthOf(1),
  charmMoodsAllRank: worthOf(2),
  charmFansOneRank: worthOf(1),
  charmFansAllRank: worthOf(2),
};

/** What people whom nobody plays have got from players, and given them, by the week. */
const shares = new WeakMap<Accounts, Map<string, number>>();
const keyOf = (kind: CharmKind, id: bigint, { startTime }: Run): string => `${kind} ${id} ${startTime}`;

export function noteShare(accounts: Accounts, kind: CharmKind, id: bigint, worth: number): void {
  const all = shares.get(accounts) ?? new Map<string, number>();
  const key = keyOf(kind, id, weekAt(now()));
  shares.set(accounts, addTo(all, key, worth));
}

const rulesFor = (kind: CharmKind, news: string, rewards: readonly Reward[]) => ({
  news,
  runAt: weekAt,
  points: (store: Store, run: Run) => deedsIn(store, run, () => ({ [DEEDS[kind]]: 1 })),
  prizes: () => rewards.map(({ endRank, reward, startRank }) => ({ rank: [startRank, endRank] as const, rewards: reward })),
  given: (accounts: Accounts, id: bigint, run: Run) => shares.get(accounts)?.get(keyOf(kind, id, run)) ?? 0,
});

const LUCK = { best: 900, step: 1 };
const one = {
  moods: { ...rulesFor('moods', 'mail_charm_moods', tables.charmMoodsOneRank), ...LUCK },
  fans: { ...rulesFor('fans', 'mail_charm_fans', tables.charmFansOneRank), ...LUCK },
};

/** Over all servers everybody has what he has on his own. */
const over = (kind: CharmKind, ...rules: readonly [news: string, rewards: readonly Reward[]]): Contest => ({
  ...rulesFor(kind, ...rules),
  isOverAll: true,
  scoreOf: (resident, run) => scoreIn(one[kind], run, resident),
});

export const charm: Readonly<Record<'one' | 'all', Readonly<Record<CharmKind, Contest>>>> = {
  one,
  all: {
    moods: over('moods', 'mail_charm_moods_all', tables.charmMoodsAllRank),
    fans: over('fans', 'mail_charm_fans_all', tables.charmFansAllRank),
  },
};

export const contests = [charm.one.moods, charm.one.fans, charm.all.moods, charm.all.fans];
