import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { daily, duringActivity } from '../daily';
import { grant } from '../goods';
import type { Store } from '../Store';
import type { Purchase } from './offered';

/** Something that a festival sells for money. Its pages sell packs of one type each. */
export interface FestivalPack {
  readonly id: number;
  readonly type: number;
  readonly name: string;
  readonly icon?: string;
  readonly payChannelKey: number;
  /** Purchases a day; below 0 without a limit. */
  readonly limitTimes?: number;
  readonly rewards: GoodsList;
  /** Thousandths of the first goods that come along with the privilege. */
  readonly extraRate?: number;
}

/** Comes with half as much of its first goods again for whoever has the privilege. Those of a festival have type 1. */
export const surprise = (
  id: number,
  name: string,
  icon: string,
  payChannelKey: number,
  limitTimes: number,
  rewards: GoodsList,
): FestivalPack => ({ id, type: 1, name, icon, payChannelKey, limitTimes, rewards, extraRate: 500 });

/** Sells the packs of a festival. Whoever has bought one of a certain type gets more with the others until it ends. */
export function packsDuring(activityId: number, packs: readonly FestivalPack[], privileging?: number) {
  const today = daily(() => new Map<number, number>());
  const festival = duringActivity(activityId, () => ({ privilegeOpen: false }));

  function contentOf(store: Store, { extraRate = 0, rewards }: FestivalPack): GoodsList {
    const [first] = rewards;
    if (!first || !extraRate || !festival(store).privilegeOpen) return rewards;
    return [...rewards, { refId: first.refId, number: Math.ceil((first.number * extraRate) / 1000) }];
  }

  return {
    state: (store: Store) => ({
      ...festival(store),
      tlCmdActivityGoods: [...today(store)].map(([refId, buyTimes]) => ({ refId, buyTimes })),
    }),
    /** What is paid for arrives. */
    sell(store: Store, { contentId, product }: Purchase): GoodsList | void {
      const pack = packs.find(({ id }) => id === contentId);
      if (pack?.payChannelKey !== product.key) return;
      const content = contentOf(store, pack);
      if (pack.type === privileging) festival(store).privilegeOpen = true;
      today(store).set(pack.id, (today(store).get(pack.id) ?? 0) + 1);
      grant(store, content);
      return content;
    },
  };
}
