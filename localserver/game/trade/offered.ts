import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { PayChannel } from '../../../src/script/ref/rows/payment';
import { addTo } from '../../../src/script/utils/addTo';
import type { Store } from '../Store';

/** What a player pays for, as his client has named it. */
export interface Purchase {
  readonly id: number;
  readonly contentId: number;
  readonly product: PayChannel;
}

/** Something that is sold for money. */
export interface Offer {
  /** What a player gets who orders it now; nothing if he can't have it. He gets the same when he has paid, however late. */
  readonly goodsFor: (store: Store, purchase: Purchase) => GoodsList | undefined;
  /** Counts it among what he has bought today. Yesterday's orders don't. */
  readonly count?: (store: Store, purchase: Purchase) => unknown;
  /** Notes that he has it, and gives what isn't goods. Answers `false` if it has become useless to him: he gets its worth then. */
  readonly sold?: (store: Store, purchase: Purchase, goods: GoodsList) => unknown;
}

/** By the names that clients give with an order, as `fromType`. */
export type Offers = Readonly<Record<string, Offer>>;

interface Pack {
  readonly id: number;
  readonly payChannelKey: number;
}

/** The pack of an id, if it costs what is to be paid. */
export const packFor = <P extends Pack>(packs: readonly P[], id: number, { key }: PayChannel): P | undefined =>
  packs.find((pack) => pack.id === id && pack.payChannelKey === key);

interface LimitedPack extends Pack {
  readonly rewards: GoodsList;
  /** Without a limit 0 or less. */
  readonly limitTimes?: number;
}

/** Packs of an activity, some of which can be had so many times. */
export const packOffer = (packs: readonly LimitedPack[], bought?: (store: Store) => Map<number, number>): Offer => ({
  goodsFor(store, { contentId, product }) {
    const pack = packFor(packs, contentId, product);
    const { limitTimes = 0 } = pack ?? {};
    const isLeft = limitTimes <= 0 || (bought?.(store).get(contentId) ?? 0) < limitTimes;
    return isLeft ? pack?.rewards : undefined;
  },
  count: (store, { contentId }) => bought && addTo(bought(store), contentId),
});
