import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { now } from '../../protocol';
import { DAY } from '../calendar';
import { daily, lasting } from '../daily';
import type { Store } from '../Store';
import { packFor, packOffer } from './offered';
import type { Offer } from './offered';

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

/** Seconds: no festival lasts longer, and none comes twice in that time. */
const LONGEST = 31 * DAY;

/** Sells the packs of a festival. Whoever has bought one of a certain type gets more with the others until it ends. */
export function festivalPacks(packs: readonly FestivalPack[], privileging?: number) {
  const today = daily(() => new Map<number, number>());
  const privileged = lasting(() => ({ since: 0 }));
  const hasPrivilege = (store: Store): boolean => privileged(store).since > now() - LONGEST;
  const offer = packOffer(packs, today);

  function contentOf(store: Store, { extraRate = 0, rewards }: FestivalPack): GoodsList {
    const [first] = rewards;
    if (!first || !extraRate || !hasPrivilege(store)) return rewards;
    return [...rewards, { refId: first.refId, number: Math.ceil((first.number * extraRate) / 1000) }];
  }

  return {
    state: (store: Store) => ({
      privilegeOpen: hasPrivilege(store),
      tlCmdActivityGoods: [...today(store)].map(([refId, buyTimes]) => ({ refId, buyTimes })),
    }),
    sell: {
      ...offer,
      goodsFor: (store, purchase) =>
        offer.goodsFor(store, purchase) && contentOf(store, packFor(packs, purchase.contentId, purchase.product)!),
      sold(store, { contentId }) {
        if (packs.find(({ id }) => id === contentId)?.type === privileging) privileged(store).since = now();
      },
    } satisfies Offer,
  };
}
