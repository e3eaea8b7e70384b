import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { daily } from '../daily';
import { grant } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import type { FestivalPack } from './festivalPacks';
import type { Purchase } from './offered';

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
    /** What is paid for arrives. */
    sell(store: Store, { contentId, product }: Purchase): GoodsList | void {
      const pack = packs.find(({ id }) => id === contentId);
      const own = today(store);
      if (pack?.payChannelKey !== product.key) return undefined;
      // Before the draw, the first ones are on sale
      if ('subType' in pack && pack.subType !== (own.privilege || 1)) return undefined;
      own.bought.set(pack.id, (own.bought.get(pack.id) ?? 0) + 1);
      grant(store, pack.rewards);
      return pack.rewards;
    },
  };
}
