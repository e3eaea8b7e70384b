import { CmdNoobStatusEnum } from '../../../src/netProto/CmdInterface';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';

const { NoobStatus_complete: WAITS, NoobStatus_reward: TAKEN, NoobStatus_uncomplete: OPEN } = CmdNoobStatusEnum;

export interface Gift {
  /** A day, or the id of its row. */
  readonly key: number;
  readonly goods: GoodsList;
}

/** Gifts that a player may take once each, when he has reached them. */
export function giftsOnce(name: string, gifts: readonly Gift[], isReached: (store: Store, key: number) => boolean) {
  const taken = (store: Store): number[] => store.note(`taken ${name}`, () => []);
  const statusOf = (store: Store, key: number): CmdNoobStatusEnum =>
    taken(store).includes(key) ? TAKEN : isReached(store, key) ? WAITS : OPEN;

  return {
    taken: (store: Store): readonly number[] => taken(store),
    statusOf,
    waiting: (store: Store): number => gifts.filter(({ key }) => statusOf(store, key) === WAITS).length,
    take(store: Store, key: number): GoodsList {
      const gift = gifts.find((each) => each.key === key);
      if (!gift || statusOf(store, key) !== WAITS) throw new Refusal(keyed('no_such'));
      taken(store).push(key);
      return gift.goods;
    },
  };
}
