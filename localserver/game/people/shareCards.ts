import { CmdShareType } from '../../../src/netProto/CmdInterface';
import type { CmdPlayerShareInfo } from '../../../src/netProto/messages';
import type { Role } from '../../accounts';
import type { GameServer } from '../GameServer';
import type { Session } from '../Session';
import { remind } from '../reminders';
import { worldFor } from '../war/crossing';
import { bringKey, chestsToday } from '../contests/dailyTreasure';
import { healDragon } from './dragonHelp';
import { takeHelp } from './friendHelp';
import { findGuestsIn, noteGuest } from './guests';
import { registerOf } from './register';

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
  const { daily_treasure, friend_help, save_dragon } = CmdShareType;
  home.change(host, () => {
    findGuestsIn(game.accounts, store);
    if (isNew) noteGuest(store, role);
    if (card.cmdShareType === friend_help) takeHelp(store, account, role);
    if (card.cmdShareType === daily_treasure && bringKey(store, account.id)) tellOfKey(home, host);
    remind(store);
  });
  if (card.cmdShareType === save_dragon) healDragon(home, host, role.store.get('CmdPlayer')!.img);
}

/** The player has called others into the game: a neighbour brings a key for the chests of the day. */
export function callForKey({ game, role, store }: Session): void {
  if (bringKey(store, String(registerOf(game).hosts[0]!.player.id))) tellOfKey(game, role!);
}

const tellOfKey = (game: GameServer, host: Role): void =>
  game.sessionOf(host)?.push('CmdShareDailyTreasureBroMsg', { cmdPlayerActivityDailyTreasure: chestsToday(host.store) });
