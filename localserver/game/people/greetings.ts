import { CmdMailType } from '../../../src/netProto/CmdInterface';
import { DIAMOND, GOLD_CHEST, told } from '../goods';
import { keyed } from '../requests';
import type { Store } from '../Store';
import { sendMail } from './mails';

/** What new players find in their mail. */
export function greet(store: Store): void {
  const { cmdGoodsList } = told([
    { refId: DIAMOND, number: 50 },
    { refId: GOLD_CHEST, number: 2 },
  ]);
  const words = { title: keyed('mail_welcome_title'), content: keyed('mail_welcome') };
  sendMail(store, CmdMailType.CmdMailType_reward, 'CmdGoodsList', cmdGoodsList, words);
}
