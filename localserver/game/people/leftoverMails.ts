import { CmdMailType } from '../../../src/netProto/CmdInterface';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { sumOf } from '../../../src/script/ref/sumOf';
import { rowsOf } from '../../tables';
import { keyed } from '../requests';
import type { Store } from '../Store';
import { told } from '../told';
import { sendMail } from './mails';

const texts = new Set(rowsOf<{ key: string }>('mL').map(({ key }) => key));

/** Sends a player what he hasn't claimed in time, of an activity or of something that goes on for ever. */
export function sendLeftovers(store: Store, goods: GoodsList, activityId?: number): void {
  if (!goods.length) return;
  const { cmdGoodsList } = told(sumOf(goods));
  const name = `activity_${activityId}`;
  const content = texts.has(name) ? keyed('mail_leftovers_of', { fileName: 'mL', key: name }) : keyed('mail_leftovers');
  const words = { title: keyed('mail_reward_title'), content };
  sendMail(store, CmdMailType.CmdMailType_reward, 'CmdGoodsList', cmdGoodsList, words);
}
