import { daily } from '../daily';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import type { FestivalPack } from './festivalPacks';
import { packOffer } from './offered';
import type { Offer } from './offered';

/** Whatever the player draws, he pays the same, but a better draw holds more. */
const LEVELS = [
  { discount: 9, title: '九折', share: 1 },
  { discount: 7, title: '七折', share: 1.3 },
  { discount: 5, title: '五折', share: 1.8 },
];

type Surprise = Omit<FestivalPack, 'id' | 'type'>;

const ofLevel = (surprises: readonly Surprise[], { discount, share, title }: (typeof LEVELS)[number], level: number) =>
  surprises.map(({ rewards, ...surprise }, i) => ({
    ...surprise,
    id: (level + 1) * 10 + i,
    type: 1,
    subType: level + 1,
    discount,
    discountTitle: title,
    discountIcon: 'icons/gift.png',
    rewards: rewards.map(({ number, refId }) => ({ refId, number: Math.round(number * share) })),
  }));

/** Surprises of a festival: each day players draw how much is in them. Whatever else it sells has ids below 10. */
export function surprisesByDraw(surprises: readonly Surprise[], others: readonly FestivalPack[]) {
  const packs = [...LEVELS.flatMap((draw, level) => ofLevel(surprises, draw, level)), ...others];
  /** 0 before the draw. */
  const today = daily(() => ({ privilege: 0, bought: new Map<number, number>() }));
  const offer = packOffer(packs, (store) => today(store).bought);

  return {
    packs,
    state: (store: Store) => ({
      privilege: today(store).privilege,
      tlCmdActivityGoods: [...today(store).bought].map(([refId, buyTimes]) => ({ refId, buyTimes })),
    }),
    waiting: (store: Store): number => Number(!today(store).privilege),
    draw(store: Store): number {
      const own = today(store);
      if (own.privilege) throw new Refusal(keyed('limit_today'));
      own.privilege = 1 + Math.floor(Math.random() * LEVELS.length);
      return own.privilege;
    },
    sell: {
      ...offer,
      goodsFor(store, purchase) {
        const pack = packs.find(({ id }) => id === purchase.contentId);
        // Before the draw, the first ones are on sale
        const isDrawn = !pack || !('subType' in pack) || pack.subType === (today(store).privilege || 1);
        return isDrawn ? offer.goodsFor(store, purchase) : undefined;
      },
    } satisfies Offer,
  };
}
