import { CmdMailType } from '../../../src/netProto/CmdInterface';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { sumOf } from '../../../src/script/ref/sumOf';
import { keyed } from '../requests';
import type { Store } from '../Store';
import { told } from '../told';
import { sendMail } from './mails';

/** Sends a player what he hasn't claimed in time. */
export function sendLeftovers(store: Store, goods: GoodsList): void {
  if (!goods.length) return;
  const { cmdGoodsList } = told(sumOf(goods));
  const words = { title: keyed('mail_reward_title'), content: keyed('mail_leftovers') };
  sendMail(store, CmdMailType.CmdMailType_reward, 'CmdGoodsList', cmdGoodsList, words);
}
