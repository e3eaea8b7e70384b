import { CmdMailType } from '../../../src/netProto/CmdInterface';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Role } from '../../people';
import type { GameServer } from '../GameServer';
import { reward } from '../goods';
import { keyed } from '../requests';
import { sendMail } from './mails';

/** Gives goods to a player, who may be away, with a mail that says why. Nobody has to take them out of it. */
export function sendPresent(game: GameServer, role: Role, goods: GoodsList, reason: string): void {
  const { store } = role;
  game.change(role, () => {
    const { cmdGoodsList } = reward(store, goods);
    sendMail(store, CmdMailType.CmdMailType_noshow_button, 'CmdGoodsList', cmdGoodsList, reason, keyed('mail_reward_title'));
  });
  game.sessionOf(role)?.announce(reason);
}
