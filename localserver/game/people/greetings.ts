import { DIAMOND, GOLD_CHEST } from '../goods';
import { keyed } from '../requests';
import type { Store } from '../Store';
import { sendGoods } from './mails';

/** What new players find in their mail. */
export function greet(store: Store): void {
  const gifts = [
    { refId: DIAMOND, number: 50 },
    { refId: GOLD_CHEST, number: 2 },
  ];
  sendGoods(store, gifts, keyed('mail_welcome'), keyed('mail_welcome_title'));
}
