import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import type { Store } from '../Store';
import { findBuilding, infoOf, setInfo } from './buildings';
import { SUPPLY_TIME } from './infos';

const supplies = rowsOf<{ id: number; reward: GoodsList }>('financialCentreReward');
const BANK = 'jinrongzhongxin';

/** How many supplies a role has taken, and when the next is ready for whoever has no bank. */
const noteOf = (store: Store): { taken: number; time: number } => store.note('supplies', () => ({ taken: 0, time: 0 }));

/** They come round again. */
export const nextSupply = (store: Store): (typeof supplies)[number] => supplies[noteOf(store).taken % supplies.length]!;

/** When it is ready, in seconds. */
export function supplyTime(store: Store): number {
  const bank = findBuilding(store, BANK);
  return bank ? infoOf(store, bank, BANK).endTime : noteOf(store).time;
}

/** Begins the next one. */
export function takeSupply(store: Store): GoodsList {
  const { reward } = nextSupply(store);
  const note = noteOf(store);
  const bank = findBuilding(store, BANK);
  note.taken++;
  note.time = now() + SUPPLY_TIME;
  if (bank) setInfo(store, bank, BANK, { startTime: now(), endTime: note.time });
  return reward;
}
