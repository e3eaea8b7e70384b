import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { sumOf } from '../../../src/script/ref/sumOf';
import { rowsOf } from '../../tables';
import { keyed } from '../requests';
import type { Store } from '../Store';
import { sendGoods } from './mails';

const texts = new Set(rowsOf<{ key: string }>('mL').map(({ key }) => key));

/** Sends a player what he hasn't claimed in time, of an activity or of something that goes on for ever. */
export function sendLeftovers(store: Store, goods: GoodsList, activityId?: number): void {
  if (!goods.length) return;
  const name = `activity_${activityId}`;
  const reason = texts.has(name) ? keyed('mail_leftovers_of', { fileName: 'mL', key: name }) : keyed('mail_leftovers');
  sendGoods(store, sumOf(goods), reason);
}
