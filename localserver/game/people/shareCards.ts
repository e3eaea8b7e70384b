import { CmdShareType } from '../../../src/netProto/CmdInterface';
import type { CmdPlayerShareInfo } from '../../../src/netProto/messages';
import type { Session } from '../Session';
import { remind } from '../reminders';
import { worldFor } from '../war/crossing';
import { healDragon } from './dragonHelp';
import { takeHelp } from './friendHelp';
import { findGuestsIn, noteGuest } from './guests';

/**
 * Somebody has come with the card that another player has shared. Whoever plays for the first time is his guest; anybody can
 * help him. What the card says beside its sender and kind is the client's word only.
 */
export function followCard(session: Session, card: CmdPlayerShareInfo | null, isNew: boolean): void {
  const { account, game, role } = session;
  const sender = card && game.accounts.all.find(({ roles }) => roles.some(({ id }) => id === card.SharePlayerId));
  if (!sender || !account || !role || sender === account) return;
  const host = sender.roles.find(({ id }) => id === card.SharePlayerId)!;
  const { store } = host;
  const home = worldFor(game.accounts, host.serverId)?.game ?? game;
  home.change(host, () => {
    findGuestsIn(game.accounts, store);
    if (isNew) noteGuest(store, role);
    if (card.cmdShareType === CmdShareType.friend_help) takeHelp(store, account, role);
    remind(store);
  });
  if (card.cmdShareType === CmdShareType.save_dragon) healDragon(home, host, role.store.get('CmdPlayer')!.img);
}
