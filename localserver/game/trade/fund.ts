import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { rowsOf } from '../../tables';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';

interface Step {
  readonly id: number;
  readonly level: number;
  readonly reward: GoodsList;
}

const steps = rowsOf<Step>('financialCentreFund');
const products = rowsOf<{ key: number }>('rechargeFund');

/** Of a player: whether he has bought it, and what he has taken. */
export const fundOf = (store: Store): { isBuy: boolean; readonly tlId: number[] } =>
  store.note('fund', () => ({ isBuy: false, tlId: [] }));

export const canBuyFund = (store: Store, product: number): boolean =>
  !fundOf(store).isBuy && products.some(({ key }) => key === product);

/** Answers whether he hasn't had it before. */
export function buyFund(store: Store): boolean {
  const isNew = !fundOf(store).isBuy;
  fundOf(store).isBuy = true;
  return isNew;
}

const waits = (store: Store, { id, level }: Step): boolean =>
  fundOf(store).isBuy && !fundOf(store).tlId.includes(id) && store.get('CmdPlayer')!.level >= level;

export function takeOfFund(store: Store, id: number): GoodsList {
  const step = steps.find((each) => each.id === id);
  if (!step || !waits(store, step)) throw new Refusal(keyed('no_such'));
  fundOf(store).tlId.push(id);
  return step.reward;
}

export const waitingInFund = (store: Store): number => steps.filter((step) => waits(store, step)).length;
