import { CmdMailType } from '../../../src/netProto/CmdInterface';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Role } from '../../accounts';
import type { GameServer } from '../GameServer';
import { told } from '../goods';
import { remind } from '../reminders';
import { keyed } from '../requests';
import { sendMail } from './mails';

/** Sends goods to a player, who may be away, with a mail that says why. He takes them out of it. */
export function sendPresent(game: GameServer, role: Role, goods: GoodsList, reason: string): void {
  const { cmdGoodsList } = told(goods);
  const words = { title: keyed('mail_reward_title'), content: reason };
  game.change(role, () => {
    sendMail(role.store, CmdMailType.CmdMailType_reward, 'CmdGoodsList', cmdGoodsList, words);
    remind(role.store);
  });
  game.sessionOf(role)?.announce(reason);
}
