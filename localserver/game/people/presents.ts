import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Role } from '../../accounts';
import type { GameServer } from '../GameServer';
import { remind } from '../reminders';
import { sendGoods } from './mails';

/** Sends goods to a player, who may be away, with a mail that says why. He takes them out of it. */
export function sendPresent(game: GameServer, role: Role, goods: GoodsList, reason: string): void {
  game.change(role, () => {
    sendGoods(role.store, goods, reason);
    remind(role.store);
  });
  game.sessionOf(role)?.announce(reason);
}
