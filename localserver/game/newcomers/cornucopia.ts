import type { Cornucopia } from '../../../src/script/ref/rows/activities';
import { rowsOf } from '../../tables';
import { pay, reward } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';

/** The step after the last one. */
const OVER = -1;

/** Pays back more than it takes, one step after the other. `begin` has the step at which each player is. */
export function cornucopia(steps: readonly Cornucopia[], stateOf: (store: Store) => { taken: number }) {
  const next = (store: Store): Cornucopia | undefined => steps[stateOf(store).taken];
  const curRefId = (store: Store): number => next(store)?.id ?? OVER;

  return {
    curRefId,
    /** How many steps he can pay for, which is one at most. */
    waiting(store: Store): number {
      const price = next(store)?.consume[0];
      return Number(!!price && (store.get('CmdPlayer')!.diamond ?? 0) >= price.number);
    },
    draw(store: Store) {
      const step = next(store);
      if (!step) throw new Refusal(keyed('no_such'));
      const [least, most] = step.reward;
      pay(store, step.consume);
      stateOf(store).taken++;
      const number = least + Math.floor(Math.random() * (most - least + 1));
      const { cmdGoodsList } = reward(store, [{ refId: step.consume[0]!.refId, number }]);
      return { curRefId: curRefId(store), cmdGoodsList };
    },
  };
}

export const ofWeek = cornucopia(rowsOf<Cornucopia>('noobCornucopia'), (store) =>
  store.note('newcomer cornucopia', () => ({ taken: 0 })),
);
